using System.Collections.Concurrent;
using System.Text.Json;

namespace Brannock.Atelier.Art;

/// <summary>Every sprite by name.</summary>
internal static partial class Sprites
{
    /// <summary>Each set has an index. The game fetches it as one package.</summary>
    private static readonly (string Name, Func<IEnumerable<Sprite>> Members)[] Sets =
        [("kit", Kit), ("town", Town), ("night", LanternNight), ("businesses", Businesses), ("cast", Cast), ("story", Story)];

    private static readonly JsonSerializerOptions Readable = new(JsonSerializerDefaults.Web) { WriteIndented = true };

    private static readonly Lazy<Dictionary<string, Sprite>> Known = new(() =>
        Sets.SelectMany(s => s.Members()).Concat(Pictures()).ToDictionary(s => s.Name));
    private static readonly ConcurrentDictionary<string, Lazy<Baked>> Done = [];

    /// <summary>A sprite at design size, baked once.</summary>
    public static Baked Find(string name) => Done.GetOrAdd(name, n => new(() => Known.Value[n].Bake())).Value;

    /// <summary>Writes all that the game loads.</summary>
    public static void Save(string folder)
    {
        Directory.CreateDirectory(folder);
        foreach (var (name, members) in Sets) Atlas.Pack(folder, name, members().AsParallel().Select(s => s.Bake()).ToList());
        Atlas.SaveEach(folder, Pictures());
        Logo.SaveIcons(folder);
        Motions(Path.Combine(folder, "motions.json"));
        Rigs(Path.Combine(folder, "rigs.json"));
    }
}
