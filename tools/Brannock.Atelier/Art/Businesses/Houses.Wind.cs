/*
 * Paints two businesses that grow over stages 0 to 2: a mill with socks on its sails, and a post
 * office that floats above its lot. Each method paints the still picture from back to front, so
 * later calls cover earlier ones, and hands the moving pieces to Moves, which keeps their
 * delegates in the Plot's Parts. Sizes come from By, and heights are stacked on one another, such
 * as hub on tower or roof on walls, so they have to change together. Lambdas inside loops take a
 * copy of the counter, because a for loop shares one variable between its rounds.
 */
using SkiaSharp;
using static Brannock.Atelier.Art.Palette;

namespace Brannock.Atelier.Art;

/// <summary>Those who live on wind: the sock dryer and the balloon post.</summary>
internal sealed partial record Business
{
    /// <summary>
    /// Indexed with % 8 all through SockDryer, so a change in length has to reach those divisors
    /// too.
    /// </summary>
    private static readonly SKColor[] SockColours = [Coral, Sun, Sky, Berry, Teal, Pink, Orange, Navy];

    private static void SockDryer(Plot a)
    {
        var (i, p) = (a.I, a.P);
        const float X = -24, Y = -30;
        float h = a.By(78, 124, 136), r0 = a.By(34, 48, 56), r1 = a.By(26, 34, 42);
        Props.Contact(i, X, Y, r0 + 8);
        p.Outlined(2.6f, () =>
        {
            if (a.Stage == 0)
            {
                // a post mill on a trestle
                foreach (var (tx, ty) in new[] { (-24, 0), (0, -24), (24, 0), (0, 24) })
                {
                    // The four legs meet at height 34, inside the body that starts at 30 and is
                    // painted next, so the joint is hidden.
                    SKPoint f = Iso.At(X + tx, Y + ty), t = Iso.At(X, Y, 34);
                    p.Line(f.X, f.Y, t.X, t.Y, DarkWood, 7);
                }
                i.Box(X - 25, Y - 25, 30, 50, 50, 52, Light(Wood, 0.25f), Materials.Boards);
                i.Left(X - 25, Y + 25, 30, q => { Props.Door(q, 6, 14, 28, Orange, White, false); Props.Window(q, 30, 16, 12, 14, White, true); });
                i.Right(X + 25, Y + 25, 30, q => Props.Window(q, 16, 18, 17, 16, White, true, true));
                i.Gable(X - 25, Y - 25, 82, 50, 50, 32, false, Orange, Light(Wood, 0.25f), null, White, 7);
            }
            else Tower();
        });
        // washing on its way up and down
        Props.Contact(i, 54, 40, 22);
        p.Outlined(2.2f, () => Basket(54, 40, a.By(0.9f, 1.1f, 1.35f)));
        if (a.Stage > 0) { Props.Contact(i, -46, 64, 20); p.Outlined(2.2f, () => Basket(-46, 64, 0.9f)); }
        Line(a.Stage == 2 ? 58 : 66, -74, a.Stage + 2);
        p.Outlined(2.2f, () => { Props.Bush(i, 78, 66, 0.7f, Pink); Props.Bush(i, -76, 20, 0.8f, White); });

        // On the post mill the hub sits at 76, just under the top of the body at 82; on the tower
        // it is 6 above the wall, at 130 or 142.
        float hub = a.Stage == 0 ? 76 : h + 6, arm = a.By(64, 84, 98);
        a.Moves("sails", X + r1 * 0.1f, Y + r1 + 8, hub, Motion.Spin(9), Motion.Spin(1.2f), q => Sails(q, a.Stage == 2 ? 6 : 4, arm));

        void Tower()
        {
            int bands = a.Stage == 1 ? 1 : 7;
            if (a.Stage == 2) // the foot of the sock, where the door is
                i.Upright(X, Y, 0, q =>
                {
                    // The foot is painted before the tower, which then covers the end where the
                    // two join. The path is disposed of when the lambda ends, so both the form and
                    // the clip have to use it in here.
                    using var foot = Pen.Svg("M-54-44q-40 22-52 46q-4 30 34 30q30 2 66-2z");
                    q.Form(foot, Coral, 8);
                    q.Clip(foot, () => q.Fill(Pen.Oval(-104, 16, 34, 34), Sun));
                });
            for (int k = 0; k < bands; k++)
            {
                var c = a.Stage == 1 ? Mix(Plaster, White, 0.4f) : k % 2 == 0 ? Coral : White;
                // Both radii lie on the line from r0 to r1, so neighbours meet: at stage 2 the
                // first band narrows from 56 to 54, the next from 54 to 52. The extra 1 in height
                // overlaps the band above and hides the seam.
                i.Drum(X, Y, k * h / bands, r0 + (r1 - r0) * k / bands, h / bands + 1, c, r0 + (r1 - r0) * (k + 1) / bands);
            }
            i.Upright(X, Y, 0, q =>
            {
                if (a.Stage == 2)
                {
                    for (int row = 0; row < 15; row++)
                        for (int k = -4; k <= 4; k++)
                        {
                            // t runs across the front of the tower, and the square root below
                            // follows its curve, so stitches in the middle hang lowest. Odd rows
                            // shift by half a step, which puts k = 4 at 0.9, where it is left out:
                            // nine stitches in even rows, eight in odd ones.
                            float t = (k + row % 2 * 0.5f) / 5f, rr = r0 + (r1 - r0) * row / 15f;
                            if (MathF.Abs(t) < 0.9f)
                                q.Stroke($"M{t * rr - 3:0.#} {rr * Iso.Tilt * MathF.Sqrt(1 - t * t) - row * h / 15 - 7:0.#}l3 4l3-4",
                                    Fade(Shade(Coral, 0.9f), 0.22f), 1.8f);
                        }
                    q.At(-70, 30, 1, () => Props.Door(q, -12, 24, 36, Teal, Sun));
                }
                else
                {
                    q.At(-8, r0 * 0.64f, 1, () => Props.Door(q, -11, 22, 36, Orange, Light(Stone, 0.3f)));
                    // The fixed seed puts the bricks in the same places on each drawing; one more
                    // call to Next in between would move those that follow.
                    var rnd = new Random(3);
                    for (int k = 0; k < 12; k++) q.Fill(Pen.Round(-30 + rnd.Next(54), 16 - rnd.Next(96), 11, 6, 2), Fade(Shade(Plaster, 0.4f), 0.4f));
                }
                foreach (var (wx, wz) in new[] { (20f, 0.34f), (-14f, 0.6f) })
                    q.At(wx, r1 * 0.6f - h * wz, 1, () => Props.Window(q, -6, 0, 13, 18, White, true, true));
            });
            i.Drum(X, Y, h, r1 + 6, 8, a.Stage == 2 ? White : Orange);
            if (a.Stage == 1) { i.Dome(X, Y, h + 8, r1 + 3, 36, Orange, 3); i.Upright(X, Y, h + 44, q => q.Ball(0, -3, 5, 5, Sun)); return; }
            // a woolly hat keeps the gears warm
            i.Dome(X, Y, h + 8, r1 + 5, 44, Teal, 5);
            // The brim comes after the dome to cover its lower edge. The dome ends at h + 52 and
            // the bobble reaches down to h + 50, so it sits a little way into the wool.
            i.Drum(X, Y, h + 4, r1 + 9, 12, Light(Teal, 0.35f));
            i.Upright(X, Y, h + 56, q =>
            {
                q.Ball(0, -10, 17, 16, Sun);
                for (int k = 0; k < 9; k++)
                {
                    float t = k * 0.7f;
                    q.Line(MathF.Cos(t) * 8, -10 + MathF.Sin(t) * 8, MathF.Cos(t) * 14, -10 + MathF.Sin(t) * 13, Fade(Shade(Sun, 0.4f), 0.6f), 2);
                }
            });
        }

        // every sail is a washing line; the wind has its pick
        static void Sails(Pen q, int arms, float len) => q.Outlined(2.4f, () =>
        {
            int socks = len < 70 ? 1 : 2;
            float s = len < 70 ? 0.95f : arms == 4 ? 0.95f : 0.86f;
            for (int k = 0; k < arms; k++)
            {
                int n = k;
                q.At(0, 0, 1, () =>
                {
                    for (int j = 0; j < socks; j++)
                    {
                        // c and c + 3 always differ modulo 8, so no sock has a single colour: with
                        // two socks, arm 0 takes Coral with Berry, then Sky with Pink.
                        int c = n * 3 + j * 2;
                        // Six arms leave less room near the hub, so the inner sock moves out from
                        // 0.44 to 0.58 of the length and the outer one from 0.86 to 0.90.
                        q.At(len * (socks == 1 ? 0.72f : arms == 4 ? 0.44f + j * 0.42f : 0.58f + j * 0.32f), 3, s,
                            () => Trinkets.Sock(q, SockColours[c % 8], SockColours[(c + 3) % 8]));
                    }
                    // The beam is painted over the socks, so that they seem to hang from behind
                    // it.
                    q.Form(Pen.Round(0, -3.5f, len + 4, 7, 3), Light(Wood, 0.3f), 1.5f);
                    q.Ball(len + 4, 0, 5, 5, Sun);
                }, 20 + k * 360f / arms);
            }
            q.Ball(0, 0, 11, 11, Sun);
            q.Dot(0, 0, 3.6f, Shade(Sun, 0.6f));
        });

        void Basket(float bx, float by, float s) => i.Upright(bx, by, 0, q => q.At(0, 0, s, () =>
        {
            for (int k = 0; k < 4; k++)
            {
                int j = k;
                q.At(-15 + k * 10, -26 - k % 2 * 8, 0.62f, () => Trinkets.Sock(q, SockColours[j * 2 % 8], SockColours[(j + 4) % 8]), -24 + k * 18);
            }
            q.Form("M-24-18q24 9 48 0l-5 22q-19 8-38 0z", Light(Wood, 0.2f), 3);
            q.Stroke("M-22-9q22 8 44 0M-20-1q20 8 40 0M-12-14l2 19M0-12v19M12-14l-2 19", Fade(Shade(Wood, 0.9f), 0.45f), 1.8f);
        }));

        void Line(float lx, float ly, int n)
        {
            p.Outlined(2.2f, () =>
            {
                i.Drum(lx, ly, 0, 3, 56, Wood);
                i.Drum(lx, ly + 78, 0, 3, 56, Wood);
                SKPoint s = Iso.At(lx, ly, 54), e = Iso.At(lx, ly + 78, 54);
                // Path data needs a point as its decimal mark, whatever the culture of the
                // machine.
                p.Stroke(FormattableString.Invariant($"M{s.X} {s.Y}Q{(s.X + e.X) / 2} {(s.Y + e.Y) / 2 + 14} {e.X} {e.Y}"), White, 2.2f);
                for (int k = 0; k < n; k++)
                {
                    float t = (k + 1f) / (n + 1);
                    int j = k;
                    // A curve whose control point is 14 below the midpoint sags by 2 * 14 * t * (1
                    // - t), which is the 28 here; with three socks the middle one, at t = 0.5,
                    // hangs 7 lower than a straight line. Change the 14 above and this has to
                    // follow.
                    p.At(s.X + (e.X - s.X) * t, s.Y + (e.Y - s.Y) * t + 28 * t * (1 - t), 0.72f,
                        () => Trinkets.Sock(p, SockColours[(j * 3 + 1) % 8], SockColours[(j * 3 + 6) % 8]));
                }
            });
        }
    }

