namespace Brannock.Engine;

/// <summary>A glyph at a size in pixels, moved to the right by a part of a pixel, filled or as an outline.</summary>
internal readonly record struct GlyphKey(int Index, bool Bold, float Size, int Step, float Outline, bool Slanted = false)
{
    public const int Steps = 4;

    public float Shift => Step / (float)Steps;
}

/// <summary>Rasterises letters and the ink edge around them.</summary>
internal static class Glyphs
{
    /// <summary>The edge reaches a little lower than high, which lifts the letter off its ground.</summary>
    private const float Drop = 0.8f;

    public static (int Left, int Top, int Width, int Height) Measure(in GlyphKey key)
    {
        var (left, top, width, height) = Typeface.Of(key.Bold).Measure(key.Index, key.Size, key.Shift);
        if (key.Slanted && width > 0) (left, width) = Slant.Measure(left, top, width, height, key.Size);
        if (width <= 0 || height <= 0 || key.Outline == 0) return (left, top, width, height);
        var (rim, drop) = Rim(key);
        return (left - rim, top - rim, width + 2 * rim, height + 2 * rim + drop);
    }

    /// <summary>Coverage of each pixel of the measured box.</summary>
    public static byte[] Draw(in GlyphKey key, int width, int height)
    {
        var letter = new byte[width * height];
        if (key.Outline == 0)
        {
            Fill(key, letter, width, height, width);
            return letter;
        }
        var (rim, drop) = Rim(key);
        Fill(key, letter.AsSpan(rim * width + rim), width - 2 * rim, height - 2 * rim - drop, width);
        return Widen(letter, width, height, key.Outline * key.Size);
    }

    private static void Fill(in GlyphKey key, Span<byte> into, int width, int height, int stride)
    {
        var face = Typeface.Of(key.Bold);
        if (!key.Slanted)
        {
            face.Draw(key.Index, key.Size, key.Shift, into, width, height, stride);
            return;
        }
        var box = face.Measure(key.Index, key.Size, key.Shift);
        var upright = new byte[box.Width * box.Height];
        face.Draw(key.Index, key.Size, key.Shift, upright, box.Width, box.Height, box.Width);
        Slant.Draw(upright, box.Top, box.Width, box.Height, key.Size, into, stride);
    }

    private static (int Rim, int Drop) Rim(in GlyphKey key)
    {
        var radius = key.Outline * key.Size;
        return ((int)MathF.Ceiling(radius + 0.5f), (int)MathF.Ceiling(radius * Drop));
    }

    private static byte[] Widen(byte[] letter, int width, int height, float radius)
    {
        var wide = (byte[])letter.Clone();
        var reach = (int)MathF.Ceiling(radius + 0.5f);
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
            {
                // Inner pixels add nothing that the edge does not reach
                if (letter[y * width + x] is var cover && (cover == 0 || IsInside(x, y))) continue;
                for (var dy = Math.Max(-reach, -y); dy <= reach && y + dy < height; dy++)
                    for (var dx = Math.Max(-reach, -x); dx <= reach && x + dx < width; dx++)
                    {
                        var share = radius + cover / 255f - MathF.Sqrt(dx * dx + dy * dy);
                        if (share <= 0) continue;
                        ref var pixel = ref wide[(y + dy) * width + x + dx];
                        pixel = Math.Max(pixel, (byte)(MathF.Min(1, share) * 255));
                    }
            }
        return Lower(wide, width, height, radius * Drop);

        bool IsInside(int x, int y) =>
            x > 0 && y > 0 && x < width - 1 && y < height - 1 && letter[y * width + x] == 255
            && letter[y * width + x - 1] == 255 && letter[y * width + x + 1] == 255
            && letter[(y - 1) * width + x] == 255 && letter[(y + 1) * width + x] == 255;
    }

    /// <summary>Adds all that lies between the shape and itself moved down.</summary>
    private static byte[] Lower(byte[] shape, int width, int height, float way)
    {
        var (whole, part) = ((int)way, way - (int)way);
        var lowered = (byte[])shape.Clone();
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
            {
                var most = shape[y * width + x];
                for (var up = 1; up <= whole && up <= y; up++) most = Math.Max(most, shape[(y - up) * width + x]);
                if (y > whole) most = Math.Max(most, (byte)(shape[(y - whole - 1) * width + x] * part));
                lowered[y * width + x] = most;
            }
        return lowered;
    }
}
