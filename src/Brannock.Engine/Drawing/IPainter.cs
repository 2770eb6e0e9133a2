namespace Brannock.Engine;

/// <summary>
/// Takes what a frame shows, back to front. One paints with the graphics device, one only records. Rectangles are given
/// in the node's own space, y up, and placed by the matrix.
/// </summary>
public interface IPainter
{
    /// <summary>What follows is seen through this camera, with the opacity of the groups around it.</summary>
    void Use(Camera camera, float opacity);

    /// <summary>Draws a part of the sprite, in its pixels from its upper left corner, into the rectangle.</summary>
    void Sprite(Sprite sprite, in RectF source, in RectF place, in Matrix3x2 matrix, Color color, Look look);

    void Fill(in RectF place, in Matrix3x2 matrix, Color color);

    /// <summary>Draws what a camera puts into the texture in this frame.</summary>
    void Texture(RenderTexture texture, in RectF place, in Matrix3x2 matrix, Color color);

    /// <summary>Draws shaped text with its lower left corner at the origin of the matrix.</summary>
    void Text(TextLayout text, in Matrix3x2 matrix, Color color);

    /// <summary>Until the matching <see cref="PopMask"/> nothing is drawn outside the rectangle.</summary>
    void PushMask(in RectF place, in Matrix3x2 matrix);

    /// <summary>The same with a convex outline.</summary>
    void PushMask(ReadOnlySpan<Vector2> outline, in Matrix3x2 matrix);

    /// <summary>The same with all that the graphic covers.</summary>
    void PushShape(Graphic shape);

    void PopMask();

    /// <summary>After the last graphic. True when the painter ran out of room, made some, and needs the whole frame again.</summary>
    bool StartOver();
}

public static class PainterExtensions
{
    /// <summary>The whole sprite with its anchor at the origin, in world units.</summary>
    public static void Sprite(this IPainter painter, Sprite sprite, in Matrix3x2 matrix, Color color, Look look = Look.Normal)
    {
        var unit = 1 / (sprite.Detail * Picture.PixelsPerUnit);
        painter.Sprite(sprite, new(0, 0, sprite.Width, sprite.Height),
            new(-sprite.Anchor.X * unit, (sprite.Anchor.Y - sprite.Height) * unit, sprite.Width * unit, sprite.Height * unit),
            matrix, color, look);
    }
}
