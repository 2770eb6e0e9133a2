/*
 * Draws the small pictures that go with the clouds, and the rain that Lane lays over its scenes.
 * All maps a sprite name to the method that paints it around the origin; the four laughs share one
 * method and differ in word, colour and tilt. Drizzle stands apart, as it covers a whole screen
 * and takes settings.
 */
using SkiaSharp;
using static Brannock.Atelier.Art.Palette;

namespace Brannock.Atelier.Art;

/// <summary>Rain, laughter and the one tool that works on clouds.</summary>
internal static class Effects
{
    public static readonly Dictionary<string, Action<Pen>> All = new()
    {
        ["feather"] = Feather, ["spark"] = Spark, ["puff"] = Puff,
        ["laugh_ha"] = p => Laugh(p, "ha!", Sun, -8), ["laugh_hee"] = p => Laugh(p, "hee", Pink, 6), ["laugh_ho"] = p => Laugh(p, "ho", Sky, -4),
        ["laugh_hic"] = p => Laugh(p, "hic!", Mint, 9),
    };

    /// <summary>Rain over a whole screen, 1080 x 1920.</summary>
    public static void Drizzle(Pen p, int drops, float strength = 1)
    {
        // The fixed seed gives the same rain on every call. A drop uses four random numbers, so
        // asking for more drops leaves the earlier ones in place.
        var r = new Random(12);
        for (int k = 0; k < drops; k++)
        {
            // Drops lean left by up to 17 pixels, so some start beyond the right edge to keep that
            // side wet.
            float x = r.Next(-20, 1140), y = r.Next(1920), s = 0.5f + r.NextSingle() * 0.8f;
            p.Line(x, y, x - 13 * s, y + 44 * s, Fade(White, strength * (0.2f + 0.26f * r.NextSingle())), 2 + 2 * s);
        }
    }

    /// <summary>Held at the lower end; the soft tip, which does the work, is at the upper left.</summary>
    public static void Feather(Pen p) => p.Outlined(5, () =>
    {
        // Runs from (0, 6) at t 0 to (-124, -204) at t 1. Barbs, ribs and shaft are all placed
        // along it, so a new curve bends the whole feather.
        static SKPoint quill(float t) => new(-118 * t * t - 6 * t, 6 - 236 * t + 26 * t * t); // from the handle to the tip
        const int barbs = 13;
        var vane = new SKPath();
        for (int k = 0; k < barbs; k++)
            foreach (int side in new[] { -1, 1 })
            {
                // Barbs start at t 0.16, which leaves the handle bare. Their width goes from about
                // 46 through 54 near t 0.42 down to 19 at the tip.
                float t = 0.16f + 0.84f * k / (barbs - 1), w = 46 * MathF.Sin(MathF.PI * (0.2f + 0.72f * t)) + 8;
                var at = quill(t);
                using var barb = Pen.Oval(side * w * 0.52f, -8, w * 0.66f, 15);
                // The barb is turned first and moved second, so it swings about its point on the
                // quill. The 32 degrees change sign with the side, which sweeps both rows towards
                // the tip.
                var turn = SKMatrix.CreateTranslation(at.X, at.Y).PreConcat(SKMatrix.CreateRotationDegrees(-42 * t - side * 32));
                using var turned = new SKPath();
                barb.Transform(in turn, turned);
                vane = Pen.Join(vane, turned);
            }
        p.Form(vane, Coral, 9);
        p.Clip(vane, () =>
        {
            p.Soft(-118, -206, 66, 50, Sun, 9);
            for (int k = 1; k < barbs; k++)
            {
                float t = 0.12f + 0.84f * k / (barbs - 1);
                var at = quill(t);
                p.At(at.X, at.Y, 1, () => p.Stroke("M-42-26Q-18-20 0 4Q18-20 42-26", Fade(Shade(Coral, 0.7f), 0.3f), 3), -42 * t);
            }
        });
        var (a, m, z) = (quill(0), quill(0.5f), quill(0.96f));
        p.Stroke(FormattableString.Invariant($"M{a.X} {a.Y}Q{m.X + 16} {m.Y} {z.X} {z.Y}"), White, 6);
        // Drawn last, to cover the lower end of the shaft.
        p.At(0, 0, 1, () => { p.Form("M-9-16h18l-4 66q-5 8-10 0z", Wood, 4); p.Form(Pen.Round(-12, -20, 24, 13, 4), Sun, 2); }, -4);
    });

    /// <summary>Smoke, steam or dust, by the colour that the game gives it.</summary>
    private static void Puff(Pen p)
    {
        foreach (var (x, y, r) in new[] { (-20, 8, 24), (20, 10, 22), (2, -12, 27), (0, 14, 22) })
            p.Soft(x, y, r, r * 0.92f, Fade(Light(Stone, 0.5f), 0.8f), 6);
        foreach (var (x, y, r) in new[] { (-24, 0, 12), (-2, -20, 15), (18, 2, 11) }) p.Soft(x, y, r, r * 0.8f, Fade(White, 0.9f), 5);
    }

    private static void Spark(Pen p) => p.Outlined(3, () =>
    {
        for (int k = 0; k < 8; k++)
            p.At(0, 0, 1, () => p.Line(0, -34, 0, k % 2 == 0 ? -62 : -46, k % 2 == 0 ? Sun : White, k % 2 == 0 ? 12 : 9), k * 45 + 12);
    }, Shade(Orange, 0.35f));

    private static void Laugh(Pen p, string text, SKColor c, float turn) => p.At(0, 0, 1, () =>
    {
        p.Text(text, 0, 0, 66, c, 6, weight: "700Bold");
        // The light copy lies 5 pixels above the last one, which covers most of it and leaves a
        // bright upper rim.
        p.Text(text, -1, -3, 66, Light(c, 0.4f), weight: "700Bold");
        p.Text(text, 0, 2, 66, c, weight: "700Bold");
    }, turn);
}
