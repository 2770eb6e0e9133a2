namespace Brannock.Engine;

/// <summary>A place in the tree of a scene: a transformation, components, children in drawing order.</summary>
public sealed partial class Node(string name = "Node")
{
    private readonly List<Component> _components = [];
    private readonly List<Node> _children = [];
    private bool _activeSelf = true, _culled;

    public string Name { get; set; } = name;
    public Node? Parent { get; private set; }
    public Scene? Scene { get; private set; }
    public Loop Loop => Scene?.Loop ?? Loop.Current;
    public IReadOnlyList<Node> Children => _children;
    public IReadOnlyList<Component> Components => _components;
    public bool IsAlive { get; private set; } = true;
    public string Path => Parent is null ? Name : $"{Parent.Path}/{Name}";

    /// <summary>Marks that scripts and saved layouts may look for.</summary>
    public string Tag { get; set; } = "";

    public bool ActiveSelf
    {
        get => _activeSelf;
        set
        {
            if (_activeSelf == value) return;
            _activeSelf = value;
            Loop.Drawables.Invalidate();
            if (Parent is { ActiveInTree: false } || Scene is null) return;
            if (value) Activate();
            else Deactivate();
        }
    }

    /// <summary>Lives on but is not drawn, since it lies outside the window of a list.</summary>
    internal bool Culled
    {
        get => _culled;
        set
        {
            if (_culled == value) return;
            _culled = value;
            Loop.Drawables.Invalidate();
        }
    }

    /// <summary>Itself and all its ancestors are active, and it stands in a scene.</summary>
    public bool ActiveInTree => _activeSelf && IsAlive && (Parent is null ? Scene is not null : Parent.ActiveInTree);

    public void SetActive(bool active) => ActiveSelf = active;

    /// <summary>Adds a component; on a node in a scene it is injected and awake when this returns.</summary>
    public T Add<T>() where T : Component, new() => Add(new T());

    public T Add<T>(T component) where T : Component
    {
        component.Attach(this);
        _components.Add(component);
        Loop.Drawables.Invalidate();
        if (Scene is null) return component;
        Scene.Inject(component);
        if (ActiveInTree) Wake(component);
        return component;
    }

    public Node AddChild(Node child, int index = -1)
    {
        child.SetParent(this);
        if (index >= 0) child.SiblingIndex = index;
        return child;
    }

    public Node AddChild(string name) => AddChild(new Node(name));

    /// <summary>Moves the node, keeping its local transformation.</summary>
    public void SetParent(Node? parent)
    {
        if (parent == Parent) return;
        if (parent is not null && (parent == this || parent.IsBelow(this)))
            throw new ArgumentException($"{Path} can't hang below itself", nameof(parent));
        var wasActive = ActiveInTree;
        Parent?._children.Remove(this);
        Parent = parent;
        _culled = false;
        parent?._children.Add(this);
        MarkMoved();
        Loop.Drawables.Invalidate();
        if (parent?.Scene is { } scene && scene != Scene) Enter(scene);
        // Also when it was active before: it may have moved while it was waking
        if (ActiveInTree) Activate();
        else if (wasActive) Deactivate();
    }

    public int SiblingIndex
    {
        get => Parent?._children.IndexOf(this) ?? 0;
        set
        {
            if (Parent is null) return;
            Parent._children.Remove(this);
            Parent._children.Insert(Math.Clamp(value, 0, Parent._children.Count), this);
            Loop.Drawables.Invalidate();
        }
    }

    public void SetAsFirst() => SiblingIndex = 0;

    public void SetAsLast() => SiblingIndex = int.MaxValue;

    public bool IsBelow(Node ancestor)
    {
        for (var node = Parent; node is not null; node = node.Parent)
            if (node == ancestor) return true;
        return false;
    }

    /// <summary>Is no longer shown and goes at the end of the frame, or both after a delay of scaled seconds.</summary>
    public void Destroy(float delay = 0)
    {
        if (delay <= 0) SetActive(false);
        Loop.Scrap(this, delay);
    }

    public void DestroyChildren()
    {
        foreach (var child in _children.ToArray()) child.Destroy();
    }

    internal void DestroyNow()
    {
        if (!IsAlive) return;
        EndTree();
        Parent?._children.Remove(this);
        Parent = null;
        Loop.Drawables.Invalidate();
    }

    private void EndTree()
    {
        foreach (var component in _components.ToArray()) component.End();
        foreach (var child in _children.ToArray()) child.EndTree();
        IsAlive = false;
    }

    /// <summary>Puts the tree into a scene: injects every component, inactive ones included.</summary>
    internal void Enter(Scene scene)
    {
        Scene = scene;
        foreach (var component in _components.ToArray()) scene.Inject(component);
        foreach (var child in _children.ToArray()) child.Enter(scene);
    }

    internal void Activate()
    {
        WakeTree();
        EnableTree();
    }

    private void WakeTree()
    {
        for (var i = 0; i < _components.Count; i++) WakeUp(_components[i]);
        foreach (var child in _children.ToArray())
            if (child._activeSelf && child.Parent == this) child.WakeTree();
    }

    private void EnableTree()
    {
        if (!_activeSelf) return;
        for (var i = 0; i < _components.Count; i++) Enable(_components[i]);
        foreach (var child in _children.ToArray())
            if (child.Parent == this) child.EnableTree();
    }

    private void Deactivate()
    {
        foreach (var component in _components.ToArray())
        {
            component.Sleep();
            Loop.Routines.StopAll(component);
        }
        foreach (var child in _children.ToArray())
            if (child._activeSelf) child.Deactivate();
    }

    internal void Wake(Component component)
    {
        if (!ActiveInTree) return;
        WakeUp(component);
        Enable(component);
    }

    private void WakeUp(Component component)
    {
        if (component.Awoken || !component.IsAlive) return;
        component.Awoken = true;
        Loop.Guard(component, static c => c.Awake());
    }

    private void Enable(Component component)
    {
        if (component.Running || !component.Enabled || !component.IsAlive || !ActiveInTree) return;
        component.Running = true;
        Loop.Remember(component);
        Loop.Guard(component, static c => c.OnEnable());
    }

    public override string ToString() => Path;
}
