/*
 * Tests the story screen without the game around it, on a stage with dummy services and a clock
 * moved by hand. PlayWith turns short words such as "pan wait next" into frames with those actions
 * and starts them as one sequence at frame 0. Continue taps the button, Pass lets time go by, and
 * events stand for the end of the tickling. The constructor fills the event pools before the
 * screen is initialized, and all tests count finished scenes in _ended.
 */
using Autofac;
using Brannock.Accounts;
using Brannock.Content;
using Brannock.Engine;
using Brannock.Progression;
using Brannock.Story;
using Brannock.Tests.Ui;
using Newtonsoft.Json.Linq;
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Tests.Story;

public sealed class StoryScreenTests : IDisposable
{
    private const string SPLASH = "PlotPoints/Actors/splash/standard/splash.standard.happy";

    private readonly DummyContext _game = new();
    private readonly BossFight _bossFight = new();
    private readonly UiStage _stage;
    private readonly PPController _screen;
    private readonly PlotPointDataProvider _stories;
    /// <summary>
    /// Counts the end events rather than noting one, so that a scene that ends twice is noticed.
    /// </summary>
    private int _ended;

    public StoryScreenTests()
    {
        // The pools have to know these events before a test or the screen asks for one.
        _game.Resolve<IEventPools>().AddPlotPointEvents();
        _game.Resolve<IEventPools>().AddEventToPool(() => new CorvaneBossFightCompleteEvent());
        _stories = new(Events);
        var texts = new I18NBrannock(new());
        // Loads the real English texts before the stage is built, because the stage registers this
        // instance for the screen.
        texts.Deserialize(null, JObject.Parse(File.ReadAllText(ContentFiles.Need("texts/English.json"))));
        _stage = new(builder =>
        {
            builder.RegisterInstance<IBossFight>(_bossFight);
            builder.RegisterInstance(texts);
        });
        _screen = _stage.Add<PPController>("screens/story");
        _screen.Initialize(_game.Resolve<IEngineEventListener>(), _stories, Events);
        Events.Subscribe<PlotPointSequenceEndedEvent>(_ => _ended++);
    }

    private IEventManager Events => _game.Resolve<IEventManager>();

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void A_frame_shows_its_actors_in_the_order_of_their_layers()
    {
        // The actors are listed with layers 3, 2 and 1, the reverse of the expected drawing order,
        // so the order of the data cannot pass by chance.
        PlayWith($$"""
            "_textActorData": [{ "_text": "The End", "_layer": 3 }],
            "_speechBubbleActorData": [{ "_text": "Nice and deep!", "_speaker": "Coach Splash", "_flip": true, "_layer": 2, "_dimensions": { "X": 500, "Y": 200 } }],
            "_imageActorData": [{ "_sprite": "PlotPoints/Backgrounds/rooftops", "_layer": 1, "_layerOffset": -3 }]
            """, "");
        _stage.Host.Painter.Records = true;
        _stage.Host.Frame();

        var drawn = _stage.Host.Painter.Frame;
        string[] expected = ["PlotPoints/Backgrounds/rooftops", "Sprites/UI/Kit/speech", "Nice and deep!", "Sprites/UI/Kit/speech_tail", "The End"];
        // Keeps the names of interest and the first time each was drawn, so other drawings and
        // repeated pieces do not matter.
        Assert.Equal(expected, drawn.Select(d => d.What).Where(expected.Contains).Distinct());
        var (body, tail) = (drawn.Find(d => d.What == expected[1]).Box, drawn.Find(d => d.What == expected[3]).Box);
        Assert.True(body.Center.X < tail.Center.X, "the bubble reaches to the other side");
    }

