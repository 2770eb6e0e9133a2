/*
 * Judges texts and keys by the English ones, which count as the full list of what can be asked
 * for. FindFault checks one entry of a language, IsLost a string that may be a key, and LineFor
 * finds the place for a key in the sorted list. The two sets are built once, at construction, and
 * don't follow later changes to the JSON.
 */
using System.Text;
using System.Text.RegularExpressions;
using Newtonsoft.Json.Linq;

namespace Brannock.Startup;

/// <summary>Finds texts that can't be shown, and what has lost its text.</summary>
internal sealed partial class TextRules(JObject english)
{
    private readonly HashSet<string> m_keys =
        english.Properties().Select(static text => text.Name).ToHashSet(StringComparer.OrdinalIgnoreCase);
    /// <summary>
    /// The part before the first dot: "button" for "button.accept".
    /// </summary>
    private readonly HashSet<string> m_groups = english.Properties().Select(static text => text.Name.Split('.')[0]).ToHashSet();

    public bool Has(string key) => m_keys.Contains(key);

    public string? FindFault(JProperty text)
    {
        // Must come before Has, which ignores case and would let "Button.accept" through.
        if (text.Name.Any(static letter => char.IsUpper(letter) || letter == ' '))
            return $"\"{text.Name}\" is never found: keys are lower case and have no spaces";
        if (!Has(text.Name)) return $"\"{text.Name}\" is never asked for: English has no such text";
        if (text.Value.Type != JTokenType.String || ((string)text.Value!).Trim().Length == 0) return $"\"{text.Name}\" has no text";
        try
        {
            // Only the exception matters, not the result: "{0" throws, while doubled braces are
            // plain text.
            CompositeFormat.Parse((string)text.Value!);
            return null;
        }
        catch (FormatException)
        {
            return $"the place for a value in \"{text.Name}\" does not read like {{0}}";
        }
    }

    /// <summary>Whether it reads like a key, but is neither one nor the beginning of one.</summary>
    public bool IsLost(string text)
    {
        // The group test keeps out strings that only look like keys, such as file names.
        if (!Key().IsMatch(text) || !m_groups.Contains(text.Split('.')[0]) || Has(text)) return false;
        // The added dot makes whole parts count: "button.acc" is no beginning of "button.accept",
        // but "button" parts ending in a dot or underscore are left open for the code to complete.
        var beginning = text[^1] is '_' or '.' ? text : text + ".";
        return !m_keys.Any(key => key.StartsWith(beginning, StringComparison.OrdinalIgnoreCase));
    }

    /// <summary>Where it belongs in the sorted list.</summary>
    public int LineFor(string key) => AuthoredRecord.LineOf(
        english.Properties().FirstOrDefault(text => string.CompareOrdinal(text.Name, key) > 0) ?? english.Last ?? english);

    /// <summary>
    /// Needs at least two parts, and may end in a dot: "shop.title" and "shop.item." fit, "shop"
    /// doesn't.
    /// </summary>
    [GeneratedRegex(@"^[a-z0-9_]+(\.[a-z0-9_]+)+\.?$")] private static partial Regex Key();
}
