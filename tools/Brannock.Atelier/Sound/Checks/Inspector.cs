/*
 * Measures sound files that have already been rendered, writes the figures to measured.txt with
 * pictures beside it, and collects complaints in one list. Run hands the writer and that list to
 * Effects, for the WAV files, and to Piece, for the Ogg loops and pieces, then appends the harmony
 * report of each tune. Harmony and rhythm lines are for reading only and add no faults. The list
 * alone decides the exit code: 0 when it is empty, 1 otherwise.
 */
using System.Globalization;
using Brannock.Atelier.Sound.Effects;
using Brannock.Atelier.Sound.Kit;
using Brannock.Atelier.Sound.Notation;
using Brannock.Atelier.Sound.Tunes;

namespace Brannock.Atelier.Sound.Checks;

/// <summary>Measures the rendered files, for people who are at work and may not listen.</summary>
internal static class Inspector
{
    /// <summary>A window so wide that a whole effect lies in its middle, attack and all.</summary>
    private const int Whole = 262144;

    public static int Run(string home, string folder)
    {
        // Makes the figures come out with a decimal point, whatever the language of the machine.
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        Directory.CreateDirectory(folder);
        using var notes = new StreamWriter(Path.Combine(folder, "measured.txt"));
        var faults = new List<string>();

        notes.WriteLine("Effects: seconds, LUFS, peak dBFS, DC offset, first and last sample, share above 5 kHz in dB");
        Effects(home, folder, notes, faults);

        notes.WriteLine("\nLoops and pieces: seconds, LUFS, peak dBFS, DC offset, seam");
        // The ambience has no notes on paper, so it comes with null, which Piece takes for a loop
        // without bars.
        var pieces = Songbook.All.Select(tune => (Path: $"music/{tune.Name}.ogg", Tune: (Tune?)tune)).Append(($"ambience/{Harbour.Name}.ogg", null));
        foreach (var (path, tune) in pieces)
            Piece(Path.Combine(home, path), folder, tune, notes, faults);

        foreach (var tune in Songbook.All)
        {
            notes.WriteLine($"\nHarmony of {tune.Name}");
            foreach (var line in HarmonyCheck.Run(tune))
                notes.WriteLine("  " + line);
        }

        faults.ForEach(Console.WriteLine);
        Console.WriteLine($"{faults.Count} faults; see {folder}");
        return faults.Count == 0 ? 0 : 1;
    }

    private static void Effects(string home, string folder, StreamWriter notes, List<string> faults)
    {
        const int width = 170, height = 120, columns = 10;
        // Only the first variant of each effect gets a tile on the sheet; the other files are
        // still measured and judged.
        var names = Catalogue.All.Select(effect => effect.FileName(0)).ToList();
        // Rounds the rows up: 41 names need (41 + 9) / 10 = 5.
        var sheet = new Picture(columns * width, (names.Count + columns - 1) / columns * height);
        foreach (var path in Directory.GetFiles(Path.Combine(home, "effects")).Order(StringComparer.Ordinal))
        {
            var name = Path.GetFileName(path);
            var sound = AudioFile.ReadWav(path);
            var loud = Loudness.OfEffect(sound);
            var peak = Audio.Decibels(Audio.Peak(sound));
            var offset = sound.Average();
            // Centres the sound in the window. One of 44100 samples starts the window at -109022,
            // and Spectrum.Of takes the places outside the sound as silence.
            var power = Spectrum.Of(sound, (sound.Length - Whole) / 2, Whole);
            var ends = Math.Max(Math.Abs(sound[0]), Math.Abs(sound[^1]));
            notes.WriteLine($"{name,-46} {sound.Length / (double)Audio.Rate,5:0.00} {loud,6:0.0} {peak,6:0.0} {offset,8:0.00000} {ends,7:0.0000} {Spectrum.Share(power, 5000, 22050),6:0.0}");

            if (peak > -1)
                faults.Add($"{name}: peak of {peak:0.0} dBFS");
            if (loud is < -24 or > -15)
                faults.Add($"{name}: {loud:0.0} LUFS stands out");
            if (Math.Abs(offset) > 0.001 || ends > 0.002)
                faults.Add($"{name}: starts, ends or rests away from zero");

            if (names.IndexOf(name) is >= 0 and var place)
            {
                // Tiles fill row by row: place 23 is column 3 of row 2, at x 510 and y 240.
                var (x, y) = (place % columns * width, place / columns * height);
                sheet.Spectrogram(sound, 1.2, x, y, width - 4, height - 12, 2048);
                sheet.Text(name[..^4], x + 1, y + height - 9);
            }
        }
        sheet.Save(Path.Combine(folder, "effects.png"));
    }

