/*
 * Draws fittings for house walls and things that stand in the street, as static methods that keep
 * no state of their own. Window and Door paint straight onto a pen that is already in the plane of
 * a wall, with heights negated because y grows downwards. Awning and the street pieces take an Iso
 * and place themselves, mostly through Upright at a point on the ground. Within a piece, later
 * paint covers earlier, so the order of calls decides what is in front.
 */
using SkiaSharp;
using static Brannock.Atelier.Art.Palette;

namespace Brannock.Atelier.Art;

/// <summary>Doors, windows and awnings, and what stands about in the streets.</summary>
internal static class Props
{
    // ---- on walls (in the plane of the wall; x from its left end, heights from its foot) ------------------------

    public static void Window(Pen p, float x, float sill, float w, float h, SKColor frame, bool lit = false, bool arch = false, bool box = false)
    {
        // Top edge of the glass: a sill of 10 and a height of 16 give -26. Half the width as
        // radius turns the top into a full arch.
        float y = -sill - h, r = arch ? w / 2 : 3;
        p.Fill(Frame(x - 3.5f, y - 3.5f, w + 7, h + 6, r + 3), Shade(frame, 0.45f));
        p.Fill(Frame(x - 3, y - 4, w + 6, h + 6, r + 3), Light(frame, 0.3f));
        using var glass = Frame(x, y, w, h, r);
        p.Fill(glass, lit ? Light(Lamp, 0.4f) : Shade(Navy, 0.25f), lit ? Mix(Lamp, Orange, 0.45f) : Glass);
        p.Clip(glass, () =>
        {
            p.Fill(Pen.Poly(new(x, y + h * 0.7f), new(x + w * 0.75f, y), new(x + w, y), new(x, y + h)), Fade(White, 0.32f));
            p.Fill(Pen.Round(x, y, w, 4, 0), Fade(Ink, 0.3f));
        });
        if (w > 13) p.Line(x + w / 2, y + 1, x + w / 2, y + h, frame, 2.4f);
        if (h > 16) p.Line(x + 1, y + h * 0.45f, x + w - 1, y + h * 0.45f, frame, 2.4f);
        p.Form(Pen.Round(x - 5, y + h - 1, w + 10, 5, 2), Light(frame, 0.4f), 1.2f);
        if (!box) return;
        // Leaves and flowers go in before the box, which hides the lower part of the leaves. At w
        // = 20 the inclusive test gives five leaves, the strict one four flowers.
        for (int i = 0; i <= w / 5; i++) p.Dot(x - 1 + i * 5.2f, y + h - 1 - i % 2 * 2.5f, 4, Leaf);
        for (int i = 0; i < w / 5; i++) p.Dot(x + 1 + i * 5.4f, y + h - 3 - i % 2 * 2, 2.4f, i % 2 == 0 ? Coral : Pink);
        p.Form(Pen.Round(x - 4, y + h, w + 8, 7, 2), DarkWood, 1.5f);

        // Round at the top and square at the foot. The radius is capped at half the width so that
        // the two corner curves meet in the middle instead of crossing; Detach hands the finished
        // path to the caller.
        static SKPath Frame(float x, float y, float w, float h, float r)
        {
            using var b = new SKPathBuilder();
            b.MoveTo(x, y + h);
            b.LineTo(x, y + r);
            b.QuadTo(x, y, x + Math.Min(r, w / 2), y);
            b.LineTo(x + w - Math.Min(r, w / 2), y);
            b.QuadTo(x + w, y, x + w, y + r);
            b.LineTo(x + w, y + h);
            b.Close();
            return b.Detach();
        }
    }

