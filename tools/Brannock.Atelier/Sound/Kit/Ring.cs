namespace Brannock.Atelier.Sound.Kit;

/// <summary>Struck things are sums of fading sines.</summary>
public static class Ring
{
    /// <summary>Adds one sine that has lost 60 dB after <paramref name="fade"/> seconds.</summary>
    public static void Add(float[] into, double hertz, double fade, double gain)
    {
        if (hertz > 0.42 * Audio.Rate)
            return;
        var turn = 2 * Math.PI * hertz / Audio.Rate;
        var keep = Math.Pow(0.001, 1 / (fade * Audio.Rate));
        var (sin, cos) = Math.SinCos(turn);
        sin *= keep;
        cos *= keep;
        double x = gain, y = 0;
        var length = Math.Min(into.Length, Audio.Frames(fade * 1.2));
        for (var i = 0; i < length; i++)
        {
            into[i] += (float)y;
            (x, y) = (x * cos - y * sin, x * sin + y * cos);
        }
    }

    /// <summary>The knock of a mallet or finger: a breath of dull noise.</summary>
    public static void Knock(float[] into, double hertz, double seconds, double gain, Random chance)
    {
        var dull = Filter.LowPass(hertz);
        var length = Math.Min(into.Length, Audio.Frames(seconds));
        for (var i = 0; i < length; i++)
        {
            var left = 1 - (double)i / length;
            into[i] += (float)(dull.Next(2 * chance.NextDouble() - 1) * gain * left * left);
        }
    }
}
