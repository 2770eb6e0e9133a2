namespace Brannock.Engine;

/// <summary>Cuts sprites out of their pages, as the graphics device wants them: premultiplied, also in smaller sizes.</summary>
internal static class SpritePixels
{
    public static void Copy(DecodedPicture page, Sprite sprite, Look look, uint[] into, int stride)
    {
        for (var y = 0; y < sprite.Height; y++)
        {
            var row = page.Row(sprite.X, sprite.Y + y, sprite.Width);
            for (var x = 0; x < sprite.Width; x++)
            {
                var color = new Color((int)row[x * 4], row[x * 4 + 1], row[x * 4 + 2], row[x * 4 + 3]);
                if (color.A == 0) continue;
                if (look == Look.Grey) color = Looks.Grey(color);
                into[y * stride + x] = color.A == 255 ? color.PackedValue : Premultiply(color);
            }
        }
    }

    public static uint Premultiply(Color c) =>
        (uint)(c.R * c.A + 127) / 255 | (uint)(c.G * c.A + 127) / 255 << 8 | (uint)(c.B * c.A + 127) / 255 << 16 | (uint)c.A << 24;

    /// <summary>Each pixel becomes the mean of four; the smaller picture takes the start of the same array.</summary>
    public static void Halve(uint[] pixels, ref int width, ref int height)
    {
        var (w, h) = (Math.Max(1, width / 2), Math.Max(1, height / 2));
        for (var y = 0; y < h; y++)
        {
            var (upper, lower) = (2 * y * width, Math.Min(2 * y + 1, height - 1) * width);
            for (var x = 0; x < w; x++)
            {
                var (left, right) = (2 * x, Math.Min(2 * x + 1, width - 1));
                pixels[y * w + x] = Mean(pixels[upper + left], pixels[upper + right], pixels[lower + left], pixels[lower + right]);
            }
        }
        (width, height) = (w, h);
    }

    /// <summary>Two channels at a time, with room between them for the sums.</summary>
    private static uint Mean(uint a, uint b, uint c, uint d)
    {
        const uint mask = 0x00FF00FF;
        var even = (a & mask) + (b & mask) + (c & mask) + (d & mask) + 0x00020002;
        var odd = (a >> 8 & mask) + (b >> 8 & mask) + (c >> 8 & mask) + (d >> 8 & mask) + 0x00020002;
        return even >> 2 & mask | (odd >> 2 & mask) << 8;
    }
}
