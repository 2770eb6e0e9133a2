namespace Brannock.Engine;

/// <summary>
/// A picture of so many pixels that a camera draws anew each frame. It is shown without smoothing, and takes memory of
/// the graphics device only while it is in use.
/// </summary>
public sealed class RenderTexture(int width, int height)
{
    public int Width => width;
    public int Height => height;
}

/// <summary>Fills its rectangle with what a camera has drawn.</summary>
public sealed class TexturePicture : Graphic
{
    [Runtime]
    public RenderTexture? Texture { get; set; }

    protected internal override void Draw(IPainter painter)
    {
        if (Texture is not null && Node.Rect is { } rect) painter.Texture(Texture, rect.Local, Node.WorldMatrix, Shown);
    }
}
