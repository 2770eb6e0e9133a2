using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Tivra;

namespace Brannock.Saves;

/// <summary>Tells whether a text can be a saved record. No content is loaded yet, so its fields tell its class.</summary>
internal static class RecordCheck
{
    /// <summary>Every record has it, however little else is in it.</summary>
    private const string COMMON_FIELD = "_timeCreated";
    private const string BALANCE_FIELD = "_amount";
    /// <summary>Stands for "none" in an index; no record holds a lower number.</summary>
    private const int LOWEST_NUMBER = -1;

    private static readonly Lazy<ILookup<string, RecordClass>> s_classes = new(FindClasses);

    /// <summary>The text is JSON with the field that all records have, whatever its values.</summary>
    public static bool IsWhole(string? text) => Parse(text) is not null;

    /// <param name="other">A sound copy of the same record, if there is one: it knows the class when the text lacks fields.</param>
    public static bool IsSound(string? text, string? other = null)
    {
        if (Parse(text) is not { } record || !HasPossibleNumbers(record)) return false;
        var classes = Parse(other) is { } model && Lacks(record, model) && ClassesOf(model) is { Length: > 0 } known
            ? known
            : ClassesOf(record);
        // Without a class it is from another version of the game
        return classes.Length == 0 || Array.Exists(classes, candidate => HasFieldsOf(candidate, record) && CanRead(candidate, text!));
    }

    /// <summary>Else they are of two classes, and the text speaks for itself.</summary>
    private static bool Lacks(JObject record, JObject model) => record.Properties().All(field => model.ContainsKey(field.Name));

    private static bool HasPossibleNumbers(JObject record) =>
        record.Descendants().Where(IsNumber).All(static number =>
            (double)number is var value && double.IsFinite(value) && value >= (number.Path == BALANCE_FIELD ? 0 : LOWEST_NUMBER));

    private static bool HasFieldsOf(RecordClass candidate, JObject record) =>
        candidate.Blank.Properties().All(field => record[field.Name] is { } value && field.Value.Type switch
        {
            JTokenType.Null => true,
            JTokenType.String => value.Type is JTokenType.String or JTokenType.Null,
            JTokenType.Float => IsNumber(value),
            var type => value.Type == type,
        });

    private static bool CanRead(RecordClass candidate, string text)
    {
        try
        {
            StoredJson.Read(text, candidate.Type);
            return true;
        }
        catch (Exception e) when (e is JsonException or InvalidCastException or OverflowException or ArgumentException)
        {
            return false;
        }
    }

    private static bool IsNumber(JToken token) => token.Type is JTokenType.Integer or JTokenType.Float;

    private static RecordClass[] ClassesOf(JObject? record) => record is null ? [] : [.. s_classes.Value[FieldNames(record)]];

    private static string FieldNames(JObject record) =>
        string.Join(' ', record.Properties().Select(static field => field.Name).Order(StringComparer.Ordinal));

    private static JObject? Parse(string? text)
    {
        try
        {
            var token = JsonConvert.DeserializeObject<JToken>(text ?? "", StoredJson.ReadSettings());
            return token is JObject record && record.ContainsKey(COMMON_FIELD) ? record : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    private static ILookup<string, RecordClass> FindClasses() =>
        typeof(BaseSavedData).Assembly.GetTypes().Concat(typeof(RecordCheck).Assembly.GetTypes())
            .Where(static type => type is { IsAbstract: false, IsGenericType: false } && type.IsSubclassOf(typeof(BaseSavedData)))
            .Where(static type => type.GetConstructor([]) is not null)
            .Select(static type => new RecordClass(type, Parse(StoredJson.Write(Activator.CreateInstance(type)!))!))
            .ToLookup(static found => FieldNames(found.Blank));

    private sealed record RecordClass(Type Type, JObject Blank);
}
