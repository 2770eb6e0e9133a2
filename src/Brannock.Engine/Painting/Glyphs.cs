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
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
            {
                // Inner pixels add nothing that the edge does not reach
                if (letter[y * width + x] is var cover && (cover == 0 || IsInside(x, y))) continue;
                Stamp(wide, width, height, x, y, radius + cover / 255f);
            }
        return Lower(wide, width, radius * Drop);

        bool IsInside(int x, int y) =>
            x > 0 && y > 0 && x < width - 1 && y < height - 1 && letter[y * width + x] == 255
            && letter[y * width + x - 1] == 255 && letter[y * width + x + 1] == 255
            && letter[(y - 1) * width + x] == 255 && letter[(y + 1) * width + x] == 255;
    }

    /// <summary>Puts a disc with a soft edge around a pixel.</summary>
    private static void Stamp(byte[] picture, int width, int height, int x, int y, float radius)
    {
        var reach = (int)radius;
        for (var dy = Math.Max(-reach, -y); dy <= reach && y + dy < height; dy++)
        {
            var row = picture.AsSpan((y + dy) * width, width);
            var solid = radius >= 1 ? (radius - 1) * (radius - 1) - dy * dy : -1;
            var dx = solid < 0 ? 0 : (int)MathF.Sqrt(solid) + 1;
            if (dx > 0) row[Math.Max(0, x - dx + 1)..Math.Min(width, x + dx)].Fill(255);
            for (; radius - MathF.Sqrt(dx * dx + dy * dy) is > 0 and var share; dx++)
            {
                var cover = (byte)(MathF.Min(1, share) * 255);
                if (x >= dx) row[x - dx] = Math.Max(row[x - dx], cover);
                if (x + dx < width) row[x + dx] = Math.Max(row[x + dx], cover);
            }
        }
    }

    /// <summary>Adds all that lies between the shape and itself moved down.</summary>
    private static byte[] Lower(byte[] shape, int width, float way)
    {
        var lowered = (byte[])shape.Clone();
        var whole = (int)way;
        // Each round doubles how far down a pixel reaches
        for (var (reach, step) = (0, 0); reach < whole; reach += step)
        {
            step = Math.Min(reach + 1, whole - reach);
            for (var i = lowered.Length - 1; i >= step * width; i--) lowered[i] = Math.Max(lowered[i], lowered[i - step * width]);
        }
        for (var i = (whole + 1) * width; i < shape.Length; i++)
            lowered[i] = Math.Max(lowered[i], (byte)(shape[i - (whole + 1) * width] * (way - whole)));
        return lowered;
    }
}
