using System.Text.Json;

namespace Brannock.Atelier.Art;

/// <summary>What a clip adds to the rest position of a joint; scales multiply it.</summary>
internal readonly record struct Offset(float X, float Y, float Angle, float ScaleX, float ScaleY, bool Over);

/// <summary>A figure at one moment: its face, what it holds and how every joint has moved.</summary>
internal sealed record Moment(bool Turned, string Eyes, string Mouth, string Held, string Mark, Func<string, Offset> Joint)
{
    public Offset this[string joint] => Joint(joint);
}

/// <summary>A moment of a clip, for pictures. A face given here replaces the clip's own; most clips can also be played turned.</summary>
internal readonly record struct Pose(string Clip, float Time = 0, string? Face = null, bool Turned = false)
{
    public static readonly Pose Stand = new("neutral"), Wave = new("wave", 0.5f), Talk = new("talk", 0.3f),
        Cheer = new("cheer", 0.4f), Think = new("think", 1);

    /// <summary>How somebody stands who looks like that.</summary>
    public static Pose Of(string face) => face switch
    {
        "happy" => new("talk", 0.4f, face),
        "laughing" => new("happy", 0.55f, face),
        "surprised" => new("happy", 0, face),
        "thinking" => new("think", 0.4f, face),
        _ => new("neutral", 0, face),
    };

    public Moment Now => Clips.Cast.At(this);
}

/// <summary>Clips and faces that all figures of a kind share, read from clips/; the game plays the same files.</summary>
internal sealed class Clips(string file)
{
    public static readonly Clips Cast = new("cast.json"), Clouds = new("clouds.json");

    /// <summary>Brows hold the lift and the angle of the left one, then of the right one.</summary>
    private sealed record Face(string Eyes, string Mouth, float[] Brows);

    /// <summary>
    /// Move: "joint.channel" to times and values in turn, eased between them; channels are x, y, angle, scale, wide, tall and over.
    /// Swap: times and names, each valid until the next; slots are face, eyes, mouth, item and mark.
    /// </summary>
    private sealed record Clip(float Length, bool Loop, bool Turned, Dictionary<string, float[]> Move, Dictionary<string, JsonElement[]>? Swap);

    private sealed record Book(Dictionary<string, Face> Faces, Dictionary<string, Clip> Clips);

    private readonly Book _all = JsonSerializer.Deserialize<Book>(File.ReadAllText(Repository.Asset("clips/" + file)), JsonSerializerOptions.Web)!;

    public IEnumerable<string> Names => _all.Clips.Keys;
    public IEnumerable<string> Faces => _all.Faces.Keys;
    public float Length(string clip) => _all.Clips[clip].Length;

    public Moment At(Pose pose)
    {
        var clip = _all.Clips[pose.Clip];
        string? swap(string slot)
        {
            string? found = null;
            if (clip.Swap != null && clip.Swap.TryGetValue(slot, out var keys))
                for (int k = 0; k < keys.Length && keys[k].GetSingle() <= pose.Time + 0.001f; k += 2) found = keys[k + 1].GetString();
            return found;
        }
        var face = _all.Faces[pose.Face ?? swap("face") ?? _all.Faces.Keys.First()];
        string own(string slot, string usual) => (pose.Face == null ? swap(slot) : null) ?? usual;
        return new(clip.Turned || pose.Turned, own("eyes", face.Eyes), own("mouth", face.Mouth), swap("item") ?? "", swap("mark") ?? "", joint =>
        {
            float key(string channel, float rest) => clip.Move.TryGetValue($"{joint}.{channel}", out var keys) ? Between(keys, pose.Time) : rest;
            int brow = joint switch { "brow_left" => 0, "brow_right" => 2, _ => -1 };
            float size = key("scale", joint is "puddle" or "splash" ? 0 : 1); // water is there only while a clip asks for it
            return new(key("x", 0), key("y", 0) + (brow < 0 ? 0 : face.Brows[brow]), key("angle", 0) + (brow < 0 ? 0 : face.Brows[brow + 1]),
                size * key("wide", 1), size * key("tall", 1), key("over", 0) > 0.5f);
        });
    }

    private static float Between(float[] keys, float time)
    {
        int next = 0;
        while (next < keys.Length && keys[next] <= time) next += 2;
        if (next == 0) return keys[1];
        if (next >= keys.Length) return keys[^1];
        float t = (time - keys[next - 2]) / (keys[next] - keys[next - 2]);
        return keys[next - 1] + (keys[next + 1] - keys[next - 1]) * t * t * (3 - 2 * t);
    }
}
