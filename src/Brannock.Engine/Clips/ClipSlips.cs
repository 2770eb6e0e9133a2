/*
 * Checks parsed clip files in two passes and pairs each slip with the token where it stands, so
 * that a caller can point to the place. Find looks at form alone: fields, lengths, channels and
 * key lists. FindLost looks names up among clips, nodes, pictures and component methods, and
 * passes silently over values of the wrong shape. Both are lazy: the checks run only as the caller
 * goes through the results.
 */
using Newtonsoft.Json.Linq;

namespace Brannock.Engine;

/// <summary>Finds what somebody has written wrongly in a file of clips. Who plays them would pass it over, or stumble.</summary>
public static class ClipSlips
{
    private static readonly string[] s_fields = ["length", "loop", "next", "move", "swap", "events"];

    public static IEnumerable<(JToken At, string Fault)> Find(JObject file)
    {
        // Figures have faces, too
        var isCast = file["faces"] is not null;
        // A clip of figures may say "turned" where others say "even", and its tracks are held
        // against other names.
        string[] fields = [.. s_fields, isCast ? "turned" : "even"], swaps = isCast ? ["face", "eyes", "mouth", "item", "mark"] : ["sprite", "active", "color"],
            moves = isCast ? Enum.GetNames<JointChannel>() : Enum.GetNames<ClipChannel>();
        // Figures keep their clips under "clips"; in other files each top-level property is a
        // clip.
        foreach (var clip in (isCast ? file["clips"] as JObject ?? [] : file).Properties())
        {
            if (clip.Value is not JObject parts)
            {
                yield return (clip, $"\"{clip.Name}\" is no clip, in {{ }}");
                continue;
            }
            // This chain yields one fault at most, so an unknown field hides a missing or negative
            // length until it is corrected.
            if (parts.Properties().FirstOrDefault(part => !fields.Contains(part.Name)) is { } unknown)
                yield return (unknown, $"a clip knows no \"{unknown.Name}\", only {string.Join(", ", fields)}");
            else if (parts["length"] is not { Type: JTokenType.Integer or JTokenType.Float } length || (double)length < 0)
                yield return (parts.Property("length") ?? clip, $"\"{clip.Name}\" needs a length in seconds");
            if (parts.Property("loop") is { Value.Type: not JTokenType.Boolean } loop) yield return (loop, $"loop is true or false, not {loop.Value}");
            foreach (var part in parts.Properties())
                if (part.Name == "events" && FindFault(part.Value, JTokenType.String) is { } fault) yield return (part, fault);
                else if (part.Name is "move" or "swap" && part.Value is not JObject) yield return (part, $"what clips {part.Name} stands in {{ }}");
                else if (part.Name is "move" or "swap")
                    foreach (var track in ((JObject)part.Value).Properties())
                    {
                        var known = part.Name == "move" ? moves : swaps;
                        // What follows the last dot is the channel or member: "icon.alpha" gives
                        // "alpha". Without a dot LastIndexOf returns -1, and the whole name is
                        // taken.
                        if (!known.Contains(track.Name[(track.Name.LastIndexOf('.') + 1)..], StringComparer.OrdinalIgnoreCase))
                            yield return (track, $"a clip can't {part.Name} \"{track.Name}\", only {string.Join(", ", known).ToLowerInvariant()}");
                        else if (FindFault(track.Value, part.Name == "move" ? JTokenType.Float : JTokenType.String) is { } slip)
                            yield return (track, $"\"{track.Name}\" {slip}");
                    }
        }
    }

    /// <summary>What clips name and is nowhere: other clips, nodes, pictures, and methods to call.</summary>
    /// <param name="clips">The names of all.</param>
    /// <param name="nodes">The names in layouts.</param>
    public static IEnumerable<(JToken At, string Fault)> FindLost(JObject file, IReadOnlySet<string> clips, IReadOnlySet<string> nodes, Sprites sprites)
    {
        if (file["faces"] is not null) yield break;
        // What precedes the last dot is the node. "alpha" alone leaves "", the player's own node,
        // and "*" stands for its children, so neither is looked up.
        foreach (var track in file.Properties().SelectMany(static clip => clip.Value.OfType<JProperty>()).SelectMany(static part => part.Value.OfType<JProperty>()))
            if (track.Name[..Math.Max(track.Name.LastIndexOf('.'), 0)] is { Length: > 0 } node and not "*" && !nodes.Contains(node))
                yield return (track, $"no layout has a \"{node}\"");
        foreach (var part in file.Descendants().OfType<JProperty>())
            foreach (var name in part.Value is JArray list ? list : Enumerable.Repeat(part.Value, 1))
            {
                // Key lists mix times and names. The times are numbers and drop out here, as do
                // null and empty names.
                if (name.Type != JTokenType.String || (string)name! is not { Length: > 0 } text) continue;
                if (part.Name == "next" && !clips.Contains(text)) yield return (name, $"there is no clip \"{text}\"");
                else if (part.Name.EndsWith(".sprite", StringComparison.Ordinal) && sprites.Find(text) is null)
                    yield return (name, $"there is no picture \"{text}\"");
                else if (part.Name == "events" && !ComponentTypes.Any(type => type.GetMethod(text, ClipPlayer.AnyMethod, []) is not null))
                    yield return (name, $"no component has a method {text}()");
            }
    }

    private static string? FindFault(JToken keys, JTokenType kind)
    {
        if (keys is not JArray { Count: > 0 } list || list.Count % 2 != 0) return "needs times and values in turn";
        var last = double.MinValue;
        for (var i = 0; i < list.Count; i += 2)
        {
            if (!IsNumber(list[i])) return $"has {list[i]} where a time should stand";
            // Read from the left: whether a number is wanted is compared with whether there is
            // one. Kind String therefore refuses only numbers; true or null passes.
            if (kind == JTokenType.Float != IsNumber(list[i + 1])) return $"has {list[i + 1]} where a value should stand";
            // Equal times pass: [0, 1, 0.5, 2, 0.5, 3] is accepted, while [0.5, 1, 0.2, 2] is
            // refused at 0.2.
            if ((double)list[i] < last) return $"goes back in time, to {list[i]}";
            last = (double)list[i];
        }
        return null;

        static bool IsNumber(JToken value) => value.Type is JTokenType.Integer or JTokenType.Float;
    }
}
