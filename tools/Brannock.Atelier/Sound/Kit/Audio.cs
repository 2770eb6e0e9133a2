/*
 * Holds the sample rate and the conversions between seconds and frames, and between gain and
 * decibels, along with peak and scaling helpers that the other sound code shares.
 */
namespace Brannock.Atelier.Sound.Kit;

/// <summary>The units that the whole kit shares.</summary>
public static class Audio
{
    public const int Rate = 44100;

    public static int Frames(double seconds) => (int)Math.Round(seconds * Rate);

    public static double Gain(double decibels) => Math.Pow(10, decibels / 20);

    /// <summary>
    /// The floor makes silence -180 dB instead of minus infinity.
    /// </summary>
    public static double Decibels(double gain) => 20 * Math.Log10(Math.Max(gain, 1e-9));

    public static float Peak(ReadOnlySpan<float> samples)
    {
        var peak = 0f;
        foreach (var sample in samples)
            peak = Math.Max(peak, Math.Abs(sample));
        return peak;
    }

    public static void Scale(Span<float> samples, double gain)
    {
        for (var i = 0; i < samples.Length; i++)
            samples[i] = (float)(samples[i] * gain);
    }
}
