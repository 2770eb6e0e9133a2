using System.Globalization;
using Brannock.Atelier.Sound.Kit;

namespace Brannock.Atelier.Sound.Notation;

/// <summary>
/// What one player does during a passage. Patterns have one character a step and repeat to the end of the passage:
/// '.' waits, 'X', 'x' and 'o' are loud, plain and soft. Spaces are for the reader, and "x...*7 x.x." plays the first group seven times.
/// </summary>
public abstract record Line(Player Player)
{
    /// <summary>
    /// A tune by its notes: "A4 C5 D5:2 -:2 | ...". The number after the colon is the length in steps, '-' is a rest,
    /// '!' and '?' at the end make a note loud or soft, '~' in front slurs it to the one before.
    /// </summary>
    public static Line Melody(Player player, string notes, int octaves = 0) => new MelodyLine(player, notes, octaves);

    /// <summary>The chord, string after string: down on the beat, up between beats.</summary>
    public static Line Strum(Player player, string pattern, string low = "C4") => new ChordLine(player, Unfold(pattern), low, 0.013, 4);

    /// <summary>The chord, all tones together.</summary>
    public static Line Chords(Player player, string pattern, string low = "F3") => new ChordLine(player, Unfold(pattern), low, 0, 3);

    /// <summary>Each chord once, held until the next.</summary>
    public static Line Hold(Player player, string low = "F3") => new HoldLine(player, low);

    /// <summary>
    /// Tones of the chord by number: "1...5...". 'a' leans on the next root from a semitone below.
    /// Where a chord begins, its lowest tone is played whatever the number.
    /// </summary>
    public static Line Steps(Player player, string pattern, string low = "C2") => new StepLine(player, Unfold(pattern), low);

    public static Line Beat(Player player, string pattern, string pitch = "C5") => new BeatLine(player, Unfold(pattern), pitch);

    public abstract IEnumerable<Note> Write(Passage passage);

    private static string Unfold(string pattern) => string.Concat(pattern.Split(' ').Select(group => group.Split('*') is [var part, var times]
        ? string.Concat(Enumerable.Repeat(part, int.Parse(times, CultureInfo.InvariantCulture)))
        : group));

    /// <summary>Steps until the pattern has something to do again.</summary>
    private static int Wait(string pattern, int step, int most)
    {
        var wait = 1;
        while (wait < most && pattern[(step + wait) % pattern.Length] == '.')
            wait++;
        return wait;
    }

    private static double Force(char sign) => sign switch
    {
        'X' => 0.9,
        'o' => 0.45,
        _ => 0.68,
    };

    private sealed record MelodyLine(Player Player, string Notes, int Octaves) : Line(Player)
    {
        public override IEnumerable<Note> Write(Passage passage)
        {
            var at = 0.0;
            var bars = Notes.Split('|', StringSplitOptions.TrimEntries);
            for (var bar = 0; bar < bars.Length; bar++)
            {
                foreach (var word in bars[bar].Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries))
                {
                    var parts = word.TrimEnd('!', '?').Split(':');
                    var length = parts.Length > 1 ? double.Parse(parts[1], CultureInfo.InvariantCulture) : 1;
                    var force = word[^1] switch { '!' => 0.92, '?' => 0.45, _ => 0.72 };
                    if (parts[0] != "-")
                    {
                        var pitch = passage.Key.Read(parts[0].TrimStart('~')) + 12 * Octaves;
                        yield return new(passage.Start + at, length, pitch, force, Slurred: parts[0][0] == '~');
                    }
                    at += length;
                }
                if (Math.Abs(at - (bar + 1) * passage.Bar) > 0.001)
                    throw new FormatException($"Bar {bar + 1} of {Player.Name} ends after {at - bar * passage.Bar} of {passage.Bar} steps: {bars[bar]}");
            }
            if (bars.Length * passage.Bar != passage.Length)
                throw new FormatException($"{Player.Name} has {bars.Length} bars for {passage.Length / passage.Bar} bars of chords.");
        }
    }

    private sealed record ChordLine(Player Player, string Pattern, string Low, double Stagger, int Tones) : Line(Player)
    {
        public override IEnumerable<Note> Write(Passage passage)
        {
            int[] held = [];
            for (var step = 0; step < passage.Length; step++)
            {
                var sign = Pattern[step % Pattern.Length];
                if (sign == '.')
                    continue;
                var tones = held = passage.At(step).Near(held, Pitch.Parse(Low), Tones);
                var length = Wait(Pattern, step, passage.Left(step));
                var up = step % passage.Beat != 0;
                for (var i = 0; i < tones.Length; i++)
                {
                    var late = Stagger * (up ? tones.Length - 1 - i : i);
                    yield return new(passage.Start + step, length, tones[i], Force(sign) * (up && Stagger > 0 ? 0.8 : 1), late);
                }
            }
        }
    }

    private sealed record HoldLine(Player Player, string Low) : Line(Player)
    {
        public override IEnumerable<Note> Write(Passage passage)
        {
            int[] held = [];
            foreach (var (at, chord) in passage.Changes)
            {
                held = chord.Near(held, Pitch.Parse(Low), 3);
                foreach (var tone in held)
                    yield return new(passage.Start + at, passage.Left(at), tone, 0.6);
            }
        }
    }

    private sealed record StepLine(Player Player, string Pattern, string Low) : Line(Player)
    {
        public override IEnumerable<Note> Write(Passage passage)
        {
            for (var step = 0; step < passage.Length; step++)
            {
                var sign = Pattern[step % Pattern.Length];
                if (sign == '.')
                    continue;
                var chord = passage.At(step);
                var pitch = passage.Begins(step) ? Above(chord.Bass) : sign switch
                {
                    'a' => Above(passage.After(step).Bass) - 1,
                    '1' => Above(chord.Bass),
                    _ => Above(chord.Root) + chord.Step(sign),
                };
                var length = Wait(Pattern, step, passage.Left(step));
                yield return new(passage.Start + step, length, pitch, step % passage.Bar == 0 ? 0.8 : 0.65);
            }
        }

        private int Above(int pitchClass)
        {
            var low = Pitch.Parse(Low);
            return low + ((pitchClass - low) % 12 + 12) % 12;
        }
    }

    private sealed record BeatLine(Player Player, string Pattern, string Pitch) : Line(Player)
    {
        public override IEnumerable<Note> Write(Passage passage)
        {
            for (var step = 0; step < passage.Length; step++)
            {
                var sign = Pattern[step % Pattern.Length];
                if (sign != '.')
                    yield return new(passage.Start + step, passage.Beat, Kit.Pitch.Parse(Pitch), Force(sign));
            }
        }
    }
}
