using System.Text.Json;
using SkiaSharp;

namespace Brannock.Atelier.Art;

/// <summary>A piece of ground, a thing or a place for a business. Cells count to the upper right (X) and to the upper left (Y).</summary>
internal sealed record Spot(string Name, int X, int Y, int Size, bool Mirrored);

/// <summary>A map as it is authored in maps/, taken apart into what stands where.</summary>
internal sealed class TownMap
{
    private const int Piece = 3, Left = -5; // cells of a piece, and the column of a row's first letter

    public List<Spot> Ground { get; } = [];
    public List<Spot> Things { get; } = [];
    public List<Spot> Places { get; } = [];
    public List<(string Name, SKPoint At)> Anchors { get; } = []; // in world units from the middle of the town's lower edge

    public static TownMap Load(string name)
    {
        using var json = JsonDocument.Parse(File.ReadAllText(Repository.Asset($"maps/{name}.json")));
        var (root, map) = (json.RootElement, new TownMap());
        int lowest = root.GetProperty("lowest").GetInt32();
        var legend = root.GetProperty("ground").GetProperty("legend");
        foreach (var (c, i, j) in Letters(root.GetProperty("ground").GetProperty("rows"), lowest))
        {
            string piece = legend.GetProperty(c.ToString()).GetString()!;
            map.Ground.Add(new(piece.TrimStart('-'), i * Piece, j * Piece, Piece, piece[0] == '-'));
            if (c == '@') map.Places.Add(new("place", i * Piece, j * Piece, Piece, i > j));
        }
        var scenes = root.GetProperty("things").GetProperty("scenes");
        foreach (var (c, i, j) in Letters(root.GetProperty("things").GetProperty("rows"), lowest))
        {
            if (c == '@') continue;
            // in the middle column a scene follows its street
            bool mirrored = i > j || i == j && (i & 1) != 0;
            foreach (var line in scenes.GetProperty(c.ToString()).EnumerateArray())
            {
                var w = line.GetString()!.Split(' ');
                int u = int.Parse(w[1]), v = int.Parse(w[2]), size = Scenery.All.FirstOrDefault(s => s.Name == w[0])?.Size ?? 1;
                map.Things.Add(new(w[0], i * Piece + (mirrored ? v : u), j * Piece + (mirrored ? u : v), size, mirrored));
            }
        }
        if (root.TryGetProperty("anchors", out var anchors))
            foreach (var a in anchors.EnumerateObject()) map.Anchors.Add((a.Name, new(a.Value[0].GetSingle(), a.Value[1].GetSingle())));
        map.Places.Sort((a, b) => (a.X + a.Y).CompareTo(b.X + b.Y));
        return map;
    }

    /// <summary>Letters with the column and row of their piece. The rows are those of the screen, so both follow from where a letter stands.</summary>
    private static IEnumerable<(char, int, int)> Letters(JsonElement rows, int lowest)
    {
        int sum = lowest + rows.GetArrayLength() - 1;
        foreach (var row in rows.EnumerateArray())
        {
            string s = row.GetString()!;
            for (int k = 0; k < s.Length; k++)
                if (s[k] != ' ') yield return (s[k], (sum + Left + k) / 2, (sum - Left - k) / 2);
            sum--;
        }
    }

    /// <summary>The map of a chapter with fewer businesses: rows are taken out of the middle, always a pair of places at a time.</summary>
    public TownMap Cut(int businesses)
    {
        Spot keep = Places[(businesses - 1) / 2 * 2 + 1], last = Places[^1];
        int from = keep.X + keep.Y + Piece - 1, to = last.X + last.Y + Piece - 1, down = (to - from) / 2;
        var cut = new TownMap();
        void Move(List<Spot> source, List<Spot> target)
        {
            foreach (var s in source)
                if (s.X + s.Y < from) target.Add(s);
                else if (s.X + s.Y > to) target.Add(s with { X = s.X - down, Y = s.Y - down });
        }
        Move(Ground, cut.Ground);
        Move(Things, cut.Things);
        Move(Places, cut.Places);
        return cut;
    }

    /// <summary>Where the middle of a spot lies, at 100 pixels a world unit.</summary>
    public static SKPoint Middle(Spot s) => new((s.X - s.Y) * 112.5f, -(s.X + s.Y + s.Size) * 75);
}
