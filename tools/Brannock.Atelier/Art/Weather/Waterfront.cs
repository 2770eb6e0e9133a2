/*
 * Paints the harbour from back to front: sky, weather, hills, town, water, ferry and pier, then
 * the wash, and on top of it whatever must stay bright. Draw sets the order and calls the painting
 * steps a Weather brings along. The table Fronts is shared by Town, Sea and Lights, so houses,
 * reflections and lit windows line up only while all of them read it. Scattered details come from
 * a Random with a fixed seed in each method, so repeated drawings match. In a side picture the
 * landmarks, ferry, posts and Sights are left out.
 */
using SkiaSharp;
using static Brannock.Atelier.Art.Palette;

namespace Brannock.Atelier.Art;

/// <summary>
/// Brannock's harbour seen from the pier, 1080 x 1920: the picture behind the loading bar. The lower fifth stays calm and dark
/// for the bar and its text, the upper third is free for the logo.
/// </summary>
internal static partial class Waterfront
{
    private const int W = 1080, H = 1920;
    private const float Quay = 1170, Pier = 1490; // where the houses stand, and where the viewer does

    /// <param name="isSide">The picture that carries it on in a wide window: only sky, water and houses.</param>
    public static void Draw(Pen p, Weather weather, bool isSide = false)
    {
        // At the sides Beside takes precedence, but a weather without one falls back to Behind.
        // The light from Air is painted before either, so clouds can cover it.
        var sky = weather.Air;
        // The sky ends at Quay; quay wall, water and deck cover everything below.
        p.Fill(Pen.Round(0, 0, W, Quay, 0), sky.Top, sky.Low);
        if (isSide) p.AtSides(W, () => Brightness(p, sky));
        else Brightness(p, sky);
        ((isSide ? weather.Beside : null) ?? weather.Behind)?.Invoke(p);
        Hills(p, sky);
        // The box runs from y 560 to 1250: above the top of the lighthouse and just past the foot
        // of the quay wall at 1241.
        p.Within(0, 560, W, Quay - 480, () => Town(p, isSide));
        Sea(p, sky);
        if (weather.Ferry && !isSide) p.At(500, 1400, 1.06f, () => p.Within(-220, -200, 460, 320, () => Ferry(p)));
        weather.Afloat?.Invoke(p);
        Deck(p);
        if (!isSide) Posts(p);
        // A weather without Wash has the default colour, whose alpha is 0. Multiplying can only
        // darken, so anything that is to shine has to be painted after this step.
        if (weather.Wash.Alpha > 0)
        {
            using var paint = new SKPaint { Color = weather.Wash, BlendMode = SKBlendMode.Multiply };
            p.Canvas.DrawRect(0, 0, W, H, paint);
        }
        // Needs the finished wash beneath it, or the windows would be darkened with everything
        // else.
        if (weather.Lit) Lights(p, isSide);
        weather.Before?.Invoke(p);
        if (!isSide) weather.Sights?.Invoke(p);
        // Last of all, so the rain falls in front of the figures and lights too.
        Effects.Drizzle(p, weather.Drops);
    }

    private static void Brightness(Pen p, Air sky) => p.Soft(sky.X, sky.Y, 260, 220, Fade(sky.Glow, 0.9f), 90);

    private static void Hills(Pen p, Air sky)
    {
        // The farther ridge comes first and holds more of the sky's lower colour; the nearer one
        // overlaps it. Both follow the weather through sky.Low.
        p.Fill("M0 960Q140 800 330 870T700 800T1080 880V1200H0z", Mix(sky.Low, Pine, 0.34f), Mix(sky.Low, Pine, 0.5f));
        p.Fill("M0 1010Q180 880 420 950T860 900T1080 960V1200H0z", Mix(sky.Low, Pine, 0.56f), Mix(sky.Low, Leaf, 0.7f));
        var r = new Random(8);
        for (int k = 0; k < 26; k++)
        {
            // Trees stand 43 apart, shifted by up to 23, on a wave of 28 up and down around y 940,
            // so the row follows the hills without looking planted.
            float x = k * 43 + r.Next(24), y = 940 + MathF.Sin(x / 160) * 28 + r.Next(30);
            p.Fill(Pen.Oval(x, y, 20 + r.Next(12), 24 + r.Next(12)), Mix(sky.Low, Pine, 0.62f + r.NextSingle() * 0.14f));
        }
    }

