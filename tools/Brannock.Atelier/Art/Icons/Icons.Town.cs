/*
 * Draws small pictures around the origin from vector paths, painted back to front, so that a later
 * call covers what an earlier one left. The methods keep no state; all they produce goes into the
 * Pen they are handed. Larger pictures are put together from smaller ones called inside At, which
 * shifts, scales and turns them, as Boot does with beads and drops. Several are entries of the
 * table All, which Draw looks up by name; others, such as Canopy and Bead, are parts for these.
 */
using SkiaSharp;
using static Brannock.Atelier.Art.Palette;

namespace Brannock.Atelier.Art;

/// <summary>What the town pays with, what it packs and keeps: coins, buttons, pearls, baskets, boots and jars.</summary>
internal static partial class Icons
{
    /// <summary>An open umbrella, the town's arms; handle included it reaches from -38 to 38.</summary>
    public static void Umbrella(Pen p, SKColor a, SKColor b)
    {
        // The tip runs from -36 to -30 and the canopy's peak is at -33, so the canopy must come
        // last to hide the tip's lower half. The middle of its rim lies at 1.5, just where the
        // handle begins at 2; move one without the other and a gap opens.
        p.Line(0, -36, 0, -30, DarkWood, 6);
        p.Stroke("M0 2V27q0 8 8 8t8-7", DarkWood, 7);
        p.Stroke("M-1.5 6V22", Light(Wood, 0.4f), 2.4f);
        Canopy(p, a, b);
    }

    public static void Canopy(Pen p, SKColor a, SKColor b)
    {
        // The outer panels share the curves from (0, -33) to (-14, 7) and (14, 7) with the middle
        // one, so a seam has to be changed in both paths or the panels no longer meet.
        p.Form("M0-33C-22-33-37-18-38 7Q-26-3-14 7C-14-10-9-25 0-33z", a, 3.5f);
        p.Form("M0-33C22-33 37-18 38 7Q26-3 14 7C14-10 9-25 0-33z", a, 3.5f);
        p.Form("M0-33C-9-25-14-10-14 7Q0-4 14 7C14-10 9-25 0-33z", b, 3);
        p.Stroke("M-29-9q4-10 13-15", Fade(White, 0.8f), 4);
    }

    /// <summary>The same from above: it turns while the game waits for something.</summary>
    public static void UmbrellaTop(Pen p)
    {
        for (int k = 0; k < 8; k++)
        {
            // A panel spans 45 degrees from a to b, with m halfway. Taking off 22.5 centres the
            // first on the x axis: for k = 0 it runs from -22.5 to 22.5.
            float a = (k * 45 - 22.5f) * MathF.PI / 180, b = a + MathF.PI / 4, m = a + MathF.PI / 8;
            using var path = new SKPathBuilder();
            path.MoveTo(0, 0);
            path.LineTo(MathF.Cos(a) * 37, MathF.Sin(a) * 37);
            // The control point at radius 29 pulls the rim in between the ribs: they end at 37,
            // while halfway the edge lies at about 31.6.
            path.QuadTo(MathF.Cos(m) * 29, MathF.Sin(m) * 29, MathF.Cos(b) * 37, MathF.Sin(b) * 37);
            path.Close();
            using var panel = path.Detach();
            // Coral and white alone would look the same after a quarter turn; with one yellow
            // panel the pattern repeats only after a full one.
            p.Form(panel, k == 0 ? Sun : k % 2 == 0 ? Coral : White, 3);
        }
        p.Ball(0, 0, 6, 6, DarkWood);
    }

    public static void Coin(Pen p)
    {
        p.Form(Pen.Oval(0, 0, 36, 36), Sun, 6);
        p.Fill(Pen.Oval(0, 0, 28, 28), Shade(Sun, 0.42f));
        // Slightly smaller than the dark oval below it and shifted by (0.8, 1.5), so that a
        // crescent of shade is left: 3 units at the top, 1.8 at the left, none at the bottom.
        p.Fill(Pen.Oval(0.8f, 1.5f, 27, 26.5f), Light(Sun, 0.12f), Light(Sun, 0.45f));
        var relief = Shade(Sun, 0.6f);
        p.Fill("M-21 4C-21-11-12-19 0-19S21-11 21 4Q16-2 10.5 4Q5.2-2 0 4Q-5.2-2-10.5 4Q-16-2-21 4z", relief);
        p.Line(0, -21, 0, -16, relief, 4.5f);
        p.Stroke("M0 2v12q0 5.5 5.5 5.5t5.5-5", relief, 4.6f);
        Shine(p, "M-29-14q4-10 13-15");
    }

