/*
 * Turns the successive states of one pointer into events for components. Advance hit-tests the
 * position, refreshes the one PointerEvent that goes to every handler, then settles hovering, then
 * a press, move or release, and last the wheel. Taker finds the receiving node by walking up from
 * the target, and Send calls its components. A handler must copy what it wants to keep, since the
 * next state overwrites the event.
 */
namespace Brannock.Engine;

/// <summary>One touch or the mouse, from its way over things to press, drag, release and click.</summary>
internal sealed class Pointer(Pointers all, Loop loop, int id)
{
    private readonly PointerEvent _event = new() { Pointer = id };
    /// <summary>
    /// Press chooses _pressed and _dragged, and they stay the receivers even when the pointer moves
    /// over other nodes.
    /// </summary>
    private Node? _over, _pressed, _dragged;
    /// <summary>Stays that of the press, also when a drag leaves the interface or the window.</summary>
    private Camera _camera = null!;
    private bool _isDown, _mayClick, _ignored;

    public PointerState Lifted => new(id, _event.Position, false);
    public Node? Held => _pressed ?? _dragged;

    public void Advance(PointerState state, Vector2 wheel, float threshold)
    {
        if (_ignored)
        {
            // The frame that lifts the pointer is still treated as up, so only a later press
            // counts.
            _ignored = state.Down;
            state = state with { Down = false };
        }
        _event.Delta = state.Position - _event.Position;
        _event.Position = state.Position;
        var hit = all.HitTest(state.Position, out var camera)?.Node;
        _event.Target = all.Reaches(hit) ? hit : null;
        // _isDown still holds the previous state here, so the frame of the release also uses the
        // camera of the press.
        if (!_isDown) _camera = camera;
        _event.World = _camera.ScreenToWorld(state.Position);
        // A lifted touch is over nothing, while the mouse hovers without a button down.
        Hover(id == 0 || state.Down ? Taker<IPointerEnter>(_event.Target) : null);
        if (state.Down && !_isDown) Press(state.Presses);
        else if (state.Down) Move(threshold);
        else if (_isDown) Release();
        if (wheel == default) return;
        _event.Scroll = wheel;
        Send<IScroll>(Taker<IScroll>(_event.Target), static (t, e) => t.OnScroll(e));
        _event.Scroll = default;
    }

    /// <summary>A press that began while the input was off counts for nothing until it ends.</summary>
    public void Ignore(PointerState state)
    {
        _ignored = state.Down;
        _event.Position = state.Position;
    }

    /// <summary>Lets go without a click.</summary>
    public void Cancel()
    {
        _mayClick = false;
        if (_isDown) Release();
        Hover(null);
    }

    private void Press(int presses)
    {
        _isDown = _mayClick = true;
        _event.Presses = presses;
        _event.Pressed = _event.Position;
        _event.Dragging = false;
        loop.Use<Focus>().PointerDown(_event.Target);
        // Where nothing takes the press itself, the node that would take the click is held
        // instead.
        _pressed = Send<IPointerDown>(Taker<IPointerDown>(_event.Target), static (t, e) => t.OnPointerDown(e))
            ?? Taker<IPointerClick>(_event.Target);
        _dragged = Taker<IDrag>(_event.Target);
        Send<IPotentialDrag>(_dragged, static (t, e) => t.OnPotentialDrag(e));
    }

    private void Move(float threshold)
    {
        if (_dragged is null || _event.Delta == default) return;
        if (!_event.Dragging)
        {
            // With a threshold of 10, a pointer 6 away from its press sends nothing. At 12 it
            // sends the begin and the first drag in one frame, and Delta covers that frame's
            // movement only.
            if (Vector2.Distance(_event.Position, _event.Pressed) < threshold) return;
            _event.Dragging = true;
            Send<IBeginDrag>(_dragged, static (t, e) => t.OnBeginDrag(e));
            // A drag by another node ends the press and rules out the click. Where one node takes
            // both, it stays pressed and can still be clicked.
            if (_pressed != _dragged)
            {
                Send<IPointerUp>(_pressed, static (t, e) => t.OnPointerUp(e));
                _pressed = null;
                _mayClick = false;
            }
        }
        Send<IDrag>(_dragged, static (t, e) => t.OnDrag(e));
    }

    private void Release()
    {
        _isDown = false;
        var (pressed, dragged) = (_pressed, _dragged);
        // Cleared before the handlers run, so that they find the pointer no longer holding
        // anything.
        _pressed = _dragged = null;
        Send<IPointerUp>(pressed, static (t, e) => t.OnPointerUp(e));
        // The click needs the release to lead to the same node as the press. Dragging is still set
        // during it, so a handler can tell that a drag came before.
        if (_mayClick && pressed is not null && Taker<IPointerClick>(_event.Target) == pressed)
            Send<IPointerClick>(pressed, static (t, e) => t.OnPointerClick(e));
        if (_event.Dragging) Send<IEndDrag>(dragged, static (t, e) => t.OnEndDrag(e));
        _event.Dragging = false;
    }

    private void Hover(Node? over)
    {
        if (over == _over) return;
        var old = _over;
        _over = over;
        Send<IPointerExit>(old, static (t, e) => t.OnPointerExit(e));
        Send<IPointerEnter>(over, static (t, e) => t.OnPointerEnter(e));
    }

    private static Node? Taker<T>(Node? node) where T : class
    {
        // The nearest node upwards wins, and components that are not running are passed over.
        for (; node is not null; node = node.Parent)
            for (var i = 0; i < node.Components.Count; i++)
                if (node.Components[i] is T && node.Components[i].IsRunning) return node;
        return null;
    }

    /// <summary>To every component of the node that takes it; answers the node when one did.</summary>
    private Node? Send<T>(Node? node, Action<T, PointerEvent> handler) where T : class
    {
        // A node may have died since it was pressed or hovered, and then gets no further events.
        if (node is not { IsAlive: true }) return null;
        var taken = false;
        for (var i = 0; i < node.Components.Count; i++)
        {
            if (node.Components[i] is not T taker || !node.Components[i].IsRunning) continue;
            taken = true;
            loop.Guard((taker, _event, handler), static s => s.handler(s.taker, s._event));
        }
        return taken ? node : null;
    }
}
