using SkiaSharp;
using static Brannock.Atelier.Art.Palette;

namespace Brannock.Atelier.Art;

/// <summary>
/// The lantern night: every colour of the day is seen by moonlight, grass turns to teal, stone to violet, and only what is lit
/// keeps its warmth. Lights are drawn after the dimming.
/// </summary>
internal static class Night
{
    public static readonly SKColor Sky = Mix(Navy, Ink, 0.55f);

    /// <summary>What stands in the light of lanterns is multiplied by this.</summary>
    public static readonly SKColor Tint = Mix(White, Dusk, 0.2f);

    private static readonly SKColorFilter Moonlight = SKColorFilter.CreateColorMatrix(
    [
        0.55f, -0.12f, 0.02f, 0, 0.01f,
        -0.05f, 0.5f, 0.02f, 0, 0.02f,
        0.1f, 0.05f, 0.55f, 0, 0.06f,
        0, 0, 0, 1, 0,
    ]);

    public static void Dim(Pen p, Action draw) => p.Seen(Moonlight, draw);

    /// <summary>The light that a business throws on the ground around it.</summary>
    public static void Pool(Pen p) => p.Soft(0, 6, 214, 148, Fade(Lamp, 0.4f), 26);
}