    public static void Coins(Pen p)
    {
        // Each pile is listed from the bottom up, since a coin has to cover the one beneath. With
        // steps of 12 and sides 8 high, 4 units of the lower face still show at the front.
        foreach (var (x, y) in new[] { (-14, 24), (-14, 12), (-14, 0), (-14, -12), (16, 24), (16, 12) })
        {
            p.Form($"M{x - 22} {y - 5}a22 10 0 0 0 44 0v8a22 10 0 0 1-44 0z", Shade(Sun, 0.25f), 2.5f);
            p.Fill(Pen.Oval(x, y - 5, 22, 10), Light(Sun, 0.3f));
            p.Fill(Pen.Oval(x, y - 5, 14, 6), Sun);
        }
        p.At(16, -14, 0.52f, () => Coin(p), 12);
    }

    /// <summary>Off somebody's coat, with the thread still in it.</summary>
    public static void CoatButton(Pen p)
    {
        var c = Light(Teal, 0.06f);
        p.Form(Pen.Oval(0, 0, 36, 36), c, 6);
        p.Fill(Pen.Oval(0, 0, 25.5f, 25.5f), Shade(c, 0.75f));
        p.Fill(Pen.Oval(0.8f, 1.8f, 24.5f, 23.5f), Shade(c, 0.08f), Light(c, 0.35f));
        foreach (var (x, y) in new[] { (-8.5f, -8.5f), (8.5f, -8.5f), (-8.5f, 8.5f), (8.5f, 8.5f) }) p.Dot(x, y, 5.8f, Shade(c, 1));
        p.Stroke("M-8.5-8.5V8.5M8.5-8.5V8.5", Light(Sun, 0.4f), 5);
        Shine(p, "M-29-14q4-10 13-15");
    }

    /// <summary>A very polite raindrop: it wears a bow tie.</summary>
    public static void Pearl(Pen p)
    {
        var c = Mix(White, Sky, 0.34f);
        using var drop = Pen.Svg("M0-39C6-27 31-9 31 11C31 28 17 38 0 38S-31 28-31 11C-31-9-6-27 0-39z");
        p.Form(drop, c, 6);
        // The clip keeps the soft blots inside the drop: the pink one, centred on 20 with a
        // half-width of 16, would reach 36, past the side at 31.
        p.Clip(drop, () =>
        {
            p.Soft(20, -4, 16, 26, Fade(Pink, 0.75f), 7);
            p.Soft(-8, 34, 26, 14, Fade(Berry, 0.5f), 7);
            p.Soft(-14, -2, 14, 18, Fade(White, 0.9f), 5);
        });
        p.Dot(-10, 1, 3.6f, Ink); p.Dot(10, 1, 3.6f, Ink);
        p.Stroke("M-5 8q5 5 10 0", Ink, 3);
        p.Form("M0 23L-16 14.5q-4 8.5 0 17zM0 23L16 14.5q4 8.5 0 17z", Berry, 2.5f);
        p.Ball(0, 23, 5, 5.5f, Light(Berry, 0.2f));
        Shine(p, "M-17-9q4-8 10-14", 5);
    }

    public static void Sunbeam(Pen p)
    {
        p.Form(Pen.Star(0, 0, 40, 25, 10), Orange, 4);
        p.Ball(0, 0, 23, 23, Sun);
        p.Dot(-8, -3, 3.4f, Ink); p.Dot(8, -3, 3.4f, Ink);
        p.Stroke("M-7 6q7 7 14 0", Ink, 3.4f);
        p.Fill(Pen.Oval(-14, 5, 4, 2.6f), Fade(Coral, 0.6f)); p.Fill(Pen.Oval(14, 5, 4, 2.6f), Fade(Coral, 0.6f));
    }

    public static void Cloud(Pen p, SKColor c) => p.Form("M-24 28C-42 28-42 6-27 4C-29-15-6-22 3-8C12-17 28-8 25 6C41 6 40 28 24 28z", c, 5);

    /// <summary>The sun has a look past the cloud: doubled payouts.</summary>
    public static void Sunny(Pen p)
    {
        // The sun goes first so that the cloud covers its lower left. The scale keeps its rays
        // near the 40-unit limit: 9 + 40 * 0.78 is about 40.
        p.At(9, -9, 0.78f, () => { p.Form(Pen.Star(0, 0, 40, 26, 10), Orange, 4); p.Ball(0, 0, 25, 25, Sun); });
        p.At(-6, 8, 0.82f, () => Cloud(p, White));
    }

