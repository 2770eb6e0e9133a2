/*
 * Checks volumes, mutes, the music of scenes, the sounds of screens and explosions, and that each
 * sound name asked for exists. The house is created but not started, because the tests open it in
 * different ways and the last one needs only the files on disk. Where events matter, a test hooks
 * _posted to Sounds.Posted and compares the names in the order they were sent. Sounds.Music and
 * Sounds.Effects are read as volumes, 0 for silence and 1 for full.
 */
using System.Text.RegularExpressions;
using Autofac;
using Brannock.App;
using Brannock.Engine;
using Brannock.Tests.App;
using Brannock.Ui;
using Newtonsoft.Json.Linq;

namespace Brannock.Tests.Ui;

public sealed partial class AudioTests : IDisposable
{
    private readonly GameHouse _house = new();
    private readonly List<string> _posted = [];

    public void Dispose() => _house.Dispose();

    private AudioManager Audio => _house.Get<AudioManager>();
    private Sounds Sounds => _house.Get<Sounds>();

    [Fact]
    public void A_silence_for_a_while_leaves_the_players_settings_alone()
    {
        _house.Start();
        // The player's own mute is set before the temporary one, so that lifting the latter can be
        // told apart: music returns to 1 while effects stay at 0.
        Audio.SFXMute = true;

        Audio.MuteMusic();
        Audio.MuteEffects();
        _house.Run(1);
        // The music is silent, yet the stored preference still says it is not muted.
        Assert.Equal((0, false), (Sounds.Music, _house.Preferences.GetBool(AudioManager.MUTED_MUSIC_KEY)));

        Audio.UnmuteMusic();
        Audio.UnmuteEffects();
        _house.Run(1);
        Assert.Equal((1, 0), (Sounds.Music, Sounds.Effects));
    }

    [Fact]
    public void One_background_music_outlives_the_scenes_and_sets_their_states()
    {
        const string opening = "Play_ui_arrow", state = "Switch_music_bossfight";
        _house.Open();
        _house.RunTo(SceneNames.LOADING);
        Sounds.Posted += _posted.Add;
        // Both are put into the loading scene. The first must survive the change to the town, and
        // the second must give way to it.
        var (first, second) = (Bring(), Bring());

        _house.WaitForTown();

        Assert.Equal((true, false), (first.IsAlive, second.IsAlive));
        // Other sounds of the town are filtered out; what is left shows that the opening was
        // posted once, not once per component, and before the state.
        Assert.Equal([opening, state], _posted.Where(static name => name is opening or state));

        BackgroundMusic Bring() =>
            _house.Game.Loop.Scenes.Current!.Root.AddChild("Music").Add(new BackgroundMusic { AudioBankEvent = opening, Game = state });
    }

    [Fact]
    public void The_town_has_its_music_screens_their_sounds_and_no_other_scene_any()
    {
        _house.IsQuiet = true;
        _house.Open();
        Sounds.Posted += _posted.Add;
        _house.WaitForTown();
        _house.Get<SignalBus>().Fire(new OnCreateWorldCompletedSignal());
        Assert.Equal("music_ingame", Sounds.Track);
        Assert.Contains("Play_overall_music", _posted);

        _posted.Clear();
        _house.Get<ScreenManager>().GetScreen<ProcessingScreen>().Show(new ProcessingScreenController());
        _house.Run(1);
        _house.Get<ScreenManager>().HideAllScreens();
        // A screen type without its own event falls back to the sound of GenericScreen.
        Audio.PostShowScreenSound(new Unheard());
        // The prefix event_001_ is ignored, so this sounds like plain soft_currency; the finish of
        // ascension_currency in the next call posts nothing.
        Audio.PostExplosionStartSound("event_001_soft_currency");
        Audio.PostExplosionFinishSound("ascension_currency");
        Audio.PlayBossfightMusic();
        // An unknown track is logged and the ordinary town music is chosen instead, which is the
        // last event in the list below.
        Audio.PlayOverallMusic("music_of_nowhere");
        Assert.Equal(["Play_Show_ProcessingScreen", "Play_Hide_ProcessingScreen", "Play_Show_GenericScreen", "Play_Start_Explosion_soft_currency",
            "Switch_music_bossfight", "Switch_music_ingame"], _posted);
        Assert.Contains(_house.Logged, static l => l.Text.Contains("music_of_nowhere", StringComparison.Ordinal));

        _posted.Clear();
        _house.Game.Loop.Scenes.Load(SceneNames.LOADING);
        _house.Run(0.1f);
        Assert.Contains("Stop_overall_music", _posted);
    }

