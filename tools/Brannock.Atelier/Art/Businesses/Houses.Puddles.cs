/*
 * Paints the puddle course and the duck ferry, with more and larger things as the stage of the
 * plot goes from 0 to 2. Later strokes cover earlier ones, so the ground comes first and moving a
 * call changes what hides what. The helpers nested in the two methods share the pen of the plot,
 * apart from the static ones, which are handed theirs and can therefore serve moving parts too.
 * What goes to Moves is kept, and Business.Draw paints it in the pose of the moment.
 */
using SkiaSharp;
using static Brannock.Atelier.Art.Palette;

namespace Brannock.Atelier.Art;

/// <summary>The wet ones: puddle jumping and the duck ferry.</summary>
internal sealed partial record Business
{
    private static void PuddleCourse(Plot a)
    {
        var (i, p) = (a.I, a.P);
        // the round, trodden into the lawn
        i.Flat(0, 0, 0, q =>
        {
            // The same circle twice, 38 and then 33 wide, which leaves a dark rim of 2.5 on both
            // sides. The lighter track reaches from 41.5 to 74.5, so the white lines at 42 and 74
            // run just inside its edges.
            q.Stroke(Pen.Oval(8, 8, 58, 58), Shade(Sand, 0.28f), 38);
            q.Stroke(Pen.Oval(8, 8, 58, 58), Mix(Sand, Orange, 0.16f), 33);
            if (a.Stage > 0) foreach (int r in new[] { 42, 74 }) q.Stroke(Pen.Oval(8, 8, r, r), White, 2.6f);
        });
        Props.Puddle(i, 68, -2, 25, 21);
        // The moving splash at 10, 63 belongs to this puddle; move them together.
        Props.Puddle(i, 10, 60, 31, 24);
        if (a.Stage > 0) Props.Puddle(i, 8, -50, 22, 17);
        // At stage 2 the boot takes the ground of this puddle and of the chair, so both are left
        // out.
        if (a.Stage < 2) Props.Puddle(i, -50, 8, 19, 16);
        if (a.Stage < 2) Chair(-50, -54, a.Stage == 0 ? 62 : 92);
        else Boot();
        Board(28, -76, a.Stage);
        Hurdle(66, 50, 0);
        if (a.Stage > 0) Hurdle(-62, 26, 1);
        // The podium takes the place of the ramp, which is built at stages 0 and 1.
        if (a.Stage == 2) { Props.Contact(i, 6, 8, 36); p.Outlined(2.4f, () => i.Upright(6, 8, 0, q => Podium(q))); }
        else Ramp(-14, -54, a.By(58, 84, 0));

        // whoever lands in it
        a.Moves("splash", 10, 63, 0, Motion.Pulse(0.16f, 0.7f), Motion.Hop(26, 0.5f), q =>
        {
            // The ring of foam stays outside Outlined and gets no contour. Like the diver it is
            // drawn through q, the pen that Business.Draw passes in, as p is tied to the plot of
            // the gathering run.
            q.Stroke(Pen.Oval(0, 4, a.By(30, 36, 42), a.By(11, 13, 15)), Fade(White, 0.8f), 2.6f);
            q.Outlined(2.2f, () => q.At(0, 4, a.By(0.85f, 1, 1.15f), () => Trinkets.Diver(q)));
        });
        if (a.Stage > 0) a.Moves("marks", -74, 34, 0, Motion.Swing(8, 1.2f), Motion.Hop(18, 0.4f), Marks);

        // down which one comes faster than planned
        void Ramp(float x, float y, float h)
        {
            const float W = 46, Long = 82, Lip = 9;
            var c = a.Stage == 0 ? Light(Wood, 0.2f) : Teal;
            // A wedge fills less room than a box of its length and height, so its shadow is made
            // shorter and lower.
            i.Shadow(x, y, W, Long * 0.7f, h * 0.6f);
            p.Outlined(2.6f, () =>
            {
                using var side = Pen.Poly(Iso.At(x + W, y), Iso.At(x + W, y + Long), Iso.At(x + W, y + Long, Lip), Iso.At(x + W, y, h));
                p.Fill(side, Shade(c, 0.3f), Shade(c, 0.5f));
                p.Clip(side, () =>
                {
                    // Six joints, 12 apart, drawn at the full height h; the clip cuts them off
                    // along the slope.
                    for (int k = 1; k < 7; k++) { SKPoint b = Iso.At(x + W, y + k * 12); p.Line(b.X, b.Y, b.X, b.Y - h, Fade(Shade(c, 1), 0.5f), 2); }
                });
                i.Left(x, y + Long, 0, q => q.Fill(Pen.Round(0, -Lip, W, Lip, 0), c, Shade(c, 0.2f)));
                // A point on the slope: v 0 is the top edge at h, v 1 the lower one at Lip, and
                // the height falls evenly between. With h 58 the middle lies at 33.5. What lies on
                // the slide is placed through this, so it follows a new height by itself.
                SKPoint On(float u, float v) => Iso.At(x + u * W, y + v * Long, h + (Lip - h) * v); // u across, v down
                using var slide = Pen.Poly(On(0, 0), On(1, 0), On(1, 1), On(0, 1));
                p.Fill(slide, Light(c, 0.5f), Light(c, 0.15f));
                for (int k = 1; k < 9; k++)
                {
                    SKPoint l = On(0, k / 9f), r = On(1, k / 9f);
                    p.Line(l.X, l.Y, r.X, r.Y, Fade(Shade(c, 0.7f), 0.35f), 2);
                }
                p.Fill(Pen.Poly(On(0.36f, 0), On(0.64f, 0), On(0.64f, 1), On(0.36f, 1)), Fade(Light(Sky, 0.55f), 0.9f)); // it is wet, too
                foreach (float u in new[] { 0.02f, 0.98f }) { SKPoint t = On(u, 0), b = On(u, 1); p.Line(t.X, t.Y - 3, b.X, b.Y - 3, White, 5); }
                // Posts for the top corners; the banner below hangs between them.
                foreach (float u in new[] { 0, 1f })
                {
                    SKPoint t = On(u, 0);
                    p.Line(t.X, t.Y, t.X, t.Y - 34, White, 4.5f);
                    p.Ball(t.X, t.Y - 36, 4.5f, 4.5f, Sun);
                }
                SKPoint f = On(0, 0), g = On(1, 0);
                // The two corners lie at different heights on the screen, so the banner is a
                // slanted polygon: a rectangle would not meet both posts.
                using var sheet = Pen.Poly(new(f.X, f.Y - 32), new(g.X, g.Y - 32), new(g.X, g.Y - 15), new(f.X, f.Y - 15));
                p.Form(sheet, Coral, 2);
                p.At((f.X + g.X) / 2, (f.Y + g.Y) / 2 - 25, 1, () => Trinkets.Drop(p, 0.6f, White));
            });
        }

        void Hurdle(float x, float y, int colour)
        {
            Props.Contact(i, x, y, 16);
            p.Outlined(2.2f, () => i.Upright(x, y, 0, q =>
            {
                foreach (int k in new[] { -16, 16 }) q.Form(Pen.Round(k - 2.5f, -27, 5, 29, 2), White, 1.5f);
                using var bar = Pen.Round(-22, -30, 44, 11, 4);
                q.Form(bar, White, 2);
                // The slanted stripes are 12 high on a bar of 11 and reach past its ends; the clip
                // trims them to its round corners.
                q.Clip(bar, () => { for (int k = -2; k < 3; k++) q.Fill($"M{k * 14 - 7}-30h8l-5 12h-8z", colour == 0 ? Coral : Navy); });
            }));
        }

        void Chair(float x, float y, float h)
        {
            Props.Contact(i, x, y, 22);
            p.Outlined(2.4f, () => i.Upright(x, y, 0, q =>
            {
                q.Form(Pen.Poly(new(-22, 0), new(-13, -h), new(-7, -h), new(-15, 2)), White, 1.5f);
                q.Form(Pen.Poly(new(22, 0), new(13, -h), new(7, -h), new(15, 2)), Shade(White, 0.2f), 1.5f);
                // The legs lean inwards, so a rung loses up to 9 on either side on its way up.
                // With h 62 the rungs are at 10, 23, 36 and 49, and the lowest reaches 16.5 from
                // the middle. The limit of h - 6 keeps them clear of the seat.
                for (float r = 10; r < h - 6; r += 13) q.Line(-18 + r * 9 / h, -r, 18 - r * 9 / h, -r, Light(Wood, 0.2f), 4);
                q.Form(Pen.Round(-19, -h - 6, 38, 9, 3), Coral, 2);
                q.Form(Pen.Round(-16, -h - 34, 32, 30, 8), Coral, 3);
                q.At(0, -h - 20, 0.9f, () => Trinkets.Drop(q, 0.9f, Light(Sky, 0.4f)));
                if (a.Stage == 0) return;
                q.Line(18, -h, 18, -h - 62, White, 3.4f);
                q.At(10, -h - 54, 1, () => Trinkets.Canopy(q, 40, 26, Sun, White));
            }));
        }

        // scores are splashes: one, two and three drops
        void Board(float x, float y, int stage)
        {
            float w = stage == 0 ? 46 : 66, h = stage == 0 ? 30 : 42;
            Props.Contact(i, x, y, 26);
            p.Outlined(2.4f, () => i.Upright(x, y, 0, q =>
            {
                foreach (int k in new[] { -1, 1 }) q.Form(Pen.Round(k * w * 0.34f - 3, -36, 6, 38, 2), DarkWood, 1.5f);
                q.Form(Pen.Round(-w / 2, -34 - h, w, h, 6), Light(Wood, 0.1f), 3);
                q.Form(Pen.Round(-w / 2 + 5, -29 - h, w - 10, h - 10, 4), Mix(Navy, Ink, 0.25f), 2);
                // Stage + 1 drops around the middle: at 0, at -8 and 8, or at -16, 0 and 16. The
                // 2f matters, as whole numbers would put the two drops of stage 1 at 0 and 16.
                for (int k = 0; k <= stage; k++)
                    q.At((k - stage / 2f) * 16, -32 - h / 2, 1, () => Trinkets.Drop(q, 0.78f, k == 1 ? Sun : Light(Sky, 0.3f)));
            }));
        }

        static void Podium(Pen q)
        {
            q.Form(Pen.Round(-34, -16, 24, 20, 3), Light(Stone, 0.3f), 2);
            q.Form(Pen.Round(10, -11, 24, 15, 3), Light(Stone, 0.2f), 2);
            q.Form(Pen.Round(-13, -27, 26, 32, 3), Light(Stone, 0.45f), 2);
            // The foot of the cup is 14 below its origin, at -28, which sets it on the middle
            // block with its top at -27. Another block height means moving the cup.
            q.At(0, -42, 1, () =>
            {
                q.Form("M-9-12h18q0 15-9 17q-9-2-9-17z", Sun, 2.5f);
                q.Stroke("M-9-9q-7 0-5 6t7 4M9-9q7 0 5 6t-7 4", Sun, 2.6f);
                q.Form("M-3 5h6l3 9h-12z", Sun, 1.5f);
            });
            q.At(0, -13, 0.7f, () => Trinkets.Drop(q, 1));
        }

        static void Marks(Pen q) => q.Outlined(2.2f, () =>
        {
            // The post starts at the origin, so a swing turns the sign around its foot.
            q.Line(0, 0, 0, -34, Wood, 4.5f);
            q.Ball(0, -42, 16, 16, White);
            q.At(0, -42, 1, () => Trinkets.Drop(q, 0.8f));
        });

        // a grandstand for one: the Wellington boot with its diving board
        void Boot()
        {
            Props.Contact(i, -36, -40, 62);
            p.Outlined(2.6f, () =>
            {
                i.Upright(-40, -44, 0, q =>
                {
                    q.Form("M24-26L24-160Q0-150-46-160L-42-52Q-70-40-80-22Q-88 0-74 12Q-30 32 24 18Q36 6 24-26z", Sun, 9);
                    q.Form("M-84-4Q-88 14-70 20Q-28 38 26 26Q36 22 34 6Q0 28-40 20Q-76 14-84-4z", Shade(Coral, 0.1f), 3);
                    // The opening fits the shaft, whose top runs from -46 to 24: the middle is -11
                    // and half the width 35.
                    q.Fill(Pen.Oval(-11, -159, 35, 12), Shade(Sun, 0.75f));
                    q.Stroke(Pen.Oval(-11, -159, 35, 12), Light(Sun, 0.45f), 6);
                    q.Form("M-45-136q32 12 69 3v12q-36 9-68-2z", Coral, 2.5f);
                    q.At(-12, -92, 1.5f, () => Trinkets.Drop(q, 1.25f, Light(Sky, 0.25f)));
                    q.Stroke("M-36-116q-1 30-1 56q-20 10-30 24", Fade(White, 0.75f), 6);
                    Props.Window(q, -6, 26, 18, 22, White, true, true);
                    // the ladder
                    q.Line(28, 16, 28, -160, White, 3.4f);
                    q.Line(42, 14, 42, -160, White, 3.4f);
                    // Thirteen rungs, from 8 up to -148, below the ends of the rails at -160.
                    for (int k = 0; k < 13; k++) q.Line(28, 8 - k * 13, 42, 7 - k * 13, White, 3);
                });
                // Starts at the same spot as the boot but 158 higher, level with the opening, and
                // comes later so that the board lies over the rim.
                i.Upright(-40, -44, 158, q =>
                {
                    q.Form("M-64 2l96-10v8l-96 12z", Light(Sky, 0.2f), 2);
                    q.Form("M-64 2l14-1.5v10l-14 1.5z", White, 1);
                });
            });
        }
    }

