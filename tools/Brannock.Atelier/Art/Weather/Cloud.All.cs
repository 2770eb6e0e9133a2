/*
 * Lists the clouds as data, says which of them close a chapter, and draws the extras that tell
 * them apart. The drawing methods go into the constructor as delegates. Curl and Bolts are Back,
 * which Body runs before the puffs, and Wisps is Over, which it runs after them. Bow, Glasses and
 * Stars are Front, which Find turns into a picture of its own. Static fields are set from top to
 * bottom, so Rainy must stand above All, and All above Chapters.
 */
using SkiaSharp;
using static Brannock.Atelier.Art.Palette;

namespace Brannock.Atelier.Art;

/// <summary>The clouds at the end of the chapters. Most come alone; the twins could not agree who goes first.</summary>
internal sealed partial record Cloud
{
    private static readonly SKColor Rainy = Mix(Stone, Navy, 0.32f);

    /// <summary>
    /// The caller has to repeat the cloud's dull colour here, because the cloud does not exist yet
    /// while its arguments are worked out. When one of the two changes, the other must follow.
    /// </summary>
    private static Eyes Look(float dx, float y, float r, SKColor iris, SKColor dull) => new(dx, y, r, iris, Shade(dull, 0.2f));

    /// <summary>
    /// Chapters picks from this list by index, so a cloud put in the middle shifts those after it.
    /// The last puff must stay the big middle one, since Body leaves it out of the shading. An Id
    /// must be unique: it goes into the sprite names, and Parts drops a second picture with the
    /// same name.
    /// </summary>
    public static readonly Cloud[] All =
    [
        new("humphrey", "Humphrey", Rainy, Mix(White, Sky, 0.06f),
            [(-150, -60, 118), (140, -70, 112), (0, -120, 132), (-262, 36, 92), (258, 40, 96), (-150, 78, 112), (152, 80, 112), (0, 40, 176)],
            Look(74, -10, 39, Sky, Rainy), new(0, 68, Lips.Wide, 2.9f), 264, Curl),
        new("sister", "Humphrey's sister", Mix(Stone, Berry, 0.42f), Mix(White, Pink, 0.3f),
            [(-160, -40, 112), (156, -50, 104), (-50, -118, 112), (70, -112, 106), (-252, 44, 84), (250, 48, 86), (-140, 84, 106),
                (140, 84, 106), (0, 40, 170)],
            Look(70, -12, 38, Green, Mix(Stone, Berry, 0.42f)), new(0, 64, Lips.Wide, 2.7f), 254, Curl, Bow),
        new("fog", "a fog who forgot why he came", Mix(Stone, Pine, 0.3f), Mix(White, Mint, 0.4f),
            [(-206, 6, 80), (206, 0, 76), (-108, -40, 92), (112, -46, 88), (0, -76, 100), (-60, 60, 110), (60, 60, 110), (0, 10, 136)],
            Look(60, -14, 30, Teal, Mix(Stone, Pine, 0.3f)), new(0, 46, Lips.Wide, 2.1f), 250, null, Glasses, Wisps) { Sulk = "lost" },
        new("thunderhead", "a hiccuping thunderhead", Mix(Navy, Ink, 0.3f), Mix(White, Navy, 0.2f),
            [(-190, -180, 78), (190, -180, 78), (-92, -196, 96), (92, -196, 96), (0, -208, 100), (-96, -70, 110), (96, -70, 110), (-190, 70, 100),
                (190, 70, 100), (0, 50, 168)],
            Look(62, -20, 36, Orange, Mix(Navy, Ink, 0.3f)), new(0, 64, Lips.Wide, 2.5f), 230, Bolts) { Sulk = "hiccup" },
        new("twin_left", "the twin who says left", Mix(Stone, Sky, 0.45f), Mix(White, Sky, 0.22f),
            [(-96, -30, 84), (40, -76, 92), (-40, -70, 88), (-134, 46, 70), (100, 52, 78), (-10, 34, 122)],
            Look(46, -2, 27, Navy, Mix(Stone, Sky, 0.45f)), new(0, 50, Lips.Wide, 1.8f), 150) { Left = true },
        new("twin_right", "the twin who says right", Mix(Stone, Coral, 0.36f), Mix(White, Coral, 0.24f),
            [(96, -30, 84), (-40, -72, 90), (44, -78, 88), (134, 46, 70), (-100, 52, 78), (10, 34, 122)],
            Look(46, -2, 27, Wood, Mix(Stone, Coral, 0.36f)), new(0, 50, Lips.Wide, 1.8f), 150),
        new("shy", "a very large shy cloud", Mix(Stone, Dusk, 0.5f), Mix(White, Berry, 0.16f),
            [(-250, -110, 132), (250, -116, 130), (-110, -180, 146), (116, -184, 142), (-372, 20, 118), (372, 20, 118), (-260, 100, 132),
                (260, 100, 132), (-90, 120, 140), (90, 120, 140), (0, 0, 214)],
            Look(48, 26, 27, Berry, Mix(Stone, Dusk, 0.5f)), new(0, 80, Lips.Wide, 1.5f), 236, null, Stars) { Sulk = "shy" },
    ];

