/*
 * Draws small pictures round the origin, roughly 40 units either way, leaving position and size to
 * the caller's canvas. Parts are painted back to front, so moving a line changes what covers what.
 * Larger signs are built by calling other icons inside Pen.At, which restores the canvas
 * afterwards, so shifts, turns and scales do not leak. Marked and Saved take the pictures as
 * callbacks, and a method that needs only a pen, such as Turning, can be passed directly.
 */
using SkiaSharp;
using static Brannock.Atelier.Art.Palette;

namespace Brannock.Atelier.Art;

/// <summary>Signs for goals, bonuses, pages of the Almanac and states. Many are a known thing with a small mark at its corner.</summary>
internal static partial class Icons
{
    /// <summary>A thing with a mark at the lower right: an arrow for more, a clock for longer.</summary>
    public static void Marked(Pen p, Action<Pen> thing, Action<Pen> mark, float size = 0.5f)
    {
        // The thing shrinks and moves up and left to make room for the mark. The outline is opened
        // inside the scaled block, so its width shrinks with the mark: 7 becomes 3.5 at size 0.5.
        p.At(-5, -4, 0.9f, () => thing(p));
        p.At(20, 20, size, () => p.Outlined(7, () => mark(p)));
    }

    public static void Up(Pen p) => Arrow(p, 0);

    /// <summary>A postcard in the colour of its rarity.</summary>
    public static void GoalCard(Pen p, Rarity r)
    {
        var c = Interface.Colour(r);
        // The back card goes first and leans the other way, so its edges show behind the front
        // one. Pen.At moves before it turns, so each card turns about its own centre.
        p.At(7, 0, 1, () => p.Form(Pen.Round(-23, -32, 46, 62, 6), Shade(c, 0.35f), 4), 12);
        p.At(-4, 0, 1, () =>
        {
            p.Form(Pen.Round(-26, -35, 52, 70, 6), White, 4);
            p.Form(Pen.Round(-20, -29, 40, 58, 4), c, 3);
            // A rarity without a case here gets the badger, with no error.
            switch (r)
            {
                case Rarity.Generator: p.At(0, 0, 0.46f, () => Shop(p)); break;
                case Rarity.Collector: p.At(0, 0, 0.46f, () => Well(p)); break;
                case Rarity.Null: p.Text("?", 0, 0, 44, White, 0, weight: "700Bold"); break;
                case Rarity.Vip: p.At(0, 0, 0.42f, () => Sunbeam(p)); break;
                default: p.At(0, 0, 0.5f, () => Badger(p)); break;
            }
        }, -7);
    }

    /// <summary>The Sunshine Club: a sunbeam that has been elected.</summary>
    public static void Club(Pen p)
    {
        p.At(0, 8, 0.84f, () => Sunbeam(p));
        p.At(0, -22, 0.5f, () => p.Outlined(3, () => Crown(p)));
    }

    /// <summary>How many are wanted: a target with a flag.</summary>
    public static void Target(Pen p)
    {
        // Full discs from large to small, each covering the middle of the last; radii fall by 8,
        // which leaves rings 8 wide.
        p.Form(Pen.Oval(-3, 5, 31, 31), Coral, 5);
        p.Fill(Pen.Oval(-3, 5, 23, 23), White);
        p.Fill(Pen.Oval(-3, 5, 15, 15), Coral);
        p.Fill(Pen.Oval(-3, 5, 7, 7), White);
        p.Line(-3, 5, 14, -18, DarkWood, 6);
        p.Form("M12-20l0-18l26 4l-6 8l4 10z", Sun, 2.5f);
    }

    /// <summary>It runs by itself: a gear that two arrows chase round.</summary>
    public static void Automate(Pen p)
    {
        p.At(0, 0, 0.62f, () => Gear(p));
        // One arrow drawn twice, the second half a turn round. Both ends of the arc lie about 33
        // from the origin, so the copy falls on the same circle.
        foreach (int turn in new[] { 0, 180 })
            p.At(0, 0, 1, () =>
            {
                p.Stroke("M-33-4A33 33 0 0 1 20-26", Green, 9);
                p.Form("M14-40L37-22L12-13z", Green, 2.5f);
            }, turn);
    }

    public static void Well(Pen p)
    {
        // The basin is painted after the bucket and starts at y 6, hiding the lowest 4 units of a
        // bucket that ends at 10. The roof comes last and covers the tops of posts and rope.
        p.Form(Pen.Round(-26, -14, 7, 26, 2), DarkWood, 2); p.Form(Pen.Round(19, -14, 7, 26, 2), DarkWood, 2);
        p.Line(0, -14, 0, 2, Shade(Stone, 0.3f), 3);
        p.Form("M-8-2h16l-2 12h-12z", Sun, 2);
        p.Form("M-30 6h60l-3 24q-1 4-5 4h-44q-4 0-5-4z", Light(Stone, 0.15f), 4);
        p.Stroke("M-28 19h56M-12 8v10M10 8v10M0 20v12", Fade(Shade(Stone, 0.7f), 0.6f), 3);
        p.Form("M0-38L36-12h-72z", Teal, 4);
    }