    // ---- the front of the town -----------------------------------------------------------------------------------

    private static readonly (float X, float Wide, float High, SKColor Wall, SKColor Roof, int Kind)[] Fronts =
    [
        (-22, 150, 196, Light(Pink, 0.1f), Navy, 0), (128, 132, 262, Light(Sun, 0.25f), Coral, 1), (260, 160, 178, Mint, Berry, 2),
        (420, 136, 288, White, Teal, 1),
        (556, 168, 190, Light(Coral, 0.35f), Navy, 0), (724, 126, 244, Light(Sky, 0.45f), Orange, 1), (850, 120, 168, Plaster, Coral, 2),
    ];

    private static void Town(Pen p, bool isSide)
    {
        // The houses stand wall to wall: each X is the X before it plus its Wide, as in 128 + 132
        // = 260. A change of width moves every house to the right of it, and the landmarks have to
        // follow by hand.
        foreach (var (i, f) in Fronts.Index())
        {
            // At the sides the houses swap their paint, all but the one that the edge cuts through
            var paint = isSide && i > 0 ? Fronts[1 + (i + 2) % (Fronts.Length - 1)] : f;
            // Only the paint is swapped; place, size and kind remain those of f. House 1 takes the
            // colours of 1 + 3 % 6 = 4, and house 4 those of 1 + 6 % 6 = 1.
            p.At(f.X, Quay, 1, () =>
                p.Within(-30, -f.High - 190, f.Wide + 60, f.High + 200,
                () => p.Outlined(3.2f, () => Front(p, f.Wide, f.High, paint.Wall, paint.Roof, f.Kind))));
        }
        if (!isSide) Landmarks(p);
        // Follows the landmarks because the lighthouse stands 6 below Quay, and the wall hides its
        // foot.
        QuayWall(p);
    }

    /// <summary>The lighthouse, and one joke a roof: a kettle that sings, an umbrella for the chimney, socks on a line.</summary>
    private static void Landmarks(Pen p)
    {
        // Fitted by hand to the third house: its stepped gable ends at 1170 - 178 - 48 = 944,
        // which is where the kettle stands. Change that house's height and this number must change
        // too.
        p.At(344, 944, 0.9f, () => p.Within(-80, -120, 170, 130, () => p.Outlined(3.4f, () => Kettle(p))));
        p.Stroke("M398 890q4-18 18-16M414 868q2-16 14-14", Fade(White, 0.8f), 6);
        p.At(196, 812, 1.5f, () => p.Within(-50, -50, 100, 100, () => p.Outlined(2.2f, () => Icons.Umbrella(p, Sun, White))), -10);
        // The socks' positions are points read off this curve; at x 596 it passes y 954. Bend the
        // line and they have to be moved.
        p.Stroke("M560 938Q650 990 742 930", Ink, 3.4f);
        foreach (var (x, y, c) in new[] { (596f, 955f, Coral), (634, 965, Sky), (676, 963, Sun), (712, 949, Green) })
            p.At(x, y, 0.8f, () => p.Within(-30, -10, 70, 70, () => p.Outlined(3.2f, () =>
            {
                p.Form("M-9 0h18v26q12 2 14 10q0 9-9 9H-2q-8-1-7-10z", c, 2.5f);
                p.Fill("M-9 6h18v6h-18z", White);
            })));
        p.At(990, Quay + 6, 1, () => p.Within(-110, -560, 220, 570, () => Lighthouse(p)));
    }

