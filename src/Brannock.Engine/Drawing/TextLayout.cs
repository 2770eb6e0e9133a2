namespace Brannock.Engine;

/// <summary>A text with its places worked out: lines, pieces of one style, links. Measured without a graphics device.</summary>
public sealed class TextLayout
{
    public Vector2 Size { get; init; }
}
