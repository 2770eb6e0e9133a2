namespace Brannock.Atelier.Sound.Kit;

/// <summary>Rise, hold and fall of a blown or rubbed sound, in seconds. Both slopes are half cosines, so they never click.</summary>
public readonly record struct Envelope(double Rise, double Hold, double Fall)
{
    public double Length => Rise + Hold + Fall;

    public double At(double time)
    {
        if (time <= 0 || time >= Length)
            return 0;
        if (time < Rise)
            return Slope(time / Rise);
        return time <= Rise + Hold ? 1 : Slope((Length - time) / Fall);
    }

    public float[] Shape(float[] samples)
    {
        for (var i = 0; i < samples.Length; i++)
            samples[i] = (float)(samples[i] * At((double)i / Audio.Rate));
        return samples;
    }

    /// <summary>Fades the last seconds of a sound that was cut off.</summary>
    public static float[] FadeOut(float[] samples, double seconds)
    {
        var fade = Math.Min(samples.Length, Audio.Frames(seconds));
        for (var i = 0; i < fade; i++)
            samples[^(i + 1)] *= (float)Slope((double)i / fade);
        return samples;
    }

    public static float[] FadeIn(float[] samples, double seconds)
    {
        var fade = Math.Min(samples.Length, Audio.Frames(seconds));
        for (var i = 0; i < fade; i++)
            samples[i] *= (float)Slope((double)i / fade);
        return samples;
    }

    private static double Slope(double x) => 0.5 - 0.5 * Math.Cos(Math.PI * x);
}
