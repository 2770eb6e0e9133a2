/*
 * Plays the lessons through the pointing hand and checks where it leads, what it gives and when it
 * keeps away. Most tests call StartIn, which prepares a save in a first run and then restarts with
 * the named lessons. FollowLesson taps what the hand points at and returns the names of the tapped
 * nodes, so its result gives both the path and the number of steps. Kills, skips and covering
 * screens are put between the steps to show that a lesson is neither lost nor rewarded twice.
 * Services and entities belong to one start and have to be fetched again after a restart.
 */
using Brannock.Accounts;
using Brannock.Analytics;
using Brannock.App;
using Brannock.Currencies;
using Brannock.Engine;
using Brannock.Hud;
using Brannock.Lessons;
using Brannock.Saves;
using Brannock.Server;
using Brannock.Store;
using Brannock.Story;
using Brannock.Tests.App;
using Brannock.Ui;
using Brannock.World;
using Tivra;

namespace Brannock.Tests.Story;

public sealed class LessonTests : IDisposable
{
    private const string SPLASH = "character_card_splash", COINS = TivraExtensions.IDLE_CURRENCY_ID;

    private readonly GameHouse _house = new();

    public void Dispose() => _house.Dispose();

    /// <summary>
    /// Looked up at each use, as are the services below, because tests restart the game and an
    /// entity kept from before would show the old state.
    /// </summary>
    private IStage Stage => _house.Get<IContent>().currentStage!;
    private IUpgradeableCurrency Splash => _house.Get<ICurrencyManager>().GetCurrency<IUpgradeableCurrency>(SPLASH)!;

