/*
 * Gives Json.NET contracts built from instance fields alone, so stored data follows a class's
 * fields and not its properties. FieldsOf picks the fields and their order, StoredProperty turns
 * each into a JSON property, and CreateProperties adds read-only aliases for keys a field used to
 * have. Creator supplies instances of concrete classes without needing a parameterless
 * constructor; Json.NET then fills the fields found in the text.
 */
using System.Reflection;
using System.Runtime.CompilerServices;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Tivra;

/// <summary>Definitions and records are stored by their fields, base class first, whatever their visibility.</summary>
public class StoredFieldsResolver : DefaultContractResolver
{
    private const BindingFlags DECLARED = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    protected override JsonObjectContract CreateObjectContract(Type objectType)
    {
        var contract = base.CreateObjectContract(objectType);
        if (objectType is { IsAbstract: false, IsValueType: false })
        {
            contract.DefaultCreator = Creator(objectType);
            // False lets Json.NET use the creator even when the constructor behind it isn't
            // public.
            contract.DefaultCreatorNonPublic = false;
        }
        return contract;
    }

    protected override IList<JsonProperty> CreateProperties(Type type, MemberSerialization memberSerialization)
    {
        var properties = new List<JsonProperty>();
        foreach (var field in FieldsOf(type))
        {
            var property = StoredProperty(field, field.Name);
            properties.Add(property);
            var formerKeys = field.GetCustomAttributes<FormerKeyAttribute>().ToArray();
            if (formerKeys.Length == 0)
            {
                continue;
            }
            // Remembers, per object being read, that the current key has been met. Keys are held
            // weakly, so an entry doesn't keep a loaded object alive.
            var readByCurrentKey = new ConditionalWeakTable<object, object>();
            property.SetIsSpecified = (target, _) => readByCurrentKey.AddOrUpdate(target, property);
            foreach (var former in formerKeys)
            {
                var alias = StoredProperty(field, former.key);
                alias.ShouldSerialize = _ => false;
                // The current key wins in either order: read first, it shuts the alias out; read
                // last, it overwrites the alias's value. With "_timestampMs" 5 and
                // "_timeCompleted" 9, _timeCompleted ends as 9.
                alias.ShouldDeserialize = target => !readByCurrentKey.TryGetValue(target, out object? _);
                properties.Add(alias);
            }
        }
        return properties;
    }

    private JsonProperty StoredProperty(FieldInfo field, string key)
    {
        var property = CreateProperty(field, MemberSerialization.Fields);
        property.PropertyName = key;
        property.Readable = property.Writable = true;
        property.Ignored = false;
        if (field.IsInitOnly)
        {
            property.ValueProvider = new ReflectionValueProvider(field);
        }
        return property;
    }

    public static IEnumerable<FieldInfo> FieldsOf(Type type)
    {
        // Pushed from derived to base and enumerated in reverse, so BoostData's fields precede
        // those of TimedBoostData. Walking the bases is needed because reflection on a derived
        // type leaves out private base fields; DeclaredOnly keeps inherited ones from appearing
        // twice.
        var lineage = new Stack<Type>();
        for (var ancestor = type; ancestor is not null && ancestor != typeof(object); ancestor = ancestor.BaseType)
        {
            lineage.Push(ancestor);
        }
        return lineage.SelectMany(ancestor => ancestor.GetFields(DECLARED))
            .Where(field => !field.IsDefined(typeof(JsonIgnoreAttribute)) && !typeof(Delegate).IsAssignableFrom(field.FieldType));
    }

    /// <summary>Makes a class by its shortest constructor that is no copy constructor, with empty arguments.</summary>
    private static Func<object> Creator(Type type)
    {
        // First throws when only copy constructors are left, and does so while the contract is
        // built, not when an object is read.
        var constructor = type.GetConstructors(DECLARED)
            .Where(candidate => !candidate.GetParameters().Any(parameter => parameter.ParameterType == type))
            .OrderBy(candidate => candidate.GetParameters().Length).First();
        var arguments = constructor.GetParameters().Select(EmptyArgument).ToArray();
        return () => constructor.Invoke(arguments);
    }

    /// <summary>
    /// The arms are tried in order, so a declared default beats the empty value.
    /// UpgradeableCurrencyData gets "" for id and rarityId and its own defaults for the rest; its
    /// initializers then turn the null arrays into empty ones.
    /// </summary>
    private static object? EmptyArgument(ParameterInfo parameter) => parameter switch
    {
        { HasDefaultValue: true } => parameter.DefaultValue,
        { ParameterType: var type } when type == typeof(string) => "",
        { ParameterType: { IsArray: true } type } => Array.CreateInstance(type.GetElementType()!, 0),
        { ParameterType: { IsValueType: true } type } => Activator.CreateInstance(type),
        _ => null,
    };
}
