/*
 * Plays scenes inside a whole running game and checks how they leave the screen, what they pay and
 * what is remembered afterwards. A test prepares a stage in GameHouse, brings a scene by queueing
 * its id or by meeting the game's own condition, and reads on with PlayUntil or Story.Continue.
 * Playing then tells which scene runs, with null for none. Restart kills the game and opens it
 * again in the same house, so what the next run shows depends on what had been saved. The regatta
 * tests enter the event through EnterRegatta, which builds its content and calendar entry first.
 */
using Autofac;
using Brannock.Accounts;
using Brannock.Analytics;
using Brannock.App;
using Brannock.Cards;
using Brannock.Engine;
using Brannock.LiveEvents;
using Brannock.Progression;
using Brannock.Store;
using Brannock.Story;
using Brannock.Tests.App;
using Brannock.Ui;
using Brannock.World;
using Microsoft.Xna.Framework.Input;
using Newtonsoft.Json.Linq;
using Skelmir.Models.Entities;
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Tests.Story;

/// <summary>How scenes end, and how the whole story does.</summary>
public sealed class StoryEndingTests : IDisposable
{
    /// <summary>
    /// REGATTA serves both as the name of the authored data folder and as the content id of the
    /// event.
    /// </summary>
    private const string ENDING = "cloud_006", REGATTA = "event_001.lantern_regatta";

    private readonly GameHouse _house = new();
    /// <summary>
    /// Stays empty until a test subscribes it to Sounds.Posted, so the moment of subscribing
    /// decides which sounds are judged.
    /// </summary>
    private readonly List<string> _sounds = [];

    public void Dispose() => _house.Dispose();

    /// <summary>
    /// Looked up anew at each use, so that after a restart it gives the controller of the game that
    /// runs now.
    /// </summary>
    private PPController Story => _house.Get<PPController>();
    private string? Playing => Story.isPlaying ? Story.sequence!.id : null;
    private double Pearls => _house.Get<ICurrencyManager>().GetCurrencyAmount(TivraExtensions.HARD_CURRENCY_ID);
    private IStage Stage => _house.Get<IContent>().currentStage!;
    /// <summary>
    /// Belongs to the current stage, so in the regatta the number is read again for each stage.
    /// </summary>
    private int EnoughGoals => Stage.stageData.numberOfGoalsRequired;

    [Theory]
    [InlineData("new_stage_available", false)]
    [InlineData("regatta_ending", true)]
    public void A_scene_over_the_town_slides_out_and_a_painted_one_fades_with_the_harbour_silent(string id, bool isPainted)
    {
        _house.Start().Run(1);
        _house.Get<Sounds>().Posted += _sounds.Add;
        Queue(id);
        // Jumps to the last frame, so that the next Continue starts the way out instead of turning
        // a page.
        Story.SetFrameIndex(Story.frameCount - 1);
        var actor = Story.Node.GetInChildren<StoryActor>()!.Node;
        var place = actor.Position;

        // No frame passes between the second Continue and the check, so what is seen comes from
        // the 0.3 seconds before it. The scene still counts as playing: a painted one has the
        // overlay partly up and its actor in place, the other has moved its actor and left the
        // overlay at 0.
        Story.Continue();
        _house.Run(0.3f);
        Story.Continue();
        Assert.Equal((id, isPainted, isPainted), (Playing, _house.Get<OverlayController>().Alpha > 0, actor.Position == place));
        Assert.Equal(isPainted ? ["Stop_environment"] : [], HarbourSounds());
        _house.Run(1);
        Assert.Equal((null, 0), (Playing, _house.Get<OverlayController>().Alpha));
        Assert.Equal(isPainted ? ["Stop_environment", "Play_environment"] : [], HarbourSounds());
        Assert.Contains("Play_speech_typing", _sounds);
    }

    [Fact]
    public void The_scene_is_back_in_the_frame_in_which_the_tickling_goes()
    {
        _house.Start().Run(1);
        Queue("cloud_001");
        PlayUntil<AscensionBonusScreen>();
        var sunshine = _house.Get<ScreenManager>().GetScreen<AscensionBonusScreen>();
        sunshine.Hide();
        // Stops in the first frame in which the screen is gone. The check follows without another
        // frame, so a scene that came back one frame late would fail.
        _house.RunUntil(() => !sunshine.IsShown);
        Assert.Equal(("cloud_001", 1), (Playing, Story.Node.Need<CanvasGroup>().Alpha));
    }

