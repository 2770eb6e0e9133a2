/*
 * Draws two families of harbour pictures from tables that pair a name with a drawing method. The
 * collectors take a ready flag that switches colours, poses and extras, while the floating scenes
 * go through DrawAfloat, which lays down shadow and foam before it outlines the craft. A collector
 * paints its contact shadow first, then its body inside Outlined, and when ready finishes with
 * Twinkle, so neither shadow nor stars get the body's outline. Nothing is stored between calls,
 * and paint order decides what covers what.
 */
using SkiaSharp;
using static Brannock.Atelier.Art.Palette;

namespace Brannock.Atelier.Art;

/// <summary>The harbour front: boats, and those who collect while nobody looks. Each of these is ready or empty.</summary>
internal static class Harbour
{
    public static readonly (string Name, Action<Iso, bool> Draw)[] Collectors =
    [
        ("wishing_well", WishingWell), ("letterbox", Letterbox), ("sundial", Sundial), ("trade_stall", TradeStall),
    ];

    public static readonly Scene[] Afloat =
    [
        new("boat_0", i => SailingBoat(i, Coral, Sun)), new("boat_1", i => SailingBoat(i, Teal, White)), new("boat_2", Dinghy), new("tug", Tug),
        new("buoy", i => i.Upright(0, 0, 0, p =>
        {
            p.Form("M-14 4l8-32h12l8 32q-14 8-28 0z", Coral, 3);
            p.Fill("M-11-8l2.5-9h17l2.5 9q-11 5-22 0z", White);
            p.Ball(0, -34, 7, 7, Lamp);
        })),
        new("gull", Gull),
    ];

    /// <summary>Afloat, with what the water does around it; the origin is on the level of the quay.</summary>
    public static void DrawAfloat(Pen p, Scene s) => p.At(0, 20, 1, () =>
    {
        // Half the width of the disturbed water, chosen by the names in Afloat: 0 leaves the gull
        // without any, and a new or renamed scene falls through to the 54 of the boats.
        float w = s.Name switch { "buoy" => 18, "gull" => 0, _ => 54 };
        if (w > 0)
        {
            p.Soft(4, 6, w, w * 0.32f, Fade(Deep, 0.8f), 5);
            // Two strokes of foam with a gap between them: for w = 54 they run from -54 to -10.8
            // and from 21.6 to 54. Invariant formatting keeps the decimal point, since a decimal
            // comma would split one number into two in path data.
            p.Stroke(FormattableString.Invariant($"M{-w} 4q{w * 0.3f} {w * 0.26f} {w * 0.8f} {w * 0.26f}M{w * 0.4f} {w * 0.24f}q{w * 0.4f} 0 {w * 0.6f} {-w * 0.2f}"), Foam, 4);
        }
        // The new Iso shares this pen, so the craft inherits the drop of 20 to the water;
        // outlining just this call keeps the foam free of the contour.
        p.Outlined(2.4f, () => s.Draw(new Iso(p)));
    });

    private static void SailingBoat(Iso i, SKColor hull, SKColor sail) => i.Upright(0, 0, 0, p =>
    {
        Props.Boat(new Iso(p), -44, 0, 88, 38, 22, hull, -5);
        p.Form("M-3-92h6v90h-6z", Wood, 1.5f);
        p.Form("M6-88q30 18 34 62q-18 8-34 5z", sail, 4);
        p.Form("M-6-78q-18 18-22 48q12 6 22 3z", White, 3);
        p.Form("M0-92q8-6 16 0l-4 5l4 5q-8 5-16 0z", Coral, 1.5f);
    });

    private static void Dinghy(Iso i)
    {
        Props.Boat(i, -34, 0, 68, 34, 17, Sky, -4);
        i.Upright(0, 0, 14, p => { p.At(2, -10, 0.9f, () => Trinkets.Canopy(p, 26, 18, Sun, White, 5)); });
    }

    private static void Tug(Iso i)
    {
        Props.Boat(i, -50, 0, 100, 48, 28, Navy, -6);
        // The cabin fills x -30 to 4, y -14 to 14 and z 18 to 44. The next two calls repeat its
        // near faces, y = 14 and x = 4, to put on portholes and a window, so they must move with
        // it.
        i.Box(-30, -14, 18, 34, 28, 26, White, null, Coral);
        i.Left(-30, 14, 18, p => { foreach (int k in new[] { 9, 25 }) { p.Dot(k, -14, 6, Sun); p.Dot(k, -14, 4.2f, Light(Lamp, 0.5f)); } });
        i.Right(4, 14, 18, p => Props.Window(p, 6, 10, 16, 10, Navy, true));
        i.Drum(-16, -4, 46, 9, 24, Coral);
        i.Drum(-16, -4, 60, 9.5f, 6, White);
        i.Upright(-16, -4, 78, p => p.At(6, -8, 0.36f, () => Trinkets.Cloud(p, White)));
    }

