using SkiaSharp;
using static Brannock.Atelier.Art.Palette;

namespace Brannock.Atelier.Art;

/// <summary>
/// Speech bubbles: the body stretches, the tail is apart and lies over its lower edge, so that it can stand anywhere and
/// turn over. A tail hangs from the body's outer edge at its origin.
/// </summary>
internal static class Bubbles
{
    public static void Body(Pen p, float w, float h, SKColor c)
    {
        using (var shadow = Pen.Round(4, 12, w - 8, h - 6, 52)) p.Soft(shadow, Fade(Ink, 0.34f), 7);
        p.Fill(Pen.Round(0, 0, w, h, 54), Ink);
        p.Fill(Pen.Round(5, 5, w - 10, h - 10, 49), Shade(c, 0.2f));
        p.Fill(Pen.Round(5, 5, w - 10, h - 16, 49), c);
        p.Line(52, 13, w - 52, 13, Fade(White, 0.9f), 4);
    }

    public static void Tail(Pen p, SKColor c)
    {
        p.Fill("M-30-5H30Q26 30-20 58Q-30 62-28 52Q-18 26-30-5z", Ink);
        p.Fill("M-25-12H24Q22 24-18 50Q-12 24-25-12z", Shade(c, 0.2f));
        p.Fill("M-25-12H18Q14 18-14 40Q-14 16-25-12z", c);
    }

    /// <summary>The speaker's name, on the upper edge of a bubble.</summary>
    public static void Name(Pen p, float w, float h, SKColor c)
    {
        p.Fill(Pen.Round(0, 0, w, h, 26), Ink);
        p.Form(Pen.Round(5, 5, w - 10, h - 10, 21), c, 4);
        p.Line(24, 12, w - 24, 12, Fade(White, 0.5f), 4);
    }
}
