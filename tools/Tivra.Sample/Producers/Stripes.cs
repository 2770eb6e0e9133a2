/*
 * Fills stripes half a period wide that drift to the right with the clock, cut to the node's
 * rectangle.
 */
namespace Tivra.Tools.Common;

/// <summary>Upright stripes that run through its rectangle.</summary>
public sealed class Stripes : Graphic
{
    private const float Period = 24, UnitsPerSecond = 60;

    protected override void Draw(IPainter painter)
    {
        var place = Node.Rect!.Local;
        // Starting up to one period left of the edge lets stripes slide in without a gap.
        for (var x = place.X - Period + (float)(Time.Now * UnitsPerSecond % Period); x < place.Right; x += Period)
        {
            var (left, right) = (MathF.Max(x, place.X), MathF.Min(x + Period / 2, place.Right));
            if (right > left) painter.Fill(place with { X = left, Width = right - left }, Node.WorldMatrix, Shown);
        }
    }
}