    private static void Gull(Iso i) => i.Upright(0, 0, 0, p =>
    {
        p.Form("M-38-8Q-22-24-4-6L4-6Q22-24 38-8Q22-12 8 6Q0 12-8 6Q-22-12-38-8z", White, 3);
        p.Ball(0, -3, 6.5f, 9, White);
        p.Form("M-2-11h4l-2-7z", Orange, 1);
    });

    // ---- collectors ----------------------------------------------------------------------------------------------

    private static void WishingWell(Iso i, bool ready)
    {
        var p = i.Pen;
        Props.Contact(i, 0, 0, 44);
        p.Outlined(2.6f, () =>
        {
            // The left post comes before the drum, which hides its foot; its twin is drawn after
            // the water and stands in front.
            i.Upright(0, -4, 0, q => q.Form(Pen.Round(-36, -116, 7, 108, 2), Wood, 2));
            i.Drum(0, 0, 0, 42, 34, Stone, 40, Light(Stone, 0.4f));
            i.Upright(0, 0, 0, q =>
            {
                // A fixed seed gives the stones the same light and dark pattern on each drawing.
                var r = new Random(2);
                for (int row = 0; row < 3; row++)
                    for (int k = -3; k <= 3; k++)
                    {
                        // Position across the round wall, with -1 and 1 at its edges and the
                        // middle row shifted by half a stone. The farthest is k = 3 in that row:
                        // 3.5 / 3.9 = 0.90, still below 1, so the square root in the next step
                        // stays real.
                        float t = (k + row % 2 * 0.5f) / 3.9f;
                        if (MathF.Abs(t) > 0.92f) continue;
                        q.Fill(Pen.Round(t * 41 - 5.5f, 41 * Iso.Tilt * MathF.Sqrt(1 - t * t) - 11 - row * 11, 11, 9, 3),
                            Fade(r.Next(3) == 0 ? Light(Stone, 0.7f) : Shade(Stone, 0.3f + t * 0.3f), 0.6f));
                    }
                q.Fill(Pen.Oval(0, -34, 31, 31 * Iso.Tilt), Shade(Navy, 0.7f), Shade(Navy, 0.2f));
                q.Fill(Pen.Oval(0, -30, 27, 15), Fade(Light(Sky, 0.1f), 0.9f));
                if (ready) Buttons(q);
                q.Form(Pen.Round(29, -116, 7, 108, 2), Wood, 2);
                q.Line(-33, -94, 33, -94, DarkWood, 6);
                q.Stroke("M36-94h8v10h6", Shade(Stone, 0.5f), 4);
                // With a payout the rope reaches -62, just into the top button, which spans -65 to
                // -47; otherwise it stops at -74 and the bucket hangs there.
                q.Line(0, -94, 0, ready ? -62 : -74, Sand, 2.6f);
                if (!ready) { q.Form("M-9-72h18l-3 16q-6 3-12 0z", Light(Wood, 0.3f), 2); q.Stroke("M-8-66h16", Stone, 2.2f); }
            });
            i.Hip(-22, -22, 118, 44, 44, 30, Coral, null, 8);
            i.Upright(0, 0, 148, q => q.Ball(0, -2, 5, 5, Sun));
        });
        if (ready) Twinkle(p, -34, -60);
    }

    /// <summary>The well pays in what came off people's coats.</summary>
    private static void Buttons(Pen q)
    {
        SKColor[] c = [Sun, Coral, Sky, Green, Pink];
        // The last number indexes the five colours above and must stay within 0 to 4. Lower
        // buttons come first, so the upper ones lie on the heap.
        foreach (var (x, y, n) in new[] { (-17, -36, 1), (16, -37, 2), (0, -33, 3), (-9, -46, 4), (9, -47, 0), (0, -56, 1) })
        {
            q.Ball(x, y, 10, 9, c[n]);
            q.Stroke(Pen.Oval(x, y, 6.5f, 5.6f), Fade(Shade(c[n], 0.7f), 0.5f), 1.4f);
            foreach (var (a, b) in new[] { (-2, -1.5f), (2, -1.5f), (-2, 2f), (2, 2f) }) q.Dot(x + a, y + b, 1.2f, Shade(c[n], 0.95f));
        }
    }

