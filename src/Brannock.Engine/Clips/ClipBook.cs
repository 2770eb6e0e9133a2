using System.Collections.Concurrent;
using Newtonsoft.Json;

namespace Brannock.Engine;

internal enum ClipChannel { X, Y, Angle, Scale, Wide, Tall, Alpha }

/// <param name="Target">The name of a node below the player; "" is the player's own, "*" every direct child but "Shade".</param>
internal sealed record ClipTrack(string Target, ClipChannel Channel, float[] Keys);

/// <summary>Values that jump: a sprite's path, "true" or "false" for the active flag, a colour that is blended.</summary>
internal sealed record ClipSwap(string Target, string Member, Swaps Keys);

/// <summary>An authored animation of a piece of interface or of the world.</summary>
/// <param name="Even">Between two keys things move at one speed, as wheels do.</param>
/// <param name="Next">The state that follows at the end; without it the last moment stays.</param>
internal sealed record AuthoredClip(string Name, float Length, bool Loop, bool Even, string? Next, ClipTrack[] Tracks, ClipSwap[] Swaps, Swaps? Events);

/// <summary>Clips by name: "popup_in" is in clips/ui.json, "hero/unlock" in clips/hero.json.</summary>
public static class ClipBook
{
    private const string UsualFile = "ui";
    private static readonly ConcurrentDictionary<string, Dictionary<string, AuthoredClip>> s_files = new(StringComparer.Ordinal);

    internal static AuthoredClip? Find(string name)
    {
        var slash = name.LastIndexOf('/');
        var file = slash < 0 ? UsualFile : name[..slash];
        return s_files.GetOrAdd(file, Load).GetValueOrDefault(name[(slash + 1)..]);
    }

    /// <summary>Adds a file that did not come with the program, or replaces one.</summary>
    public static void Add(string file, string json) => s_files[file] = Read(file, json);

    private static Dictionary<string, AuthoredClip> Load(string file)
    {
        if (ContentFiles.FindText($"clips/{file}.json") is { } text) return Read(file, text);
        Log.Warning($"There are no clips \"{file}\"");
        return [];
    }

    private static Dictionary<string, AuthoredClip> Read(string file, string json) =>
        JsonConvert.DeserializeObject<Dictionary<string, Data>>(json)!.ToDictionary(static c => c.Key, c =>
        {
            var data = c.Value;
            return new AuthoredClip(file == UsualFile ? c.Key : $"{file}/{c.Key}", data.Length, data.Loop, data.Even, data.Next,
                [.. (data.Move ?? []).Select(m => Split(m.Key) is var (target, member) ? new ClipTrack(target, Enum.Parse<ClipChannel>(member, ignoreCase: true), m.Value) : null!)],
                [.. (data.Swap ?? []).Select(s => Split(s.Key) is var (target, member) ? new ClipSwap(target, Check(member), new(s.Value)) : null!)],
                data.Events is null ? null : new(data.Events));
        });

    private static (string Target, string Member) Split(string key) =>
        key.LastIndexOf('.') is var dot and >= 0 ? (key[..dot], key[(dot + 1)..]) : ("", key);

    private static string Check(string member) =>
        member is "sprite" or "active" or "color" ? member : throw new InvalidDataException($"A clip can't change \"{member}\"");

    private sealed record Data(float Length, bool Loop, bool Even, string? Next, Dictionary<string, float[]>? Move, Dictionary<string, object[]>? Swap, object[]? Events);
}
