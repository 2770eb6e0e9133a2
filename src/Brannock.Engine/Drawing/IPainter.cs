namespace Brannock.Engine;

/// <summary>
/// Takes what a frame shows, back to front. One paints with the graphics device, one only records. Corners are given
/// in the node's own space and placed by the matrix; y is up.
/// </summary>
public interface IPainter
{
    /// <summary>Draws the part of a sprite's page (in its pixels, y down) into the rectangle.</summary>
    void Sprite(Sprite sprite, in RectF source, in RectF place, in Matrix3x2 matrix, Color color, Look look);

    void Fill(in RectF place, in Matrix3x2 matrix, Color color);

    /// <summary>Draws shaped text with its lower left corner at the origin of the matrix.</summary>
    void Text(TextLayout text, in Matrix3x2 matrix, Color color);

    /// <summary>Until the matching <see cref="PopMask"/> nothing is drawn outside.</summary>
    void PushMask(in RectF place, in Matrix3x2 matrix, Sprite? shape);

    void PopMask();
}
