/*
 * Reads the faces and clips of one kind of figure from a JSON file and readies them for posing.
 * Load parses the file into private records, from which the constructor builds one FigureClip per
 * named entry. A clip keeps its joint movement under text keys and turns them into indexed tracks
 * when a rig first asks through TracksFor. Things that change in steps, such as faces and held
 * items, become Swaps, or null where the clip leaves them out.
 */
using System.Collections.Concurrent;
using Newtonsoft.Json;

namespace Brannock.Engine;

/// <summary>Brows hold the lift and the angle of the left one, then of the right one.</summary>
internal sealed record Face(string Eyes, string Mouth, float[] Brows);

internal enum JointChannel { X, Y, Angle, Scale, Wide, Tall, Over }

/// <summary>
/// Joint is an index into the joints of one rig, so a track must not be used with another rig.
/// </summary>
internal readonly record struct JointTrack(int Joint, JointChannel Channel, float[] Keys);

/// <summary>What a figure does for a while: moving joints, changing faces and things in its hands, texts to tell on the way.</summary>
internal sealed class FigureClip
{
    /// <summary>
    /// Front and turned rigs number their joints differently, hence one set of tracks per rig. Two
    /// threads may both build a set; the contents are equal and the later one stays.
    /// </summary>
    private readonly ConcurrentDictionary<Rig, JointTrack[]> _tracks = [];
    private readonly Dictionary<string, float[]> _move;

    public FigureClip(string name, float length, bool loop, bool turned, Dictionary<string, float[]>? move, Dictionary<string, object[]>? swap, object[]? events)
    {
        (Name, Length, Loop, Turned, _move) = (name, length, loop, turned, move ?? []);
        Swaps? Slot(string slot) => swap?.GetValueOrDefault(slot) is { } keys ? new(keys) : null;
        (Face, Eyes, Mouth, Item, Mark) = (Slot("face"), Slot("eyes"), Slot("mouth"), Slot("item"), Slot("mark"));
        Events = events is null ? null : new(events);
    }

    public string Name { get; }
    public float Length { get; }
    public bool Loop { get; }
    public bool Turned { get; }
    public Swaps? Face { get; }
    public Swaps? Eyes { get; }
    public Swaps? Mouth { get; }
    public Swaps? Item { get; }
    public Swaps? Mark { get; }
    public Swaps? Events { get; }

    public JointTrack[] TracksFor(Rig rig) => _tracks.TryGetValue(rig, out var tracks) ? tracks : _tracks[rig] = MakeTracks(rig);

    /// <summary>
    /// The last dot splits the key, so "arm.left.x" gives the joint "arm.left" and the channel X.
    /// Joints that the rig lacks are dropped, while an unknown channel on a known joint throws.
    /// </summary>
    private JointTrack[] MakeTracks(Rig rig) =>
        [.. from m in _move
            let dot = m.Key.LastIndexOf('.')
            let joint = rig.Find(m.Key[..dot])
            where joint >= 0
            select new JointTrack(joint, Enum.Parse<JointChannel>(m.Key[(dot + 1)..], ignoreCase: true), m.Value)];
}

/// <summary>The faces and clips that all figures of a kind share.</summary>
internal sealed class FigureClips
{
    public Dictionary<string, Face> Faces { get; }
    public Face UsualFace { get; }
    public Dictionary<string, FigureClip> Clips { get; }

    private FigureClips(Book book)
    {
        Faces = book.Faces;
        // Throws when the file lists no faces, because poses fall back on this one.
        UsualFace = Faces.Values.First();
        Clips = book.Clips.ToDictionary(static c => c.Key, static c =>
            new FigureClip(c.Key, c.Value.Length, c.Value.Loop, c.Value.Turned, c.Value.Move, c.Value.Swap, c.Value.Events));
    }

    public static FigureClips Load(string name) =>
        new(JsonConvert.DeserializeObject<Book>(ContentFiles.ReadText($"clips/{name}.json"))!);

    private sealed record Book(Dictionary<string, Face> Faces, Dictionary<string, Clip> Clips);

    private sealed record Clip(float Length, bool Loop, bool Turned, Dictionary<string, float[]>? Move, Dictionary<string, object[]>? Swap, object[]? Events);
}