    private static void Letterbox(Iso i, bool ready)
    {
        var p = i.Pen;
        Props.Contact(i, 0, 0, 30);
        p.Outlined(2.6f, () =>
        {
            i.Drum(0, 0, 0, 30, 8, Navy);
            i.Drum(0, 0, 8, 26, 66, Coral);
            i.Drum(0, 0, 70, 29, 7, Light(Coral, 0.1f));
            i.Dome(0, 0, 77, 28, 26, Coral);
            i.Upright(0, 0, 0, q =>
            {
                q.Form(Pen.Round(-19, -56, 36, 12, 5), Shade(Coral, 0.5f), 2);
                q.Fill(Pen.Round(-15, -52, 28, 5, 2.5f), Ink);
                q.At(-1, -22, 0.7f, () => Trinkets.Letter(q));
                q.Stroke("M-20-64q0-3 0 40", Fade(White, 0.7f), 4);
                q.Ball(0, -107, 5.5f, 5.5f, Sun);
                // Raised, the staff spans -88 to -54; idle, it spans -52 to -28 and the banner
                // hangs turned by -80.
                q.Form(Pen.Round(25, ready ? -88 : -52, 5, ready ? 34 : 24, 2), Sun, 1);
                if (ready) q.Form("M28-90h20l-6 8l6 8h-20z", Sun, 2);
                else q.At(30, -30, 1, () => q.Form("M0 0v20l-8-6l-8 6v-20z", Shade(Sun, 0.2f), 2), -80);
                // Leaves this lambda alone; the method carries on after it, which is why ready is
                // tested again before the letters on the ground.
                if (!ready) return;
                // fan post
                q.At(-10, -62, 0.95f, () => Trinkets.Letter(q), -24);
                q.At(12, -64, 0.9f, () => Trinkets.Letter(q), 20);
                q.At(0, -74, 1, () => Trinkets.Letter(q), -4);
            });
        });
        if (!ready) return;
        p.Outlined(2.2f, () =>
        {
            i.Upright(-30, 34, 0, q => q.At(0, -4, 0.7f, () => Trinkets.Letter(q), 12));
            i.Upright(30, 28, 0, q => q.At(0, -6, 0.8f, () => Trinkets.Letter(q), -16));
        });
        Twinkle(p, -36, -92);
    }

    private static void Sundial(Iso i, bool ready)
    {
        var p = i.Pen;
        Props.Contact(i, 0, 0, 48);
        if (ready) i.Upright(0, 0, 60, q => { q.Soft(0, 0, 62, 50, Fade(Lamp, 0.8f), 18); q.Rays(0, 0, 104, 12, Fade(Light(Sun, 0.5f), 0.7f), 8); });
        p.Outlined(2.6f, () =>
        {
            // A stack in which a piece starts where the one below ends: 0 + 8, 8 + 8, 16 + 24,
            // then 40 + 6 = 46, the height of the dial face drawn next. Changing one height means
            // shifting whatever lies above.
            i.Drum(0, 0, 0, 48, 8, Light(Stone, 0.2f));
            i.Drum(0, 0, 8, 38, 8, Light(Stone, 0.35f));
            i.Drum(0, 0, 16, 17, 24, White, 13);
            i.Drum(0, 0, 40, 30, 6, ready ? Sun : Stone, 44);
            i.Upright(0, 0, 46, q =>
            {
                var face = ready ? Light(Sun, 0.6f) : Light(Stone, 0.35f);
                q.Fill(Pen.Oval(0, 0, 40, 40 * Iso.Tilt), face);
                for (int k = 0; k < 12; k++)
                {
                    // Twelve marks 30 degrees apart, with every third one larger. Tilt flattens
                    // the circle onto the dial: k = 3 lands at x = 0, y = 33 * Tilt.
                    float a = k * MathF.PI / 6;
                    q.Fill(Pen.Oval(MathF.Cos(a) * 33, MathF.Sin(a) * 33 * Iso.Tilt, k % 3 == 0 ? 4 : 2.4f, k % 3 == 0 ? 3 : 1.8f),
                        ready ? Orange : Shade(Stone, 0.5f));
                }
                q.Form("M-3 2L3 2L22-42Z", ready ? Coral : Shade(Stone, 0.25f), 2);
                if (ready) q.Fill("M0 3L-26 9L-22 14z", Fade(Shade(Orange, 0.6f), 0.6f));
            });
        });
        i.Upright(0, 0, 100, q => q.Outlined(2.6f, () =>
        {
            if (ready)
            {
                // Ten rays, 36 degrees apart, close the circle around the sun's centre at (0,
                // -14); their bases lie 24 out, just beyond its radius of 23.
                for (int k = 0; k < 10; k++) q.At(0, -14, 1, () => q.Form("M-6-24l6-14l6 14z", Orange, 1.5f), k * 36);
                q.Ball(0, -14, 23, 23, Sun);
                q.At(0, -14, 1.1f, () => Trinkets.Face(q, Mood.Merry, 1, Orange));
            }
            else
            {
                q.At(4, -10, 1, () => Trinkets.Cloud(q, Mix(Stone, White, 0.5f), Mood.Asleep));
                foreach (int k in new[] { -18, 4, 24 }) q.At(k, 18 + k % 3 * 3, 0.4f, () => Trinkets.Drop(q, 1));
            }
        }));
        if (ready) Twinkle(p, -44, -70);
    }

