/*
 * Splits a stretch of sound into power per frequency band, on which the seam, onset and brightness
 * measurements and the pictures rest. Of fades the stretch in and out, runs Transform, an in-place
 * fast Fourier transform, and keeps the lower half, because the upper half mirrors it for real
 * input. Sizes must be powers of two, and band i lies at i * Audio.Rate / size hertz.
 */
using Brannock.Atelier.Sound.Kit;

namespace Brannock.Atelier.Sound.Checks;

internal static class Spectrum
{
    /// <summary>Power in each of size / 2 bands of the stretch that starts at <paramref name="at"/>.</summary>
    public static double[] Of(ReadOnlySpan<float> samples, int at, int size)
    {
        var real = new double[size];
        var imaginary = new double[size];
        for (var i = 0; i < size; i++)
        {
            // Places outside the samples stay zero, so callers may start before the sound or run
            // past its end. The cosine window fades both ends, or the cut edges would smear power
            // over all bands.
            if (at + i >= 0 && at + i < samples.Length)
                real[i] = samples[at + i] * (0.5 - 0.5 * Math.Cos(2 * Math.PI * i / size));
        }
        Transform(real, imaginary);
        var power = new double[size / 2];
        // The factor makes a full-scale sine in the middle of a band come out as 1, that is 0 dB:
        // its magnitude here is size / 4.
        for (var i = 0; i < power.Length; i++)
            power[i] = (real[i] * real[i] + imaginary[i] * imaginary[i]) * 16 / ((double)size * size);
        return power;
    }

    /// <summary>Share of the power between two frequencies, in dB.</summary>
    public static double Share(double[] power, double from, double to)
    {
        var band = Audio.Rate / 2.0 / power.Length;
        var sum = 0.0;
        for (var i = (int)(from / band); i < Math.Min(power.Length, to / band); i++)
            sum += power[i];
        // With the addends, silence gives 0 dB instead of a division by zero.
        return 10 * Math.Log10((sum + 1e-15) / (power.Sum() + 1e-15));
    }

    private static void Transform(double[] real, double[] imaginary)
    {
        var size = real.Length;
        // Sorts the values by their index with the bits reversed; for 8 values the order is 0, 4,
        // 2, 6, 1, 5, 3, 7. Swapping only when i < j keeps a pair from being swapped back.
        for (int i = 1, j = 0; i < size; i++)
        {
            var bit = size >> 1;
            for (; (j & bit) != 0; bit >>= 1)
                j ^= bit;
            j ^= bit;
            if (i < j)
                (real[i], real[j], imaginary[i], imaginary[j]) = (real[j], real[i], imaginary[j], imaginary[i]);
        }
        // Joins neighbouring transforms into ones twice as long, until one spans everything.
        for (var length = 2; length <= size; length <<= 1)
        {
            var (stepSin, stepCos) = Math.SinCos(-2 * Math.PI / length);
            for (var start = 0; start < size; start += length)
            {
                double cos = 1, sin = 0;
                for (int a = start, b = start + length / 2; a < start + length / 2; a++, b++)
                {
                    // The entry at b is written first, as it still needs the old value at a.
                    var (x, y) = (real[b] * cos - imaginary[b] * sin, real[b] * sin + imaginary[b] * cos);
                    (real[b], imaginary[b]) = (real[a] - x, imaginary[a] - y);
                    (real[a], imaginary[a]) = (real[a] + x, imaginary[a] + y);
                    (cos, sin) = (cos * stepCos - sin * stepSin, cos * stepSin + sin * stepCos);
                }
            }
        }
    }
}
