/*
 * Checks a map's JSON in turn for its top-level parts, for the letters in the rows of ground and
 * things, and for the tile names in the two legends. FindFaults is an iterator, so the checks run
 * only while the caller enumerates, and each fault comes with the token it concerns. One fault
 * doesn't stop the later checks.
 */
using System.Globalization;
using Newtonsoft.Json.Linq;

namespace Brannock.Startup;

/// <summary>Finds letters of a map that stand for nothing, and things on it that nobody has drawn.</summary>
internal static class MapRules
{
    /// <summary>A place for a business, which has no things.</summary>
    private const char PLACE = '@';

    /// <summary>
    /// The order counts: s_parts spreads s_needed, so s_needed has to be initialised first.
    /// </summary>
    private static readonly string[] s_needed = ["lowest", "ground", "things"], s_parts = [.. s_needed, "about", "anchors", "background"];

    public static IEnumerable<(JToken At, string Fault)> FindFaults(JObject map, MadeContent made)
    {
        foreach (var part in map.Properties())
            if (!s_parts.Contains(part.Name)) yield return (part, $"a map knows no \"{part.Name}\", only {string.Join(", ", s_parts)}");
        // Tells only the first needed part that is missing. The loop below treats a missing part
        // as empty.
        if (Array.Find(s_needed, part => map[part] is null) is { } missing) yield return (map, $"the map has no \"{missing}\"");
        foreach (var (part, legend) in ((string, string)[])[("ground", "legend"), ("things", "scenes")])
        {
            var meanings = map[part]?[legend] as JObject ?? [];
            foreach (var row in map[part]?["rows"] ?? new JArray())
                foreach (var letter in row.ToString())
                    if (letter != ' ' && !meanings.ContainsKey($"{letter}") && (letter, part) != (PLACE, "things"))
                        yield return (row, $"\"{letter}\" stands for nothing in the {legend} of the {part}");
            // Minus signs in front and all from the first space on are cut off, so "-oak 2 1" is
            // looked up as "oak".
            foreach (var thing in meanings.Descendants().OfType<JValue>())
                if (thing.ToString(CultureInfo.InvariantCulture).TrimStart('-').Split(' ')[0] is var name && !made.HasTile(name))
                    yield return (thing, $"nobody has drawn \"{name}\"");
        }
    }
}
