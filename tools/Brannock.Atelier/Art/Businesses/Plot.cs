namespace Brannock.Atelier.Art;

/// <summary>How a part moves: what it does, how far it goes (pixels, degrees or a share of its size) and seconds for one round.</summary>
internal sealed record Motion(string Kind, float By, float Seconds)
{
    public static Motion Spin(float seconds) => new("spin", 360, seconds);
    public static Motion Swing(float degrees, float seconds) => new("swing", degrees, seconds);
    public static Motion Bob(float pixels, float seconds) => new("bob", pixels, seconds);
    public static Motion Hop(float pixels, float seconds) => new("hop", pixels, seconds);
    public static Motion Pulse(float share, float seconds) => new("pulse", share, seconds);
    public static Motion Creep(float pixels, float seconds) => new("creep", pixels, seconds);

    /// <summary>Where the part is after a share of its round: shift, turn in degrees and size. Every round ends where it began.</summary>
    public (float X, float Y, float Angle, float Scale) At(float share)
    {
        float there = MathF.Sin(share * MathF.PI), sway = MathF.Sin(share * MathF.Tau);
        return Kind switch
        {
            "spin" => (0, 0, By * share, 1),
            "swing" => (0, 0, By * sway, 1),
            "bob" => (0, -By * there * there, 0, 1),
            "hop" => (0, -By * there, 0, 1),
            "creep" => (By * there * there, 0, 0, 1),
            _ => (0, 0, 0, 1 + By * there), // pulse
        };
    }
}

/// <summary>Something on a lot that moves by itself. X and Y are its pivot, from the middle of the lot.</summary>
internal sealed record MovingPart(string Name, float X, float Y, bool Behind, Motion Produce, Motion Collect, Action<Pen> Draw);

/// <summary>A lot while a business is drawn on it: the tools, the stage of growth, and what will move.</summary>
internal sealed class Plot(Pen pen, int stage)
{
    public const float Cell = 64;          // three cells make a lot, so that its diamond is 384 x 256 pixels
    public const float Full = 225f / 128;  // from there to the size in the game, 225 x 150 pixels a cell
    public const float Kerb = 7;           // houses stand on a slab of this height

    public Pen P { get; } = pen;
    public Iso I { get; } = new(pen);

    /// <summary>0 a brave beginning, 1 a proper business, 2 out of hand.</summary>
    public int Stage { get; } = stage;

    public List<MovingPart> Parts { get; } = [];

    public float By(float small, float middle, float large) => Stage == 0 ? small : Stage == 1 ? middle : large;

    /// <summary>Leaves something out of the house, to be drawn over it, or behind it, as a sprite of its own.</summary>
    public void Moves(string name, float x, float y, float z, Motion produce, Motion collect, Action<Pen> draw, bool behind = false)
    {
        var at = Iso.At(x, y, z + Kerb);
        Parts.Add(new(name, at.X, at.Y, behind, produce, collect, draw));
    }
}
