/*
 * Checks the JSON of each map: its parts, the pattern of its ground, its rows of things, and the
 * legends that give the letters a meaning. The public Find reads the files and makes a Fault of
 * each slip that the private Find yields together with the token where it stands. One slip doesn't
 * end the checks, and a missing part counts as empty in those that follow.
 */
using System.Text.RegularExpressions;
using Newtonsoft.Json.Linq;

namespace Brannock.Check;

/// <summary>Finds letters of a map that stand for nothing or in the wrong place, and things on it that nobody has drawn.</summary>
internal static partial class MapRules
{
    /// <summary>A place for a business, which has no things.</summary>
    private const char PLACE = '@';

    /// <summary>
    /// Static fields are set in the order they are written, so s_needed must stay before s_parts,
    /// which copies it.
    /// </summary>
    private static readonly string[] s_needed = ["lowest", "ground", "things"], s_parts = [.. s_needed, "about", "anchors", "background"];

    public static IEnumerable<Fault> Find(Assets assets) => assets.Files("maps")
        .SelectMany(file => Find(assets.ReadObject(file)), static (file, slip) => new Fault(file, slip.At, slip.Text));

    private static IEnumerable<(JToken At, string Text)> Find(JObject map)
    {
        foreach (var part in map.Properties())
            if (!s_parts.Contains(part.Name)) yield return (part, $"a map knows no \"{part.Name}\", only {string.Join(", ", s_parts)}");
        // Tells the first missing part only; a map without ground and things is told of the ground
        // first.
        if (Array.Find(s_needed, part => map[part] is null) is { } missing) yield return (map, $"the map has no \"{missing}\"");
        // A missing value is null and doesn't match, so it is told once, by the check before. A
        // number such as 2.0 is no integer here.
        if (map["lowest"] is { Type: not JTokenType.Integer } lowest) yield return (lowest, "lowest must be a whole number");
        foreach (var anchor in (map["anchors"] as JObject ?? []).Properties())
            if (anchor.Value is not JArray { Count: 2 }) yield return (anchor, $"\"{anchor.Name}\" needs two numbers, like [3.4, -0.5]");
        // Both forms are 11 characters wide: six letters with spaces between them, or five with a
        // space at either end too. They have to alternate, so a well-formed row is still at fault
        // if it starts like the one before it.
        foreach (var row in map["ground"]?["rows"] ?? new JArray())
            if (!Ground().IsMatch($"{row}") || row.Previous is { } last && $"{last}"[0] == ' ' == ($"{row}"[0] == ' '))
                yield return (row, "the row should have 6 letters, or 5 between those of its neighbours");
        // Without rows of the ground the count is null, which differs from any number, so the
        // things are reported then too.
        if (map["things"]?["rows"] is { } things && things.Count() != map["ground"]?["rows"]?.Count())
            yield return (things, "there should be as many rows of things as of the ground");
        foreach (var (part, legend) in ((string, string)[])[("ground", "legend"), ("things", "scenes")])
        {
            var meanings = map[part]?[legend] as JObject ?? [];
            // Spaces only keep letters apart. PLACE needs no entry among the things, but on the
            // ground it needs one like any other letter.
            foreach (var row in map[part]?["rows"] ?? new JArray())
                foreach (var letter in $"{row}")
                    if (letter != ' ' && !meanings.ContainsKey($"{letter}") && (letter, part) != (PLACE, "things"))
                        yield return (row, $"\"{letter}\" stands for nothing in the {legend} of the {part}");
            // "-tree 1 2" is looked up as "tree", then as "tree_0". How it reads is checked only
            // once the picture is found, so each thing has one fault at most.
            foreach (var thing in meanings.Descendants().OfType<JValue>())
                if ($"{thing}".TrimStart('-').Split(' ')[0] is var name
                    && !Assets.HasArt($"town/{name}") && !Assets.HasArt($"town/{name}_0"))
                    yield return (thing, $"nobody has drawn \"{name}\"");
                else if (part == "things" && !Thing().IsMatch($"{thing}"))
                    yield return (thing, $"\"{thing}\" should read like \"{name} 1 2\"");
        }
    }

    [GeneratedRegex(@"^(?:\S \S \S \S \S \S| \S \S \S \S \S )$")] private static partial Regex Ground();
    /// <summary>
    /// The two numbers have one digit each: "tree 1 2" passes, "tree 10 2" doesn't.
    /// </summary>
    [GeneratedRegex(@"^\S+ \d \d$")] private static partial Regex Thing();
}
