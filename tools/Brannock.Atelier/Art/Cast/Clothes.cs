/*
 * Draws what a figure wears on its trunk, as strokes and shapes in the trunk's own coordinates,
 * with y growing downwards. Animal.Body runs a costume's pattern inside a clip of the trunk
 * outline and moves it by the full turn; it runs the ornament unclipped and moves it by 0.8 of
 * that. Both are stretched by the figure's girth. Nothing is remembered between calls, so the
 * order of drawing inside a method alone decides what covers what. Some garments are built from
 * others: Medals adds to Buttons, Watch to Bow, and Both mirrors a half.
 */
using SkiaSharp;
using static Brannock.Atelier.Art.Palette;

namespace Brannock.Atelier.Art;

/// <summary>What the trunk wears: it hangs from the waist at 0, the shoulders are at -62. Patterns are cut by the coat.</summary>
internal static class Clothes
{
    private static readonly SKColor[] Spectrum = [Coral, Orange, Sun, Green, Sky, Berry];

    // ---- patterns ------------------------------------------------------------------------------------------------

    public static void Hoops(Pen p, SKColor c, float width = 6, float step = 15)
    {
        // The defaults give five bands, at y = -48, -33, -18, -3 and 12. Step must be positive or
        // the loop does not end. Invariant formatting keeps a point as the decimal separator,
        // which SVG path data needs under every system language.
        for (float y = -48; y < 16; y += step) p.Stroke(FormattableString.Invariant($"M-60 {y}q60 14 120 0"), c, width);
    }

    public static void Upright(Pen p, SKColor c, float width = 7, float step = 16)
    {
        // Factors on x narrow the stripes at the shoulders and spread them at the hem: x = -56
        // starts at -30.8, bends towards -56 and ends at -58.8. With the default step there are
        // eight, placed symmetrically.
        for (float x = -56; x < 60; x += step) p.Stroke(FormattableString.Invariant($"M{x * 0.55f} -72Q{x} -30 {x * 1.05f} 14"), c, width);
    }

    public static void Sides(Pen p, SKColor c) => p.Stroke("M-20-72Q-34-30-33 14M20-72Q34-30 33 14", c, 6.5f);

    public static void Apron(Pen p, SKColor c)
    {
        // The straps end at y = -40, a little below the bib's upper edge, so that the bib drawn
        // next hides their ends.
        p.Stroke("M-24-66L-17-40M24-66L17-40", c, 6);
        p.Form("M-22-46Q0-40 22-46L24-22Q40-20 42 4Q20 18 0 18T-42 4Q-40-20-24-22z", c, 3.5f);
    }

    /// <summary>An open coat over something of another colour.</summary>
    public static void Open(Pen p, SKColor coat, SKColor below)
    {
        p.Form("M-17-72h34L11 16h-22z", below, 2);
        // These lines follow the slanted sides of the panel, from 18 at the shoulders to 11 at the
        // hem, and so cover the seam between the two colours.
        p.Stroke("M-18-68L-11 14M18-68L11 14", Shade(coat, 0.5f), 2.6f);
        p.Fill("M-18-68L-28-46L-15-34L-14-48zM18-68L28-46L15-34L14-48z", Light(coat, 0.35f));
    }

    public static void Sash(Pen p)
    {
        // Neighbouring bands start 5 apart and are 5.6 wide, so no coat shows between them. The
        // second loop lays the same colours round the waist, 3 apart and 3.4 wide.
        for (int k = 0; k < Spectrum.Length; k++) p.Stroke($"M{-40 + k * 5} -72Q{-10 + k * 5} -20 {46 + k * 4} {8 - k * 5}", Spectrum[k], 5.6f);
        for (int k = 0; k < Spectrum.Length; k++) p.Stroke($"M-60 {-1 + k * 3}q60 13 120 0", Spectrum[k], 3.4f);
    }

    public static void Hem(Pen p, SKColor c) => p.Stroke("M-60 0q60 15 120 0", c, 7);

    // ---- ornaments -----------------------------------------------------------------------------------------------

    public static void Buttons(Pen p, SKColor c, float dx = 9)
    {
        // A dx above 10 means two rows: the default 9 gives three buttons beside the seam, while
        // 14 gives six, three on either side. The rows are at y = -42, -24 and -6.
        p.Stroke("M0-60v67", Fade(Ink, 0.28f), 2);
        for (int y = -42; y < 4; y += 18) { p.Ball(dx, y, 4.6f, 4.6f, c); if (dx > 10) p.Ball(-dx, y, 4.6f, 4.6f, c); }
    }

    public static void Collar(Pen p, SKColor c) => p.Form("M-30-64Q0-78 30-64Q34-54 26-50Q0-40-26-50Q-34-54-30-64z", Light(c, 0.2f), 3);

