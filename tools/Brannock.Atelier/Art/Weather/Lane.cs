/*
 * Paints a rainy street from back to front: sky and hills, clouds, far houses, pavement, road,
 * near houses, umbrellas and finally rain. Draw makes the lane itself, and DrawSide a neighbouring
 * picture with a closed row of houses. Both use the same helpers and coordinates, so a change to
 * Distance, Pavement or NearHouses shows in both. House, Window and StreetLamp take their foot or
 * corner as the origin, and things further away are drawn smaller.
 */
using SkiaSharp;
using static Brannock.Atelier.Art.Palette;

namespace Brannock.Atelier.Art;

/// <summary>Puddle Lane as a stage set, 1080 x 1920: the actors stand at about y 1560.</summary>
internal static class Lane
{
    private static readonly SKColor Joint = Fade(Shade(Paving, 0.6f), 0.4f);

    public static void Draw(Pen p)
    {
        Distance(p);
        FarClouds(p);

        // the far end of the lane, paler
        foreach (var (x, w, h, wall, roof) in new[] { (250f, 130f, 190f, Pink, Navy), (374f, 120f, 240f, Lamp, Teal), (488f, 128f, 200f, Mint, Coral),
            (610f, 116f, 250f, Plaster, Berry), (720f, 130f, 196f, Sky, Orange) })
            p.At(x, 1020, 1, () => House(p, w, h, Mix(wall, Foam, 0.35f), Mix(roof, Foam, 0.3f), 0.6f));
        // The pavement begins at y 1010 and the far houses stand at 1020, so it covers their
        // lowest edge and no gap shows.
        Pavement(p);
        Flagstones(p);
        Street(p);
        NearHouses(p);
        Umbrellas(p, 262, 0.86f, 5);
        Umbrellas(p, 66, 1.2f, 2);
        // Last, so that the rain falls in front of the whole street. At strength 1.3 the drops
        // stay below 0.6 opacity.
        Effects.Drizzle(p, 90, 1.3f);
    }

    /// <summary>The picture that carries it on in a wide window: a row of other houses, between the lane's two corners.</summary>
    public static void DrawSide(Pen p)
    {
        Distance(p);
        // Some clouds and corner houses stick out over the edges of the set: the right house runs
        // from 868 to 1168. Going through AtSides with the same routines keeps the two pictures in
        // step.
        p.AtSides(1080, () => FarClouds(p));
        FarCloud(p, 560, 470, 1.2f);
        Pavement(p);
        for (int k = 0; k < 7; k++)
        {
            // Rows get deeper towards the viewer: the joints lie at 1080, 1137, 1228 and so on,
            // and the last ones fall below the picture.
            float top = JointOf(k), bottom = JointOf(k + 1), width = 150 + k * 34;
            p.Line(0, top, 1080, top, Joint, 3 + k * 0.6f);
            // Odd rows start half a slab later, so upright joints do not line up: row 1 has slabs
            // of 184 and starts at 172.
            for (float x = 80 + k % 2 * width / 2; x < 1020; x += width) p.Line(x, top, x, bottom, Joint, 3 + k * 0.6f);
        }
        // Drawn mirrored, so that the light comes from the left where it is shown
        p.At(1080, 0, 1, () =>
        {
            // The houses stand wall to wall, as 96 + 216 = 312 and so on. The two taller ones come
            // last, so that their eaves lie over those of their neighbours.
            foreach (var (x, w, h, wall, roof) in new[] { (96f, 216f, 360f, Plaster, Berry), (536f, 220f, 340f, Mint, Navy),
                (312f, 224f, 450f, Light(Pink, 0.2f), Teal), (756f, 232f, 420f, Light(Sun, 0.35f), Coral) })
                p.At(x, 1190, 1, () => House(p, w, h, wall, roof, 1));
            StreetLamp(p, 536, 1290);
            Umbrellas(p, 262, 0.86f, 0);
            Umbrellas(p, 66, 1.2f, 7);
        }, flip: true);
        p.AtSides(1080, () => NearHouses(p));
        Effects.Drizzle(p, 90, 1.3f);
    }