    public static void Tag(Pen p) => p.At(0, 0, 1, () =>
    {
        p.Form("M-36-12L-20-26h48q7 0 7 7v38q0 7-7 7h-48L-36 12q-4-4-4-12t4-12z", Light(Green, 0.1f), 5);
        p.Dot(-24, 0, 6, White);
        p.At(8, 0, 0.45f, () => Coin(p));
    }, -18);

    /// <summary>What a sulky cloud can't resist.</summary>
    public static void Feather(Pen p)
    {
        p.Form("M34-37C8-38-16-24-24-2L-15-4L-27 10L-16 9L-26 19Q-4 26 10 14L3 9L17 9Q25 0 28-10L20-12L31-17Q35-27 34-37z", Light(Pink, 0.1f), 5);
        // The same curve twice: white 4.5 wide over ink 9 wide leaves an ink edge of 2.25 on each
        // side.
        p.Stroke("M-36 37Q-14 0 25-28", Ink, 9);
        p.Stroke("M-36 37Q-14 0 25-28", White, 4.5f);
    }

    /// <summary>A clock that has hurried on; the longer the leap, the warmer the colour.</summary>
    public static void Skip(Pen p, int level)
    {
        p.At(-6, 0, 0.86f, () => Clock(p, level == 1 ? Sky : level == 2 ? Berry : Orange));
        // Arrows are placed from the right edge leftwards, 14 apart: level 3 gives x 30, 16 and 2.
        // Each new one overlaps the tail of the one before. Level 0 draws none.
        for (int k = 0; k < level; k++)
            p.At(30 - k * 14, 18, 1, () => p.Form("M-11-15q0-4 4-2L10-2q3 2 0 4L-7 17q-4 2-4-2z", Sun, 2.5f));
    }

    public static void PaperBoat(Pen p)
    {
        Folded(p);
        // Painted over the hull: crests rise to y 24, less half the stroke 20.5, and so cover the
        // keel at 22.
        p.Stroke("M-36 28q9-8 18 0t18 0t18 0t18 0", Sky, 7);
    }

    /// <summary>A paper boat on dry land.</summary>
    public static void Folded(Pen p)
    {
        p.Form("M0-34L22 6h-44z", White, 3);
        p.Fill("M0-34L22 6H0z", Fade(Shade(PaperDark, 0.3f), 0.8f));
        p.Form("M-38-2L-20 6h40L38-2L24 22h-48z", White, 4);
        p.Form("M0-34l14-5l-3 9z", Coral, 1.5f);
    }

    public static void Envelope(Pen p)
    {
        p.Form(Pen.Round(-36, -24, 72, 49, 7), White, 4);
        p.Fill("M-35 20L-7-2h14L35 20q-1 5-6 5h-58q-5 0-6-5z", Fade(Shade(PaperDark, 0.1f), 0.8f));
        p.Form("M-35-20q2-4 6-4h58q4 0 6 4L6 6q-6 5-12 0z", Mix(PaperDark, White, 0.35f), 2.5f);
        // The seal hides the tip of the upper flap, so it has to follow it.
        p.Ball(0, 5, 10, 10, Coral);
        p.Fill("M0 11c-7-5-6-10-3-10q2.5 0 3 2.5q.5-2.5 3-2.5c3 0 4 5-3 10z", White);
    }

    /// <summary>What the last save did; the requesting arrows turn.</summary>
    public static void Saved(Pen p, SKColor c, Action<Pen> sign)
    {
        p.At(0, -2, 1, () => Cloud(p, c));
        p.At(0, 12, 0.46f, () => p.Outlined(7, () => sign(p)));
    }

    public static void Turning(Pen p)
    {
        foreach (int turn in new[] { 0, 180 })
            p.At(0, 0, 1, () => { p.Stroke("M-26 8A28 28 0 0 1 16-22", Sky, 12); p.Form("M8-40L36-18L6-4z", Sky, 2.5f); }, turn);
    }

    public static void Hanger(Pen p)
    {
        p.Stroke("M0-10q0-6 6-8q6-4 2-10q-6-6-12 0", Shade(Stone, 0.4f), 6);
        p.Form("M0-12L36 14q4 8-6 9h-60q-10-1-6-9z", Wood, 4);
        p.Fill("M0-2L20 13h-40z", Sky);
    }

    public static void Bell(Pen p)
    {
        // Clapper and knob come before the body, which covers their inner parts. The body ends at
        // y 26 and the clapper at 36, so 10 units hang out.
        p.Ball(0, 27, 9, 9, Orange);
        p.Ball(0, -33, 6, 6, Sun);
        p.Form("M0-34C20-34 24-16 24 0Q24 14 34 20q2 6-4 6h-60q-6 0-4-6Q-24 14-24 0C-24-16-20-34 0-34z", Sun, 5);
        Shine(p, "M-13-16q2-8 8-10");
    }

