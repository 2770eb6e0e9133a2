/*
 * Exercises the pantry, where jars of finished chapters replay their scenes. The tests start in
 * the third chapter unless they set another stage before Start, open the pantry and go on through
 * taps, keys and drags. Replays run through the same story controller as ordinary scenes, so the
 * tests look at both the replay and the story to see that it has ended. Taps are followed by loop
 * time, since the next button is there only after the screens have moved.
 */
using Brannock.Engine;
using Brannock.Progression;
using Brannock.Startup;
using Brannock.Story;
using Brannock.Tests.App;
using Brannock.Ui;
using Microsoft.Xna.Framework.Input;
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Tests.Progression;

public sealed class MementoTests : IDisposable
{
    private readonly GameHouse _house = new() { Stage = "stage_003", IsQuiet = true };

    public void Dispose() => _house.Dispose();

    private IMementoController Replay => _house.Get<IMementoController>();
    private PPController Story => _house.Get<PPMain>().Controller;

    private void Tap(string name)
    {
        // The wait lets the screen settle, so the next tap can find its target. Where two presses
        // must follow at once, the tests use the host directly.
        _house.Host.Tap(name);
        _house.Run(0.9f);
    }

    private void OpenPantry()
    {
        _house.Start();
        _house.Host.Find("PantryButton").Need<Button>().Click();
        _house.Run(0.6f);
    }

    [Fact]
    public void The_pantry_opens_after_the_first_chapter()
    {
        // Has to be set before Start, which opens the game at that stage.
        _house.Stage = "stage_001";

        Assert.False(_house.Start().Shows("PantryButton"));
    }

    [Fact]
    public void The_last_jar_comes_with_the_end_of_the_last_scene()
    {
        (_house.Stage, _house.IsQuiet) = ("stage_006", false);
        var jars = _house.Start().Get<MementoCollection>();
        Assert.Equal((true, false), (jars.IsAvailable("stage_005"), jars.IsAvailable("stage_006")));

        // The end of the scene is announced by hand instead of playing it. The jar must therefore
        // depend on this event and the sequence it names.
        var events = _house.Get<IEventManager>();
        var ended = events.Get<PlotPointSequenceEndedEvent>();
        ended.sequenceData = _house.Get<IPlotPointDataProvider>().FindSequence("cloud_006")!;
        events.Dispatch(ended);

        Assert.True(jars.IsAvailable("stage_006"));
    }

    [Fact]
    public void Jars_of_chapters_to_come_are_locked_and_the_arrows_go_round()
    {
        OpenPantry();
        // In the third chapter two are finished, hence 2 of 6. The jar of the current chapter
        // itself is still locked.
        Assert.Equal("Jars: 2 of 6", _house.TextOf("Pantry//ProgressText"));
        Tap("jar_stage_003");
        Assert.Equal("Waits at Harbour Steps", _house.TextOf("UnlockText"));
        Assert.False(_house.Shows("ViewButton"));

        Tap("Pantry//Overlay");
        Tap("jar_stage_006");
        // Right of the sixth jar comes the first again.
        Tap("NavigationRightButton");
        Assert.Equal("First sunshine", _house.TextOf("ObjectTitle"));
        _house.Host.Press(Keys.Escape);
        Assert.True(_house.Shows("Pantry//TopBar"));
    }

