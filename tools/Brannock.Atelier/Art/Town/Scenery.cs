/*
 * Lists the things that can stand between the businesses and paints them by day or by night. An
 * entry of All ties a name to a drawing routine and to what governs its shadow, outline and
 * lights. TownMap.Load finds an entry by its name to learn the size, and TownView builds sprite
 * names from the same names, so renaming an entry means changing the maps too. DrawAtNight wraps
 * Draw and adds darkness and Lights in an order that depends on the Stuff.
 */
using SkiaSharp;
using static Brannock.Atelier.Art.Palette;

namespace Brannock.Atelier.Art;

/// <summary>
/// Chooses the path through Draw and DrawAtNight: Flat gets neither contact shadow nor outline,
/// Green is outlined in the hedge colour instead of Ink, and Lamp is left undimmed at night.
/// </summary>
internal enum Stuff { Solid, Green, Flat, Lamp }

/// <summary>A thing that stands about in the town. Size is its footprint in cells, Shadow how wide it meets the ground, Lights what shines at night.</summary>
internal sealed record Scene(string Name, Action<Iso> Draw, Stuff Stuff = Stuff.Solid, float Shadow = 23, int Size = 1, Action<Iso>? Lights = null);

/// <summary>Trees, benches, stalls and all the rest between the businesses, each around the middle of its footprint.</summary>
internal static partial class Scenery
{
    public static readonly Scene[] All =
    [
        Tree("tree_0", 1.35f), Tree("tree_1", 1.15f, Light(Leaf, 0.2f), Coral), Tree("tree_2", 1.25f, Mix(Leaf, Sun, 0.45f)),
        Tree("tree_3", 1.2f, Mix(Pink, White, 0.15f), White),
        new("pine_0", i => Props.PineTree(i, 0, 0, 1.3f), Stuff.Green),
        new("pine_1", i => { Props.PineTree(i, -14, -12, 1.15f); Props.PineTree(i, 14, 12, 0.85f); }, Stuff.Green),
        new("bush_0", i => { Props.Bush(i, -10, -8, 1.2f, White); Props.Bush(i, 10, 12, 0.9f, Pink); }, Stuff.Green),
        new("bush_1", i => Props.Bush(i, 0, 0, 1.4f, Sun), Stuff.Green),
        new("hedge", Hedge, Stuff.Green), new("topiary", Topiary, Stuff.Green), new("rocks", Rocks), new("pond", Pond, Shadow: 0, Size: 3),
        new("flowers_0", i => Bed(i, [Coral, Sun, White]), Shadow: 0), new("flowers_1", i => Bed(i, [Berry, Pink, Light(Sky, 0.4f)]), Shadow: 0),
        new("puddle_0", i => Props.Puddle(i, 0, 0, 24, 17), Stuff.Flat), new("puddle_1", i => Props.Puddle(i, 4, 6, 17, 12), Stuff.Flat),
        new("puddle_2", Bather, Stuff.Flat),
        new("bench", Bench), new("signpost", Signpost), new("umbrellas", Umbrellas), new("parasol", i => Props.Parasol(i, 0, 0, Berry, White)),
        new("barrels", i => { Props.Barrel(i, -14, -8, Sky); Props.Barrel(i, 14, -2); Props.Crate(i, -16, 6, 24, Coral); }),
        new("stall_0", i => Stall(i, Coral, [Orange, Coral, Sun])), new("stall_1", i => Stall(i, Teal, [Green, Berry, Pink])),
        new("stall_2", i => Stall(i, Navy, [Sky, Light(Sky, 0.5f), Stone])),
        new("bollard", Bollard), new("pots", i => { Pot(i, -16, -6, 0); Pot(i, 12, 2, 0); Pot(i, -4, -4, 17); }),
        new("fountain", Forward(Fountain), Shadow: 0, Size: 3),
        new("bandstand", Forward(Bandstand), Shadow: 0, Size: 3, Lights: Forward(BandstandLights)),
        new("lamp", i => i.Upright(0, 0, 0, p => p.At(0, 0, 1.25f, () => Props.LampPost(new Iso(p), 0, 0))), Stuff.Lamp, 9, Lights: i => Glow(i, 72)),
        Lantern("lantern_0", Coral), Lantern("lantern_1", Sun), Lantern("lantern_2", Pink),
        new("bonfire", Bonfire, Stuff.Lamp, Lights: i => Glow(i, 24, 1.6f)),
    ];

