using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using Brannock.Atelier.Sound.Effects;
using Brannock.Atelier.Sound.Notation;

namespace Brannock.Atelier.Sound.Output;

/// <summary>sounds.json: what the game does when an event is posted.</summary>
internal sealed class SoundTable
{
    private static readonly JsonSerializerOptions Options = new()
    {
        WriteIndented = true,
        PropertyNamingPolicy = JsonNamingPolicy.CamelCase,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    /// <summary>Screens that come and go too often, or bring a sound of their own, open and close in silence.</summary>
    private static readonly string[] SilentScreens = ["ProcessingScreen", "NewCharacterScreen"];

    /// <summary>Volumes of the groups. The files are in balance already.</summary>
    public Dictionary<string, double> Groups { get; } = new() { ["effects"] = 1, ["ambience"] = 1, ["music"] = 1 };

    public SortedDictionary<string, Track> Tracks { get; } = new(StringComparer.Ordinal);

    public SortedDictionary<string, Event> Events { get; } = new(StringComparer.Ordinal);

    public static SoundTable Make(IEnumerable<Tune> tunes, IEnumerable<Effect> effects)
    {
        var table = new SoundTable();
        foreach (var tune in tunes)
        {
            table.Tracks[tune.Name] = new($"music/{tune.Name}.ogg", tune.Loops, tune.Next);
            table.Events[$"Switch_{tune.Name}"] = new("switch", "music") { Track = tune.Name, Fade = tune.Loops ? 0.5 : 0.1 };
        }
        table.Events["Play_overall_music"] = new("play", "music") { Fade = 0.2 };
        table.Events["Stop_overall_music"] = new("stop", "music") { Fade = 0.6 };
        table.Events["Pause_overall_music"] = new("pause", "music") { Fade = 0.2 };
        table.Events["Resume_overall_music"] = new("resume", "music") { Fade = 0.4 };

        table.Events["Play_environment"] = new("loop", "ambience") { Files = [$"ambience/{Harbour.Name}.ogg"], Fade = 1.5 };
        table.Events["Stop_environment"] = new("stop", "ambience") { Target = "Play_environment", Fade = 0.8 };

        foreach (var effect in effects)
        {
            table.Events[effect.Event] = new("play", "effects")
            {
                Files = [.. Enumerable.Range(0, effect.Variants).Select(take => $"effects/{effect.FileName(take)}")],
                Order = effect.Variants == 1 ? null : effect.InTurn ? "turn" : "random",
                Volume = 1,
                Pitch = effect.Spread,
                Gap = effect.Gap,
            };
        }
        table.Events["Stop_character_new"] = new("stop", "effects") { Target = "Play_character_new", Fade = 0.3 };
        foreach (var screen in SilentScreens)
            table.Events[$"Play_Show_{screen}"] = table.Events[$"Play_Hide_{screen}"] = new("play", "effects") { Files = [] };
        return table;
    }

    public void Write(string path) => File.WriteAllText(path, JsonSerializer.Serialize(this, Options) + "\n");

    /// <param name="Next">The track that follows when this one has played to its end.</param>
    internal sealed record Track(string File, bool Loop, string? Next);

    /// <param name="Action">play, loop, stop, pause, resume or switch.</param>
    internal sealed record Event(string Action, string Group)
    {
        /// <summary>One of them is played. None: the event is known and silent.</summary>
        public string[]? Files { get; init; }

        /// <summary>"random" never repeats a file at once; "turn" goes through them, and starts anew after ten quiet seconds.</summary>
        public string? Order { get; init; }

        public double? Volume { get; init; }

        /// <summary>0.02 retunes each play by up to 2 % up or down.</summary>
        public double? Pitch { get; init; }

        /// <summary>Seconds in which a second play is dropped.</summary>
        public double? Gap { get; init; }

        /// <summary>Seconds to fade in or out.</summary>
        public double? Fade { get; init; }

        public string? Track { get; init; }

        public string? Target { get; init; }
    }
}
