/*
 * Draws headgear in the head's coordinates, where more negative y is higher. Animal.Find hands a
 * costume's hat to the "hat" joint, which hangs from the head and is not clipped, so brims,
 * balloons and bells may stick out. Most hats are painted from back to front: what stands behind,
 * then the crown, then the band or brim that hides the lower edges. Cap also serves as a base for
 * Post and takes its badge as a drawing round the origin, which suits small pictures such as Duck.
 */
using SkiaSharp;
using static Brannock.Atelier.Art.Palette;

namespace Brannock.Atelier.Art;

/// <summary>Hats hang from the head's pivot, so that they turn with it. Brims sit at about -80, just over the brows.</summary>
internal static class Hats
{
    /// <summary>
    /// Left open at (50, -70) on purpose: the user appends the lower edge back to (-50, -70) and
    /// closes the path, as Racing does.
    /// </summary>
    private const string Helmet = "M-50-70C-54-114-26-126 0-126S54-114 50-70";

    public static void Cap(Pen p, SKColor c, Action badge, SKColor? band = null)
    {
        p.Form("M-45-82C-56-112-30-124 0-124S56-112 45-82Q0-98-45-82z", Light(c, c == Navy ? 0f : 0.05f), 5);
        // Without a band colour the band is white.
        p.Form("M-44-90Q0-106 44-90L45-78Q0-94-45-78z", band ?? White, 2.5f);
        p.Form("M-40-80Q0-98 40-80Q30-64 0-68T-40-80z", Shade(c, 0.55f), 3);
        // The origin moves to the front of the crown, so a badge must be drawn round (0, 0) and
        // not at head height.
        p.At(0, -105, 1, badge);
    }

    public static void Sweatband(Pen p)
    {
        p.Form("M-9-90q-10-14 2-25q2 8 9 10q4-6 12-6q-6 8-3 21z", Shade(Wood, 0.3f), 3);
        p.Form("M-50-78Q0-102 50-78L53-65Q0-88-53-65z", White, 3);
        // The stripe passes the middle at -83.5, between the band's edges at -90 and -76.5.
        p.Stroke("M-51-72Q0-95 51-72", Coral, 5);
    }

    /// <summary>A tea cosy, still warm.</summary>
    public static void Cosy(Pen p, SKColor c)
    {
        // The bobble reaches down to -123 and the cosy up to -130, so drawing the bobble first
        // makes it sit behind the top.
        p.Ball(0, -136, 13, 13, Sun);
        p.Form("M-48-74C-54-116-26-130 0-130S54-116 48-74Q0-94-48-74z", c, 6);
        p.Stroke("M-46-92Q0-112 46-92", White, 8);
        p.Stroke("M-41-106Q0-126 41-106", Coral, 6);
        p.Form("M-51-86Q0-104 51-86Q56-70 49-68Q0-86-49-68Q-56-70-51-86z", Light(c, 0.35f), 4);
        // Adding k * k lowers the ribs towards the sides, from -92 in the middle to -76 at the
        // ends, along the curve of the band.
        for (int k = -4; k <= 4; k++) p.Stroke($"M{k * 11} {-92 + k * k}v12", Fade(Shade(c, 0.6f), 0.45f), 2.4f);
    }

    /// <summary>A patient on his way to recovery.</summary>
    public static void Umbrella(Pen p)
    {
        // The stick goes up to -112, behind the canopy's middle scallop at -104, so that no gap
        // shows between them.
        p.Stroke("M0-72V-112", DarkWood, 6);
        p.Form("M0-152l4 8h-8z", DarkWood, 2);
        using var canopy =
            Pen.Svg("M-64-106C-60-136-30-148 0-148S60-136 64-106Q50-114 42-104Q28-114 21-104Q8-114 0-104Q-8-114-21-104Q-28-114-42-104Q-50-114-64-106z");
        p.Form(canopy, Coral, 5);
        // The white panels are cut to the canopy, which lets their outer curves be rough.
        p.Clip(canopy, () => { p.Fill("M0-148Q-30-136-42-104L-21-102Q-14-136 0-148zM0-148Q30-136 42-104L21-102Q14-136 0-148z", White); });
        // The plaster is drawn level round its own centre; At then moves it onto the canopy and
        // tilts it by 38 degrees.
        p.At(30, -127, 1, () =>
        {
            p.Form(Pen.Round(-13, -5.5f, 26, 11, 5), Mix(Sand, Orange, 0.3f), 2);
            p.Fill(Pen.Round(-4.5f, -4, 9, 8, 1), Light(Sand, 0.5f));
        }, 38);
    }

