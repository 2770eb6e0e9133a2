/*
 * Maps names to drawing methods and draws many of the signs and tools among them. Draw is the way
 * in by name: it places, scales and turns the coordinates, sets a box and an outline, and runs the
 * entry of All inside them. The methods work only on the Pen and their arguments, so they can also
 * be called directly as parts of other pictures, as Device does with Umbrella; such a caller gets
 * no outline unless it calls Outlined itself. Within a method the order of calls is the order of
 * layers, from back to front.
 */
using SkiaSharp;
using static Brannock.Atelier.Art.Palette;

namespace Brannock.Atelier.Art;

/// <summary>
/// Interface icons, drawn within 40 pixels of the origin. Each is one solid thing of few parts with a thick outline, so
/// that all can be read at 36 pixels.
/// </summary>
internal static partial class Icons
{
    /// <summary>
    /// Methods that need only a Pen stand here by name; the others need a lambda that fixes their
    /// arguments, so that one method can serve several keys. Building the table draws nothing. Keys
    /// are case-sensitive, and a key written twice silently keeps the later entry, because the
    /// entries are set through the indexer. Draw throws KeyNotFoundException for a name that isn't
    /// here. It divides its size by 84, so an icon 84 across is drawn at scale 1 and one of 42 at a
    /// half.
    /// </summary>
    public static readonly Dictionary<string, Action<Pen>> All = new()
    {
        // what is owned
        ["coin"] = Coin, ["coins"] = Coins, ["button"] = CoatButton, ["pearl"] = Pearl, ["sunbeam"] = Sunbeam, ["card"] = Postcards,
        ["basket_small"] = p => Basket(p, Picnic.Small), ["basket_gold"] = p => Basket(p, Picnic.Gold),
        ["basket_grand"] = p => Basket(p, Picnic.Grand),
        ["basket_timed"] = p => Basket(p, Picnic.Timed),
        ["basket_boot"] = p => Basket(p, Picnic.Boot), ["boot_3"] = p => Boot(p, 3), ["skip_1"] = p => Skip(p, 1), ["skip_2"] = p => Skip(p, 2),
        ["skip_3"] = p => Skip(p, 3),
        // where to go
        ["sunny"] = Sunny, ["shop"] = Shop, ["town"] = Town, ["almanac"] = Almanac, ["umbrella"] = p => Umbrella(p, Coral, White),
        ["boat"] = PaperBoat, ["mail"] = Envelope, ["gift"] = Gift,
        ["people"] = People, ["trophy"] = Trophy, ["map"] = Map, ["calendar"] = Calendar, ["ticket"] = Ticket, ["gear"] = Gear,
        // what it does
        ["clock_blue"] = p => Clock(p, Sky), ["bolt"] = Bolt, ["feather"] = Feather, ["target"] = Target, ["automate"] = Automate, ["well"] = Well,
        ["tag"] = Tag, ["hammer"] = Hammer, ["star"] = Star,
        ["crown"] = Crown, ["heart"] = Heart, ["flag"] = Flag, ["music"] = Music, ["speaker"] = Speaker, ["bell"] = Bell, ["globe"] = Globe,
        ["bin"] = Bin, ["search"] = Search,
        ["chat"] = Chat, ["video"] = Video, ["hanger"] = Hanger, ["wheel"] = UmbrellaTop, ["cloud"] = p => Cloud(p, White), ["device"] = Device,
        ["club"] = Club,
        // signs
        ["lock"] = p => Padlock(p, false), ["unlock"] = p => Padlock(p, true), ["tick"] = Tick, ["cross"] = Cross, ["arrow_up"] = Up,
        ["arrow_right"] = p => Arrow(p, 90),
        ["arrow_down"] = p => Arrow(p, 180), ["arrow_left"] = p => Arrow(p, -90),
        ["question"] = p => Disc(p, Sky, "?"), ["info"] = p => Disc(p, Sky, "i"), ["alert"] = p => Disc(p, Coral, "!"), ["plus"] = p => Plus(p, true),
        ["minus"] = p => Plus(p, false), ["play"] = Play,
    };

    /// <summary>Draws an icon with the outline, <paramref name="size"/> pixels across.</summary>
    public static void Draw(Pen p, string name, float x, float y, float size, float degrees = 0) =>
        p.At(x, y, size / 84, () => p.Within(-54, -54, 108, 108, () => p.Outlined(4, () => All[name](p))), degrees);

    /// <summary>
    /// The path is in the coordinates of the picture being drawn, so the gleam scales and turns
    /// with it. Call it after the shape it lies on, or that shape covers it.
    /// </summary>
    public static void Shine(Pen p, string svg, float width = 5) => p.Stroke(svg, Fade(White, 0.85f), width);

