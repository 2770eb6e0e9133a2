/*
 * Describes an upright box by its lower left corner and size, and derives edges, tests and
 * combined boxes from these. A size may be zero or negative; IsEmpty tells such a box apart.
 */
namespace Brannock.Engine;

/// <summary>A rectangle with y upwards: X and Y are its lower left corner.</summary>
public readonly record struct RectF(float X, float Y, float Width, float Height)
{
    public float Right => X + Width;
    public float Top => Y + Height;
    public Vector2 Min => new(X, Y);
    public Vector2 Max => new(Right, Top);
    public Vector2 Center => new(X + Width / 2, Y + Height / 2);
    public Vector2 Size => new(Width, Height);
    public bool IsEmpty => Width <= 0 || Height <= 0;

    /// <summary>
    /// The edges count as inside, unlike in Overlaps: boxes from X 0 to 2 and from X 2 to 4 do not
    /// overlap, yet both reach X 2.
    /// </summary>
    public bool Contains(Vector2 point) => point.X >= X && point.X <= Right && point.Y >= Y && point.Y <= Top;

    public bool Overlaps(in RectF other) =>
        X < other.Right && other.X < Right && Y < other.Top && other.Y < Top;

    public RectF Intersect(in RectF other)
    {
        // Boxes that lie apart give a negative size: X 0 to 2 against X 5 to 6 gives x 5 and width
        // 2 - 5 = -3.
        var (x, y) = (MathF.Max(X, other.X), MathF.Max(Y, other.Y));
        return new(x, y, MathF.Min(Right, other.Right) - x, MathF.Min(Top, other.Top) - y);
    }

    public RectF Union(in RectF other)
    {
        var (x, y) = (MathF.Min(X, other.X), MathF.Min(Y, other.Y));
        return new(x, y, MathF.Max(Right, other.Right) - x, MathF.Max(Top, other.Top) - y);
    }

    /// <summary>The upright box around this rectangle after a transformation.</summary>
    public RectF Transform(in Matrix3x2 matrix)
    {
        // All four corners are needed, since after a rotation any of them may be the outermost.
        var (a, b) = (Vector2.Transform(Min, matrix), Vector2.Transform(Max, matrix));
        var (c, d) = (Vector2.Transform(new(X, Top), matrix), Vector2.Transform(new(Right, Y), matrix));
        var min = Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d));
        var max = Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d));
        return new(min.X, min.Y, max.X - min.X, max.Y - min.Y);
    }
}
