using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Quillmark.Core;

/// <summary>Reads JSON that comes from outside, and may be anything.</summary>
public static class JsonText
{
    /// <summary>Throws when the text is no JSON object. Dates stay the texts that they were.</summary>
    public static JObject LoadObject(string text)
    {
        using var reader = new JsonTextReader(new StringReader(text)) { DateParseHandling = DateParseHandling.None };
        return JObject.Load(reader);
    }

    /// <summary>Null when the text is no JSON object.</summary>
    public static JObject? ParseObject(string? text)
    {
        try
        {
            return LoadObject(text ?? "");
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
        return node.TryGetString(out var text) ? text : null;
    }
}