    private static void QuayWall(Pen p)
    {
        p.Fill(Pen.Round(0, Quay - 3, W, 74, 0), Light(Stone, 0.05f), Shade(Stone, 0.55f));
        // The middle row is shifted by 33, half a stone with its joint, and k starts at -1 to fill
        // the gap this leaves at the left edge. Lower rows get darker.
        for (int row = 0; row < 3; row++)
            for (int k = -1; k < 17; k++)
                p.Form(Pen.Round(k * 66 + row % 2 * 33 + 2, Quay + 14 + row * 19, 61, 16, 6),
                    Shade(Mix(Stone, Plaster, 0.3f), 0.12f + row * 0.14f), 2);
        p.Form(Pen.Round(-10, Quay - 7, W + 20, 17, 3), Light(Paving, 0.3f), 3);
        p.Line(0, Quay - 7, W, Quay - 7, Fade(Ink, 0.8f), 3);
        // Lights repeats these three positions and the height of the lamp glass, and must change
        // with them.
        foreach (float x in new[] { 90f, 405, 716 }) p.At(x, Quay - 4, 1, () => p.Within(-40, -110, 80, 120, () => p.Outlined(3, () =>
        {
            p.Form(Pen.Round(-4, -88, 8, 88, 3), Navy, 2);
            p.Form("M-13-96h26l-5 22h-16z", Lamp, 2);
            p.Form("M-16-95L0-108L16-95z", Navy, 2);
        })));
    }

    /// <summary>A house front on the quay; its lower left corner is the origin.</summary>
    private static void Front(Pen p, float w, float h, SKColor wall, SKColor roof, int kind)
    {
        // Kind 0 has a sloping roof, 1 a pointed gable and 2 a stepped one. This roof and the
        // chimney come before the wall, which covers their lower ends.
        if (kind == 0) p.Form(Pen.Poly(new(-14, -h + 8), new(w * 0.16f, -h - 64), new(w * 0.84f, -h - 64), new(w + 14, -h + 8)), roof, 5);
        p.Form(Pen.Round(w * 0.7f, -h - (kind == 1 ? 84 : 92), 22, 60, 3), Brick, 3);
        // One outline serves both as the wall and as the clip for its material, so planks and
        // plaster cannot run over the gable. The steps of kind 2 add up to the full width: 4 *
        // 0.16 + 0.36 = 1.
        using var front = kind switch
        {
            1 => Pen.Poly(new(0, 0), new(0, -h), new(w / 2, -h - w * 0.56f), new(w, -h), new(w, 0)),
            2 => Pen.Svg(FormattableString.Invariant($"M0 0V{-h}h{w * 0.16f}v-24h{w * 0.16f}v-24h{w * 0.36f}v24h{w * 0.16f}v24h{w * 0.16f}V0z")),
            _ => Pen.Round(0, -h, w, h, 2),
        };
        p.Form(front, wall, 6);
        p.Clip(front, () =>
        {
            if (kind == 0) Materials.Planks(p, w, h, wall);
            else if (kind == 2) Materials.Plaster(p, w, h + 40, wall);
            p.Fill(Pen.Round(0, -26, w, 26, 0), Fade(Shade(wall, 0.9f), 0), Fade(Shade(wall, 0.9f), 0.4f));
        });
        if (kind == 1)
        {
            // A wide dark stroke, then a narrower light one 3 higher, so that a shadow remains
            // along the lower side of the roof's edge.
            p.Stroke(FormattableString.Invariant($"M-8 {-h + 6}L{w / 2} {-h - w * 0.56f}L{w + 8} {-h + 6}"), Shade(roof, 0.2f), 17);
            p.Stroke(FormattableString.Invariant($"M-8 {-h + 3}L{w / 2} {-h - w * 0.56f - 3}L{w + 8} {-h + 3}"), Light(roof, 0.2f), 9);
        }
        if (kind == 2)
            p.Stroke(FormattableString.Invariant($"M-4 {-h}h{w * 0.18f}v-24h{w * 0.16f}v-24h{w * 0.36f}v24h{w * 0.16f}v24h{w * 0.18f}"), roof, 9);
        if (kind == 0)
            for (int k = 0; k < 3; k++) p.Line(4 - k * 5 + 8, -h - 10 - k * 18, w - 12 + k * 5, -h - 10 - k * 18, Fade(Shade(roof, 0.8f), 0.5f), 3);

        foreach (var (x, y, lit) in Panes(w, h)) Props.Window(p, x, y, 26, 32, White, lit, kind == 1, (int)x % 2 == 0);
        Props.Door(p, w * 0.6f, 28, 52, roof, White);
        p.Form(Pen.Round(8, -58, w * 0.46f, 10, 3), Light(roof, 0.2f), 2);
        // Four stripes of 0.115 w make up the 0.46 w of the bar above them. The arc's radius is
        // half a stripe, so each ends in one scallop.
        for (int k = 0; k < 4; k++)
            p.Form(FormattableString.Invariant($"M{8 + k * w * 0.115f} -50h{w * 0.115f}v12a{w * 0.0575f} 8 0 0 1-{w * 0.115f} 0z"),
                k % 2 == 0 ? roof : White, 2);
        p.Fill(Pen.Round(14, -30, w * 0.4f, 24, 3), Shade(Glass, 0.3f), Glass);
    }