    private static void Distance(Pen p)
    {
        p.Fill(Pen.Round(0, 0, 1080, 1100, 0), Light(Sky, 0.32f), Mix(Foam, Glow, 0.35f));
        // Hills and sky go down to 1100, below the top of the pavement, which is painted over
        // them.
        p.Fill("M0 830Q180 700 420 800T820 760T1080 820V1100H0z", Mix(Palette.Pine, Foam, 0.55f));
    }

    private static void FarClouds(Pen p)
    {
        foreach (var (x, y, s) in new[] { (150f, 330f, 1.4f), (860f, 420f, 1.6f), (420f, 560f, 1f), (1010f, 640f, 1f) })
            FarCloud(p, x, y, s);
    }

    private static void NearHouses(Pen p)
    {
        p.At(-86, 1200, 1, () => House(p, 300, 470, Light(Coral, 0.4f), Navy, 1.2f));
        p.At(196, 1120, 1, () => House(p, 196, 330, Light(Sun, 0.35f), Teal, 0.9f));
        p.At(702, 1120, 1, () => House(p, 190, 360, Mint, Coral, 0.9f));
        p.At(868, 1200, 1, () => House(p, 300, 450, Light(Sky, 0.45f), Orange, 1.2f));
        StreetLamp(p, 62, 1290);
        StreetLamp(p, 1012, 1290);
    }

    public static void FarCloud(Pen p, float x, float y, float scale) => p.At(x, y, scale, () =>
        p.Fill("M-130 40q-34 0-34-28t36-28q4-34 44-34q14-34 58-34t58 40q34-8 44 22q36 0 36 30t-34 32z", Fade(White, 0.95f),
            Fade(Mix(White, Sky, 0.28f), 0.95f)));

    /// <summary>The height of a joint between two rows of flagstones, counted from the back.</summary>
    private static float JointOf(int row) => 1080 + row * row * 17 + row * 40;

    private static void Pavement(Pen p) => p.Fill(Pen.Round(0, 1010, 1080, 910, 0), Shade(Paving, 0.16f), Light(Paving, 0.2f));

    private static void Flagstones(Pen p)
    {
        foreach (int side in new[] { -1, 1 })
            for (int k = 0; k < 7; k++)
            {
                // The kerb follows the edges of the road: 392 and 690 at y 1010, and about 32 and
                // 1050 at 1920. The same corners are written out in Street, so both must change
                // together.
                float y = JointOf(k), kerb = 541 + side * (149 + (y - 1010) * 0.396f);
                p.Line(kerb, y, 540 + side * 540, y, Joint, 3 + k * 0.6f);
                p.Line(kerb + side * (70 + k * 16), y, kerb + side * (98 + k * 30), y + 62 + k * 36, Joint, 3 + k * 0.6f);
            }
    }

    private static void Street(Pen p)
    {
        using var road = Pen.Svg("M392 1010H690L1050 1920H32z");
        p.Fill(road, Mix(Stone, Sky, 0.26f), Mix(Stone, White, 0.2f));
        p.Clip(road, () =>
        {
            // The fixed seed gives a stone the same colour on every run.
            var r = new Random(8);
            float y = 1014;
            for (int row = 0; y < 1920; row++)
            {
                // Stones grow with nearness: about 32 by 16 at the top, and 92 by 46 at y 1600. As
                // y starts above 700, the height is positive and the loop moves on.
                float near = (y - 700) / 900, h = 46 * near, w = 92 * near;
                // Nine stones to either side of the middle reach past the road at every depth, and
                // the clip cuts off the rest. Odd rows shift by half a stone.
                for (float x = 540 - w * 9 + row % 2 * w / 2; x < 540 + w * 9; x += w)
                {
                    // The numbers 3 and 4 both fall to the last colour, so about two stones in
                    // five have it.
                    var c = r.Next(5) switch
                    {
                        0 => Mix(Stone, White, 0.5f),
                        1 => Mix(Stone, Sky, 0.35f),
                        2 => Mix(Stone, Pink, 0.2f),
                        _ => Mix(Stone, White, 0.28f)
                    };
                    p.Fill(Pen.Round(x + 3 * near, y + 3 * near, w - 6 * near, h - 6 * near, h * 0.4f), c);
                    p.Line(x + w * 0.26f, y + h * 0.24f, x + w * 0.6f, y + h * 0.24f, Fade(White, 0.45f), 4 * near);
                }
                y += h;
            }
        });
        // Painted after the clip ends, so the kerbs cover the cut edges of the stones.
        p.Stroke("M392 1010L32 1920M690 1010L1050 1920", Shade(Paving, 0.45f), 20);
        p.Stroke("M386 1010L20 1920M696 1010L1062 1920", Light(Paving, 0.5f), 9);
        // Puddles get larger as they come nearer, from 1.1 at y 1150 to 2.5 at 1640.
        foreach (var (x, y, s) in new[] { (520f, 1150f, 1.1f), (380f, 1420f, 1.9f), (740f, 1480f, 1.7f), (590f, 1640f, 2.5f) })
            p.At(x, y, s, () =>
            {
                Marks.Puddle(p);
                p.Stroke(Pen.Oval(22, 4, 15, 4.5f), Fade(White, 0.85f), 2.2f);
            });
    }