    public static void Neckerchief(Pen p, SKColor c)
    {
        // The tails come first, because the band reaches down to -44 and has to cover their top at
        // -52.
        p.Form("M-4-52L-14-24L0-30L14-24L4-52z", c, 2.5f);
        p.Form("M-30-66Q0-76 30-66Q22-48 0-44Q-22-48-30-66z", c, 3);
    }

    public static void Bow(Pen p, SKColor c)
    {
        p.Form("M0-52L-20-63Q-24-52-20-41zM0-52L20-63Q24-52 20-41z", c, 3);
        // The knot is drawn last to hide the point where both loops meet.
        p.Ball(0, -52, 6, 6, c);
    }

    public static void Whistle(Pen p)
    {
        p.Stroke("M-22-64Q-10-34 0-28Q12-36 22-64", Navy, 4);
        p.Form("M-13-30h22q6 0 6 5h-9q0 12-10 12t-10-9z", Sun, 2.5f);
        p.Dot(-4, -20, 2.6f, Shade(Sun, 0.9f));
    }

    public static void Stethoscope(Pen p)
    {
        p.Stroke("M-22-64Q-22-34-4-30Q22-30 20-64", Mix(Ink, Navy, 0.4f), 4.4f);
        p.Stroke("M-4-30V-12", Mix(Ink, Navy, 0.4f), 4.4f);
        p.Ball(-4, -8, 7.5f, 7.5f, Stone);
        p.Stroke("M25-18v12", Wood, 3); // a patient in the pocket
        p.Form("M14-18Q16-32 25-32T36-18Q30-22 25-18Q19-22 14-18z", Coral, 2);
        // The pocket starts at -10 and the umbrella's stick ends at -6, so only drawing the pocket
        // last puts the patient inside it.
        p.Form("M13-10h25v13q-13 5-25 0z", Light(White, 0.1f), 2);
    }

    public static void Medals(Pen p)
    {
        Buttons(p, Sun, 14);
        // Subtracting half the width of 20 centres the pieces on x = -31 and 31.
        foreach (int s in new[] { -1, 1 }) p.Form(Pen.Round(s * 31 - 10, -62, 20, 9, 4), Sun, 2);
        p.Form("M-13-66Q0-70 13-66L6-50Q0-44-6-50z", White, 2);
    }

    public static void Satchel(Pen p)
    {
        p.Stroke("M-26-62Q0-20 38-12", DarkWood, 6);
        p.Form(Pen.Round(10, -20, 36, 26, 5), Wood, 3);
        // The white piece rises 8 above the bag, and the flap drawn later covers its lower part.
        // The coral dot at -21 stays visible above the flap.
        p.Form(Pen.Round(16, -28, 22, 16, 2), White, 2);
        p.Dot(27, -21, 3.4f, Coral);
        p.Form("M9-17h38q1 12-19 13t-19-13z", Light(Wood, 0.2f), 2);
        p.Dot(28, -5, 3, Sun);
    }

    /// <summary>A scarf of odd socks.</summary>
    public static void Socks(Pen p)
    {
        p.Form("M8-54h20V-22q0 7-8 7h-17q-8 0-7-7t8-8h4z", Coral, 3);
        p.Stroke("M11-48h14M11-40h14M11-32h14", White, 3.4f);
        p.Form("M-33-66Q0-76 33-66Q30-50 22-48Q0-40-22-48Q-30-50-33-66z", Sun, 3);
        // Integer division shapes the stripes: x = -22 starts at -66 and leans 2 to the right, x =
        // -8 starts at -68 and leans 1. The right side leans the other way.
        foreach (int x in new[] { -22, -8, 8, 22 }) p.Stroke($"M{x} {-66 - (20 - Math.Abs(x)) / 6}l{-x / 8} 18", x > 0 ? Sky : Green, 5);
    }

    public static void Number(Pen p, string text)
    {
        p.Form(Pen.Round(-18, -42, 36, 34, 6), White, 3);
        p.Text(text, 0, -25, 31, Ink, weight: "700Bold");
    }

    public static void Pearls(Pen p)
    {
        // The square of k bends the string into a curve: the middle pearl hangs at -46, the
        // outermost at -61.2.
        for (int k = -4; k <= 4; k++) p.Ball(k * 6.4f, -46 - k * k * 0.95f, 5, 5, k == 0 ? Sun : White);
    }

    public static void Waistcoat(Pen p, SKColor c)
    {
        // The panels run out to x = ±80, far beyond the trunk's 45, so they need the clip that
        // Body puts round a pattern.
        p.Form("M-30-76L-8-34L-4 20H-80V-60zM30-76L8-34L4 20H80V-60z", c, 3);
        p.Stroke("M-30-72L-8-34L-4 16M30-72L8-34L4 16", Shade(c, 0.6f), 2.4f);
    }