    /// <summary>Who waits at the end of each chapter, and where.</summary>
    private static readonly (Cloud Cloud, float X, float Y)[][] Chapters =
        [[(All[0], 0, 0)], [(All[1], 0, 0)], [(All[2], 0, 0)], [(All[3], 0, 40)], [(All[4], -186, -16), (All[5], 186, 24)], [(All[6], 0, 0)]];

    // ---- what tells them apart -----------------------------------------------------------------------------------

    /// <summary>The forelock of the family.</summary>
    private static void Curl(Pen p, SKColor c)
    {
        // The root at y -214 lies inside Humphrey's top puff, which reaches up to -120 - 132 *
        // 0.94, about -244. As Body draws the puffs afterwards, they cover the cut end.
        p.Outlined(5, () => p.Stroke("M-6-214C-36-262 20-306 50-276C70-250 38-226 24-246", c, 26));
        p.Stroke("M-4-222C-26-260 20-298 46-274", Fade(White, 0.6f), 6);
    }

    private static void Bow(Pen p, SKColor c) => p.At(-120, -186, 1.5f, () =>
    {
        // The second lobe repeats the first with the sign of x turned round, so edit both
        // together. The ball that follows hides the point where they meet.
        p.Form("M0 0C-24-36-66-40-66-18S-60 34-44 32S-8 16 0 0C24-36 66-40 66-18S60 34 44 32S8 16 0 0z", Coral, 6);
        p.Ball(0, 0, 15, 15, Light(Coral, 0.2f));
        foreach (var (x, y) in new[] { (-46, -8), (-36, 14), (46, -8), (36, 14) }) p.Dot(x, y, 5, White);
    }, -18);

    private static void Wisps(Pen p, SKColor c)
    {
        // The numbers are left, top, width and height; the puffs and the light line are measured
        // from the height, so a flatter roll gets smaller ends.
        foreach (var (x, y, w, h) in new[] { (-352f, 70f, 480f, 60f), (-150f, 98f, 506f, 62f), (-286f, 132f, 440f, 50f), (-20f, 162f, 260f, 36f) })
        {
            // a long roll of mist with a puff at each end
            using var roll = Pen.Round(x, y, w, h, h / 2);
            using var head = Pen.Oval(x + h * 0.9f, y + h * 0.2f, h * 0.72f, h * 0.6f);
            using var tail = Pen.Oval(x + w - h * 1.1f, y + h * 0.24f, h * 0.86f, h * 0.56f);
            p.Form(Pen.Join(Pen.Join(roll, head), tail), Light(c, 0.12f), 8);
            // The light runs from 1.8 heights in, clear of the head, to the middle: from -244 to
            // -112 on the first roll.
            p.Line(x + h * 1.8f, y + h * 0.34f, x + w * 0.5f, y + h * 0.34f, Fade(White, 0.55f), 6);
        }
    }

    /// <summary>He has been looking for them all morning.</summary>
    private static void Glasses(Pen p, SKColor c) => p.At(0, -128, 1, () =>
    {
        // The glasses sit at y -128, well above the fog's eyes at -14. Palette.Sun is written in
        // full because plain Sun means the method of that name inside Cloud.
        p.Line(-18, -4, 18, -4, Palette.Sun, 9);
        foreach (int s in new[] { -1, 1 })
        {
            p.Fill(Pen.Oval(52 * s, 0, 37, 31), Light(Glass, 0.4f), Glass);
            p.Stroke(Pen.Oval(52 * s, 0, 37, 31), Palette.Sun, 10);
            // The glint has the same offset on both lenses, starting at x -72 and 32, so the light
            // comes from one side instead of being mirrored.
            p.Stroke($"M{52 * s - 20} -4q6-14 18-16", White, 6);
        }
    }, -5);

    private static void Bolts(Pen p, SKColor c)
    {
        // Drawn behind the body, so the tops vanish in the cloud. Before its turn, an outer bolt
        // runs from y 95 to 225, while the puff in front of it ends at 70 + 94 = 164.
        foreach (var (x, y, turn) in new[] { (-196f, 120f, 18f), (196f, 120f, -18f), (-70f, 190f, 8f), (84f, 192f, -8f) })
            p.At(x, y, 1.25f, () => p.Form("M-16-20H22L8 18H28L-18 84L-6 38H-28z", Palette.Sun, 5), turn);
    }

    private static void Stars(Pen p, SKColor c)
    {
        // Being part of Front, the stars are one picture that does not change as the cloud cheers
        // up.
        foreach (var (x, y, r) in new[] { (-300f, -60f, 26f), (-196f, -196f, 20f), (300f, -90f, 24f), (170f, -226f, 28f), (366f, 40f, 18f),
            (-392f, 44f, 18f), (-30f, -240f, 16f) })
            p.Form(Pen.Star(x, y, r, r * 0.5f), Light(Palette.Sun, 0.3f), 4);
    }
}