    [Fact]
    public void The_harbour_is_silent_during_the_prologue_and_keys_and_the_picture_go_on()
    {
        _house.Open();
        // Subscribed between opening and the town, because the harbour is silenced on the way
        // there and a later listener would miss it.
        _house.Get<Sounds>().Posted += _sounds.Add;
        _house.WaitForTown();
        _house.Run(1);
        Assert.Equal(("Stop_environment", "music_story"), (HarbourSounds()[^1], _house.Get<Sounds>().Track));

        // Three different inputs, a key, another key and a tap on the picture, have to bring the
        // scene to frame 3 together.
        _house.Host.Press(Keys.Space);
        _house.Host.Press(Keys.Enter);
        _house.Host.TapAt(new(270, 600));
        Assert.Equal(3, Story.currentFrameIndex);
    }

    [Theory]
    [InlineData("stage_001", "prologue")]
    [InlineData("stage_002", "opening_002")]
    public void An_opening_is_told_again_after_a_kill_until_it_has_ended(string stage, string id)
    {
        _house.Stage = stage;
        Open();
        _house.Run(1);
        // The first restart interrupts the opening, which must come back; the second follows its
        // end, and nothing may play.
        Restart();
        Assert.Equal(id, Playing);
        _house.EndStories();
        _house.Run(1);
        Restart();
        Assert.Null(Playing);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void The_last_goal_that_the_last_chapter_asks_for_brings_the_cloud_and_its_Pearls_once(bool isKilledAtTheReward)
    {
        _house.Stage = "stage_006";
        _house.Start();
        // One goal short of the ending. The restart shows that this number brings no scene, so the
        // goal claimed next is the one that does.
        CountAsClaimed(EnoughGoals - 1);
        Restart();
        Assert.Null(Playing);
        ClaimGoal();
        // Closes whatever screen lies on top in each pass, since the claim may open some before
        // the ending gets its turn.
        _house.RunUntil(() =>
        {
            _house.Get<ScreenManager>().GetLastScreen()?.Hide();
            return Playing == ENDING;
        });
        // Read after the goal has been claimed, so that Pearls from the claim itself are not
        // mistaken for the reward of the scene.
        var pearls = Pearls;

        Assert.True(PlayUntil<GenericRewardScreen>(), "there was no tickling");
        if (isKilledAtTheReward)
        {
            // The reward screen was open but not confirmed. The same amount of Pearls and the same
            // scene show that nothing was paid yet, so the scene has to be read to its reward
            // again.
            Restart();
            Assert.Equal((ENDING, pearls), (Playing, Pearls));
            PlayUntil<GenericRewardScreen>();
        }
        // Subscribed after the possible restart, to the bus of the game that pays. A second
        // payment would add a second entry and fail the comparison.
        var reported = new List<(float, AnalyticsItemType)>();
        _house.Get<SignalBus>().Subscribe<OnAnalyticsSourceSignal>(s => reported.Add((s.Amount, s.ItemType)));
        _house.Run(1);
        // The two cases also close the reward in different ways, and both have to pay.
        if (isKilledAtTheReward) _house.Host.Press(Keys.Escape);
        else _house.Host.Tap("ConfirmButton");
        _house.Run(2);
        Assert.Equal([(100, AnalyticsItemType.PlotPointReward)], reported);

        // Another start must neither pay again nor replay the ending: 100 Pearls more than before,
        // and still the same stage.
        Restart();
        Assert.Equal((null, pearls + 100, "stage_006"), (Playing, Pearls, Stage.staticDataId));
        Assert.True(_house.Get<IPlotPointManager>().HasCompleted(ENDING));
    }

    [Fact]
    public void An_ending_that_is_switched_off_waits_until_it_is_switched_on()
    {
        _house.Stage = "stage_006";
        _house.Start();
        // The goals are written as claimed without a click, so it is the opening of the game that
        // has to notice that the ending is due.
        CountAsClaimed(EnoughGoals);
        _house.Quit();
        _house.Open();
        // Set after opening and before the town is reached, so that the data is changed before the
        // stage uses it. The override belongs to this run; the restart below opens without it, and
        // the ending comes.
        _house.Game.Services.Resolve<StartOverrides>().EditData = static data =>
            data["IContentResourcesData"]![0]!["_lastPlotPointEnabled"] = "false";
        _house.WaitForTown();
        _house.Run(3);
        Assert.Null(Playing);

        Restart();
        Assert.Equal(ENDING, Playing);
    }

    [Fact]
    public void A_scene_that_a_tester_starts_tickles_nothing_and_is_not_remembered()
    {
        _house.Stage = "stage_002";
        _house.Start();
        _house.Get<PlotPointDebugMode>().SetPlotPointDebugMode(true);
        Queue("cloud_002");
        // No settings screen is expected here, so PlayUntil runs until the scene is over. False
        // means that no tickling began on the way.
        Assert.False(PlayUntil<SettingsScreen>());
        Assert.Equal(("stage_002", false), (Stage.staticDataId, _house.Get<IPlotPointManager>().HasCompleted("cloud_002")));
        Assert.False(_house.Get<PlotPointDebugMode>().IsPlotPointDebugMode);
    }

    /// <summary>
    /// The number in a scene's id is one above the level that the loop below reaches: level 2 asks
    /// for upgrade_3, while level 3 of the same card has no scene.
    /// </summary>
    [Theory]
    [InlineData("character_card_splash", 2, "upgrade_3_character_card_splash.standard")]
    [InlineData("character_card_splash", 3, null)]
    [InlineData("generator_card_sock_dryer", 2, "upgrade_3_generator_card_sock_dryer")]
    public void A_raised_card_has_its_scene_after_the_feedback_before_it(string cardId, int upgrades, string? scene)
    {
        _house.Start();
        var (card, feedback) = (_house.Get<ICurrencyManager>().GetCurrency<IUpgradeableCurrency>(cardId)!, _house.Get<FeedbackManager>());
        while (card.level < upgrades) card.upgradeableSavedData.Upgrade();
        // Opens a feedback before the scene is asked for. The scene has to wait for
        // FinishedFeedback and then start at once, with no frame in between.
        feedback.DoFeedback(static () => { });
        _house.Get<UpgradeCurrencyPlotPointManager>().PlayPlotPoint(card);
        Assert.Null(Playing);
        feedback.FinishedFeedback();
        Assert.Equal((scene, false), (Playing, feedback.IsPlaying));
    }

    /// <summary>His business has its moment in the town of chapter 2; in chapter 3 it is absent, and a screen shows it.</summary>
    [Theory, InlineData("stage_002", true), InlineData("stage_002", false), InlineData("stage_003", true)]
    public void Raising_the_coach_on_his_screen_brings_the_feedback_and_then_his_scene(string stage, bool hasBusiness)
    {
        const string SPLASH = "character_card_splash";
        _house.Stage = stage;
        _house.Start();
        if (hasBusiness) _house.BuyBusiness();
        _house.Give(TivraExtensions.SOFT_CURRENCY_ID, 1000);
        _house.Give(SPLASH, 50);
        _house.EndCelebrations();
        // The first upgrade is written directly, so the tap on the button makes the second one,
        // which is the level that has a scene. The currencies given above pay for that tap.
        _house.Get<ICurrencyManager>().GetCurrency<IUpgradeableCurrency>(SPLASH)!.upgradeableSavedData.Upgrade();
        var screens = _house.Get<ScreenManager>();
        var screen = screens.GetScreen<UpgradeCharacterScreen>();
        screen.Show(new(_house.Get<ILoaderService>().FindCharacter(SPLASH)!));
        _house.Run(1);

        _house.Host.Tap(screen.UpgradeButton.Node);
        _house.Run(1);
        // Where the feedback appears depends on the case: a spotlight in the town or a screen of
        // its own. Either will do, but the scene must not have started yet.
        Assert.True(_house.Get<Spotlight>().IsOn || screens.IsShown<UpgradingCurrencyScreen>(), "there was no feedback");
        Assert.Null(Playing);
        screens.GetLastScreen()?.Hide();
        _house.RunUntil(() => Playing is not null, limit: 10);
        Assert.Equal($"upgrade_3_{SPLASH}.standard", Playing);
    }

    [Fact]
    public void The_regatta_has_a_cloud_between_its_stages_and_no_scenes_for_raised_cards()
    {
        _house.Start();
        EnterRegatta();
        // Level 2 has a scene in the town, as the cases for raised cards show, so silence here
        // comes from the event.
        var splash = _house.Get<ICurrencyManager>().GetCurrency<IUpgradeableCurrency>("character_card_splash")!;
        while (splash.level < 2) splash.upgradeableSavedData.Upgrade();
        _house.Get<UpgradeCurrencyPlotPointManager>().PlayPlotPoint(splash);
        Assert.Null(Playing);

        // Each round fills the goals of the current stage and confirms the question; after the
        // cloud the stage index must equal the round, 1 and then 2.
        for (var next = 1; next <= 2; next++)
        {
            CountAsClaimed(EnoughGoals);
            var question = _house.Get<ScreenManager>().GetScreen<BossFightConfirmationScreen>();
            question.Show();
            question.DoItButton.Click();
            _house.RunUntil(() => Playing is not null, limit: 5);
            Assert.True(PlayUntil<SettingsScreen>(), "there was no tickling");
            WaitForNextTown();
            Assert.Equal(next, _house.Get<IContent>().currentStageIndex);
        }
    }

    [Fact]
    public void In_an_event_a_claim_holds_the_stories_and_releases_them()
    {
        _house.Start();
        EnterRegatta();
        var story = _house.Get<PPMain>().Controller;
        ClaimGoal();
        Assert.False(story.canPlay);
        // Closes the basket if the claim opened one, and nothing else. If the stories stay held
        // for another reason, the limit ends the wait.
        _house.RunUntil(() =>
        {
            if (_house.Get<ScreenManager>().GetLastScreen() is UIGachaScreen basket) basket.Hide();
            return story.canPlay;
        }, limit: 5);
    }

    /// <summary>
    /// Writes claims straight into the saved data, so no button is clicked. Slots are used up in
    /// order: with sequences of 3 and 4 goals, a count of 5 claims slots 0, 0, 0, 1, 1.
    /// </summary>
    private void CountAsClaimed(int goals)
    {
        var slots = Stage.stageData.goalDataSequences.SelectMany(static (sequence, slot) => sequence.goalIds.Select(_ => slot));
        foreach (var slot in slots.Take(goals)) Stage.stageSavedData.ClaimGoal(slot);
    }

    /// <summary>Of the first slot, whatever it asks for.</summary>
    private void ClaimGoal()
    {
        // Skips items without a goal and throws if there is none. The progress is set to the
        // target first, because the button claims a goal that has been reached.
        var item = _house.Get<UIGoalPanel>().GoalItems.First(static item => item.Goal is not null);
        item.Goal!.goalSavedData.SetProgression(item.Goal.targetProgression);
        item.ClaimButton.Click();
    }

    /// <summary>Starts the regatta from its authored files, in an edition that has just begun.</summary>
    private void EnterRegatta()
    {
        // The parts are merged into one object, in which arrays under the same key are joined, and
        // written as the single file that ContentPath points to.
        var (data, file) = (new JObject(), Path.Combine(_house.DataFolder, "regatta.json"));
        foreach (var part in Directory.GetFiles(Path.Combine(ContentFiles.Roots[0], "data", REGATTA), "*.json"))
            data.Merge(JObject.Parse(File.ReadAllText(part)));
        File.WriteAllText(file, data.ToString());
        var events = _house.Get<ICorvanePlayerEventsService>();
        // An hour ago with a duration of 48, so the edition is running at the server's time.
        var start = _house.Get<ServerTime>().CurrentServerTime.AddHours(-1);
        var edition = new Event { Id = 42, Content = REGATTA, StartDate = start, Duration = 48 };
        events.ContentPath[REGATTA] = file;
        // The server's calendar gets the same id, content and times as the edition the game is
        // given below, so both sides agree on it.
        _house.Server.Records.Calendar.Add(new() { Id = edition.Id, Content = REGATTA, StartDate = edition.StartDate, Duration = edition.Duration });
        events.SetEvents([edition]);
        events.StartEvent(_house.Get<IPrefsManager>(), edition);
        events.RefreshPlayableEvents();
        // Has to be set before the loading starts, since it names the content to load.
        _house.Get<ContentIdentity>().ContentToLoad = REGATTA;
        _house.Get<LoadingScreen>().ShowScreenAndLoadScene(LoadingScreenStates.Event, SceneNames.TIVRA_INIT);
        WaitForNextTown();
    }

    /// <summary>
    /// Waits to leave the old town first; otherwise WaitForTown could be satisfied by the town that
    /// is still there. Scenes that open the new one are ended too.
    /// </summary>
    private void WaitForNextTown()
    {
        _house.RunUntil(() => _house.Scene != SceneNames.GAME);
        _house.WaitForTown();
        _house.EndStories();
    }

    /// <summary>Reads on and closes what opens, until that screen shows or the scene has ended. True when there was a tickling.</summary>
    private bool PlayUntil<T>()
    {
        var hasTickled = false;
        _house.RunUntil(() =>
        {
            var screen = _house.Get<ScreenManager>().GetLastScreen();
            // Checked before anything is hidden, so the screen that was asked for is still open
            // for the caller.
            if (screen is T || Playing is null) return true;
            screen?.Hide();
            Story.Continue();
            // A running tickling is finished by force, as nobody plays it here, and remembered for
            // the result.
            if (_house.Get<BossFightManager>().MinigameController is not { IsPlaying: true } tickling) return false;
            tickling.ForceFinish();
            hasTickled = true;
            return false;
        });
        return hasTickled;
    }

    private string[] HarbourSounds() => [.. _sounds.Where(static s => s.EndsWith("_environment", StringComparison.Ordinal))];

    /// <summary>
    /// Fails at once if the scene is refused, instead of leaving a later wait to run out.
    /// </summary>
    private void Queue(string id) =>
        Assert.True(_house.Get<IPlotPointManager>().TryQueueSequence(_house.Get<IPlotPointDataProvider>(), id));

    /// <summary>
    /// Screens and services fetched before this call belong to the killed game and have to be
    /// fetched again.
    /// </summary>
    private void Restart()
    {
        _house.Run(1);
        _house.Kill();
        Open();
    }

    /// <summary>
    /// Leaves a scene that is due running, so that tests can see which one it is.
    /// </summary>
    private void Open()
    {
        _house.Open();
        _house.WaitForTown();
    }
}