    public static void Door(Pen p, float x, float w, float h, SKColor c, SKColor frame, bool pane = true)
    {
        p.Fill(Pen.Round(x - 5, -h - 5, w + 10, h + 8, w / 2), Shade(frame, 0.4f));
        p.Fill(Pen.Round(x - 4, -h - 5, w + 8, h + 8, w / 2), Light(frame, 0.3f));
        using var leaf = Pen.Round(x, -h, w, h + 8, w / 2 - 2);
        // The leaf is made 8 taller than h and cut off here at y = 0, so that its lower rounding
        // vanishes and it stands square on the ground.
        p.Clip(Pen.Round(x - 6, -h - 8, w + 12, h + 8, 0), () =>
        {
            p.Form(leaf, c, 2);
            p.Line(x + w / 2, -h + 4, x + w / 2, 0, Fade(Shade(c, 0.9f), 0.5f), 1.4f);
            if (pane) p.Fill(Pen.Oval(x + w / 2, -h * 0.66f, w * 0.25f, w * 0.28f), Light(Lamp, 0.3f), Lamp);
        });
        p.Dot(x + w - 4.5f, -h * 0.4f, 2, Sun);
        p.Form(Pen.Round(x - 7, -3, w + 14, 5, 1.5f), Stone, 1);
    }

    /// <summary>An awning on a left or right wall; (x, y) as for that wall, z is where it leaves the wall.</summary>
    public static void Awning(Iso i, bool left, float x, float y, float z, float w, SKColor c, SKColor second, float reach = 24, float drop = 14)
    {
        var p = i.Pen;
        // The outer edge of the cloth: a left wall pushes it out along y, a right wall along x,
        // and it hangs lower than the line on the wall by drop.
        float ox = left ? x : x + reach, oy = left ? y + reach : y, low = z - drop;
        SKPoint o = Iso.At(ox, oy, low), top = Iso.At(x, y, z);
        float slope = left ? Iso.Tilt : -Iso.Tilt, tone = left ? 0 : 0.35f, before = p.Tone;
        p.Tone = tone;
        // Maps x along the wall and y across the cloth: y = 0 is the outer edge and y = -1 lands
        // on top, the line at the wall. That is why the stripes below are 1 high whatever the
        // reach.
        p.On(new SKMatrix(1, o.X - top.X, o.X, slope, o.Y - top.Y, o.Y, 0, 0, 1), () =>
        {
            // Stripes of about 11, but at least three: w = 60 gives 5 of 12. Valance repeats this
            // sum so that its scallops line up with them, so both must change together.
            int n = Math.Max(3, (int)MathF.Round(w / 11));
            float s = w / n;
            for (int k = 0; k < n; k++)
            {
                var t = k % 2 == 0 ? c : second;
                p.Fill(Pen.Round(k * s, -1, s + 0.4f, 1, 0), Light(t, 0.25f), t);
            }
        });
        void Valance(Pen q)
        {
            int n = Math.Max(3, (int)MathF.Round(w / 11));
            float s = w / n;
            for (int k = 0; k < n; k++)
            {
                q.Fill(Pen.Round(k * s, -3, s, 11, s / 2), Shade(k % 2 == 0 ? c : second, 0.16f));
                q.Fill(Pen.Round(k * s, -1, s, 3, 0), Shade(k % 2 == 0 ? c : second, 0.05f));
            }
            q.Line(0, -1, w, -1, Fade(White, 0.7f), 1.6f);
        }
        // Tone belongs to the shared pen, so it is put back before the valance and whatever is
        // drawn next.
        p.Tone = before;
        if (left) i.Left(ox, oy, low, Valance); else i.Right(ox, oy, low, Valance);
    }

    // ---- in the yard and in the street ---------------------------------------------------------------------------

    public static void Contact(Iso i, float x, float y, float r) => i.Upright(x, y, 0, p =>
    {
        // Shifted right by about a third of r, so the shadow shows on one side of the thing
        // standing on it. Call this before drawing that thing, or the shadow covers its foot.
        p.Soft(r * 0.35f, 0, r * 1.15f, r * 0.5f, Fade(Ink, 0.33f), 2.5f);
    });

