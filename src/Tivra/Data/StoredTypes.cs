using System.Collections.Concurrent;
using Newtonsoft.Json.Serialization;

namespace Tivra;

/// <summary>
/// The only classes that a file may name in "$type", each by its plain class name.
/// Everything that reads typed data goes through here.
/// </summary>
public class StoredTypes : ISerializationBinder
{
    /// <summary>Holds the framework's own definitions from the start; the game adds its classes.</summary>
    public static StoredTypes shared { get; } = new StoredTypes().AllowAll<IStaticData>(typeof(IStaticData).Assembly);

    private readonly ConcurrentDictionary<string, Type> _types = [];

    public StoredTypes Allow(params IEnumerable<Type> types)
    {
        foreach (var type in types)
        {
            if (!_types.TryAdd(type.Name, type) && _types[type.Name] != type)
            {
                throw new ArgumentException($"Two stored classes are called {type.Name}: {_types[type.Name]} and {type}.");
            }
        }
        return this;
    }

    /// <summary>Allows every class of that assembly that can stand where a <typeparamref name="T"/> is stored.</summary>
    public StoredTypes AllowAll<T>(System.Reflection.Assembly assembly) =>
        Allow(assembly.GetTypes().Where(type => type is { IsAbstract: false, IsGenericTypeDefinition: false } && typeof(T).IsAssignableFrom(type)));

    public Type? Find(string className) => _types.GetValueOrDefault(className);

    /// <summary>Older files may hold a namespace or an assembly; only the class name counts.</summary>
    public Type BindToType(string? assemblyName, string typeName) =>
        Find(typeName[(typeName.LastIndexOf('.') + 1)..]) ?? throw new DataException($"The class \"{typeName}\" is not allowed in stored data.");

    public void BindToName(Type serializedType, out string? assemblyName, out string? typeName)
    {
        assemblyName = null;
        typeName = serializedType.Name;
    }
}
