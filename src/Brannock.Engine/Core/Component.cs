using System.Collections;

namespace Brannock.Engine;

/// <summary>
/// A behaviour of a <see cref="Node"/>. Awake, OnEnable, Start (before the first Update), then Update and
/// LateUpdate every frame; OnDisable and OnDestroy at the end. A tree made inactive gets Awake when it is first shown.
/// </summary>
public abstract class Component
{
    internal bool Injected, Awoken, Running, Started;
    /// <summary>What the layout said about it; clones start from that.</summary>
    internal BlueprintComponent? Origin;
    private bool _enabled = true;
    private Node? _node;
    private Subscriptions? _subscriptions;

    public Node Node => _node ?? throw new InvalidOperationException($"{GetType().Name} is on no node");
    public bool IsAlive { get; private set; } = true;
    public Loop Loop => Node.Loop;
    public FrameTime Time => Loop.Time;
    public Scene Scene => Node.Scene ?? throw new InvalidOperationException($"{Node.Path} is in no scene");

    /// <summary>Enabled in itself, and its node active in the tree.</summary>
    public bool IsRunning => Running;

    public bool Enabled
    {
        get => _enabled;
        set
        {
            if (_enabled == value) return;
            _enabled = value;
            if (value) Node.Wake(this);
            else Sleep();
        }
    }

    public T? Get<T>() where T : class => Node.Get<T>();

    /// <summary>Runs the routine up to its first wait at once; it ends silently with this component's node.</summary>
    public Routine Run(IEnumerator routine) => Loop.Routines.Run(routine, this);

    public void Stop(Routine? routine) => routine?.Stop();

    public void StopAll() => Loop.Routines.StopAll(this);

    /// <summary>Ends the subscription together with this component, also when it has never awoken.</summary>
    public T UntilDestroyed<T>(T subscription) where T : IDisposable
    {
        (_subscriptions ??= new()).Add(subscription);
        return subscription;
    }

    protected internal virtual void Awake() { }
    protected internal virtual void OnEnable() { }
    protected internal virtual void Start() { }
    protected internal virtual void Update() { }
    protected internal virtual void LateUpdate() { }
    protected internal virtual void OnDisable() { }
    protected internal virtual void OnDestroy() { }

    internal void Attach(Node node) => _node = node;

    /// <summary>What is drawn, or in which order, has changed.</summary>
    protected void ChangeDrawing()
    {
        if (_node is not null) Loop.Drawables.Invalidate();
    }

    internal void Sleep()
    {
        if (!Running) return;
        Running = false;
        Loop.Forget(this);
        Loop.Guard(this, static c => c.OnDisable());
    }

    internal void End()
    {
        if (!IsAlive) return;
        Sleep();
        if (Awoken) Loop.Guard(this, static c => c.OnDestroy());
        if (_subscriptions is not null) Loop.Guard(this, static c => c._subscriptions!.Dispose());
        IsAlive = false;
    }
}
