/*
 * Checks the text files in two ways. Find goes through every language and judges each text by its
 * key, its form and the values it gets. FindMissing gathers the keys that definitions, scenes,
 * layouts and code need, and reports those that the English texts lack. Only FindMissing makes an
 * instance, which keeps the English keys for IsLost and LineFor.
 */
using System.Text;
using System.Text.RegularExpressions;
using Brannock.App;
using Newtonsoft.Json.Linq;

namespace Brannock.Check;

/// <summary>Finds texts that can't be shown, and what has lost its text.</summary>
internal sealed partial class TextRules(JObject english)
{
    /// <summary>
    /// Case is ignored because needed keys can hold ids or class names with capitals, while Find
    /// wants the keys in the files in lower case.
    /// </summary>
    private readonly HashSet<string> m_keys =
        english.Properties().Select(static text => text.Name).ToHashSet(StringComparer.OrdinalIgnoreCase);
    /// <summary>
    /// What stands before the first dot, such as "trade" in "trade.x.name". IsLost takes a text for
    /// a key only if it begins with one of these.
    /// </summary>
    private readonly HashSet<string> m_groups = english.Properties().Select(static text => text.Name.Split('.')[0]).ToHashSet();

    /// <summary>Another language may leave out what stays English, and have texts of its own.</summary>
    public static IEnumerable<Fault> Find(Assets assets)
    {
        var english = assets.ReadObject(Assets.ENGLISH);
        foreach (var file in assets.Files("texts"))
        {
            if (Path.GetFileNameWithoutExtension(file) is var language && !SystemLanguage.Names.Contains(language))
                yield return new(file, 1, $"there is no \"{language}\" among the languages, which go by their English names");
            foreach (var text in assets.ReadObject(file).Properties())
            {
                var (key, value) = (text.Name, $"{text.Value}");
                // The largest number of values that any use in the code passes, or 0 if there is
                // no use.
                var given = GameCode.Uses[key].Select(static use => use.Values).DefaultIfEmpty().Max();
                // With nothing known from the code the English text sets the measure, or the text
                // itself if English lacks it. If English reads "{0} of {1}", 2 are given, and a
                // translation with {2} needs 3 and is reported.
                if (given == 0) given = CountPlaces($"{english[key] ?? value}") ?? 0;
                // The first condition that holds is told. Only English texts may not be blank, and
                // a text may use fewer values than it gets.
                var fault = key.Any(static letter => char.IsUpper(letter) || letter == ' ')
                        ? "is never found: keys are lower case and have no spaces"
                    : text.Value.Type != JTokenType.String || file == Assets.ENGLISH && string.IsNullOrWhiteSpace(value) ? "has no text"
                    : CountPlaces(value) is not { } places ? "has a place for a value that does not read like {0}"
                    : places > given ? $"has a place {{{places - 1}}}, and gets {given} in all"
                    : null;
                if (fault is not null) yield return new(file, text, $"\"{key}\" {fault}");
            }
        }
    }

    /// <summary>Each missing text is told once.</summary>
    public static IEnumerable<Fault> FindMissing(Assets assets)
    {
        var rules = new TextRules(assets.ReadObject(Assets.ENGLISH));
        var needs = new List<(string File, int Line, string[] Keys)>();
        foreach (var record in assets.Everything.Records.Concat(assets.Scenes.SelectMany(static scene => scene.Records)))
            needs.AddRange(LookRules.TextsOf(record.Data).Select(keys => (record.File, record.Line, keys)));
        // A filled "key" attribute is a need whatever it looks like; other attributes count only
        // if they read like a key that is lost.
        foreach (var (file, line, name, value) in LayoutRules.FindValues(assets.Layouts))
            if (name == "key" && value.Length > 0 || rules.IsLost(value)) needs.Add((file, line, [value]));
        foreach (var key in GameCode.Uses.Select(static use => use.Key))
            if (rules.IsLost(key)) needs.Add((Assets.ENGLISH, rules.LineFor(key), [key]));
        // One existing key meets a need. Of needs with the same last key the first stays, so
        // definitions come before layouts and layouts before code in naming the place. Distinct
        // keeps a key from being told twice when id and resource are the same.
        return needs.Where(need => !Array.Exists(need.Keys, rules.m_keys.Contains)).DistinctBy(static need => need.Keys[^1])
            .Select(static need => new Fault(need.File, need.Line,
                $"there is no text \"{string.Join("\" or \"", need.Keys.Distinct()).ToLowerInvariant()}\""));
    }

    /// <summary>Null for what is no place.</summary>
    private static int? CountPlaces(string text)
    {
        try
        {
            // The highest index plus one, not the number of places: "{1}" alone gives 2.
            return CompositeFormat.Parse(text).MinimumArgumentCount;
        }
        catch (FormatException)
        {
            return null;
        }
    }

    /// <summary>Whether it reads like a key, but is neither one nor the beginning of one.</summary>
    private bool IsLost(string text) => Key().IsMatch(text) && m_groups.Contains(text.Split('.')[0]) && !m_keys.Contains(text)
        && !m_keys.Any(key => key.StartsWith(text[^1] is '_' or '.' ? text : text + ".", StringComparison.OrdinalIgnoreCase));

    /// <summary>Where it belongs in the sorted list.</summary>
    private int LineFor(string key) =>
        Fault.LineOf(english.Properties().FirstOrDefault(text => string.CompareOrdinal(text.Name, key) > 0) ?? english.Last ?? english);

    /// <summary>
    /// At least two lower-case parts joined by dots. The dot allowed at the end lets the code's
    /// beginnings of keys, such as "screen.mementos.", be checked too.
    /// </summary>
    [GeneratedRegex(@"^[a-z0-9_]+(\.[a-z0-9_]+)+\.?$")] private static partial Regex Key();
}
