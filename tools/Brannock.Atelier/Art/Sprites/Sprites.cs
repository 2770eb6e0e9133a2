using System.Collections.Concurrent;
using System.Text.Json;

namespace Brannock.Atelier.Art;

/// <summary>Every sprite by name.</summary>
internal static partial class Sprites
{
    /// <summary>Each set has an index. What is shown together makes a group with pages of its own, so that few need to be decoded.</summary>
    private static readonly (string Name, Func<IEnumerable<IEnumerable<Sprite>>> Groups)[] Sets =
        [("kit", Kit), ("town", Town), ("night", LanternNight), ("businesses", Businesses), ("cast", Cast), ("story", Story)];

    private static readonly JsonSerializerOptions Readable = new(JsonSerializerDefaults.Web) { WriteIndented = true };

    private static readonly Lazy<Dictionary<string, Sprite>> Known = new(() =>
        Sets.SelectMany(s => s.Groups()).Append(Pictures()).SelectMany(g => g).ToDictionary(s => s.Name));
    private static readonly ConcurrentDictionary<string, Lazy<Baked>> Done = [];

    /// <summary>A sprite at design size, baked once.</summary>
    public static Baked Find(string name) => Done.GetOrAdd(name, n => new(() => Known.Value[n].Bake())).Value;

    /// <summary>Writes all that the game loads.</summary>
    public static void Save(string folder)
    {
        Directory.CreateDirectory(folder);
        foreach (var (name, groups) in Sets)
        {
            var baked = groups().SelectMany((g, k) => g.Select(s => (Group: k, Sprite: s))).AsParallel().Select(s => (s.Group, Baked: s.Sprite.Bake()));
            Atlas.Pack(folder, name, baked.ToLookup(b => b.Group, b => b.Baked).OrderBy(g => g.Key).Select(g => g.ToList()));
        }
        Atlas.SaveEach(folder, Pictures());
        Logo.SaveIcons(folder);
        Motions(Path.Combine(folder, "motions.json"));
        Rigs(Path.Combine(folder, "rigs.json"));
    }
}
