using System.Globalization;
using Newtonsoft.Json.Linq;

namespace Brannock.World;

/// <summary>A piece of ground, a thing or a place for a business. The cell is the lowest one of its footprint.</summary>
/// <param name="Size">Cells to both sides.</param>
public readonly record struct Spot(string Name, Cell Cell, int Size, bool Mirrored)
{
    public Cell Footprint => new(Size, Size);

    /// <summary>Which of several pictures lies there, such that neighbours differ.</summary>
    public int Variant(int variants)
    {
        var (column, row) = (Cell.X / Size, Cell.Y / Size);
        return ((column * 7 + row * 3 + column * row) % variants + variants) % variants;
    }
}

/// <summary>A map as it is authored in maps/, taken apart into what stands where.</summary>
public sealed class TownMap
{
    /// <summary>Cells of a piece of ground, to both sides.</summary>
    public const int Piece = 3;

    private const int Left = -5; // the column of a row's first letter

    private TownMap() { }

    /// <summary>Sprites are called by the map's set, the name and a variant: "town/street_0".</summary>
    public List<Spot> Ground { get; } = [];
    public List<Spot> Things { get; } = [];
    /// <summary>For businesses.</summary>
    public List<Spot> Places { get; } = [];
    /// <summary>In world units from the middle of the town's lower edge.</summary>
    public Dictionary<string, Vector2> Anchors { get; } = [];

    public static TownMap Load(string name) => Read(ContentFiles.ReadText($"maps/{name}.json"));

    public static TownMap Read(string json)
    {
        var (file, map) = (JObject.Parse(json), new TownMap());
        var lowest = (int)file["lowest"]!;
        foreach (var (letter, x, y) in Letters(file["ground"]!["rows"]!, lowest))
        {
            var piece = (string)file["ground"]!["legend"]![letter]!;
            map.Ground.Add(new(piece.TrimStart('-'), new(x * Piece, y * Piece), Piece, piece[0] == '-'));
            if (letter == "@") map.Places.Add(new("place", new(x * Piece, y * Piece), Piece, x > y));
        }
        foreach (var (letter, x, y) in Letters(file["things"]!["rows"]!, lowest))
        {
            if (letter == "@") continue;
            // In the middle column a scene follows its street
            var mirrored = x > y || (x == y && x % 2 != 0);
            foreach (var line in file["things"]!["scenes"]![letter]!)
            {
                var words = ((string)line!).Split(' ');
                var (u, v) = (int.Parse(words[1], CultureInfo.InvariantCulture), int.Parse(words[2], CultureInfo.InvariantCulture));
                map.Things.Add(new(words[0], new(x * Piece + (mirrored ? v : u), y * Piece + (mirrored ? u : v)),
                    words[0] is "fountain" or "bandstand" or "pond" ? Piece : 1, mirrored));
            }
        }
        foreach (var (anchor, at) in (JObject?)file["anchors"] ?? []) map.Anchors.Add(anchor, new((float)at![0]!, (float)at[1]!));
        return map;
    }

    /// <summary>Rows are those of the screen, so a letter's column and row follow from where it stands.</summary>
    private static IEnumerable<(string Letter, int X, int Y)> Letters(JToken rows, int lowest)
    {
        var sum = lowest + rows.Count() - 1;
        foreach (var row in rows)
        {
            var letters = (string)row!;
            for (var i = 0; i < letters.Length; i++)
                if (letters[i] != ' ') yield return (letters[i].ToString(), (sum + Left + i) / 2, (sum - Left - i) / 2);
            sum--;
        }
    }
}
