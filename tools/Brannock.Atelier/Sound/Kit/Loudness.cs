namespace Brannock.Atelier.Sound.Kit;

/// <summary>Loudness as the ear weighs it, in LUFS.</summary>
public static class Loudness
{
    /// <summary>Whole pieces: the mean over blocks of 0.4 s, without the pauses.</summary>
    public static double OfPiece(params float[][] channels)
    {
        var blocks = Blocks(0.4, 0.1, channels);
        var loud = blocks.Where(power => Units(power) > -70).ToList();
        if (loud.Count == 0)
            return -100;
        var gate = Units(loud.Average()) - 10;
        return Units(loud.Where(power => Units(power) > gate).Average());
    }

    /// <summary>Short effects: the loudest fifth of a second, about as long as an ear needs to judge.</summary>
    public static double OfEffect(params float[][] channels) => Units(Blocks(0.2, 0.01, channels).Max());

    private static double Units(double power) => -0.691 + 10 * Math.Log10(Math.Max(power, 1e-12));

    private static List<double> Blocks(double seconds, double step, float[][] channels)
    {
        var length = channels[0].Length;
        var power = new double[length + 1];
        foreach (var channel in channels)
        {
            var (head, low) = Filter.Ear();
            var sum = 0.0;
            for (var i = 0; i < length; i++)
            {
                var heard = low.Next(head.Next(channel[i]));
                sum += heard * heard;
                power[i + 1] += sum;
            }
        }

        var block = Audio.Frames(seconds);
        var blocks = new List<double>();
        for (var start = 0; start == 0 || start + block <= length; start += Audio.Frames(step))
            blocks.Add((power[Math.Min(length, start + block)] - power[start]) / block);
        return blocks;
    }
}
