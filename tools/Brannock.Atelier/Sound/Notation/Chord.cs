using Brannock.Atelier.Sound.Kit;

namespace Brannock.Atelier.Sound.Notation;

/// <summary>A chord by its usual sign: "F", "Gm7", "Bbm6", "C7/E".</summary>
public sealed class Chord
{
    private static readonly Dictionary<string, int[]> Kinds = new()
    {
        [""] = [0, 4, 7],
        ["6"] = [0, 4, 7, 9],
        ["maj7"] = [0, 4, 7, 11],
        ["add9"] = [0, 4, 7, 14],
        ["7"] = [0, 4, 7, 10],
        ["9"] = [0, 4, 7, 10, 14],
        ["sus"] = [0, 5, 7],
        ["7sus"] = [0, 5, 7, 10],
        ["m"] = [0, 3, 7],
        ["m6"] = [0, 3, 7, 9],
        ["m7"] = [0, 3, 7, 10],
        ["m9"] = [0, 3, 7, 10, 14],
        ["m7b5"] = [0, 3, 6, 10],
        ["dim7"] = [0, 3, 6, 9],
    };

    private readonly int[] _tones;

    public Chord(string sign)
    {
        Sign = sign;
        var parts = sign.Split('/');
        var mark = parts[0].Length > 1 && parts[0][1] is '#' or 'b' ? 2 : 1;
        Root = Class(parts[0][..mark]);
        if (!Kinds.TryGetValue(parts[0][mark..], out _tones!))
            throw new FormatException($"Unknown chord '{sign}'.");
        Bass = parts.Length > 1 ? Class(parts[1]) : Root;
    }

    public string Sign { get; }

    /// <summary>Pitch class of the root, C being 0.</summary>
    public int Root { get; }

    public int Bass { get; }

    /// <summary>Pitch classes, the root first.</summary>
    public IEnumerable<int> Classes => _tones.Select(tone => (Root + tone) % 12);

    public bool Holds(int pitch) => Classes.Contains(pitch % 12);

    /// <summary>Semitones from the root to its 1, 3, 5, 7 (or 6, or the octave where there is neither) and 8.</summary>
    public int Step(char number) => number switch
    {
        '1' => 0,
        '3' => _tones[1],
        '5' => _tones[2],
        '7' => _tones.Length > 3 && _tones[3] < 12 ? _tones[3] : 12,
        '8' => 12,
        _ => throw new FormatException($"A chord has no '{number}'."),
    };

    /// <summary>
    /// The tones that two hands would take next: all of them above <paramref name="low"/>, as near as can be to those held before.
    /// </summary>
    public int[] Near(int[] before, int low, int count)
    {
        // With a bass player about, the fifth is the first that may go.
        var classes = Classes.ToList();
        if (classes.Count > count)
            classes.RemoveAt(2);
        if (classes.Count > count)
            classes.RemoveAt(0);

        var best = Array.Empty<int>();
        var least = double.MaxValue;
        for (var first = low; first < low + 12; first++)
        {
            if (!classes.Contains(first % 12))
                continue;
            var tones = classes.Select(tone => first + ((tone - first) % 12 + 12) % 12).Order().ToArray();
            var way = before.Length == 0 ? first - low : tones.Sum(tone => before.Min(old => Math.Abs(old - tone))) + 0.1 * (first - low);
            way += 40 * tones.Zip(tones.Skip(1)).Count(pair => pair.Second - pair.First == 1);
            if (way < least)
                (best, least) = (tones, way);
        }
        return best;
    }

    private static int Class(string name) => Pitch.Parse(name + "4") % 12;
}