    public static void Ticket(Pen p) => p.At(0, 0, 1, () =>
    {
        // Each side is 13 straight, a notch of 18 and 13 again, 44 in all. In the notch the t
        // segment mirrors the control point of the q before it, which makes both halves alike.
        p.Form("M-38-22h76v13q-9 2-9 9t9 9v13h-76v-13q9-2 9-9t-9-9z", Coral, 4);
        p.Stroke("M-14-17v5M-14-4v8M-14 12v5", White, 4);
        p.Fill(Pen.Star(9, 0, 14, 6.5f), Sun);
    }, -14);

    /// <summary>
    /// The timed basket's badge uses this coral rim, while the clock_blue entry calls the other
    /// overload with its own colour.
    /// </summary>
    public static void Clock(Pen p) => Clock(p, Coral);

    public static void Clock(Pen p, SKColor rim)
    {
        p.Form(Pen.Oval(0, 0, 36, 36), rim, 5);
        p.Fill(Pen.Oval(0, 0, 27, 27), White, Paper);
        // One stroke makes both hands: down from twelve to the centre, then out to (11, 8), which
        // is 126 degrees clockwise from the top, a little past four.
        p.Stroke("M0-16V0L11 8", Ink, 7);
        foreach (var (x, y) in new[] { (0, -22), (22, 0), (0, 22), (-22, 0) }) p.Dot(x, y, 2.4f, Muted);
    }

    public static void Gift(Pen p)
    {
        // The bow goes first so that the lid covers the place where its loops meet. The ribbon
        // goes last because it runs from -19 to 36, over lid and box alike.
        p.Form("M0-18C-10-44-34-38-28-24Q-22-14 0-18zM0-18C10-44 34-38 28-24Q22-14 0-18z", Sun, 4);
        p.Form(Pen.Round(-29, -4, 58, 40, 5), Coral, 5);
        p.Form(Pen.Round(-35, -19, 70, 18, 5), Light(Coral, 0.15f), 4);
        p.Form(Pen.Round(-7, -19, 14, 55, 2), Sun, 3);
    }

    public static void Tick(Pen p) => p.Form("M-35 3q-3-3 0-7l7-7q4-3 7 0l12 12L22-26q4-3 7 0l7 7q3 4 0 7L-5 30q-4 3-8 0z", Green, 5);

    public static void Cross(Pen p) =>
        p.Form("M-30-20l10-10q3-3 6 0L0-15L14-30q3-3 6 0l10 10q3 3 0 6L15 0L30 14q3 3 0 6L20 30q-3 3-6 0L0 15L-14 30q-3 3-6 0L-30 20q-3-3 0-6L-15 0L-30-14q-3-3 0-6z", Coral, 5);

    /// <summary>
    /// The path points up and the turn counts clockwise from there: 90 is right, 180 down, -90
    /// left.
    /// </summary>
    public static void Arrow(Pen p, float turn)
    {
        using var path = Pen.Svg("M0-36q3 0 5 2l27 28q4 6-4 7H14v28q0 5-5 5h-18q-5 0-5-5V1h-14q-8-1-4-7L-5-34q2-2 5-2z");
        var m = SKMatrix.CreateRotationDegrees(turn);
        // Turns the path in place about the origin, with the same path as source and target, so
        // that Form receives an arrow already pointing its way.
        path.Transform(in m, path);
        p.Form(path, Green, 5);
    }

    public static void Gear(Pen p)
    {
        using var b = new SKPathBuilder();
        for (int k = 0; k < 8; k++)
        {
            // Each tooth is made at the top, from radius 38 in to 18, and then turned by k * 45
            // degrees. It has to reach inside the hub's radius of 28, or it would not join up with
            // it.
            var tooth = Pen.Round(-8.5f, -38, 17, 20, 5);
            var m = SKMatrix.CreateRotationDegrees(k * 45);
            b.AddPath(tooth, in m, SKPathAddMode.Append);
        }
        using var teeth = b.Detach();
        // If Simplify gives null, the teeth are used as they are. Joining them with the hub leaves
        // a single path, so no outline runs between the two. The axle hole is cut last; cut before
        // the join, it would be filled by the hub again.
        using var wheel = Pen.Join(teeth.Simplify() ?? teeth, Pen.Oval(0, 0, 28, 28));
        using var gear = Pen.Join(wheel, Pen.Oval(0, 0, 11, 11), SKPathOp.Difference);
        p.Form(gear, Shade(Stone, 0.12f), 5);
    }

    public static void Trophy(Pen p)
    {
        // The handles go first so that the cup covers their inner ends.
        p.Stroke("M-20-24h-13q0 24 18 26M20-24h13q0 24-18 26", Shade(Sun, 0.2f), 8);
        p.Form("M-22-34h44q2 40-16 44v10h-12v-10q-18-4-16-44z", Sun, 5);
        p.Form("M-19 20h38q3 0 3 4v12h-44v-12q0-4 3-4z", DarkWood, 3);
        p.Fill(Pen.Star(0, -14, 12, 5.5f), White);
    }