    public static void Watch(Pen p)
    {
        // The chain ends at (35, -14), exactly where the watch is drawn; move the two together.
        p.Stroke("M9-16q14 14 26 2", Sun, 3.4f);
        p.Ball(35, -14, 5.5f, 5.5f, Sun);
        Bow(p, Coral);
    }

    public static void Shawl(Pen p, SKColor c)
    {
        // The fringe climbs by 6 for each step from the middle, as the shawl's lower edge does.
        // The shawl is drawn over it and leaves only the tips showing: at the middle it covers
        // down to -12 of a thread that ends at -9.
        for (int k = -4; k <= 4; k++) p.Stroke($"M{k * 8} {-18 - Math.Abs(k) * 6}v9", Light(c, 0.4f), 3.4f);
        p.Form("M-35-62Q0-78 35-62Q42-52 38-42L0-12L-38-42Q-42-52-35-62z", c, 4);
        p.Stroke("M-30-48L0-25L30-48M-24-58L0-40L24-58", Fade(White, 0.75f), 3);
        p.Ball(0, -54, 7, 7, Sun);
    }

    public static void Toggles(Pen p)
    {
        p.Stroke("M0-60v67", Fade(Shade(Sun, 0.9f), 0.7f), 2.6f);
        for (int y = -42; y < -6; y += 19) { p.Stroke($"M-11 {y}h22", White, 3.6f); p.Form(Pen.Round(-5, y - 4, 10, 8, 4), Coral, 2); }
        Both(p, () => p.Form("M13-18h20v15q-11 5-20 1z", Light(Sun, 0.25f), 2.4f));
    }

    public static void Belt(Pen p, SKColor c)
    {
        p.Form("M-17-66h34L4-36h-8z", Light(c, 0.5f), 2);
        p.Form("M-32-64L-14-70L-2-38L-22-44zM32-64L14-70L2-38L22-44z", Light(c, 0.18f), 3);
        p.Form("M-41-20Q0-8 41-20L43-10Q0 3-43-10z", Shade(c, 0.5f), 2);
        p.Stroke(Pen.Round(-8, -17, 16, 12, 3), Sun, 3.6f);
        Both(p, () => p.Ball(12, 2, 3.6f, 3.6f, DarkWood));
    }

    /// <summary>A swimming ring with the head of a duck, and an opinion.</summary>
    public static void Ring(Pen p)
    {
        p.Form("M44-27C40-52 56-62 66-54C78-48 76-34 66-24z", Sun, 4);
        p.Form("M71-48q13-1 14 5q-4 5-15 3z", Orange, 2);
        p.Dot(64, -47, 3, Ink);
        // The front of the ring comes after the duck's neck to cover its foot. The same path then
        // clips the white stripes, which are drawn too long on purpose.
        using var front = Pen.Svg("M-66-16C-68-32-50-36-42-26C-30-12 30-12 42-26C50-36 68-32 66-16C64 18-64 18-66-16z");
        p.Form(front, Sun, 6);
        p.Clip(front, () => p.Stroke("M-52-40L-48 16M-18-30L-18 20M18-30L18 20M52-40L48 16", White, 10));
        p.Stroke("M-57-20q3-6 8-4M-30-11q30 5 58 0", Fade(White, 0.85f), 3.6f);
    }

    /// <summary>The straps of the diving suit, and a weight that is mostly for show.</summary>
    public static void Harness(Pen p)
    {
        p.Stroke("M-22-62L-14-26M22-62L14-26M-42-12Q0 0 42-12", DarkWood, 7);
        p.Form("M-15-34Q0-42 15-34Q16-16 0-8Q-16-16-15-34z", Stone, 3.5f);
        p.Fill(Pen.Star(0, -25, 8, 3.800f), Sun);
    }

    public static void Ruff(Pen p)
    {
        // Comparing the remainder with 0 also works for negative k, where -3 % 2 is -1. The
        // colours therefore alternate evenly, with white in the middle and at both ends.
        for (int k = -4; k <= 4; k++) p.Ball(k * 8.4f, -53 - k * k * 0.7f, 9, 9, k % 2 == 0 ? White : Coral);
        for (int y = -34; y < 4; y += 16) p.Ball(0, y, 6, 6, Sun);
    }

    /// <summary>
    /// Runs the same drawing twice, the second time mirrored at x = 0. The half should stay on one
    /// side, since whatever lies on the middle line is painted twice.
    /// </summary>
    private static void Both(Pen p, Action half)
    {
        half();
        p.At(0, 0, 1, half, flip: true);
    }
}
