/*
 * Paints two small businesses on a lot, a tea cart and an umbrella clinic, each in one method that
 * takes a Plot. The stage, 0 to 2, picks sizes through By and decides which extras appear, while
 * local functions draw the smaller pieces. Painting runs from back to front and later calls cover
 * earlier ones, so the order of the calls is part of the picture. What should move is not painted
 * at once but handed to Moves, which keeps a drawing delegate and two motions in the Plot's Parts.
 * Positions count from the middle of the lot.
 */
using SkiaSharp;
using static Brannock.Atelier.Art.Palette;

namespace Brannock.Atelier.Art;

/// <summary>What does one good on a wet day: hot tea, and somebody who looks after the umbrella.</summary>
internal sealed partial record Business
{
    private static void KettleCart(Plot a)
    {
        var (i, p) = (a.I, a.P);
        // x and y follow from w and d, so the cart keeps its middle at (-14, -20) at every stage:
        // at stage 0, w is 88, x is -58, and -58 + 44 gives -14. The pot's belly is drawn 100
        // wide, hence its scale of r / 50.
        float w = a.By(88, 100, 122), d = a.By(48, 56, 72), x = -w / 2 - 14, y = -d / 2 - 20, deck = a.By(32, 34, 30), r = a.By(49, 59, 76);
        if (a.Stage == 2) Choir(-74, 34);
        i.Shadow(x, y, w, d, 60);
        p.Outlined(2.4f, () =>
        {
            // The far wheels go in before the body and the near ones after it, so that the body
            // covers only the far pair.
            foreach (float k in new[] { 16, w - 16 }) Wheel(x + k, y + 2, 13);
            i.Box(x, y, 13, w, d, deck - 13, a.Stage == 2 ? Light(Sky, 0.2f) : Mix(Mint, Teal, 0.2f), Materials.Boards, Light(Wood, 0.3f));
            i.Left(x, y + d, deck, q =>
            {
                q.Form(Pen.Round(-3, -4, w + 6, 7, 3), White, 1.5f);
                for (int k = 0; k < 3; k++) q.At(w * (0.2f + k * 0.3f), 12, 0.52f, () => Trinkets.Note(q, k == 1 ? Sun : White, k == 1));
            });
            i.Right(x + w, y + d, deck, q =>
            {
                q.Form(Pen.Round(-3, -4, d + 6, 7, 3), White, 1.5f);
                q.Stroke($"M{d * 0.2f} 4h{d * 0.6f}", Sun, 3.4f);
            });
            i.Right(x + w, y + d, 20, q => { q.Tone = 0.1f; q.Line(6, 0, 4, 22, DarkWood, 5); q.Line(d - 6, 0, d - 4, 22, DarkWood, 5); });
            foreach (float k in new[] { 18, w - 18 }) Wheel(x + k, y + d + 2, a.By(15, 17, 20));
        });
        p.Outlined(2.6f, () => i.Upright(x + w / 2, y + d / 2, deck, q => q.At(0, 0, r / 50, () => Pot(q, a.Stage))));

        // tables for those who stay for the encore
        if (a.Stage > 0) Table(62, 4, Sun);
        Table(a.Stage == 0 ? 50 : 14, 62, Coral);
        // The stack holds two or three cups; Washing has four colours to index, so it can't take
        // more than four.
        if (a.Stage == 2) { Cup(74, -64, 1.5f, Pink); }
        else Washing(-58, 58, a.Stage + 2);

        // The rim of the pot lies at 70 in a drawing scaled by r / 50, which is 1.4 r, and the lid
        // rests just over it. At stage 0, r is 49: rim at 68.6, lid at 71.5 above the deck. Moves
        // adds the height of the kerb, so it is left out here.
        a.Moves("lid", x + w / 2, y + d / 2, deck + r * 1.46f, Motion.Hop(r * 0.14f, 0.6f), Motion.Hop(r * 0.6f, 0.5f),
            q => q.Outlined(2.6f, () => q.At(0, 0, r / 50, () =>
        {
            q.Form("M-27 2q2-13 27-13t27 13q-27 9-54 0z", Light(Coral, 0.1f), 4);
            q.Ball(0, -17, 8, 8, Sun);
        })));
        a.Moves("notes", x - 8, y + d / 2, deck + r * 1.56f, Motion.Bob(12, 1.8f), Motion.Bob(34, 0.6f), q => q.Outlined(2.2f, () =>
        {
            float s = a.By(0.95f, 1.2f, 1.5f);
            q.At(-8, 0, s, () => Trinkets.Note(q, Navy), -10);
            if (a.Stage > 0) q.At(-36 * s / 1.2f, -20, s, () => Trinkets.Note(q, Berry, true), 8);
            if (a.Stage > 1) q.At(-14, -52, s, () => Trinkets.Note(q, Teal), 12);
        }));

        void Wheel(float wx, float wy, float wr) => i.Left(wx, wy, wr - 2, q =>
        {
            q.Ball(0, 0, wr, wr, Light(Wood, 0.1f));
            q.Dot(0, 0, wr * 0.68f, Shade(Ink, 0.1f));
            // Four lines make eight spokes, since each passes through the hub and reaches out on
            // both sides.
            for (int k = 0; k < 4; k++)
            {
                float t = k * MathF.PI / 4;
                q.Line(-MathF.Cos(t) * wr * 0.7f, -MathF.Sin(t) * wr * 0.7f, MathF.Cos(t) * wr * 0.7f,
                    MathF.Sin(t) * wr * 0.7f, Light(Wood, 0.4f), 3);
            }
            q.Ball(0, 0, wr * 0.28f, wr * 0.28f, Sun);
        });

        void Table(float tx, float ty, SKColor c)
        {
            Props.Contact(i, tx, ty, 22);
            p.Outlined(2.4f, () =>
            {
                Props.Parasol(i, tx, ty, c, White);
                i.Upright(tx, ty, 19, q => { q.At(-9, 3, 0.62f, () => Trinkets.Cup(q, White)); q.At(9, 4, 0.62f, () => Trinkets.Cup(q, Sky)); });
            });
        }

        // the washing-up, one day
        void Washing(float tx, float ty, int cups)
        {
            Props.Contact(i, tx, ty, 16);
            SKColor[] c = [White, Sky, Sun, Pink];
            p.Outlined(2.2f, () =>
            {
                i.Drum(tx, ty, 0, 15, 6, Wood);
                for (int k = 0; k < cups; k++)
                {
                    // A for loop has one k for all its rounds, so the lambda gets a copy; run
                    // after the loop, it would otherwise read past its own colour.
                    int j = k;
                    i.Upright(tx, ty, 12 + k * 12, q => q.At(j % 2 * 3 - 1, 0, 1, () => Trinkets.Cup(q, c[j]), j % 2 * 8 - 4));
                }
            });
        }

        // a seat for two in a cup for forty
        void Cup(float tx, float ty, float s, SKColor c)
        {
            Props.Contact(i, tx, ty, 30);
            p.Outlined(2.4f, () => i.Upright(tx, ty, 0, q => q.At(0, -12, s * 1.7f, () => Trinkets.Cup(q, c))));
        }

        void Choir(float tx, float ty)
        {
            // All contacts come first, so that none falls on a singer already painted. The places
            // are worked out again below and must agree: (-74, 34), (-61, 48) and (-48, 74), the
            // middle one set back by 6.
            for (int k = 0; k < 3; k++)
            {
                float cx = tx + k * 13, cy = ty + k * 20 - (k == 1 ? 6 : 0);
                Props.Contact(i, cx, cy, 18);
            }
            p.Outlined(2.2f, () =>
            {
                SKColor[] c = [Teal, Sun, Berry];
                for (int k = 0; k < 3; k++)
                {
                    int n = k;
                    i.Upright(tx + k * 13, ty + k * 20 - (k == 1 ? 6 : 0), 0, q => q.At(0, -2, 0.46f, () =>
                    {
                        Body(q, c[n]);
                        q.Form("M-27-70q2-13 27-13t27 13q-27 9-54 0z", c[n], 4);
                        q.Ball(0, -87, 8, 8, White);
                        q.At(4, -34, 2, () => Trinkets.Face(q, Mood.Singing));
                    }));
                }
            });
        }

        // Handle and spout go first, so the belly covers the ends where they join. The big pot and
        // the choir share this outline, and the lids and the rim at -70 have to keep meeting its
        // top.
        static void Body(Pen q, SKColor c)
        {
            q.Stroke("M-22-66q-4-40 22-40t22 40", Shade(Wood, 0.3f), 8);
            q.Form("M-36-14l-30-36q-8-2-8-9q8-6 22-3q14 14 24 16z", c, 5);
            q.Form("M-50-26c0-28 18-45 50-45s50 17 50 45s-14 34-24 36q-26 6-52 0c-10-2-24-10-24-36z", c, 9);
        }

        // 100 wide; its lid is a part of its own
        static void Pot(Pen q, int stage)
        {
            Body(q, Coral);
            q.Fill(Pen.Oval(0, -70, 27, 8), Shade(Coral, 1));
            q.Stroke(Pen.Oval(0, -70, 28, 8), Light(Coral, 0.45f), 4);
            q.Stroke("M-38-34q2-20 16-26", Fade(White, 0.85f), 6);
            // Each stage leaves early with a little more than the last: a face, then a band, then
            // a smaller face set higher to make room for windows and a door.
            if (stage == 0) { q.At(6, -30, 2, () => Trinkets.Face(q, Mood.Singing)); return; }
            q.Form("M-48-12q48 18 96 0v9q-48 18-96 0z", stage == 1 ? White : Sun, 2);
            if (stage == 1) { q.At(6, -34, 2, () => Trinkets.Face(q, Mood.Singing)); return; }
            // grown enough to live in
            q.At(4, -40, 1.8f, () => Trinkets.Face(q, Mood.Singing));
            foreach (int k in new[] { -1, 1 })
            {
                q.Ball(k * 35 + 2, -30, 7, 8, White);
                q.Fill(Pen.Oval(k * 35 + 2, -30, 4.6f, 5.6f), Light(Lamp, 0.3f), Orange);
            }
            q.At(4, 11, 1, () => Props.Door(q, -8, 16, 21, Teal, Sun));
        }
    }

