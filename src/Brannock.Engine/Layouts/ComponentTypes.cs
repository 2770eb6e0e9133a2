/*
 * Keeps a table from plain class names to component types, which the layout compiler asks for tags
 * and class attributes. The static constructor enters the engine's own assembly; another one must
 * be registered before a layout that names its classes is compiled. One lock guards the table and
 * the set of assemblies.
 */
using System.Reflection;

namespace Brannock.Engine;

/// <summary>The component classes that layouts may name, by their plain class name.</summary>
public static class ComponentTypes
{
    private static readonly Lock s_lock = new();
    private static readonly HashSet<Assembly> s_assemblies = [];
    private static readonly Dictionary<string, Type> s_types = new(StringComparer.Ordinal);

    static ComponentTypes() => Register(typeof(Component).Assembly);

    public static void Register(Assembly assembly)
    {
        lock (s_lock)
        {
            // Registering an assembly again does nothing.
            if (!s_assemblies.Add(assembly)) return;
            foreach (var type in assembly.GetTypes())
            {
                if (type.IsAbstract || type.ContainsGenericParameters || type.IsNested || !type.IsSubclassOf(typeof(Component))) continue;
                // Names carry no namespace, so equal ones collide even across assemblies.
                if (!s_types.TryAdd(type.Name, type))
                    throw new InvalidOperationException($"Two components are called {type.Name}: {s_types[type.Name]} and {type}");
            }
        }
    }

    public static Type? Find(string name)
    {
        lock (s_lock) return s_types.GetValueOrDefault(name);
    }

    internal static bool Any(Predicate<Type> isWanted)
    {
        lock (s_lock) return s_types.Values.Any(type => isWanted(type));
    }
}
