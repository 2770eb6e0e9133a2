/*
 * Builds the table of movable figures from art/rigs.json and the two clip sets, once, when a name
 * is first looked up. Load makes a front and a turned rig for each neighbour and one rig for each
 * cloud, and Dress matches the sprites of a skin to the joints.
 */
using Newtonsoft.Json;

namespace Brannock.Engine;

/// <summary>Everybody who can move, by name: the neighbours and the clouds.</summary>
internal static class Characters
{
    /// <summary>
    /// Threads that come at the same time may each run Load, and the first result is kept by all. A
    /// failure is not kept, so the next lookup tries again.
    /// </summary>
    private static readonly Lazy<Dictionary<string, Character>> s_all = new(Load, LazyThreadSafetyMode.PublicationOnly);

    public static Character? Find(string name) => s_all.Value.GetValueOrDefault(name);

    private static Dictionary<string, Character> Load()
    {
        var all = new Dictionary<string, Character>(StringComparer.OrdinalIgnoreCase);
        if (ContentFiles.FindText("art/rigs.json") is not { } text)
        {
            Log.Warning("There are no figures: art/rigs.json is missing");
            return all;
        }
        var book = JsonConvert.DeserializeObject<Book>(text)!;
        var (cast, clouds) = (FigureClips.Load("cast"), FigureClips.Load("clouds"));
        foreach (var (name, n) in book.Neighbours)
        {
            var (front, turned) = (new Rig(n.Front), new Rig(n.Turned));
            var skins = n.Skins.ToDictionary(static s => s.Key, s => new Skin(Dress(front, s.Value.Front), Dress(turned, s.Value.Turned)), StringComparer.OrdinalIgnoreCase);
            all.Add(name, new(front, turned, skins, cast, new(150, 200)));
        }
        foreach (var (name, c) in book.Clouds)
        {
            var rig = new Rig(c.Joints);
            var skin = Dress(rig, c.Skin);
            // A cloud uses one rig and one skin for both sides, under the name that Figure falls
            // back to. A neighbour of the same name keeps its place.
            all.TryAdd(name, new(rig, rig, new(StringComparer.OrdinalIgnoreCase) { ["standard"] = new(skin, skin) }, clouds, new(700, 500), c.Sulk, c.Reach));
        }
        return all;
    }

    /// <summary>
    /// The result runs parallel to the rig's joints, so an index fits both. Null leaves a joint
    /// undrawn, and a name that ends in "_" gets the current state of the pose added by Figure.
    /// </summary>
    private static string?[] Dress(Rig rig, Dictionary<string, string> sprites) => [.. rig.Joints.Select(j => sprites.GetValueOrDefault(j.Name) ?? j.Name switch
    {
        "item_left" or "item_right" => "item_",
        "mark" => "mark_",
        _ => null,
    })];

    private sealed record Book(Dictionary<string, Neighbour> Neighbours, Dictionary<string, Cloud> Clouds);
    private sealed record Neighbour(Rig.JointData[] Front, Rig.JointData[] Turned, Dictionary<string, Sides> Skins);
    private sealed record Sides(Dictionary<string, string> Front, Dictionary<string, string> Turned);
    private sealed record Cloud(string Sulk, float Reach, Rig.JointData[] Joints, Dictionary<string, string> Skin);
}
