namespace Brannock.Engine;

/// <summary>Times and values in turn, as authored clips hold them. Between two keys the way is eased at both ends, or even.</summary>
internal static class KeyFrames
{
    public static float At(float[] keys, float time, bool even = false)
    {
        var next = 0;
        while (next < keys.Length && keys[next] <= time) next += 2;
        if (next == 0) return keys[1];
        if (next >= keys.Length) return keys[^1];
        var t = (time - keys[next - 2]) / (keys[next] - keys[next - 2]);
        return keys[next - 1] + (keys[next + 1] - keys[next - 1]) * (even ? t : t * t * (3 - 2 * t));
    }
}

/// <summary>Names that hold from their time on.</summary>
internal sealed class Swaps(object[] keys)
{
    private Color[]? _colors;

    private const float Early = 0.001f;

    public float[] Times { get; } = [.. keys.Where(static (_, i) => i % 2 == 0).Select(static t => Convert.ToSingle(t, System.Globalization.CultureInfo.InvariantCulture))];
    public string[] Names { get; } = [.. keys.Where(static (_, i) => i % 2 == 1).Select(static n => n is bool flag ? flag ? "true" : "false" : (string)n)];

    public string? At(float time)
    {
        string? found = null;
        for (var i = 0; i < Times.Length && Times[i] <= time + Early; i++) found = Names[i];
        return found;
    }

    /// <summary>Names that are colours blend into each other.</summary>
    public Color ColorAt(float time)
    {
        _colors ??= [.. Names.Select(LayoutValues.ReadColor)];
        var next = 0;
        while (next < Times.Length && Times[next] <= time) next++;
        if (next == 0) return _colors[0];
        return next == Times.Length
            ? _colors[^1]
            : Color.Lerp(_colors[next - 1], _colors[next], (time - Times[next - 1]) / (Times[next] - Times[next - 1]));
    }
}
