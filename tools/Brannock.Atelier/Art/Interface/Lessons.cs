/*
 * Composes the lesson pictures out of art that is drawn elsewhere in the program: icons, animals,
 * cards, clouds and effects. All pairs a name with a delegate, and nothing is painted until a
 * caller runs that delegate with a Pen. Each entry hands its content method to Meadow or Shine,
 * which paint a background and then the content, both inside the rounded window that Framed clips
 * to.
 */
using SkiaSharp;
using static Brannock.Atelier.Art.Palette;

namespace Brannock.Atelier.Art;

/// <summary>Pictures that explain the game, 600 x 400. A new one is a line here and a few things put together.</summary>
internal static class Lessons
{
    public static readonly (string Name, Action<Pen> Draw)[] All =
    [
        ("automation", p => Meadow(p, Automation)), ("postcards", p => Shine(p, Sky, Cards)),
        ("almanac", p => Shine(p, Teal, Almanac)), ("tickling", p => Shine(p, Navy, Tickling)),
    ];

    private static void Framed(Pen p, Action inside)
    {
        // The window is inset by 5, so this shape remains visible as the border; what the content
        // paints beyond the window is cut off.
        p.Fill(Pen.Round(0, 0, 600, 400, 30), Ink);
        using var window = Pen.Round(5, 5, 590, 390, 26);
        p.Clip(window, inside);
    }

    private static void Meadow(Pen p, Action<Pen> inside) => Framed(p, () =>
    {
        p.Fill(Pen.Round(0, 0, 600, 400, 0), Light(Sky, 0.35f), Light(Glass, 0.8f));
        p.Fill("M0 190Q170 120 330 165T600 140V400H0z", Light(Grass, 0.25f), Grass);
        // The rain comes before the content, so the things put into the meadow stand in front of
        // it.
        Effects.Drizzle(p, 260, 0.8f);
        inside(p);
    });

    private static void Shine(Pen p, SKColor c, Action<Pen> inside) => Framed(p, () =>
    {
        p.Fill(Pen.Round(0, 0, 600, 400, 0), Light(c, 0.6f), Light(c, 0.1f));
        p.Rays(300, 210, 420, 16, Fade(White, 0.32f));
        inside(p);
    });

    /// <summary>An icon with a finer line than on buttons.</summary>
    private static void Thing(Pen p, string icon, float x, float y, float size, float degrees = 0) =>
        p.At(x, y, size / 84, () => p.Within(-54, -54, 108, 108, () => p.Outlined(36 / MathF.Sqrt(size), () => Icons.All[icon](p))), degrees);

    private static void Automation(Pen p)
    {
        p.At(224, 268, 1.08f, () => Business.Find("duck_ferry").Draw(p, 1));
        // Thing scales by size / 84 but thins the line by the root of the size, so lines grow more
        // slowly than icons: about 5.9 pixels at 190 and 3.7 at 74.
        Thing(p, "automate", 468, 150, 190);
        // The coins lie at x = 410, 472 and 534, the middle one 26 lower, turned by -9, 0 and 9
        // degrees.
        for (int k = 0; k < 3; k++) Thing(p, "coin", 410 + k * 62, 300 + k % 2 * 26, 74, k * 9 - 9);
    }

    private static void Cards(Pen p)
    {
        (string Who, Rarity Rarity)[] hand = [("bramble", Rarity.Common), ("prisma", Rarity.Rare), ("tilly_e3", Rarity.Epic)];
        // Fans the cards round the middle one: x = 128, 300 and 472, turned by -8, 0 and 8
        // degrees, the outer two 16 lower. The inner shift of -150, -210 makes each card turn
        // about its middle. The lambdas read k itself, so they have to run before the loop moves
        // on.
        for (int k = 0; k < hand.Length; k++)
            p.At(300 + (k - 1) * 172, 204 + Math.Abs(k - 1) * 16, 0.66f, () => p.At(-150, -210, 1, () =>
            {
                p.Within(-20, -20, 350, 480, () => Interface.CardFrame(p, hand[k].Rarity));
                p.At(150, 159, 0.976f, () => p.Within(-126, -137, 252, 274, () => Animal.Find(hand[k].Who).Card(p)));
                p.At(0, 286, 1, () => p.Within(-10, -10, 320, 90, () => Interface.CardName(p)));
            }), (k - 1) * 8);
    }

    private static void Almanac(Pen p)
    {
        Thing(p, "almanac", 172, 206, 300);
        (float X, float Y, SKColor Colour, string Icon)[] pages = [(380, 290, Green, "coins"), (500, 210, Sun, "bolt"), (400, 110, Sky, "feather")];
        // Both dark lines come before the coloured ones, or the second would cut across the first
        // one's colour at the bend. The seals painted afterwards cover the ends.
        p.Line(380, 290, 500, 210, Ink, 20); p.Line(500, 210, 400, 110, Ink, 20);
        p.Line(380, 290, 500, 210, Green, 11); p.Line(500, 210, 400, 110, Sky, 11);
        foreach (var (x, y, c, icon) in pages)
        {
            p.At(x, y, 0.92f, () => p.Within(-100, -100, 200, 200, () => Interface.Node(p, c)));
            Thing(p, icon, x, y, 70);
        }
    }

    private static void Tickling(Pen p)
    {
        Effects.Drizzle(p, 300);
        p.At(270, 216, 0.62f, () => Cloud.All[0].Draw(p, new("giggling", 0.2f), 0.5f, false));
        p.At(536, 366, 0.98f, () => p.Within(-260, -300, 320, 380, () => Effects.Feather(p)), 6);
        p.At(482, 78, 1, () => p.Text("hee hee", 0, 0, 50, Sun, 5, weight: "700Bold"), 8);
    }
}
