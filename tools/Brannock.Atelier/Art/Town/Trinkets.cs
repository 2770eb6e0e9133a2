/*
 * Draws small motifs from path data, each in its own coordinates with y growing downwards, so that
 * callers place, turn and scale them through Pen.At. Parts are painted in the order of the calls,
 * and many methods rely on a later shape to hide the end of an earlier one. Larger motifs borrow
 * smaller ones: Cloud and Moon use Face, Diver uses Drop, and Arc takes its colours from Rainbow.
 * No method keeps anything between calls, so the same arguments give the same picture.
 */
using SkiaSharp;
using static Brannock.Atelier.Art.Palette;

namespace Brannock.Atelier.Art;

internal enum Mood { None, Asleep, Merry, Singing, Cross }

/// <summary>
/// What Brannock is made of besides houses: clouds, socks, umbrellas, balloons, snails. All are drawn upright around the
/// origin, without an outline, and turn up on roofs, in yards and in emblems alike.
/// </summary>
internal static class Trinkets
{
    /// <summary>Eyes and mouth for whatever deserves a face; about 30 wide.</summary>
    public static void Face(Pen p, Mood mood, float s = 1, SKColor? cheeks = null) => p.At(0, 0, s, () =>
    {
        // Leaves before the cheeks are painted, so Cloud and Moon can pass their mood on without a
        // check.
        if (mood == Mood.None) return;
        p.Soft(-13, 4, 4.5f, 3, Fade(cheeks ?? Pink, 0.85f), 1);
        p.Soft(13, 4, 4.5f, 3, Fade(cheeks ?? Pink, 0.85f), 1);
        switch (mood)
        {
            case Mood.Asleep:
                p.Stroke("M-12-2q4 4 8 0M4-2q4 4 8 0", Ink, 2.2f);
                p.Stroke("M-3 6q3 2.5 6 0", Ink, 2);
                break;
            case Mood.Singing:
                p.Stroke("M-13-1q4-5 8 0M5-1q4-5 8 0", Ink, 2.2f);
                p.Fill(Pen.Oval(0, 7, 4, 5), Shade(Coral, 0.8f));
                p.Fill(Pen.Oval(0, 9.5f, 2.6f, 2), Pink);
                break;
            // Merry and Cross share the open eyes and part ways at the brows and mouth.
            default:
                p.Fill(Pen.Oval(-8, -1, 2.3f, 3.1f), Ink);
                p.Fill(Pen.Oval(8, -1, 2.3f, 3.1f), Ink);
                p.Dot(-8.7f, -2.3f, 0.9f, White);
                p.Dot(7.3f, -2.3f, 0.9f, White);
                if (mood == Mood.Cross) { p.Stroke("M-13-7l7 3M13-7l-7 3", Ink, 2.2f); p.Stroke("M-4 8q4-4 8 0", Ink, 2.2f); }
                else p.Fill("M-5 4q5 2 10 0q-1 6-5 6t-5-6z", Shade(Coral, 0.8f));
                break;
        }
    });

    /// <summary>84 wide, its belly at y 12.</summary>
    public static void Cloud(Pen p, SKColor c, Mood mood = Mood.None)
    {
        p.Form("M-30 12c-10 0-14-7-12-13c1-7 8-10 13-9c1-10 10-17 20-15c5-8 22-8 27 2c9-3 19 4 18 13c7 1 10 8 7 14c-2 6-8 8-14 8z", c, 5);
        p.Stroke("M-27-7q0-5 4-8M-7-21q4-5 10-5M21-20q6-1 9 4", Fade(White, 0.9f), 2.6f);
        p.Stroke("M-30 3q5 4 11 1M16 5q6 4 12-1", Fade(Shade(c, 0.5f), 0.45f), 2.4f);
        p.At(1, -4, 1, () => Face(p, mood));
    }

    public static void Drop(Pen p, float s, SKColor? colour = null) => p.At(0, 0, s, () =>
    {
        p.Form("M0-12q9 11 9 17a9 9 0 0 1-18 0q0-6 9-17z", colour ?? Sky, 2);
        p.Stroke("M-5 5q0 4 4 5", Fade(White, 0.9f), 1.8f);
    });