    private static void Piece(string path, string folder, Tune? tune, StreamWriter notes, List<string> faults)
    {
        var name = Path.GetFileNameWithoutExtension(path);
        var sound = AudioFile.ReadOgg(path);
        var mono = sound.Left.Zip(sound.Right, (left, right) => (left + right) / 2).ToArray();
        var peak = Audio.Decibels(sound.Peak());
        // Each channel is averaged by itself, because opposite offsets would cancel out in the
        // mono mix.
        var offset = Math.Max(Math.Abs(sound.Left.Average()), Math.Abs(sound.Right.Average()));
        notes.WriteLine($"{name,-26} {sound.Seconds,6:0.00} {Loudness.OfPiece(sound.Left, sound.Right),6:0.0} {peak,6:0.0} {offset,8:0.00000}");
        if (peak > -1 || offset > 0.001)
            faults.Add($"{name}: peak of {peak:0.0} dBFS, offset {offset:0.0000}");

        if (tune is null or { Loops: true })
        {
            var (jump, usual, hiss, usualHiss) = Seam(mono, tune);
            notes.WriteLine($"  seam: jump {jump:0.00000} (99 % are below {usual:0.00000}); above 8 kHz {hiss:0.0} dB (at other bars up to {usualHiss:0.0} dB)");
            // The seam is judged against the sound's own habits, so a noisy loop may jump further
            // than a quiet one before it counts as a click.
            if (jump > 2 * usual || hiss > usualHiss + 1)
                faults.Add($"{name}: a click at the seam");
        }
        if (tune is not null)
        {
            // A loop has to match the written length to the sample; a piece that ends may have any
            // length.
            if (tune.Loops && sound.Length != Audio.Frames(tune.Time(tune.Length)))
                faults.Add($"{name}: {sound.Length} samples long, not {Audio.Frames(tune.Time(tune.Length))}");
            notes.WriteLine("  " + OnsetCheck.Run(tune, mono));
        }

        var picture = new Picture(1800, 500);
        picture.Spectrogram(mono, Math.Min(sound.Seconds, 40), 0, 0, 1800, 500);
        picture.Text(name, 4, 4);
        picture.Save(Path.Combine(folder, name + ".png"));
    }

    /// <summary>Plays the end into the start, and compares that place with the other bar lines.</summary>
    private static (double Jump, double Usual, double Hiss, double UsualHiss) Seam(float[] loop, Tune? tune)
    {
        // Sorted steps between neighbouring samples; the entry 99 % of the way up serves as the
        // usual limit, so a few sharp attacks do not raise it.
        var jumps = loop.Skip(1).Zip(loop, (next, last) => (double)Math.Abs(next - last)).Order().ToList();
        const int size = 1024;
        // The last 1024 samples followed by the first 1024. Starting the window at 512 puts the
        // seam in its centre, where the window function weighs most. A loop shorter than 1024
        // samples would throw here.
        float[] round = [.. loop[^size..], .. loop[..size]];
        var hiss = Top(Spectrum.Of(round, size / 2, size));
        // Without a tune, 50 evenly spaced places stand in for bar lines. With one, only the lines
        // inside it count, 1 to 7 for eight bars, because its start and end are the seam. A
        // looping tune needs at least two bars, as Max throws on an empty sequence.
        var bars = tune is null
            ? Enumerable.Range(1, 50).Select(part => loop.Length / 52 * part)
            : Enumerable.Range(1, tune.Length / tune.Bar - 1).Select(bar => Audio.Frames(tune.Time(bar * tune.Bar)));
        var others = bars.Max(at => Top(Spectrum.Of(loop, at - size / 2, size)));
        return (Math.Abs(loop[0] - loop[^1]), jumps[jumps.Count * 99 / 100], hiss, others);
    }

    /// <summary>
    /// Sums the bands from 8 kHz up: of 512 bands at a rate of 44100, those from 185 on. The tiny
    /// addend keeps the logarithm finite, so silence gives -150 dB.
    /// </summary>
    private static double Top(double[] power) => 10 * Math.Log10(power.Skip(power.Length * 8000 / (Audio.Rate / 2)).Sum() + 1e-15);
}
