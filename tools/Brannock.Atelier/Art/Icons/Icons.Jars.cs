/*
 * Draws a jar icon around the origin, its contents chosen by chapter number. Jar paints the
 * background gradient, calls Weather inside a clip to the glass shape, then adds rim, highlights
 * and lid, so paint order matters. Weather draws the scene in the same coordinates but sets no
 * clip itself. Both switch on the chapter and send unlisted numbers to their last arm, so a new
 * chapter needs an arm in each.
 */
using static Brannock.Atelier.Art.Palette;

namespace Brannock.Atelier.Art;

/// <summary>Jars of weather, one from every cloud that was made to laugh.</summary>
internal static partial class Icons
{
    /// <summary>The jar of a chapter, 1 to 6; what is in a locked one can only be guessed.</summary>
    public static void Jar(Pen p, int chapter, bool locked = false)
    {
        using var glass = Pen.Svg("M-15-24h30q0 5 6 8q8 4 8 13v26q0 12-12 12h-34q-12 0-12-12V-3q0-9 8-13q6-3 6-8z");
        var (top, bottom) = locked ? (Light(Stone, 0.3f), Stone) : chapter switch
        {
            1 => (Light(Glass, 0.5f), Light(Sun, 0.4f)),
            2 => (Light(Pink, 0.5f), Light(Orange, 0.35f)),
            3 => (Light(Glass, 0.6f), Mix(Teal, White, 0.35f)),
            4 => (Light(Berry, 0.6f), Light(Navy, 0.35f)),
            5 => (Light(Sky, 0.7f), Light(Glass, 0.4f)),
            _ => (Mix(Navy, Ink, 0.5f), Mix(Navy, Berry, 0.4f)),
        };
        p.Fill(glass, top, bottom);
        p.Clip(glass, () =>
        {
            // The scene is drawn even when locked: the cover at alpha 0.84 lets about a sixth of
            // it through. The return leaves only this lambda, so rim and lid are still painted.
            Weather(p, chapter);
            if (!locked) return;
            p.Fill(Pen.Round(-40, -40, 80, 80, 0), Fade(Light(Stone, 0.25f), 0.84f));
            p.Text("?", 0, 8, 44, White, 2, weight: "700Bold", lineColour: Shade(Stone, 0.5f));
        });
        // Stroked outside the clip, which would cut off the outer 2 of its 4 units.
        p.Stroke(glass, Fade(White, 0.55f), 4);
        p.Stroke("M-22-2v20", Fade(White, 0.85f), 5);
        p.Dot(-22, 25, 2.5f, Fade(White, 0.85f));
        p.Form(Pen.Round(-18, -37, 36, 15, 4), locked ? Shade(Stone, 0.2f) : Wood, 3);
        p.Form(Pen.Round(-19, -26, 38, 6, 3), locked ? Stone : Coral, 1.5f);
    }

    public static void Weather(Pen p, int chapter)
    {
        switch (chapter)
        {
            case 1: // first sunshine
                p.Soft(2, 10, 26, 22, Fade(Glow, 0.95f), 8);
                p.At(2, 9, 0.5f, () => Sunbeam(p));
                break;
            case 2: // warm wind
                p.Stroke("M-26 18h30q10 0 10-8t-8-8q-6 0-6 5M-26 8h12q8 0 8-7t-7-6M-20 27h34q8 0 8-6", White, 4.5f);
                p.At(13, 22, 0.8f, () => p.Form("M-9 4Q-4-9 10-6Q8 8-9 4z", Leaf, 1.5f));
                break;
            case 3: // sea mist
                p.At(0, 2, 0.5f, () => { p.Form("M-20 6h40l-8 16h-24z", Coral, 3); p.Form("M-2-26h4v30h-4zM4-24l18 24h-18z", White, 2); });
                // Drawn after the boat: the middle disc starts at y 24 - 14 = 10 and the hull ends
                // at 2 + 22 * 0.5 = 13, so its bottom sinks into the mist.
                foreach (var (x, y, r) in new[] { (-18, 20, 13), (0, 24, 14), (18, 20, 12), (10, 29, 12), (-10, 30, 12) })
                    p.Dot(x, y, r, Fade(White, 0.8f));
                break;
            case 4: // one hiccup
                p.At(0, 10, 0.58f, () =>
                {
                    Cloud(p, Mix(Navy, Stone, 0.45f));
                    p.Dot(-9, 6, 4, White);
                    p.Dot(9, 6, 4, White);
                    p.Ball(0, 17, 5, 6, Ink);
                });
                p.Fill("M6-15l-8 10h6l-4 9l11-12h-6l5-7z", Sun);
                break;
            case 5: // half a rainbow
                // Start x and radius change by the same 4.4, so the bands are quarter circles
                // round (1, 16) that all end at x = 1. Radii run from 25 to 3; a seventh would be
                // negative and spoil the path. A width of 4.8 closes the gaps, and invariant
                // formatting keeps the decimal point that path data needs.
                for (int k = 0; k < 6; k++)
                    p.Stroke(FormattableString.Invariant($"M{-24 + k * 4.4f} 34V16a{25 - k * 4.4f} {25 - k * 4.4f} 0 0 1 {25 - k * 4.4f}-{25 - k * 4.4f}"), Trinkets.Rainbow[k], 4.8f);
                foreach (var (x, y, r) in new[] { (4, 30, 9), (16, 28, 10), (26, 31, 8) }) p.Dot(x, y, r, White);
                break;
            default: // starlight
                foreach (var (x, y, r) in new[] { (-12, 4, 8f), (10, -2, 5f), (14, 16, 9f), (-4, 22, 6f), (-18, 26, 4f), (4, 9, 3f), (22, 30, 4f) })
                {
                    p.Soft(x, y, r, r, Fade(Glow, 0.7f), 3);
                    p.Fill(Pen.Star(x, y, r, r * 0.45f), Light(Sun, 0.5f));
                }
                break;
        }
    }
}
