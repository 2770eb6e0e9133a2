using SkiaSharp;
using static Brannock.Atelier.Art.Palette;

namespace Brannock.Atelier.Art;

/// <summary>
/// Surfaces made of lines and noise. Each fills the area x 0..w, y -h..0 of a wall, or the same area of a roof with the
/// eaves at 0. They draw over a base colour that is there already.
/// </summary>
internal static class Materials
{
    public delegate void Surface(Pen p, float w, float h, SKColor c);

    /// <summary>Plaster: a few soft patches and, here and there, bare bricks.</summary>
    public static void Plaster(Pen p, float w, float h, SKColor c)
    {
        var r = new Random(7);
        for (int i = 0; i < w * h / 900; i++)
        {
            float x = r.NextSingle() * (w - 16) + 3, y = -r.NextSingle() * (h - 12) - 8;
            p.Fill(Pen.Round(x, y, 9, 4.5f, 1.5f), Fade(Shade(c, 0.35f), 0.35f));
            if (r.Next(2) == 0) p.Fill(Pen.Round(x + 5, y + 5.5f, 9, 4.5f, 1.5f), Fade(Shade(c, 0.35f), 0.28f));
        }
    }

    /// <summary>Overlapping boards laid across.</summary>
    public static void Planks(Pen p, float w, float h, SKColor c)
    {
        var r = new Random(3);
        for (float y = 0; y > -h; y -= 10)
        {
            if (r.Next(3) == 0) p.Fill(Pen.Round(0, y - 10, w, 10, 0), Fade(Light(c, 0.5f), 0.3f));
            p.Line(0, y, w, y, Fade(Shade(c, 0.8f), 0.55f), 1.6f);
            p.Line(0, y - 8.4f, w, y - 8.4f, Fade(Light(c, 0.7f), 0.4f), 1);
            float x = r.NextSingle() * w;
            p.Line(x, y - 9, x, y, Fade(Shade(c, 0.8f), 0.4f), 1.2f);
        }
    }

    /// <summary>Upright boards.</summary>
    public static void Boards(Pen p, float w, float h, SKColor c)
    {
        var r = new Random(5);
        for (float x = 0; x < w; x += 11)
        {
            if (r.Next(3) == 0) p.Fill(Pen.Round(x, -h, 11, h, 0), Fade(Shade(c, 0.5f), 0.22f));
            p.Line(x, -h, x, 0, Fade(Shade(c, 0.8f), 0.5f), 1.5f);
            p.Line(x + 1.6f, -h, x + 1.6f, 0, Fade(Light(c, 0.7f), 0.35f), 1);
        }
    }

    public static void Bricks(Pen p, float w, float h, SKColor c)
    {
        var r = new Random(11);
        int row = 0;
        for (float y = -7; y > -h - 7; y -= 7, row++)
            for (float x = row % 2 * -7; x < w; x += 14)
            {
                int n = r.Next(6);
                var tone = n == 0 ? Light(c, 0.35f) : n == 1 ? Shade(c, 0.3f) : c;
                p.Fill(Pen.Round(x + 0.8f, y + 0.8f, 12.4f, 5.4f, 1.4f), tone);
                p.Line(x + 2, y + 6.6f, x + 12.5f, y + 6.6f, Fade(Shade(c, 0.7f), 0.4f), 1);
            }
    }

    /// <summary>Round-ended roof tiles; upper rows lie over lower ones.</summary>
    public static void Tiles(Pen p, float w, float h, SKColor c)
    {
        var r = new Random(17);
        int row = 0;
        for (float y = 0; y > -h - 12; y -= 11, row++)
            for (float x = row % 2 * -7.5f - 1; x < w; x += 15)
            {
                int n = r.Next(7);
                var tone = n == 0 ? Light(c, 0.28f) : n == 1 ? Shade(c, 0.2f) : n == 2 ? Light(c, 0.12f) : c;
                p.Fill(Pen.Round(x, y - 16, 15, 18, 7), Shade(c, 0.62f));
                p.Fill(Pen.Round(x + 0.6f, y - 18, 13.8f, 18, 6.6f), tone);
                p.Stroke($"M{x + 3:0.#} {y - 3.5f:0.#}q4.5 3.4 9 0", Fade(Light(c, 0.6f), 0.5f), 1.1f);
            }
    }

    /// <summary>Two-coloured stripes down an awning or a tent.</summary>
    public static Surface Stripes(SKColor second, float width = 14) => (p, w, h, c) =>
    {
        for (float x = width; x < w; x += width * 2) p.Fill(Pen.Round(x, -h, width, h, 0), second);
    };

    public static void Plain(Pen p, float w, float h, SKColor c) { }
}