    /// <summary>Ten points, if anybody can get him out; 72 wide, in water that lies at the origin.</summary>
    public static void Diver(Pen p)
    {
        // Both legs are the same shape, turned by -16 and 16 degrees but not mirrored, so the feet
        // point the same way. The splash is painted afterwards and covers their lower ends.
        foreach (int k in new[] { -1, 1 })
            p.At(k * 8, -8, 1, () =>
            {
                p.Form("M-6 4v-24h12v24z", Navy, 1.5f);
                p.Form("M-7-17h14v-15q4-9-3-12l-14-3q-4 3-1 9l4 5z", Sun, 2.2f);
                p.Form("M-7-21h14v5h-14z", Coral, 1);
            }, k * 16);
        p.Form("M-30 2q0-12-5-20q13 3 17 12q2-9 8-13q4 6 10 10q5-5 10-12q5 6 8 14q5-8 16-12q-4 9-4 21q-30 10-60 0z", Light(Sky, 0.4f), 3);
        p.Stroke("M-18 0q18 6 36 0", Fade(White, 0.9f), 2.6f);
        p.At(-36, -30, 0.5f, () => Drop(p, 1, Light(Sky, 0.3f)), -24);
        p.At(36, -34, 0.6f, () => Drop(p, 1, Light(Sky, 0.3f)), 20);
    }

    public static void Note(Pen p, SKColor c, bool pair = false)
    {
        if (pair)
        {
            // The beam rises to the right, so the right stem and head sit 4 higher than the left
            // ones.
            p.Form("M-9-20l22-5v7l-22 5z", c, 1);
            p.Line(-7.5f, -18, -7.5f, 3, c, 3);
            p.Line(11.5f, -22, 11.5f, -1, c, 3);
            p.Ball(-11, 3, 5.6f, 4.4f, c);
            p.Ball(8, -1, 5.6f, 4.4f, c);
            return;
        }
        p.Line(3, 4, 3, -18, c, 3);
        p.Form("M2-20q2 6 9 8t1 12q1-7-4-8t-6-2z", c, 1);
        p.Ball(-1, 4, 5.8f, 4.6f, c);
    }

    /// <summary>The roof of an open umbrella; the origin is the middle of its rim, seen as the ground is.</summary>
    public static void Canopy(Pen p, float r, float h, SKColor c, SKColor second, int gores = 6)
    {
        // The dark underside goes first, because the gores cover only the near half of the rim and
        // leave it visible behind them.
        p.Fill(Pen.Oval(0, 0, r * 0.95f, r * 0.95f * Iso.Tilt), Shade(c, 1));
        // Follows the near half of the rim from right to left: with 6 gores Tip(0) is at r, 0,
        // Tip(3) is the lowest point in the middle and Tip(6) is at -r, 0. Half steps serve to
        // bend the hem between two tips.
        SKPoint Tip(float k) => new(r * MathF.Cos(MathF.PI * k / gores), r * Iso.Tilt * MathF.Sin(MathF.PI * k / gores) * 0.94f);
        for (int k = 0; k < gores; k++)
        {
            SKPoint a = Tip(k), b = Tip(k + 1), m = Tip(k + 0.5f);
            // Runs from the top at -h to a, along the hem to b and back up. Invariant keeps the
            // decimal point; a culture with decimal commas would spoil the numbers in the path.
            using var gore = Pen.Svg(FormattableString.Invariant(
                $"M0 {-h}Q{a.X * 0.78f} {a.Y * 0.6f - h * 0.98f} {a.X} {a.Y}Q{m.X * 0.9f} {m.Y * 0.84f - h * 0.05f} {b.X} {b.Y}Q{b.X * 0.78f} {b.Y * 0.6f - h * 0.98f} 0 {-h}z"));
            // The shade fades from right to left: with 6 gores it is 0.34, 0.27, 0.2, 0.13, 0.06
            // and 0, where Max holds the last one, which would be -0.01.
            var tone = Shade(k % 2 == 0 ? c : second, Math.Max(0, 0.34f - k * 0.42f / gores));
            p.Fill(gore, Light(tone, 0.2f), Shade(tone, 0.16f));
            p.Stroke(gore, Fade(Shade(c, 0.8f), 0.35f), 1.2f);
            p.Stroke(FormattableString.Invariant($"M{a.X} {a.Y}Q{m.X * 0.9f} {m.Y * 0.84f - h * 0.05f} {b.X} {b.Y}"),
                Fade(Light(tone, 0.8f), 0.8f), 2.2f);
        }
        p.Stroke(FormattableString.Invariant($"M{-r * 0.72f} {-h * 0.42f}Q{-r * 0.5f} {-h * 0.86f} {-r * 0.18f} {-h * 0.93f}"),
            Fade(White, 0.75f), r * 0.055f);
        p.Form(Pen.Round(-2.4f, -h - 11, 4.8f, 13, 2.4f), Sun, 1);
    }

