using SkiaSharp;
using static Brannock.Atelier.Art.Palette;

namespace Brannock.Atelier.Art;

/// <summary>
/// Isometric drawing, 3:2. The x axis runs down to the right, the y axis down to the left, z up; one unit of x or y is one
/// pixel across and two thirds of a pixel down at design size. Walls that face +y ("left" walls) are in the light, walls that face
/// +x ("right" walls) in the shade. Draw from back to front.
/// </summary>
internal sealed class Iso(Pen pen)
{
    public const float Tilt = 2f / 3;      // height of the ground's diamonds to their width
    private const float RightTone = 0.42f;

    public Pen Pen { get; } = pen;

    public static SKPoint At(float x, float y, float z = 0) => new(x - y, (x + y) * Tilt - z);

    // ---- planes ------------------------------------------------------------------------------------------------

    /// <summary>Draws on a wall that faces left. Origin: its lower left corner; y is negative upwards.</summary>
    public void Left(float x, float y, float z, Action<Pen> draw)
    {
        var o = At(x, y, z);
        Pen.On(new SKMatrix(1, 0, o.X, Tilt, 1, o.Y, 0, 0, 1), () => draw(Pen));
    }

    /// <summary>Draws on a wall that faces right. Origin: its lower left corner, which is the one nearest the viewer.</summary>
    public void Right(float x, float y, float z, Action<Pen> draw)
    {
        var o = At(x, y, z);
        float before = Pen.Tone;
        Pen.Tone = RightTone;
        Pen.On(new SKMatrix(1, 0, o.X, -Tilt, 1, o.Y, 0, 0, 1), () => draw(Pen));
        Pen.Tone = before;
    }

    /// <summary>Draws on the ground or any level surface, x and y as in the world.</summary>
    public void Flat(float x, float y, float z, Action<Pen> draw)
    {
        var o = At(x, y, z);
        Pen.On(new SKMatrix(1, -1, o.X, Tilt, Tilt, o.Y, 0, 0, 1), () => draw(Pen));
    }

    /// <summary>Draws upright and unprojected at a point: giant lemons, trees, smoke.</summary>
    public void Upright(float x, float y, float z, Action<Pen> draw, float scale = 1)
    {
        var o = At(x, y, z);
        Pen.At(o.X, o.Y, scale, () => draw(Pen));
    }

    // ---- bodies ------------------------------------------------------------------------------------------------

    /// <summary>A box with walls of one material; (x, y, z) is its back corner.</summary>
    public void Box(float x, float y, float z, float w, float d, float h, SKColor c, Materials.Surface? surface = null, SKColor? top = null)
    {
        surface ??= Materials.Plain;
        var t = top ?? Light(c, 0.3f);
        Flat(x, y, z + h, p => p.Fill(Pen.Round(0, 0, w, d, 1), Light(t, 0.15f), t));
        Left(x, y + d, z, p => Wall(p, w, h, c, surface));
        Right(x + w, y + d, z, p => Wall(p, d, h, c, surface));
        SKPoint a = At(x + w, y + d, z), b = At(x + w, y + d, z + h);
        Pen.Line(a.X, a.Y, b.X, b.Y, Fade(Light(c, 0.75f), 0.8f), 1.8f);
    }

    private static void Wall(Pen p, float w, float h, SKColor c, Materials.Surface surface)
    {
        using var area = Pen.Round(0, -h, w, h, 0);
        p.Fill(area, Light(c, 0.12f), Shade(c, 0.1f));
        p.Clip(area, () =>
        {
            surface(p, w, h, c);
            if (h > 26)
            {
                p.Fill(Pen.Round(0, -h, w, 13, 0), Fade(Shade(c, 0.9f), 0.42f), Fade(Shade(c, 0.9f), 0)); // below the eaves
                p.Fill(Pen.Round(0, -12, w, 12, 0), Fade(Shade(c, 0.9f), 0), Fade(Shade(c, 0.9f), 0.35f)); // near the ground
            }
        });
    }

    /// <summary>A roof surface: a polygon filled in the plane of (eave start, along the eave, up the slope).</summary>
    private void Slope(SKPoint[] shape, SKPoint origin, SKPoint along, SKPoint up, float w, float h, SKColor c, Materials.Surface surface, float tone)
    {
        using var path = Pen.Poly(shape);
        float before = Pen.Tone;
        Pen.Tone = tone;
        Pen.Stroke(path, Shade(c, 0.35f), 3);
        Pen.Fill(path, Light(c, 0.1f), Shade(c, 0.08f));
        var plane = new SKMatrix((along.X - origin.X) / w, (origin.X - up.X) / h, origin.X, (along.Y - origin.Y) / w,
            (origin.Y - up.Y) / h, origin.Y, 0, 0, 1);
        Pen.Clip(path, () =>
        {
            Pen.On(plane, () => surface(Pen, w, h, c));
            var b = path.Bounds;
            Pen.Fill(Pen.Round(b.Left, b.Top, b.Width, b.Height, 0), Fade(Light(c, 0.8f), 0.22f), Fade(Shade(c, 1), 0.16f));
        });
        Pen.Tone = before;
    }