    public static void Globe(Pen p)
    {
        p.Ball(0, 0, 35, 35, Sky);
        p.Stroke("M-34 0h68M0-34v68M-29-17q29 14 58 0M-29 17q29-14 58 0", Fade(White, 0.75f), 4);
        // One narrow oval gives both curved meridians. As a separate translucent stroke it looks a
        // little brighter where it crosses the grid.
        p.Stroke(Pen.Oval(0, 0, 17, 34), Fade(White, 0.75f), 4);
    }

    public static void Bin(Pen p)
    {
        p.Form("M-24-18h48l-4 48q-1 5-6 5h-28q-5 0-6-5z", Shade(Stone, 0.15f), 4);
        p.Stroke("M-9-6v30M9-6v30", Fade(Shade(Stone, 0.9f), 0.7f), 5);
        p.Form(Pen.Round(-31, -28, 62, 11, 5), Coral, 2.5f);
        p.Form(Pen.Round(-10, -36, 20, 9, 4), Coral, 2);
    }

    public static void Padlock(Pen p, bool open)
    {
        // The shackle goes behind the body, whose top is at y -7. Closed, its legs reach -2 and
        // are hidden there. Open, they move to x 4 and 36: the left one still stands in the body,
        // while the right one hangs free past its edge at 28.
        p.At(open ? 20 : 0, open ? -5 : 0, 1, () =>
        {
            p.Stroke("M-16-2v-14q0-16 16-16t16 16v14", Shade(Stone, 0.35f), 11);
            p.Stroke("M-18-4v-12q1-16 14-18", Light(Stone, 0.6f), 3.5f);
        });
        p.Form(Pen.Round(-28, -7, 56, 42, 9), open ? Green : Sun, 5);
        p.Fill("M-6 9a6 6 0 1 1 12 0q0 3-2 5l2 10h-12l2-10q-2-2-2-5z", Ink);
    }

    /// <summary>A place on the Good Neighbour Board.</summary>
    public static void Medal(Pen p, int rank)
    {
        p.Form("M-20-38h18l8 26l-14 10zM20-38H2L-6-12L8-2z", Sky, 3);
        // Any rank other than 1 or 2 takes the third colour, but its own number is still printed.
        var c = rank == 1 ? Sun : rank == 2 ? Light(Stone, 0.2f) : Mix(Orange, Wood, 0.5f);
        p.Form(Pen.Star(0, 12, 28, 24, 12), c, 4);
        p.Fill(Pen.Oval(0, 12, 18, 18), Light(c, 0.5f));
        p.Text(rank.ToString(), 0, 12, 30, Ink, weight: "700Bold");
    }

    /// <summary>Your cards for mine.</summary>
    public static void Trade(Pen p)
    {
        p.At(-15, -6, 0.6f, () => p.Form(Pen.Round(-26, -36, 52, 72, 7), Leaf, 5), -10);
        p.At(16, 6, 0.6f, () => p.Form(Pen.Round(-26, -36, 52, 72, 7), Berry, 5), 10);
        // The upper arrow points right; its half-turn copy lies below and points left.
        foreach (int turn in new[] { 0, 180 })
            p.At(0, 0, 1, () => { p.Stroke("M-20-30Q2-40 16-30", Sun, 7); p.Form("M12-40L31-24L8-19z", Sun, 2); }, turn);
    }

    public static void Lantern(Pen p)
    {
        p.Stroke("M0-38v8", DarkWood, 5);
        p.Form(Pen.Oval(0, 2, 31, 29), Coral, 7);
        p.Fill(Pen.Oval(0, 2, 12, 28), Fade(Light(Sun, 0.4f), 0.85f));
        p.Stroke("M-17-20q-10 22 0 44M17-20q10 22 0 44", Fade(Shade(Coral, 0.8f), 0.6f), 3);
        // The caps go last to cover the top and bottom of the globe and its lit middle.
        p.Form(Pen.Round(-16, -32, 32, 10, 4), Sun, 2.5f); p.Form(Pen.Round(-16, 26, 32, 10, 4), Sun, 2.5f);
    }

    /// <summary>Small bits for bursts; they are turned and faded by the game.</summary>
    public static void Spark(Pen p, string kind, SKColor c)
    {
        // Kinds are matched exactly, case included; any other string gives a rounded strip. The
        // shapes sit about the origin, so they can be turned in place.
        switch (kind)
        {
            case "star": p.Form(Pen.Star(0, 0, 21, 10), c, 2); break;
            case "drop": p.Form("M0-20C3-14 14-4 14 6C14 15 8 20 0 20S-14 15-14 6C-14-4-3-14 0-20z", c, 3); break;
            case "leaf": p.Form("M-18 8Q-8-18 20-12Q16 18-18 8z", c, 2); break;
            default: p.Form(Pen.Round(-15, -8, 30, 16, 4), c, 2); break;
        }
    }
}
