/*
 * Draws a rainbow kiosk and a cloud laundry on the plot, which at stage 2 become a layered cake
 * and a giant washing machine. Sizes are picked by stage at the start and shared with the local
 * functions by closure, while the static ones get theirs as arguments. Still parts are painted in
 * order, later over earlier. Moving parts are handed to a.Moves at positions that have to agree
 * with the still parts they belong to, so shared numbers must be changed together.
 */
using SkiaSharp;
using static Brannock.Atelier.Art.Palette;

namespace Brannock.Atelier.Art;

/// <summary>What other towns leave hanging in the sky: rainbows by the slice, clouds by the load.</summary>
internal sealed partial record Business
{
    private static void RainbowKiosk(Plot a)
    {
        var (i, p) = (a.I, a.P);
        const float X = -14, Y = -20;
        // a.By takes one value per stage. top is 0 for stage 2 because the cake works out its own
        // height below.
        float r = a.By(47, 56, 62), h = a.By(54, 62, 46), top = a.By(102, 122, 0);
        Props.Contact(i, X, Y, r + 8);
        if (a.Stage == 2)
        {
            // no longer a kiosk that sells cake: a cake
            float z = 0;
            p.Outlined(2.6f, () =>
            {
                for (int tier = 0; tier < 3; tier++)
                {
                    float tr = 74 - tier * 20, th = 44 - tier * 4;
                    // Each band is 1 taller than its share and overlaps the next, which leaves no
                    // gap. A tier starts two colours after the one below and wraps at 6, so the
                    // last uses indexes 4, 5, 0 and 1.
                    for (int b = 0; b < 4; b++) i.Drum(X, Y, z + b * th / 4, tr, th / 4 + 1, Light(Trinkets.Rainbow[(tier * 2 + b) % 6], 0.1f));
                    // From here on z is the top of this tier, where plate, icing and cherries go.
                    // Door and window belong to the lowest tier and start again from 0.
                    z += th;
                    i.Drum(X, Y, z, tr + 3, 7, White, tr);
                    i.Upright(X, Y, z, q => Icing(q, tr + 3));
                    if (tier == 0) i.Upright(X, Y, 0, q =>
                    {
                        q.At(-18, tr * 0.64f, 1, () => Props.Door(q, -11, 22, 34, Berry, White));
                        q.At(30, tr * 0.6f, 1, () =>
                        {
                            Props.Window(q, -16, 12, 32, 17, White, true);
                            q.Form(Pen.Round(-20, -13, 40, 6, 2), Pink, 1.5f);
                        });
                    });
                    // The cherries follow the front of the rim. The root needs k * k * 0.17 to
                    // stay below 1: k = 2 leaves 0.32, but k = 3 would give NaN. The last tier has
                    // the one large cherry instead.
                    for (int k = -2; k <= 2; k++)
                        if (tier < 2) i.Upright(X, Y, z + 9, q => q.Ball(k * tr * 0.42f, tr * 0.5f * MathF.Sqrt(1 - k * k * 0.17f) + 6, 6, 6, Coral));
                }
                i.Upright(X, Y, z + 6, q => q.At(0, -12, 0.9f, () =>
                {
                    q.Ball(0, 0, 17, 16, Coral);
                    q.Stroke("M0-14q2-12 14-18", Leaf, 3.6f);
                    q.Dot(-6, -6, 4, White);
                }));
            });
            // z was raised inside the callback, so this holds only once Outlined has run it, and
            // run it a single time: 44 + 40 + 36 = 120, and top is 138.
            top = z + 18;
            // Both bows start inside the top of the cake and end above a stand. The stands are
            // painted afterwards, so they lie over the ends of the bows.
            Bow(X, Y, top - 14, -86, 34, 24, 5.4f, 82);
            Bow(X, Y, top - 20, 66, -66, 24, 4.6f, 62);
            Stand(66, -66, 0.9f);
            p.Outlined(2.2f, () => i.Upright(66, -66, 20, q => q.At(0, -16, 0.8f, () => Emblems.Slice(q))));
        }
        else
        {
            p.Outlined(2.6f, () =>
            {
                i.Drum(X, Y, 0, r + 5, 6, Light(Stone, 0.3f));
                i.Drum(X, Y, 6, r, h, Light(Pink, 0.25f));
                i.Upright(X, Y, 6, q =>
                {
                    for (int k = -3; k <= 3; k++)
                    {
                        // Dividing by 3.6 keeps t within 0.83, so the outer lines stay off the
                        // very edge and the root stays real. Each line starts on the front half of
                        // the base ellipse and runs up by h.
                        float t = k / 3.6f;
                        q.Line(t * r, r * Iso.Tilt * MathF.Sqrt(1 - t * t), t * r, r * Iso.Tilt * MathF.Sqrt(1 - t * t) - h, Fade(White, 0.5f), 5);
                    }
                    q.At(-r * 0.5f, r * 0.54f, 1, () =>
                    {
                        Props.Window(q, -13, 20, 26, 20, White, true);
                        q.Form(Pen.Round(-17, -21, 34, 6, 2), White, 1.5f);
                    });
                    q.At(r * 0.42f, r * 0.58f, 1, () => Props.Door(q, -9, 18, 33, Berry, White));
                    if (a.Stage == 1) q.At(-r * 0.5f, r * 0.54f - 24, 0.3f, () => Emblems.Slice(q));
                });
                i.Drum(X, Y, h + 2, r + 13, 7, White, r + 13);
                // The canopy rests on the rim, at h + 2 + 7, and takes up what is left below top:
                // 102 - 54 - 9 = 39 at stage 0.
                i.Upright(X, Y, h + 9, q => Trinkets.Canopy(q, r + 14, top - h - 9, Pink, White, 7));
            });
            // The bow's end, the stand and the moving slice use the same x and y for each stage,
            // so these three calls must be moved together.
            Bow(X, Y, top - 6, a.By(-62, -80, 0), a.By(44, 40, 0), 24, a.By(3.6f, 5, 0), a.By(28, 52, 0));
            if (a.Stage == 1) { Counter(34, 48); }
        }
        Stand(a.By(-62, -80, -86), a.By(44, 40, 34), a.By(0.8f, 1, 1.1f));
        p.Outlined(2.2f, () => { Props.Bush(i, 74, 24, 0.8f, Pink); Props.Bush(i, -34, 78, 0.7f, Sun); });
        Props.Contact(i, 30, 70, 16);
        p.Outlined(2.4f, () => Props.Parasol(i, 30, 74, Berry, White));

        // The lift grows with the scale, 12.4, 16 and 20, so a larger slice is raised in
        // proportion and does not sink into the plate.
        a.Moves("slice", a.By(-62, -80, -86), a.By(44, 40, 34), a.By(20, 25, 28), Motion.Hop(7, 0.9f), Motion.Hop(34, 0.5f),
            q => q.Outlined(2.2f, () => q.At(0, -20 * a.By(0.62f, 0.8f, 1), a.By(0.62f, 0.8f, 1), () => Emblems.Slice(q))));
        if (a.Stage > 0) a.Moves("cloud", X, Y, top + a.By(0, 4, 18), Motion.Bob(5, 2.8f), Motion.Hop(14, 0.5f),
            q => q.Outlined(2.4f, () => q.At(4, -8, a.By(0, 0.7f, 0.9f), () => Trinkets.Cloud(q, White, Mood.Merry))));

        // from one place on the roof to another place in the yard, with the colours in order
        void Bow(float x0, float y0, float z0, float x1, float y1, float z1, float band, float rise)
        {
            SKPoint s = Iso.At(x0, y0, z0), e = Iso.At(x1, y1, z1);
            float dir = MathF.Sign(e.X - s.X);
            p.Outlined(2.4f, () => Trinkets.Arc(p, t =>
            {
                float u = 1 - t;
                // These are the control points of a cubic curve from s to e. The first is almost
                // straight above the start, leaning 6 towards the end, and the second is right
                // above the end, so the bow comes down upright. A rise of 28 puts them 36.4 and
                // 73.2 above their ends.
                SKPoint c1 = new(s.X + dir * 6, s.Y - rise * 1.3f), c2 = new(e.X, e.Y - rise * 1.9f - 20);
                return new(u * u * u * s.X + 3 * u * u * t * c1.X + 3 * u * t * t * c2.X + t * t * t * e.X,
                    u * u * u * s.Y + 3 * u * u * t * c1.Y + 3 * u * t * t * c2.Y + t * t * t * e.Y);
            }, band));
        }

        void Stand(float x, float y, float s)
        {
            Props.Contact(i, x, y, 20 * s);
            p.Outlined(2.2f, () =>
            {
                // Foot, stem and plate add up to 8 + 13 * s, which is 21 for s = 1. Whatever is
                // set on the stand must start at or above that.
                i.Drum(x, y, 0, 12 * s, 4, White, 6 * s);
                i.Drum(x, y, 4, 4 * s, 13 * s, White);
                i.Drum(x, y, 4 + 13 * s, 26 * s, 4, Light(Pink, 0.3f), 28 * s, White);
            });
        }

        void Counter(float x, float y)
        {
            p.Outlined(2.2f, () =>
            {
                // y is not the middle of the counter, which runs from y - 30 to y + 20. The
                // slices, at y - 20, y - 5 and y + 10, keep 10 clear at both ends.
                i.Box(x, y - 30, 0, 20, 50, 18, White, Materials.Boards, Light(Pink, 0.4f));
                for (int k = 0; k < 3; k++) i.Upright(x + 10, y - 20 + k * 15, 20, q => q.At(0, -6, 0.34f, () => Emblems.Slice(q)));
            });
        }

        static void Icing(Pen q, float r)
        {
            for (int k = -4; k <= 4; k++)
            {
                float t = k / 4.6f, y = r * Iso.Tilt * MathF.Sqrt(1 - t * t);
                // The & 3 gives 0 to 3 for negative k as well, where % could go below zero. The
                // drips from left to right are 13, 22, 19, 16, 13, 22, 19, 16 and 13 long.
                q.Form(Pen.Round(t * r - r * 0.11f, y - 8, r * 0.22f, 13 + (k * 7 & 3) * 3, r * 0.1f), White, 1.6f);
            }
        }
    }

