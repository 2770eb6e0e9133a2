using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Skelmir.SDK.Internal;

/// <summary>The JSON forms of the protocol.</summary>
public static class SkelmirJson
{
    private static readonly JsonSerializer s_serializer = JsonSerializer.Create(new JsonSerializerSettings
    {
        DateParseHandling = DateParseHandling.None,
        // Whatever offset a time is told with, the game counts in UTC
        DateTimeZoneHandling = DateTimeZoneHandling.Utc,
        MetadataPropertyHandling = MetadataPropertyHandling.Ignore,
    });

    public static string Write(object value) => JsonConvert.SerializeObject(value);

    /// <summary>Texts stay texts: a saved record that looks like a date must come back as it was.</summary>
    public static JObject ReadObject(string text)
    {
        using var reader = new JsonTextReader(new StringReader(text)) { DateParseHandling = DateParseHandling.None };
        return JObject.Load(reader);
    }

    /// <summary>Whoever goes through a list finds nothing empty in it.</summary>
    public static T Read<T>(JToken token) where T : class
    {
        var gaps = (token as JContainer)?.Descendants().Where(static t => t is { Type: JTokenType.Null, Parent: JArray }).ToArray();
        foreach (var gap in gaps ?? [])
            gap.Remove();
        return token.ToObject<T>(s_serializer) ?? throw new JsonSerializationException($"No {typeof(T).Name}.");
    }
}