    public static void Heart(Pen p)
    {
        p.Form("M0 34C-46 2-38-32-16-32Q-4-32 0-20Q4-32 16-32C38-32 46 2 0 34z", Coral, 6);
        Shine(p, "M-25-10q-1-11 9-13", 6);
    }

    public static void Bolt(Pen p) => p.Form("M8-38L-24 4q-2 4 3 4h13l-8 28q0 4 4 1L26-8q2-4-3-4H9l5-24q-1-5-6-2z", Sun, 5);

    public static void Video(Pen p)
    {
        p.Form(Pen.Round(-37, -24, 74, 50, 10), Ink, 3);
        p.Form(Pen.Round(-30, -17, 60, 36, 6), Sky, 3);
        p.Form("M-9-11q0-5 5-3l17 11q4 3 0 6L-4 14q-5 2-5-3z", White, 2.5f);
    }

    public static void Play(Pen p) => p.Form("M-24-32q0-8 8-5l46 31q6 5 0 11l-46 32q-8 3-8-5z", Sun, 5);

    public static void Map(Pen p)
    {
        // The panels share their edges at x -13 and 13, and their ends step up and down by 8 in
        // turn, which makes the folds. The route crosses all three in one stroke and so has to
        // follow them.
        p.Form("M-37-22L-13-30v54L-37 32z", Mint, 3);
        p.Form("M-13-30L13-22v54L-13 24z", Light(Grass, 0.2f), 3);
        p.Form("M13-22L37-30v54L13 32z", Mint, 3);
        p.Stroke("M-30 16q10-14 20-4t18-4", Coral, 4.5f);
        p.Form("M16 4C2-12 4-30 16-30S30-12 16 4z", Coral, 3.5f);
        p.Dot(16, -18, 5, White);
    }

    public static void Calendar(Pen p)
    {
        p.Form(Pen.Round(-33, -27, 66, 62, 8), White, 4);
        p.Form("M-33-8v-11q0-8 8-8h50q8 0 8 8v11z", Coral, 4);
        p.Form(Pen.Round(-21, -36, 9, 18, 4), Stone, 2); p.Form(Pen.Round(12, -36, 9, 18, 4), Stone, 2);
        // The column is k % 3 and the row k / 3, so k = 4 is the middle of the second row, at (-6,
        // 15), the one day in green.
        for (int k = 0; k < 6; k++) p.Fill(Pen.Round(-24 + k % 3 * 18, -1 + k / 3 * 16, 12, 11, 3), k == 4 ? Green : PaperDark);
    }

    public static void Chat(Pen p)
    {
        p.Form("M-37-8Q-37-32 0-32T37-8T0 16Q-6 16-10 15Q-18 28-30 30Q-23 20-25 9Q-37 4-37-8z", White, 5);
        foreach (int k in new[] { -16, 0, 16 }) p.Dot(k, -8, 5, Sky);
    }

    public static void Speaker(Pen p)
    {
        p.Form("M-35-11q0-3 4-3h12L0-30q5-4 5 2v56q0 6-5 2L-19 14h-12q-4 0-4-3z", Shade(Stone, 0.1f), 4);
        p.Stroke("M15-11q7 11 0 22M26-21q14 21 0 42", Sky, 7.5f);
    }

    public static void Disc(Pen p, SKColor c, string sign)
    {
        p.Ball(0, 0, 35, 35, c);
        p.Text(sign, 0, 0, 56, White, 0, weight: "700Bold");
    }

    /// <summary>
    /// The flag picks shape and colour together: a green plus or a coral minus. The minus has the
    /// measures of the plus's crossbar, 34 to each side and 13 up and down, so the two look like a
    /// pair.
    /// </summary>
    public static void Plus(Pen p, bool both) => p.Form(both
        ? "M-9-34h18q4 0 4 4v17h17q4 0 4 4v18q0 4-4 4h-17v17q0 4-4 4h-18q-4 0-4-4v-17h-17q-4 0-4-4v-18q0-4 4-4h17v-17q0-4 4-4z"
        : "M-30-13h60q4 0 4 4v18q0 4-4 4h-60q-4 0-4-4v-18q0-4 4-4z", both ? Green : Coral, 5);

