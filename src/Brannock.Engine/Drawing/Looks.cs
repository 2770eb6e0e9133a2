namespace Brannock.Engine;

/// <summary>The grey look of what is locked: a pale violet without colour.</summary>
internal static class Looks
{
    /// <summary>Full red and blue with little green is the authored code for "greyed out", never a pink tint.</summary>
    public static (Color Color, Look Look) Of(Color color, Look look) =>
        color is { R: 255, B: 255, G: < 128 } ? (new Color(255, 255, 255, (int)color.A), Look.Grey) : (color, look);

    public static Color Grey(Color color) => new(Grey(color.PackedValue));

    /// <summary>Of a pixel with straight alpha, red in its lowest byte. It is called for each one, so it works on plain numbers.</summary>
    public static uint Grey(uint pixel)
    {
        var (red, green, blue) = (pixel & 255, pixel >> 8 & 255, pixel >> 16 & 255);
        return Mix(0.22f * red + 0.42f * green + 0.08f * blue + 0.2f * 255)
            | Mix(0.2f * red + 0.4f * green + 0.08f * blue + 0.18f * 255) << 8
            | Mix(0.2f * red + 0.4f * green + 0.1f * blue + 0.27f * 255) << 16 | pixel & 0xFF000000;
    }

    private static uint Mix(float light) => Math.Min(255, (uint)(light + 0.5f));
}
