using Newtonsoft.Json;

namespace Brannock.Engine;

public enum SoundAction { Play, Loop, Stop, Pause, Resume, Switch }

public enum SoundOrder { First, Random, Turn }

/// <summary>What happens when a name is posted.</summary>
/// <param name="Target">The event whose sounds a stop ends; without it all of the group.</param>
/// <param name="Pitch">Each play is retuned by up to this share.</param>
/// <param name="Gap">Seconds in which a further play is dropped.</param>
public sealed record SoundEvent(SoundAction Action, string Group, string[]? Files = null, SoundOrder Order = SoundOrder.First,
    float Volume = 1, float Pitch = 0, float Gap = 0, float Fade = 0, string? Target = null, string? Track = null);

/// <param name="Next">The track that takes over at the end.</param>
public sealed record SoundTrack(string File, bool Loop, string? Next = null);

public sealed record SoundBook(Dictionary<string, float> Groups, Dictionary<string, SoundTrack> Tracks, Dictionary<string, SoundEvent> Events)
{
    public static SoundBook Empty { get; } = new([], [], []);

    public static SoundBook Load()
    {
        if (ContentFiles.FindText("sounds/sounds.json") is { } text) return JsonConvert.DeserializeObject<SoundBook>(text) ?? Empty;
        Log.Warning("There are no sounds: sounds/sounds.json is missing");
        return Empty;
    }
}