    /// <summary>A narrow front with its gable to the street; the lower left corner at the origin.</summary>
    public static void House(Pen p, float w, float h, SKColor wall, SKColor roof, float s)
    {
        p.Soft(w / 2 + 14 * s, 2, w * 0.54f, 12 * s, Fade(Ink, 0.3f), 8 * s);
        p.Outlined(4.5f * s, () =>
        {
            // The gable rises half the width above the walls, so a house of 300 by 470 peaks at
            // -620. The roof adds another 26 * s.
            p.Form(FormattableString.Invariant($"M0 0V{-h}L{w / 2} {-h - w * 0.5f}L{w} {-h}V0z"), wall, 7 * s);
            p.Form(FormattableString.Invariant($"M{-16 * s} {-h + 10 * s}L{w / 2} {-h - w * 0.5f - 26 * s}L{w + 16 * s} {-h + 10 * s}L{w + 6 * s} {-h + 30 * s}L{w / 2} {-h - w * 0.5f + 12 * s}L{-6 * s} {-h + 30 * s}z"), roof, 6 * s);
            p.Fill(Pen.Round(0, -18 * s, w, 18 * s, 0), Shade(wall, 0.4f));
        });
        Window(p, w / 2 - 20 * s, -h - 32 * s, 40 * s, 48 * s, roof, s);
        // Window rows stop above -150 * s to leave the ground floor to the door. With h 470 and s
        // 1.2 they start at about -396 and -266, and the next, -136, is past the limit of -180. A
        // house of 212 * s or lower gets no row.
        for (float y = -h + 62 * s; y < -150 * s; y += 108 * s)
            foreach (float x in new[] { w * 0.27f, w * 0.73f }) Window(p, x - 25 * s, y, 50 * s, 62 * s, roof, s, true);
        // the door, and a wet doormat
        p.Outlined(3.5f * s, () =>
            p.Form(FormattableString.Invariant($"M{w * 0.5f - 30 * s} 0V{-76 * s}q0 {-30 * s} {30 * s} {-30 * s}t{30 * s} {30 * s}V0z"),
            Shade(roof, 0.2f), 5 * s));
        p.Fill(Pen.Oval(w / 2, -72 * s, 15 * s, 15 * s), Lamp, Light(Sun, 0.2f));
        p.Dot(w / 2 + 18 * s, -40 * s, 4.5f * s, Sun);
        p.Form(Pen.Round(w / 2 - 40 * s, -6 * s, 80 * s, 12 * s, 5 * s), Light(Stone, 0.5f), 3);
    }