    public static void Device(Pen p)
    {
        p.Form("M-10 16h20l4 14h-28z", Shade(Stone, 0.3f), 2.5f);
        p.Form(Pen.Round(-24, 26, 48, 10, 5), Shade(Stone, 0.12f), 2.5f);
        p.Form(Pen.Round(-37, -33, 74, 53, 8), Shade(Stone, 0.1f), 4);
        p.Fill(Pen.Round(-30, -26, 60, 39, 4), Light(Sky, 0.5f), Sky);
        // At 0.42 the umbrella reaches 16 units from its centre, from -22 to 10, and so stays on
        // the screen, which runs from -26 to 13.
        p.At(0, -6, 0.42f, () => Umbrella(p, Coral, White));
    }

    public static void Star(Pen p)
    {
        p.Form("M0-37q3 0 5 4l8 18l20 3q8 2 2 8L20 10l4 20q0 8-7 4L0 24l-17 10q-7 4-7-4l4-20L-35-4q-6-6 2-8l20-3l8-18q2-4 5-4z", Sun, 5);
        Shine(p, "M-5-20l-4 10", 4.5f);
    }

    public static void Shop(Pen p)
    {
        p.Form(Pen.Round(-29, -8, 58, 42, 4), Paper, 4);
        p.Form(Pen.Round(-21, 4, 18, 30, 3), Sky, 3); p.Form(Pen.Round(3, 4, 19, 16, 3), Glass, 2);
        // Stripes are 16 wide at the top and 17 below, and fan out from the second: k = 0 leans by
        // -1.5 and ends between -34.5 and -17.5, k = 3 leans by 3 and ends between 18 and 35. They
        // come last to hang over the wall, whose top is at -8.
        for (int k = 0; k < 4; k++) p.Form($"M{-32 + k * 16}-32h16l{(k - 1) * 1.5f:0.#} 27a8.5 8.5 0 0 1-17 0z", k % 2 == 0 ? Coral : White, 3);
    }

    public static void Town(Pen p)
    {
        // Walls come before roofs, which overhang them: the right-hand roof spans -3 to 39 over a
        // wall from 2 to 34.
        p.Form("M-36 34v-30l17-16l17 16v30z", Paper, 4);
        p.Form("M-40 6L-19-16L2 6l-4 5L-19-5L-36 11z", Coral, 3);
        p.Form("M2 34v-50h32v50z", Sky, 4);
        p.Form("M-3-14L18-36L39-14z", Navy, 4);
        p.Form("M-25 34v-14q6-8 12 0v14z", DarkWood, 2);
        p.Fill(Pen.Round(11, -5, 13, 13, 3), Lamp); p.Fill(Pen.Round(11, 14, 13, 13, 3), Lamp);
    }

    public static void Flag(Pen p)
    {
        p.Form(Pen.Round(-27, -36, 9, 72, 4), Wood, 2.5f);
        p.Form("M-18-32q14-8 28 0t25-1v34q-11 8-25 1t-28 0z", Coral, 5);
        p.Fill(Pen.Star(8, -14, 10, 4.5f), White);
    }

    public static void Music(Pen p)
    {
        p.Form("M-14-26L26-35q4-1 4 3v46h-9v-33L-6-13v37h-9v-46q0-4 1-4z", Berry, 3);
        p.Ball(-17, 24, 13, 10, Berry); p.Ball(19, 15, 13, 10, Berry);
    }

    public static void Crown(Pen p)
    {
        p.Form("M-34-18Q-20-6-16-10L0-34L16-10Q20-6 34-18L27 24h-54z", Sun, 5);
        p.Form(Pen.Round(-28, 18, 56, 13, 4), Sun, 3);
        p.Ball(0, -32, 6, 6, Coral); p.Ball(-34, -19, 5, 5, Coral); p.Ball(34, -19, 5, 5, Coral);
        p.Ball(0, 8, 6, 6, Sky);
    }

    public static void Hammer(Pen p) => p.At(0, 0, 1, () =>
    {
        // Drawn upright, with the head over the handle's upper end; the closing 38 then tilts both
        // as one.
        p.Form(Pen.Round(-6, -12, 12, 50, 5), Wood, 3);
        p.Form("M-28-34h38q16 2 20 18q-12-4-18 2h-40q-4 0-4-4v-12q0-4 4-4z", Shade(Stone, 0.15f), 5);
    }, 38);

    public static void Search(Pen p)
    {
        // The handle is drawn straight down from 18 to 44, and the turn of -45 degrees swings it
        // to the lower right. Along that diagonal the lens reaches about 19.5 from the origin, so
        // it overlaps the handle's start and, painted later, hides the joint.
        p.At(0, 0, 1, () => p.Form(Pen.Round(-6, 18, 13, 26, 5), Wood, 3), -45);
        p.Form(Pen.Oval(-6, -6, 28, 28), Shade(Stone, 0.2f), 4);
        p.Fill(Pen.Oval(-6, -6, 19, 19), Light(Glass, 0.4f), Glass);
        Shine(p, "M-17-10q3-8 10-9");
    }
}
