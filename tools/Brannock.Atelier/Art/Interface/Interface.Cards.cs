/*
 * Builds cards from one shared base. Paperwork lays down shadow, stamp paper, coloured field, the
 * caller's pattern and the picture window, in that order; each kind of card calls it first and
 * paints its own signs on top. Positions count from the card's upper left corner, but CardName and
 * CostumeMark are separate pieces with an origin of their own.
 */
using SkiaSharp;
using static Brannock.Atelier.Art.Palette;

namespace Brannock.Atelier.Art;

/// <summary>
/// Null gets the default colour in Colour. Neither Common nor Null has a case in CardFrame, so
/// their fields stay plain.
/// </summary>
internal enum Rarity { Common, Rare, Epic, Vip, Generator, Collector, Null }

/// <summary>Cards are postcards of the town: stamp edges, a picture, a name. All are 300 x 420.</summary>
internal static partial class Interface
{
    public static SKColor Colour(Rarity r) => r switch
    {
        Rarity.Common => Leaf,
        Rarity.Rare => Sky,
        Rarity.Epic => Berry,
        Rarity.Vip => Sun,
        Rarity.Generator => Orange,
        Rarity.Collector => Teal,
        _ => Mix(Stone, PaperDark, 0.3f),
    };

    /// <summary>
    /// Left, top, right, bottom: 246 wide, 264 high and centred on x 150.
    /// </summary>
    private static readonly SKRect Window = new(27, 27, 273, 291);

    /// <summary>Paper with bites along its edges, as stamps have them.</summary>
    private static SKPath Stamp(float w, float h, float bite = 7.5f, float step = 24)
    {
        using var holes = new SKPathBuilder();
        // Rounding to a whole number of steps spaces the bites evenly. Halves go to the even
        // number: 300 / 24 = 12.5 gives 12 steps of 25, and 420 / 24 = 17.5 gives 18 steps of
        // about 23.3. The loops leave out both ends, so the corners stay whole.
        int across = (int)MathF.Round(w / step), down = (int)MathF.Round(h / step);
        for (int k = 1; k < across; k++)
            foreach (float y in new[] { 0, h }) holes.AddCircle(k * w / across, y, bite, SKPathDirection.Clockwise);
        for (int k = 1; k < down; k++)
            foreach (float x in new[] { 0, w }) holes.AddCircle(x, k * h / down, bite, SKPathDirection.Clockwise);
        using var cut = holes.Detach();
        return Pen.Join(Pen.Round(0, 0, w, h, 9), cut, SKPathOp.Difference);
    }

    private static void Paperwork(Pen p, SKColor edge, SKColor c, Action pattern)
    {
        Drop(p, 300, 420, 20, 11);
        p.Outlined(4, () => p.Form(Stamp(300, 420), edge, 3));
        using var field = Pen.Round(15, 15, 270, 390, 14);
        p.Form(field, c, 5);
        // The window is painted over the pattern, which therefore shows mainly in the strip below
        // 291. Patterns may overrun the field, as the clip trims them.
        p.Clip(field, pattern);
        p.Fill(Pen.Round(Window.Left - 4, Window.Top - 4, Window.Width + 8, Window.Height + 8, 14), Shade(c, 0.75f));
        using var window = Pen.Round(Window.Left, Window.Top, Window.Width, Window.Height, 11);
        p.Fill(window, Light(c, 0.78f), Light(c, 0.15f));
        p.Clip(window, () => p.Rays(150, 190, 300, 12, Fade(White, 0.36f)));
    }

