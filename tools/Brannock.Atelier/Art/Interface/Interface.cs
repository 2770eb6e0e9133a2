using SkiaSharp;
using static Brannock.Atelier.Art.Palette;

namespace Brannock.Atelier.Art;

/// <summary>Panels, buttons and bars. Whatever stretches is drawn by a function of its size and baked as a 9-slice.</summary>
internal static partial class Interface
{
    private static void Drop(Pen p, float w, float h, float r, float depth = 7)
    {
        using var shape = Pen.Round(2, depth, w - 4, h - depth * 0.4f, r);
        p.Soft(shape, Fade(Ink, 0.38f), depth * 0.6f);
    }

    /// <summary>As <see cref="Pen.Form(SKPath, SKColor, float)"/>, but lit from straight above: what stretches must not change from left to right.</summary>
    private static void Face(Pen p, SKPath path, SKColor c, float k)
    {
        p.Fill(path, Light(c, 0.18f), Shade(c, 0.08f));
        using var up = Pen.Moved(path, 0, -k);
        using var shade = path.Op(up, SKPathOp.Difference);
        if (shade != null) p.Fill(shade, Fade(Shade(c, 0.75f), 0.55f));
        using var down = Pen.Moved(path, 0, k * 0.6f);
        using var rim = path.Op(down, SKPathOp.Difference);
        if (rim != null) p.Fill(rim, Fade(Light(c, 0.8f), 0.75f));
    }

    /// <summary>A sheet of paper in a wooden frame.</summary>
    public static void Panel(Pen p, float w, float h)
    {
        Drop(p, w, h, 38, 10);
        p.Fill(Pen.Round(0, 0, w, h, 36), Ink);
        Face(p, Pen.Round(4, 4, w - 8, h - 8, 33), Mix(Wood, Orange, 0.25f), 4);
        p.Fill(Pen.Round(13, 13, w - 26, h - 26, 25), Shade(Wood, 0.55f));
        p.Fill(Pen.Round(14, 17, w - 28, h - 31, 24), White, Paper);
    }

    /// <summary>A recess in a panel, for lists and pictures.</summary>
    public static void Well(Pen p, float w, float h)
    {
        p.Fill(Pen.Round(0, 0, w, h, 22), Shade(PaperDark, 0.24f));
        p.Fill(Pen.Round(1.5f, 4, w - 3, h - 5, 20), PaperDark, Light(PaperDark, 0.35f));
    }

    /// <summary>A row of a list; a locked one is washed out.</summary>
    public static void Row(Pen p, float w, float h, bool locked = false)
    {
        Drop(p, w, h, 26, 5);
        p.Fill(Pen.Round(0, 0, w, h, 27), locked ? Mix(Ink, Muted, 0.45f) : Ink);
        Face(p, Pen.Round(4, 4, w - 8, h - 8, 23), locked ? Mix(Muted, PaperDark, 0.55f) : Paper, 4);
    }

    /// <summary>The dark translucent pill behind counters.</summary>
    public static void Dark(Pen p, float w, float h)
    {
        float r = Math.Min(h / 2, 36);
        p.Fill(Pen.Round(0, 0, w, h, r), Fade(Ink, 0.92f));
        p.Fill(Pen.Round(4, 4, w - 8, h - 8, r - 4), Mix(Ink, Navy, 0.16f), Mix(Ink, Navy, 0.42f));
        p.Line(r * 0.8f, 8, w - r * 0.8f, 8, Fade(White, 0.13f), 3);
    }

    /// <summary>A button with a lip: it sinks by 6 pixels when pressed.</summary>
    public static void Button(Pen p, float w, float h, SKColor c, bool on = true, bool pressed = false)
    {
        float r = Math.Min(28, h / 2), lip = pressed ? 3 : 9, top = pressed ? 6 : 0;
        if (!pressed) Drop(p, w, h, r, 7);
        p.Fill(Pen.Round(0, top, w, h - top, r), Ink);
        p.Fill(Pen.Round(4, top + 4, w - 8, h - top - 8, r - 3), Shade(c, on ? 0.62f : 0.4f));
        using var face = Pen.Round(4, top + 4, w - 8, h - top - 8 - lip, r - 3);
        p.Fill(face, Light(c, on ? 0.34f : 0.2f), c);
        p.Clip(face, () =>
        {
            p.Fill(Pen.Round(4, top + 4, w - 8, (h - lip) * 0.46f, r * 0.7f), Fade(White, on ? 0.3f : 0.14f), Fade(White, on ? 0.1f : 0.05f));
            using var below = Pen.Moved(face, 0, 3.5f);
            using var rim = face.Op(below, SKPathOp.Difference);
            if (rim != null) p.Fill(rim, Fade(White, on ? 0.75f : 0.35f));
        });
    }