    [Fact]
    public void Mutes_are_heard_at_once_and_kept_over_a_restart()
    {
        _house.Start();
        Assert.Equal((1, 1), (Sounds.Music, Sounds.Effects));
        (Audio.MusicMute, Audio.SFXMute) = (true, true);
        _house.Run(0.1f);
        // Music fades, so after 0.1 seconds it is somewhere between full and silent, while effects
        // are cut at once.
        Assert.InRange(Sounds.Music, 0.01f, 0.9f);
        Assert.Equal(0, Sounds.Effects);
        _house.Run(1);
        Assert.Equal(0, Sounds.Music);

        // After the restart the mutes can come only from what was stored, and the volumes must
        // start from them.
        _house.Quit();
        _house.Open();
        _house.Run(1);
        Assert.Equal((true, true, true), (Audio.MusicMute, Audio.SFXMute, Audio.IsEnvironmentSoundMuted));
        Assert.Equal((0, 0), (Sounds.Music, Sounds.Effects));
        Audio.MusicMute = false;
        _house.Run(1);
        Assert.Equal((1, 0), (Sounds.Music, Sounds.Effects));
    }

    [Fact]
    public void Every_sound_that_code_layouts_and_data_ask_for_exists()
    {
        // The source folder is found relative to the assets that hold the layouts, so this needs
        // the source tree next to them.
        var assets = ContentFiles.Roots.First(static r => Directory.Exists(Path.Combine(r, "layouts")));
        var source = Path.Combine(assets, "..", "src", "Brannock");
        var files = Directory.GetFiles(source, "*.cs", SearchOption.AllDirectories).Where(static f => !f.Contains("/obj/", StringComparison.Ordinal))
            .Concat(Directory.GetFiles(Path.Combine(assets, "layouts"), "*.xml", SearchOption.AllDirectories));
        // Code and layouts give quoted names; the data gives bare track names, which get the
        // prefix Switch_ so that music_ingame becomes Switch_music_ingame.
        var asked = files.SelectMany(static f => SoundName().Matches(File.ReadAllText(f)).Select(m => (File: Path.GetFileName(f), Name: m.Groups[1].Value)))
            .Concat(Directory.GetFiles(Path.Combine(assets, "data"), "content_resources.json", SearchOption.AllDirectories)
                .SelectMany(static f => JToken.Parse(File.ReadAllText(f)).SelectTokens("$..[?(@._soundtrackResource)]._soundtrackResource"), static (f, t) => (File: f, Name: $"Switch_{t}")))
            .ToList();
        var book = SoundBook.Load();
        // Guards the next check, which would pass on an empty list if a path or the pattern
        // stopped matching.
        Assert.True(asked.Count > 10);
        // A name that ends in an underscore is a beginning completed at run time, so one event
        // that starts with it is enough; any other name must match exactly.
        Assert.DoesNotContain(asked, a => !(a.Name[^1] == '_' ? book.Events.Keys.Any(k => k.StartsWith(a.Name, StringComparison.Ordinal)) : book.Events.ContainsKey(a.Name)));
    }

    /// <summary>
    /// The closing quote must follow the name directly, so an interpolated string with a brace in
    /// it is not matched.
    /// </summary>
    [GeneratedRegex("\"((?:Play|Stop|Pause|Resume|Switch)_[A-Za-z0-9_]*)\"")]
    private static partial Regex SoundName();

    /// <summary>A screen without sounds of its own.</summary>
    private sealed class Unheard : UIScreen<IScreenController>;
}
