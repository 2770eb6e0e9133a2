/*
 * Paints the terrace from back to front: sky, town, floor boards, railing, furnishings and
 * bunting. The order matters, because the layers overlap and hide each other's loose ends. In a
 * side picture the sun and the furnishings go through AtSides with the picture's width instead of
 * being painted directly, while the rest is painted alike in both.
 */
using SkiaSharp;
using static Brannock.Atelier.Art.Palette;

namespace Brannock.Atelier.Art;

/// <summary>The roof terrace on which the family meets the clouds, 1080 x 1920: the actors stand at about y 1600.</summary>
internal static class Terrace
{
    /// <summary>
    /// The y where the boards begin. Railing and flower pots are placed from it, but the town's
    /// rows have their own numbers.
    /// </summary>
    private const float Floor = 1440;

    /// <param name="isSide">The picture that carries it on in a wide window, without the sun, the pots and the puddle.</param>
    public static void Draw(Pen p, bool isSide = false)
    {
        Heavens(p, isSide);
        Town(p);
        Boards(p);
        Railing(p);
        if (isSide) p.AtSides(1080, () => Furnishings(p));
        else Furnishings(p);
        Bunting(p);
    }

    private static void Furnishings(Pen p)
    {
        p.At(560, 1668, 2.1f, () => Marks.Puddle(p));
        // Wholly inside: whatever crosses the edge would leave a scrap at the far ends of a wide window
        foreach (float x in new[] { 80f, 1000f }) FlowerPot(p, x, Floor + 84);
    }

    /// <summary>The sun stands where the chapter's cloud hangs in front of it.</summary>
    private static void Heavens(Pen p, bool isSide)
    {
        p.Fill(Pen.Round(0, 0, 1080, 1200, 0), Light(Sky, 0.2f), Mix(Foam, Glow, 0.5f));
        if (isSide) p.AtSides(1080, () => Sunshine(p));
        else Sunshine(p);
        foreach (var (x, y, s) in new[] { (110f, 780f, 1.1f), (960f, 700f, 1.3f), (560f, 900f, 0.8f) }) Lane.FarCloud(p, x, y, s);
    }

    /// <summary>
    /// Rays, glow and disc share the centre 540, 450 and have to move together; the disc comes last
    /// so that it covers the middle of the rays.
    /// </summary>
    private static void Sunshine(Pen p)
    {
        p.Rays(540, 450, 536, 14, Fade(Glow, 0.34f), 6);
        p.Soft(540, 450, 300, 300, Fade(Glow, 0.9f), 50);
        p.Fill(Pen.Oval(540, 450, 176, 176), Lamp, Sun);
    }

    private static void Town(Pen p)
    {
        p.Fill("M0 1030C150 1030 280 960 450 1000S900 1030 1080 1030V1300H0z", Mix(Palette.Pine, Foam, 0.55f));
        // Reaches down to 1450, 10 below the start of the boards, so no gap can open between them.
        p.Fill(Pen.Round(0, 1110, 1080, 340, 0), Mix(Sea, Foam, 0.5f), Mix(Sea, Foam, 0.2f));
        SKColor[] walls = [Pink, Lamp, Mint, Plaster, Light(Sky, 0.4f)], roofs = [Navy, Teal, Coral, Berry, Orange];
        // The far row comes first and is mixed more strongly with Foam. The near row stands on y
        // 1500, below Floor, and relies on Boards to cover its feet.
        foreach (var (y, width, haze, turn) in new[] { (1330f, 98f, 0.45f, 2), (1500f, 154f, 0.2f, 0) })
            for (int k = 0; k * width < 1100; k++)
            {
                // Stepping by 2 through five roofs still meets them all (0, 2, 4, 1, 3), so wall
                // and roof pair up differently from house to house.
                var (wall, roof) = (Mix(walls[(k + turn) % 5], Foam, haze), Mix(roofs[(k * 2 + turn) % 5], Foam, haze));
                p.At(k * width + 4, y, 1, () => Lane.House(p, width - 12, width * (1.15f + k * 7 % 4 * 0.12f), wall, roof, width / 230));
            }
    }

    private static void Boards(Pen p)
    {
        p.Fill(Pen.Round(0, Floor, 1080, 1920 - Floor, 0), Light(Wood, 0.42f), Light(Wood, 0.12f));
        // The joints fan out from the middle, 92 apart at the railing and 170 at the lower edge.
        // With k = -6 the first starts at 540 - 552 = -12, just outside the picture.
        for (int k = -6; k <= 6; k++) p.Line(540 + k * 92, Floor, 540 + k * 170, 1920, Fade(DarkWood, 0.45f), 5);
        p.Soft(540, Floor + 16, 760, 26, Fade(Ink, 0.3f), 12);
    }

    private static void Railing(Pen p) => p.Outlined(4.5f, () =>
    {
        // 15 posts at 72 make exactly 1080, so the spacing carries on unbroken into a neighbouring
        // picture. The rails are painted afterwards to cover both ends of the posts.
        for (int k = 0; k < 15; k++) p.Form(Pen.Round(22 + k * 72, Floor - 124, 28, 120, 12), White, 5);
        p.Form(Pen.Round(-20, Floor - 146, 1120, 34, 10), Teal, 6);
        p.Form(Pen.Round(-20, Floor - 20, 1120, 30, 8), Teal, 6);
    });

    private static void FlowerPot(Pen p, float x, float y) => p.At(x, y, 1, () => p.Outlined(4.5f, () =>
    {
        foreach (var (dx, dy) in new[] { (-34f, -108f), (34f, -108f), (0f, -140f) })
        {
            p.Ball(dx, dy, 38, 38, Leaf);
            p.Ball(dx, dy - 8, 13, 13, Pink);
        }
        // The pot and its rim come after the flowers and hide where they begin; y 0 is the foot of
        // the pot.
        p.Form("M-46-76H46L34 0H-34z", Brick, 6);
        p.Form(Pen.Round(-54, -90, 108, 26, 8), Light(Brick, 0.2f), 4);
    }));

    private static void Bunting(Pen p)
    {
        SKColor[] colours = [Coral, Sun, Teal, Berry, White];
        p.Stroke("M0 20Q540 150 1080 20", Ink, 4);
        for (int k = 0; k < 10; k++)
        {
            // The point on the string above at t: its curve works out as x = 1080t and y = 20 +
            // 260t(1 - t). The first flag, t = 0.05, hangs at 54, 32.35 and is turned by 0.45 * 27
            // = 12.15 degrees, close to the string's slope there. Whoever changes the string must
            // change these numbers too.
            float t = (k + 0.5f) / 10;
            var colour = colours[k % colours.Length];
            p.At(1080 * t, 20 + 260 * t * (1 - t), 1, () => p.Outlined(4, () => p.Form("M-36 0H36L0 78z", colour, 6)), (0.5f - t) * 27);
        }
    }
}
