namespace Brannock.Engine;

/// <summary>Turns what the devices say into events for the topmost thing under each pointer.</summary>
public sealed class Pointers : ILoopPart
{
    /// <summary>Interface units that a finger may tremble before it drags.</summary>
    public const float DragThreshold = 20;

    private readonly Dictionary<int, Pointer> _pointers = [];
    private readonly List<object> _locks = [];
    private Loop _loop = null!;
    private Cameras _cameras = null!;

    public IInputSource? Source { get; set; }

    /// <summary>What the devices said in this frame, locked or not.</summary>
    public InputFrame Frame { get; } = new();

    /// <summary>True while someone holds a lock: then nothing reaches anybody but <see cref="Exempt"/>.</summary>
    public bool IsLocked => _locks.Count > 0;

    /// <summary>No lock holds for this node and what lies below it. It is meant for a tool that covers the whole window.</summary>
    public Node? Exempt { get; set; }

    public void Join(Loop loop)
    {
        _loop = loop;
        _cameras = loop.Use<Cameras>();
        loop.On(Phase.Input, Advance);
    }

    /// <summary>Switches all input off until the same owner has unlocked as often.</summary>
    public void Lock(object owner)
    {
        _locks.Add(owner);
        foreach (var pointer in _pointers.Values)
            if (!Reaches(pointer.Held)) pointer.Cancel();
    }

    public void Unlock(object owner) => _locks.Remove(owner);

    public void UnlockAll(object owner) => _locks.RemoveAll(o => o == owner);

    /// <summary>False while a lock keeps the input from that node.</summary>
    public bool Reaches(Node? node) => !IsLocked || (Exempt is { } root && (node == root || node?.IsBelow(root) == true));

    /// <summary>The topmost thing that stops a pointer there, in pixels of the window.</summary>
    public Graphic? HitTest(Vector2 screen) => HitTest(screen, out _);

    /// <param name="camera">The one that shows it; the world's when nothing is hit.</param>
    public Graphic? HitTest(Vector2 screen, out Camera camera)
    {
        var (inWorld, inInterface) = (_cameras.World.ScreenToWorld(screen), _cameras.Interface.ScreenToWorld(screen));
        var items = _loop.Drawables.Sorted;
        for (var i = items.Count - 1; i >= 0; i--)
        {
            var item = items[i];
            if (!item.Graphic.Hit || item.Group is { BlocksInTree: false }) continue;
            (camera, var world) = item.Layer.IsWorld() ? (_cameras.World, inWorld) : (_cameras.Interface, inInterface);
            if (item.Graphic.Contains(world) && item.Mask?.Shows(world) != false) return item.Graphic;
        }
        camera = _cameras.World;
        return null;
    }

    private void Advance()
    {
        Frame.Clear();
        Source?.Read(Frame);
        foreach (var state in Frame.Pointers)
            if (!_pointers.ContainsKey(state.Id)) _pointers.Add(state.Id, new(this, _loop, state.Id));
        var threshold = DragThreshold * _cameras.Screen.Y / (2 * _cameras.Interface.HalfHeight);
        foreach (var (id, pointer) in _pointers)
        {
            var state = Find(id) ?? pointer.Lifted;
            if (IsLocked && Exempt is null) pointer.Ignore(state);
            else pointer.Advance(state, id == 0 ? Frame.Wheel : default, threshold);
        }
    }

    /// <summary>A finger that is mentioned no longer has left the glass.</summary>
    private PointerState? Find(int id)
    {
        foreach (var state in Frame.Pointers)
            if (state.Id == id) return state;
        return null;
    }
}
