namespace Brannock.Engine;

public enum PictureKind { Simple, Sliced, Filled, Tiled }

public enum FillDirection { Right, Left, Up, Down, Clockwise, CounterClockwise }

/// <summary>
/// A sprite in the world or in an interface. With a layout rectangle it fills it; without one it stands at its anchor
/// in its own size, 100 pixels to a world unit.
/// </summary>
public class Picture : Graphic
{
    public const float PixelsPerUnit = 100;

    public Sprite? Sprite { get; set; }
    public PictureKind Kind { get; set; }
    public FillDirection Direction { get; set; }
    /// <summary>The share that is shown of a filled picture, 0 to 1.</summary>
    public float Amount { get; set; } = 1;
    public bool KeepAspect { get; set; }
    public Look Look { get; set; }
    public bool FlipX { get; set; }

    public void SetNativeSize()
    {
        if (Sprite is not null && Node.Rect is { } rect) rect.Size = Sprite.Size;
    }

    protected internal override void Draw(IPainter painter) => throw new NotImplementedException();
}