    [Fact]
    public void Continue_skips_what_runs_and_then_moves_on()
    {
        Play("pan wait next", "pan wait", "");
        Assert.Equal((0, true), (_screen.currentFrameIndex, _screen.isPlaying));

        // The first tap completes pan and wait, and "next" then opens frame 1 with the pan back at
        // 0. The second completes frame 1, which has no "next" and stays at 100. The third turns
        // to frame 2, and the fourth ends the scene with the index still at 2.
        Continue();
        Assert.Equal((1, 0), (_screen.currentFrameIndex, _screen.panContainer.Position.X));
        Continue();
        Assert.Equal((1, 100), (_screen.currentFrameIndex, _screen.panContainer.Position.X));
        Assert.All(_screen.actions[1], action => Assert.Equal(PlotPointActionState.Complete, action.state));
        Continue();
        Assert.Equal((2, 0), (_screen.currentFrameIndex, _ended));
        Continue();
        Assert.Equal((2, 1), (_screen.currentFrameIndex, _ended));
    }

    [Fact]
    public void Actions_run_one_after_another_on_the_time_of_the_frames()
    {
        Play("pan wait next", "");
        // The pan covers 100 in one second, 25 for each quarter. The wait takes four quarters
        // more, of which three are listed here; the eighth pass completes it and "next" turns the
        // page.
        float[] way = [25, 50, 75, 100, 100, 100, 100];
        foreach (var x in way)
        {
            Pass(0.25f);
            Assert.Equal((0, x), (_screen.currentFrameIndex, _screen.panContainer.Position.X));
        }
        Pass(0.25f);
        Assert.Equal(1, _screen.currentFrameIndex);
    }

    [Fact]
    public void A_frame_that_is_set_again_starts_its_actions_anew_at_their_own_speed()
    {
        Play("pan", "");
        Pass(0.5f);
        // Half of the way was done. Starting anew gives 25 after a quarter of a second; going on
        // from there would give 75.
        _screen.SetFrameIndex(0);
        Pass(0.25f);
        Assert.Equal(25, _screen.panContainer.Position.X);
    }

    [Fact]
    public void Going_back_makes_actions_pending_and_outside_there_is_nothing()
    {
        Play("wait", "wait", "wait");
        // Jumping ahead completes the actions of the frames passed over, and jumping back has to
        // undo that for the later frames.
        _screen.SetFrameIndex(2);
        Assert.Equal(PlotPointActionState.Complete, _screen.actions[1][0].state);
        _screen.SetFrameIndex(0);
        Assert.Equal([PlotPointActionState.Processing, PlotPointActionState.Pending, PlotPointActionState.Pending], _screen.actions.Select(a => a[0].state));
        Assert.Throws<ArgumentOutOfRangeException>(() => _screen.SetFrameIndex(-1));
    }

    [Fact]
    public void A_skip_stops_at_the_tickling_which_nothing_can_leave_out()
    {
        Play("", "", "tickle next", "", "");
        // Passes two empty frames and begins the tickling on frame 2. The second skip and the tap
        // must change nothing, and the scene is invisible meanwhile.
        _screen.Skip();
        Assert.Equal((2, 1), (_screen.currentFrameIndex, _bossFight.Begun));
        _screen.Skip();
        Continue();
        Assert.Equal((2, 0), (_screen.currentFrameIndex, _screen.Get<CanvasGroup>()!.Alpha));

        // The end of the tickling lets "next" run, which opens frame 3 without ending the scene.
        // From there a skip reaches the end.
        Events.Dispatch(Events.Get<CorvaneBossFightCompleteEvent>());
        Assert.Equal((3, 0), (_screen.currentFrameIndex, _ended));
        _screen.Skip();
        Assert.Equal(1, _ended);
    }

    [Theory, InlineData("wait next"), InlineData("tickle next"), InlineData("tickle"), InlineData("prompt")]
    public void A_last_frame_that_goes_on_by_itself_ends_the_scene_once(string actions)
    {
        // Pauses the screen from within the end event, so that a scene whose last action finishes
        // at the same moment is still ended once and left idle.
        Events.Subscribe<PlotPointSequenceEndedEvent>(_ => _screen.Pause());
        Play("", actions);
        Continue();
        Pass(1);
        // Two of the four cases begin a tickling and need its end reported; the others finish by
        // themselves within the second.
        if (_bossFight.Begun > 0) Events.Dispatch(Events.Get<CorvaneBossFightCompleteEvent>());
        Assert.Equal((1, false), (_ended, _screen.IsBusy));
    }

