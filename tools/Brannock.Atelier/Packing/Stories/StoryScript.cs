using System.Globalization;
using System.Text.RegularExpressions;

namespace Brannock.Atelier.Packing.Stories;

internal enum Side { Left, Middle, Right }

/// <summary>Somebody in a frame: a neighbour in a costume or a cloud, with an expression.</summary>
internal sealed record Role(string Actor, string Costume, string Face, bool LooksLeft, Side Side)
{
    public string Sprite => $"PlotPoints/Actors/{Actor}/{Costume}/{Actor}.{Costume}.{Face}";
}

/// <summary>A sentence in a bubble, or a beat of some seconds in which nobody speaks.</summary>
internal sealed record Line(Role? Speaker, string Name, string Text, float Seconds);

/// <summary>A row of a table: nobody moves within it.</summary>
/// <param name="Place">File and line, as the build names them.</param>
/// <param name="SceneryPlace">Where its scenery is named: in the row itself, or above the table.</param>
internal sealed record Row(string Place, string Scenery, string SceneryPlace, Role[] Roles, Line[] Lines, string Then)
{
    /// <summary>The build shows it as an error of that line.</summary>
    public static FormatException Fault(string place, string message) => new($"{place}: error STORY: {message}");
}

/// <param name="Place">File and line of its heading.</param>
internal sealed record Scene(string Id, string Place, List<Row> Rows)
{
    /// <summary>The title of the chapter comes first.</summary>
    public bool HasTitleCard { get; set; }
    /// <summary>Over the town the actors leave the first business in view.</summary>
    public bool IsAboveBusiness { get; set; }
}

/// <summary>
/// Reads the stories as they are written: a heading with the id, below it when the scene plays and its scenery, then a table
/// with a row for each frame. A scene that plays "after the tickling" goes on with the one before it.
/// </summary>
internal static partial class StoryScript
{
    private static readonly string[] Columns = ["#", "Scenery", "Left", "Middle", "Right", "Bubbles", "Then"];

    public static List<Scene> Read(string file)
    {
        var scenes = new List<Scene>();
        string scenery = "", sceneryPlace = "";
        string[] columns = [];
        bool isAnnounced = false; // a heading waits for the line that says when its scene plays
        int rows = 0;
        string[] lines = File.ReadAllLines(file);
        for (int i = 0; i < lines.Length; i++)
        {
            string line = lines[i], place = $"{file}({i + 1})";
            if (Heading().Match(line) is { Success: true } heading)
            {
                string id = heading.Groups[1].Value;
                if (scenes.Exists(s => s.Id == id)) throw Row.Fault(place, $"there is a scene `{id}` already");
                scenes.Add(new(id, place, []));
                (isAnnounced, columns) = (true, []);
            }
            else if (line.StartsWith('#'))
            {
                if (line.Contains('`')) throw Row.Fault(place, $"\"{line}\" should read like ### `cloud_001`");
            }
            else if (line.StartsWith("*Plays:*", StringComparison.Ordinal))
            {
                if (!isAnnounced) throw Row.Fault(place, "there is no heading like ### `cloud_001` above this scene");
                isAnnounced = false;
                (scenery, sceneryPlace) = (Scenery().Match(line).Groups[1].Value, place);
                if (scenery.Length == 0) throw Row.Fault(place, "it should say the scenery, like *Scenery:* `terrace`.");
                scenes[^1].HasTitleCard = line.Contains("after the chapter card");
                scenes[^1].IsAboveBusiness = line.Contains("above the business");
                if (!line.Contains("after the tickling") || scenes.Count < 2) continue;
                scenes.RemoveAt(scenes.Count - 1);
            }
            else if (scenes.Count == 0 || !line.Contains('|')) continue;
            else if (isAnnounced) throw Row.Fault(place, "before its table a scene says when it plays, like *Plays:* after the tickling. *Scenery:* `terrace`.");
            else if (Cells(line) is ["#", ..] heads)
            {
                (columns, rows) = (heads, 0);
                if (columns.Except(Columns).FirstOrDefault() is { } unknown) throw Row.Fault(place, $"there is no column {unknown}, only {string.Join(", ", Columns)}");
            }
            else if (!Ruler().IsMatch(line))
            {
                string[] cells = Cells(line);
                if (cells[0] != $"{++rows}" || !line.StartsWith('|')) throw Row.Fault(place, $"the row should begin with | {rows} |");
                if (cells.Length != columns.Length) throw Row.Fault(place, $"the row has {cells.Length} cells, and the table {columns.Length} columns");
                scenes[^1].Rows.Add(ReadRow(place, columns.Zip(cells).ToDictionary(c => c.First, c => c.Second), scenery, sceneryPlace));
            }
        }
        return scenes.Find(s => s.Rows.Count == 0) is { } empty ? throw Row.Fault(empty.Place, $"the scene `{empty.Id}` has no table") : scenes;
    }

