/*
 * Describes each weather as data, with colours, a source of light, a number of drops and optional
 * painting steps, and holds the painters those steps call. Waterfront.Draw takes one Weather and
 * runs the steps at fixed depths: Behind or Beside before the hills, Afloat between water and
 * pier, Before and Sights after the wash. Painters that scatter things start their own Random from
 * a fixed seed, so a picture comes out the same each time it is drawn. Signpost and Mailbox are
 * separate small pictures that take no Weather.
 */
using SkiaSharp;
using static Brannock.Atelier.Art.Palette;

namespace Brannock.Atelier.Art;

/// <summary>The colours of the sky, and where its light comes from.</summary>
internal sealed record Air(SKColor Top, SKColor Low, SKColor Glow, float X, float Y);

/// <summary>What the day is like at the harbour. Wash is multiplied over the finished picture.</summary>
/// <param name="Beside">Takes the place of Behind at the sides of a wide window: the same sky without what there is only one of.</param>
/// <param name="Sights">Before everything, and only in the middle picture.</param>
internal sealed record Weather(string Name, Air Air, int Drops, SKColor Wash = default, bool Lit = false, Action<Pen>? Behind = null,
    Action<Pen>? Afloat = null, Action<Pen>? Before = null, bool Ferry = true, Action<Pen>? Beside = null, Action<Pen>? Sights = null);

/// <summary>One harbour, and the weather of every chapter.</summary>
internal static partial class Waterfront
{
    private static readonly SKColor Grey = Mix(Navy, Stone, 0.62f);

    /// <summary>
    /// Has to stay above All: static fields are initialised in the order of the text, and All would
    /// otherwise take in a null. Without a Wash the colour is transparent, and Draw leaves that
    /// step out.
    /// </summary>
    public static readonly Weather Drizzle = new("drizzle",
        new(Mix(Navy, Mix(Sky, White, 0.3f), 0.45f), Light(Pink, 0.5f), Glow, 800, 760), 150, Behind: p =>
    {
        // The ceiling goes first, so that the sulky cloud hangs in front of it. Beside repeats the
        // same colours without that cloud.
        Clouds(p, Light(Grey, 0.35f), Grey);
        p.At(840, 640, 0.38f, () => Cloud.Draw(p, 0, new("sulky")));
    }, Beside: p => Clouds(p, Light(Grey, 0.35f), Grey), Sights: Family);

    /// <summary>
    /// Afloat and Before also run in the side pictures; only Beside and Sights make a difference
    /// there. An entry without Beside, such as stage_006, shows its Behind at the sides as well.
    /// </summary>
    public static readonly Weather[] All =
    [
        Drizzle,
        new("stage_001", new(Sky, Mix(White, Sky, 0.22f), Glow, 760, 560), 46, Behind: p =>
        {
            // The centre 760, 560 is also the X and Y of this entry's Air, where Draw puts the
            // brightness. Move all of them together, the rays in Beside included.
            p.Rays(760, 560, 520, 16, Fade(White, 0.4f));
            // The box reaches 160 to each side of the centre. An icon of 50 to each side takes 155
            // at scale 3.1, which leaves 5 for the outline.
            p.Within(600, 400, 320, 320, () => p.At(760, 560, 3.1f, () => p.Outlined(1.4f, () => Icons.Sunbeam(p))));
            Clouds(p, White, Light(Stone, 0.4f));
        }, Beside: p =>
        {
            p.AtSides(W, () => p.Rays(760, 560, 520, 16, Fade(White, 0.4f)));
            Clouds(p, White, Light(Stone, 0.4f));
        }),
        new("stage_002", new(Mix(Orange, Berry, 0.5f), Light(Orange, 0.6f), Glow, 300, 720), 50,
            Behind: p => Clouds(p, Light(Pink, 0.45f), Mix(Pink, Berry, 0.2f)), Before: Wind),
        new("stage_003", new(Mix(Teal, Stone, 0.55f), Light(Mint, 0.6f), White, 540, 700), 60,
            Behind: p => Clouds(p, Light(Mint, 0.7f), Mix(Teal, White, 0.6f)), Before: Mist),
        new("stage_004", new(Mix(Ink, Navy, 0.4f), Mix(Berry, Pink, 0.35f), Light(Berry, 0.4f), 420, 700), 260, Mix(White, Dusk, 0.42f), true, p =>
        {
            // The wash is multiplied over these clouds and bolts, so they end up darker than the
            // colours given here.
            Clouds(p, Mix(Navy, Berry, 0.4f), Mix(Ink, Navy, 0.5f));
            Bolts(p);
            p.At(770, 710, 0.4f, () => Cloud.Draw(p, 3, new("sulky")));
        }, Beside: p => Clouds(p, Mix(Navy, Berry, 0.4f), Mix(Ink, Navy, 0.5f))),
        new("stage_005", new(Sky, Light(Glass, 0.6f), Glow, 300, 640), 70, Behind: p => { Rainbow(p); Clouds(p, White, Light(Stone, 0.35f)); },
            Beside: p => Clouds(p, White, Light(Stone, 0.35f))),
        new("stage_006", new(Mix(Ink, Navy, 0.35f), Mix(Navy, Berry, 0.35f), Light(Berry, 0.3f), 300, 560), 0, Mix(White, Navy, 0.62f), true,
            Stars, Sights: Moon),
        new("regatta", new(Mix(Berry, Navy, 0.35f), Light(Orange, 0.45f), Glow, 540, 820), 0, Mix(White, Orange, 0.16f), true,
            p => Clouds(p, Light(Coral, 0.4f), Mix(Berry, Coral, 0.45f)), Boats, Lanterns),
    ];

