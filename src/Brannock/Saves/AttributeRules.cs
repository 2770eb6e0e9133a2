/*
 * Derives numeric player attributes from saved JSON records. A rule names the record, the path of
 * the value in it and, if needed, a regular expression that cuts the number out. Lookups find the
 * rule by record key or by attribute name, and Derive does the work for both. Failures are logged
 * and give null, so one bad rule does not stop the caller.
 */
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Text.RegularExpressions;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Skelmir.Models.Entities;

namespace Brannock.Saves;

/// <summary>Some saved values are also told to the backend as numbers of the player. Its rules say which.</summary>
public sealed class AttributeRules(LocalSaves saves, Device device)
{
    /// <summary>
    /// The pattern comes from a rule, and some patterns can backtrack for very long. After this
    /// time the match throws, and Derive returns null.
    /// </summary>
    private static readonly TimeSpan s_patience = TimeSpan.FromSeconds(1);

    /// <summary>
    /// Order matters: the lookup by record key takes the last match, the lookup by name the first.
    /// </summary>
    private List<AttributeConfig> m_attributeConfigs = [];

    /// <summary>
    /// Replaces all rules, including those that were added singly.
    /// </summary>
    public void Set(IEnumerable<AttributeConfig> configs) => m_attributeConfigs = [.. configs];

    public void Add(AttributeConfig config) => m_attributeConfigs.Add(config);

    /// <summary>The rule for that record; a later one wins.</summary>
    public AttributeConfig? TryGetAttributeConfig(string persistenceKey) =>
        m_attributeConfigs.FindLast(c => c.PersistenceKeyName == persistenceKey);

    public AttributeConfig? GetAttributeConfig(string name) => m_attributeConfigs.Find(c => c.Name == name);

    /// <summary>As it stands in this device's save.</summary>
    public AttributeItem? GetAttributeItem(string name) =>
        GetAttributeConfig(name) is { } config && saves.Read(config.PersistenceKeyName) is { } text ? Derive(config, text) : null;

    public bool TryGetAttributeItem(string name, [NotNullWhen(true)] out AttributeItem? item) =>
        (item = GetAttributeItem(name)) is not null;

    /// <summary>
    /// Searches the given items, not the save. Null and nameless entries are skipped.
    /// </summary>
    public static AttributeItem? GetAttributeItem(IEnumerable<AttributeItem?> attributes, string name) =>
        attributes.FirstOrDefault(a => !string.IsNullOrEmpty(a?.Name) && a.Name == name);

    /// <summary>Null without a rule for that record, and for a deleted one.</summary>
    public AttributeItem? DeriveFrom(string persistenceKey, string json) =>
        json != PendingSaves.DELETED && TryGetAttributeConfig(persistenceKey) is { } rule ? Derive(rule, json) : null;

    /// <summary>Null when the record has no such value.</summary>
    public AttributeItem? Derive(AttributeConfig config, string json)
    {
        try
        {
            var token = JObject.Parse(json).SelectToken(config.JsonPathExpression ?? "");
            // A single value is written with the invariant culture, so 1.5 stays "1.5". An object
            // or array becomes its JSON text, and a missing value becomes empty and fails below.
            var text = (token as JValue)?.ToString(CultureInfo.InvariantCulture) ?? token?.ToString() ?? "";
            // Keeps the first match only: "lvl 12" with the pattern \d+ gives "12". No match gives
            // empty text.
            if (!string.IsNullOrEmpty(config.Regex)) text = Regex.Match(text, config.Regex, RegexOptions.None, s_patience).Value;
            // Accepts a sign, a decimal point and an exponent, but no thousands separators, so
            // "1,000" is refused.
            if (double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var value))
                return new() { PlayerId = device.Id, Name = config.Name, Value = value };
            Log.Error($"Error when trying to get the {config.Name} attribute value in {config.PersistenceKeyName} persistence!");
        }
        catch (Exception e) when (e is JsonException or ArgumentException or RegexMatchTimeoutException)
        {
            // Reached for text that is no JSON object, a malformed path or pattern, or a match
            // that took too long.
            Log.Error($"The attribute {config.Name} can't be read from {config.PersistenceKeyName}", e);
        }
        return null;
    }
}