    [Fact]
    public void The_hand_leads_from_the_prologue_to_the_first_cloud()
    {
        _house.HasLessons = true;
        _house.Start();
        Assert.Equal(["BuyButton"], _house.FollowLesson("lesson_open"));
        _house.RunUntil(() => _house.Shows("SkipButton"));
        _house.Run(1);
        // The speakers must be on screen for this check, so it comes before EndStories sends them
        // away.
        AssertSpeakersStandClearOf("generator_puddle_course//CollectButton");
        _house.EndStories();
        // The hand may ask for the same button several times, so only the order of different
        // buttons is compared.
        Assert.Equal(["CollectButton", "AddUnitsButton"], _house.FollowLesson("lesson_collect").Distinct());
        Assert.Equal(["ClaimButton"], _house.FollowLesson("lesson_goal"));

        // Claims goals straight in the saved data until the stage can be left, then restarts so
        // that the game builds its screen from that state. FindIndex yields the slot, which is
        // what ClaimGoal takes, and not the goal's own index.
        while (!Stage.CanAscend())
            Stage.stageSavedData.ClaimGoal(Array.FindIndex(Stage.stageSavedData.activeGoalIndices, static i => i < 2));
        _house.Quit();
        _house.Start();
        Assert.Equal(["AscendButton", "DoItButton"], _house.FollowLesson("lesson_cloud"));
        Assert.True(_house.Get<ITutorialManager>().GetTutorial<AscendTutorial>()!.IsCompleted);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void The_hand_leads_to_the_cloud_past_no_prize(bool isPrizeThereFirst)
    {
        // With true, a prize is waiting when the lesson could start, so the hand must hold back.
        // With false, the hand is already at the cloud when a prize appears, and must let go.
        StartIn("stage_001", ReachCloud, "lesson_cloud");
        if (!isPrizeThereFirst)
        {
            Assert.Equal("AscendButton", _house.WaitForHand().Name);
            _house.Reach(Stage.activeGoals.OfType<IGoal>().First());
        }
        _house.Run(2);
        // In both cases the unclaimed prize leaves the hand without a target; it returns to
        // AscendButton only after the claim.
        Assert.Null(_house.Get<TutorialPointer>().Target);

        _house.Host.Tap("ClaimButton");
        // The neighbour's story waits until the prize has flown
        _house.Run(3);
        _house.EndStories();
        Assert.Equal("AscendButton", _house.WaitForHand().Name);

        void ReachCloud()
        {
            // Reaches and claims one goal after another until the stage can be left. The extra
            // goal at the end is reached but not claimed, which leaves its prize on the screen.
            while (!Stage.CanAscend())
            {
                var goal = Stage.activeGoals.OfType<IGoal>().First();
                _house.Reach(goal);
                Stage.ClaimGoal(goal);
            }
            if (isPrizeThereFirst) _house.Reach(Stage.activeGoals.OfType<IGoal>().First());
        }
    }

    [Fact]
    public void Automation_is_taught_at_once_even_after_the_free_basket()
    {
        StartIn("stage_002", () => { }, "lesson_basket", "lesson_automate");
        // Eleven minutes on the server's clock make the free basket ready.
        _house.Get<ServerTime>().AddDebugTime(11 * 60);
        _house.FollowLesson("lesson_basket");
        _house.Get<ScreenManager>().GetScreen<UIGachaScreen>().Hide();
        _house.BuyBusiness();
        // Two seconds are too short for the pause that otherwise separates lessons, so automation
        // has to come without it.
        _house.Run(2);
        Assert.Equal("lesson_automate", _house.Lesson());
    }

    [Fact]
    public void Chapter_two_gives_an_automation_and_after_a_pause_an_upgrade()
    {
        StartIn("stage_002", () => _house.Give(SPLASH, 1), "lesson_automate", "lesson_postcards");
        var completed = new List<string>();
        // Writes down each signal as "step" or, at the end of a lesson, as its id, so the list
        // shows that the lesson completes once and last.
        _house.Get<SignalBus>().Subscribe<OnTutorialStepSignal>(s => completed.Add(s.IsCompleted ? s.CurrentTutorialId : "step"));
        _house.Run(2);
        // The card alone is no reason to teach automation; a business has to be bought first.
        Assert.Null(_house.Lesson());

        var business = _house.BuyBusiness();
        Assert.Equal(3, _house.FollowLesson("lesson_automate").Count);
        Assert.True(business.IsAutomated());
        Assert.Equal(["step", "step", "lesson_automate"], completed);
        _house.Run(5);
        // The card for the next lesson is already there, so only the pause can be holding it back.
        Assert.Null(_house.Lesson());

        _house.WaitOutPause();
        var buttons = Amount(TivraExtensions.SOFT_CURRENCY_ID);
        var gifts = new List<string>();
        // Subscribed after the first lesson, so only the gifts of the postcards lesson are listed.
        _house.Get<SignalBus>().Subscribe<OnAnalyticsSourceSignal>(gift => gifts.Add(gift.ResourceCurrencyId));
        Assert.Equal(4, _house.FollowLesson("lesson_postcards").Count);
        Assert.Equal([SPLASH, TivraExtensions.SOFT_CURRENCY_ID], gifts);
        // The card has risen to level 1 while the Buttons are as before: the lesson's gift has
        // paid for the upgrade exactly.
        Assert.Equal((1, buttons), (Splash.level, Amount(TivraExtensions.SOFT_CURRENCY_ID)));
    }

    [Theory]
    [InlineData("lesson_automate", 3)]
    [InlineData("lesson_postcards", 4)]
    public void A_lesson_that_is_killed_at_each_step_starts_again_and_gives_its_gift_once(string id, int steps)
    {
        // The save meets the needs of both lessons, so the same preparation serves each row.
        StartIn("stage_002", () =>
        {
            _house.Give(SPLASH, 1);
            _house.BuyBusiness();
            _house.BuyBusiness(1);
        }, id);
        // Each round taps one step further and then kills the game, so for three steps the rounds
        // make 0, 1, 2 and 3 taps. Getting the full count each time proves that a broken lesson
        // starts from its first step. The last round completes it.
        for (var taps = 0; taps <= steps; taps++)
        {
            Assert.Equal(taps, _house.FollowLesson(id, taps).Count);
            _house.Run(1);
            _house.Kill();
            _house.Start();
        }
        _house.Run(2);
        Assert.Null(_house.Lesson());
        // One lesson automates a business and the other raises the card by a level, so the sum is
        // 1 for either. A gift given twice could make it 2.
        Assert.Equal(1, Splash.level + Stage.generatorEntities.Count(static g => g!.IsAutomated()));
    }

    [Fact]
    public void Skipping_takes_the_gift_back()
    {
        StartIn("stage_002", () => _house.BuyBusiness(), "lesson_automate");
        // Stops one tap short of the three, with the automation given but not yet used.
        _house.FollowLesson("lesson_automate", mostTaps: 2);
        // Fetched before the skip, since the hand has no target afterwards.
        var button = _house.WaitForHand();
        var gear = _house.Host.Find("AutomateIcon").Need<EasyTweenRotationComponent>();
        Assert.Equal((true, false), (gear.IsPlaying, Stage.generatorEntities[0]!.CanAutomate()));
        _house.Host.Tap("SkipTutorialButton");
        // Taps the very button that would have automated the business; with the gift withdrawn,
        // this must do nothing.
        _house.Host.Tap(button);
        Assert.Equal((false, false), (gear.IsPlaying, Stage.generatorEntities[0]!.IsAutomated()));
    }

    [Fact]
    public void Skipping_closes_the_page_that_the_lesson_has_opened()
    {
        StartIn("stage_002", () => _house.BuyBusiness(), "lesson_automate");
        _house.WaitForHand();
        // Makes sure that the lesson has opened a page, or the check after the skip would pass
        // without anything to close.
        Assert.IsType<InformationScreen>(_house.Get<ScreenManager>().GetLastScreen());
        _house.Host.Tap("SkipTutorialButton");
        _house.Run(0.5f);
        Assert.False(_house.Get<ScreenManager>().AnyScreenShown);
    }

    [Fact]
    public void A_save_from_chapter_four_is_not_taught_what_it_has_done()
    {
        _house.Stage = "stage_004";
        _house.Start();
        // From here to the Coins the save does what the lessons teach, such as upgrading the card,
        // buying the wishing well and owning a business, while no lesson is running.
        Splash.upgradeableSavedData.Upgrade();
        _house.Give(TivraExtensions.SOFT_CURRENCY_ID, 500);
        _house.Get<IContent>().FindCollectorEntityById("collector_wishing_well")!.Buy();
        _house.BuyBusiness();
        _house.Give(COINS, 1e6);
        string[] done =
        [
            "lesson_open", "lesson_collect", "lesson_goal", "lesson_cloud", "lesson_automate", "lesson_postcards", "lesson_max",
            "lesson_harbour",
        ];
        _house.RestartWithLessons(done);

        _house.Run(2);
        Assert.Null(_house.Lesson());
        var loader = _house.Get<ILoaderService>();
        // Staying silent is not enough: each lesson must also be stored as done, with an amount of
        // 1, so that it can't come up later.
        Assert.All(done, id => Assert.Equal(1, loader.LoadEntity<ITutorial, ITutorialData>(id)!.TutorialSavedData.amount));
    }

    [Theory]
    [InlineData("lesson_max", "MaxButton", true)]
    [InlineData("lesson_sunshine", "boostTab", false)]
    public void A_hint_ends_with_a_tap_or_by_itself_and_never_returns(string id, string target, bool isTapped)
    {
        StartIn("stage_002", AutomateThreeBusinesses, id);
        // A hint shows the hand and has a lesson id, yet doesn't count as an active tutorial,
        // unlike the lessons that lead through steps.
        Assert.Equal((target, id, false), (_house.WaitForHand().Name, _house.Lesson(), _house.Get<ITutorialManager>().HasActiveTutorial));
        if (isTapped) _house.Host.Tap(target);
        // A tap ends the hint within a second; an untouched one is given eight seconds to fade by
        // itself.
        _house.Run(isTapped ? 1 : 8);
        Assert.Null(_house.Lesson());

        // The end of a hint must be saved as well, or it would return at this start.
        _house.Quit();
        _house.Start().Run(2);
        Assert.Null(_house.Lesson());
    }

    [Fact]
    public void A_hint_that_a_screen_covers_at_once_returns()
    {
        StartIn("stage_002", AutomateThreeBusinesses, "lesson_sunshine");
        _house.WaitForHand();
        // Covers the hint right after it appears, before the player could have read it, so it must
        // not count as seen.
        _house.Host.Tap("SettingsButton");
        _house.Run(1);
        Assert.Null(_house.Lesson());

        _house.Host.Tap("CloseButton");
        Assert.Equal(["boostTab"], _house.FollowLesson("lesson_sunshine"));
        Assert.True(_house.Get<ITutorialManager>().GetTutorial<BoostTutorial>()!.IsCompleted);
    }

    [Fact]
    public void The_question_for_a_review_does_not_count_as_asked_before_it_shows()
    {
        StartIn("stage_005", () => { }, "lesson_rate");
        var lesson = _house.Get<ITutorialManager>().GetTutorial<RateTheAppTutorial>()!;
        for (var slot = 0; slot < 3; slot++) Stage.stageSavedData.ClaimGoal(slot);

        // Stops at the moment of completion. If the lesson completed before its screen was up,
        // another screen or none would be on top and the next check would fail.
        _house.RunUntil(() => lesson.IsCompleted);
        Assert.IsType<RateTheAppScreen>(_house.Get<ScreenManager>().GetLastScreen());
    }

    [Fact]
    public void The_harbour_lesson_buys_the_wishing_well()
    {
        StartIn("stage_003", () => { }, "lesson_harbour");
        _house.Run(2);
        // Nothing is taught while the well can't be paid for; the 100 Buttons below start the
        // lesson.
        Assert.Null(_house.Lesson());
        _house.Give(TivraExtensions.SOFT_CURRENCY_ID, 100);
        Assert.Equal(2, _house.FollowLesson("lesson_harbour").Count);
        Assert.True(_house.Get<IContent>().FindCollectorEntityById("collector_wishing_well")!.IsBought());
    }

    [Fact]
    public void The_almanac_lesson_buys_the_first_page()
    {
        // Eight of the ascension currency are enough for the first page, which the four taps then
        // buy to level 1.
        StartIn("stage_002", () => _house.Give(TivraExtensions.ASCENSION_CURRENCY_ID, 8), "lesson_almanac");
        Assert.Equal(4, _house.FollowLesson("lesson_almanac").Count);
        Assert.Equal(1, _house.Get<INodeManager>().GetNode("page_richer_puddle_course")!.CurrentLevel);
    }

    [Fact]
    public void The_first_free_basket_brings_balloon_and_lesson_and_the_second_only_the_balloon()
    {
        StartIn("stage_002", () => { }, "lesson_basket");
        var (trunk, pearls) = (_house.Get<IStoreManager>().TimedReward!, Amount(TivraExtensions.HARD_CURRENCY_ID));
        _house.Run(2);
        // Neither balloon nor lesson may show before the basket is ready; the eleven minutes below
        // change that.
        Assert.Equal((null, false), (_house.Lesson(), _house.Shows("StoreBalloon")));

        _house.Get<ServerTime>().AddDebugTime(11 * 60);
        Assert.Equal(["StoreBalloon"], _house.FollowLesson("lesson_basket", mostTaps: 1));
        var free = _house.WaitForHand();
        // Slows the backend's answer by a second, so the test can see the waiting screen that
        // opens between the tap and the basket.
        _house.Server.Faults.Plan("GET /playerattribute/*", new Fault { Delay = TimeSpan.FromSeconds(1) });
        _house.Host.Tap(free);
        _house.Run(0.5f);
        Assert.True(_house.Get<ScreenManager>().IsShown<ProcessingScreen>());
        // The delay follows the test's clock, so moving it on by the same second lets the answer
        // through.
        _house.Time.Advance(TimeSpan.FromSeconds(1));
        _house.RunUntil(_house.Get<ScreenManager>().IsShown<UIGachaScreen>, limit: 5);
        _house.Run(0.1f);
        // The free basket is used up and no Pearls were spent, so the tap did not buy a paid one.
        Assert.Equal((false, pearls), (trunk.CanClaim(), Amount(TivraExtensions.HARD_CURRENCY_ID)));
        // It has ended with the basket, and was not broken off by the wait for the backend
        Assert.True(_house.Get<ITutorialManager>().GetTutorial<ClickOnTimerTrunkTutorial>()!.IsCompleted);

        _house.Quit();
        // After five hours the next basket is free. The balloon announces it again, but the lesson
        // has been learnt.
        _house.Time.Advance(TimeSpan.FromHours(5));
        _house.Start().Run(2);
        Assert.Equal((null, true), (_house.Lesson(), _house.Shows("StoreBalloon")));
    }

    [Fact]
    public void A_free_basket_that_was_opened_elsewhere_ends_its_lesson_and_counts_down()
    {
        StartIn("stage_002", () => { }, "lesson_basket");
        var trunk = _house.Get<IStoreManager>().TimedReward!;
        // Writes the claim to the backend only, as if another device had opened the basket: four
        // hours, in seconds. The running game still believes that it is free.
        _house.Get<IPlayerAttributeService>().SaveTimerTrunkAttribute(trunk.staticDataId, 4 * 3600);
        _house.Get<ServerTime>().AddDebugTime(11 * 60);

        // The hand still leads through both taps, because the game learns of the claim only when
        // it asks the backend.
        Assert.Equal(["StoreBalloon", "BuyButton"], _house.FollowLesson("lesson_basket"));

        Assert.False(trunk.CanClaim() || _house.Get<ScreenManager>().IsShown<UIGachaScreen>());
        // durationRemaining is in milliseconds, so it is divided by 1000 to compare with 14400
        // seconds. The tolerance allows for the time that the taps take.
        Assert.Equal(4 * 3600, ((TimerTrunk)trunk).durationRemaining / 1000.0, tolerance: 5);
    }

    [Theory, InlineData("CollectorViewButton"), InlineData("VipCollectorDisabledIcon")]
    public void The_sundial_is_shown_once_and_takes_the_tap(string button)
    {
        StartIn("stage_004", () => { }, "lesson_club");
        _house.WaitForHand();
        // Both names lie in the same panel, and either has to open the club's screen while the
        // hand is showing.
        _house.Host.Tap(_house.Get<GeneratorPanelManager>().CollectorPanels["collector_sundial"].Node.Find(button)!);
        _house.Run(1);
        Assert.True(_house.Get<ScreenManager>().IsShown<SubscriptionScreen>());
        // A kill gives no chance to save on leaving, so the lesson must have been stored by the
        // tap itself.
        _house.Kill();
        _house.Start().Run(2);
        Assert.Null(_house.Lesson());
    }

    [Theory, InlineData(true, false), InlineData(true, true), InlineData(false, false)]
    public void A_new_outfit_is_put_on_once_its_greeting_is_over(bool isOwnerFound, bool isKilledBefore)
    {
        // The owner is either found by giving one card or made unknown by resetting the saved
        // data. An outfit must work in both cases.
        StartIn("stage_006", isOwnerFound ? () => _house.Give(SPLASH, 1) : () => Splash.currencySavedData.Reset());
        Assert.Equal(isOwnerFound, Splash.obtained);
        var owner = _house.Get<ILoaderService>().FindCharacter(SPLASH)!;
        var outfit = owner.GetCards(_house.Get<ICurrencyManager>()).Last();
        outfit.Add(1);
        // Gives the greeting time to open. While it is up, the lesson about the outfit has to
        // wait.
        _house.Run(5);
        Assert.Equal((null, true), (_house.Lesson(), _house.Get<ScreenManager>().AnyScreenShown));

        if (isKilledBefore)
        {
            _house.Kill();
            _house.Start();
            // The character from before the kill belongs to the old services and would not show
            // what is put on now. Of the outfit only the id is used, and that stays valid.
            owner = _house.Get<ILoaderService>().FindCharacter(SPLASH)!;
        }
        _house.EndStories();
        _house.FollowLesson("lesson_outfit");
        // The flag is read with true as its default, so false proves that the lesson has stored
        // it.
        Assert.Equal((outfit.staticDataId, false), (owner.GetWornCostume(), _house.Get<IPrefsManager>().Get("is_first_costume", true)));
    }

    /// <summary>A speaker's place is where its feet are.</summary>
    private void AssertSpeakersStandClearOf(string name)
    {
        const float HALF_A_BALLOON = 35;
        var cameras = _house.Host.Loop.Use<Cameras>();
        var speakers = _house.Get<PPController>().Node.GetAllInChildren<StoryActor>();
        // Takes the smallest Y of the speakers, and the named node must lie at least 35 below that
        // value: for speakers at 300 and 280 the limit is 245. Without a speaker Min throws, so
        // the check can't pass on an empty scene.
        var lowestFoot = speakers.Min(speaker => cameras.ScreenPoint(speaker.Node).Y);
        Assert.InRange(cameras.ScreenPoint(_house.Host.Find(name)).Y, 0, lowestFoot - HALF_A_BALLOON);
    }

    private void AutomateThreeBusinesses()
    {
        // The Coins come first, since the three purchases are paid from them.
        _house.Give(COINS, 1e6);
        for (var place = 0; place < 3; place++) _house.BuyBusiness(place).Automate();
    }

    private double Amount(string currencyId) => _house.Get<ICurrencyManager>().GetCurrencyAmount(currencyId);

    /// <summary>
    /// Prepares a save and then starts the lessons on it. The first start runs so that prepare can
    /// act on a live game; the restart then makes the lessons judge the finished state and not each
    /// change on the way. Anything that prepare or the caller fetched before the restart is out of
    /// date afterwards.
    /// </summary>
    private void StartIn(string stage, Action prepare, params string[] lessons)
    {
        _house.Stage = stage;
        _house.Start();
        prepare();
        _house.RestartWithLessons(lessons);
    }
}
