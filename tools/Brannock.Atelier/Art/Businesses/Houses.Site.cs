/*
 * Draws a half-built house that looks the same at each stage, as nothing here reads a.Stage or
 * calls a.Moves. It paints slab, walls, posts and beams first, then the canopy that serves as a
 * roof, then the things lying about, each over what came before.
 */
using SkiaSharp;
using static Brannock.Atelier.Art.Palette;

namespace Brannock.Atelier.Art;

/// <summary>What nobody has finished yet.</summary>
internal sealed partial record Business
{
    private static void BuildingSite(Plot a)
    {
        var (i, p) = (a.I, a.P);
        Props.Puddle(i, 44, 58, 26, 19);
        i.Shadow(-58, -58, 84, 84, 34);
        p.Outlined(2.6f, () =>
        {
            i.Box(-58, -58, 0, 84, 84, 8, Light(Stone, 0.2f));
            i.Box(-58, -58, 8, 84, 12, 50, Brick);
            i.Box(-58, -46, 8, 12, 72, 26, Brick);
            // Only three corners get a post; at the fourth the two brick walls meet.
            foreach (var (x, y) in new[] { (22f, -54f), (22f, 22f), (-54f, 22f) })
                i.Upright(x, y, 8, q => q.Form(Pen.Round(-3.5f, -92, 7, 94, 3), Wood, 2));
            Beam(22, -54, 22, 22); Beam(-54, 22, 22, 22);
        });

        // the roof for the time being
        SKPoint top = Iso.At(-16, -16, 96);
        p.Outlined(2.6f, () =>
        {
            // The pole stands over the slab's middle, -58 + 84 / 2 = -16 both ways.
            p.Line(top.X, top.Y - 4, top.X, top.Y + 74, DarkWood, 6);
            p.At(top.X, top.Y + 22, 1, () => Trinkets.Canopy(p, 74, 50, Coral, White));
        });

        Props.Contact(i, -52, 68, 26);
        p.Outlined(2.4f, () =>
        {
            // Each layer starts 3 further in and is 6 shorter, 56, 50, 44, so the pile stays
            // centred.
            for (int k = 0; k < 3; k++) i.Box(-78 + k * 3, 60, k * 7, 56 - k * 6, 18, 7, k % 2 == 0 ? Wood : Light(Wood, 0.25f));
        });
        Props.Contact(i, 66, -40, 18);
        p.Outlined(2.4f, () => i.Upright(66, -40, 0, q =>
        {
            q.Form(Pen.Round(-3, -40, 6, 42, 2), DarkWood, 1.5f);
            q.Form(Pen.Round(-25, -74, 50, 40, 7), Sun, 3);
            q.At(0, -54, 0.4f, () => Icons.Hammer(q));
        }));
        Props.Contact(i, 74, 20, 14);
        p.Outlined(2.2f, () => Props.Barrel(i, 74, 20, Sky));

        void Beam(float x, float y, float u, float v)
        {
            // Posts reach 8 + 92 = 100, so beams at 92 meet them just below the top.
            SKPoint from = Iso.At(x, y, 92), to = Iso.At(u, v, 92);
            p.Line(from.X, from.Y, to.X, to.Y, Light(Wood, 0.2f), 6);
        }
    }
}
