namespace Brannock.Engine;

/// <summary>The pixels of sprites as the graphics device wants them: premultiplied, also in smaller sizes.</summary>
internal static class SpritePixels
{
    private const uint Opaque = 0xFF000000;

    public static Paint Reader(Sprite sprite, Look look) => (pixels, stride) =>
    {
        try
        {
            Read(sprite, look, pixels, stride);
        }
        catch (Exception e) when (e is not (IOException or UnauthorizedAccessException))
        {
            throw new InvalidDataException($"The sprite {sprite.Name} can't be read", e);
        }
    };

    private static void Read(Sprite sprite, Look look, Span<uint> into, int stride)
    {
        PictureFile.Decode(sprite.ReadFile(), sprite.Width, sprite.Height, into, stride);
        for (var y = 0; y < sprite.Height; y++)
        {
            var row = into.Slice(y * stride, sprite.Width);
            if (look == Look.Grey)
                foreach (ref var pixel in row)
                    if (pixel != 0) pixel = Looks.Grey(pixel);
            // Most pixels are clear or opaque, and stay as they are
            for (var x = row.IndexOfAnyInRange(1u, Opaque - 1); x >= 0 && x < row.Length; x++)
                if (row[x] is > 0 and < Opaque) row[x] = Premultiply(row[x]);
        }
    }

    /// <summary>Red is in the lowest byte.</summary>
    public static uint Premultiply(uint pixel)
    {
        var alpha = pixel >> 24;
        return ((pixel & 255) * alpha + 127) / 255 | ((pixel >> 8 & 255) * alpha + 127) / 255 << 8
            | ((pixel >> 16 & 255) * alpha + 127) / 255 << 16 | alpha << 24;
    }

    /// <summary>Each pixel becomes the mean of four.</summary>
    public static void Halve(ReadOnlySpan<uint> pixels, Span<uint> into, ref int width, ref int height)
    {
        var (w, h) = (Math.Max(1, width / 2), Math.Max(1, height / 2));
        for (var y = 0; y < h; y++)
        {
            var (upper, lower) = (2 * y * width, Math.Min(2 * y + 1, height - 1) * width);
            for (var x = 0; x < w; x++)
            {
                var (left, right) = (2 * x, Math.Min(2 * x + 1, width - 1));
                into[y * w + x] = Mean(pixels[upper + left], pixels[upper + right], pixels[lower + left], pixels[lower + right]);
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
