/*
 * Draws a snail race track and a theatre on the plot it is given, each growing with a.Stage, which
 * the code handles as 0, 1 or 2. Still scenery is painted straight away from the ground up and
 * from back to front, so later calls cover earlier ones and their order matters. Moving parts go
 * to a.Moves with a name, a position on the plot, two motions and a callback that draws them about
 * their own origin. Local functions hold the larger shapes; those that are not static share the
 * plot's pens and sizes by closure.
 */
using SkiaSharp;
using static Brannock.Atelier.Art.Palette;

namespace Brannock.Atelier.Art;

/// <summary>An evening out: fast snails and loud plays.</summary>
internal sealed partial record Business
{
    private static void SnailDerby(Plot a)
    {
        var (i, p) = (a.I, a.P);
        // the track: two lanes round a lawn, and the line that is the goal one day
        i.Flat(0, 0, 0, q =>
        {
            // Kept in a variable because it is filled and then stroked; using disposes of it when
            // the callback ends. It reaches y = -22 + 104 = 82 and the lawn ends at y = 14 + 32 =
            // 46, which leaves a track 36 wide on that side.
            using var outer = Pen.Round(-56, -22, 138, 104, 50);
            q.Fill(outer, Shade(Coral, 0.15f));
            q.Stroke(outer, White, 3.4f);
            q.Stroke(Pen.Round(-38, -4, 102, 68, 34), Fade(White, 0.9f), 2.4f);
            using var lawn = Pen.Round(-20, 14, 66, 32, 16);
            q.Fill(lawn, Light(Grass, 0.1f), Grass);
            q.Stroke(lawn, White, 3);
            // Eight rows of 4.5 from y = 46 fill those 36 exactly, so the chequered line runs from
            // the lawn to the outer edge.
            for (int k = 0; k < 8; k++)
                for (int m = 0; m < 2; m++) q.Fill(Pen.Round(-6 + m * 5, 46 + k * 4.5f, 5, 4.5f, 0), (k + m) % 2 == 0 ? Ink : White);
        });
        // The stand or the shell is at the back of the plot, so it is painted before the bushes,
        // the arch and the hut.
        if (a.Stage < 2) Stand(); else Shell();
        p.Outlined(2.2f, () => { Props.Bush(i, 4, 30, 0.7f, White); Props.Bush(i, 26, 30, 0.7f, Sun); });
        Arch(a.Stage);
        if (a.Stage > 0)
        {
            Props.Contact(i, 78, 80, 12);
            p.Outlined(2.4f, () =>
            {
                i.Box(70, 66, 0, 18, 18, 32, White, Materials.Boards);
                i.Hip(70, 66, 32, 18, 18, 15, Green, Materials.Stripes(White, 6), 5);
            });
        }

        // The stages race two, three and four snails. Stage 2 reads index 3, the last entry of
        // both arrays, so a fifth snail would need another colour and another starting place.
        SKColor[] shells = [Green, Berry, Sun, Sky];
        (float X, float Y)[] lanes = [(36, 66), (-16, 74), (70, 20), (-46, 30)];
        for (int k = 0; k <= a.Stage + 1; k++)
        {
            // A for loop has a single k, and a callback run after the loop would see its final
            // value. The copy gives each snail its own shell and number.
            int n = k;
            // Both Creep numbers depend on k, (-10, 4), then (-13, 5) and so on, so no two snails
            // get the same creep.
            a.Moves("snail_" + (k + 1), lanes[k].X, lanes[k].Y, 0, Motion.Creep(-10 - k * 3, 4 + k), Motion.Hop(12, 0.4f), q =>
            {
                q.Soft(4, 2, 24, 7, Fade(Ink, 0.3f), 2);
                q.Outlined(2.2f, () => q.At(0, 0, a.By(0.82f, 0.9f, 0.95f), () => Trinkets.Snail(q, shells[n], n + 1)));
            });
        }

        void Stand()
        {
            // a.By takes one number per stage, and the zeros belong to stage 2, which draws Shell
            // instead. Stage 0 gives len = 112 and x0 = -56 - 4 = -60.
            float len = a.By(112, 156, 0), steps = a.By(2, 3, 0), x0 = -len / 2 - 4, back = -82;
            i.Shadow(x0, back, len, steps * 15, 40);
            p.Outlined(2.4f, () =>
            {
                // Steps run from the tallest at the back to the lowest in front, so each nearer
                // box covers the foot of the one behind. With two steps, k = 2 is 26 high at y =
                // -82 and k = 1 is 13 high at y = -67.
                for (int k = (int)steps; k > 0; k--)
                {
                    float sy = back + (steps - k) * 15;
                    i.Box(x0, sy, 0, len, 15, k * 13, k % 2 == 0 ? Green : White, null, k % 2 == 0 ? Light(Green, 0.3f) : White);
                }
                // A row has five places at len 112 and seven at 156. The test leaves every fourth
                // place empty and moves the gap along by one per row: at stage 0, places 0 and 4
                // at the back and place 1 in front.
                for (int row = 0; row < steps; row++)
                    for (int k = 0; k < len / 20 - 1; k++)
                        if ((k * 5 + row * 3) % 4 != 0)
                        {
                            int j = k + row;
                            i.Upright(x0 + 12 + k * 20, back + row * 15 + 8, (steps - row) * 13, q => Fan(q, j));
                        }
                // The roof is 42 above the tallest step, so 68 for two steps and 81 for three. The
                // posts start on the lowest step, at 13, and end 4 below it.
                float roof = steps * 13 + 42;
                foreach (float k in new[] { 3, len - 3 }) i.Drum(x0 + k, back + steps * 15 - 2, 13, 3, roof - 17, White);
                i.Gable(x0, back, roof, len, steps * 15, 20, true, Green, White, Materials.Stripes(White, 13), White, 5);
                // Dividing by Stage + 1 puts the first and last flag 8 from the ends: two flags 96
                // apart at stage 0, three flags 70 apart at stage 1.
                for (int k = 0; k <= a.Stage + 1; k++)
                    Props.Flag(i, x0 + 8 + k * (len - 16) / (a.Stage + 1), back + steps * 7.5f, roof + 18, k % 2 == 0 ? Coral : Sun, 24);
            });
        }

        // the stand that snails dream of
        void Shell()
        {
            Props.Contact(i, -20, -54, 92);
            p.Outlined(2.6f, () =>
            {
                var skin = Mix(Sand, Orange, 0.2f);
                i.Upright(-26, -50, 0, q =>
                {
                    // The feet of the stalks are 26 apart but the eyes 37, so the stalks spread as
                    // they rise. The body is painted afterwards and covers the feet.
                    foreach (int k in new[] { -1, 0 })
                    {
                        q.Stroke($"M{-88 + k * 26}-46q{-6 + k * 6}-50 {-4 + k * 10}-92", skin, 9);
                        q.Ball(-93 + k * 37, -142, 17, 17, White);
                        q.Fill(Pen.Oval(-96 + k * 37, -141, 11, 12), Light(Lamp, 0.7f), Lamp);
                    }
                    q.Form("M100 10q-20-26-60-24h-90l-12-40q-8-20-36-18t-28 30q4 40 34 48q80 20 192 4z", skin, 8);
                    q.Stroke("M-108-24q8 9 20 3", Ink, 4);
                    q.Soft(-88, -28, 8, 5, Fade(Pink, 0.9f), 2);
                    q.Ball(22, -64, 82, 80, Green);
                    q.Stroke("M22-66q14-14 30 4t-10 40t-62-6t10-78t86 12t16 76", Fade(Shade(Green, 0.95f), 0.5f), 7);
                    q.Stroke("M-44-92q12-32 46-40", Fade(White, 0.75f), 8);
                    // boxes with the best view
                    foreach (var (wx, wy) in new[] { (-30, -22), (2, -10), (36, -8), (66, -20), (-8, -58), (52, -66) })
                    {
                        q.Ball(wx, wy, 11, 11, White);
                        q.Fill(Pen.Oval(wx, wy, 7.5f, 7.5f), Light(Lamp, 0.4f), Orange);
                    }
                });
                Props.Flag(i, -4, -72, 150, Coral, 28);
            });
            // The glow comes after the outlined group has closed, so it is no part of that group.
            // Its centres, -133 and -96, must stay equal to those of the lit ovals above.
            i.Upright(-26, -50, 0, q => { foreach (int k in new[] { -1, 0 }) q.Soft(-96 + k * 37, -141, 20, 20, Fade(Lamp, 0.5f), 8); });
        }

        static void Fan(Pen q, int n)
        {
            // n is place plus row, so neighbours along a row or one row apart wear different
            // colours. The remainder keeps the index inside these five as long as n is not
            // negative.
            SKColor[] c = [Coral, Sky, Sun, Berry, Teal];
            q.Form("M-6 2q0-13 6-13t6 13z", c[n % 5], 1.4f);
            q.Ball(0, -13, 5.4f, 5.2f, n % 2 == 0 ? Light(Wood, 0.4f) : Light(Stone, 0.3f));
            q.Dot(-2, -13, 0.9f, Ink);
            q.Dot(2, -13, 0.9f, Ink);
        }

        void Arch(int stage)
        {
            // One post stands at the lawn's edge and one just outside the track. From here on the
            // points are on the page, where a smaller y is higher, hence s.Y - h.
            SKPoint s = Iso.At(-2, 46), e = Iso.At(-2, 84);
            float h = 44 + stage * 6;
            p.Outlined(2.2f, () =>
            {
                p.Line(s.X, s.Y, s.X, s.Y - h, White, 4.5f);
                p.Line(e.X, e.Y, e.X, e.Y - h, White, 4.5f);
                using var sheet = Pen.Poly(new(s.X + 2, s.Y - h - 4), new(e.X - 2, e.Y - h - 4), new(e.X - 2, e.Y - h + 11),
                    new(s.X + 2, s.Y - h + 11));
                p.Fill(sheet, White);
                p.Clip(sheet, () =>
                {
                    // Odd columns start one row down and m skips a row each time, which leaves the
                    // white squares bare. Three rows of 5 fill the sheet's height of 15, and the
                    // clip cuts off what stands over its edges.
                    for (int k = 0; k < 8; k++)
                        for (int m = k % 2; m < 3; m += 2)
                            p.Fill(Pen.Round(s.X - 3.4f - k * 5.25f, s.Y + k * 3.375f - h - 4 + m * 5, 5.4f, 5.4f, 0), Ink);
                });
            });
        }
    }

