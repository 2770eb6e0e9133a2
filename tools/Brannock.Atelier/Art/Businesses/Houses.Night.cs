/*
 * Draws two houses for a plot whose stage runs from 0 to 2. One picture runs a house twice:
 * Business.Parts does so on a canvas that shows nothing, to gather the moving parts, and DrawStill
 * does so for the walls. The still things are painted straight away, later calls covering earlier
 * ones, while a lambda given to Moves is kept and painted by Business.Draw. Both runs have to give
 * the same house, so nothing here may depend on real chance.
 */
using SkiaSharp;
using static Brannock.Atelier.Art.Palette;

namespace Brannock.Atelier.Art;

/// <summary>Open when the others close: the moonlight bakery and the lighthouse disco.</summary>
internal sealed partial record Business
{
    private static void MoonBakery(Plot a)
    {
        var (i, p) = (a.I, a.P);
        // Half the width and depth would centre the house; the further 16 and 20 push it back and
        // leave the front of the lot to the oven, the crate and the sign. With w 88 the walls run
        // from x -60 to 28.
        float w = a.By(88, 102, 108), d = a.By(76, 88, 90), h = a.By(54, 68, 104), x = -w / 2 - 16, y = -d / 2 - 20;
        var wall = Mix(Plaster, White, 0.2f);
        i.Shadow(x, y, w, d, h + 16);
        p.Outlined(2.6f, () =>
        {
            float stack = a.By(46, 54, 66);
            // Starts at the top of the walls and is drawn before the roof, which then covers its
            // foot.
            i.Box(x + 8, y + 8, h, 20, 20, stack, Brick, Materials.Bricks);
            i.Box(x + 5, y + 5, h + stack, 26, 26, 6, Light(Stone, 0.3f));
            i.Box(x, y, 0, w, d, h, wall, Materials.Plaster);
            i.Left(x, y + d, 0, q =>
            {
                q.Form(Pen.Round(0, -9, w, 9, 0), Brick, 2);
                Props.Window(q, 9, 14, w - 46, 22, DarkWood, true);
                for (int k = 0; k < (a.Stage == 0 ? 2 : 3); k++)
                {
                    // A for loop has one k for its whole run, so the lambda gets a copy of its
                    // own. Sign 1 is the bread, the others are moons.
                    int j = k;
                    q.At(17 + k * 15, -18, 0.26f, () => { if (j == 1) Trinkets.Bread(q); else Trinkets.Moon(q, 34, Mood.None); });
                }
                Props.Door(q, w - 28, 20, 36, Berry, White);
                // Leaves this wall and not the house: the upper windows belong to stage 2.
                if (a.Stage < 2) return;
                q.Form(Pen.Round(-2, -58, w + 4, 6, 2), Light(Brick, 0.3f), 1.5f);
                for (int k = 0; k < 3; k++) Props.Window(q, 13 + k * 33, 68, 18, 22, Navy, true, true, true);
            });
            i.Right(x + w, y + d, 0, q =>
            {
                q.Form(Pen.Round(0, -9, d, 9, 0), Brick, 2);
                for (int k = 0; k < 2; k++) Props.Window(q, 12 + k * d * 0.45f, 18, 19, 20, Navy, true, true, a.Stage > 0);
                if (a.Stage < 2) return;
                q.Form(Pen.Round(-2, -58, d + 4, 6, 2), Light(Brick, 0.3f), 1.5f);
                for (int k = 0; k < 2; k++) Props.Window(q, 14 + k * 40, 68, 20, 22, Navy, k == 0, true);
            });
            i.Gable(x, y, h, w, d, a.By(44, 54, 58), false, Navy, wall, NightTiles);
            if (a.Stage < 2) i.Left(x, y + d, h, q => Props.Window(q, w / 2 - 8, 8, 16, 16, DarkWood, true, true));
            Props.Awning(i, true, x + 3, y + d, 50, w - 38, Navy, White, 22, 12);
        });
        // x + 18 is the middle of the chimney, 8 in from the wall plus half of its 20. The heights
        // lie 2 above its cap: 46 + 6 + 2 = 54.
        Props.Steam(i, x + 18, y + 18, h + a.By(54, 62, 74), a.By(0.8f, 1, 1.2f));
        if (a.Stage > 0) { Props.Contact(i, 62, 8, 20); p.Outlined(2.4f, () => Oven(62, 8)); }
        Props.Contact(i, 58, 56, 16);
        p.Outlined(2.4f, () => { Props.Crate(i, 46, 44, 26, Mix(Orange, Wood, 0.4f)); });
        Props.Contact(i, -58, 58, 15);
        p.Outlined(2.4f, () => i.Upright(-58, 58, 0, q =>
        {
            q.Form("M-15 0l4-38h22l4 38q-15 5-30 0z", DarkWood, 2);
            q.Fill("M-10.5-5l2.5-29h16l2.5 29z", Shade(Navy, 0.5f));
            q.At(1, -20, 0.2f, () => Trinkets.Moon(q, 50, Mood.None));
        }));
        if (a.Stage == 2) { Props.Contact(i, 14, 72, 20); p.Outlined(2.4f, () => Props.Parasol(i, 14, 72, Navy, Sun)); }

        // ridge repeats the roof heights handed to Gable; change both together, or the moon leaves
        // the roof.
        float s = a.By(32, 44, 66), ridge = h + a.By(44, 54, 58);
        // Has to draw through q: p belongs to the plot that gathered the parts, and its canvas is
        // gone when Business.Draw paints them. The origin of q is the point a swing turns around,
        // so the moon is drawn upwards from its foot.
        a.Moves("moon", x + w / 2, y + d + 6, ridge + a.By(6, 8, 12), Motion.Swing(5, 3), Motion.Hop(16, 0.5f), q =>
        {
            q.Soft(0, -s * 0.7f, s * 1.1f, s * 1.1f, Fade(Lamp, 0.55f), s * 0.3f);
            q.Outlined(2.6f, () => q.At(0, -s * 0.8f, 1, () =>
            {
                Trinkets.Moon(q, s);
                // Below stage 2 the moon gets a star and is done. The nightcap that follows has
                // fixed pixels and does not grow with s, so another size for stage 2 means moving
                // the cap too.
                if (a.Stage < 2) { q.Fill(Pen.Star(s * 0.42f, 0, s * 0.3f, s * 0.13f), Sun); return; }
                // dressed for the occasion
                q.At(-12, -56, 1.25f, () =>
                {
                    q.Form("M-32 12Q-30-16 0-26Q40-32 52 4Q34-8 26 4z", Sky, 5);
                    q.Stroke("M-14-18q10 10 12 24M10-26q10 10 12 24", White, 4);
                    q.Form(Pen.Round(-36, 2, 66, 13, 6), White, 2.5f);
                    q.Ball(53, 9, 9, 9, Sun);
                }, -14);
            }));
        });
        if (a.Stage > 0)
            a.Moves("stars", x + w / 2 + 30, y + d / 2, ridge + a.By(0, 52, 96), Motion.Bob(6, 2.2f), Motion.Pulse(0.4f, 0.5f),
                q => q.Outlined(2.2f, () =>
        {
            foreach (var (sx, sy, r) in a.Stage == 1 ? [(14f, 0f, 11f), (34f, 22f, 7f)]
                : new[] { (30f, -16f, 14f), (56f, 14f, 9f), (18f, 22f, 8f), (74f, -20f, 7f) })
                q.Form(Pen.Star(sx, sy, r, r * 0.48f), Sun, 2);
        }));

        static void NightTiles(Pen q, float w, float h, SKColor c)
        {
            Materials.Tiles(q, w, h, c);
            // The fixed seed puts the stars in the same places in each drawing. With w 88 their
            // middles lie between 8 and 80, so a radius of 6.5 stays on the roof.
            var r = new Random(8);
            for (int k = 0; k < 7; k++)
                q.Fill(Pen.Star(8 + r.NextSingle() * (w - 16), -10 - r.NextSingle() * (h - 22), 6.5f, 2.8f), Mix(Sun, Lamp, 0.5f));
        }

        void Oven(float ox, float oy)
        {
            i.Drum(ox, oy, 0, 25, 12, Light(Stone, 0.2f));
            i.Dome(ox, oy, 12, 24, 34, Brick);
            i.Upright(ox, oy, 12, q =>
            {
                q.Form("M-13 17v-14q0-10 10-10t10 10v14q-10 3-20 0z", Light(Stone, 0.3f), 1.5f);
                q.Fill("M-10 16v-12q0-8 7-8t7 8v12q-7 2-14 0z", Shade(Coral, 0.6f), Sun);
                q.Form(Pen.Round(4, -50, 10, 22, 2), Brick, 1.5f);
            });
        }
    }