    private static void UmbrellaClinic(Plot a)
    {
        var (i, p) = (a.I, a.P);
        // The middle of the house stays at (-16, -22). The pole shrinks as the walls grow, so the
        // pivot of the canopy, h + 6 + pole, goes from 84 to 114 and then only to 122.
        float w = a.By(80, 94, 100), d = a.By(70, 80, 84), h = a.By(48, 82, 92), x = -w / 2 - 16, y = -d / 2 - 22,
            r = a.By(80, 94, 112), pole = a.By(30, 26, 24);
        var wall = Mix(White, Mint, 0.1f);
        // The path begins at the front wall, and its length makes up for the depth of the house,
        // so it ends at 94 at every stage: at stage 0 it starts at 13 and is 81 long.
        i.Flat(x + 8, y + d, 0, q =>
        {
            q.Fill(Pen.Round(0, 0, 22, 88 - y - d + 6, 4), Light(Paving, 0.35f));
            for (int k = 10; k < 70; k += 14) q.Line(2, k, 20, k, Fade(Shade(Paving, 0.6f), 0.4f), 1.8f);
        });
        i.Shadow(x, y, w, d, h);
        // The wing stands towards the back, so it is painted before the house.
        if (a.Stage == 2) Wing();
        p.Outlined(2.4f, () =>
        {
            i.Box(x, y, 0, w, d, h, wall, Materials.Plaster, Light(Stone, 0.35f));
            i.Left(x, y + d, 0, q =>
            {
                q.Form(Pen.Round(0, -8, w, 8, 0), Teal, 1.5f);
                Props.Door(q, 10, 20, 33, Teal, Mint);
                Props.Window(q, 44, 15, w - 58, 18, Teal, true);
                // The upper row starts at 52, and the wall at stage 0 is only 48 high.
                if (a.Stage > 0) for (int k = 0; k < 3; k++) Props.Window(q, 9 + k * (w - 8) / 3, 52, 16, 18, Teal, k != 1, true, k != 1);
            });
            i.Right(x + w, y + d, 0, q =>
            {
                q.Form(Pen.Round(0, -8, d, 8, 0), Teal, 1.5f);
                // On a wall y runs downwards, so negative values climb. At stage 1 the sign
                // reaches from 48 down to 22, which keeps it below the upper windows at 54. The
                // patch is placed 13 further down, in the middle of the sign.
                q.Form(Pen.Round(d / 2 - 15, -h + (a.Stage == 0 ? 5 : 34), 30, 26, 6), White, 2);
                q.At(d / 2, -h + (a.Stage == 0 ? 18 : 47), 0.52f, () => Trinkets.Patch(q));
                if (a.Stage > 0) { Props.Window(q, 12, 54, 16, 16, Teal, true, true); Props.Window(q, d - 28, 54, 16, 16, Teal, false, true); }
            });
            i.Box(x - 3, y - 3, h, w + 6, d + 6, 6, Teal, null, Light(Mint, 0.35f));
            i.Drum(x + w / 2, y + d / 2, h + 6, 4.5f, pole + 6, Wood);
        });

        // the waiting room
        Props.Contact(i, 56, a.Stage == 2 ? 58 : 40, 22);
        p.Outlined(2.2f, () => Stand(56, a.Stage == 2 ? 58 : 40, a.Stage + 2));
        if (a.Stage > 0) { Props.Contact(i, -14, 66, 24); p.Outlined(2.2f, () => Bed(-34, 58)); }
        p.Outlined(2.2f, () =>
        {
            Props.Bush(i, -70, 46, 0.8f, Pink);
            Props.Bush(i, -74, 66, 0.7f, White);
            if (a.Stage < 2) Props.Bush(i, 66, -46, 0.9f, White);
        });

        a.Moves("umbrella", x + w / 2, y + d / 2, h + 6 + pole, Motion.Pulse(0.04f, 1.8f), Motion.Hop(22, 0.6f), q =>
        {
            q.Outlined(2.8f, () =>
            {
                Trinkets.Canopy(q, r, r * 0.66f, Teal, Light(Mint, 0.45f), 7);
                q.At(-r * 0.12f, -r * 0.04f, r / 78, () => Trinkets.Patch(q));
            });
            if (a.Stage < 2) return;
            // Each pole ends 4 above the pivot of the canopy it carries, 26 against 22 and 84
            // against 80, and is painted first, so the canopy hides the joint.
            q.Line(0, -r * 0.6f, 0, -r * 0.6f - 26, Wood, 7);
            q.Outlined(2.6f, () => q.At(0, -r * 0.6f - 22, 1, () => Trinkets.Canopy(q, 66, 44, Coral, White)));
            q.Line(0, -r * 0.6f - 62, 0, -r * 0.6f - 84, Wood, 6);
            q.Outlined(2.4f, () => q.At(0, -r * 0.6f - 80, 1, () => Trinkets.Canopy(q, 36, 26, Sun, White, 5)));
        });

        void Stand(float sx, float sy, int n)
        {
            i.Upright(sx, sy, 12, q =>
            {
                SKColor[] c = [Coral, Sun, Sky, Berry];
                // The umbrellas fan out evenly around the middle: with n = 4 they stand at -16.5,
                // -5.5, 5.5 and 16.5 and lean by -13.5, -4.5, 4.5 and 13.5 degrees.
                for (int k = 0; k < n; k++)
                {
                    int j = k;
                    q.At((k - (n - 1) / 2f) * 11, 6 - k % 2 * 3, 0.9f, () => Trinkets.Furled(q, c[j], j % 2 == 0), (k - (n - 1) / 2f) * 9);
                }
            });
            i.Drum(sx, sy, 0, 17, 22, Light(Stone, 0.4f), 19, Fade(Ink, 0));
            i.Upright(sx, sy, 0, q => q.At(0, -2, 0.42f, () => Trinkets.Patch(q)));
        }

        void Bed(float bx, float by)
        {
            i.Box(bx, by, 6, 48, 20, 7, White, null, Light(Sky, 0.5f));
            i.Box(bx, by, 0, 4, 20, 24, White);
            i.Upright(bx + 24, by + 10, 16, q => q.At(13, 8, 0.78f, () => Trinkets.Furled(q, Pink, true), -124));
            // Painted last and only from halfway along the bed, so that the umbrella looks tucked
            // in.
            i.Box(bx + 24, by, 13, 24, 20, 5, Light(Sky, 0.25f), Materials.Stripes(White, 5), Light(Sky, 0.4f));
        }

        void Wing()
        {
            i.Shadow(38, -76, 44, 52, 40);
            p.Outlined(2.4f, () =>
            {
                i.Box(38, -76, 0, 44, 52, 42, wall, Materials.Plaster, Light(Stone, 0.35f));
                i.Left(38, -24, 0, q => { q.Form(Pen.Round(0, -8, 44, 8, 0), Coral, 1.5f); Props.Window(q, 12, 14, 20, 18, Coral, true, true); });
                i.Right(82, -24, 0, q =>
                {
                    q.Form(Pen.Round(0, -8, 52, 8, 0), Coral, 1.5f);
                    Props.Window(q, 8, 14, 14, 18, Coral, true, true);
                    Props.Window(q, 30, 14, 14, 18, Coral, false, true);
                });
                i.Drum(60, -50, 42, 4, 18, Wood);
                // This canopy is painted in place and stays still, unlike the big one. The pole
                // reaches 60, so it ends 2 inside it.
                i.Upright(60, -50, 58, q => Trinkets.Canopy(q, 46, 32, Coral, White, 6));
            });
        }
    }
}