    /// <summary>A closed umbrella with its handle up, as it stands in a stand; 62 high.</summary>
    public static void Furled(Pen p, SKColor c, bool bandage = false)
    {
        // The hook comes first, so the cloth hides its lower end. The tip lies at y 2, next to the
        // origin, so a caller's angle tilts the umbrella about its tip.
        p.Stroke("M0-44v-10q0-8 7-8t6 6", Shade(Wood, 0.2f), 4.4f);
        p.Form("M0 2q-10-22-9-44q9-5 18 0q1 22-9 44z", c, 3);
        p.Stroke("M-3-41q-1 20 2 36M4-42q1 18-2 34", Fade(Shade(c, 0.8f), 0.5f), 1.6f);
        if (!bandage) return;
        p.Form("M-10-32q10 5 20-2v8q-10 6-19 1z", White, 1.2f);
        p.Form("M-8-18q8 3 15-1l-2 7q-5 2-11 1z", White, 1.2f);
    }

    /// <summary>Two crossed strips of sticking plaster.</summary>
    public static void Patch(Pen p, float s = 1) => p.At(0, 0, s, () =>
    {
        // The second strip lies across the first and covers its pad, so one pad is seen.
        foreach (int d in new[] { 45, -45 })
            p.At(0, 0, 1, () =>
            {
                p.Form(Pen.Round(-19, -6.5f, 38, 13, 6.5f), Mix(Plaster, Orange, 0.22f), 2);
                p.Fill(Pen.Round(-6, -4.5f, 12, 9, 2), Light(Plaster, 0.3f));
                foreach (int k in new[] { -13, 13 }) { p.Dot(k - 2, -1.5f, 1, Wood); p.Dot(k + 2, 1.5f, 1, Wood); }
            }, d);
    });

    public static void Balloon(Pen p, SKColor c, float r = 15)
    {
        // Lengths are multiples of r. With 15 the skin reaches from -18 to 18, the outline is 3.3
        // wide and the knot ends at 21.3.
        p.Form(FormattableString.Invariant($"M0 {r * 1.2f}C{-r * 0.75f} {r * 0.85f} {-r} {r * 0.2f} {-r} {-r * 0.2f}A{r} {r} 0 0 1 {r} {-r * 0.2f}C{r} {r * 0.2f} {r * 0.75f} {r * 0.85f} 0 {r * 1.2f}z"), c, r * 0.22f);
        p.Form(FormattableString.Invariant($"M{-r * 0.2f} {r * 1.42f}L0 {r * 1.12f}L{r * 0.2f} {r * 1.42f}z"), Shade(c, 0.2f), 1);
        p.Fill(Pen.Oval(-r * 0.4f, -r * 0.55f, r * 0.2f, r * 0.3f), Fade(White, 0.8f));
    }

    /// <summary>Hangs from the origin, 40 long, toe to the left.</summary>
    public static void Sock(Pen p, SKColor c, SKColor second)
    {
        using var sock = Pen.Svg("M-8 0h16l1 22q0 5-5 8l-13 9q-8 5-13-1q-4-7 3-11l11-8z");
        p.Form(sock, c, 2.5f);
        // The clip trims bands, toe and heel to the sock, so they can be plain shapes that reach
        // past its edge.
        p.Clip(sock, () =>
        {
            p.Fill(Pen.Round(-10, -1, 22, 6, 0), second);
            p.Fill(Pen.Round(-10, 9.5f, 22, 5, 0), second);
            p.Fill(Pen.Oval(-20, 36, 9, 9), second);
            p.Fill(Pen.Oval(10, 26, 7, 6), second);
            p.Stroke("M7 2v20q0 4-4 7", Fade(Shade(c, 0.9f), 0.35f), 4);
        });
    }

    /// <summary>Creeps to the left; 52 long. <paramref name="pips"/> on the shell tell the runners apart.</summary>
    public static void Snail(Pen p, SKColor shell, int pips = 0, Mood mood = Mood.Merry)
    {
        var body = Mix(Sand, Orange, 0.16f);
        p.Stroke("M-19-12l-4-13M-13-13l2-13", body, 4);
        p.Form("M27 1q-6-6-14-6h-18l-3-11q-2-6-9-6t-9 7q-1 6 2 11q3 6 10 6h34q6 1 7-1z", body, 3);
        p.Ball(-23, -26, 3.8f, 3.8f, White);
        p.Ball(-11, -27, 3.8f, 3.8f, White);
        p.Dot(-24, -26, 1.8f, Ink);
        p.Dot(-12, -27, 1.8f, Ink);
        // Only None makes a difference here: it takes the mouth away, and the other moods share
        // this one.
        if (mood != Mood.None) p.Stroke("M-23-9q3 3 6 1", Ink, 1.8f);
        p.Ball(5, -15, 16, 15, shell);
        p.Stroke("M5-15q3-3 6 0t-1 8t-12-1t1-15t17 3", Fade(Shade(shell, 0.9f), 0.6f), 2.4f);
        if (pips == 0) return;
        p.Dot(3, -15, 9, White);
        // Taking off (pips - 1) / 2f centres the row: two pips stand at x 0.5 and 5.5, and
        // whole-number division would push them to one side. Three make a triangle at -2, 3 and 8,
        // the middle one 5 higher.
        for (int k = 0; k < pips; k++) p.Dot(3 + (k - (pips - 1) / 2f) * 5, -15 + (pips == 3 ? (k % 2 == 0 ? 2 : -3) : 0), 2.1f, Ink);
    }

