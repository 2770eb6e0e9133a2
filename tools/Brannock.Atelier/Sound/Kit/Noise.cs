namespace Brannock.Atelier.Sound.Kit;

public static class Noise
{
    public static float[] White(double seconds, Random chance)
    {
        var samples = new float[Audio.Frames(seconds)];
        for (var i = 0; i < samples.Length; i++)
            samples[i] = (float)(2 * chance.NextDouble() - 1);
        return samples;
    }

    /// <summary>Falls by 3 dB an octave: rain and water, where white noise would hiss.</summary>
    public static float[] Pink(double seconds, Random chance)
    {
        var samples = new float[Audio.Frames(seconds)];
        double a = 0, b = 0, c = 0;
        for (var i = 0; i < samples.Length; i++)
        {
            var white = 2 * chance.NextDouble() - 1;
            a = 0.99765 * a + white * 0.0990460;
            b = 0.96300 * b + white * 0.2965164;
            c = 0.57000 * c + white * 1.0526913;
            samples[i] = (float)((a + b + c + white * 0.1848) * 0.2);
        }
        return samples;
    }

    /// <summary>A puff of air or a brush: noise in one band, swelling and fading.</summary>
    public static float[] Puff(double hertz, double q, Envelope envelope, Random chance) =>
        envelope.Shape(Filter.Band(hertz, q).Run(Filter.Band(hertz, q * 0.6).Run(White(envelope.Length, chance))));
}