    /// <summary>Smaller and at the front of its square, clear of the panel that hangs down from the lot behind.</summary>
    private static Action<Iso> Forward(Action<Iso> draw) => i => i.Upright(24, 24, 0, p => p.At(0, 0, 0.76f, () => draw(new Iso(p))));

    /// <summary>
    /// Bulbs gets the same s as the tree, so that the lights grow and shrink with the crown.
    /// </summary>
    private static Scene Tree(string name, float s, SKColor? leaf = null, SKColor? fruit = null) =>
        new(name, i => Props.Tree(i, 0, 0, s, leaf, fruit), Stuff.Green, Lights: i => Bulbs(i, s));

    private static Scene Lantern(string name, SKColor c) => new(name, i => Lantern(i, c), Stuff.Lamp, 9, Lights: i => Glow(i, 58));

    public static void Draw(Pen p, Scene s)
    {
        var i = new Iso(p);
        // Returns before the contact shadow, so the default Shadow of 23 has no effect on a
        // puddle.
        if (s.Stuff == Stuff.Flat) { s.Draw(i); return; }
        if (s.Shadow > 0) Props.Contact(i, 0, 0, s.Shadow);
        p.Outlined(2.4f, () => s.Draw(i), s.Stuff == Stuff.Green ? Palette.Hedge : Ink);
    }

    /// <summary>By moonlight, unless it is a lamp of some kind.</summary>
    public static void DrawAtNight(Pen p, Scene s)
    {
        bool lamp = s.Stuff == Stuff.Lamp;
        if (lamp) s.Lights?.Invoke(new Iso(p)); // the glow lies behind the flame
        if (lamp) Draw(p, s); else Night.Dim(p, () => Draw(p, s));
        // Comes after Night.Dim and outside it, so the lights lie on top of the darkened thing and
        // are not dimmed themselves.
        if (!lamp) s.Lights?.Invoke(new Iso(p));
    }

    /// <summary>
    /// Makes a flat pool at the foot and a round halo z above it. s widens both but does not lift
    /// the halo: the bonfire's 1.6 gives a pool of 92.8 by 57.6 and a halo of 41.6, still at 24.
    /// </summary>
    private static void Glow(Iso i, float z, float s = 1) => i.Upright(0, 0, 0, p =>
    {
        p.Soft(0, 0, 58 * s, 36 * s, Fade(Lamp, 0.42f), 18);
        p.Soft(0, -z, 26 * s, 26 * s, Fade(Lamp, 0.75f), 11);
    });

    /// <summary>A tree gets dressed for the lantern night.</summary>
    private static void Bulbs(Iso i, float s) => i.Upright(0, 0, 0, p =>
    {
        SKColor[] c = [Lamp, Pink, Light(Sky, 0.3f), Lamp, Mint];
        // Integer division splits the nine bulbs into two rows: k 0 to 4 at x -30 to 30 near y
        // -58, k 5 to 8 at x -23 to 22 near y -38. The sine adds 0, 5.7, 8, 5.4 and -0.5, which
        // makes a row sag in the middle.
        for (int k = 0; k < 9; k++) Bulb(p, -30 + k % 5 * 15 + k / 5 * 7, (k < 5 ? -58 : -38) + MathF.Sin(k % 5 * 0.8f) * 8, c[k % 5]);
    }, s);

    private static void BandstandLights(Iso i)
    {
        // Given in the bandstand's own full size, as both pass through Forward and are shrunk
        // alike.
        foreach (var (x, y) in new[] { (-14f, 46f), (46f, -14f), (30f, 30f) }) i.Upright(x, y, 66, p => p.At(0, 0, 1.8f, () => Bulb(p, 0, 0, Lamp)));
    }

    private static void Bulb(Pen p, float x, float y, SKColor c)
    {
        p.Soft(x, y, 7, 7, Fade(c, 0.6f), 3);
        p.Dot(x, y, 2.6f, Light(c, 0.5f));
    }
}
