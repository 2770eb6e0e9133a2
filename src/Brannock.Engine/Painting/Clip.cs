/*
 * Holds the area that nested masks leave and cuts polygons to it. A clip starts with Reset or as a
 * copy of an outer one, and Narrow then shrinks it by one more outline. Cut runs a polygon through
 * the four sides of the box and then through each edge of the outline, moving the sheet places
 * along with the corners. All edges must run so that the inside has a positive cross product.
 */
namespace Brannock.Engine;

/// <summary>A corner of a polygon on the screen with its place on the sheet.</summary>
internal record struct Corner(Vector2 Place, Vector2 Sheet);

/// <summary>
/// What masks leave of the window: an upright box, inside of it perhaps a convex outline. Cutting the quads themselves
/// costs no draw call.
/// </summary>
internal sealed class Clip
{
    /// <summary>
    /// Also the size of the buffer in Narrow, so an outline must not have more corners.
    /// </summary>
    public const int MostCorners = 32;

    private readonly List<Vector2> _outline = [];

    public RectF Box { get; private set; }
    public Graphic? Shape { get; private set; }
    /// <summary>How many shapes lie around.</summary>
    public int Level { get; private set; }

    public void Reset(in RectF box)
    {
        (Box, Shape, Level) = (box, null, 0);
        _outline.Clear();
    }

    public void CopyFrom(Clip outer, Graphic? shape = null)
    {
        (Box, Shape, Level) = (outer.Box, shape, outer.Level + (shape is null ? 0 : 1));
        _outline.Clear();
        _outline.AddRange(outer._outline);
    }

    /// <summary>Leaves only what lies inside the convex outline.</summary>
    public void Narrow(ReadOnlySpan<Vector2> outline)
    {
        // The outline needs at least one point.
        var (min, max) = (outline[0], outline[0]);
        foreach (var point in outline) (min, max) = (Vector2.Min(min, point), Vector2.Max(max, point));
        var box = new RectF(min.X, min.Y, max.X - min.X, max.Y - min.Y);
        Box = Box.Intersect(box);
        // An upright rectangle is fully described by the box, as long as no earlier outline has to
        // be kept.
        if (outline.Length == 4 && IsUpright(outline) && _outline.Count == 0) return;
        Span<Corner> corners = stackalloc Corner[MostCorners];
        var count = 0;
        foreach (var point in outline) corners[count++] = new(point, default);
        // The old outline is still in place here, so what remains is the part common to both.
        if (_outline.Count > 0) count = Cut(corners, count);
        _outline.Clear();
        for (var i = 0; i < count; i++) _outline.Add(corners[i].Place);
        // CutEdge keeps the side with a positive cross product, so an outline that runs the other
        // way is turned round.
        if (Area() < 0) _outline.Reverse();
        if (count == 0) Box = default;
    }

    /// <summary>
    /// With an outline the answer is false even for boxes inside it; a true one means that cutting
    /// would change nothing.
    /// </summary>
    public bool Encloses(in RectF box) =>
        _outline.Count == 0 && box.X >= Box.X && box.Y >= Box.Y && box.Right <= Box.Right && box.Top <= Box.Top;

    /// <summary>Cuts a convex polygon in place; answers how many corners are left.</summary>
    public int Cut(Span<Corner> polygon, int count)
    {
        // Each edge can add a corner to a convex polygon, so the span needs room beyond count.
        count = CutEdge(polygon, count, Box.Min, new(Box.Right, Box.Y));
        count = CutEdge(polygon, count, new(Box.Right, Box.Y), Box.Max);
        count = CutEdge(polygon, count, Box.Max, new(Box.X, Box.Top));
        count = CutEdge(polygon, count, new(Box.X, Box.Top), Box.Min);
        for (var i = 0; i < _outline.Count && count > 0; i++)
            count = CutEdge(polygon, count, _outline[i], _outline[(i + 1) % _outline.Count]);
        return count;
    }

    /// <summary>
    /// The first edge may be vertical or horizontal, hence two patterns.
    /// </summary>
    private static bool IsUpright(ReadOnlySpan<Vector2> p) =>
        (Near(p[0].X, p[1].X) && Near(p[1].Y, p[2].Y) && Near(p[2].X, p[3].X) && Near(p[3].Y, p[0].Y))
        || (Near(p[0].Y, p[1].Y) && Near(p[1].X, p[2].X) && Near(p[2].Y, p[3].Y) && Near(p[3].X, p[0].X));

    private static bool Near(float a, float b) => MathF.Abs(a - b) < 0.01f;

    /// <summary>
    /// Twice the signed area; only its sign is used.
    /// </summary>
    private float Area()
    {
        var area = 0f;
        for (var i = 0; i < _outline.Count; i++) area += Cross(_outline[i], _outline[(i + 1) % _outline.Count]);
        return area;
    }

    private static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    /// <summary>Keeps what lies to the inner side of the edge.</summary>
    private static int CutEdge(Span<Corner> polygon, int count, Vector2 from, Vector2 to)
    {
        if (count == 0) return 0;
        // A copy, because writing can get ahead of reading when a corner is added.
        Span<Corner> source = stackalloc Corner[count];
        polygon[..count].CopyTo(source);
        var kept = 0;
        var last = source[count - 1];
        var lastSide = Cross(to - from, last.Place - from);
        foreach (var corner in source)
        {
            var side = Cross(to - from, corner.Place - from);
            if (side >= 0 != lastSide >= 0 && kept < polygon.Length)
            {
                // Where the edge is crossed: sides 3 and -1 give 3 / 4 = 0.75 of the way. The
                // signs differ, so the divisor isn't zero.
                var share = lastSide / (lastSide - side);
                polygon[kept++] = new(Vector2.Lerp(last.Place, corner.Place, share), Vector2.Lerp(last.Sheet, corner.Sheet, share));
            }
            if (side >= 0 && kept < polygon.Length) polygon[kept++] = corner;
            (last, lastSide) = (corner, side);
        }
        return kept;
    }
}