    /// <summary>What the town is proud of. Lies flat; the sky shows in it.</summary>
    public static void Puddle(Iso i, float x, float y, float rx, float ry, SKColor? sky = null) => i.Upright(x, y, 0, p =>
    {
        var c = sky ?? Light(Sky, 0.42f);
        using var main = Pen.Oval(0, 0, rx * 1.25f, ry * 0.8f);
        using var left = Pen.Oval(-rx * 0.8f, ry * 0.3f, rx * 0.6f, ry * 0.42f);
        using var right = Pen.Oval(rx * 0.85f, -ry * 0.28f, rx * 0.55f, ry * 0.4f);
        using var two = Pen.Join(main, left);
        using var pool = Pen.Join(two, right);
        p.Stroke(pool, Fade(Shade(Sand, 0.5f), 0.4f), 5);
        p.Fill(pool, Shade(c, 0.28f), c);
        p.Clip(pool, () =>
        {
            using var down = Pen.Moved(pool, 1.5f, 3.5f);
            // The pool minus a copy moved down and right leaves a thin dark bank along the upper
            // left. Op can return null, hence the test.
            using var bank = pool.Op(down, SKPathOp.Difference);
            if (bank != null) p.Fill(bank, Fade(Shade(Navy, 0.3f), 0.35f));
            p.Stroke(FormattableString.Invariant($"M{-rx * 0.7f} {ry * 0.1f}q{rx * 0.5f} {-ry * 0.34f} {rx} 0M{rx * 0.1f} {ry * 0.42f}h{rx * 0.5f}"),
                Fade(White, 0.85f), 2.8f);
        });
    });

    public static void Tree(Iso i, float x, float y, float s = 1, SKColor? leaf = null, SKColor? fruit = null) => i.Upright(x, y, 0, p =>
    {
        var c = leaf ?? Leaf;
        p.Form("M-5 0q3-12 1-32h9q-2 20 2 32q-6 4-12 0z", DarkWood, 2.5f);
        p.Ball(13, -40, 19, 17, Shade(c, 0.14f));
        p.Ball(-14, -42, 20, 18, c);
        p.Ball(1, -60, 23, 22, Light(c, 0.1f));
        p.Stroke("M-14-66q4-9 13-10M-26-44q2-6 7-8M-2-44q5 5 11 3M10-32q5 3 9 0", Fade(Light(c, 0.7f), 0.75f), 2.6f);
        if (fruit is { } f)
            foreach (var (fx, fy) in new[] { (-18, -38), (6, -52), (16, -36), (-6, -68), (-3, -34), (15, -64) })
                p.Ball(fx, fy, 4.6f, 4.6f, f);
    }, s);

    public static void PineTree(Iso i, float x, float y, float s = 1) => i.Upright(x, y, 0, p =>
    {
        p.Form("M-4 0v-16h8v16q-4 2-8 0z", DarkWood, 2);
        p.Form("M0-58q16 20 27 42q-27 14-54 0q11-22 27-42z", Pine, 5);
        p.Form("M0-78q13 18 22 36q-22 11-44 0q9-18 22-36z", Light(Pine, 0.1f), 5);
        p.Form("M0-96q9 14 16 28q-16 9-32 0q7-14 16-28z", Light(Pine, 0.2f), 4);
    }, s);


    public static void Bush(Iso i, float x, float y, float s = 1, SKColor? flower = null) => i.Upright(x, y, 0, p =>
    {
        p.Ball(11, -7, 11, 9, Shade(Leaf, 0.12f));
        p.Ball(-10, -8, 12, 10, Leaf);
        p.Ball(0, -13, 12, 11, Light(Leaf, 0.14f));
        if (flower is { } f)
            foreach (var (fx, fy) in new[] { (-12, -11), (0, -18), (10, -10), (-2, -6), (6, -14) })
            {
                p.Dot(fx, fy, 3.2f, f);
                p.Dot(fx, fy, 1.2f, Sun);
            }
    }, s);