    /// <summary>Postcards for postcards; the other half of the bargain sits in the basket.</summary>
    private static void TradeStall(Iso i, bool ready)
    {
        var p = i.Pen;
        Props.Contact(i, 0, 0, 52);
        p.Outlined(2.6f, () =>
        {
            foreach (var (x, y) in new[] { (-42, -30), (42, -30) }) i.Drum(x, y, 0, 3, 100, White);
            i.Left(-42, -26, 28, q =>
            {
                q.Form(Pen.Round(2, -46, 80, 42, 3), Shade(Wood, 0.3f), 2);
                SKColor[] c = [Sky, Pink, Sun, Green, Berry, Coral];
                // Three columns by two rows, with tilts that look random but repeat: k = 0, 1, 2
                // give -7, 2 and -3. The copy j is there because lambdas capture a for variable
                // itself, not its value.
                for (int k = 0; k < 6; k++) { int j = k; q.At(15 + k % 3 * 25, -35 + k / 3 * 20, 1, () => Card(q, c[j]), k * 37 % 14 - 7); }
            });
            i.Box(-44, -4, 0, 88, 36, 24, Light(Wood, 0.2f), Materials.Boards, Light(Wood, 0.45f));
            i.Left(-44, 32, 0, q => { q.Form(Pen.Round(-2, -28, 92, 7, 2), White, 1.5f); Exchange(q, 44, -11); });
            if (ready)
                i.Upright(-14, 12, 26, q =>
                {
                    // Four cards fanned from -24 to 24 in steps of 16; the basket comes after them
                    // and hides their lower ends.
                    for (int k = 0; k < 4; k++)
                    {
                        int j = k;
                        q.At(-12 + k * 8, -14 - k % 2 * 3, 1.1f, () => Card(q, new[] { Coral, Sky, Sun, Green }[j]), -24 + k * 16);
                    }
                    q.Form("M-20-8q20 8 40 0l-4 14q-16 6-32 0z", Light(Wood, 0.1f), 2);
                });
            else i.Upright(-8, 12, 26, q => // closed: the cat is on the till
            {
                var fur = Mix(Orange, Sand, 0.35f);
                q.Form("M-24 4q-3-17 16-21q24-5 32 9q5 10-3 13q-24 6-45-1z", fur, 4);
                q.Stroke("M22 2q-12 6-24 2", Shade(fur, 0.3f), 5);
                q.Form("M-28-10l1-15l8 6h9l8-6l1 15q-2 11-14 11t-13-11z", fur, 3);
                q.Stroke("M-22-9q3 3 6 0M-11-9q3 3 6 0M-14-4h1M4-14l3 7M12-13l1 7", Ink, 1.8f);
            });
            i.Hip(-46, -46, 98, 92, 34, 24, Berry, Materials.Stripes(White, 13), 7);
        });
        if (ready) Twinkle(p, -60, -70);

        static void Card(Pen q, SKColor c)
        {
            q.Form(Pen.Round(-7, -9, 14, 18, 2), White, 1.2f);
            q.Fill(Pen.Round(-5, -7, 10, 9, 1), c);
            q.Line(-4, 5, 4, 5, Fade(Ink, 0.4f), 1.4f);
        }
        static void Exchange(Pen q, float x, float y)
        {
            q.Stroke($"M{x - 14} {y - 4}h22M{x + 14} {y + 5}h-22", Berry, 4);
            q.Fill($"M{x + 8} {y - 10}l9 6l-9 6zM{x - 8} {y - 1}l-9 6l9 6z", Berry);
        }
    }

    private static void Twinkle(Pen p, float x, float y)
    {
        // (x, y) is the leftmost star; the others sit 74 and 84 to the right, so callers pass a
        // point left of their middle: -34 puts those two at 40 and 50.
        p.Fill(Pen.Star(x, y, 12, 2.8f, 4), White);
        p.Fill(Pen.Star(x + 74, y - 26, 9, 2.2f, 4), White);
        p.Fill(Pen.Star(x + 84, y + 34, 7, 1.8f, 4), Light(Sun, 0.6f));
    }
}