    /// <summary>Where the windows of a front are, and which of them are lit by day.</summary>
    private static IEnumerable<(float X, float Y, bool Lit)> Panes(float w, float h)
    {
        // Y is the height of a pane's lower edge above the quay. A house 196 high gets two rows,
        // since 88 and 150 are below 162 but 212 is not; one 168 high gets a single row.
        for (int row = 0; 88 + row * 62 < h - 34; row++)
            for (int k = 0; k < 2; k++) yield return (w * (k == 0 ? 0.18f : 0.6f), 84 + row * 62, (row + k + (int)w) % 3 == 0);
        // Narrow, tall houses get one more pane, centred and reaching from 8 below the eaves into
        // the gable. In Fronts these are just the houses of kind 1.
        if (w < 140 && h > 220) yield return (w / 2 - 13, h - 8, true);
    }

    private static void Kettle(Pen p)
    {
        // The same curve twice, 9 wide in Ink and then 5 in DarkWood, leaves an edge of 2 on both
        // sides. The body comes later and covers the ends of the handle.
        p.Stroke("M-30-62q0-34 30-34t30 34", Ink, 9);
        p.Stroke("M-30-62q0-34 30-34t30 34", DarkWood, 5);
        p.Form("M34-42q22-2 26-26l10 4q-4 34-34 42z", Shade(Sky, 0.2f), 3);
        p.Form("M-40 0Q-48-62 0-66Q48-62 40 0z", Sky, 6);
        p.Form(Pen.Round(-20, -74, 40, 12, 5), Light(Sky, 0.3f), 2);
        p.Ball(0, -78, 6, 6, Coral);
    }

    private static void Lighthouse(Pen p)
    {
        p.Outlined(3.4f, () =>
        {
            p.Form("M-62 0L-40-380h80L62 0z", White, 8);
            for (int k = 0; k < 3; k++)
            {
                // The tower narrows from 62 to 40 over a height of 380; a and b are half its width
                // at the lower and upper edge of a stripe, less 1.5 to stay inside the outline. At
                // y -30, a is 60.5 - 1.74 = 58.76.
                float y = -30 - k * 124, a = 60.5f + y * 22 / 380, b = 60.5f + (y - 62) * 22 / 380;
                p.Form(Pen.Poly(new(-a, y), new(-b, y - 62), new(b, y - 62), new(a, y)), Coral, 6);
            }
            Props.Door(p, -17, 34, 62, Navy, White);
            p.Form(Pen.Round(-56, -396, 112, 18, 5), Navy, 3);
            p.Form(Pen.Round(-34, -456, 68, 62, 6), Lamp, 3);
            p.Form("M-44-452Q-38-510 0-516Q38-510 44-452z", Coral, 5);
            p.Line(0, -516, 0, -540, Navy, 6);
            p.Ball(0, -426, 25, 25, Light(Stone, 0.4f)); // the ships come in for the music
        });
        // The facets of the ball: the horizontal arcs get shorter downwards but stay centred on x
        // 0, since each runs from -(24 - 3k) to 24 - 3k.
        for (int k = 0; k < 5; k++)
            p.Stroke(FormattableString.Invariant($"M{-24 + k * 3} {-440 + k * 7}q{24 - k * 3} 7 {48 - k * 6} 0M{-18 + k * 9} -447q-3 20 0 40"),
                Fade(Navy, 0.45f), 2);
        foreach (var (x, y, c) in new[] { (-8, -434, White), (10, -420, Pink), (-12, -416, Sun), (4, -440, Glass) }) p.Dot(x, y, 4, c);
    }

