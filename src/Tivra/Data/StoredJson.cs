using System.Globalization;
using Newtonsoft.Json;

namespace Tivra;

/// <summary>The one form in which definitions and records are written and read: compact, fields under their own names.</summary>
public static class StoredJson
{
    private static readonly JsonSerializerSettings _settings = new()
    {
        ContractResolver = new StoredFieldsResolver(),
        Culture = CultureInfo.InvariantCulture,
        DateParseHandling = DateParseHandling.None,
        MetadataPropertyHandling = MetadataPropertyHandling.ReadAhead,
        ObjectCreationHandling = ObjectCreationHandling.Replace,
        SerializationBinder = StoredTypes.shared,
        TypeNameHandling = TypeNameHandling.Auto,
    };

    // An absent text or list keeps its start value
    private static readonly JsonSerializerSettings _readSettings = new(_settings) { NullValueHandling = NullValueHandling.Ignore };

    /// <summary>A copy that a reader may extend, for example by converters.</summary>
    public static JsonSerializerSettings ReadSettings() => new(_readSettings);

    public static string Write(object value) => JsonConvert.SerializeObject(value, value.GetType(), _settings);

    public static object Read(string text, Type type) =>
        JsonConvert.DeserializeObject(text, type, _readSettings) ?? throw new JsonSerializationException($"No {type.Name} in the text.");

    public static T Read<T>(string text) where T : class => (T)Read(text, typeof(T));
}