    /// <summary>Between two chapters: the cloud has been tickled, and the sun comes out.</summary>
    public static readonly Weather Giggle = new("ascension_background", new(Sky, Mix(White, Sky, 0.2f), Glow, 540, 560), 0, Behind: p =>
    {
        // Painted in the order of depth: rays, ordinary clouds, then the tickled cloud and its
        // feather in front.
        p.Rays(540, 600, 700, 20, Fade(White, 0.55f));
        Clouds(p, White, Light(Stone, 0.45f));
        p.At(540, 560, 1.05f, () => Cloud.Draw(p, 0, new("beaming", 1)));
        p.At(96, 800, 1.1f, () => Effects.Feather(p), flip: true);
    }, Ferry: false, Beside: p =>
    {
        // Repeats the numbers of the rays above, so that those in the side pictures belong to the
        // same sun.
        p.AtSides(W, () => p.Rays(540, 600, 700, 20, Fade(White, 0.55f)));
        Clouds(p, White, Light(Stone, 0.45f));
    });

    /// <summary>
    /// Takes its variety from arithmetic instead of Random, so the middle and the side pictures get
    /// the same shapes for the same colours.
    /// </summary>
    private static void Clouds(Pen p, SKColor light, SKColor dark)
    {
        // a ceiling of bellies, then what drifts below it
        for (int row = 2; row >= 0; row--)
            for (int k = 0; k < 7; k++)
            {
                // The remainder keeps r between 96 and 135: row 0, k = 1 gives 96 + 37 = 133. Row
                // 2 hangs lowest, at y 100, and is painted first, so the higher and darker rows
                // overlap it.
                float r = 96 + (k * 37 + row * 53) % 40, x = k * 190 - 40 + row * 70, y = row * 62 - 24;
                p.Fill(Pen.Oval(x, y, r * 1.25f, r), Mix(dark, light, 0.12f + row * 0.26f), Mix(dark, light, 0.3f + row * 0.26f));
            }
        foreach (var (x, y, s, c) in new[] { (170f, 690f, 1.15f, light), (560, 770, 0.8f, light), (1000, 470, 0.7f, Mix(dark, light, 0.7f)) })
            p.At(x, y, s, () => { p.Fill(Puff(), c, Mix(c, light, 0.35f)); p.Stroke("M-84-14Q-76-52-38-50Q-18-86 22-76", Fade(White, 0.35f), 5); });
    }

    /// <summary>
    /// Drawn around the origin with its flat base at y 40, so At alone decides place and size. The
    /// white highlight in Clouds follows this outline and must change with it.
    /// </summary>
    private static SKPath Puff() =>
        Pen.Svg("M-92 40C-138 40-140-10-96-16C-98-58-52-70-36-52C-18-96 46-94 56-48C88-66 120-38 108-6C144-4 140 40 98 40z");

    /// <summary>The Brannocks wait for the ferry: one umbrella for two, and one who needs none.</summary>
    private static void Family(Pen p)
    {
        // All three stand at about y 1520, some 30 below the front edge of the pier at 1490. As
        // Sights they come after the wash and before the rain, so they keep their colours and the
        // drops fall over them.
        p.At(322, 1518, 1.2f, () => Animal.Find("odette_e2").Draw(p, new("talk", 0.3f)));
        p.At(168, 1522, 1.2f, () => Animal.Find("barnaby_e1").Draw(p, new("shelter")));
        // The puddle lies under the jumper and therefore comes first; the splashes are stroked
        // over the figure afterwards.
        p.Fill(Pen.Oval(872, 1522, 120, 20), Fade(Sky, 0.5f));
        p.At(872, 1522, 1.34f, () => Animal.Find("tilly_e3").Draw(p, new("cheer", 0.32f)));
        p.Stroke("M780 1512q-16-20-30-22M964 1512q18-20 32-18M802 1500q-8-22-20-30M946 1498q8-20 20-28", Fade(White, 0.8f), 6);
    }