    private static void BalloonPost(Plot a)
    {
        var (i, p) = (a.I, a.P);
        // z is how high the house floats; platform, walls, roof, ladder and balloons all build on
        // it, and the shadow grows softer with it. The middle stays at (-8, -12) at every stage.
        float w = a.By(84, 96, 104), d = a.By(66, 76, 80), h = a.By(50, 58, 62), z = a.By(10, 40, 72), x = -w / 2 - 8, y = -d / 2 - 12;
        SKColor[] colours = [Coral, Sun, Sky, Pink, Green, Berry, Orange, White];
        // its shadow tells that it is not really here
        i.Flat(x + 8, y + 8, 0, q => q.Soft(w / 2 + z * 0.3f, d / 2 - z * 0.2f, w / 2, d / 2, Fade(Shade(Ink, 0.2f), 0.34f), 4 + z * 0.08f));
        foreach (var (gx, gy) in new[] { (x - 14, y + d + 16), (x + w + 16, y + d + 16), (x + w + 16, y - 12) })
        {
            // Clamping the peg to the floor of the house, less 3 on each side, finds the nearest
            // point to tie to: at stage 0 the peg at (-64, 37) gets (-47, 18). w and d must be at
            // least 6, since Clamp throws when its bounds cross.
            SKPoint g = Iso.At(gx, gy), t = Iso.At(Math.Clamp(gx, x + 3, x + w - 3), Math.Clamp(gy, y + 3, y + d - 3), z + 3);
            p.Outlined(1.8f, () => { p.Line(g.X, g.Y - 5, t.X, t.Y, Light(Sand, 0.3f), 3); i.Drum(gx, gy, 0, 4.5f, 9, DarkWood); });
        }
        // Either one is painted before the house, so that the roof covers the lower ends of the
        // strings.
        if (a.Stage == 2) Envelope();
        else Bunch(a.By(5, 9, 0));
        p.Outlined(2.4f, () =>
        {
            i.Box(x - 4, y - 4, z - 7, w + 8, d + 8, 8, Wood, Materials.Planks, Light(Wood, 0.2f));
            i.Box(x, y, z, w, d, h, Mix(Coral, Brick, 0.5f), Materials.Bricks);
            i.Left(x, y + d, z, q =>
            {
                q.Form(Pen.Round(0, -7, w, 7, 0), White, 1.5f);
                Props.Door(q, 9, 20, 34, Navy, White);
                Props.Window(q, 42, 16, w - 54, 18, White, true, false, a.Stage > 0);
            });
            i.Right(x + w, y + d, z, q =>
            {
                q.Form(Pen.Round(0, -7, d, 7, 0), White, 1.5f);
                q.Form(Pen.Round(d / 2 - 17, -h + 14, 34, 24, 5), Navy, 2);
                q.At(d / 2, -h + 26, 0.66f, () => Trinkets.Letter(q));
            });
            i.Gable(x, y, z + h, w, d, a.By(34, 40, 44), true, Navy, Mix(Coral, Brick, 0.5f), null, White, 8);
            if (a.Stage > 0) i.Upright(x + 20, y + d + 5, z, q =>
            {
                q.Line(-7, 0, -7, z - 4, Light(Wood, 0.3f), 3);
                q.Line(7, 0, 7, z - 4, Light(Wood, 0.3f), 3);
                // At stage 1, z is 40, which gives rungs at 6, 15, 24 and 33; the rails stop 4
                // short of the ground.
                for (float k = 6; k < z - 6; k += 9) q.Line(-7, k, 7, k, Light(Wood, 0.3f), 3);
            });
        });
        // the box for those who are afraid of heights
        Props.Contact(i, 58, 62, 14);
        p.Outlined(2.4f, () =>
        {
            i.Drum(58, 62, 0, 12, 32, Coral);
            i.Dome(58, 62, 32, 13.5f, 13, Coral);
            i.Upright(58, 62, 22, q => { q.Fill(Pen.Round(-8, -2, 15, 4, 2), Ink); q.At(-1, 11, 0.4f, () => Trinkets.Letter(q)); });
        });
        Props.Contact(i, -62, 62, 22);
        p.Outlined(2.2f, () =>
        {
            Parcel(-80, 50, 0, 25, 17, Light(Wood, 0.3f));
            Parcel(-54, 58, 0, 18, 13, Pink);
            // It stands on the first parcel, so its base of 17 has to equal that one's height.
            if (a.Stage > 0) Parcel(-76, 54, 17, 17, 12, Light(Sky, 0.3f));
        });

        a.Moves("letter", 62, a.By(20, 4, -8), a.By(96, 124, 142), Motion.Bob(14, 2.6f), Motion.Bob(60, 0.8f), q => Letter(q, Sun));
        if (a.Stage > 0) a.Moves("letter_2", -88, 40, a.By(0, 130, 128), Motion.Bob(10, 3.2f), Motion.Bob(60, 0.9f), q => Letter(q, Teal));

        static void Letter(Pen q, SKColor c) => q.Outlined(2.2f, () =>
        {
            q.Line(0, -22, 0, 0, White, 2);
            q.At(0, -38, 1, () => Trinkets.Balloon(q, c, 13));
            q.At(0, 8, 0.85f, () => Trinkets.Letter(q), -8);
        });

        void Parcel(float px, float py, float pz, float s, float ph, SKColor c)
        {
            i.Box(px, py, pz, s, s, ph, c);
            i.Flat(px, py, pz + ph, q => { q.Line(s / 2, 0, s / 2, s, Coral, 3); q.Line(0, s / 2, s, s / 2, Coral, 3); });
            i.Left(px, py + s, pz, q => q.Line(s / 2, 0, s / 2, -ph, Coral, 3));
            i.Right(px + s, py + s, pz, q => q.Line(s / 2, 0, s / 2, -ph, Coral, 3));
        }

        void Bunch(float n)
        {
            // 34 and 40 repeat the height of the gable at stages 0 and 1, so the strings meet 6
            // below the ridge; change both together.
            float top = z + h + a.By(34, 40, 0);
            p.Outlined(2.4f, () => i.Upright(x + w / 2, y + d / 2, top - 6, q =>
            {
                var rnd = new Random(6);
                var spots = new List<SKPoint>();
                // Rows of three, 25 apart and 24 high, with the middle balloon 13 higher. In odd
                // rows the outer two move inwards by 12: k = 5 lands at x = 25 - 12 = 13 and y =
                // -40 - 24 = -64.
                for (int k = 0; k < n; k++)
                    spots.Add(new((k % 3 - 1) * 25 + (k / 3 % 2 == 0 ? 0 : 12) * (k % 3 == 2 ? -1 : 1), -40 - k / 3 * 24 - (k % 3 == 1 ? 13 : 0)));
                foreach (var s in spots) q.Line(0, 0, s.X, s.Y + 20, White, 1.8f);
                // Backwards, so that the lower rows are painted over the higher ones.
                for (int k = spots.Count - 1; k >= 0; k--)
                {
                    int j = k;
                    q.At(spots[k].X, spots[k].Y, 1, () => Trinkets.Balloon(q, colours[j % 8], 17 + j % 3));
                }
            }));
        }

        // one very large letter, filled with hot air
        void Envelope() => p.Outlined(2.6f, () => i.Upright(x + w / 2, y + d / 2, z + h + 34, q =>
        {
            foreach (int k in new[] { -46, -18, 18, 46 }) q.Line(k * 0.7f, 10, k * 1.3f, -44, Light(Sand, 0.3f), 3);
            using var bag = Pen.Svg("M-82-112q-4-34 22-40q60-12 120 0q26 6 22 40q-2 40-32 72q-50 16-100 0q-30-32-32-72z");
            q.Form(bag, White, 10);
            // Flap and stripes are drawn wider than the bag, and the clip trims them to its
            // outline.
            q.Clip(bag, () =>
            {
                q.Fill("M-90-170h180v34L6-74q-6 4-12 0L-90-136z", Light(Sky, 0.62f));
                q.Stroke("M-84-140L-6-76q6 4 12 0L84-140", Shade(Sky, 0.25f), 4);
                for (int k = 0; k < 12; k++) q.Fill($"M{-92 + k * 16}-54l8 0l-6 26h-8z", k % 2 == 0 ? Coral : Navy);
            });
            q.Ball(0, -82, 21, 21, Coral);
            q.Fill("M0-69c-16-11-12-22-6-22q5 0 6 5q1-5 6-5c6 0 10 11-6 22z", White);
            q.Stroke("M-72-118q-2-22 14-26", Fade(White, 0.95f), 6);
        }));
    }
}
