using SkiaSharp;

namespace Brannock.Atelier.Art;

/// <summary>Every colour of the game, by role. Recipes take colours from here and never type a hex code.</summary>
internal static class Palette
{
    // Line, light and shade
    public static readonly SKColor Ink = H(0x43284F);       // outlines and text
    public static readonly SKColor Hedge = H(0x2F6B52);     // outlines of trees and other scenery that cannot be tapped
    public static readonly SKColor Dusk = H(0x7A5CC0);      // shadows are multiplied by this, never by grey
    public static readonly SKColor Ember = H(0xDC6A5A);     // the same for strong warm colours
    public static readonly SKColor Glow = H(0xFFEFC2);      // highlights are mixed with this, never with white
    public static readonly SKColor White = H(0xFFFDF6);

    // Land and sea
    public static readonly SKColor Grass = H(0x9CD05B);
    public static readonly SKColor Leaf = H(0x5DB450);
    public static readonly SKColor Pine = H(0x2F8F6B);
    public static readonly SKColor Sand = H(0xF8DDA0);
    public static readonly SKColor Paving = H(0xEBD5BC);
    public static readonly SKColor Sea = H(0x3FC3D3);
    public static readonly SKColor Deep = H(0x2793BE);
    public static readonly SKColor Foam = H(0xE6FCF6);

    // Building materials
    public static readonly SKColor Plaster = H(0xFFEBCB);
    public static readonly SKColor Wood = H(0xD08B4C);
    public static readonly SKColor DarkWood = H(0x95573A);
    public static readonly SKColor Brick = H(0xE58363);
    public static readonly SKColor Stone = H(0xCFC4D3);
    public static readonly SKColor Glass = H(0x8FE0EC);
    public static readonly SKColor Lamp = H(0xFFDF7A);      // lit windows and lanterns

    // Accents: roofs, clothes, buttons
    public static readonly SKColor Sun = H(0xFFC631);       // coins, rewards
    public static readonly SKColor Orange = H(0xFF9138);
    public static readonly SKColor Coral = H(0xF4605A);     // danger, red roofs
    public static readonly SKColor Pink = H(0xFF9DB5);
    public static readonly SKColor Berry = H(0xA963DB);     // epic, gems
    public static readonly SKColor Navy = H(0x4A62B5);
    public static readonly SKColor Sky = H(0x45A9F0);       // secondary
    public static readonly SKColor Teal = H(0x2BB0A0);
    public static readonly SKColor Mint = H(0xA5E3C0);
    public static readonly SKColor Green = H(0x62C445);     // primary: buy, collect

    // Interface
    public static readonly SKColor Paper = H(0xFFF6E2);     // panels
    public static readonly SKColor PaperDark = H(0xF3DDB8); // wells and inactive parts of panels
    public static readonly SKColor Muted = H(0xA9959F);     // disabled
    public static readonly SKColor TextSoft = H(0x8A6A78);  // secondary text

    public static SKColor Mix(SKColor a, SKColor b, float t) => new(
        (byte)(a.Red + (b.Red - a.Red) * t), (byte)(a.Green + (b.Green - a.Green) * t),
        (byte)(a.Blue + (b.Blue - a.Blue) * t), a.Alpha);

    /// <summary>
    /// Darker: 0.3 is a wall in shade, 0.7 a line within a form. Plain colours go towards violet, strong warm ones towards
    /// red, so that yellow in shade is orange and never olive.
    /// </summary>
    public static SKColor Shade(SKColor c, float t)
    {
        float max = Math.Max(c.Red, Math.Max(c.Green, c.Blue)), min = Math.Min(c.Red, Math.Min(c.Green, c.Blue));
        float warm = max == 0 ? 0 : (max - min) / max * Math.Clamp((c.Red - c.Blue) / max, 0, 1);
        var by = Mix(Dusk, Ember, Math.Min(1, warm * 1.3f));
        return Mix(c, new SKColor((byte)(c.Red * by.Red / 255), (byte)(c.Green * by.Green / 255), (byte)(c.Blue * by.Blue / 255), c.Alpha), t);
    }

    /// <summary>Lighter and warmer, but still clearly the same colour.</summary>
    public static SKColor Light(SKColor c, float t)
    {
        float k = 255f / Math.Max((byte)1, Math.Max(c.Red, Math.Max(c.Green, c.Blue)));
        var bright = new SKColor((byte)(c.Red * k), (byte)(c.Green * k), (byte)(c.Blue * k));
        return Mix(c, Mix(bright, Glow, 0.3f + 0.5f * t), t);
    }

    public static SKColor Fade(SKColor c, float alpha) => c.WithAlpha((byte)(255 * alpha));

    private static SKColor H(uint rgb) => new(0xFF000000 | rgb);
}
