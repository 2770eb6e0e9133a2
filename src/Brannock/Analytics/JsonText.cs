using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Brannock.Analytics;

/// <summary>Reads JSON that comes from outside, and may be anything.</summary>
internal static class JsonText
{
    /// <summary>Null when the text is no JSON object. Dates stay the texts that they were.</summary>
    public static JObject? ParseObject(string? text)
    {
        try
        {
            using var reader = new JsonTextReader(new StringReader(text ?? "")) { DateParseHandling = DateParseHandling.None };
            return JObject.Load(reader);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    /// <summary>Null when a level on the way is no object, or the value no text.</summary>
    public static string? TextAt(this JToken? node, params ReadOnlySpan<string> keys)
    {
        foreach (var key in keys) node = (node as JObject)?[key];
        return node is { Type: JTokenType.String } ? (string?)node : null;
    }
}