    /// <summary>The cap of the balloon post, with a little lift of its own.</summary>
    public static void Post(Pen p)
    {
        p.Stroke("M30-112Q40-126 36-142", White, 3);
        p.Form("M36-140C20-150 16-182 38-184S58-152 40-140z", Coral, 4);
        p.Stroke("M27-164q1-10 8-12", Fade(White, 0.85f), 3.4f);
        // The cap comes after the balloon, so that its crown covers the lower end of the string.
        // The envelope is centred on the origin, as Cap expects of a badge.
        Cap(p, Sky, () => { p.Form(Pen.Round(-13, -9, 26, 18, 3), White, 2); p.Stroke("M-11-7L0 2L11-7", Coral, 2.8f); }, Sun);
    }

    /// <summary>A scholar's cap whose tassel is an odd sock.</summary>
    public static void Scholar(Pen p)
    {
        var c = Mix(Teal, Ink, 0.25f);
        p.Form("M-36-76Q0-102 36-76L36-96h-72z", c, 3);
        // The board covers the upper edge of the part that sits on the head, so it has to follow
        // it.
        p.Form("M0-126L68-103L0-82L-68-103z", Teal, 4);
        p.Stroke("M0-104Q34-106 50-99V-92", Sun, 3.4f);
        p.Form("M44-94h13v20q0 3 5 4q6 1 5 7q-1 4-7 4h-9q-7 0-7-7z", Coral, 2.5f);
        p.Stroke("M46-88h9M46-80h9", White, 3);
        // The button hides the start of the cord, which lies at the same point.
        p.Ball(0, -104, 4.5f, 4, Sun);
    }

    public static void Racing(Pen p)
    {
        // The appended curve is the helmet's lower edge, from the right side back to the left.
        p.Form(Helmet + "Q0-92-50-70z", Coral, 6);
        p.Fill("M-9-126q9-2 18 0l3 42q-12-5-24 0z", White);
        p.Stroke("M-52-78Q0-106 52-78", Mix(Ink, Navy, 0.3f), 8);
        foreach (int s in new[] { -1, 1 })
        {
            p.Ball(21 * s, -94, 18, 14, Sun);
            p.Fill(Pen.Oval(21 * s, -94, 13, 9.5f), White, Glass);
            // The glint is moved with its lens but not mirrored, so the light falls from the same
            // side on both: it starts at x = -28 and at 14, each 7 left of its centre.
            p.Stroke($"M{21 * s - 7} -96q4-5 9-4", White, 3);
        }
    }

    public static void Brim(Pen p)
    {
        p.Form("M-34-84C-36-122-22-128 0-128S36-122 34-84z", Berry, 5);
        p.Form("M30-96Q58-104 62-138Q44-142 34-126Q24-112 30-96z", Mint, 3);
        p.Stroke("M33-100Q44-112 55-132", White, 2.6f);
        SKColor[] band = [Coral, Sun, Green, Sky];
        // The stripes lie 4 apart and are 4.4 wide, so they overlap slightly. They cover the foot
        // of the mint shape, which must be drawn before them.
        for (int k = 0; k < 4; k++) p.Stroke($"M-34 {-100 + k * 4}Q0 {-90 + k * 4} 34 {-100 + k * 4}", band[k], 4.4f);
        // The brim comes last, because its upper edge at -87 has to cover the crown's lower edge
        // at -84.
        p.Form("M-74-80Q0-58 74-80Q78-93 38-93Q0-81-38-93Q-78-93-74-80z", Light(Berry, 0.12f), 3.5f);
    }

