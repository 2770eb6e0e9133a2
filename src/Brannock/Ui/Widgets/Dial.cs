namespace Brannock.Ui;

/// <summary>A round face that is filled with the clock, from the top.</summary>
public sealed class Dial : Graphic
{
    private const int CORNERS = 20;

    public float Amount { get; set; } = 1;

    protected override void Draw(IPainter painter)
    {
        var (place, share) = (Node.Rect!.Local, Math.Clamp(Amount, 0, 1));
        Span<Vector2> outline = stackalloc Vector2[CORNERS + 2];
        outline[0] = place.Center;
        // A mask is convex: half a turn at most
        for (var from = 0f; from < share; from += 0.5f)
        {
            var to = MathF.Min(share, from + 0.5f);
            for (var i = 0; i <= CORNERS; i++)
            {
                var (sin, cos) = MathF.SinCos(float.Lerp(from, to, i / (float)CORNERS) * MathF.Tau);
                outline[i + 1] = place.Center + new Vector2(sin * place.Width, cos * place.Height) / 2;
            }
            painter.PushMask(outline, Node.WorldMatrix);
            painter.Fill(place, Node.WorldMatrix, Shown);
            painter.PopMask();
        }
    }
}
