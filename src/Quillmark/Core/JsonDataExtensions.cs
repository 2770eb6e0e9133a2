/*
 * Reads typed values out of Newtonsoft JSON nodes without converting between kinds. The TryGet
 * methods all go through Find, which returns a node only if its type is exactly the one asked for,
 * and those for value types then pass through Unwrap. A missing member or a wrong kind gives false
 * there, while GetNestedObject throws.
 */
using System.Diagnostics.CodeAnalysis;
using Newtonsoft.Json.Linq;

namespace Quillmark.Core;

/// <summary>Typed readers of a JSON node, or with a key of that member. A whole number is no real one, nor the reverse.</summary>
public static class JsonDataExtensions
{
    /// <summary>
    /// Follows the keys one level at a time, and returns the node itself when there are none. The
    /// exception names the key at which the way ended, be it absent or asked of something that is
    /// no object.
    /// </summary>
    public static JToken GetNestedObject(this JToken node, params ReadOnlySpan<string> keys)
    {
        foreach (var key in keys) node = (node as JObject)?[key] ?? throw new KeyNotFoundException($"The node has no member \"{key}\"");
        return node;
    }

    /// <summary>
    /// A JSON null is a node of its own and not a C# null, so both have to be ruled out.
    /// </summary>
    public static bool IsInitialized([NotNullWhen(true)] this JToken? node) =>
        node is { Type: not (JTokenType.None or JTokenType.Undefined or JTokenType.Null) };

    public static bool TryGetString(this JToken? node, [NotNullWhen(true)] out string? value, string? key = null) =>
        (value = (string?)Find(node, key, JTokenType.String)) is not null;

    public static bool TryGetBool(this JToken? node, out bool value, string? key = null) =>
        Unwrap((bool?)Find(node, key, JTokenType.Boolean), out value);

    /// <summary>
    /// The text 3 is an Integer and is read here, but 3.0 is a Float and only TryGetReal takes it.
    /// </summary>
    public static bool TryGetNatural(this JToken? node, out long value, string? key = null) =>
        Unwrap((long?)Find(node, key, JTokenType.Integer), out value);

    public static bool TryGetReal(this JToken? node, out double value, string? key = null) =>
        Unwrap((double?)Find(node, key, JTokenType.Float), out value);

    public static bool TryGetArray(this JToken? node, [NotNullWhen(true)] out JArray? value, string? key = null) =>
        (value = Find(node, key, JTokenType.Array) as JArray) is not null;

    public static bool TryGetObject(this JToken? node, [NotNullWhen(true)] out JObject? value, string? key = null) =>
        (value = Find(node, key, JTokenType.Object) as JObject) is not null;

    private static JToken? Find(JToken? node, string? key, JTokenType kind)
    {
        // Without a key the node itself is tested. With one, a node that is no object counts as
        // having no such member, so nothing is thrown.
        var found = key is null ? node : (node as JObject)?[key];
        return found?.Type == kind ? found : null;
    }

    private static bool Unwrap<T>(T? found, out T value) where T : struct
    {
        // On failure the value is the default, 0 or false, so only the returned bool tells a
        // missing number from a real 0.
        value = found.GetValueOrDefault();
        return found.HasValue;
    }
}