    private static void Window(Pen p, float x, float y, float w, float h, SKColor frame, float s, bool box = false)
    {
        // Ink, white and glass are laid over each other, each smaller than the last, and what
        // stays visible forms the frame.
        p.Fill(Pen.Round(x - 6 * s, y - 6 * s, w + 12 * s, h + 12 * s, 11 * s), Ink);
        p.Fill(Pen.Round(x - 3 * s, y - 3 * s, w + 6 * s, h + 6 * s, 9 * s), White);
        p.Fill(Pen.Round(x + 2 * s, y + 2 * s, w - 4 * s, h - 4 * s, 6 * s), Lamp, Light(Sun, 0.25f));
        p.Line(x + w / 2, y, x + w / 2, y + h, White, 5 * s);
        p.Line(x, y + h * 0.45f, x + w, y + h * 0.45f, White, 5 * s);
        if (!box) return;
        // The plants are a quarter of the width apart, so the outer two sit on the window's edges.
        // The box comes afterwards and hides their lower parts.
        for (int k = 0; k < 5; k++)
        {
            p.Dot(x + k * w / 4, y + h - 2 * s, 9 * s, Leaf);
            p.Dot(x + k * w / 4 + 2 * s, y + h - 6 * s, 5 * s, k % 2 == 0 ? Coral : White);
        }
        p.Outlined(3 * s, () => p.Form(Pen.Round(x - 7 * s, y + h, w + 14 * s, 15 * s, 4 * s), frame, 3 * s));
    }

    private static void StreetLamp(Pen p, float x, float y) => p.At(x, y, 1, () =>
    {
        // The glow lies behind the lamp, centred on the lantern's height and not on the foot,
        // which is the origin.
        p.Soft(0, -352, 110, 110, Fade(Glow, 0.85f), 34);
        p.Soft(12, 2, 40, 10, Fade(Ink, 0.35f), 6);
        p.Outlined(4.5f, () =>
        {
            p.Form(Pen.Round(-7, -300, 14, 300, 5), Mix(Navy, Ink, 0.3f), 4);
            p.Form(Pen.Round(-19, -26, 38, 26, 8), Mix(Navy, Ink, 0.3f), 4);
            p.Form("M-26-302L-34-372H34L26-302z", Lamp, 5);
            p.Form("M-66-364C-60-400-30-414 0-414S60-400 66-364Q50-374 33-364Q16-374 0-364Q-16-374-33-364Q-50-374-66-364z", Coral, 5);
            p.Form(Pen.Round(-28, -308, 56, 12, 5), Mix(Navy, Ink, 0.3f), 3);
        });
    });

    /// <summary>Open umbrellas on a line across the lane: the town's idea of an awning.</summary>
    private static void Umbrellas(Pen p, float y, float s, int first)
    {
        SKColor[] colours = [Coral, Sun, Teal, Berry, Sky, Orange, Pink, Green];
        p.Stroke(FormattableString.Invariant($"M-20 {y - 40 * s}Q540 {y + 90 * s} 1100 {y - 40 * s}"), Ink, 4 * s);
        // Larger umbrellas are fewer: 6 at a scale of 0.86 and 5 at 1.2. Above 6 the line hangs
        // empty.
        int count = (int)(6 / s);
        for (int k = 0; k < count; k++)
        {
            // This is the curve of the line above worked out at t, so the umbrellas hang exactly
            // on it; in the middle both are at y + 25 * s. A change to the line's points must be
            // made here too.
            float t = (k + 0.5f) / count, x = 1120 * t - 20, sag = y - 40 * s + 260 * s * t * (1 - t);
            // Steps of 3 through eight colours repeat none until the ninth umbrella. With first at
            // 5 the row opens with Orange, Coral and Berry.
            var c = colours[(k * 3 + first) % colours.Length];
            p.At(x, sag, s, () => p.Outlined(4.5f, () =>
            {
                p.Stroke("M0-8V92Q0 104 11 104T22 94", DarkWood, 6);
                using var canopy =
                    Pen.Svg("M-78 54C-74 18-38 0 0 0S74 18 78 54Q62 42 50 54Q38 42 26 54Q12 42 0 54Q-12 42-26 54Q-38 42-50 54Q-62 42-78 54z");
                p.Form(canopy, c, 7);
                p.Clip(canopy, () => p.Fill("M0 0Q-38 20-50 58L-26 54Q-18 18 0 0zM0 0Q38 20 50 58L26 54Q18 18 0 0z", Light(c, 0.45f)));
                p.Stroke("M-60 34Q-46 14-22 8", Fade(White, 0.7f), 5);
            }), (t - 0.5f) * -14);
        }
    }
}
