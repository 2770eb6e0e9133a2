/*
 * Draws eyes, brows and mouths in named states, which Animal.Find takes from the current Moment of
 * a clip. Eyes.Draw sets both eyes at their places on the head itself, whereas a brow and a mouth
 * are drawn round the origin, because Animal.Joints has already placed their joints. The names are
 * not checked: an unknown one gives ordinary open eyes or a laughing mouth.
 */
using SkiaSharp;
using static Brannock.Atelier.Art.Palette;

namespace Brannock.Atelier.Art;

/// <summary>A pair of eyes at (±Dx, Y) on the head; R is half their height.</summary>
internal sealed record Eyes(float Dx, float Y, float R, SKColor Iris, SKColor Lid, bool OnDark = false)
{
    public static readonly string[] States = ["open", "shut", "joy", "wide", "up", "soft"];

    public void Draw(Pen p, string state)
    {
        var line = OnDark ? Mix(White, Stone, 0.4f) : Ink;
        // The shapes are designed for a half height of 14, so R / 14 fits them to the figure, line
        // widths included: R = 7 halves everything. The sign s doubles as the side, -1 for the
        // left eye.
        foreach (int s in new[] { -1, 1 })
            p.At(Dx * s, Y, R / 14, () =>
            {
                if (state == "shut") p.Stroke("M-12 1q12 11 24 0", line, 4);
                else if (state == "joy") p.Stroke("M-13 5q2-13 13-13t13 13", line, 4.6f);
                else Open(p, s, state);
            });
    }

    private void Open(Pen p, int side, string state)
    {
        float tall = state == "wide" ? 16.5f : 14, wide = state == "wide" ? 13.6f : 12.2f;
        // This larger ink oval shows 2.4 beyond the white and serves as the outline.
        p.Fill(Pen.Oval(0, 0, wide + 2.4f, tall + 2.4f), Ink);
        using var white = Pen.Oval(0, 0, wide, tall);
        p.Fill(white, White);
        p.Clip(white, () =>
        {
            // A smaller iris in a taller eye leaves more white around it, which makes the look
            // startled.
            float r = state switch { "wide" => 7.2f, "soft" => 11, _ => 10 };
            // Offsets with -side mirror the gaze, so that both eyes turn slightly inwards. Those
            // without it send both eyes the same way.
            var (x, y) = state switch
            {
                "up" => (3.6f, -5.2f),
                "soft" => (-side * 1.2f, 3f),
                "sulk" => (4.5f, 3.5f),
                "wide" => (-side * 1.2f, 0),
                _ => (-side * 1.8f, 1f)
            };
            p.Fill(Pen.Oval(x, y, r * 0.95f, r * 1.08f), Shade(Iris, 0.5f), Light(Iris, 0.2f));
            p.Dot(x, y, r * 0.62f, Ink);
            p.Dot(x - r * 0.34f, y - r * 0.46f, r * 0.37f, White);
            p.Dot(x + r * 0.36f, y + r * 0.48f, r * 0.18f, White);
            if (state == "soft") p.Fill(Pen.Oval(0, 15, 13, 5), Fade(Foam, 0.95f)); // nearly a tear
            // The angle changes sign with the side, so the two lowered lids mirror each other.
            if (state == "sulk") p.At(0, -4, 1, () => { p.Fill(Pen.Round(-20, -20, 40, 19, 0), Lid); p.Line(-20, 0, 20, 0, Ink, 3); }, side * -13);
        });
    }

    /// <summary>
    /// One shape serves both brows; the joints tilt it by -12 and 12, and the face adds its own
    /// lift and angle. It is centred on x = 0 and so turns about its middle.
    /// </summary>
    public void Brow(Pen p) => p.Stroke("M-8.5 2q8.5-6.5 17 0", Lid, 4.4f);
}

internal enum Lips { Muzzle, Bill, Wide }

/// <summary>A mouth on the head; under a bill it opens below it.</summary>
internal sealed record Mouth(float X, float Y, Lips Lips = Lips.Muzzle, float Size = 1)
{
    public static readonly string[] States = ["smile", "talk", "laugh", "round", "sad", "wry", "grin"];

    /// <summary>
    /// Only the size is applied here. X and Y are already in the mouth's joint, and adding them
    /// again would move the mouth twice.
    /// </summary>
    public void Draw(Pen p, string state) => p.At(0, 0, Size, () =>
    {
        var line = Lips == Lips.Bill ? Shade(Orange, 0.85f) : Ink;
        switch (state)
        {
            case "smile":
                p.Stroke(Lips switch
                {
                    Lips.Muzzle => "M-14-2q6 10 14 3q8 7 14-3",
                    Lips.Bill => "M-15-1q15 9 30 0",
                    _ => "M-18-3q18 15 36 0"
                }, line, 3.4f);
                break;
            case "sad": p.Stroke(Lips == Lips.Bill ? "M-13 3q13-9 26 0" : "M-12 7q12-12 24 0", line, 3.6f); break;
            case "hold": p.Stroke("M-19 3q5-9 10-1t10 0t10-1t9-3", line, 3.6f); break;
            case "wry": p.Stroke(Lips == Lips.Bill ? "M-13 2q14 2 25-5" : "M-11 4q14 3 23-5", line, 3.6f); break;
            case "grin": p.Stroke("M-17-3q17 17 34-2M-21-5q3 0 5 4M21-5q-3 1-5 4", line, 3.6f); break;
            case "round":
                p.Fill(Pen.Oval(0, 6, 8, 9.5f), Ink);
                p.Fill(Pen.Oval(0, 10.5f, 5, 3.6f), Coral);
                break;
            case "talk": Open(p, "M-14-1q14 5 28 0q1 20-14 21t-14-21z", 14); break;
            // Takes "laugh" as well as every name without a case of its own.
            default: Open(p, "M-20-5q20 8 40 0q2 25-20 26t-20-26z", 15); break;
        }
    });

    private void Open(Pen p, string shape, float tongue)
    {
        using var mouth = Pen.Svg(shape);
        p.Fill(mouth, Lips == Lips.Bill ? Shade(Coral, 0.8f) : Ink);
        p.Clip(mouth, () =>
        {
            if (Lips == Lips.Muzzle) p.Fill("M-11-3q11 5 22 0v7q-11 3-22 0z", White);
            // The tongue hangs over the lower lip and is cut by the clip: in "talk" its centre is
            // at 18, while the mouth ends at 20.
            p.Fill(Pen.Oval(0, tongue + 4, tongue * 0.62f, tongue * 0.48f), Lips == Lips.Bill ? Pink : Coral);
        });
        // The outline follows last, over the edges of the clipped teeth and tongue.
        p.Stroke(mouth, Lips == Lips.Bill ? Shade(Orange, 0.85f) : Ink, 2.6f);
    }
}