    public static void Cup(Pen p, SKColor c)
    {
        // The handle is painted before the cup, which hides where it joins.
        p.Stroke("M8-7q8-2 7 3t-8 4", c, 2.6f);
        p.Form("M-10-9h20q0 12-6 14q-4 2-8 0q-6-2-6-14z", c, 2);
        p.Fill(Pen.Oval(0, -9, 10, 3.6f), Light(c, 0.6f));
        p.Fill(Pen.Oval(0, -8.5f, 7.5f, 2.4f), Mix(Wood, Coral, 0.3f));
    }

    /// <summary>A pale letter with a heart on its flap; 40 wide.</summary>
    public static void Letter(Pen p)
    {
        p.Form(Pen.Round(-20, -14, 40, 28, 4), White, 2);
        p.Stroke("M-18-11L0 3L18-11", Shade(PaperDark, 0.35f), 2.2f);
        // A round seal, set over the point of the flap at 0, 3.
        p.Ball(0, 2, 5.5f, 5.5f, Coral);
    }

    public static void Bolt(Pen p, SKColor c) => p.Form("M4-22l-15 24h9l-5 20l18-26h-10l8-18z", c, 2);

    public static void Bread(Pen p)
    {
        var crust = Mix(Orange, Wood, 0.55f);
        p.Form("M-31 12c-2-8 2-14 8-17c2-8 10-14 23-14s21 6 23 14c6 3 10 9 8 17c-2 7-12 7-15 2c-4-5-10-7-16-7s-12 2-16 7c-3 5-13 5-15-2z", crust, 5);
        p.Stroke("M-13-12q-6 6-7 15M-3-17q-4 8-3 16M9-17q4 8 3 16M18-10q5 6 5 13", Fade(Shade(crust, 0.8f), 0.6f), 2.6f);
        p.Stroke("M-9-13q2-3 5-3M-22-2q2-4 5-5", Fade(Glow, 0.9f), 3);
    }

    public static void Anchor(Pen p)
    {
        // The lines are stroked twice, 13 wide in Ink and then 8 in Sky, which leaves a border of
        // 2.5 on either side. The ring follows in the same way and covers the top of the shank.
        p.Stroke("M0-14v36M-13-7h26M-24 6c2 14 12 19 24 19s22-5 24-19", Ink, 13);
        p.Stroke("M0-14v36M-13-7h26M-24 6c2 14 12 19 24 19s22-5 24-19", Sky, 8);
        p.Stroke("M-1.5-12v32M-23 8c3 10 9 14 18 15", Fade(White, 0.7f), 2.4f);
        p.Stroke(Pen.Oval(0, -21, 7, 7), Ink, 10);
        p.Stroke(Pen.Oval(0, -21, 7, 7), Sun, 5.5f);
    }

    /// <summary>Bands of the rainbow, outermost first.</summary>
    public static readonly SKColor[] Rainbow = [Coral, Orange, Sun, Green, Sky, Berry];

    /// <summary>A rainbow along any curve: the middle of its bands follows the path.</summary>
    public static void Arc(Pen p, Func<float, SKPoint> at, float band)
    {
        const int N = 40;
        for (int b = 0; b < Rainbow.Length; b++)
        {
            using var line = new SKPathBuilder();
            for (int k = 0; k <= N; k++)
            {
                // n and o lie 0.01 ahead and behind and give the direction; at the ends they are
                // held within 0 to 1, so it comes from one side only. The curve must move in that
                // stretch, or len is zero.
                SKPoint q = at(k / (float)N), n = at(Math.Min(1, k / (float)N + 0.01f)), o = at(Math.Max(0, k / (float)N - 0.01f));
                // 2.5 centres six bands on the path, with offsets from 2.5 bands down to -2.5. It
                // has to change along with the number of colours in Rainbow.
                float dx = n.X - o.X, dy = n.Y - o.Y, len = MathF.Sqrt(dx * dx + dy * dy), off = (2.5f - b) * band;
                // Steps along the normal (dy, -dx) / len. On a curve from left to right a positive
                // offset goes up, which puts the first colour on the outside of an arch.
                var v = new SKPoint(q.X + dy / len * off, q.Y - dx / len * off);
                if (k == 0) line.MoveTo(v); else line.LineTo(v);
            }
            using var path = line.Detach();
            // The extra 0.8 in the width makes neighbouring bands overlap, so that no gap shows
            // between them.
            using var paint = new SKPaint
            {
                Color = Light(Rainbow[b], 0.15f), IsAntialias = true, IsStroke = true, StrokeWidth = band + 0.8f,
                StrokeCap = SKStrokeCap.Butt, StrokeJoin = SKStrokeJoin.Round
            };
            p.Canvas.DrawPath(path, paint);
        }
    }

