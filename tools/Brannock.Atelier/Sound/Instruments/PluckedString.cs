using Brannock.Atelier.Sound.Kit;

namespace Brannock.Atelier.Sound.Instruments;

/// <summary>A string as a delay line that feeds itself through a dull filter (Karplus and Strong).</summary>
public sealed class PluckedString : Instrument
{
    private readonly double _fade, _shine, _finger, _body, _lift, _release;

    /// <param name="fade">Seconds until the string is silent.</param>
    /// <param name="shine">The same for its eighth overtone: wool has little, steel much.</param>
    /// <param name="finger">Width of the finger, as a share of the string.</param>
    /// <param name="body">Resonance of the wooden box, in hertz.</param>
    private PluckedString(string lowest, string highest, double fade, double shine, double finger, double body, double lift, double release)
        : base(lowest, highest) =>
        (_fade, _shine, _finger, _body, _lift, _release) = (fade, shine, finger, body, lift, release);

    public static PluckedString Ukulele() => new("C4", "C6", 1.7, 0.6, 0.06, 410, 4, 0.12);

    public static PluckedString Pizzicato() => new("G3", "E6", 0.6, 0.26, 0.08, 520, 5, 0.1);

    public static PluckedString UprightBass() => new("E1", "G3", 1.6, 0.45, 0.14, 110, 3, 0.08);

    public override float[] Play(Stroke stroke, Random chance)
    {
        var hertz = stroke.Hertz;
        var fade = _fade * Math.Pow(2, (Lowest + 8 - stroke.Pitch) / 30);
        var sound = new float[Audio.Frames(Math.Min(stroke.Seconds + _release, fade))];

        // Round the loop: the line, a low pass that is late by some samples, and an all-pass for what is left of the period.
        var (pole, keep) = Damping(hertz, fade, _shine * (0.6 + 0.4 * stroke.Force));
        var period = Audio.Rate / hertz - Lag(pole, hertz);
        var whole = (int)(period - 0.3);
        var rest = period - whole;
        var tune = (1 - rest) / (1 + rest);

        var line = Pluck(whole, stroke.Force, chance);
        double dull = 0, passedIn = 0, passedOut = 0;
        for (int i = 0, at = 0; i < sound.Length; i++)
        {
            sound[i] = line[at];
            dull = keep * (1 - pole) * line[at] + pole * dull;
            passedOut = tune * (dull - passedOut) + passedIn;
            passedIn = dull;
            line[at] = (float)passedOut;
            at = at + 1 == whole ? 0 : at + 1;
        }

        Filter.Peak(_body, 1.2, _lift).Run(sound);
        Filter.Peak(_body * 2.3, 1.5, _lift * 0.5).Run(sound);
        Filter.HighPass(35).Run(sound);
        Ring.Knock(sound, _body * 3, 0.02, 0.04 * stroke.Force, chance);
        return Envelope.FadeOut(Envelope.FadeIn(sound, 0.0015), _release);
    }

    /// <summary>The push that runs along the string as the finger lets go. A wide finger makes round corners.</summary>
    private float[] Pluck(int length, double force, Random chance)
    {
        var sharp = new float[length];
        var tip = 0.19 + 0.05 * chance.NextDouble();
        for (var i = 0; i < length; i++)
            sharp[i] = (float)(force * ((i < tip * length ? 1 - tip : -tip) + 0.05 * (2 * chance.NextDouble() - 1)));

        var line = new float[length];
        var half = Math.Max(1, (int)(length * _finger * (1.3 - 0.6 * force) / 2));
        for (var i = 0; i < length; i++)
        {
            for (var j = -half; j <= half; j++)
                line[i] += sharp[(i + j + length) % length] * (1 + half - Math.Abs(j)) / ((1 + half) * (1 + half));
        }
        return line;
    }

    /// <summary>Finds the low pass that lets the first overtone and the eighth fade in their own times.</summary>
    private static (double Pole, double Keep) Damping(double hertz, double fade, double shine)
    {
        var high = Math.Min(8 * hertz, 0.45 * Audio.Rate);
        var first = Math.Pow(0.001, 1 / (fade * hertz));
        var wanted = Math.Pow(0.001, 1 / (shine * hertz)) / first;
        double low = 0, top = 0.97;
        for (var i = 0; i < 30; i++)
        {
            var pole = (low + top) / 2;
            if (Gain(pole, high) / Gain(pole, hertz) > wanted)
                low = pole;
            else
                top = pole;
        }
        return (low, first / Gain(low, hertz));
    }

    private static double Gain(double pole, double hertz) =>
        (1 - pole) / Math.Sqrt(1 + pole * pole - 2 * pole * Math.Cos(Turn(hertz)));

    private static double Lag(double pole, double hertz)
    {
        var (sin, cos) = Math.SinCos(Turn(hertz));
        return Math.Atan2(pole * sin, 1 - pole * cos) / Turn(hertz);
    }

    private static double Turn(double hertz) => 2 * Math.PI * hertz / Audio.Rate;
}