    /// <summary>An empty card. Rarities differ in colour and in pattern.</summary>
    public static void CardFrame(Pen p, Rarity r)
    {
        var c = Colour(r);
        Paperwork(p, r == Rarity.Vip ? Light(Sun, 0.6f) : White, c, () =>
        {
            var mark = Fade(White, 0.3f);
            switch (r)
            {
                case Rarity.Rare: for (int k = -12; k < 12; k++) p.Line(k * 26, 420, k * 26 + 420, 0, Fade(White, 0.2f), 9); break;
                // Two rows of seven, the second moved by half a step: k = 7 lies at (23, 372).
                case Rarity.Epic: for (int k = 0; k < 14; k++) p.Fill(Pen.Star(k % 7 * 46 + k / 7 * 23, 318 + k / 7 * 54, 19, 8), mark); break;
                case Rarity.Vip: p.Rays(150, 400, 460, 20, Fade(White, 0.55f)); break;
                case Rarity.Generator:
                    // Eight rows of five bricks, odd rows moved by half the pitch of 62: k = 5
                    // starts at (21, 311).
                    for (int k = 0; k < 40; k++) p.Fill(Pen.Round(k % 5 * 62 - 10 + k / 5 % 2 * 31, 296 + k / 5 * 15, 54, 10, 3), Fade(White, 0.17f));
                    break;
                case Rarity.Collector:
                    for (int k = 0; k < 6; k++)
                        p.Stroke(FormattableString.Invariant($"M-10 {304 + k * 20}q20-12 40 0t40 0t40 0t40 0t40 0t40 0t40 0t40 0"),
                            Fade(White, 0.24f), 5);
                    break;
            }
        });
    }

    /// <summary>A card that nobody has sent yet.</summary>
    public static void CardNotFound(Pen p)
    {
        Paperwork(p, Shade(PaperDark, 0.1f), Mix(Dusk, Muted, 0.55f), () => { });
        p.Text("?", 150, 160, 170, Fade(White, 0.85f), 0, weight: "700Bold");
    }

    /// <summary>A card that waits for something: a chapter, an event, its owner. Below the sign is room for what.</summary>
    public static void CardLocked(Pen p, string icon)
    {
        Paperwork(p, Shade(PaperDark, 0.1f), Mix(Dusk, Navy, 0.55f), () => { });
        // The icon ends near 205, which leaves about 86 units of window below it. Its name has to
        // be a key of Icons.All.
        Icons.Draw(p, icon, 150, 140, 130);
    }

    /// <summary>The strip that bears the name, over the lower edge of the picture.</summary>
    public static void CardName(Pen p) => p.Outlined(4, () => p.Form("M8 6Q150-10 292 6L286 58Q150 44 14 58z", White, 4));

    public static void StoreFrame(Pen p, SKColor c, bool gingham) => Paperwork(p, White, c, () =>
    {
        if (!gingham) return;
        for (int k = 0; k < 10; k++)
        {
            // Where two bands cross, white at 0.3 lies over white at 0.3, about 0.51 together,
            // which gives the lighter squares of the cloth.
            p.Fill(Pen.Round(k * 40, 0, 20, 420, 0), Fade(White, 0.3f));
            p.Fill(Pen.Round(0, k * 40 + 8, 300, 20, 0), Fade(White, 0.3f));
        }
    });

    /// <summary>The back of a card: the town's umbrella in a compass.</summary>
    public static void CardBack(Pen p)
    {
        Paperwork(p, White, Navy, () => { });
        using var area = Pen.Round(15, 15, 270, 390, 14);
        // Paperwork has also painted a window, so the whole field is filled again to cover it
        // before the rain is drawn.
        p.Fill(area, Light(Navy, 0.08f), Shade(Navy, 0.2f));
        p.Clip(area, () =>
        {
            for (int k = 0; k < 56; k++)
                p.Stroke(FormattableString.Invariant($"M{k % 7 * 46 + k / 7 % 2 * 23} {k / 7 * 52 + 16}l-7 16"), Fade(Sky, 0.55f), 6);
        });
        p.Outlined(4, () => { p.Form(Pen.Star(150, 210, 112, 76, 8), Sun, 6); p.Ball(150, 210, 68, 68, White); });
        p.At(150, 212, 1.25f, () => p.Outlined(3, () => Icons.Umbrella(p, Coral, White)));
    }

    /// <summary>The state of a costume, at the corner of its card.</summary>
    public static void CostumeMark(Pen p, SKColor c, string icon)
    {
        p.Soft(1, 5, 34, 34, Fade(Ink, 0.35f), 4);
        p.Outlined(4, () => p.Form(Pen.Star(0, 0, 38, 32, 12), c, 4));
        // At 46 across the icon stays within the badge's inner radius of 32.
        Icons.Draw(p, icon, 0, 0, 46);
    }
}
