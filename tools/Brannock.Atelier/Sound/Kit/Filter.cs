/*
 * Runs samples through a biquad, one at a time with Next or a whole array with Run. The factories
 * work out the coefficients from frequency and width, and the constructor divides them by a0 so
 * that Next need not. Two state values carry over between calls, so samples must arrive in order,
 * and two channels need two filters.
 */
namespace Brannock.Atelier.Sound.Kit;

/// <summary>A second-order filter. Make a new one for every sound: it remembers what went through it.</summary>
public sealed class Filter
{
    private readonly double _b0, _b1, _b2, _a1, _a2;
    private double _s1, _s2;

    private Filter(double b0, double b1, double b2, double a0, double a1, double a2) =>
        (_b0, _b1, _b2, _a1, _a2) = (b0 / a0, b1 / a0, b2 / a0, a1 / a0, a2 / a0);

    public static Filter LowPass(double hertz, double q = 0.707)
    {
        var (cos, alpha) = Angle(hertz, q);
        return new((1 - cos) / 2, 1 - cos, (1 - cos) / 2, 1 + alpha, -2 * cos, 1 - alpha);
    }

    public static Filter HighPass(double hertz, double q = 0.707)
    {
        var (cos, alpha) = Angle(hertz, q);
        return new((1 + cos) / 2, -1 - cos, (1 + cos) / 2, 1 + alpha, -2 * cos, 1 - alpha);
    }

    /// <summary>Passes one band with a gain of 1 at its middle.</summary>
    public static Filter Band(double hertz, double q)
    {
        var (cos, alpha) = Angle(hertz, q);
        return new(alpha, 0, -alpha, 1 + alpha, -2 * cos, 1 - alpha);
    }

    /// <summary>
    /// The gain is split between the top and bottom of the fraction, hence 40 and not 20: for 4 dB
    /// each side takes 1.259, and at the middle they multiply to 1.585.
    /// </summary>
    public static Filter Peak(double hertz, double q, double decibels)
    {
        var (cos, alpha) = Angle(hertz, q);
        var gain = Math.Pow(10, decibels / 40);
        return new(1 + alpha * gain, -2 * cos, 1 - alpha * gain, 1 + alpha / gain, -2 * cos, 1 - alpha / gain);
    }

    /// <summary>The two filters of ITU-R BS.1770, which weigh sound as the ear does.</summary>
    public static (Filter Head, Filter Low) Ear()
    {
        // The tangent makes up for the way the bilinear transform bends frequencies, so the corner
        // lands where it should at this rate.
        var k = Math.Tan(Math.PI * 1681.974450955533 / Audio.Rate);
        var high = Math.Pow(10, 3.999843853973347 / 20);
        var band = Math.Pow(high, 0.4996667741545416);
        const double q = 0.7071752369554196;
        var head = new Filter(high + band * k / q + k * k, 2 * (k * k - high), high - band * k / q + k * k,
            1 + k / q + k * k, 2 * (k * k - 1), 1 - k / q + k * k);

        k = Math.Tan(Math.PI * 38.13547087602444 / Audio.Rate);
        const double lowQ = 0.5003270373238773;
        var norm = 1 + k / lowQ + k * k;
        return (head, new Filter(norm, -2 * norm, norm, norm, 2 * (k * k - 1), 1 - k / lowQ + k * k));
    }

    public double Next(double input)
    {
        var output = _b0 * input + _s1;
        // The order matters: the output needs the old _s1, and _s1 needs the old _s2, so _s2 is
        // renewed last.
        _s1 = _b1 * input - _a1 * output + _s2;
        _s2 = _b2 * input - _a2 * output;
        return output;
    }

    /// <summary>
    /// Overwrites the array it is given and returns the same one.
    /// </summary>
    public float[] Run(float[] samples)
    {
        for (var i = 0; i < samples.Length; i++)
            samples[i] = (float)Next(samples[i]);
        return samples;
    }

    private static (double Cos, double Alpha) Angle(double hertz, double q)
    {
        // Stops just short of half the rate, at 21609 Hz. At half the rate the sine, and with it
        // alpha, would reach zero; beyond it alpha turns negative and the filter would blow up.
        var angle = 2 * Math.PI * Math.Min(hertz, 0.49 * Audio.Rate) / Audio.Rate;
        return (Math.Cos(angle), Math.Sin(angle) / (2 * q));
    }
}
