/*
 * Cuts a sprite into three columns and three rows and draws each piece that has an area, with
 * Spread placing the four cut lines of one axis and Draw pairing them with the same lines in
 * sprite pixels.
 */
namespace Brannock.Engine;

/// <summary>Stretches the middle of a sprite and keeps its corners, as long as there is room for them.</summary>
internal static class NineSlice
{
    public static void Draw(IPainter painter, Sprite sprite, in Edges middle, in RectF place, in Matrix3x2 matrix, Color color, Look look)
    {
        var unit = 1 / sprite.Detail;
        var box = sprite.Box ?? new Edges(0, 0, sprite.Width, sprite.Height);
        Span<float> sourceX = [0, middle.Left, middle.Right, sprite.Width], sourceY = [0, middle.Top, middle.Bottom, sprite.Height];
        Span<float> x = stackalloc float[4], y = stackalloc float[4];
        // What lies outside the box, such as a shadow, is laid outside the place by its own width,
        // so that the box alone fills the place.
        Spread(x, sourceX, place.X - box.Left * unit, place.Right + (sprite.Width - box.Right) * unit, unit);
        // Sprite rows count downwards but places upwards, so this axis is spread in negated
        // heights; -y[row + 1] below turns a piece's end back into its lower edge.
        Spread(y, sourceY, -place.Top - box.Top * unit, -place.Y + (sprite.Height - box.Bottom) * unit, unit);
        for (var row = 0; row < 3; row++)
            for (var column = 0; column < 3; column++)
            {
                var source = new RectF(sourceX[column], sourceY[row], sourceX[column + 1] - sourceX[column], sourceY[row + 1] - sourceY[row]);
                var target = new RectF(x[column], -y[row + 1], x[column + 1] - x[column], y[row + 1] - y[row]);
                if (!source.IsEmpty && !target.IsEmpty) painter.Sprite(sprite, source, target, matrix, color, look);
            }
    }

    private static void Spread(Span<float> target, ReadOnlySpan<float> source, float from, float to, float unit)
    {
        var (near, far) = (source[1] * unit, (source[3] - source[2]) * unit);
        // Corners of 20 and 30 in a length of 40 shrink by 0.8 to 16 and 24: both inner lines fall
        // on 16 and the middle has no width.
        var squeeze = MathF.Min(1, (to - from) / (near + far));
        (target[0], target[1], target[2], target[3]) = (from, from + near * squeeze, to - far * squeeze, to);
    }
}