    [Fact]
    public void Whoever_stays_keeps_moving_and_is_not_made_anew()
    {
        PlayWith($$""" "_imageActorData": [{ "_sprite": "{{SPLASH}}" }] """, "", "");
        var actor = _stage.Root.GetInChildren<StoryActor>();
        _screen.SetFrameIndex(1);
        // The same object has to survive the change of frame, and Single proves that no second
        // actor was added beside it.
        Assert.Same(actor, Assert.Single(_stage.Root.GetAllInChildren<StoryActor>()));
    }

    /// <summary>
    /// With 480 more in height the cloud goes from 1350 to 1717.5, while the person keeps 300.
    /// </summary>
    [Theory, InlineData(1920, 1350), InlineData(2400, 1717.5f)]
    public void In_a_tall_window_clouds_rise_with_the_sun_and_people_stay(int height, float cloud)
    {
        PlayWith($$"""
            "_imageActorData": [{ "_sprite": "{{SPLASH}}", "_position": { "Y": 300 } }, { "_position": { "Y": 1350 } }]
            """, "");
        _stage.Root.Rect!.Size = new(1080, height);
        _stage.Host.Frame();
        Assert.Equal([300, cloud], _stage.Root.GetAllInChildren<StoryActor>().Select(a => a.Node.Position.Y));
    }

    [Fact]
    public void Playing_waits_until_it_is_allowed()
    {
        // While playback is not allowed, Play leaves the screen paused; after permission the test
        // calls it again.
        Allow(false);
        _screen.Play();
        Assert.True(_screen.isPaused);
        Allow(true);
        _screen.Play();
        Assert.True(_screen.isPlaying);
    }

    private void Allow(bool canPlay)
    {
        var set = Events.Get<PlotPointSetPlaybackAvailabilityEvent>();
        set.canPlay = canPlay;
        Events.Dispatch(set);
    }

    private void Continue() => _stage.Host.Tap("ContinueButton");

    /// <summary>
    /// Sends one update of this length, so the result does not depend on real time.
    /// </summary>
    private void Pass(float seconds) => _game.Resolve<DummyEngineEventListener>().SendUpdate(seconds);

    private void Play(params string[] frames) => PlayWith("", frames);

    /// <summary>A scene whose frames run the named actions and show the same actors.</summary>
    private void PlayWith(string actors, params string[] frames)
    {
        // The first argument is the word used in the tests. Pan and wait last one second, which
        // the expected numbers rely on.
        _stories.AddData<IPlotPointActionData>(new PanPlotPointActionData("pan", 1, new(100, 0)));
        _stories.AddData<IPlotPointActionData>(new WaitPlotPointActionData("wait", 1));
        _stories.AddData<IPlotPointActionData>(new NextFramePlotPointActionData("next"));
        _stories.AddData<IPlotPointActionData>(new CorvaneBossFightPlotPointActionData("tickle"));
        _stories.AddData<IPlotPointActionData>(new CorvaneNotificationPromptPlotPointActionData("prompt"));
        var ids = Enumerable.Range(0, frames.Length).Select(i => $"frame {i}").ToArray();
        // For "pan wait" the record lists both as action ids, and an empty string gives an empty
        // list. Actors are appended to all frames alike.
        var records = ids.Zip(frames, (id, actions) =>
            $$"""{ "$type": "PlotPointFrameData", "_id": "{{id}}", "_actionIds": [{{string.Join(',', actions.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(a => $"\"{a}\""))}}] {{(actors.Length > 0 ? "," + actors : "")}} }""");
        // The frames are loaded before the sequence that refers to them by id is set.
        _stories.LoadDocument($$"""{ "IPlotPointFrameData": [{{string.Join(',', records)}}] }""");
        _screen.Play();
        _screen.SetSequence(new PlotPointSequenceData("scene", ids), 0);
    }

    /// <summary>
    /// Counts how often a tickling begins and does not finish it; a test reports the end itself
    /// with CorvaneBossFightCompleteEvent.
    /// </summary>
    private sealed class BossFight : IBossFight
    {
        public int Begun { get; private set; }
        public void BeginBossFight() => Begun++;
        public void BeginAscension() { }
        public void AdvanceStage() { }
    }
}
