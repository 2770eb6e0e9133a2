using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Brannock.Server.State;

internal static class ServerJson
{
    private static readonly JsonSerializerSettings s_settings = new() { MetadataPropertyHandling = MetadataPropertyHandling.Ignore };

    public static string Write(object? value) => JsonConvert.SerializeObject(value, s_settings);

    public static T? Read<T>(string text) => JsonConvert.DeserializeObject<T>(text, s_settings);

    /// <summary>Texts stay texts, also those that look like dates: saved records pass through here.</summary>
    public static JObject ReadObject(string text)
    {
        using var reader = new JsonTextReader(new StringReader(text)) { DateParseHandling = DateParseHandling.None };
        return JObject.Load(reader);
    }
}