    // ---- the water and the pier ----------------------------------------------------------------------------------

    private static void Sea(Pen p, Air sky)
    {
        float top = Quay + 70;
        // Runs to 30 below Pier, so that the deck, painted later, overlaps it without a gap.
        using var water = Pen.Round(0, top, W, Pier - top + 30, 0);
        p.Fill(water, Mix(Palette.Sea, sky.Low, 0.42f), Mix(Deep, sky.Top, 0.25f));
        p.Clip(water, () =>
        {
            // Each house's reflection lies under its middle, in a mix of its wall and roof
            // colours.
            foreach (var f in Fronts) p.Soft(f.X + f.Wide / 2, top + 70, f.Wide * 0.36f, 90, Fade(Mix(f.Wall, f.Roof, 0.45f), 0.42f), 16);
            p.Soft(990, top + 120, 44, 150, Fade(Coral, 0.4f), 16);
            p.Fill(Pen.Round(0, top, W, 16, 0), Fade(Ink, 0.35f), Fade(Ink, 0));
            var r = new Random(4);
            for (int k = 0; k < 46; k++)
            {
                // The power of 1.4 crowds the waves towards the quay: 0.5 becomes 0.38, or y = top
                // + 107 instead of the middle, 137. s grows with y, from about 0.55 to 1.5, so
                // nearer waves are larger and thicker.
                float y = top + 12 + MathF.Pow(r.NextSingle(), 1.4f) * 250, s = 0.5f + (y - top) / 260;
                p.Stroke(FormattableString.Invariant($"M{r.Next(-40, W)} {y}q{16 * s} {-6 * s} {32 * s} 0t{32 * s} 0"),
                    Fade(Foam, 0.3f + r.NextSingle() * 0.35f), 2 + 2 * s);
            }
            for (int k = 0; k < 15; k++)
            {
                // Takes its numbers from the same Random as the waves, so another count of waves
                // would also move these rings.
                float x = r.Next(W), y = top + 30 + r.Next(210), s = 0.5f + (y - top) / 300;
                p.Stroke(Pen.Oval(x, y, 26 * s, 8 * s), Fade(White, 0.55f), 2.6f);
                p.Stroke(Pen.Oval(x, y, 12 * s, 3.6f * s), Fade(White, 0.7f), 2.2f);
            }
        });
    }

    /// <summary>The duck ferry: it runs on bread.</summary>
    private static void Ferry(Pen p)
    {
        p.Soft(0, 66, 150, 20, Fade(Ink, 0.4f), 9);
        p.Outlined(4, () =>
        {
            // The cabin comes before the duck's body, which covers its lower edge.
            p.Form(Pen.Round(-78, -92, 106, 70, 8), White, 5);
            p.Form("M-92-88L-80-112H30L42-88z", Coral, 4);
            foreach (int x in new[] { -64, -30, 4 }) p.Fill(Pen.Round(x, -76, 20, 24, 5), Shade(Glass, 0.2f), Light(Glass, 0.3f));
            p.Line(-72, -112, -72, -150, Navy, 5);
            p.Form("M-72-150l-34 11l34 12z", Sky, 2.5f);
            p.Form("M136-86C158-98 190-92 194-80C184-62 158-58 140-66z", Orange, 4);
            p.Form("M-156-46C-134-24-104-26-84-32C-30-46 20-42 56-30C38-62 46-122 100-124C146-124 160-82 142-50C176-20 154 54 88 64H-76C-134 56-166 2-156-46z", Sun, 10);
            p.Form("M-92-16C-58-40 6-36 34-8C22-4 34 8 14 10C20 20-2 24-12 17C-20 28-46 24-52 14C-76 16-90 4-92-16z", Mix(Sun, Orange, 0.3f), 5);
        });
        p.Dot(112, -92, 10, Ink); p.Dot(109, -96, 3.6f, White);
        p.Fill(Pen.Oval(118, -66, 12, 8), Fade(Coral, 0.55f));
        // The foam is painted last, over the keel, so that the ferry sits in the water instead of
        // on it.
        p.Stroke("M-160 58q20-11 40 0t40 0t40 0t40 0t40 0t40 0t40 0", Foam, 7);
        p.Stroke("M-120 76q18-8 36 0t36 0M30 78q16-7 32 0t32 0", Fade(Foam, 0.7f), 5);
    }