    /// <summary>A baker's hat with the night sky on its band.</summary>
    public static void Baker(Pen p)
    {
        p.Form("M-36-84C-70-96-62-134-34-130C-26-150 26-150 34-130C62-134 70-96 36-84z", White, 6);
        p.Stroke("M-16-100q-4-12-2-20M16-100q4-12 2-20", Fade(Shade(White, 0.6f), 0.6f), 3);
        p.Form("M-40-96Q0-108 40-96L41-74Q0-88-41-74z", Navy, 3);
        // Two arcs between the same points make the crescent: a long one of radius 10 and a short
        // one of radius 9 back.
        p.Fill("M4-100a10 10 0 1 0 5 15a9 9 0 0 1-5-15z", Sun);
        foreach (var (x, y) in new[] { (-24, -88), (24, -88) }) p.Fill(Pen.Star(x, y, 5.5f, 2.4f), Sun);
    }

    public static void Flat(Pen p) => p.At(0, -5, 1, () =>
    {
        var c = Mix(Orange, Wood, 0.5f);
        p.Form("M-52-80C-64-108-34-124 4-122C44-120 64-100 50-80Q0-98-52-80z", c, 5);
        // The remainder lifts the starts of the seams to -84, -87, -90 and -84, roughly along the
        // arched lower edge of the crown.
        for (int k = 0; k < 4; k++) p.Stroke($"M{-42 + k * 24} {-84 - k % 3 * 3}L{-28 + k * 22} -117", Fade(Shade(c, 0.7f), 0.4f), 3);
        p.Form("M-48-80Q0-100 48-80Q40-62 0-68T-48-80z", Shade(c, 0.35f), 3);
        p.Ball(2, -121, 5, 4, c);
    });

    /// <summary>A hood with room for ears; the face looks out of its opening.</summary>
    public static void Hood(Pen p)
    {
        using var outer =
            Pen.Svg("M-66-38C-68-66-64-78-58-84C-66-112-34-118-28-102Q0-112 28-102C34-118 66-112 58-84C64-78 68-66 66-38C66-4 36 14 0 14S-66-4-66-38z");
        using var face = Pen.Svg("M-50-42C-50-70-28-82 0-82S50-70 50-42C50-8 28 5 0 5S-50-8-50-42z");
        // The face is cut out of the hood, because a filled hood would paint over the head. The
        // stroke along the same path then trims the opening.
        p.Form(Pen.Join(outer, face, SKPathOp.Difference), Sun, 5);
        p.Stroke(face, Light(Sun, 0.5f), 4);
        p.Stroke("M-5 8q5 4 10 0l4 12M5 8q-5 4-10 0l-4 12", Coral, 3.4f);
    }

    public static void Diver(Pen p)
    {
        var brass = Mix(Sun, Wood, 0.35f);
        using var outer = Pen.Svg("M-72-48C-72-96-42-122 0-122S72-96 72-48C72-20 60 2 44 10H-44C-60 2-72-20-72-48z");
        using var window = Pen.Oval(0, -46, 50, 46);
        // The window is cut out of the shell to keep the face visible; the rims after it cover the
        // cut.
        using var shell = Pen.Join(outer, window, SKPathOp.Difference);
        p.Form(shell, brass, 7);
        p.Stroke(window, Light(brass, 0.4f), 8);
        p.Stroke(Pen.Oval(0, -46, 54.5f, 50.5f), Shade(brass, 0.6f), 2.4f);
        for (int k = 0; k < 8; k++)
        {
            // Eight bolts stand 45 degrees apart. The 0.39 radians turn them by about half a step,
            // so that none sits exactly at the top or the side: the first is at about (55.5,
            // -25.1).
            float a = k * MathF.PI / 4 + 0.39f;
            p.Dot(MathF.Cos(a) * 60, -46 + MathF.Sin(a) * 55, 3.6f, Shade(brass, 0.7f));
        }
        p.Form(Pen.Round(-14, -138, 28, 20, 6), brass, 3);
        p.Stroke("M-62-66q8-26 30-38", Fade(White, 0.9f), 5);
    }

