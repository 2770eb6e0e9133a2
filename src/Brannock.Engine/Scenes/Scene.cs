using Autofac;

namespace Brannock.Engine;

/// <summary>What a scene is made of, under the name by which it is loaded.</summary>
/// <param name="Build">Makes the objects, below the scene's root; they wake when all are there.</param>
/// <param name="Bind">Adds the scene's own services; bindings given with the load were added before.</param>
public sealed record SceneDefinition(string Name, Action<Scene> Build, Action<ContainerBuilder>? Bind = null);

public sealed class Scene
{
    internal Scene(Loop loop, string name, ILifetimeScope? scope)
    {
        (Loop, Name, Scope) = (loop, name, scope);
        Root = new Node(name);
    }

    public Loop Loop { get; }
    public string Name { get; }
    public Node Root { get; }
    public ILifetimeScope? Scope { get; internal set; }

    /// <summary>Puts a finished tree into the scene: everything is injected, then awake if active.</summary>
    public Node Add(Node node, Node? parent = null)
    {
        (parent ?? Root).AddChild(node);
        return node;
    }

    internal void Inject(Component component)
    {
        if (component.Injected) return;
        component.Injected = true;
        Reinject(component);
    }

    internal void Reinject(Component component)
    {
        if (Scope is not null) Loop.Guard((Scope, component), static p => Injector.Inject(p.component, p.Scope));
    }
}