    /// <summary>A gabled roof over a box; the ridge runs along x or along y. The gable is filled with the wall's colour.</summary>
    public void Gable(float x, float y, float z, float w, float d, float rise, bool alongX, SKColor c, SKColor wall,
        Materials.Surface? tiles = null, SKColor? trim = null, float over = 9)
    {
        tiles ??= Materials.Tiles;
        var board = trim ?? White;
        float half = (alongX ? d : w) / 2, eave = over * 0.55f, drop = rise * eave / half, tone = Pen.Tone;
        float len = MathF.Sqrt((half + eave) * (half + eave) + (rise + drop) * (rise + drop));
        if (alongX)
        {
            float x0 = x - over, x1 = x + w + over, mid = y + half;
            Right(x + w, y + d, z, p => p.Fill(Pen.Poly(new(0, 0), new(half, -rise), new(d, 0)), Shade(wall, 0.2f), wall));
            SKPoint e0 = At(x0, y + d + eave, z - drop), e1 = At(x1, y + d + eave, z - drop);
            SKPoint r0 = At(x0, mid, z + rise), r1 = At(x1, mid, z + rise), b1 = At(x1, y - eave, z - drop);
            Pen.Fill(Pen.Poly(r1, b1, At(x + w, y - eave, z - drop), At(x + w, mid, z + rise)), Shade(c, 0.95f));
            Slope([e0, e1, r1, r0], e0, e1, r0, w + over * 2, len, c, tiles, tone);
            Pen.Tone = tone + 0.2f;
            Pen.Line(b1.X, b1.Y, r1.X, r1.Y, board, 6);
            Pen.Line(r1.X, r1.Y, e1.X, e1.Y, board, 6);
            Pen.Tone = tone;
            Pen.Line(e0.X, e0.Y + 1, e1.X, e1.Y + 1, Shade(c, 0.5f), 4.5f);
            Pen.Line(r0.X, r0.Y, r1.X, r1.Y, Shade(c, 0.25f), 7);
            Pen.Line(r0.X, r0.Y - 1.5f, r1.X, r1.Y - 1.5f, Light(c, 0.5f), 2.5f);
        }
        else
        {
            float y0 = y - over, y1 = y + d + over, mid = x + half;
            Left(x, y + d, z, p => p.Fill(Pen.Poly(new(0, 0), new(half, -rise), new(w, 0)), Shade(wall, 0.2f), wall));
            SKPoint e0 = At(x + w + eave, y0, z - drop), e1 = At(x + w + eave, y1, z - drop);
            SKPoint r0 = At(mid, y0, z + rise), r1 = At(mid, y1, z + rise), b1 = At(x - eave, y1, z - drop);
            Pen.Fill(Pen.Poly(r1, b1, At(x - eave, y + d, z - drop), At(mid, y + d, z + rise)), Shade(c, 0.95f));
            Slope([e1, e0, r0, r1], e1, e0, r1, d + over * 2, len, c, tiles, tone + 0.3f);
            Pen.Line(e0.X, e0.Y + 1, e1.X, e1.Y + 1, Shade(c, 0.75f), 4.5f);
            Pen.Line(b1.X, b1.Y, r1.X, r1.Y, board, 6);
            Pen.Line(r1.X, r1.Y, e1.X, e1.Y, Shade(board, 0.15f), 6);
            Pen.Line(r0.X, r0.Y, r1.X, r1.Y, Shade(c, 0.25f), 7);
            Pen.Line(r0.X, r0.Y - 1.5f, r1.X, r1.Y - 1.5f, Light(c, 0.5f), 2.5f);
        }
    }