    public static void Nightcap(Pen p)
    {
        p.Form("M-47-76C-44-118-10-136 22-128C54-120 72-96 74-62Q66-62 62-70C52-92 44-88 47-76Q0-94-47-76z", Sky, 5);
        p.Stroke("M-30-112L6-86M-4-128L38-88M28-127L64-78", White, 6);
        p.Form("M-50-86Q0-104 50-86Q55-70 49-68Q0-84-49-68Q-55-70-50-86z", White, 4);
        // The bobble sits on the hanging tip of the cap, whose lowest points are at y = -62;
        // change both together.
        p.Ball(70, -56, 13, 13, Sun);
    }

    public static void Detective(Pen p)
    {
        var c = Mix(Wood, Sand, 0.4f);
        p.Form("M-38-84C-42-118-34-130-20-128Q0-118 20-128C34-130 42-118 38-84z", c, 5);
        p.Stroke("M-38-92Q0-80 38-92", DarkWood, 11);
        // The brim lies over the lower part of the wide ribbon and closes the crown.
        p.Form("M-68-84Q0-60 68-84Q70-95 40-92Q0-76-40-92Q-70-95-68-84z", Light(c, 0.1f), 3.5f);
    }

    public static void Jester(Pen p)
    {
        p.Form("M-4-86C-30-92-40-120-78-112Q-70-92-48-74Q-24-90-4-86z", Coral, 5);
        p.Form("M4-86C30-92 40-120 78-112Q70-92 48-74Q24-90 4-86z", Sky, 5);
        // The middle horn covers the inner roots of the two side horns, and the white band further
        // down covers the feet of all three.
        p.Form("M-26-88Q-20-128 0-146Q20-128 26-88Q0-98-26-88z", Sun, 5);
        // The bells repeat the tips of the horns, at x = -78, 78 and 0, so a changed horn needs
        // its bell moved too.
        foreach (var (x, y) in new[] { (-78, -110), (78, -110), (0, -148) }) p.Ball(x, y, 9, 9, White);
        p.Form("M-50-84Q0-102 50-84Q54-72 49-68Q0-86-49-68Q-54-72-50-84z", White, 3);
    }

    public static void Bather(Pen p)
    {
        p.Form("M-50-72C-52-112-26-124 0-124S52-112 50-72Q0-92-50-72z", Coral, 6);
        foreach (var (x, y) in new[] { (-28, -96), (0, -108), (28, -96), (-10, -90), (14, -88) })
        {
            p.Dot(x, y, 6.4f, White);
            p.Dot(x, y, 2.6f, Sun);
        }
        // This light edge hides the place where the cap ends on the forehead.
        p.Stroke("M-50-74Q0-94 50-74", Light(Coral, 0.5f), 5);
    }

    /// <summary>Grown for a larger captain.</summary>
    public static void Admiral(Pen p) => p.At(3, 4, 1.08f, () =>
    {
        p.Form("M-62-76Q-74-92-52-98C-40-132 40-132 52-98Q74-92 62-76Q0-98-62-76z", Navy, 5);
        p.Stroke("M-60-79Q0-101 60-79", Sun, 5.5f);
        p.Ball(0, -108, 14, 14, White);
        // The anchor is drawn inside the hat's own At, so it is shifted, enlarged by 1.08 and
        // tilted along with the hat. It shares its centre with the white disc.
        Anchor(p, 0, -108, 0.8f);
    }, 5);

    /// <summary>
    /// The line width shrinks with s too: at 0.8 the 3.4 becomes about 2.7.
    /// </summary>
    public static void Anchor(Pen p, float x, float y, float s) => p.At(x, y, s, () => p.Stroke("M0-9v18M-5-4h10M-9 3q1 8 9 8t9-8", Navy, 3.4f));

    public static void Duck(Pen p)
    {
        // The white disc is centred on the origin and the bird stays within its radius of 14, so
        // the picture can be handed to Cap as a badge.
        p.Ball(0, 0, 14, 14, White);
        p.Ball(-1, 3, 9, 6, Sun);
        p.Ball(3, -4, 5.4f, 5.4f, Sun);
        p.Fill("M7-5q6-1 6 1.500t-6 2z", Orange);
        p.Dot(4, -5, 1.3f, Ink);
    }
}
