using StbImageSharp;

namespace Brannock.Engine;

/// <summary>Reads pictures that come from outside.</summary>
public static class PictureFile
{
    /// <summary>The whole picture as a sprite; null when it is none, or has a longer side.</summary>
    public static Sprite? ToSprite(string name, byte[] file, int longestSide)
    {
        try
        {
            // The header decides first: a small file can unpack to gigabytes
            if (ImageInfo.FromStream(new MemoryStream(file)) is not { Width: > 0, Height: > 0 } info) return null;
            if (Math.Max(info.Width, info.Height) > longestSide) return null;
            var page = new SpritePage(name, () => file);
            var (width, height) = (0, 0);
            page.Use(picture => (width, height) = (picture.Width, picture.Height));
            return new() { Name = name, Page = page, Width = width, Height = height };
        }
        catch (Exception e)
        {
            Log.Warning($"{name} is no picture: {e.Message}");
            return null;
        }
    }
}
