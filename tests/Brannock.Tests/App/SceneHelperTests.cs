/*
 * Runs a whole game in a GameHouse up to the splash scene and puts nodes of its own into the
 * current scene, so that components are tried together with the game's services. One test adds
 * marked StateByContent nodes and asks which of them are shown. The other registers a Note as a
 * persistable, gives it its services by hand, and pauses and resumes the host around a locked
 * ScheduledSaver.
 */
using Autofac;
using Brannock.App;
using Brannock.Engine;
using Newtonsoft.Json;

namespace Brannock.Tests.App;

public sealed class SceneHelperTests
{
    [Theory]
    [InlineData("main_game", "main"), InlineData("event_001", "event"), InlineData("event_mi_001", "event", "mini")]
    public void An_object_shows_in_the_contents_for_which_it_is_marked(string contentId, params string[] shown)
    {
        using var house = new GameHouse();
        house.Open(hasConsent: false);
        house.RunTo(SceneNames.SPLASH);
        house.Get<ContentIdentity>().ContentToLoad = contentId;

        // With the mark "none" all three flags stay false, so that node is expected in no case.
        string[] marks = ["main", "event", "mini", "none"];
        foreach (var mark in marks)
        {
            var state = new StateByContent
            {
                MainContent = mark == "main", EventContent = mark == "event", MiniEventContent = mark == "mini",
            };
            house.Game.Loop.Scenes.Current!.Add(new Node(mark)).Add(state);
        }

        Assert.Equal(shown, marks.Where(house.Shows));
    }

    [Fact]
    public void A_changed_persistable_is_kept_at_a_pause_unless_saving_is_locked()
    {
        var note = new Note { Text = "kept", Passing = "not kept", IsDirty = true };
        using var house = new GameHouse
        {
            Replace = builder =>
            {
                builder.RegisterModule<PersistenceModuleInstaller>();
                builder.RegisterInstance<ILocalDataPersistable>(note);
            },
        };
        house.Open(hasConsent: false);
        house.RunTo(SceneNames.SPLASH);
        // Autofac hands out a registered instance as it is, so the note gets its services by this
        // call.
        Injector.Inject(note, house.Game.Services);
        var saver = house.Game.Loop.Scenes.Current!.Add(new Node(nameof(ScheduledSaver))).Add<ScheduledSaver>();

        saver.LockSave();
        house.Host.Pause();
        Assert.False(house.Preferences.Has(note.Key));
        // The note must be in the preferences after unlocking and resuming, without a second
        // pause.
        saver.UnlockSave();
        house.Host.Resume();

        var read = house.Get<IJsonTextConverter>().Deserialize<Note>(house.Preferences.GetString(note.Key));
        // Passing has no JsonProperty, so "not kept" is lost and the initial value comes back.
        Assert.Equal(("kept", "", note.AsJson), (read.Text, read.Passing, read.AsJson));
    }

    private sealed class Note : BasePersistable<Note>
    {
        [JsonProperty] public string Text { get; set; } = "";
        public string Passing { get; set; } = "";
    }
}