    private static void ThunderTheatre(Plot a)
    {
        var (i, p) = (a.I, a.P);
        // x and y keep the middle of the house at (-12, -26) for each size, so it grows outwards
        // from there. Stage 0 spans x from -57 to 33.
        float w = a.By(90, 114, 122), d = a.By(64, 80, 84), h = a.By(76, 94, 116), x = -w / 2 - 12, y = -d / 2 - 26;
        var wall = Mix(Plaster, Pink, 0.3f);
        i.Flat(x + w / 2 - 16, y + d, 0, q =>
        {
            // The front wall is at y + d, so the carpet ends at y = 86 at each stage: 80 long when
            // the wall is at 6, and 70 when it is at 16.
            float len = 86 - y - d;
            q.Fill(Pen.Round(0, 0, 32, len, 0), Coral, Light(Coral, 0.1f));
            q.Line(3, 0, 3, len, Sun, 3);
            q.Line(29, 0, 29, len, Sun, 3);
        });
        i.Shadow(x, y, w, d, h + 10);
        p.Outlined(2.6f, () =>
        {
            i.Box(x, y, 0, w, d, h, wall, Materials.Plaster);
            i.Right(x + w, y + d, 0, q =>
            {
                int n = a.Stage == 0 ? 2 : 3;
                // The width of one panel, 64 / 2 = 32 at stage 0 and 84 / 3 = 28 at stage 2.
                // Inside this callback it hides the other s, the scale declared further down.
                float s = d / n;
                for (int k = 0; k < n; k++)
                {
                    int j = k;
                    // Heights on a wall are negative y from the ground. The frame runs from 16
                    // below the wall's top to 14 above the ground, whatever h is.
                    q.Form(Pen.Round(k * s + 5, -h + 16, s - 10, h - 30, 3), Berry, 2);
                    q.Fill(Pen.Round(k * s + 8, -h + 19, s - 16, h - 36, 2), j == 1 ? Light(Sun, 0.2f) : Light(Sky, 0.5f));
                    q.At(k * s + s / 2, -h / 2, 0.5f, () =>
                    {
                        if (j == 1) q.At(0, 0, 1.2f, () => Trinkets.Bolt(q, Berry));
                        else q.At(0, 0, 0.5f, () => Trinkets.Cloud(q, White, Mood.Cross));
                    });
                }
            });
            i.Hip(x + 2, y + 2, h + 4, w - 4, d - 4, a.By(32, 48, 56), Berry, null, 11);
            i.Left(x, y + d, 0, q => Proscenium(q, w, h));
            // The ledge is 8 high and sits on top of the wall, which is why the bolts after it
            // stand at h + 8.
            i.Box(x - 4, y + d - 6, h, w + 8, 12, 8, White);
            if (a.Stage > 0)
                foreach (float k in new[] { 4, w - 4 })
                    i.Upright(x + k, y + d, h + 8, q => { q.Line(0, 0, 0, -20, Sun, 4); q.At(0, -34, 0.8f, () => Trinkets.Bolt(q, Sun)); });
        });
        // The posts share the carpet's middle, x = -12, and stand at -35 and 11, which is 7
        // outside each edge.
        foreach (int k in new[] { -1, 1 })
        {
            float rx = x + w / 2 + k * 23;
            Props.Contact(i, rx, 58, 6);
            p.Outlined(2, () => i.Upright(rx, 58, 0, q => { q.Form(Pen.Round(-2.5f, -20, 5, 21, 2), Sun, 1.2f); q.Ball(0, -22, 4.4f, 4.4f, Sun); }));
        }
        Props.Contact(i, 62, 50, 18);
        p.Outlined(2.4f, () =>
        {
            i.Box(50, 38, 0, 24, 24, 34, White, Materials.Boards);
            i.Left(50, 62, 0, q => Props.Window(q, 6, 12, 12, 12, Berry, true));
            i.Hip(50, 38, 34, 24, 24, 18, Berry, Materials.Stripes(White, 7), 6);
        });
        p.Outlined(2.2f, () => { Props.Bush(i, -74, 52, 0.9f, White); Props.Bush(i, -70, 72, 0.7f, Pink); });

        // the star of the house, and his hair
        float s = a.By(1.05f, 1.4f, 2);
        a.Moves("mask", x + w / 2, y + d + 6, h + a.By(22, 28, 38), Motion.Swing(3, 2), Motion.Hop(12, 0.4f), q => q.Outlined(2.6f, () =>
        {
            // These two clouds are painted before the moustache and so lie behind it; the third
            // comes after it and lies in front.
            if (a.Stage == 2)
            {
                q.At(-34, -46, 0.9f, () => Trinkets.Cloud(q, Mix(Navy, Stone, 0.45f)));
                q.At(36, -44, 0.9f, () => Trinkets.Cloud(q, Mix(Navy, Stone, 0.45f)));
            }
            q.At(0, 0, s, () => Emblems.Moustache(q));
            if (a.Stage == 2) q.At(0, -56, 1.3f, () => Trinkets.Cloud(q, Mix(Navy, Stone, 0.55f), Mood.None));
        }));
        if (a.Stage > 0)
            a.Moves("bolts", x + w / 2, y + d + 6, h + a.By(0, 76, 126), Motion.Pulse(0.25f, 0.5f), Motion.Hop(16, 0.3f), q => q.Outlined(2.2f, () =>
        {
            // k mirrors both the place and the tilt of the pair. The zeros are for stage 0, which
            // the test above keeps out.
            foreach (int k in new[] { -1, 1 }) q.At(k * a.By(0, 38, 70), a.By(0, 6, 22), a.By(0, 0.8f, 1.1f), () => Trinkets.Bolt(q, Sun), k * 18);
            if (a.Stage == 2) q.At(0, -22, 1.1f, () => Trinkets.Bolt(q, Sun));
        }));

        static void Proscenium(Pen q, float w, float h)
        {
            // top is where the arch begins to curve. A quadratic curve rises half as far as its
            // control point, so 30 gives 15: with h = 76, top is -54 and the crown is at -69.
            float m = w / 2, top = -h + 22;
            q.Form($"M12 0V{top}Q{m} {top - 30} {w - 12} {top}V0z", Sun, 4);
            using var hole = Pen.Svg($"M20 0V{top + 4}Q{m} {top - 20} {w - 20} {top + 4}V0z");
            q.Fill(hole, Shade(Berry, 0.9f), Shade(Navy, 0.6f));
            // Curtains and frill reach beyond the opening and need the clip. The right curtain is
            // the left one with each x turned into w - x, so a change to one belongs in the other
            // too.
            q.Clip(hole, () =>
            {
                q.Form($"M16 0V{-h}H{m - 2}Q{m - 6} {-h * 0.55f} 32 {-h * 0.36f}Q38-14 34 0z", Coral, 4);
                q.Form($"M{w - 16} 0V{-h}H{m + 2}Q{m + 6} {-h * 0.55f} {w - 32} {-h * 0.36f}Q{w - 38}-14 {w - 34} 0z", Coral, 4);
                q.Stroke($"M28 {-h}Q30 {-h * 0.6f} 26 {-h * 0.4f}M{m * 0.7f} {-h}Q{m * 0.7f} {-h * 0.65f} 36 {-h * 0.45f}M{w - 28} {-h}Q{w - 30} {-h * 0.6f} {w - 26} {-h * 0.4f}M{w - m * 0.7f} {-h}Q{w - m * 0.7f} {-h * 0.65f} {w - 36} {-h * 0.45f}", Fade(Shade(Coral, 0.9f), 0.5f), 2.4f);
                for (float k = 14; k < w - 14; k += 13) q.Form(Pen.Round(k, -h - 6, 13, 26, 6), Shade(Coral, 0.12f), 2);
                q.At(m, -h * 0.3f, 0.85f, () => Trinkets.Bolt(q, Light(Lamp, 0.4f)));
                q.Fill($"M{m - 22} 0l4-9h36l4 9z", Light(Wood, 0.2f));
            });
            // Thirteen lamps follow the arch, since 60 * t * (1 - t) is its own curve written out:
            // 0 at both ends and 15 at t = 0.5.
            for (int k = 0; k <= 12; k++) { float t = k / 12f; q.Dot(16 + t * (w - 32), top + 1 - 60 * t * (1 - t), 2.4f, Light(Lamp, 0.7f)); }
            foreach (float k in new[] { 0, w - 12 })
            {
                q.Form(Pen.Round(k, -h + 4, 12, h - 4, 2), White, 2.5f);
                q.Form(Pen.Round(k - 2, -h + 2, 16, 8, 2), Sun, 1.5f);
                q.Form(Pen.Round(k - 2, -8, 16, 8, 2), Light(Stone, 0.3f), 1.5f);
            }
        }
    }
}
