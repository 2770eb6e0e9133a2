/*
 * Holds drawing recipes for small effects, painted around the pen's current origin, so that the
 * caller decides place and size. Signs and things to hold are kept by name in two dictionaries,
 * while Puddle and Splash are called directly. Shapes are layered from back to front, and Splash
 * first welds its jets into one path.
 */
using SkiaSharp;
using static Brannock.Atelier.Art.Palette;

namespace Brannock.Atelier.Art;

/// <summary>Small signs over a head, what hands hold, and the water under everybody's feet. Marks stand within 32 pixels.</summary>
internal static class Marks
{
    public static readonly Dictionary<string, Action<Pen>> All = new()
    {
        ["lamp"] = Lamp,
        ["question"] = p => Sign(p, "M-14-12q0-16 15-16t15 13q0 9-10 13q-6 3-6 9", Sky),
    };

    public static readonly Dictionary<string, Action<Pen>> Items = new()
    {
        ["coin"] = p => p.At(0, 0, 0.5f, () => Icons.Coin(p)), ["umbrella"] = Umbrella,
    };

    private static void Sign(Pen p, string path, SKColor c)
    {
        // Three passes make a raised stroke: a dark one moved by 1.5, 2.1, the plain one, and a
        // thin light one at -1.5, -2.1. The tiny line below is the dot, 14 * 1.1 = 15.4 wide in
        // the middle pass.
        foreach (var (dx, tone, width) in new[] { (1.5f, Shade(c, 0.5f), 15f), (0, c, 14f), (-1.5f, Light(c, 0.45f), 5f) })
            p.At(dx, dx * 1.4f, 1, () => { p.Stroke(path, tone, width); p.Line(0, 25, 0, 25.5f, tone, width * 1.1f); });
    }

    private static void Lamp(Pen p)
    {
        p.Form("M-10 14C-10 4-24-2-24-15A24 22 0 0 1 24-15C24-2 10 4 10 14z", Sun, 5);
        p.Fill("M-11 13h22v4h-22z", Shade(Sun, 0.3f));
        p.Form("M-11 16h22v8q-2 6-11 6t-11-6z", Stone, 3);
        p.Stroke("M-7-10l7 7l7-7M0-3v14", Orange, 3.4f);
        p.Stroke("M-15-17q2-9 10-11", Fade(White, 0.95f), 4);
    }

    /// <summary>Held at the origin, large enough for two.</summary>
    private static void Umbrella(Pen p)
    {
        // The stick goes first, so that the canopy covers its top.
        p.Stroke("M0-112V14q0 13 11 13t11-10", DarkWood, 8);
        p.At(0, -106, 3, () => Icons.Canopy(p, Coral, White));
    }

    public static void Puddle(Pen p)
    {
        p.Fill("M-78 2C-80-14-40-20-6-19C30-24 82-16 80 2C80 18 36 22 2 21C-38 24-76 18-78 2z", Shade(Sky, 0.25f));
        // About 6 smaller at the sides, which leaves the darker shape as a rim.
        p.Fill("M-72 3C-74-9-38-15-6-14C28-18 75-11 74 3C73 14 34 17 2 16C-36 19-70 14-72 3z", Light(Glass, 0.5f), Light(Sky, 0.25f));
        p.Stroke("M-52 0q14-8 34-8M30-8q16 1 24 6", Fade(White, 0.85f), 4);
        p.Stroke("M-26 9q22 5 44 0", Fade(White, 0.5f), 3);
    }

    /// <summary>A crown of water.</summary>
    public static void Splash(Pen p) => p.Outlined(3.5f, () =>
    {
        var water = Light(Glass, 0.55f);
        var crown = Pen.Oval(0, 2, 74, 17);
        foreach (var (x, lean, h) in new[] { (-60f, -34f, 46f), (-34f, -16f, 80f), (0f, 2f, 62f), (34f, 16f, 84f), (60f, 34f, 48f) })
        {
            // For x = -60, lean = -34, h = 46 the jet narrows from -79..-41 to -101..-87, and its
            // tip sits at -94, -50.
            using var jet =
                Pen.Svg(FormattableString.Invariant($"M{x - 19} 4Q{x - 6 + lean * 0.3f} {-h * 0.4f} {x + lean - 7} {-h}H{x + lean + 7}Q{x + 8 + lean * 0.3f} {-h * 0.4f} {x + 19} 4z"));
            using var tip = Pen.Oval(x + lean, -h - 4, 11.5f, 13);
            // Joined, not drawn one by one, so that no outlines cross inside the water.
            crown = Pen.Join(Pen.Join(crown, jet), tip);
        }
        p.Form(crown, water, 5);
        foreach (var (x, y, r) in new[] { (-108f, -76f, 8f), (-62f, -112f, 10f), (8f, -96f, 8f), (66f, -118f, 9f), (112f, -74f, 8f) })
            p.Ball(x, y, r, r * 1.15f, water);
        p.Stroke("M-44-30q-4-16-7-34M42-34q6-14 9-36M-30 6q28 6 56 0", Fade(White, 0.95f), 4.5f);
    });
}
