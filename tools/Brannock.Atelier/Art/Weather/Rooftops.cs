/*
 * Paints the sky, a dark hill and a row of six roofs from back to front, each layer covering part
 * of the one before, and closes with a soft dark band along the lower edge.
 */
using SkiaSharp;
using static Brannock.Atelier.Art.Palette;

namespace Brannock.Atelier.Art;

/// <summary>The sky over the town, 1080 x 1920, where the clouds are tickled. The layout adds the rays, which reach beyond it.</summary>
internal static class Rooftops
{
    public static void Draw(Pen p)
    {
        p.Fill(Pen.Round(0, 0, 1080, 1920, 0), Mix(Navy, Sky, 0.3f), Mix(Light(Sky, 0.4f), Glow, 0.25f));
        p.Fill("M0 1560Q260 1470 540 1540T1080 1510V1920H0z", Mix(Palette.Pine, Navy, 0.25f));
        (float X, float W, float H, SKColor Roof)[] roofs = [(-30, 230, 250, Coral), (180, 190, 300, Teal), (350, 220, 240, Orange),
            (548, 200, 310, Berry), (730, 210, 250, Navy), (922, 220, 290, Coral)];
        // The houses stand on y 1940, 20 below the picture, so their feet are cut off. The
        // tallest, with h 310, peaks at 1940 - 310 - 92 = 1538.
        foreach (var (x, w, h, roof) in roofs)
            p.At(x, 1940, 1, () => p.Outlined(5, () =>
            {
                p.Form(FormattableString.Invariant($"M8 0V{-h}H{w - 8}V0z"), Mix(Plaster, Dusk, 0.2f), 6);
                p.Form(FormattableString.Invariant($"M-8 {-h + 20}L{w / 2} {-h - 92}L{w + 8} {-h + 20}z"), Mix(roof, Dusk, 0.12f), 8);
                p.Fill(Pen.Round(w / 2 - 22, -h + 50, 44, 54, 10), Palette.Lamp);
            }));
        p.Soft(540, 1960, 900, 130, Fade(Ink, 0.5f), 50);
    }
}