    [Fact]
    public void A_replay_steps_forth_and_back_and_can_be_left_half_way()
    {
        OpenPantry();
        Tap("jar_stage_001");
        Tap("Pantry//ViewButton");
        List<string> seen = [];
        // Functions rather than buttons, so that each is looked up when it is needed and not
        // before the replay has begun.
        foreach (var button in (Func<Button>[])[() => Story.PlaybackPanel.NextButton, () => Story.PlaybackPanel.PreviousButton,
            () => Story.PlaybackPanel.ExitButton])
        {
            // Noted before the button of this pass is pressed, so each line shows where the
            // previous pass led. Only the second scene has a scene to go back to.
            seen.Add($"{_house.TextOf("SceneTitleText")} {Story.sequence!.id} {Story.PlaybackPanel.PreviousButton.Interactable}");
            Tap("BeginButton");
            // The button is pressed twice in a row, by tap and by click, yet must step once. A
            // double step from the prologue would run past cloud_001, the last scene of this
            // replay.
            _house.Host.Tap(button().Node);
            button().Click();
            _house.Run(1);
        }

        Assert.Equal(["Scene 1 prologue False", "Scene 2 cloud_001 True", "Scene 1 prologue False"], seen);
        Assert.False(Replay.IsPlaying || Story.isPlaying || _house.Shows("TransitionScreen"));
        Tap("Pantry//CloseButton");
        Assert.False(_house.Get<ScreenManager>().AnyScreenShown);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void Escape_leads_from_a_replay_back_to_the_pantry(bool hasBegun)
    {
        OpenPantry();
        Tap("jar_stage_001");
        Tap("Pantry//ViewButton");
        if (hasBegun) Tap("BeginButton");
        // Both presses come without loop time between them. The second must not close the pantry
        // as well, which has to be on top at the end.
        _house.Host.Press(Keys.Escape);
        _house.Host.Press(Keys.Escape);
        _house.Run(1);

        Assert.False(Replay.IsPlaying || Story.isPlaying || _house.Shows("TransitionScreen"));
        Assert.IsType<UIMementoScreen>(_house.Get<ScreenManager>().GetLastScreen());
    }

    [Theory]
    [InlineData("stage_001", "prologue cloud_001"), InlineData("stage_002", "opening_002 cloud_002")]
    public void A_whole_replay_tickles_pays_and_advances_nothing(string stage, string scenes)
    {
        OpenPantry();
        var wealth = Wealth();
        List<string> seen = [];
        // Subscribed before the replay starts, or its first scene would be missed.
        Story.onSequenceSet += sequence => seen.Add(sequence.id);

        Assert.True(Replay.PlayMemento(stage));
        _house.RunUntil(() =>
        {
            // Checked on each poll: a minigame, bonus or basket screen opening over the pantry at
            // any time would fail the test.
            Assert.IsType<UIMementoScreen>(_house.Get<ScreenManager>().GetLastScreen());
            Story.PlaybackPanel.ContinueButton.Click();
            return !Replay.IsPlaying;
        });

        Assert.Equal(scenes.Split(' '), seen);
        Assert.Equal(wealth, Wealth());
        Assert.Equal("stage_003", _house.Get<IContent>().currentStageId);

        // Takes the balances of all currencies as a list, so one changed amount is enough to make
        // the comparison fail.
        double[] Wealth() => [.. _house.Get<ICurrencyManager>().GetAllCurrencies().Select(static c => c.Get())];
    }

    [Fact]
    public void A_replay_without_scenes_does_not_start()
    {
        _house.Start();
        // Adds a jar for stage_007 whose sequence id has no scene behind it. PlayMemento must
        // refuse it and leave no replay half started.
        new JsonLoader().Load(_house.Get<IStaticDataManager>(), """
            { "ICorvanePlotPointStageData": [{ "$type": "CorvanePlotPointStageData", "_id": "lost", "_plotPointSequenceId": "never_written",
              "_associatedStageId": "stage_007", "_playOnMemento": true }] }
            """);

        Assert.False(Replay.PlayMemento("stage_007") || Replay.IsPlaying);
    }

    [Fact]
    public void A_larger_pantry_turns_its_pages_and_changes_rooms_by_swipe_or_shortcut()
    {
        _house.Start();
        // Built straight from its layout, so Init and Show have to be called here.
        var pantry = (UIMementoScreen)_house.Get<ScreenFactory>().Instantiate("gallery/LargePantry");
        pantry.Init();
        pantry.Show();
        _house.Run(1);
        Tap("RightRoomArrow");
        Assert.Equal(("Jars of weather 2/2", "Jars: 0 of 2"), (_house.TextOf("RoomTitle"), _house.TextOf("Pantry//ProgressText")));

        // The second number is the room expected after the drag. A pull of 40 ends in room 0, 200
        // in room 1, another 200 stays there because no room follows, and -200 leads back.
        foreach (var (way, room) in ((float, int)[])[(40, 0), (200, 1), (200, 1), (-200, 0)])
        {
            _house.Host.Drag("Pantry/Window", new(0, way));
            _house.Run(0.6f);
            Assert.Equal(room, pantry.CurrentRoomIndex);
        }
        // The shortcut at index 1 opens the second room, where the jar of stage_005 can be tapped.
        _house.Host.Tap(_house.Host.Find("Shortcuts").Children[1]);
        _house.Run(0.6f);
        Tap("jar_stage_005");
        Assert.Equal("stage_005", pantry.FocusedObject?.StageId);
    }
}
