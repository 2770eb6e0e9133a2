namespace Brannock.Atelier.Sound.Kit;

/// <summary>A room: eight echoes that feed each other, duller with every turn.</summary>
public sealed class Reverb
{
    private static readonly int[] Lengths = [1187, 1361, 1559, 1733, 1951, 2179, 2393, 2687];

    private static readonly int[] Scatter = [113, 163, 281, 397];

    private readonly float[][] _lines;
    private readonly float[][] _scatter = [.. Scatter.Select(length => new float[length])];
    private readonly int[] _scatterAt = new int[4];
    private readonly double[] _keep = new double[8];
    private readonly double[] _dull = new double[8];
    private readonly int[] _at = new int[8];
    private readonly double _damping;

    /// <param name="seconds">Time in which the room falls silent (by 60 dB).</param>
    /// <param name="size">1 is a lane between houses, 2 a hall.</param>
    /// <param name="damping">0 is tiles, 0.6 is wool.</param>
    public Reverb(double seconds, double size = 1, double damping = 0.35)
    {
        _damping = damping;
        _lines = [.. Lengths.Select(length => new float[(int)(length * size)])];
        for (var i = 0; i < 8; i++)
            _keep[i] = Math.Pow(0.001, _lines[i].Length / (seconds * Audio.Rate));
    }

    public (float Left, float Right) Next(double input)
    {
        // Rough walls: every echo becomes a handful of small ones.
        for (var i = 0; i < 4; i++)
        {
            var before = _scatter[i][_scatterAt[i]];
            var now = input - 0.65 * before;
            _scatter[i][_scatterAt[i]] = (float)now;
            _scatterAt[i] = (_scatterAt[i] + 1) % Scatter[i];
            input = before + 0.65 * now;
        }

        Span<double> echo = stackalloc double[8];
        var sum = 0.0;
        for (var i = 0; i < 8; i++)
        {
            var heard = _lines[i][_at[i]];
            _dull[i] = heard + _damping * (_dull[i] - heard);
            echo[i] = _dull[i] * _keep[i];
            sum += echo[i];
        }
        for (var i = 0; i < 8; i++)
        {
            _lines[i][_at[i]] = (float)(input + echo[i] - sum / 4);
            if (++_at[i] == _lines[i].Length)
                _at[i] = 0;
        }
        return ((float)(echo[0] - echo[2] + echo[4] - echo[6]) * 0.5f, (float)(echo[1] - echo[3] + echo[5] - echo[7]) * 0.5f);
    }
}
