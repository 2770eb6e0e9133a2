/*
 * Draws the things that stand along the streets, one method for each. Boxes and drums are solids
 * placed by x, y and a height z; Upright opens a flat picture at such a point, where y grows
 * downwards, so the top of a post 80 high has y -80. Nothing sorts the parts: a later call paints
 * over an earlier one, so the order of calls within a method is part of the picture. The table All
 * in the same class turns these methods into scenes, which Draw and DrawAtNight then paint.
 */
using SkiaSharp;
using static Brannock.Atelier.Art.Palette;

namespace Brannock.Atelier.Art;

/// <summary>Furniture of the streets, the squares and the quay.</summary>
internal static partial class Scenery
{
    private static void Bench(Iso i)
    {
        // A box is placed by its corner, so legs 4 wide at -22 and 18 cover -22 to -18 and 18 to
        // 22, and the seat runs evenly from -27 to 27. Heights stack up too: legs to 10, seat to
        // 14, back from there.
        foreach (int k in new[] { -22, 18 }) i.Box(k, -8, 0, 4, 16, 10, Navy);
        i.Box(-27, -9, 10, 54, 18, 4, Light(Wood, 0.2f));
        i.Box(-27, -11, 14, 54, 4, 18, Light(Wood, 0.2f), Materials.Planks);
        i.Upright(12, 2, 14, p => p.At(0, -6, 0.5f, () => Trinkets.Furled(p, Coral), 74)); // forgotten
    }

    private static void Signpost(Iso i) => i.Upright(0, 0, 0, p =>
    {
        p.Form(Pen.Round(-3.5f, -84, 7, 88, 3), Wood, 2);
        p.Ball(0, -86, 6, 6, Sun);
        Arm(-74, false, Coral, () => Emblems.Umbrella(p));
        Arm(-48, true, Teal, () => Emblems.Duck(p));

        // Only the board is mirrored. The sign is drawn outside that block, so its emblem keeps
        // its direction, and it is moved by hand to 11 or -11, close to the middle of the board's
        // straight part (-8 to 28).
        void Arm(float y, bool left, SKColor c, Action sign) => p.At(0, y, 1, () =>
        {
            p.At(0, 0, 1, () => p.Form("M-8-11h36l11 11l-11 11h-36z", c, 2.5f), 0, left);
            p.At(left ? -11 : 11, 0, 0.32f, sign);
        });
    });

    /// <summary>Somebody was here first.</summary>
    private static void Bather(Iso i)
    {
        Props.Puddle(i, 0, 0, 26, 19);
        // A flat scene gets no outline from Draw, so the duck brings its own; the puddle stays
        // outside it.
        i.Pen.Outlined(2.2f, () => i.Upright(0, 0, 0, p => p.At(0, -8, 0.52f, () => Emblems.Duck(p))));
    }

    private static void Stall(Iso i, SKColor c, SKColor[] goods)
    {
        foreach (var (x, y) in new[] { (-24, -20), (24, -20), (-24, 6) }) i.Drum(x, y, 0, 2.6f, 68, White);
        i.Box(-26, -14, 0, 52, 34, 20, Light(Wood, 0.2f), Materials.Boards, Light(Wood, 0.4f));
        // Reads goods[0] to goods[2], so a stall needs at least three colours.
        for (int k = 0; k < 3; k++) Props.Crate(i, -25 + k * 17, 0, 15, goods[k], 20);
        // The front pole stands within the counter's footprint, so it comes after the counter and
        // starts on its top. 20 + 48 ends at 68 like the other three, and the roof, from 66,
        // overlaps them.
        i.Drum(24, 6, 20, 2.6f, 48, White);
        i.Hip(-27, -25, 66, 54, 32, 20, c, Materials.Stripes(White, 9), 6);
    }

    /// <summary>Take one, bring it back dry.</summary>
    private static void Umbrellas(Iso i)
    {
        i.Upright(0, 0, 14, p =>
        {
            SKColor[] c = [Sky, Coral, Sun];
            // A for loop has one k for all its turns, so the closure gets its own copy in j.
            for (int k = 0; k < 3; k++) { int j = k; p.At((k - 1) * 12, 4, 0.9f, () => Trinkets.Furled(p, c[j]), (k - 1) * 12); }
        });
        i.Drum(0, 0, 0, 16, 24, Navy, 19, Fade(Ink, 0));
    }

    /// <summary>An umbrella on its head, filled by the weather.</summary>
    private static void Fountain(Iso i)
    {
        i.Drum(0, 0, 0, 72, 8, Light(Stone, 0.15f));
        i.Drum(0, 0, 8, 62, 14, Light(Stone, 0.35f));
        i.Upright(0, 0, 22, p =>
        {
            // The second radius is scaled by Iso.Tilt to lay the circles flat. The water lies at
            // 22, the height of both drums together (8 + 14).
            p.Fill(Pen.Oval(0, 0, 54, 54 * Iso.Tilt), Shade(Sea, 0.35f));
            p.Fill(Pen.Oval(0, 3, 52, 51 * Iso.Tilt), Light(Sea, 0.25f), Sea);
            p.Stroke("M-34 10q8-5 16 0M18 20q8-5 16 0M14-16q6-4 12 0M-14 26q6-4 12 0", Foam, 3);
            p.Form(Pen.Round(-4, -52, 8, 56, 3), Wood, 2);
            p.At(0, -52, 1, () =>
            {
                p.Form("M-50-26Q-42 8 0 12Q42 8 50-26Q0-2-50-26z", Coral, 4);
                p.Fill("M-17-16Q-15 6 0 12Q15 6 17-16Q0-10-17-16z", Light(Coral, 0.5f));
                p.Fill(Pen.Oval(0, -27, 50, 15), Shade(Coral, 0.7f));
                p.Fill(Pen.Oval(0, -25, 44, 11), Light(Sea, 0.35f));
                p.Stroke("M0-24v-30q0-9-9-9", Wood, 5);
            });
            p.Stroke("M-48-74q-8 20-8 66M48-74q8 20 8 66M-20-66q-4 30-2 74M24-66q2 30 0 72", Fade(Foam, 0.9f), 4);
        });
    }