    private static Row ReadRow(string place, Dictionary<string, string> cells, string scenery, string sceneryPlace)
    {
        Role[] roles = [.. Enum.GetValues<Side>().Select(side => ReadRole(place, cells.GetValueOrDefault(side.ToString(), ""), side)).OfType<Role>()];
        string[] bubbles = cells.GetValueOrDefault("Bubbles", "").Split("<br>");
        if (cells.TryGetValue("Scenery", out string? own)) (scenery, sceneryPlace) = (own.Trim('`'), place);
        return new(place, scenery, sceneryPlace, roles, [.. bubbles.Select(b => ReadLine(place, b, roles))], cells.GetValueOrDefault("Then", ""));
    }

    private static Role? ReadRole(string place, string text, Side side)
    {
        if (text.Length == 0) return null;
        if (Actor().Match(text) is not { Success: true } found) throw Row.Fault(place, $"\"{text}\" should read like `tilly_e3` happy →");
        string costume = found.Groups["costume"].Value;
        return new(found.Groups["actor"].Value, costume.Length > 0 ? costume : "standard", found.Groups["face"].Value, found.Groups["look"].Value == "←", side);
    }

    private static Line ReadLine(string place, string text, Role[] roles)
    {
        if (Beat().Match(text) is { Success: true } beat) return new(null, "", "", float.Parse(beat.Groups[1].Value, CultureInfo.InvariantCulture));
        if (Bubble().Match(text) is not { Success: true } bubble) throw Row.Fault(place, $"\"{text}\" should read like **Tilly:** Hello! or like …0.8 s");
        string name = bubble.Groups[1].Value;
        string[] words = name.ToLowerInvariant().Split(' ');
        var speaker = roles.MaxBy(r => r.Actor.Split('_').Count(words.Contains));
        if (speaker is null || !speaker.Actor.Split('_').Any(words.Contains)) throw Row.Fault(place, $"{name} speaks but isn't there");
        return new(speaker, name, bubble.Groups[2].Value, 0);
    }

    private static string[] Cells(string row) => [.. row.Trim().Trim('|').Split('|').Select(c => c.Trim())];

    [GeneratedRegex(@"^\|[-:| ]+$")] private static partial Regex Ruler();
    [GeneratedRegex("^### `(.+)`")] private static partial Regex Heading();
    [GeneratedRegex(@"\*Scenery:\* `(\w+)`")] private static partial Regex Scenery();
    [GeneratedRegex(@"^`(?<actor>\w+)(\.(?<costume>\w+))?` (?<face>\w+) (?<look>[→←↓])$")] private static partial Regex Actor();
    [GeneratedRegex(@"^…(\d(?:\.\d+)?) s$")] private static partial Regex Beat();
    [GeneratedRegex(@"^\*\*([^*]+):\*\* ([^*<]+)$")] private static partial Regex Bubble();
}