    private static void Deck(Pen p)
    {
        var wood = Mix(Shade(DarkWood, 0.5f), Ink, 0.42f);
        p.Fill(Pen.Round(0, Pier - 12, W, H, 0), Fade(Ink, 0.4f), Ink);
        p.Fill(Pen.Round(0, Pier, W, H - Pier, 0), Light(wood, 0.1f), Mix(wood, Ink, 0.72f));
        // The joints run towards the middle, 132 apart at the lower edge and 74 at the front of
        // the pier. The beam painted next hides their upper ends.
        for (int k = -9; k <= 9; k++) p.Line(540 + k * 74, Pier + 8, 540 + k * 132, H, Fade(Ink, 0.7f), 5);
        p.Form(Pen.Round(-10, Pier - 8, W + 20, 30, 6), Mix(DarkWood, Wood, 0.4f), 4);
        p.Line(0, Pier - 8, W, Pier - 8, Ink, 4); p.Line(0, Pier + 22, W, Pier + 22, Ink, 4);
        foreach (var (x, y, w) in new[] { (220f, 1796f, 120f), (860, 1836, 150), (560, 1880, 90) })
        {
            p.Fill(Pen.Oval(x, y, w, w * 0.17f), Fade(Mix(Sky, Stone, 0.3f), 0.34f));
            p.Stroke(Pen.Oval(x - w * 0.2f, y, w * 0.3f, w * 0.05f), Fade(White, 0.4f), 3);
        }
    }

    private static void Posts(Pen p)
    {
        // Both posts stand 36 from an edge of the picture. The two bands of rope come last and go
        // round the wood.
        foreach (float x in new[] { 36f, 1044 })
            p.At(x, Pier + 30, 1, () => p.Within(-50, -130, 100, 150, () => p.Outlined(4, () =>
            {
                p.Form(Pen.Round(-24, -96, 48, 108, 12), Wood, 6);
                p.Form(Pen.Round(-27, -104, 54, 18, 8), Light(Wood, 0.25f), 3);
                p.Form(Pen.Round(-28, -58, 56, 12, 5), PaperDark, 3);
                p.Form(Pen.Round(-28, -46, 56, 12, 5), PaperDark, 3);
            })));
    }

    private static void Lights(Pen p, bool isSide)
    {
        // Paints over the windows of Front in the picture's own coordinates, hence f.X and Quay
        // are added here. The size of 26 by 32 must match the one there. The flag for daylight is
        // ignored, so every window glows.
        foreach (var f in Fronts)
            foreach (var (x, y, _) in Panes(f.Wide, f.High))
            {
                p.Soft(f.X + x + 13, Quay - y - 16, 20, 22, Fade(Lamp, 0.5f), 12);
                p.Fill(Pen.Round(f.X + x, Quay - y - 32, 26, 32, 4), Light(Lamp, 0.4f), Mix(Lamp, Orange, 0.3f));
                p.Line(f.X + x + 13, Quay - y - 32, f.X + x + 13, Quay - y, Shade(Orange, 0.7f), 2.6f);
            }
        foreach (float x in new[] { 90f, 405, 716 })
        {
            p.Soft(x, Quay - 88, 44, 44, Fade(Lamp, 0.75f), 20);
            p.Fill(Pen.Round(x - 8, Quay - 98, 16, 18, 3), Light(Lamp, 0.6f));
        }
        // The lighthouse's lamp, at the x where Landmarks puts the tower; without the tower at the
        // sides there is nothing to light.
        if (!isSide) p.Soft(990, 744, 52, 52, Fade(Lamp, 0.9f), 15);
    }
}