    private static void Bandstand(Iso i)
    {
        i.Drum(0, 0, 0, 72, 8, Light(Stone, 0.2f));
        i.Drum(0, 0, 8, 66, 10, White, 66, Light(Wood, 0.3f));
        foreach (var (x, y) in new[] { (-36f, -36f), (-46f, 6f), (6f, -46f) }) i.Drum(x, y, 18, 3.5f, 84, White);
        i.Pen.Outlined(2, () => // the big drum has stayed; its player comes back when it is dry
        {
            i.Drum(-4, -4, 18, 21, 24, Coral, 21, White);
            i.Upright(-4, -4, 18, p =>
            {
                p.Stroke("M-20 5l8-15l9 21l9-22l8 18l6-16", Sun, 3);
                p.Line(-12, -34, 10, -24, Wood, 3.4f);
                p.Ball(11, -23, 4.5f, 4.5f, Sun);
                p.At(34, -14, 1, () => Trinkets.Note(p, Navy, true));
            });
        });
        // Posts whose x and y add up to less than zero stand at the back and came before the big
        // drum; these two add up to 8 and go over it.
        foreach (var (x, y) in new[] { (-28f, 36f), (36f, -28f) }) i.Drum(x, y, 18, 3.5f, 84, White);
        i.Upright(0, 0, 108, p =>
        {
            Trinkets.Canopy(p, 74, 54, Teal, White, 8);
            p.Ball(0, -66, 6, 6, Sun);
        });
    }

    private static void Bollard(Iso i)
    {
        i.Drum(0, 0, 0, 13, 5, Navy);
        i.Drum(0, 0, 5, 8, 17, Navy, 10);
        i.Drum(0, 0, 20, 13, 6, Light(Navy, 0.2f));
        i.Upright(0, 0, 8, p => p.Stroke("M-9 6q9 6 18 0M-9 1q9 6 18 0", Sand, 4));
    }

    /// <summary>For crabs, who mostly use it as a lobby.</summary>
    private static void Pot(Iso i, float x, float y, float z)
    {
        i.Box(x - 13, y - 9, z, 26, 18, 16, Light(Wood, 0.2f), (p, w, h, c) =>
        {
            // Up is negative here. A side 26 wide gets bars at 5, 11, 17 and 23.
            for (float k = 5; k < w; k += 6) p.Line(k, 0, k, -h, Fade(Shade(c, 1), 0.6f), 2);
            p.Line(0, -h / 2, w, -h / 2, Fade(Shade(c, 1), 0.6f), 2);
        }, Shade(Wood, 0.4f));
        i.Upright(x, y, z + 16, p => { p.Ball(0, 0, 6, 5, Coral); p.Dot(-2, -2, 1, Ink); p.Dot(2, -2, 1, Ink); });
    }

    private static void Lantern(Iso i, SKColor c) => i.Upright(0, 0, 0, p =>
    {
        p.Form(Pen.Round(-2.5f, -82, 5, 84, 2), DarkWood, 1.5f);
        p.Stroke("M0-80q12-6 20 2", DarkWood, 4);
        p.Line(20, -78, 20, -70, Ink, 2);
        p.Form(Pen.Oval(20, -54, 17, 16), c, 3);
        p.Fill(Pen.Oval(20, -53, 9, 12), Fade(Light(Lamp, 0.7f), 0.85f));
        p.Stroke("M5-60q15 5 30 0M4-53q16 5 32 0M6-46q14 5 28 0", Fade(Shade(c, 0.7f), 0.5f), 1.8f);
        p.Form(Pen.Round(13, -73, 14, 5, 2), Sun, 1);
        p.Form(Pen.Round(13, -40, 14, 5, 2), Sun, 1);
        p.Line(20, -35, 20, -24, Sun, 2.6f);
    });

    private static void Bonfire(Iso i) => i.Upright(0, 4, 0, p =>
    {
        // The logs lie at -24, 0 and 24 degrees, below the flames that are painted next.
        for (int k = -1; k < 2; k++) p.At(k * 8, 0, 1, () => p.Form(Pen.Round(-20, -5, 40, 9, 4), DarkWood, 2), k * 24);
        p.Form("M-16-6Q-24-28-8-40Q-8-30-2-32Q-4-48 6-58Q8-42 16-34Q24-20 16-6Q0 4-16-6z", Orange, 3);
        p.Form("M-8-7Q-13-20-4-28Q-1-20 3-26Q11-16 8-7Q0-2-8-7z", Sun, 2);
        p.At(24, -30, 1, () => { p.Line(-18, 22, 0, 0, Wood, 2.6f); p.Form(Pen.Round(-5, -8, 12, 10, 4), White, 1.5f); });
    });
}
