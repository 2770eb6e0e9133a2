/*
 * Compares the moments at which a tune has notes with the onsets heard in its mono mix, and sums
 * this up in one line without passing judgement. Onsets slides a window over the samples, adds up
 * how much the bands grow louder from step to step, and keeps the outstanding peaks. Run then
 * matches both lists within 40 ms.
 */
using Brannock.Atelier.Sound.Kit;
using Brannock.Atelier.Sound.Notation;

namespace Brannock.Atelier.Sound.Checks;

/// <summary>Finds where notes begin in the sound itself, and compares that with the paper.</summary>
internal static class OnsetCheck
{
    private const int Window = 1024;
    private const int Step = 256;

    public static string Run(Tune tune, float[] mono)
    {
        var written = tune.Parts().SelectMany(part => part).Select(note => tune.Time(note.At)).Distinct().Order().ToList();
        var heard = Onsets(mono);
        // These are the distances of the notes that were heard. With no onsets at all, each note
        // is taken to be a second away and drops out.
        var misses = written.Select(note => heard.Select(time => Math.Abs(time - note)).DefaultIfEmpty(1).Min()).Where(miss => miss < 0.04).ToList();
        var strangers = heard.Count(time => written.All(note => Math.Abs(time - note) >= 0.04));
        return $"rhythm: {misses.Count} of {written.Count} written moments are heard, {1000 * misses.DefaultIfEmpty().Average():0} ms off on average; {strangers} onsets are not on paper";
    }

    private static List<double> Onsets(float[] mono)
    {
        var rises = new List<double>();
        var before = new double[Window / 2];
        for (var at = 0; at + Window < mono.Length; at += Step)
        {
            var power = Spectrum.Of(mono, at, Window);
            var rise = 0.0;
            for (var i = 2; i < power.Length / 2; i++)
            {
                var level = Math.Log10(power[i] + 1e-8);
                // Only growth counts, so a note dying away cannot hide another that begins.
                rise += Math.Max(0, level - before[i]);
                before[i] = level;
            }
            rises.Add(rise);
        }

        var strong = rises.Order().ElementAt(rises.Count * 97 / 100);
        var times = new List<double>();
        for (var i = 8; i < rises.Count - 8; i++)
        {
            // An onset must be the highest of 17 steps, about 0.1 s at a rate of 44100, and stand
            // out both from these neighbours and from the strong rises of the whole sound.
            var around = rises.GetRange(i - 8, 17);
            if (rises[i] == around.Max() && rises[i] > 1.8 * around.Average() && rises[i] > 0.3 * strong)
                times.Add((i * Step + Window * 0.6) / Audio.Rate);
        }
        return times;
    }
}