    /// <summary>Grandma Odette's Weather Almanac.</summary>
    public static void Almanac(Pen p) => p.At(0, 0, 1, () =>
    {
        // Ribbon, pages, cover, in that order: the pages end at 34 and the ribbon at 42, so only
        // its forked end hangs out.
        p.Form("M8 20h13v22l-6.5-6l-6.5 6z", Coral, 2);
        p.Form(Pen.Round(-27, -34, 60, 68, 6), White, 3);
        p.Fill(Pen.Round(-20, 26, 52, 3, 1), Shade(PaperDark, 0.3f));
        p.Form(Pen.Round(-31, -36, 60, 62, 7), Navy, 5);
        p.Form(Pen.Round(-31, -36, 13, 62, 5), Shade(Navy, 0.35f), 2);
        p.At(7, -6, 0.46f, () => Sunny(p));
    }, -6);

    /// <summary>
    /// Because of the optional scale this can't be passed by name as an Action of Pen; callers wrap
    /// it in a lambda. The face is 56 units wide, so a postcard's 0.66 makes it 37.
    /// </summary>
    public static void Badger(Pen p, float s = 1) => p.At(0, 0, s, () =>
    {
        p.Ball(-18, -18, 8, 8, Ink); p.Ball(18, -18, 8, 8, Ink);
        p.Form("M0-26C18-26 28-14 28 2C28 18 14 27 0 27S-28 18-28 2C-28-14-18-26 0-26z", White, 4);
        p.Fill("M-20-19C-10-24-7-10-6 4C-6 14-22 16-26 5C-28-6-26-15-20-19z", Mix(Ink, Navy, 0.2f));
        p.Fill("M20-19C10-24 7-10 6 4C6 14 22 16 26 5C28-6 26-15 20-19z", Mix(Ink, Navy, 0.2f));
        p.Dot(-13, 0, 4.4f, White); p.Dot(13, 0, 4.4f, White); p.Dot(-12.5f, 0.5f, 2.6f, Ink); p.Dot(12.5f, 0.5f, 2.6f, Ink);
        p.Fill(Pen.Oval(0, 12, 6, 4.5f), Ink);
        p.Stroke("M0 16q-4 6-8 3M0 16q4 6 8 3", Ink, 2.6f);
    });

    public static void People(Pen p)
    {
        p.At(14, -8, 0.74f, () => Badger(p));
        p.At(-9, 8, 0.9f, () => Badger(p));
    }

    /// <summary>A neighbour's postcard with its stamp.</summary>
    public static void Postcards(Pen p)
    {
        p.At(9, 0, 1, () => p.Form(Pen.Round(-24, -32, 46, 62, 6), Sky, 4), 12);
        p.At(-5, 0, 1, () =>
        {
            p.Form(Pen.Round(-26, -34, 52, 68, 6), White, 4);
            p.Fill(Pen.Round(-20, -28, 40, 45, 4), Light(Leaf, 0.5f), Leaf);
            p.At(0, -4, 0.66f, () => Badger(p));
            p.Line(-16, 25, 4, 25, Muted, 4);
            p.Fill(Pen.Round(9, 20, 11, 10, 2), Coral);
        }, -6);
    }

    /// <summary>
    /// The kind sets the colours in ColorsOf and the extras in Basket: things looking out of Gold
    /// and Grand, a badge on Timed and Grand.
    /// </summary>
    public enum Picnic { Small, Gold, Grand, Timed, Boot }

    /// <summary>
    /// Both the basket and its lid take their colours from here, so they match. Small has no arm of
    /// its own and gets the default, as would a new kind added without one.
    /// </summary>
    private static (SKColor Wicker, SKColor Cloth) ColorsOf(Picnic kind) => kind switch
    {
        Picnic.Gold => (Sun, Sky),
        Picnic.Grand => (Mix(Berry, Pink, 0.25f), Sun),
        Picnic.Timed => (Mix(Teal, Mint, 0.3f), White),
        Picnic.Boot => (Mix(Wood, Sun, 0.3f), Berry),
        _ => (Wood, Coral),
    };

    /// <summary>The knotted cloth that covers a basket until it is opened. It lies 24 units above the basket's own picture.</summary>
    public static void BasketLid(Pen p, Picnic kind)
    {
        var cloth = ColorsOf(kind).Cloth;
        p.Form("M0-16C-6-32-20-36-21-27C-21-20-10-16 0-16z", cloth, 3);
        p.Form("M0-16C6-32 20-36 21-27C21-20 10-16 0-16z", cloth, 3);
        p.Form("M-37 15C-40-28 40-28 37 15q-37 6-74 0z", cloth, 4);
        foreach (var fold in new[] { "M-3-14Q-16-6-19 8", "M3-14Q16-6 19 8" }) p.Stroke(fold, Fade(Shade(cloth, 0.8f), 0.5f), 1.8f);
        // White dots would vanish on the white cloth of Timed, so they turn coral there, here as
        // in Basket.
        foreach (var (x, y) in new[] { (-28, 7), (-22, -5), (-10, 10), (-6, -2), (6, -2), (10, 10), (22, -5), (28, 7) })
            p.Dot(x, y, 2.3f, cloth == White ? Coral : White);
        p.Form(Pen.Round(-6, -22, 12, 10, 5), Light(cloth, 0.15f), 2.5f);
    }

