/*
 * Supplies the sprites of the businesses, the town and the night, and writes the movement data
 * that belongs to the businesses. The set methods only pair names with drawing actions; the table
 * of sets calls them, and baking runs the drawings. Names become dictionary keys, so they must be
 * unique across all sets. Town and night share the name after the prefix, so that one can take the
 * place of the other. Motions repeats the part names of OnLot and allows for its mirroring, so the
 * two must change together.
 */
using System.Text.Json;

namespace Brannock.Atelier.Art;

/// <summary>The ground, the businesses and everything between them, at 100 pixels a world unit. An event loads the night instead of the town.</summary>
internal static partial class Sprites
{
    private static IEnumerable<Sprite> Businesses() =>
    [
        .. Business.All.SelectMany(b => Enumerable.Range(0, Business.Stages).SelectMany(s => OnLot(b, s))),
        .. OnLot(Business.Unknown, 0), .. BusinessCards(), .. Collectors(),
    ];

    /// <summary>
    /// Each part gets a sprite of its own, named after the business sprite and the part, so that it
    /// can move by itself. All of them are turned, which is why Motions flips some of its values.
    /// </summary>
    private static IEnumerable<Sprite> OnLot(Business b, int stage) =>
        [Large(b.Sprite(stage), p => b.DrawStill(p, stage), true),
            .. b.Parts(stage).Select(part => Large($"{b.Sprite(stage)}_{part.Name}", part.Draw, true))];

    private static IEnumerable<Sprite> BusinessCards()
    {
        foreach (var b in Business.All)
        {
            string card = "generator_card_" + b.Word;
            yield return Fitted("Sprites/Currencies/" + card, 252, 274, p => b.Draw(p, 1));
            yield return Icon("Sprites/CurrencyIcons/" + card, 160, p => p.At(0, 0, 1.2f, () => b.Emblem(p)));
            yield return Icon($"Sprites/UI/TechTree/NodeIcons/generator_node_{card}_icon", 96, p => p.At(0, 0, 1.2f, () => b.Emblem(p)));
        }
    }

    private static IEnumerable<Sprite> Collectors()
    {
        foreach (var (name, draw) in Harbour.Collectors)
        {
            yield return Large("Sprites/Avatars/collector_" + name, p => draw(new Iso(p), true));
            yield return Large($"Sprites/Avatars/collector_{name}.disabled", p => draw(new Iso(p), false));
            yield return Fitted("Sprites/CurrencyIcons/collector_" + name, 160, 160, p => draw(new Iso(p), true));
            yield return Fitted("Sprites/Currencies/collector_" + name, 252, 274, p => draw(new Iso(p), true));
        }
    }

    /// <summary>As large as its box allows, in the middle.</summary>
    private static Sprite Fitted(string name, float w, float h, Action<Pen> draw)
    {
        // Measuring already runs the drawing when the sprite is created, so it must come out the
        // same each time. The smaller ratio keeps the proportions: 100 x 200 in a box of 252 x 274
        // gets min(2.52, 1.37) = 1.37 and becomes 137 x 274.
        var room = Sprite.Measure(draw);
        float fit = Math.Min(w / room.Width, h / room.Height);
        return new(name, p => p.At(-room.MidX * fit, -room.MidY * fit, fit, () => draw(p)), Box: new(-w / 2, -h / 2, w / 2, h / 2));
    }

    private static IEnumerable<Sprite> Town() =>
    [
        .. Pieces().Select(g => Large($"town/{g.Name}", g.Draw)),
        .. Scenery.All.Select(s => Large($"town/{s.Name}", p => Scenery.Draw(p, s))),
        .. Harbour.Afloat.Select(s => Large($"town/{s.Name}", p => Harbour.DrawAfloat(p, s))),
    ];

    private static IEnumerable<Sprite> LanternNight() =>
    [
        .. Pieces().Select(g => Large($"night/{g.Name}", p => Night.Dim(p, () => g.Draw(p)))),
        .. Scenery.All.Select(s => Large($"night/{s.Name}", p => Scenery.DrawAtNight(p, s))),
        .. Harbour.Afloat.Select(s => Large($"night/{s.Name}", p => Night.Dim(p, () => Harbour.DrawAfloat(p, s)))),
        Large("night/pool", Night.Pool),
    ];

    /// <summary>
    /// A ground with 3 variants gives the names _0 to _2. The cast is needed because a bare lambda
    /// in a tuple has no type to infer.
    /// </summary>
    private static IEnumerable<(string Name, Action<Pen> Draw)> Pieces() =>
        Ground.All.SelectMany(g => Enumerable.Range(0, g.Variants).Select(v => ($"{g.Name}_{v}", (Action<Pen>)(p => Ground.Draw(p, g.Name, v)))));

    // houses are drawn with their front to the lower left; on the left half of the map it faces the main street
    private static Sprite Large(string name, Action<Pen> draw, bool turned = false) =>
        new(name, p => p.At(0, 0, Plot.Full, () => draw(p), 0, turned));

    /// <summary>Which sprites move on each business, where their pivots lie and how they move while it produces and when it is collected.</summary>
    public static void Motions(string path)
    {
        // Pivots are scaled by Plot.Full like the sprites themselves; x changes sign because Large
        // mirrors these sprites, y does not.
        var all =
            Business.All.SelectMany(b =>
            Enumerable.Range(0, Business.Stages).Select(s => (Name: b.Sprite(s), Parts: b.Parts(s)))).ToDictionary(b => b.Name,
            b =>
                b.Parts.Select(m =>
                new
                {
                    sprite = $"{b.Name}_{m.Name}", x = MathF.Round(-m.X * Plot.Full), y = MathF.Round(m.Y * Plot.Full), behind = m.Behind,
                    produce = Turned(m.Produce), collect = Turned(m.Collect)
                }));
        File.WriteAllText(path, JsonSerializer.Serialize(all, Readable));

        // In a mirrored sprite turns and creeping run the other way, so they change sign. Turns
        // and pulses are no distances and stay unscaled; the rest becomes whole pixels.
        static object Turned(Motion m) =>
            new
            {
                kind = m.Kind, by = m.Kind switch
                {
                    "swing" or "spin" => -m.By,
                    "creep" => MathF.Round(-m.By * Plot.Full),
                    "pulse" => m.By,
                    _ => MathF.Round(m.By * Plot.Full)
                }, seconds = m.Seconds
            };
    }
}
