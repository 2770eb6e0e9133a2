/*
 * Checks that the names written in clips, maps and motions lead to sprites and joints that exist.
 * The clip test joins three sources: the clip book from the assets, the rigs from the build and
 * the names in Drawn. The skins of a rig give sprite names, or stems to be completed with states,
 * and its joints give the names that clips may move. The checks subtract the known names from the
 * wanted ones and expect nothing to remain.
 */
using System.Text.Json;
using Brannock.Atelier.Art;

namespace Brannock.Atelier.Tests;

/// <summary>Clips, maps and motions are written by hand or apart from the sprites that they name.</summary>
public class FigureTests
{
    private static readonly JsonElement Rigs = Drawn.Read<JsonElement>("rigs.json");

    [Theory, InlineData("neighbours", "cast.json"), InlineData("clouds", "clouds.json")]
    public void Every_clip_finds_its_joints_and_sprites(string kind, string file)
    {
        var book = JsonDocument.Parse(File.ReadAllText(Repository.Asset("clips/" + file))).RootElement;
        var clips = book.GetProperty("clips").EnumerateObject().Select(c => c.Value).ToList();
        var faces = book.GetProperty("faces").EnumerateObject().ToList();
        // Pairs each swapped slot with each name put into it. Clips without a swap and values that
        // aren't strings are passed over.
        var swaps = clips.Where(c => c.TryGetProperty("swap", out _)).SelectMany(c => c.GetProperty("swap").EnumerateObject())
            .SelectMany(s =>
                s.Value.EnumerateArray().Where(v => v.ValueKind == JsonValueKind.String).Select(v => (Slot: s.Name, Name: v.GetString()!))).ToList();
        Assert.Empty(swaps.Where(s => s.Slot == "face").Select(s => s.Name).Except(faces.Select(f => f.Name)));

        // Eyes and mouth take their states from the faces and from clips that swap them directly;
        // any other joint has just the two fixed states.
        string[] States(string joint) => joint switch
        {
            "eyes" or "mouth" =>
                [.. faces.Select(f => f.Value.GetProperty(joint).GetString()!), .. swaps.Where(s => s.Slot == joint).Select(s => s.Name)],
            _ => ["dull", "bright"],
        };
        var skins = Rigs.GetProperty(kind).EnumerateObject().SelectMany(f => Skins(f.Value)).ToList();
        // A skin value that ends in _ is a stem: on a joint other than eyes or mouth, hat_ becomes
        // hat_dull and hat_bright. Any other value is a full name already.
        var wanted =
            skins.SelectMany(s => s.EnumerateObject()).SelectMany(j => j.Value.GetString() is [.. var start, '_']
            ? States(j.Name).Select(state => $"{start}_{state}") : [j.Value.GetString()!])
            .Concat(swaps.Where(s => s.Slot is "item" or "mark").Select(s => $"{s.Slot}_{s.Name}"));
        // Without skins the next check could pass with hardly anything to look up.
        Assert.NotEmpty(skins);
        Assert.Empty(wanted.Distinct().Except(Drawn.Names));

        var joints = Rigs.GetProperty(kind).EnumerateObject().SelectMany(f => Joints(f.Value)).ToHashSet();
        // The joint is the part of a move's name before the first dot. It need only exist in one
        // figure of the kind, since the joints of all figures are pooled.
        Assert.Empty(clips.SelectMany(c => c.GetProperty("move").EnumerateObject()).Select(m => m.Name.Split('.')[0]).Distinct().Except(joints));
    }

    [Theory, InlineData("town", "town/"), InlineData("lantern_night", "night/"), InlineData("harbour", "town/"), InlineData("harbour", "night/")]
    public void Every_map_is_built_of_sprites(string map, string set)
    {
        var town = TownMap.Load(map);
        Assert.NotEmpty(town.Ground);
        // Ground names are looked up with _0 added, things as they stand. The harbour map must
        // find its sprites in both sets.
        Assert.Empty(town.Ground.Select(s => $"{set}{s.Name}_0").Concat(town.Things.Select(s => set + s.Name)).Distinct().Except(Drawn.Names));
    }

    [Fact]
    public void Whatever_moves_on_a_business_is_a_sprite()
    {
        var motions = Drawn.Read<Dictionary<string, JsonElement[]>>("motions.json");
        // One entry is expected for each stage of each business. The keys are sprite names
        // themselves, so the next check appends them to the moving parts.
        Assert.Equal(Business.All.Length * Business.Stages, motions.Count);
        Assert.Empty(motions.SelectMany(m => m.Value.Select(part => part.GetProperty("sprite").GetString()!).Append(m.Key)).Except(Drawn.Names));
    }

    /// <summary>
    /// A figure has either several skins, each with a front and a turned view, or a single one.
    /// </summary>
    private static IEnumerable<JsonElement> Skins(JsonElement figure) => figure.TryGetProperty("skins", out var skins)
        ? skins.EnumerateObject().SelectMany(s => new[] { s.Value.GetProperty("front"), s.Value.GetProperty("turned") })
            : [figure.GetProperty("skin")];

    /// <summary>
    /// A figure that has a front view is read through that view alone.
    /// </summary>
    private static IEnumerable<string> Joints(JsonElement figure) =>
        (figure.TryGetProperty("front", out var front) ? front : figure.GetProperty("joints")).EnumerateArray().Select(j =>
        j.GetProperty("name").GetString()!);
}