    private static void Wind(Pen p)
    {
        p.Stroke("M-20 700H420q70 0 70-50t-50-44q-36 0-34 30M180 760H760q60 0 60 42t-44 36M620 560h300q60 0 60-44t-46-40", Fade(White, 0.75f), 12);
        foreach (var (x, y, t, c) in new[] { (250f, 600f, -30f, Coral), (700, 690, 24, Sun), (930, 620, 50, Sky) })
            p.At(x, y, 1.7f, () => p.Within(-50, -50, 100, 100, () => p.Outlined(2.2f, () => Icons.Umbrella(p, c, White))), t);
        // Every leaf takes four numbers in a fixed order: x, y, scale and angle. One more call in
        // between would move all the leaves that follow.
        var r = new Random(3);
        for (int k = 0; k < 26; k++)
            p.At(r.Next(W), 520 + r.Next(900), 0.8f + r.NextSingle(),
                () => p.Form("M-12 4Q-4-11 13-7Q10 11-12 4z", k % 2 == 0 ? Orange : Leaf, 2), r.Next(360));
    }

    private static void Mist(Pen p)
    {
        var r = new Random(6);
        // Nine bands, 68 apart from y 880 to 1424. Only x is random; the opacity falls from 0.62
        // to 0.38 towards the viewer.
        for (int k = 0; k < 9; k++) p.Soft(r.Next(W), 880 + k * 68, 380, 34, Fade(White, 0.62f - k * 0.03f), 26);
    }

    private static void Bolts(Pen p)
    {
        foreach (var (x, y, s) in new[] { (220f, 640f, 3f), (560, 730, 1.9f) })
        {
            // The glow is not inside At, so it has to be multiplied by s itself to keep up with
            // the bolt.
            p.Soft(x, y, 40 * s, 46 * s, Fade(Glow, 0.6f), 30);
            p.At(x, y, s, () => p.Within(-50, -50, 100, 100, () => p.Outlined(1.4f, () => Icons.Bolt(p))));
        }
    }

    private static void Rainbow(Pen p)
    {
        for (int k = 0; k < 6; k++)
        {
            using var b = new SKPathBuilder();
            // Each band lies 34 further in on all sides, so they share the centre 680, 1080, and a
            // stroke of 35 lets neighbours overlap by 1 without a gap. The arc starts at the left
            // and ends 2 degrees past the top. Its foot disappears behind the hills, which are
            // painted later.
            b.AddArc(new SKRect(120 + k * 34, 520 + k * 34, 1240 - k * 34, 1640 - k * 34), 180, 92);
            using var arc = b.Detach();
            p.Stroke(arc, Fade(Trinkets.Rainbow[k], 0.85f), 35);
        }
    }

    private static void Stars(Pen p)
    {
        var r = new Random(9);
        for (int k = 0; k < 90; k++)
        {
            float x = r.Next(W), y = r.Next(880), s = 2 + r.NextSingle() * 9;
            // s lies between 2 and 11, so about a third of the stars get a halo. The test uses up
            // no random number, and another limit would leave all stars in place.
            if (s > 8) p.Soft(x, y, s * 2, s * 2, Fade(Glow, 0.6f), 8);
            p.Fill(Pen.Star(x, y, s, s * 0.42f, 4), Glow);
        }
    }

    private static void Moon(Pen p)
    {
        p.Soft(180, 590, 104, 104, Fade(Glow, 0.35f), 28);
        // A crescent: a disc of 92 with a smaller one of 82 cut out of it, shifted 46 to the right
        // and 26 up. As one of the Sights it is painted after the wash and keeps its brightness.
        p.Fill(Pen.Join(Pen.Oval(180, 590, 92, 92), Pen.Oval(226, 564, 82, 82), SKPathOp.Difference), Glow, Lamp);
    }

    private static void Boats(Pen p)
    {
        // Painted before the deck, which covers whatever hangs below its edge, and before the
        // wash, which tints boats and glow alike.
        foreach (var (x, y, s) in new[] { (140f, 1330f, 1.3f), (820, 1300, 1.1f), (930, 1420, 1.7f), (240, 1440, 1.6f) })
        {
            p.Soft(x, y + 10, 56 * s, 30 * s, Fade(Lamp, 0.7f), 16);
            p.At(x, y, s, () => p.Within(-54, -54, 108, 108, () => p.Outlined(2.6f, () => Icons.PaperBoat(p))));
        }
    }

