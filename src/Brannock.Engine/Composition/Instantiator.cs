using System.Collections.Concurrent;
using System.Reflection;
using Autofac;

namespace Brannock.Engine;

/// <summary>A value given for a construction. It goes to the first parameter or member that its type fits.</summary>
public readonly record struct Argument(Type Type, object? Value)
{
    public static Argument Of<T>(T value) => new(typeof(T), value);
}

/// <summary>Makes objects that are bound nowhere: given arguments first, the scope's services for the rest.</summary>
public sealed class Instantiator(IComponentContext services)
{
    private static readonly ConcurrentDictionary<Type, ConstructorInfo> s_constructors = new();

    public T Create<T>(params object[] arguments) => Create<T>([.. arguments.Select(static a => new Argument(a.GetType(), a))]);

    public T Create<T>(Argument[] arguments)
    {
        var constructor = s_constructors.GetOrAdd(typeof(T), static t =>
            t.GetConstructors(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic).MaxBy(static c => c.GetParameters().Length)
            ?? throw new InvalidOperationException($"{t.Name} can't be constructed"));
        var given = new Injector.Given(arguments);
        var made = constructor.Invoke(BindingFlags.DoNotWrapExceptions, null, Injector.Values(constructor, services, given), null);
        Injector.Inject(made, services, given);
        return (T)made;
    }

    /// <summary>Makes the tree of a layout below the parent and fills its component of that type with the arguments.</summary>
    public T CreateLayout<T>(string path, Node? parent, params Argument[] arguments) where T : class
    {
        var tree = services.Resolve<IResources>().CreateLayout(path);
        var made = tree.GetInChildren<T>(withInactive: true)
            ?? throw new InvalidOperationException($"The layout \"{path}\" has no {typeof(T).Name}");
        Place((Component)(object)made, tree, parent, arguments);
        return made;
    }

    /// <summary>Puts a fresh tree below the parent; one of its components is filled with the arguments before it awakes.</summary>
    public void Place(Component component, Node tree, Node? parent, params Argument[] arguments)
    {
        Injector.Inject(component, services, new(arguments));
        component.Injected = true;
        (parent ?? Loop.Current.Scenes.Current!.Root).AddChild(tree);
    }
}
