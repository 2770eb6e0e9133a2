using System.Collections.Concurrent;
using System.Text.Json;

namespace Brannock.Atelier.Art;

/// <summary>Every sprite by name.</summary>
static partial class Sprites
{
    /// <summary>What the game loads together makes one set of pages.</summary>
    public static readonly (string Name, Func<IEnumerable<Sprite>> All)[] Sets =
        [("kit", Kit), ("town", Town), ("night", LanternNight), ("businesses", Businesses), ("cast", Cast), ("story", Story)];

    static readonly JsonSerializerOptions Readable = new(JsonSerializerDefaults.Web) { WriteIndented = true };

    static readonly Lazy<Dictionary<string, Sprite>> Known = new(() => Sets.SelectMany(s => s.All()).Concat(Pictures()).ToDictionary(s => s.Name));
    static readonly Lazy<ILookup<string, string>> Short = new(() => Known.Value.Keys.ToLookup(n => n.Split('/')[^1]));
    static readonly ConcurrentDictionary<string, Lazy<Baked>> Done = [];

    /// <summary>The full name of a sprite; the last parts of its path are enough.</summary>
    public static string Name(string end) => Known.Value.ContainsKey(end) ? end :
        Short.Value[end.Split('/')[^1]].FirstOrDefault(n => n.EndsWith('/' + end)) ?? throw new ArgumentException("No sprite " + end);

    /// <summary>A sprite at design size, baked once.</summary>
    public static Baked Find(string name) => Done.GetOrAdd(name, n => new(() => Known.Value[n].Bake())).Value;

    /// <summary>Writes all that the game loads.</summary>
    public static void Save(string folder)
    {
        Directory.CreateDirectory(folder);
        foreach (var (name, all) in Sets)
            Atlas.Pack(folder, name, all().AsParallel().Select(s => s.Bake()).ToList());
        Atlas.SaveEach(folder, Pictures());
        Logo.SaveIcons(folder);
        Motions(Path.Combine(folder, "motions.json"));
        Rigs(Path.Combine(folder, "rigs.json"));
    }
}