    public static void Tab(Pen p, float w, float h, bool active)
    {
        if (active) Drop(p, w, h, 26, 5);
        p.Fill(Pen.Round(0, 0, w, h, 26), Ink);
        Face(p, Pen.Round(4, 4, w - 8, h - 8, 23), active ? Sun : Mix(Navy, Ink, 0.25f), 4);
        if (active) p.Fill(Pen.Round(10, 10, w - 20, h * 0.4f, 17), Fade(White, 0.4f), Fade(White, 0.08f));
    }

    /// <summary>A title ribbon with folded ends.</summary>
    public static void Ribbon(Pen p, float w, float h, SKColor c)
    {
        float f = h * 0.42f;
        p.Outlined(4, () =>
        {
            Face(p, Pen.Poly(new(0, h * 0.24f), new(f * 1.9f, h * 0.24f), new(f * 1.9f, h), new(0, h), new(f * 0.7f, h * 0.62f)), Shade(c, 0.35f), 3);
            Face(p, Pen.Poly(new(w, h * 0.24f), new(w - f * 1.9f, h * 0.24f), new(w - f * 1.9f, h), new(w, h),
                new(w - f * 0.7f, h * 0.62f)), Shade(c, 0.35f), 3);
            Face(p, Pen.Round(f, 0, w - f * 2, h * 0.82f, 14), c, 5);
        });
        p.Line(f + 18, 9, w - f - 18, 9, Fade(White, 0.5f), 4);
    }

    // ---- progress ------------------------------------------------------------------------------------------------

    public static void BarBack(Pen p, float w, float h)
    {
        p.Fill(Pen.Round(0, 0, w, h, h / 2), Ink);
        p.Fill(Pen.Round(4, 4, w - 8, h - 8, h / 2 - 4), Mix(Ink, Navy, 0.35f), Mix(Ink, Navy, 0.55f));
    }

    /// <summary>The coloured part alone, as long as the value says.</summary>
    public static void BarFill(Pen p, float w, float h, SKColor c)
    {
        Face(p, Pen.Round(4, 4, w - 8, h - 8, h / 2 - 4), c, 3);
        p.Line(h * 0.55f, 4 + h * 0.2f, w - h * 0.55f, 4 + h * 0.2f, Fade(White, 0.6f), h * 0.12f);
    }

    /// <summary>Around a payout's icon, empty; radius 46.</summary>
    public static void Ring(Pen p)
    {
        p.Soft(2, 6, 46, 46, Fade(Ink, 0.4f), 5);
        p.Dot(0, 0, 46, Ink);
        p.Stroke(Pen.Oval(0, 0, 36.5f, 36.5f), Mix(Ink, Navy, 0.45f), 11);
        p.Fill(Pen.Oval(0, 0, 29, 29), White, PaperDark);
    }

    /// <summary>The coloured part alone; the game wipes the full ring round as time passes.</summary>
    public static void RingFill(Pen p, float value, SKColor c)
    {
        using var b = new SKPathBuilder();
        b.AddArc(new SKRect(-36.5f, -36.5f, 36.5f, 36.5f), -90, 359.9f * value);
        using var arc = b.Detach();
        p.Stroke(arc, c, 11);
        p.Stroke(arc, Fade(White, 0.35f), 3);
    }

    /// <summary>A round bubble over a roof; the tip points at the origin.</summary>
    public static void Bubble(Pen p, string icon, SKColor c)
    {
        p.Soft(2, -2, 17, 6, Fade(Ink, 0.35f), 3);
        p.Outlined(4, () => p.Form("M0 0L-15-20C-44-28-52-48-52-62C-52-92-28-110 0-110S52-92 52-62C52-48 44-28 15-20z", c, 6));
        if (icon.Length > 0) Icons.Draw(p, icon, 0, -64, 78);
    }

    /// <summary>Behind a count or a call for attention at the corner of a button.</summary>
    public static void BadgeBack(Pen p, float w, float h, SKColor c)
    {
        p.Fill(Pen.Round(0, 0, w, h, h / 2), Ink);
        Face(p, Pen.Round(4, 4, w - 8, h - 9, h / 2 - 4), c, 3);
    }
}
