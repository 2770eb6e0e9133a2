namespace Brannock.Engine;

/// <summary>Gets clear pixels from an upper left corner on, and the length of a row.</summary>
internal delegate void Paint(Span<uint> pixels, int stride);

/// <summary>A place on a sheet whose pixels are still to come.</summary>
/// <param name="Levels">How many smaller copies it has, as far as there are any.</param>
internal readonly record struct Blank(Slot Place, int Levels, Paint Paint)
{
    public int Area => Place.Width * Place.Height;

    /// <summary>With all smaller copies: they take a third, and a little more where one side has shrunk to a pixel.</summary>
    public int Length => Area + Area / 3 + Place.Width + Place.Height;

    /// <summary>On any thread. False when the picture's file can't be read now: the place stays clear until another try.</summary>
    public bool Fill(Span<uint> pixels)
    {
        var isRead = true;
        var (width, height) = (Place.Width, Place.Height);
        pixels[..Area].Clear();
        try
        {
            Paint(pixels, width);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"A picture comes later: {e.Message}");
            isRead = false;
        }
        catch (Exception e)
        {
            Log.Error("A place on a sheet stays empty", e);
        }
        for (var level = 0; level < Levels && (width > 1 || height > 1); level++)
        {
            var half = pixels[(width * height)..];
            SpritePixels.Halve(pixels, half, ref width, ref height);
            pixels = half;
        }
        return isRead;
    }

    public void HandOver(ITextures textures, uint[] pixels, int start)
    {
        var (x, y, width, height) = (Place.X, Place.Y, Place.Width, Place.Height);
        for (var level = 0; ; level++)
        {
            textures.Write(Place.Sheet, level, x, y, width, height, pixels, start);
            if (level == Levels || (width == 1 && height == 1)) return;
            start += width * height;
            (x, y, width, height) = (x / 2, y / 2, Math.Max(1, width / 2), Math.Max(1, height / 2));
        }
    }
}