    public static void LampPost(Iso i, float x, float y) => i.Upright(x, y, 0, p =>
    {
        p.Form("M-7 0q2-6 4-7l1-42h4l1 42q2 1 4 7q-7 3-14 0z", Navy, 1.6f);
        p.Form("M-8-66h16l-3 17h-10z", Light(Lamp, 0.3f), 2);
        p.Form("M-11-65q3-9 11-11q8 2 11 11z", Navy, 2);
        p.Dot(0, -77, 2.6f, Sun);
    });

    public static void Barrel(Iso i, float x, float y, SKColor? inside = null, float z = 0)
    {
        // Two drums meeting at z + 11 make the belly: the radius widens from 11 to 12.5 and
        // narrows back to 11.
        i.Drum(x, y, z, 11, 11, Wood, 12.5f);
        i.Drum(x, y, z + 11, 12.5f, 10, Wood, 11, inside ?? Light(Wood, 0.4f));
        var o = Iso.At(x, y, z);
        // Hoops are drawn on the screen rather than in space; 11.7 is about the barrel's radius at
        // these heights, 11 + 1.5 * 5 / 11 for the lower one.
        foreach (var h in new[] { 5f, 17f })
            i.Pen.Stroke(FormattableString.Invariant($"M{o.X - 11.7f} {o.Y - h}A12 6 0 0 0 {o.X + 11.7f} {o.Y - h}"), Shade(Stone, 0.7f), 2.4f);
    }

    public static void Crate(Iso i, float x, float y, float s, SKColor? goods = null, float z = 0)
    {
        i.Box(x, y, z, s, s, s * 0.62f, Light(Wood, 0.15f), Materials.Planks, Shade(Wood, 0.7f));
        if (goods is not { } g) return;
        // Nine pieces, back to front, at 0.2, 0.5 and 0.8 of the side; the middle one is raised by
        // 4 to heap the load.
        for (int a = 0; a < 3; a++)
            for (int b = 0; b < 3; b++)
            {
                var o = Iso.At(x + s * (0.2f + a * 0.3f), y + s * (0.2f + b * 0.3f), z + s * 0.68f + (a == 1 && b == 1 ? 4 : 0));
                i.Pen.Ball(o.X, o.Y, s * 0.2f, s * 0.18f, g);
            }
    }

    public static void Parasol(Iso i, float x, float y, SKColor c, SKColor second)
    {
        i.Drum(x, y, 14, 19, 3, White, 19, Light(Wood, 0.4f));
        i.Upright(x, y, 0, p =>
        {
            p.Line(0, 0, 0, -52, White, 3.4f);
            using var shade = Pen.Svg("M-36-42Q-26-70 0-74Q26-70 36-42Q0-26-36-42z");
            p.Form(shade, c, 4);
            p.Clip(shade, () =>
            {
                p.Fill("M0-74Q-20-60-22-32L-6-30Q-6-60 0-74zM0-74Q14-60 14-32L30-34Q24-62 0-74z", second);
                p.Fill("M20-74Q30-50 18-26h30v-50z", Fade(Shade(c, 0.9f), 0.25f));
            });
            p.Dot(0, -75, 3.4f, Sun);
        });
    }

    public static void Flag(Iso i, float x, float y, float z, SKColor c, float pole = 34) => i.Upright(x, y, z, p =>
    {
        p.Line(0, 0, 0, -pole, White, 2.8f);
        p.Form(FormattableString.Invariant($"M1 {-pole}q8-5 15 0t14 0l-5 8l5 8q-7 5-14 0t-15 0z"), c, 2);
        p.Dot(0, -pole - 2, 3, Sun);
    });

