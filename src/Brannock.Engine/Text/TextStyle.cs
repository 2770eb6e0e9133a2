namespace Brannock.Engine;

/// <summary>One of the few ways in which the game writes. The outline is a share of the size.</summary>
public sealed record TextStyle(string Name, Color Color, float Outline = 0, bool Bold = false)
{
    public static readonly Color Ink = new(0x43, 0x28, 0x4F);
    private static readonly Color s_white = new(0xFF, 0xFD, 0xF6);

    public static TextStyle Body { get; } = new("body", Ink);

    public static IReadOnlyList<TextStyle> All { get; } =
    [
        new("title", s_white, 0.083f, Bold: true),
        new("light", s_white),
        new("figure", s_white, Bold: true),
        Body,
        new("strong", Ink, Bold: true),
        new("soft", new(0x6D, 0x4F, 0x67)),
        new("gain", new(0x26, 0x6E, 0x61), Bold: true),
    ];

    public static TextStyle Find(string name) =>
        All.FirstOrDefault(s => s.Name == name) ?? throw new ArgumentException($"There is no text style \"{name}\"", nameof(name));
}