    /// <summary>A hipped roof; with a square plan it is a pyramid. <paramref name="flat"/> cuts the tip off level.</summary>
    public void Hip(float x, float y, float z, float w, float d, float rise, SKColor c, Materials.Surface? tiles = null,
        float over = 9, float flat = 0)
    {
        tiles ??= Materials.Tiles;
        x -= over; y -= over; w += over * 2; d += over * 2; z -= over * 0.4f;
        float inset = Math.Min(w, d) / 2 * (1 - flat);
        SKPoint a = At(x, y + d, z), b = At(x + w, y + d, z), e = At(x + w, y, z);
        SKPoint ta = At(x + inset, y + d - inset, z + rise), tb = At(x + w - inset, y + d - inset, z + rise),
            te = At(x + w - inset, y + inset, z + rise);
        float len = MathF.Sqrt(inset * inset + rise * rise), tone = Pen.Tone;
        var up = new SKPoint(a.X + (ta.X - At(x + inset, y + d, z).X), a.Y + (ta.Y - At(x + inset, y + d, z).Y));
        var up2 = new SKPoint(b.X + (tb.X - At(x + w, y + d - inset, z).X), b.Y + (tb.Y - At(x + w, y + d - inset, z).Y));
        if (flat > 0) Pen.Fill(Pen.Poly(ta, tb, te, At(x + inset, y + inset, z + rise)), Light(c, 0.3f));
        Slope([b, e, te, tb], b, e, up2, d, len, c, tiles, tone + 0.3f);
        Slope([a, b, tb, ta], a, b, up, w, len, c, tiles, tone);
        Pen.Line(a.X, a.Y + 1, b.X, b.Y + 1, Shade(c, 0.5f), 4.5f);
        Pen.Line(b.X, b.Y + 1, e.X, e.Y + 1, Shade(c, 0.85f), 4.5f);
        Pen.Line(b.X, b.Y, tb.X, tb.Y, Light(c, 0.3f), 4);
        Pen.Line(ta.X, ta.Y, tb.X, tb.Y, Light(c, 0.5f), 4);
    }

    /// <summary>An upright cylinder or cone stump. Radii are in pixels across; the rims are flattened like the ground.</summary>
    public void Drum(float x, float y, float z, float r, float h, SKColor c, float rTop = -1, SKColor? top = null)
    {
        if (rTop < 0) rTop = r;
        var o = At(x, y, z);
        using var side = Pen.Svg(FormattableString.Invariant(
            $"M{o.X - r} {o.Y}A{r} {r * Tilt} 0 0 0 {o.X + r} {o.Y}L{o.X + rTop} {o.Y - h}A{rTop} {rTop * Tilt} 0 0 0 {o.X - rTop} {o.Y - h}Z"));
        float m = Math.Max(r, rTop);
        using (var shader = SKShader.CreateLinearGradient(new(o.X - m, 0), new(o.X + m, 0),
            [Light(c, 0.12f), Light(c, 0.4f), c, Shade(c, 0.5f), Shade(c, 0.38f)], [0, 0.22f, 0.48f, 0.9f, 1], SKShaderTileMode.Clamp))
        using (var paint = new SKPaint { Shader = shader, IsAntialias = true })
            Pen.Canvas.DrawPath(side, paint);
        if (rTop > 1) Pen.Fill(Pen.Oval(o.X, o.Y - h, rTop, rTop * Tilt), top ?? Light(c, 0.4f), top ?? Light(c, 0.15f));
    }

    /// <summary>A dome on a round base; <paramref name="h"/> is its height above the base's centre.</summary>
    public void Dome(float x, float y, float z, float r, float h, SKColor c, int ribs = 0)
    {
        var o = At(x, y, z);
        using var body = Pen.Svg(FormattableString.Invariant(
            $"M{o.X - r} {o.Y}A{r} {r * Tilt} 0 0 0 {o.X + r} {o.Y}A{r} {h} 0 0 0 {o.X - r} {o.Y}Z"));
        Pen.Form(body, c, r * 0.16f);
        for (int i = 1; i <= ribs; i++)
        {
            float t = (i / (ribs + 1f) * 2 - 1) * r, drop = r * Tilt * MathF.Sqrt(1 - t * t / r / r);
            Pen.Stroke(FormattableString.Invariant($"M{o.X + t} {o.Y + drop}Q{o.X + t * 1.02f} {o.Y - h * 0.7f} {o.X} {o.Y - h}"),
                Fade(Shade(c, 0.7f), 0.45f), 2);
        }
        Pen.Soft(o.X - r * 0.35f, o.Y - h * 0.55f, r * 0.17f, h * 0.17f, Fade(White, 0.65f), r * 0.05f);
    }

    /// <summary>A shadow that a box of this plan and height throws to the right, and the dark line where it meets the ground.</summary>
    public void Shadow(float x, float y, float w, float d, float h)
    {
        float s = h * 0.42f;
        using var cast = Pen.Poly(At(x, y), At(x + w * 0.2f + s, y - s * 0.75f), At(x + w + s, y - s * 0.75f), At(x + w + s, y + d - s * 0.75f),
            At(x + w, y + d), At(x, y + d));
        Pen.Soft(cast, Fade(Shade(Ink, 0.2f), 0.26f), 3);
        using var contact = Pen.Poly(At(x - 3, y - 3), At(x + w + 3, y - 3), At(x + w + 3, y + d + 3), At(x - 3, y + d + 3));
        Pen.Soft(contact, Fade(Ink, 0.4f), 4);
    }
}