    /// <summary>A line of pennants between two points in the air.</summary>
    public static void Bunting(Iso i, SKPoint a, SKPoint b, float sag = 14)
    {
        var p = i.Pen;
        SKColor[] colours = [Coral, Sun, Sky, White, Green];
        // One pennant for each full 13 units: points 130 apart get ten, and less than 13 gives
        // none, in which case the loop does not run and nothing is divided by n.
        int n = (int)(SKPoint.Distance(a, b) / 13);
        // A parabola added to the straight line: nothing at the ends and the full sag at t = 0.5,
        // where 4 * 0.5 * 0.5 = 1.
        SKPoint At(float t) => new(a.X + (b.X - a.X) * t, a.Y + (b.Y - a.Y) * t + sag * 4 * t * (1 - t));
        for (int k = 0; k < n; k++)
        {
            SKPoint s = At((float)k / n), e = At((k + 1f) / n);
            p.Line(s.X, s.Y, e.X, e.Y, White, 1.6f);
            p.Fill(Pen.Poly(new(s.X + 1, s.Y), new(e.X - 1, e.Y), new((s.X + e.X) / 2, (s.Y + e.Y) / 2 + 12)), colours[k % colours.Length]);
        }
    }

    public static void Steam(Iso i, float x, float y, float z, float s = 1) => i.Upright(x, y, z, p =>
    {
        p.Soft(2, -8, 7, 6, Fade(White, 0.85f), 2);
        p.Soft(9, -22, 10, 8, Fade(White, 0.7f), 3);
        p.Soft(20, -39, 13, 10, Fade(White, 0.45f), 4);
    }, s);

    /// <summary>A wooden boat along the x axis, bow to the lower right.</summary>
    public static void Boat(Iso i, float x, float y, float length, float beam, float height, SKColor c, float z = 0)
    {
        const int N = 14;
        SKPoint Rim(int k, int side)
        {
            // Half the beam at t, from stern to bow: about two thirds of the full half width at t
            // = 0, widest near t = 0.4, and a point at t = 1. There the sine can come out just
            // below zero in floats, and a fractional power of that is NaN, which Max prevents.
            float t = k / (float)N, b = beam / 2 * MathF.Pow(Math.Max(0, MathF.Sin(MathF.PI * (0.16f + t * 0.84f))), 0.55f);
            // The rim rises towards both ends: 1.04 of height at the stern, 0.85 at t = 0.4 and
            // 1.28 at the bow.
            return Iso.At(x + t * length, y + b * side, z + height * (0.85f + 0.5f * (t - 0.4f) * (t - 0.4f) * 2.4f));
        }
        SKPoint Keel(int k)
        {
            float t = k / (float)N, b = beam * 0.22f * MathF.Sin(MathF.PI * (0.16f + t * 0.84f));
            return Iso.At(x + length * (0.07f + t * 0.8f), y + b, z);
        }
        // near runs from stern to bow, far and keel run back, so that near joined to either walks
        // once around the shape; without Reverse the outline would cross itself.
        var near = Enumerable.Range(0, N + 1).Select(k => Rim(k, 1)).ToArray();
        var far = Enumerable.Range(0, N + 1).Select(k => Rim(k, -1)).Reverse().ToArray();
        var keel = Enumerable.Range(0, N + 1).Select(Keel).Reverse().ToArray();
        var p = i.Pen;
        using var hull = Pen.Poly([.. near, .. keel]);
        using var rim = Pen.Poly([.. near, .. far]);
        using var all = Pen.Join(hull, rim);
        p.Form(all, c, 4);
        p.Clip(hull, () =>
        {
            // Plank lines at fifths of the way from rim to keel, the first one white and thicker.
            // k + 1 reaches N, the last of the 15 points in near.
            for (int row = 1; row < 5; row++)
                for (int k = 0; k < N; k++)
                {
                    SKPoint a = Along(k, row / 5f), b = Along(k + 1, row / 5f);
                    p.Line(a.X, a.Y, b.X, b.Y, row == 1 ? White : Fade(Shade(c, 0.8f), 0.5f), row == 1 ? 3.4f : 1.5f);
                }
        });
        p.Fill(rim, Shade(DarkWood, 0.35f), Wood);
        p.Stroke(rim, Light(Wood, 0.45f), 3.6f);

        SKPoint Along(int k, float t)
        {
            SKPoint a = near[k], b = Keel(k);
            return new(a.X + (b.X - a.X) * t, a.Y + (b.Y - a.Y) * t);
        }
    }
}
