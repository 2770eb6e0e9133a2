namespace Brannock.Engine;

/// <summary>Lengths from the left, top, right and bottom edge, in pixels of the sprite.</summary>
public readonly record struct Edges(float Left, float Top, float Right, float Bottom);

/// <summary>A picture file, and how it is held. Pixels count from the upper left.</summary>
public sealed class Sprite
{
    public required string Name { get; init; }
    /// <summary>Called on any thread, before the sprite is first shown, and again when its copy has been given up.</summary>
    public required Func<byte[]> ReadFile { get; init; }
    public int Width { get; init; }
    public int Height { get; init; }
    /// <summary>From the upper left corner: where the sprite is held.</summary>
    public Vector2 Anchor { get; init; }
    /// <summary>Pixels to a unit of design size.</summary>
    public float Detail { get; init; } = 1;
    /// <summary>Left, top, right, bottom of the place that it fills in a layout; shadows reach over it.</summary>
    public Edges? Box { get; init; }
    /// <summary>Left, top, right, bottom of the middle that stretches.</summary>
    public Edges? Stretch { get; init; }
    /// <summary>The place that it fills in a layout, at design size.</summary>
    public Vector2 Size => (Box is { } b ? new Vector2(b.Right - b.Left, b.Bottom - b.Top) : new(Width, Height)) / Detail;
}
