namespace Brannock.Atelier.Sound.Kit;

/// <summary>Turns the volume down around peaks. It knows the whole sound, so it ducks in time and never distorts.</summary>
public static class Limiter
{
    private const int Reach = 220; // 5 ms each way

    public static void Run(double ceiling, bool loop, params float[][] channels)
    {
        var length = channels[0].Length;
        var wanted = new float[length];
        var busy = false;
        for (var i = 0; i < length; i++)
        {
            var peak = 0f;
            foreach (var channel in channels)
                peak = Math.Max(peak, Math.Abs(channel[i]));
            wanted[i] = peak > ceiling ? (float)(ceiling / peak) : 1;
            busy |= peak > ceiling;
        }
        if (!busy)
            return;

        // The mean of nearby minima is smooth and never above what a peak needs.
        var lowest = new float[length];
        Array.Fill(lowest, 1);
        for (var i = 0; i < length; i++)
        {
            for (var j = -Reach; wanted[i] < 1 && j <= Reach; j++)
            {
                ref var near = ref lowest[Index(i + j, length, loop)];
                near = Math.Min(near, wanted[i]);
            }
        }
        var sum = 0.0;
        for (var j = -Reach; j <= Reach; j++)
            sum += lowest[Index(j, length, loop)];
        for (var i = 0; i < length; i++)
        {
            var gain = (float)(sum / (2 * Reach + 1));
            foreach (var channel in channels)
                channel[i] *= gain;
            sum += lowest[Index(i + Reach + 1, length, loop)] - lowest[Index(i - Reach, length, loop)];
        }
    }

    private static int Index(int i, int length, bool loop) =>
        loop ? (i % length + length) % length : Math.Clamp(i, 0, length - 1);
}
