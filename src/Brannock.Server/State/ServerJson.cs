using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Brannock.Server.State;

internal static class ServerJson
{
    private static readonly JsonSerializerSettings s_settings = new() { MetadataPropertyHandling = MetadataPropertyHandling.Ignore };
    private static readonly JsonSerializerSettings s_stateSettings = new(s_settings) { NullValueHandling = NullValueHandling.Ignore };

    public static string Write(object? value) => JsonConvert.SerializeObject(value, s_settings);

    public static T? Read<T>(string text) => JsonConvert.DeserializeObject<T>(text, s_settings);

    /// <summary>A member that is null in the text keeps its start value.</summary>
    public static T? ReadState<T>(string text) => JsonConvert.DeserializeObject<T>(text, s_stateSettings);

    /// <summary>Texts stay texts, also those that look like dates: saved records pass through here.</summary>
    public static JObject ReadObject(string text)
    {
        using var reader = new JsonTextReader(new StringReader(text)) { DateParseHandling = DateParseHandling.None };
        return JObject.Load(reader);
    }
}