    /// <summary>Card packs. The better the basket, the more looks out of it.</summary>
    public static void Basket(Pen p, Picnic kind)
    {
        var (wicker, cloth) = ColorsOf(kind);
        // The order makes the depth: handle, contents, wickerwork, cloth, badge. The contents
        // reach below the basket's rim and so have to be painted before the body that hides their
        // lower ends.
        p.Stroke("M-27-4C-27-46 27-46 27-4", Shade(wicker, 0.55f), 8);
        p.Stroke("M-27-6C-26-42 12-44 21-26", Light(wicker, 0.4f), 2.6f);
        if (kind == Picnic.Grand)
        {
            p.At(-14, -18, 1, () => p.Form(Pen.Round(-6, -18, 12, 34, 6), Mix(Orange, Wood, 0.4f), 3), -18);
            p.At(12, -16, 1, () =>
            {
                p.Form(Pen.Round(-11, -15, 22, 30, 3), White, 2.5f);
                p.Fill(Pen.Round(-7.5f, -11.5f, 15, 17, 2), Sky);
                p.Fill(Pen.Star(0, -3, 6, 2.8f), Sun);
            }, 14);
        }
        if (kind == Picnic.Gold)
            p.At(2, -15, 1, () => { p.Form(Pen.Round(-11, -14, 22, 28, 3), White, 2.5f); p.Fill(Pen.Round(-7.5f, -10.5f, 15, 16, 2), Coral); }, 8);
        using var body = Pen.Svg("M-35-7h70l-6 36q-1 6-7 6h-44q-6 0-7-6z");
        p.Form(body, wicker, 5);
        p.Clip(body, () =>
        {
            // Nine arcs to a row, 9 apart, odd rows moved by half an arc: with k = 0, row 0 starts
            // at (-4, 0) and row 1 at (0.5, 8.5). The rows are wider than the body and the clip
            // trims them. Invariant formatting keeps the decimal point that path text needs in
            // every culture.
            for (int row = 0; row < 5; row++)
                for (int k = -4; k <= 4; k++)
                    p.Stroke(FormattableString.Invariant($"M{k * 9 + row % 2 * 4.5f - 4} {row * 8.5f}q4.5 5 9 0"),
                        Fade(Shade(wicker, 0.85f), 0.6f), 2.6f);
        });
        p.Form("M-37-12q37-8 74 0v8q-5 6-11 1q-5 5-10 0L0 17L-16-3q-5 5-10 0q-6 5-11-1z", cloth, 3);
        foreach (var (x, y) in new[] { (-26, -8), (-13, -9), (0, -9), (13, -9), (26, -8), (-6, -1), (6, -1), (0, 7) })
            p.Dot(x, y, 2.3f, cloth == White ? Coral : White);
        // The cloth's point hangs down to 17 and would cover a badge centred on 16 or 18, so the
        // badges come last.
        if (kind == Picnic.Timed) p.At(0, 16, 0.48f, () => p.Outlined(6, () => Clock(p)));
        if (kind == Picnic.Grand) p.At(0, 18, 0.4f, () => p.Outlined(6, () => Star(p)));
    }

