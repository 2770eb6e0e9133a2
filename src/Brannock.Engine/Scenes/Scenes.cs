using Autofac;

namespace Brannock.Engine;

/// <summary>
/// Scenes by name. A change happens at the end of the frame: old objects go → new scene active under its name → its
/// scope → injection → Awake → Start.
/// </summary>
public sealed class Scenes
{
    private readonly Loop _loop;
    private readonly Dictionary<string, SceneDefinition> _definitions = [];
    private readonly Scene _kept;
    private Hooks? _applicationHooks, _sceneHooks;
    private (SceneDefinition Scene, Action<ContainerBuilder>? Extra)? _next;

    internal Scenes(Loop loop)
    {
        _loop = loop;
        _kept = new Scene(loop, "Kept", null);
        _kept.Root.Enter(_kept);
    }

    public Scene? Current { get; private set; }

    /// <summary>The name of the scene that is there, or "" before the first.</summary>
    public string CurrentName => Current?.Name ?? "";

    /// <summary>Fires when a scene's objects are awake.</summary>
    public event Action<Scene>? Loaded;

    /// <summary>Fires before the objects of a scene go.</summary>
    public event Action<Scene>? Closing;

    /// <summary>Fires with the name of a scene that could not be opened.</summary>
    public event Action<string, Exception>? Failed;

    public void Register(SceneDefinition definition) => _definitions[definition.Name] = definition;

    public void Load(string name, Action<ContainerBuilder>? extraBindings = null) =>
        _next = (_definitions.TryGetValue(name, out var definition)
            ? definition
            : throw new ArgumentException($"There is no scene \"{name}\"", nameof(name)), extraBindings);

    /// <summary>The node survives scene changes and is injected again from each new scene.</summary>
    public void Keep(Node node) => _kept.Root.AddChild(node);

    internal void Change()
    {
        while (_next is { } next)
        {
            _next = null;
            try
            {
                Open(next.Scene, next.Extra);
            }
            catch (Exception e)
            {
                Log.Error($"The scene {next.Scene.Name} could not be opened", e);
                Failed?.Invoke(next.Scene.Name, e);
            }
        }
    }

    private void Open(SceneDefinition definition, Action<ContainerBuilder>? extra)
    {
        CloseCurrent();
        StartApplication();
        var scope = _loop.Application?.BeginLifetimeScope(builder =>
        {
            builder.RegisterModule(new EngineModule(_loop.Application.ResolveOptional<SignalBus>()));
            extra?.Invoke(builder);
            definition.Bind?.Invoke(builder);
        });
        var scene = Current = new Scene(_loop, definition.Name, scope);
        _kept.Scope = scope;
        if (scope is not null) _sceneHooks = new(scope, _applicationHooks);
        foreach (var component in _kept.Root.GetAllInChildren<Component>(withInactive: true)) _kept.Reinject(component);
        definition.Build(scene);
        scene.Root.Enter(scene);
        scene.Root.Activate();
        _sceneHooks?.Initialize(_loop);
        Loaded?.Invoke(scene);
    }

    internal void Tick()
    {
        StartApplication();
        _applicationHooks?.Tick(_loop);
        _sceneHooks?.Tick(_loop);
    }

    private void StartApplication()
    {
        if (_applicationHooks is not null || _loop.Application is not { } application) return;
        _applicationHooks = new(application);
        _applicationHooks.Initialize(_loop);
    }

    internal void Close()
    {
        CloseCurrent();
        _kept.Root.DestroyNow();
    }

    internal Node KeptRoot => _kept.Root;

    /// <summary>The first active node of that name, or at the end of that path, over all objects; "//" leaves out any number of steps.</summary>
    public Node? FindActive(string name)
    {
        var steps = name.Split('/');
        return (Current is null ? null : Search(Current.Root, steps)) ?? Search(KeptRoot, steps);

        static Node? Search(Node node, string[] path)
        {
            if (!node.ActiveSelf) return null;
            if (EndsWith(node, path)) return node;
            foreach (var child in node.Children)
                if (Search(child, path) is { } found) return found;
            return null;
        }

        static bool EndsWith(Node? node, ReadOnlySpan<string> path)
        {
            if (path is []) return true;
            if (path[^1].Length > 0) return node?.Name == path[^1] && EndsWith(node.Parent, path[..^1]);
            for (; node is not null; node = node.Parent)
                if (EndsWith(node, path[..^1])) return true;
            return false;
        }
    }

    private void CloseCurrent()
    {
        if (Current is not { } old) return;
        _sceneHooks = null;
        Closing?.Invoke(old);
        old.Root.DestroyNow();
        old.Scope?.Dispose();
        Current = null;
    }
}
