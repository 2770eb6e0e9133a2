/*
 * Draws pieces of garden greenery around their own origin, building them mostly from the ground up
 * and from back to front so that nearer parts cover farther ones. Hedge hands Leaves to Box as the
 * texture of its walls, and Bed takes its petal colours from the caller. These methods keep
 * nothing between calls.
 */
using SkiaSharp;
using static Brannock.Atelier.Art.Palette;

namespace Brannock.Atelier.Art;

/// <summary>What the town's gardener looks after.</summary>
internal static partial class Scenery
{
    private static void Hedge(Iso i)
    {
        i.Box(-28, -9, 0, 56, 18, 24, Leaf, Leaves, Light(Leaf, 0.2f));
        for (int k = 0; k < 3; k++) i.Upright(-18 + k * 18, 0, 22, p => p.Ball(0, 0, 17, 11, Light(Leaf, 0.14f)));
    }

    private static void Leaves(Pen p, float w, float h, SKColor c)
    {
        // The fixed seed repeats the same foliage; one leaf per 60 units of area gives 23 on a
        // wall of 56 by 24.
        var r = new Random(4);
        for (int k = 0; k < w * h / 60; k++)
            p.Fill(Pen.Oval(r.NextSingle() * w, -r.NextSingle() * h, 5, 4), Fade(k % 2 == 0 ? Light(c, 0.4f) : Shade(c, 0.4f), 0.5f));
    }

    /// <summary>The gardener was asked for a ball.</summary>
    private static void Topiary(Iso i)
    {
        i.Drum(0, 0, 0, 15, 14, Coral, 18, DarkWood);
        i.Upright(0, 0, 14, p =>
        {
            p.Form(Pen.Round(-3, -16, 6, 18, 2), DarkWood, 1);
            p.At(0, -36, 1.3f, () =>
            {
                p.Form("M-27 4c4 3 10 3 14 0c-4-14 4-25 16-25c10 0 16 7 15 15c-1 5-3 7-5 10c9 1 14 6 13 12c-2 9-14 12-28 12c-16 0-26-8-25-24z", Leaf,
                    5);
                p.Form("M16-10c7-2 13 0 15 4c-4 4-11 5-16 2z", Light(Leaf, 0.4f), 2);
                foreach (var (x, y) in new[] { (-14, 14), (-4, 6), (6, 16), (0, -8), (16, 18), (-2, 20) })
                    p.Stroke($"M{x} {y}q3-3 6 0", Fade(Light(Leaf, 0.7f), 0.8f), 2);
                p.Dot(8, -10, 2.6f, White);
            });
        });
    }

    private static void Rocks(Iso i) => i.Upright(0, 4, 0, p =>
    {
        p.Form("M-28 2q4-22 18-24q14 0 20 22q-18 10-38 2z", Stone, 4);
        p.Form("M2 6q2-15 14-16q12 2 13 14q-12 8-27 2z", Shade(Stone, 0.12f), 3);
        p.Stroke("M-18-12q5-5 10-4", Fade(White, 0.8f), 2.6f);
        p.Fill("M-26 0q8-6 14 0q-6 5-14 0z", Leaf);
    });

    private static void Bed(Iso i, SKColor[] petals)
    {
        i.Box(-26, -16, 0, 52, 32, 7, Light(Stone, 0.3f), null, Shade(DarkWood, 0.2f));
        for (int y = 0; y < 3; y++)
            for (int x = 0; x < 5; x++)
            {
                // One colour per row, starting over when they run out: two colours give first,
                // second, first. The array needs at least one entry, since a remainder by zero
                // throws.
                var c = petals[y % petals.Length];
                i.Upright(-20 + x * 10, -10 + y * 10, 7, p =>
                {
                    p.Line(0, 0, 0, -8, Leaf, 3);
                    p.Dot(0, -10, 4.6f, c);
                    p.Dot(0, -10, 1.7f, c == Sun ? Coral : Sun);
                });
            }
    }

    private static void Pond(Iso i)
    {
        i.Flat(0, 0, 0, p =>
        {
            using var pool = Pen.Svg("M-64-30Q-60-70-14-62Q20-70 50-46Q78-20 62 18Q66 58 22 60Q-12 72-40 52Q-80 34-64-30z");
            // Wider strokes go first: 13 under 9 leaves a dark edge of 2, and the water then
            // covers the inner half of both.
            p.Stroke(pool, Shade(Sand, 0.3f), 13);
            p.Stroke(pool, Sand, 9);
            p.Fill(pool, Shade(Sea, 0.2f), Light(Sea, 0.2f));
            // The remainder scatters the ripples: k = 0 to 4 gives y = -20, 9, -12, 17 and -4.
            for (int k = 0; k < 5; k++) p.Stroke($"M{-44 + k * 17} {-20 + k * 29 % 50}q6-5 12 0t12 0", Fade(Foam, 0.7f), 2.6f);
            foreach (var (x, y) in new[] { (-30f, 30f), (34f, -24f), (40f, 24f) })
            {
                p.Fill(Pen.Oval(x, y, 13, 13), Leaf);
                p.Fill(Pen.Poly(new(x, y), new(x + 14, y - 5), new(x + 14, y + 5)), Sea);
            }
        });
        // The flower stands on the pad at (34, -24), so the two must move together.
        i.Upright(34, -24, 2, p => { for (int k = -1; k < 2; k++) p.At(0, 0, 1, () => p.Form("M0 0q-5-8 0-14q5 6 0 14z", Pink, 1), k * 34); });
        i.Upright(-8, -8, 0, p => p.At(0, -14, 0.8f, () => Emblems.Duck(p)));
        // Reeds alternate between 26 and 34 high, and the brown head rises with its stem by the
        // same k % 2 * 8.
        for (int k = 0; k < 5; k++)
            i.Upright(-58 + k * 7, -40 - k * 6, 0, p =>
            {
                p.Line(0, 0, 2, -26 - k % 2 * 8, Leaf, 2.6f);
                p.Form(Pen.Round(-1, -34 - k % 2 * 8, 6, 13, 3), DarkWood, 1);
            });
    }
}