    private static void CloudLaundry(Plot a)
    {
        var (i, p) = (a.I, a.P);
        // x and y keep the middle of the house at (-18, -20) while it grows.
        float w = a.By(88, 108, 112), d = a.By(70, 78, 88), h = a.By(58, 62, 140), x = -w / 2 - 18, y = -d / 2 - 20;
        var wall = Mix(White, Sky, 0.16f);
        i.Shadow(x, y, w, d, h);
        // Radius and centre of the main porthole, measured along the front wall and up from the
        // ground. The still ring and the moving drum both use them, which keeps the water inside
        // its ring.
        float drum = a.By(17, 19, 36), dx = a.By(60, 88, 56), dz = a.By(26, 28, 62);
        p.Outlined(2.6f, () =>
        {
            if (a.Stage < 2)
            {
                i.Box(x, y, 0, w, d, h, wall, Materials.Planks);
                i.Left(x, y + d, 0, q =>
                {
                    q.Form(Pen.Round(0, -8, w, 8, 0), Navy, 1.5f);
                    Props.Door(q, 8, 18, 34, Sky, White);
                    // With dx = 88 the centres are 42 apart, so two rings of radius 19 leave a gap
                    // of 4. The moving drum is placed only at dx, and this porthole stays still.
                    if (a.Stage == 1) Porthole(q, 46, -dz, drum);
                    Porthole(q, dx, -dz, drum);
                });
                i.Right(x + w, y + d, 0, q =>
                {
                    q.Form(Pen.Round(0, -8, d, 8, 0), Navy, 1.5f);
                    for (int k = 0; k < 2; k++) Props.Window(q, 11 + k * d * 0.45f, 18, 17, 20, White, k == 0, true, a.Stage == 1);
                });
                i.Gable(x, y, h, w, d, a.By(36, 42, 0), true, Sky, wall, null, White, 9);
                // The chimney ends at h + 14 + 38 = h + 52 at stage 0 and at h + 60 at stage 1,
                // exactly where its cap begins. The little clouds start above the cap, over the
                // chimney's middle.
                i.Box(x + 16, y + d / 2 - 8, h + 14, 16, 16, a.By(38, 46, 0), Brick, Materials.Bricks);
                i.Box(x + 14, y + d / 2 - 10, h + a.By(52, 60, 0), 20, 20, 5, White);
            }
            else Machine();
        });
        if (a.Stage < 2) i.Upright(x + 24, y + d / 2, h + a.By(60, 68, 0), q =>
        {
            q.Outlined(2, () => q.At(4, -12, 0.34f, () => Trinkets.Cloud(q, White)));
            if (a.Stage == 1) q.Outlined(2, () => q.At(20, -34, 0.5f, () => Trinkets.Cloud(q, White)));
        });

        // soap, and a basket of dry ones
        Props.Contact(i, -66, 62, 18);
        p.Outlined(2.2f, () =>
        {
            i.Box(-80, 50, 0, 24, 24, 26, Sun, null, Light(Sun, 0.5f));
            i.Left(-80, 74, 0, q => q.At(12, -13, 0.24f, () => Trinkets.Cloud(q, White)));
            i.Right(-56, 74, 0, q => q.At(12, -13, 0.7f, () => Trinkets.Drop(q, 0.8f)));
        });
        Props.Contact(i, 8, 70, 18);
        p.Outlined(2.2f, () => i.Upright(8, 70, 0, q =>
        {
            q.At(0, -22, 0.6f, () => Trinkets.Cloud(q, White, Mood.Asleep));
            q.Form("M-24-18q24 9 48 0l-5 22q-19 8-38 0z", Light(Wood, 0.2f), 3);
            q.Stroke("M-22-9q22 8 44 0M-20-1q20 8 40 0M-12-14l2 19M0-12v19M12-14l-2 19", Fade(Shade(Wood, 0.9f), 0.45f), 1.8f);
        }));
        foreach (int k in new[] { -52, 56 })
            p.Outlined(2.2f, () => { i.Drum(74, k, 0, 3.4f, 66, White); i.Upright(74, k, 66, q => q.Ball(0, 0, 5, 5, Coral)); });

        // The origin is halfway between the two poles, (-52 + 56) / 2 = 2, and the line reaches 54
        // to each side. Moving a pole means changing both numbers.
        a.Moves("line", 74, 2, 62, Motion.Swing(4, 2.4f), Motion.Swing(14, 0.5f), q => q.Outlined(2.2f, () =>
        {
            SKPoint s = new(54, -54 * Iso.Tilt), e = new(-54, 54 * Iso.Tilt);
            // Path text needs a point in its decimals; a culture that writes a comma would split
            // one number into two.
            q.Stroke(FormattableString.Invariant($"M{s.X} {s.Y}Q0 16 {e.X} {e.Y}"), White, 2.4f);
            int n = a.Stage == 0 ? 1 : 2;
            for (int k = 0; k < n; k++)
            {
                // One cloud hangs at t = 1/2, two at 1/3 and 2/3. The last term follows the sag of
                // the line: 7.5 in the middle, where the curve itself hangs 8 down.
                float t = (k + 1f) / (n + 1), cx = s.X + (e.X - s.X) * t, cy = s.Y + (e.Y - s.Y) * t + 30 * t * (1 - t);
                int j = k;
                q.At(cx, cy + 18, a.By(0.66f, 0.6f, 0.7f), () => Trinkets.Cloud(q, White, j == 0 ? Mood.Merry : Mood.Asleep));
                // The line falls from right to left, so the right peg is set 4.5 higher and the
                // left one 5.5 lower.
                foreach (int c in new[] { -11, 9 }) q.Form(Pen.Round(cx + c, cy - 6 - c * 0.5f, 4, 12, 1.5f), Coral, 1);
            }
        }));
        a.Moves("drum", x + dx, y + d, dz, Motion.Spin(2.4f), Motion.Spin(0.8f), q =>
        {
            // washed clouds turn with the water
            float r = drum * 0.62f;
            // The water is 0.62 of the drum's radius and the glass at least 0.74, so a dark edge
            // remains: 10.5 inside 12.6 at stage 0.
            q.Fill(Pen.Oval(0, 0, r, r), Fade(Light(Sky, 0.3f), 0.9f));
            // The outer At turns about the drum's centre and the inner one then moves the cloud
            // outwards, so the two end up on opposite sides. Swapping them would turn each cloud
            // on the spot.
            foreach (int k in new[] { 0, 180 }) q.At(0, 0, 1, () => q.At(-r * 0.1f, -r * 0.42f, r / 52, () => Trinkets.Cloud(q, White)), k + 30);
            foreach (int k in new[] { 80, 200, 320 }) q.At(0, 0, 1, () => q.Dot(r * 0.72f, 0, r * 0.13f, Fade(White, 0.9f)), k);
        });
        // The side clouds come first and the large one with the face last, so that it covers their
        // inner edges.
        if (a.Stage == 2) a.Moves("foam", x + w / 2, y + d / 2, h + 20, Motion.Pulse(0.05f, 1.6f), Motion.Hop(20, 0.5f), q => q.Outlined(2.6f, () =>
        {
            q.At(-52, 2, 1, () => Trinkets.Cloud(q, Light(Sky, 0.7f)));
            q.At(54, 0, 1.1f, () => Trinkets.Cloud(q, Light(Sky, 0.7f)));
            q.At(2, -52, 1.2f, () => Trinkets.Cloud(q, White));
            q.At(0, -6, 1.7f, () => Trinkets.Cloud(q, White, Mood.Merry));
        }));

        // Glass, seal and latch are all fractions of r, so one radius resizes the whole porthole.
        static void Porthole(Pen q, float cx, float cy, float r)
        {
            q.Ball(cx, cy, r, r, White);
            q.Fill(Pen.Oval(cx, cy, r * 0.74f, r * 0.74f), Shade(Navy, 0.2f), Deep);
            q.Stroke(Pen.Oval(cx, cy, r * 0.8f, r * 0.8f), Fade(Stone, 0.9f), r * 0.1f);
            q.Form(Pen.Round(cx + r * 0.78f, cy - r * 0.2f, r * 0.3f, r * 0.4f, r * 0.1f), Sun, 1);
        }

        void Machine()
        {
            // Takes the place of house, gable and chimney, and is called inside the same outlined
            // group.
            i.Box(x, y, 0, w, d, h, White, null, Light(Stone, 0.45f));
            i.Left(x, y + d, 0, q =>
            {
                q.Form(Pen.Round(0, -10, w, 10, 0), Navy, 2);
                q.Form(Pen.Round(8, -h + 8, w - 16, 26, 6), Light(Sky, 0.35f), 2.5f);
                q.Form(Pen.Round(14, -h + 13, 34, 16, 4), White, 1.5f);
                q.Ball(w - 22, -h + 21, 9, 9, Sun);
                q.Line(w - 22, -h + 21, w - 27, -h + 15, Ink, 2.6f);
                q.Ball(w - 46, -h + 21, 5, 5, Coral);
                q.Ball(w - 60, -h + 21, 5, 5, Green);
                // The ring is 8 wider than the drum, 44 round water of about 22, and shares its
                // centre with the moving drum.
                Porthole(q, dx, -dz, drum + 8);
            });
            i.Right(x + w, y + d, 0, q =>
            {
                q.Form(Pen.Round(0, -10, d, 10, 0), Navy, 2);
                Props.Door(q, 12, 22, 38, Sky, Navy);
                // k % 2 picks the column, 12 or 52, and k / 2 drops the remainder to pick the row,
                // 60 or 96.
                for (int k = 0; k < 4; k++) Props.Window(q, 12 + k % 2 * 40, 60 + k / 2 * 36, 22, 20, Sky, k != 1, true, k == 0);
                q.Stroke("M64-14q14-2 14-18", Shade(Stone, 0.4f), 6);
            });
            i.Box(x - 4, y - 4, h, w + 8, d + 8, 8, Sky, null, Light(Sky, 0.4f));
        }
    }
}
