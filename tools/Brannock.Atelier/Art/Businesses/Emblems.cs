/*
 * Draws the signs that Business.All hands out, one method for each trade. They keep no state: a
 * method gets a pen and paints around the origin, with y growing downwards. Later calls cover
 * earlier ones, so the order of the lines decides what lies in front. Figures that are needed
 * elsewhere too come from Trinkets, and DuckFerry uses Duck again for its roof and its chicks.
 */
using static Brannock.Atelier.Art.Palette;

namespace Brannock.Atelier.Art;

/// <summary>The signs of the twelve businesses, within 32 pixels of the origin. Each must be known at 36 pixels.</summary>
internal static partial class Emblems
{
    public static void Splash(Pen p) => p.At(0, 21, 0.9f, () => Trinkets.Diver(p));

    public static void Kettle(Pen p)
    {
        p.Stroke("M-13-11q2-18 15-18t15 18", Shade(Wood, 0.2f), 5.5f);
        // The spout comes before the body, which covers its root.
        p.Form("M-19 16l-12-19q-3-6 3-5l6 2q8-3 9 3z", Coral, 3);
        p.Form("M-21 10c0-15 8-23 23-23s23 8 23 23c0 13-8 19-23 19s-23-6-23-19z", Coral, 5);
        p.Form(Pen.Round(-10, -17, 24, 6, 3), Light(Coral, 0.4f), 1.5f);
        p.Ball(2, -20, 4, 4, Sun);
        p.Stroke("M-13 5q1-9 9-12", Fade(White, 0.8f), 3.4f);
        p.At(4, 10, 0.95f, () => Trinkets.Face(p, Mood.Singing));
        p.At(-23, -19, 0.62f, () => Trinkets.Note(p, Navy));
    }

    public static void Umbrella(Pen p)
    {
        p.Stroke("M0-6v27q0 8 8 8t8-7", Shade(Wood, 0.2f), 5);
        using var shade = Pen.Svg("M-31 4C-30-18-16-28 0-28S30-18 31 4Q25-3 20.5 4Q15-3 10 4Q5-3 0 4Q-5-3-10 4Q-15-3-20.5 4Q-25-3-31 4z");
        p.Form(shade, Teal, 4);
        // The two light panels run down to y 8, past the hem at 4, and the clip cuts them along
        // the scallops. Their edges at 10 and 20.5 are corners of the hem, so both paths have to
        // change together.
        p.Clip(shade, () => p.Fill("M0-30Q-21-20-20.5 8h10.5Q-10-16 0-30Q10-16 10 8h10.5Q21-20 0-30z", Light(Mint, 0.4f)));
        p.Line(0, -28, 0, -32, Sun, 4);
        p.At(0, -10, 0.5f, () => Trinkets.Patch(p));
    }

    public static void Duck(Pen p)
    {
        p.Form("M-27 4c4 3 10 3 14 0c-4-14 4-25 16-25c10 0 16 7 15 15c-1 5-3 7-5 10c9 1 14 6 13 12c-2 9-14 12-28 12c-16 0-26-8-25-24z", Sun, 5);
        p.Form("M16-10c7-2 13 0 15 4c-4 4-11 5-16 2z", Orange, 2);
        p.Stroke("M-10 13q10 7 19-1", Shade(Sun, 0.5f), 2.6f);
        p.Dot(8, -10, 3, Ink);
        p.Dot(7.2f, -11, 1, White);
    }

    public static void Sock(Pen p)
    {
        p.Line(-31, -22, 31, -22, White, 3);
        p.At(3, -21, 1.22f, () => Trinkets.Sock(p, Orange, Teal));
        // The pegs come last, as they grip both the line at y -22 and the sock.
        foreach (int k in new[] { -6, 10 }) p.Form(Pen.Round(k, -29, 5, 13, 2), Light(Wood, 0.4f), 1);
    }

    public static void Slice(Pen p)
    {
        p.Form("M-31 21q31 11 62 0q-2 8-31 8t-31-8z", White, 2);
        var sides = new[] { Coral, Orange, Sun, Green, Sky };
        // Stripes follow each other in steps of 7. On the left they meet, the first ending at -3
        // where the second starts; on the right they are 8 high and overlap by 1, from -8 to -7.
        for (int k = 0; k < 5; k++)
            p.Form($"M-26 {-10 + k * 7}L20 {-15 + k * 7}v8L-26 {-3 + k * 7}z", Light(sides[k], 0.1f), 1);
        p.Form("M-28-10Q-24-24 12-27Q24-24 22-13Q18-6 12-11Q6-4-1-9Q-7-2-14-7Q-21-1-28-10z", White, 2.5f);
        p.Ball(8, -26, 6, 6, Coral);
        p.Dot(6, -28, 1.6f, White);
    }

    public static void Snail(Pen p) => p.At(2, 17, 1.12f, () => Trinkets.Snail(p, Green));

    public static void Cloud(Pen p)
    {
        p.Line(-32, -19, 32, -19, Shade(Wood, 0.1f), 3);
        p.At(0, 5, 0.74f, () => Trinkets.Cloud(p, White, Mood.Merry));
        foreach (int k in new[] { -15, 11 }) p.Form(Pen.Round(k, -27, 5.5f, 17, 2), Coral, 1.2f);
    }

    public static void AirMail(Pen p)
    {
        p.Line(0, -6, 0, 8, Ink, 2);
        p.At(-11, -14, 1, () => Trinkets.Balloon(p, Sun, 10));
        p.At(11, -14, 1, () => Trinkets.Balloon(p, Sky, 10));
        p.At(0, -18, 1, () => Trinkets.Balloon(p, Coral, 12.5f));
        p.At(0, 16, 1.1f, () => Trinkets.Letter(p));
    }

    public static void Moustache(Pen p)
    {
        p.Form("M-25-23q25 9 50 0c5 28-4 49-25 52c-21-3-30-24-25-52z", White, 4.5f);
        p.Stroke("M-15-8q5-6 10 0M5-8q5-6 10 0", Ink, 3.6f);
        p.Fill("M-7 16q7 3 14 0q-1 7-7 7t-7-7z", Shade(Coral, 0.7f));
        p.Form("M0 3L-12-1L-14 7L-32 2L-21 17L-17 11L-6 15L0 9L6 15L17 11L21 17L32 2L14 7L12-1z", Sun, 2.5f);
    }

    public static void Moon(Pen p) => p.At(7, 0, 1, () => { Trinkets.Moon(p, 31); p.Fill(Pen.Star(13, -3, 11, 5), Sun); });

    public static void MirrorBall(Pen p)
    {
        // The cord ends at -22, the top of the ball: its middle at 3 less its radius of 25.
        p.Line(0, -31, 0, -22, Navy, 4);
        p.At(0, 3, 1, () => Trinkets.MirrorBall(p, 25));
        p.Fill(Pen.Star(23, -18, 10, 3, 4), Sun);
        p.Fill(Pen.Star(-24, 20, 8, 2.4f, 4), Pink);
    }
}