    private static void DuckFerry(Plot a)
    {
        var (i, p) = (a.I, a.P);
        float s = a.By(0.72f, 0.98f, 1.36f);
        // the landing along the back, with the booth on it
        p.Outlined(2.2f, () =>
        {
            // From -3 and 8 high, so the deck lies at 5. That is the height given to the planks,
            // the crate, the bread and the booth; raising the landing means raising them too.
            i.Box(-88, -88, -3, 176, a.Stage == 2 ? 44 : 52, 8, Wood, null, Light(Wood, 0.15f));
            i.Flat(-88, -88, 5, q =>
            {
                for (int k = 8; k < 176; k += 11) q.Line(k, 0, k, a.Stage == 2 ? 44 : 52, Fade(Shade(Wood, 0.9f), 0.5f), 1.8f);
            });
            i.Box(-88, -40, -3, 40, 112, 8, Wood, null, Light(Wood, 0.15f));
            i.Flat(-88, -40, 5, q => { for (int k = 8; k < 112; k += 11) q.Line(0, k, 40, k, Fade(Shade(Wood, 0.9f), 0.5f), 1.8f); });
            foreach (int k in new[] { 14, 66 }) i.Drum(-50, k, 2, 5, 16, DarkWood, -1, Coral);
        });
        Booth(34, -78, a.By(40, 50, 58));
        Props.Contact(i, -70, 40, 12);
        p.Outlined(2.2f, () => i.Upright(-70, 46, 5, q =>
        {
            // A whole white ring, then coral arcs with the same radii and width, which cover parts
            // of it exactly.
            q.Stroke(Pen.Oval(0, -12, 10, 11), White, 7);
            q.Stroke("M-10-12a10 11 0 0 1 4-9M10-12a10 11 0 0 1-4 9M-4-2a10 11 0 0 0 8 0", Coral, 7);
        }));
        p.Outlined(2.2f, () => { Props.Crate(i, -80, -30, 22, Mix(Wood, Orange, 0.4f), 5); });
        if (a.Stage == 2) p.Outlined(2.2f, () => i.Upright(-68, -70, 5, q => Bread(q, 1.3f)));

        // At height -4, a little below the landing's underside, so that the duck sits in the water
        // and not on it.
        a.Moves("duck", a.By(28, 26, 18), a.By(30, 30, 28), -4, Motion.Bob(5, 2.2f), Motion.Hop(16, 0.5f), q =>
        {
            // Shadow and wake come first and without a contour. They are multiplied by s here,
            // while the duck gets its scale from the call around it.
            q.Soft(4, 6, 74 * s, 22 * s, Fade(Deep, 0.75f), 5);
            q.Stroke($"M{-78 * s} {4 * s}q{24 * s} {20 * s} {78 * s} {20 * s}t{80 * s} {-18 * s}", Foam, 5);
            q.Outlined(2.6f, () => q.At(0, 0, s, () => Duck(q, a.Stage)));
        });
        if (a.Stage == 0) return;
        // One chick at stage 1 and two at stage 2, the second 92 further along y. Their bobbing
        // differs by 0.3, so that they do not move in step.
        for (int k = 0; k < a.Stage; k++)
            a.Moves(k == 0 ? "chick" : "chick_2", 78 - k * 4, -20 + k * 92, -4, Motion.Bob(4, 1.5f + k * 0.3f), Motion.Hop(14, 0.4f), q =>
            {
                q.Soft(2, 12, 22, 7, Fade(Deep, 0.7f), 3);
                q.Outlined(2.2f, () => q.At(0, 0, 0.62f, () => Emblems.Duck(q)));
            });

        void Booth(float x, float y, float h)
        {
            p.Outlined(2.4f, () =>
            {
                i.Box(x, y, 5, 38, 34, h, White, Materials.Boards);
                i.Left(x, y + 34, 5, q =>
                {
                    q.Form(Pen.Round(0, -14, 38, 14, 0), Coral, 1.5f);
                    Props.Window(q, 8, 18, 22, 16, Navy, true);
                    q.Form(Pen.Round(3, -19, 32, 5, 2), Light(Wood, 0.3f), 1);
                });
                i.Right(x + 38, y + 34, 5, q =>
                {
                    q.Form(Pen.Round(0, -14, 34, 14, 0), Coral, 1.5f);
                    q.At(17, -h * 0.6f, 0.34f, () => Trinkets.Anchor(q));
                });
                // The walls start on the deck at 5 and are h high, so the roof begins at h + 5.
                i.Hip(x, y, h + 5, 38, 34, 26, Coral, Materials.Stripes(White, 8), 8);
                // 19 and 17 are half of the booth's 38 and 34, which puts the duck over the middle
                // of the roof.
                i.Upright(x + 19, y + 17, h + 28, q => q.At(0, -8, a.By(0.42f, 0.5f, 0.6f), () => Emblems.Duck(q)));
            });
        }

        static void Bread(Pen q, float s) => q.At(0, 0, s, () =>
        {
            q.Form("M-17 0v-22q-7-6-1-12q9-7 36 0q6 6-1 12v22q-17 5-34 0z", Mix(Wood, Orange, 0.4f), 2.5f);
            q.Form("M-12-3v-19q-5-4-2-8q9-5 28 0q3 4-2 8v19q-12 3-24 0z", Light(Sand, 0.3f), 2);
        });

        // a bath duck, 150 long, swimming to the lower left
        static void Duck(Pen q, int stage)
        {
            q.Form("M-70-6c-2-22 14-30 34-26c30 6 50 0 62-18q12-10 22-2q-4 10 6 14q12 4 8 16c-10 30-42 40-76 38c-34-2-54-4-56-22z", Sun, 8);
            q.Form("M-70-30c-8-42 14-62 38-60c26 2 38 24 30 46c-4 12-12 18-22 22c-18 6-42 6-46-8z", Sun, 7);
            q.Form("M-66-58c-12-1-24 3-27 10c2 7 14 12 28 10q6-10-1-20z", Orange, 3);
            q.Stroke("M-90-47q12 1 23-2", Shade(Orange, 0.6f), 2.2f);
            q.Fill(Pen.Oval(-44, -64, 5.5f, 7), Ink);
            q.Dot(-46, -67, 2.2f, White);
            q.Soft(-36, -50, 7, 4.5f, Fade(Pink, 0.9f), 1.5f);
            // the saloon in its back
            if (stage == 0)
            {
                q.Form("M2-26q22 8 44-6l-4 16q-18 8-36 4z", Shade(DarkWood, 0.2f), 2);
                q.Form(Pen.Round(10, -40, 26, 16, 5), Coral, 2.5f);
            }
            else
            {
                q.Form("M-2-66h50l6 40q-30 14-60 2z", White, 4);
                q.Form("M-8-74q32-9 62 0l2 10q-33-7-66 0z", Coral, 2.5f);
                foreach (int k in new[] { 10, 27, 43 }) { q.Ball(k, -46, 7, 7, Navy); q.Dot(k, -46, 4.8f, Light(Lamp, 0.3f)); }
                q.Form("M26-76v-22h14v24z", Teal, 2);
                q.Form(Pen.Round(24, -102, 18, 6, 2), White, 1);
            }
            // The wing comes after the cabin, so that it lies in front of it.
            q.Form("M-26-2c16 18 54 14 66-10c-12 2-26 0-34-8c-10 6-26 12-32 18z", Shade(Sun, 0.14f), 4);
            q.Stroke("M-58-76q8-10 20-9M-60 2q10 10 28 12", Fade(White, 0.85f), 4.5f);
            // The flag is for stage 1 alone, as its mast stands where stage 2 has the upper deck.
            if (stage == 1) { q.Line(6, -74, 6, -102, White, 2.6f); q.Form("M7-102q8-5 15 0t10 0l-4 7l4 7q-6 4-11 0t-14 0z", Navy, 1.5f); }
            if (stage < 2) return;
            // the captain's own cap
            q.Form("M-62-84q-10-20 4-30q24-14 44 2q12 12 0 28z", White, 4);
            q.Form("M-64-86q26-10 52 0v10q-26-8-52 0z", Navy, 2);
            q.Form("M-66-77q14-10 32-4q-16 6-32 4z", Shade(Ink, 0.2f), 1);
            q.At(-40, -99, 0.36f, () => Trinkets.Anchor(q));
            // The upper deck stands on the roof of the saloon and, with its own roof, covers the
            // funnel drawn before.
            q.Form("M4-78h42l2-20h-42z", White, 3);
            foreach (int k in new[] { 14, 26, 38 }) { q.Ball(k, -88, 4.5f, 4.5f, Navy); q.Dot(k, -88, 3, Light(Lamp, 0.3f)); }
            q.Form("M0-104q25-7 52 0l1 8q-27-6-54 0z", Coral, 2);
        }
    }
}