    private static void LighthouseDisco(Plot a)
    {
        var (i, p) = (a.I, a.P);
        const float X = -30, Y = -34;
        float h = a.By(104, 138, 168), r0 = a.By(38, 43, 46), r1 = a.By(26, 29, 32), ball = a.By(20, 25, 40);
        int bands = a.Stage + 4;
        Props.Contact(i, X, Y, r0 + 12);
        p.Outlined(2.6f, () =>
        {
            if (a.Stage > 0) { Speaker(X + 52, Y - 36, a.Stage); if (a.Stage == 2) Speaker(X - 40, Y + 54, 2); }
            i.Drum(X, Y, 0, r0 + 10, 10, Light(Stone, 0.2f), r0 + 7);
            // Ring k narrows evenly from r0 to r1 and starts with the radius at which the ring
            // below ends. At stage 0, with h 104, four rings of 26 are drawn 27 high, so that no
            // gap shows between them; the first goes from 38 to 35.
            for (int k = 0; k < bands; k++)
                i.Drum(X, Y, 10 + k * h / bands, r0 + (r1 - r0) * k / bands, h / bands + 1, k % 2 == 0 ? White : Coral,
                    r0 + (r1 - r0) * (k + 1) / bands);
            i.Upright(X, Y, 10, q =>
            {
                q.At(-6, r0 * 0.64f, 1, () => Props.Door(q, -12, 24, 36, Navy, Sun));
                for (int k = 2; k < bands - a.Stage; k += 2)
                    q.At(k % 4 == 0 ? -10 : 8, r1 * 0.62f - k * h / bands, 1, () => Props.Window(q, -6, 0, 13, 16, White, true, true));
                if (a.Stage == 2) q.At(0, r1 * 0.6f - h * 0.8f, 1.7f, () => Trinkets.Face(q, Mood.Singing));
            });
            float top = 10 + h;
            i.Drum(X, Y, top, r1 + 9, 7, Navy);
            i.Upright(X, Y, top + 7, q =>
            {
                float rr = r1 + 8;
                // Seven posts on the front half of the ellipse. Dividing by 3.3 and not 3 keeps
                // the outer ones off the very edge: t is 0.91 there and the root 0.42, against 1
                // in the middle.
                for (int k = -3; k <= 3; k++)
                {
                    float t = k / 3.3f;
                    q.Line(t * rr, rr * Iso.Tilt * MathF.Sqrt(1 - t * t), t * rr, rr * Iso.Tilt * MathF.Sqrt(1 - t * t) - 12, White, 2.4f);
                }
                // The path needs decimal points whatever the culture, hence Invariant. Sweep flag
                // 0 takes the lower half of the ellipse, the one in front, where the posts are.
                q.Stroke(FormattableString.Invariant($"M{-rr} -11A{rr} {rr * Iso.Tilt} 0 0 0 {rr} -11"), White, 2.8f);
            });
            if (a.Stage == 2) i.Upright(X, Y, top - 4, q => Headphones(q, r1 + 8));
        });
        Booth();
        if (a.Stage > 0) { Props.Contact(i, 66, -44, 20); p.Outlined(2.4f, () => Props.Parasol(i, 66, -40, Teal, White)); }

        // The gallery ends at 10 + h + 7, so the ball, whose middle this is, hangs 3 above it
        // whatever its radius.
        float lamp = h + 20 + ball;
        a.Moves("beams", X, Y, lamp, Motion.Swing(14, 3), Motion.Swing(40, 0.8f), q =>
        {
            SKColor[] c = [Sun, Pink, Light(Sky, 0.3f), Mint];
            // Two to four beams; c has four colours, so a further stage would need another.
            int n = a.Stage + 2;
            for (int k = 0; k < n; k++)
            {
                // The beams stand 46 degrees apart around 180, to the left, or around 270,
                // upwards, at stage 2. Two beams get 157 and 203; four get 201, 247, 293 and 339.
                float t = (k - (n - 1) / 2f) * 46 + 180 + (a.Stage == 2 ? 90 : 0), len = a.By(92, 116, 130);
                int j = k;
                q.At(0, 0, 1, () =>
                {
                    using var beam = Pen.Poly(new(0, -4), new(len, -len * 0.2f), new(len, len * 0.2f), new(0, 4));
                    q.Fill(beam, Fade(c[j], 0.8f), Fade(c[j], 0), true);
                }, t);
            }
        }, true);
        a.Moves("ball", X, Y, lamp, Motion.Swing(16, 2), Motion.Pulse(0.25f, 0.4f), q =>
        {
            q.Soft(0, 0, ball * 1.4f, ball * 1.4f, Fade(Light(Pink, 0.3f), 0.5f), ball * 0.4f);
            q.Outlined(2.4f, () => { q.Ball(0, -ball, 5, 4, Sun); Trinkets.MirrorBall(q, ball); });
        });
        a.Moves("notes", 30, -10, a.By(84, 110, 150), Motion.Bob(12, 1.5f), Motion.Bob(30, 0.5f), q => q.Outlined(2.2f, () =>
        {
            q.At(0, 0, 1, () => Trinkets.Note(q, Berry, true), 8);
            if (a.Stage > 0) q.At(26, 24, 0.9f, () => Trinkets.Note(q, Teal), -10);
        }));

        void Speaker(float sx, float sy, int n)
        {
            for (int k = 0; k < n; k++)
            {
                i.Box(sx, sy, k * 38, 30, 26, 37, Mix(Navy, Ink, 0.3f));
                i.Left(sx, sy + 26, k * 38, q =>
                {
                    q.Ball(15, -13, 10.5f, 10.5f, Stone);
                    q.Dot(15, -13, 6.5f, Ink);
                    q.Dot(15, -13, 2.6f, Stone);
                    q.Ball(15, -29, 5, 5, Sun);
                });
                i.Right(sx + 30, sy + 26, k * 38, q => q.Stroke("M8-19h10", Fade(White, 0.6f), 4));
            }
        }

        // who turns the records, and on what
        void Booth()
        {
            float bx = 26, by = 22, bw = a.By(44, 54, 60);
            i.Shadow(bx, by, bw, 26, 24);
            p.Outlined(2.4f, () =>
            {
                i.Box(bx, by, 0, bw, 26, 25, Berry, null, Mix(Navy, Ink, 0.2f));
                i.Left(bx, by + 26, 0, q =>
                {
                    // Bars 6 wide on a step of 9: a front of 44 takes four, the last ending at 37.
                    // The remainder gives heights between 5 and 15 that look random but stay the
                    // same, here 8, 15, 11 and 7.
                    for (int k = 0; k < bw / 9 - 1; k++)
                    {
                        float b = 5 + (k * 7 + 3) % 11;
                        q.Fill(Pen.Round(4 + k * 9, -4 - b, 6, b, 1), Trinkets.Rainbow[k % 6]);
                    }
                });
                i.Right(bx + bw, by + 26, 0, q => q.Fill(Pen.Star(13, -12, 8, 4), Sun));
                for (int k = 0; k < 2; k++) i.Flat(bx + 4 + k * (bw / 2 - 1), by + 3, 25, q =>
                {
                    q.Fill(Pen.Oval(10, 10, 10, 10), Ink);
                    q.Fill(Pen.Oval(10, 10, 4, 4), k == 0 ? Coral : Sun);
                    q.Line(19, 3, 14, 11, White, 1.8f);
                });
            });
        }

        static void Headphones(Pen q, float r)
        {
            q.Stroke(FormattableString.Invariant($"M{-r - 6} 4C{-r - 16} {-r * 3.6f} {r + 16} {-r * 3.6f} {r + 6} 4"), Sun, 10);
            q.Stroke(FormattableString.Invariant($"M{-r - 5} -8C{-r - 12} {-r * 3.4f} {r - 20} {-r * 3.3f} {r - 20} {-r * 2.4f}"), Fade(White, 0.8f),
                3);
            foreach (int k in new[] { -1, 1 })
            {
                // Drawn after the band, so that the cups hide its ends.
                q.Form(Pen.Round(k * (r + 4) - 9, -2, 18, 40, 8), Sun, 3);
                q.Form(Pen.Round(k * (r + 13) - 6, 3, 12, 30, 6), Orange, 2);
            }
        }
    }
}
