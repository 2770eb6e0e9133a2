using StbImageSharp;

namespace Brannock.Engine;

/// <summary>The pictures of the art, decoded on other threads as soon as somebody may need them.</summary>
internal sealed class PageFiles
{
    private readonly Dictionary<string, Task<ImageResult>> _pages = [];

    public void Prepare(string page)
    {
        if (!_pages.ContainsKey(page)) _pages.Add(page, Task.Run(() => Decode(page)));
    }

    /// <summary>RGBA with straight alpha; waits when the page was not prepared in time.</summary>
    public ImageResult Get(string page)
    {
        Prepare(page);
        return _pages[page].GetAwaiter().GetResult();
    }

    private static ImageResult Decode(string page)
    {
        using var file = new MemoryStream(File.ReadAllBytes(ContentFiles.Need(page)));
        return ImageResult.FromStream(file, ColorComponents.RedGreenBlueAlpha);
    }
}
