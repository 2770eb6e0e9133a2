/*
 * Paints the overview sheets of icons, stretching pieces, cards, goods, lessons and harbour views.
 * OfKit gives each sheet a name, a size and a method; Sheets.Draw joins it with the other tables
 * and paints the chosen sheets in parallel, so the methods here keep no state. Each method first
 * fills its whole sheet, which means that a size changed in OfKit has to change in that method
 * too.
 */
using static Brannock.Atelier.Art.Palette;

namespace Brannock.Atelier.Art;

/// <summary>Overviews of the interface.</summary>
internal static partial class Sheets
{
    /// <summary>
    /// The name becomes the file name, and Draw picks by part of it: asking for "icons" paints
    /// small_icons too.
    /// </summary>
    private static (string, int, int, Action<Pen>)[] OfKit =>
    [
        ("icons", 1180, 680, IconSheet), ("small_icons", 1180, 470, SmallIcons), ("cards", 1360, 1270, Cards), ("kit", 1400, 1250, Stretching),
        ("money", 1400, 1440, Money), ("lessons", 1840, 1500, Explained),
        ("harbours", 1700, 1180, Harbours),
    ];

    private static IEnumerable<Sprite> Kit => Sprites.Kit();

    private static void IconSheet(Pen p)
    {
        p.Fill(Pen.Round(0, 0, 1180, 680, 0), Paper);
        int n = 0;
        foreach (var name in Icons.All.Keys) { Icons.Draw(p, name, 64 + n % 11 * 105, 62 + n / 11 * 110, 92); n++; }
    }

    /// <summary>All of them at 44 and 36 pixels, on the colours that they stand on.</summary>
    private static void SmallIcons(Pen p)
    {
        p.Fill(Pen.Round(0, 0, 1180, 160, 0), Paper); p.Fill(Pen.Round(0, 160, 1180, 160, 0), Mix(Ink, Navy, 0.4f));
        p.Fill(Pen.Round(0, 320, 1180, 150, 0), Green);
        for (int row = 0; row < 3; row++)
        {
            int n = 0;
            // Up to 72 icons fit into a band, in three lines of 24; a fourth line would start at
            // 28 + 144 = 172, inside the next band.
            foreach (var name in Icons.All.Keys) { Icons.Draw(p, name, 26 + n % 24 * 49, 28 + row * 160 + n / 24 * 48, row == 1 ? 44 : 36); n++; }
        }
    }

    private static void Cards(Pen p)
    {
        p.Fill(Pen.Round(0, 0, 1360, 1270, 0), Light(Grass, 0.2f));
        // Goes by height as well as by folder, which leaves out card_name with its 62. The frames
        // of the baskets lie in another folder and come in by their ending.
        var cards = Kit.Where(s => s.Name.Contains("/Cards/") && s.Box?.Height == 420 || s.Name.EndsWith("_bg")).ToList();
        for (int k = 0; k < cards.Count; k++)
            p.At(20 + k % 6 * 222, 20 + k / 6 * 310, 0.7f, () => p.Within(-30, -30, 370, 500, () => cards[k].Draw(p)));
    }

    private static void Stretching(Pen p)
    {
        p.Fill(Pen.Round(0, 0, 1400, 1250, 0), Light(Grass, 0.2f));
        int n = 0;
        foreach (var s in Kit.Where(s => s.Slice != null))
        {
            p.At(20 + n % 5 * 276, 20 + n / 5 * 124, 1, () =>
            {
                // Heights end up between 46 and 96: a bubble of 160 is squeezed to 96, while a
                // scroll bar keeps its 80 and also its width of 20.
                Sprites.Find(s.Name).Fill(p, 0, 0, s.Slice!.Width < 40 ? 20 : 250, Math.Min(96, Math.Max(s.Slice.Height, 46)));
                p.Text(s.Name.Split('/')[^1].Replace("techtree_", "").Replace("background", "bg"), 125, 30, 24, White, 3);
            });
            n++;
        }
    }

    private static void Money(Pen p)
    {
        p.Fill(Pen.Round(0, 0, 1400, 1440, 0), Paper);
        var all = Kit.Where(s => s.Slice == null && s.Box is { } b && b.Left < 0 && b.Width >= 128).ToList();
        for (int k = 0; k < all.Count; k++)
            p.At(75 + k % 9 * 155, 96 + k / 9 * 150, 140 / Math.Max(all[k].Box!.Value.Width, all[k].Box!.Value.Height), () =>
            {
                var b = all[k].Box!.Value;
                // Puts the middle of the box, not the anchor, into the cell. It matters for
                // balloon_empty, whose box runs from -136 to 0: MidY is -68, so it moves down by
                // 68.
                p.At(-b.MidX, -b.MidY, 1, () => p.Within(b.Left - 40, b.Top - 40, b.Width + 80, b.Height + 80, () => all[k].Draw(p)));
            });
    }

    private static void Explained(Pen p)
    {
        p.Fill(Pen.Round(0, 0, 1840, 1500, 0), Paper);
        for (int k = 0; k < Lessons.All.Length; k++)
            p.At(10 + k % 2 * 610, 10 + k / 2 * 410, 1, () => p.Within(0, 0, 600, 400, () => Lessons.All[k].Draw(p)));
        p.At(1230, 10, 0.55f, () =>
        {
            p.Within(0, 0, 1080, 1640, () => Interface.PantryPage(p));
            for (int k = 0; k < 6; k++)
                Sprites.Find($"Sprites/Mementos/stage_00{k + 1}{(k > 3 ? "_locked" : "")}").Draw(p, 300 + k % 2 * 480, 432 + k / 2 * 450);
        });
        p.At(1250, 1240, 1, () =>
        {
            Sprites.Find("generator_placeholder_0").Draw(p, 290, 0);
            Sprites.Find("Sprites/UI/Kit/pointer").Draw(p, -190, 40);
        });
    }

    private static void Harbours(Pen p)
    {
        p.Fill(Pen.Round(0, 0, 1700, 1180, 0), Paper);
        Weather[] all = [.. Waterfront.All, Waterfront.Giggle];
        for (int k = 0; k < all.Length; k++) p.At(k % 5 * 332, k / 5 * 592, 0.3f, () => p.Within(0, 0, 1080, 1920, () => Waterfront.Draw(p, all[k])));
        p.At(1510, 860, 0.3f, () => Logo.Draw(p));
        int x = 1336;
        // x is the left edge, but the icon is drawn around its middle: 128 stands at 1400, then 64
        // starts at 1468.
        foreach (int size in new[] { 128, 64, 48, 32, 24, 16 }) { p.At(x + size / 2f, 1080, size / 256f, () => Logo.Icon(p, size)); x += size + 4; }
    }
}