    private static void Lanterns(Pen p)
    {
        p.Stroke("M-10 600Q540 850 1090 590", Fade(Ink, 0.8f), 4);
        SKColor[] colours = [Sun, Coral, Green, Sky, Pink];
        for (int k = 0; k < 9; k++)
        {
            // The point at t on the string stroked above, from its two ends and its control point.
            // The middle lantern, t = 0.5, gets x = 540 and y = 150 + 425 + 147.5 = 722.5. The two
            // sets of numbers must agree.
            float t = (k + 0.5f) / 9, x = -10 + 1100 * t, y = (1 - t) * (1 - t) * 600 + 2 * t * (1 - t) * 850 + t * t * 590;
            var c = colours[k % 5];
            p.Soft(x, y + 34, 46, 46, Fade(c, 0.65f), 18);
            // Hung 32 below the string, so that the upper cap, which begins at -33, just touches
            // it.
            p.At(x, y + 32, 1, () => p.Within(-40, -40, 80, 80, () => p.Outlined(3, () =>
            {
                p.Form(Pen.Oval(0, 0, 24, 28), Light(c, 0.25f), 5);
                p.Form(Pen.Round(-10, -33, 20, 9, 3), Wood, 2);
                p.Form(Pen.Round(-10, 24, 20, 9, 3), Wood, 2);
            })));
        }
    }

    // ---- smaller pictures ----------------------------------------------------------------------------------------

    /// <summary>The way to the next street, 640 x 300; it needs no words.</summary>
    public static void Signpost(Pen p) => p.Outlined(5, () =>
    {
        p.Form(Pen.Round(-22, -128, 44, 270, 8), DarkWood, 6);
        p.Form("M-280-104H190L286-18L190 68H-280q-16 0-16-16V-88q0-16 16-16z", Wood, 9);
        // The joints divide the board, 172 high, into planks of 57, 58 and 57. They end at 246
        // because the slanting tip is at about 253 at both heights.
        foreach (int y in new[] { -47, 11 }) p.Stroke(FormattableString.Invariant($"M-284 {y}H{246}"), Fade(Shade(Wood, 0.9f), 0.55f), 4);
        foreach (var (x, y) in new[] { (-268, -78), (-268, 42) }) p.Dot(x, y, 7, DarkWood);
        p.At(-168, -20, 1.5f, () => p.Outlined(3, () => Icons.Umbrella(p, Coral, White)));
        p.At(-30, -18, 1.4f, () => p.Outlined(3, () => Icons.Sunny(p)));
        p.At(126, -18, 1.35f, () => p.Outlined(3, () => Icons.Arrow(p, 90)));
    });

    /// <summary>Someone would like to write to you: a letterbox in the rain, 800 x 420.</summary>
    public static void Mailbox(Pen p)
    {
        using var window = Pen.Round(0, 0, 800, 420, 30);
        p.Fill(window, Light(Sky, 0.3f), Light(Glass, 0.7f));
        // The clip keeps clouds, meadow and rain within the rounded corners. The letterbox follows
        // outside it and so stands in front of the rain.
        p.Clip(window, () =>
        {
            p.At(130, 70, 1, () => p.Fill(Puff(), Fade(White, 0.8f)));
            p.At(690, 110, 0.8f, () => p.Fill(Puff(), Fade(White, 0.8f)));
            p.Fill("M0 330Q220 250 430 310T800 290V420H0z", Light(Grass, 0.2f), Grass);
            Effects.Drizzle(p, 400);
        });
        p.At(400, 214, 3.1f, () => p.Within(-70, -60, 140, 130, () => p.Outlined(1.5f, () =>
        {
            p.Form(Pen.Round(-6, 20, 12, 40, 2), DarkWood, 3);
            p.Form("M-34-2q0-26 24-26h24q24 0 24 26v26h-72z", Coral, 5);
            // The dark opening goes over the red body, and the envelope over the opening, so that
            // the letter seems to stick out of it.
            p.Fill("M-34-2q0-26 22-26q22 0 22 26v26h-44z", Shade(Coral, 0.5f));
            p.At(-14, -2, 0.52f, () => p.Outlined(3.5f, () => Icons.Envelope(p)), -12);
            p.Form(Pen.Round(28, -38, 5, 34, 2), Wood, 2); p.Form("M33-38h18l-5 8l5 8H33z", Sun, 2);
        })));
    }
}