    /// <summary>A croissant that is also a moon, horns to the right; about 2 r high.</summary>
    public static void Moon(Pen p, float r, Mood mood = Mood.Asleep) => p.At(0, 0, r / 50, () =>
    {
        // The shapes are made for r 50 and scaled by r / 50 as a whole, with outline and face.
        var crust = Mix(Orange, Wood, 0.4f);
        using var moon = Pen.Svg("M26-48C-14-56-48-34-48 2C-48 36-14 56 26 46C34 44 34 36 26 33C4 26-6 16-6 0C-6-18 6-28 26-35C34-38 34-46 26-48z");
        p.Form(moon, crust, 8);
        p.Clip(moon, () =>
        {
            p.Fill("M-60-6L-20-2L-14-20L-50-40zM-60 10L-18 8L-8 26L-40 50z", Fade(Light(crust, 0.45f), 0.55f));
            p.Stroke("M-8-56Q-8-34 6-26M-42-38Q-24-26-12-16M-54 0Q-30-4-4 0M-40 38Q-24 24-10 14M-6 56Q-8 34 6 24",
                Fade(Shade(crust, 0.85f), 0.6f), 4);
            p.Stroke("M-20-44Q-40-32-43-8M8-49Q0-50-6-49", Fade(Glow, 0.85f), 5);
        });
        p.At(-27, 6, 1.05f, () => Face(p, mood));
    });

    /// <summary>A ball of mirrors; the bright facets are those that change when it turns.</summary>
    public static void MirrorBall(Pen p, float r, int turn = 0)
    {
        using var ball = Pen.Oval(0, 0, r, r);
        p.Form(ball, Mix(Stone, Sky, 0.35f), r * 0.22f);
        p.Clip(ball, () =>
        {
            // The seed depends on turn alone, so a turn gives the same facets each time. Next is
            // called once for each facet in a fixed order; one more call in between would recolour
            // those that follow.
            var rnd = new Random(5 + turn);
            for (int row = -4; row < 4; row++)
            {
                // Sines of 22.5 degree steps make the facets narrower towards the edge, as on a
                // sphere: row 0 reaches from 0 to 0.38 r, row 3 from 0.92 r to r. w is half the
                // width at the middle of the row, 0.98 r and 0.2 r.
                float y0 = MathF.Sin(row * MathF.PI / 8) * r, y1 = MathF.Sin((row + 1) * MathF.PI / 8) * r,
                    w = r * MathF.Cos((row + 0.5f) * MathF.PI / 8);
                for (int col = -4; col < 4; col++)
                {
                    float x0 = MathF.Sin(col * MathF.PI / 8) * w, x1 = MathF.Sin((col + 1) * MathF.PI / 8) * w;
                    int n = rnd.Next(9);
                    // 0 to 4 are the bright facets and 5 to 8 plain stone, so on average four in
                    // nine stay dull.
                    var c = n switch { 0 => White, 1 => Pink, 2 => Light(Sky, 0.4f), 3 => Light(Sun, 0.3f), 4 => Mint, _ => Light(Stone, 0.35f) };
                    // Half a unit comes off each side, leaving seams 1 wide where the ball shows
                    // through.
                    p.Fill(Pen.Round(x0 + 0.5f, y0 + 0.5f, x1 - x0 - 1, y1 - y0 - 1, 0.8f), Fade(c, n < 5 ? 0.95f : 0.6f));
                }
            }
            p.Soft(r * 0.45f, r * 0.5f, r * 0.7f, r * 0.6f, Fade(Shade(Navy, 0.5f), 0.4f), r * 0.2f);
            p.Fill(Pen.Star(-r * 0.38f, -r * 0.4f, r * 0.42f, r * 0.08f, 4), White);
        });
    }
}
