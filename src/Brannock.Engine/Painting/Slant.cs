namespace Brannock.Engine;

/// <summary>Leans an upright letter to the right, row by row: the font has no italics of its own.</summary>
public static class Slant
{
    /// <summary>Pixels to the right for each one upwards.</summary>
    private const float Lean = 0.21f;
    /// <summary>The height that stays in its place, as a share of the size: the middle of a small letter.</summary>
    private const float Pivot = 0.27f;

    /// <summary>The columns that the leaning letter touches.</summary>
    public static (int Left, int Width) Measure(int left, int top, int width, int height, float size)
    {
        var (least, most) = (WholeShift(top + height - 1, size), WholeShift(top, size));
        return (left + least, width + most - least + 1);
    }

    public static void Draw(ReadOnlySpan<byte> upright, int top, int width, int height, float size, Span<byte> into, int stride)
    {
        var least = WholeShift(top + height - 1, size);
        for (var y = 0; y < height; y++)
        {
            var whole = WholeShift(top + y, size);
            var part = Shift(top + y, size) - whole;
            var row = upright.Slice(y * width, width);
            for (var x = 0; x <= width; x++)
            {
                var cover = (x < width ? row[x] : 0) * (1 - part) + (x > 0 ? row[x - 1] : 0) * part;
                into[y * stride + whole - least + x] = (byte)MathF.Round(cover);
            }
        }
    }

    /// <summary>Rows count down from the baseline.</summary>
    private static float Shift(int row, float size) => (-row - 0.5f - Pivot * size) * Lean;

    private static int WholeShift(int row, float size) => (int)MathF.Floor(Shift(row, size));
}
