/*
 * Turns objects into JSON and back with one set of Newtonsoft settings. ContainerContractResolver
 * shapes the contracts: only marked members take part, and objects made through a default
 * constructor get their services from the Autofac scope before their members are read.
 */
using Autofac;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;
using Tivra;

namespace Brannock.App;

/// <summary>
/// Objects as text. It holds what their classes mark with <see cref="JsonPropertyAttribute"/>; their services are filled in anew.
/// </summary>
public interface IJsonTextConverter
{
    string Serialize(object value);
    T Deserialize<T>(string json);
    void Populate(object target, string json);
}

public sealed class JsonTextConverter(ILifetimeScope services) : IJsonTextConverter
{
    /// <summary>
    /// Auto adds a type name only where a value's class differs from the declared one, and
    /// StoredTypes.shared translates these names. ReadAhead finds the name even when it isn't the
    /// object's first property.
    /// </summary>
    private readonly JsonSerializerSettings m_settings = new()
    {
        ContractResolver = new ContainerContractResolver(services),
        DateTimeZoneHandling = DateTimeZoneHandling.Utc,
        TypeNameHandling = TypeNameHandling.Auto,
        SerializationBinder = StoredTypes.shared,
        MetadataPropertyHandling = MetadataPropertyHandling.ReadAhead,
    };

    public string Serialize(object value) => JsonConvert.SerializeObject(value, m_settings);

    public T Deserialize<T>(string json) =>
        JsonConvert.DeserializeObject<T>(json, m_settings) ?? throw new JsonSerializationException($"No {typeof(T).Name} in the text.");

    /// <summary>
    /// Members that the text doesn't mention keep their values. The target itself is not created
    /// here, so it gets no services; objects created inside it do.
    /// </summary>
    public void Populate(object target, string json) => JsonConvert.PopulateObject(json, target, m_settings);
}

public sealed class ContainerContractResolver(ILifetimeScope services) : DefaultContractResolver
{
    protected override JsonObjectContract CreateObjectContract(Type objectType)
    {
        var contract = base.CreateObjectContract(objectType);
        // Null for a class without a default constructor; such objects are made without injection.
        if (contract.DefaultCreator is { } create)
            contract.DefaultCreator = () =>
            {
                var made = create();
                Injector.Inject(made, services);
                return made;
            };
        return contract;
    }

    /// <summary>Whatever their visibility, marked members only.</summary>
    protected override IList<JsonProperty> CreateProperties(Type type, MemberSerialization memberSerialization) =>
        base.CreateProperties(type, MemberSerialization.OptIn);
}