    /// <summary>Savings for a rainy day: a lost wellington in which pearls gather. Level 1 to 3.</summary>
    public static void Boot(Pen p, int level) => p.At(-2, 5, 0.86f, () =>
    {
        // The dark oval is the inside of the shaft. The pearls go between it and the front, which
        // hides their lower parts, so they seem to lie in the boot.
        p.Fill(Pen.Oval(-9, -25, 19, 7), Shade(Orange, 0.9f));
        if (level == 1) Drop(p, -9, -34, 0.3f, 0);
        if (level == 2) foreach (var (x, y) in new[] { (-18, -25), (1, -26), (-9, -29) }) Ball(x, y, 0.28f);
        // With the two added below, level 3 shows eight beads and a drop, level 2 four beads,
        // level 1 a single drop. Level 0 would give an empty boot.
        if (level == 3) foreach (var (x, y) in new[] { (-21, -27), (4, -28), (-9, -27), (-16, -36), (0, -37), (-8, -45) }) Ball(x, y + 3, 0.29f);
        p.Form("M-28-25Q-9-15 10-25V-2q3 9 16 11q13 3 12 18q0 4-5 4h-57q-5 0-5-5z", Sun, 5);
        p.Form("M-29-25Q-9-15 11-25v9Q-9-6-29-16z", Coral, 2.5f);
        p.Form("M-30 27h69q1 9-5 9h-17l-3-3h-11l-3 3h-25q-5 0-5-9z", Mix(Ink, Navy, 0.4f), 2.5f);
        p.Stroke("M-21-4v18", Fade(White, 0.75f), 5);
        if (level > 1) Ball(25, 3, 0.28f);
        if (level == 3) { Ball(-37, 29, 0.3f); Drop(p, 33, -17, 0.24f, 0); }

        // The scale multiplies with the boot's own 0.86: a bead of radius 33 at 0.28 comes out at
        // about 8.
        void Ball(float x, float y, float s) => p.At(x, y, s, () => p.Outlined(9, () => Bead(p)));
    });

    /// <summary>A pearl in a crowd: round, without face or tie.</summary>
    public static void Bead(Pen p)
    {
        p.Form(Pen.Oval(0, 0, 33, 33), Mix(White, Sky, 0.36f), 7);
        // Unlike the blots in Pearl this needs no clip: its centre is 12 from the middle and its
        // half-width 13, so before blurring it ends at 25, well within 33.
        p.Soft(9, 8, 13, 13, Fade(Pink, 0.8f), 6);
        p.Dot(-11, -12, 7, White);
    }

    /// <summary>A single raindrop.</summary>
    public static void Drop(Pen p, float x, float y, float s, float turn) => p.At(x, y, s, () =>
    {
        // A dark shape 7 units larger serves as the outline, so Boot can draw a drop without
        // Outlined.
        p.Fill("M0-46C7-33 38-12 38 12C38 33 21 45 0 45S-38 33-38 12C-38-12-7-33 0-46z", Fade(Ink, 0.75f));
        p.Form("M0-39C6-27 31-9 31 11C31 28 17 38 0 38S-31 28-31 11C-31-9-6-27 0-39z", Mix(White, Sky, 0.4f), 8);
        p.Soft(10, 14, 12, 14, Fade(Pink, 0.8f), 5);
        Shine(p, "M-15 2q2-9 9-15", 9);
    }, turn);

    /// <summary>What the store sells by the handful: three, a cup full, an umbrella full.</summary>
    public static void Heap(Pen p, Action<Pen> thing, int size)
    {
        // Delegates made from the same static method are equal, so this matches Pearl passed by
        // name; a lambda calling Pearl would not match and would keep its face. One reads the
        // variable when it runs, so the swap has to come before its first call.
        if (thing == Pearl && size > 1) thing = Bead;
        void One(float x, float y, float s, float turn) => p.At(x, y, s, () => p.Outlined(5, () => thing(p)), turn);
        // Size 1 lays three things loose, 2 puts five in a cup, and any other value puts seven in
        // the umbrella.
        if (size == 1)
        {
            One(-17, 13, 0.5f, -10); One(18, 14, 0.5f, 12); One(1, -14, 0.56f, 0);
            return;
        }
        if (size == 2)
        {
            // The cup's front comes after the things and hides whatever hangs below its rim at -3.
            // It also covers both ends of the handle.
            foreach (var (x, y, t) in new[] { (-17, -13, -62), (17, -13, 58), (1, -21, 14), (-8, -5, -28), (10, -4, 40) }) One(x, y, 0.4f, t);
            p.Stroke("M28 4q14-1 12 10q-2 10-16 9", White, 7);
            p.Form("M-31-3h62l-6 29q-2 11-13 11h-24q-11 0-13-11z", White, 5);
            p.Form("M-29 6h58l-2 8h-54z", Coral, 2);
            return;
        }
        foreach (var (x, y, t) in new[] { (-24, -15, -70), (24, -15, 66), (-10, -23, -24), (11, -24, 30), (0, -11, 8), (-15, -5, -40), (16, -6, 52) })
            One(x, y, 0.38f, t);
        // The umbrella lies upside down as a bowl, painted over the lower parts of the things,
        // with its tip at the bottom.
        p.Form("M-40-8Q-27 2-14-6Q0 4 14-6Q27 2 40-8C38 16 20 32 0 32S-38 16-40-8z", Coral, 5);
        p.Form("M-14-6Q0 4 14-6C14 12 8 26 0 32C-8 26-14 12-14-6z", White, 3);
        p.Line(0, 33, 0, 38, DarkWood, 6);
    }
}
