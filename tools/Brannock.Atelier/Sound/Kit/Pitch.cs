using System.Globalization;

namespace Brannock.Atelier.Sound.Kit;

/// <summary>Pitches are counted in semitones, middle C (C4) being 60; halves and cents are allowed.</summary>
public static class Pitch
{
    private static readonly string[] Names = ["C", "C#", "D", "Eb", "E", "F", "F#", "G", "Ab", "A", "Bb", "B"];

    public static double Hertz(double pitch) => 440 * Math.Pow(2, (pitch - 69) / 12);

    /// <summary>Reads names such as "A4", "F#3" or "Bb5".</summary>
    public static int Parse(string name)
    {
        var step = Step(name[0]);
        var at = 1;
        if (at < name.Length && name[at] is '#' or 'b')
            step += name[at++] == '#' ? 1 : -1;
        return step + 12 * (int.Parse(name.AsSpan(at), CultureInfo.InvariantCulture) + 1);
    }

    public static int Step(char letter) => letter switch
    {
        'C' => 0,
        'D' => 2,
        'E' => 4,
        'F' => 5,
        'G' => 7,
        'A' => 9,
        'B' => 11,
        _ => throw new FormatException($"'{letter}' is not the name of a note."),
    };

    public static string Name(int pitch) => $"{Names[pitch % 12]}{pitch / 12 - 1}";
}
