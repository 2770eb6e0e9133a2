namespace Brannock.Engine;

/// <summary>The grey look of what is locked: a pale violet without colour.</summary>
internal static class Looks
{
    /// <summary>Full red and blue with little green is the authored code for "greyed out", never a pink tint.</summary>
    public static (Color Color, Look Look) Of(Color color, Look look) =>
        color is { R: 255, B: 255, G: < 128 } ? (new Color(255, 255, 255, (int)color.A), Look.Grey) : (color, look);

    public static Color Grey(Color c) => new(
        Mix(c, 0.22f, 0.42f, 0.08f, 0.2f), Mix(c, 0.2f, 0.4f, 0.08f, 0.18f), Mix(c, 0.2f, 0.4f, 0.1f, 0.27f), (int)c.A);

    private static int Mix(Color c, float red, float green, float blue, float light) =>
        Math.Min(255, (int)(c.R * red + c.G * green + c.B * blue + light * 255 + 0.5f));
}
