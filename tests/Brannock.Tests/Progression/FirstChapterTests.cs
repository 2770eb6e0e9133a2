/*
 * Drives the game from the last goal of one chapter into the next, acting as a player would.
 * FinishGoals brings the chapter to the point where it can be ended; after that, tests poll Goes,
 * which names the present moment, stops if it is the one asked for, and otherwise makes one move.
 * Tests use those stops to kill or quit the game, or to inspect screens, stores and the analytics
 * journal. The house outlives a kill or restart, but services and stages fetched from it do not
 * carry over, so they are asked for again.
 */
using Brannock.Analytics;
using Brannock.App;
using Brannock.Content;
using Brannock.Progression;
using Brannock.Store;
using Brannock.Story;
using Brannock.Tests.Analytics;
using Brannock.Tests.App;
using Brannock.Ui;
using Brannock.World;
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Tests.Progression;

/// <summary>From the last goal of the first chapter to the first minute of the second, with the power cut on the way.</summary>
public sealed class FirstChapterTests : IDisposable
{
    private const string NEXT = "stage_002";

    private readonly GameHouse _house = new();
    /// <summary>
    /// Goes sets this once the bonus screen is seen, and uses it to tell a story before the
    /// tickling from the farewell after it. It belongs to the test and not to the game, so a test
    /// that repeats the way after a kill must reset it.
    /// </summary>
    private bool _isTickled;

    public void Dispose() => _house.Dispose();

    /// <summary>
    /// Each argument is a moment at which the power is cut, in the order given. The first row cuts
    /// seven times in one run, so every cut starts from what the previous one left behind.
    /// </summary>
    [Theory]
    [InlineData("invitation", "story", "tickling", "sunshine", "farewell", "jar", "reward")]
    [InlineData("journey")]
    [InlineData("title")]
    public void Whoever_is_cut_off_on_the_way_to_the_next_chapter_loses_nothing_and_gets_nothing_twice(params string[] cuts)
    {
        _house.Start();
        FinishGoals();
        // Taken before the first cut and compared at the end. The check for at least 5 makes sure
        // that there is something to lose.
        var pearls = Amount(TivraExtensions.HARD_CURRENCY_ID);
        Assert.True(pearls >= 5);
        foreach (var cut in cuts)
        {
            _house.RunUntil(() => Goes(until: cut));
            _house.Kill();
            // After a kill the way to a later moment leads through the bonus screen again. With
            // the flag left set, a story before the tickling would pass for the farewell.
            _isTickled = false;
            _house.Open();
            _house.WaitForTown();
        }
        _house.RunUntil(() => Goes(until: "town"));

        // A prize paid twice would give 40 instead of 20, and a lost one 0. The pearls must equal
        // the amount counted before the cuts.
        Assert.Equal((20, 20, pearls), (Amount(TivraExtensions.ASCENSION_CURRENCY_ID), _house.Coins, Amount(TivraExtensions.HARD_CURRENCY_ID)));
        Assert.All(_house.Get<IContent>().currentStage!.generatorEntities, static b => Assert.False(b!.IsBought()));
        _house.Play();
        Assert.Empty(_house.Errors);
    }

    [Theory]
    [InlineData("sunshine"), InlineData("farewell"), InlineData("jar")]
    public void Who_closes_the_game_after_the_tickling_finds_the_prize_and_tickles_nobody_again(string moment)
    {
        _house.Start();
        FinishGoals();
        _house.RunUntil(() => Goes(until: moment));
        _house.Quit();
        _house.Open();
        _house.WaitForTown();
        var cloud = _house.Get<BossFightManager>();
        // The cloud's minigame is checked before each move, so a second tickling fails the test
        // even if it would lead to the reward in the end.
        _house.RunUntil(() =>
        {
            Assert.Null(cloud.MinigameController);
            return Goes(until: "reward");
        });

        _house.RunUntil(() => Goes(until: "town"));
        Assert.Equal(20, Amount(TivraExtensions.ASCENSION_CURRENCY_ID));
    }

    [Fact]
    public void A_neighbour_from_the_basket_of_the_cloud_is_greeted_and_tells_a_story_before_the_journey()
    {
        const string CARD = "character_card_lunetta";
        _house.Start();
        FinishGoals();
        var (events, seen) = (_house.Get<IEventManager>(), new List<string>());
        var card = _house.Get<ICurrencyManager>().GetCurrency(CARD)!;
        // The card is added while the completion event is dispatched, so the neighbour arrives
        // with the cloud's prize whatever the basket itself holds.
        events.Subscribe<AscensionCompletePlayerEvent>(_ => card.Add(1));
        events.Subscribe<PlotPointSequenceEndedEvent>(ended => seen.Add(ended.sequenceData.id));
        _house.RunUntil(() =>
        {
            var now = _house.Shows("TopText") ? _house.TextOf("NewCharacterScreen//NameText") : null;
            // The polling sees the same screen many times, so a name is noted only when it differs
            // from the last entry. The list thus mixes ended sequences and greeted names in the
            // order they happened.
            if (now is not null && now != seen.LastOrDefault()) seen.Add(now);
            return Goes(until: "journey");
        });
        // Sequences that ended before the cloud's are of no interest, hence the last three. The
        // order is the point: cloud story, greeting, then the neighbour's own story.
        Assert.Equal(["cloud_001", "Baker Lunetta", $"intro_{CARD}.standard"], seen.TakeLast(3));
    }

    [Fact]
    public void What_the_cloud_leaves_does_not_pass_for_a_basket_of_the_Market()
    {
        _house.Start();
        FinishGoals();
        HashSet<string> titles = [];
        // A set, because each title is read again on every poll while its screen is up.
        _house.RunUntil(() =>
        {
            if (_house.Shows("Screen/TitleText")) titles.Add(_house.TextOf("Screen/TitleText"));
            return Goes(until: "journey");
        });

        Assert.Contains("Basket out of the blue", titles);
        Assert.DoesNotContain("Grand basket", titles);
    }

    [Fact]
    public void The_town_keeps_its_art_while_the_loading_screen_fades_in()
    {
        _house.Start();
        FinishGoals();
        _house.RunUntil(() => Goes(until: "reward"));
        // The wait must end through the loading screen while the game scene still stands. If it
        // ended through "journey", the scene would have changed already and the next assertion
        // would fail.
        _house.RunUntil(() => Goes(until: "journey") || _house.Get<LoadingScreen>().Node.ActiveSelf);

        Assert.Equal(SceneNames.GAME, _house.Scene);
        Assert.NotNull(_house.Get<AssetService>().GetCurrencySprite(TivraExtensions.SOFT_CURRENCY_ID));
    }

    [Fact]
    public void A_kill_before_the_ascension_is_stored_leaves_the_chapter_as_it_was()
    {
        _house.Start();
        FinishGoals();
        // Puts the finished chapter in the store first. No loop time is run between BeginAscension
        // and the kill, so the restart has to find the state written here.
        _house.Get<ISerializer>().FinishWriting();

        _house.Get<IContent>().BeginAscension();
        _house.Kill();
        _house.Start();

        var stage = _house.Get<IContent>().currentStage!;
        Assert.Equal(("stage_001", true, 0), (stage.staticDataId, stage.CanAscend(), Amount(TivraExtensions.ASCENSION_CURRENCY_ID)));
        Assert.All(stage.generatorEntities, static business => Assert.True(business!.IsBought()));
    }

    [Fact]
    public void The_journal_tells_each_step_of_the_chapter_once()
    {
        _house.Start();
        // Both are taken before anything is earned. The stage has to be held because currentStage
        // is another one after the journey.
        var (stage, earlier) = (_house.Get<IContent>().currentStage!, Amount(TivraExtensions.SOFT_CURRENCY_ID));
        // The camera comes home from the story that was skipped
        _house.Run(1);
        // This purchase goes through the button, while FinishGoals buys on the entities directly.
        // The journal is later expected to hold just this one generatorEvent.
        _house.Host.Tap("generator_puddle_course//BuyButton");
        _house.RunUntil(stage.generatorEntities[0]!.IsBought);
        FinishGoals();
        var goals = stage.stageSavedData.GetNumberOfCompletedGoals();
        _house.RunUntil(() => Goes(until: "town"));

        var journal = JournalLine.Read(_house.Get<AnalyticsJournal>()).ToLookup(static line => line.Name);
        Assert.NotEmpty(journal["loadingEvent"]);
        // Steps must be numbered from 0 without a gap, and each must complete before the next
        // starts. A group with two steps reads 0 Start, 0 Complete, 1 Start, 1 Complete, and then
        // the same four again.
        foreach (var group in journal["loadingEvent"].GroupBy(static l => l["groupName"]))
        {
            var steps = Enumerable.Range(0, group.DistinctBy(static l => l["operationStep"]).Count());
            string[] once = [.. steps.SelectMany(static step => new[] { $"{step} Start", $"{step} Complete" })];
            // The next chapter is loaded like the first
            Assert.Equal([.. once, .. once], group.Select(static l => $"{l["operationStep"]} {l["operationStepAction"]}"));
        }
        Assert.Equal("generator_puddle_course", Assert.Single(journal["generatorEvent"])["generatorID"]);
        Assert.Distinct(journal["goalBegin"].Select(static l => l["goalName"]));
        // The numbers must run from 1 in journal order, so three claimed goals give 1, 2, 3.
        Assert.Equal(Enumerable.Range(1, goals), journal["goalEnd"].Select(static l => (int)l.Parameters["goalChainNumber"]!));
        Assert.Equal(
            ["started", "instructions_completed", "finished", "rewards_collected"],
            journal["bossFightEvent"].Select(static l => l["bossFightStep"]));
        Assert.Equal("20", Assert.Single(journal["episodeSummary"])["ascensionCurrencyBalance"]);
        Assert.Distinct(journal["cardsSummary"].Select(static l => l["itemName"]));
        // The sum of income equals the change in balance only as long as this run spends no soft
        // currency. A payment added on the way would break the comparison.
        Assert.Equal(
            Amount(TivraExtensions.SOFT_CURRENCY_ID) - earlier,
            journal["softCurrencyIn"].Sum(static l => (double)l.Parameters["currencyAmount"]!));
        // Joining the names checks their order too, not just their presence.
        Assert.Equal(
            "userIdentifier playerID contentABGroup clientVersion platform eventTime userLevel goalName goalChainName goalChainNumber "
                + "goalChainTotalGoals goalType goalAmount goalParameter contentID completionTimeInMinutes",
            string.Join(' ', journal["goalEnd"].First().Names));
    }

    /// <summary>Does the next thing that a player would, unless that moment has come.</summary>
    private bool Goes(string until)
    {
        // Nothing is touched during loading. "journey" counts only when the scene has changed; a
        // loading screen over the game scene is not yet the journey.
        if (_house.Scene != SceneNames.GAME || _house.Get<LoadingScreen>().Node.ActiveSelf) return until == "journey" && _house.Scene != SceneNames.GAME;
        var (story, screen) = (_house.Get<PPMain>().Controller, _house.Get<ScreenManager>().GetLastScreen());
        var cloud = _house.Get<BossFightManager>().MinigameController;
        _isTickled |= screen is AscensionBonusScreen;
        // An open screen decides first, then a running minigame, then a story, and last the stage.
        // An empty string means that the old chapter is standing with none of these going on.
        // Screens without a name here, such as NewCharacterScreen, fall through to the later
        // cases.
        var moment = screen switch
        {
            BossFightConfirmationScreen => "invitation",
            AscensionBonusScreen => "sunshine",
            UIGachaScreen => "reward",
            MementosRewardScreen => "jar",
            SeasonOpeningScreen => "title",
            CoolKidsScreen => "board",
            _ when cloud is { IsPlaying: true } => "tickling",
            _ when story.isPlaying => !_isTickled ? "story" : story.IsBusy ? "breath" : "farewell",
            _ => _house.Get<IContent>().currentStage?.staticDataId == NEXT ? "town" : "",
        };
        // Returning before the move leaves the moment on the screen, so that a kill or quit hits
        // it half done.
        if (moment == until) return true;
        // One move at most per poll. Buttons that appear late are tested with Shows, so the poll
        // passes without a move until they are there. The null cases touch the town only when no
        // screen lies over it.
        switch (screen)
        {
            case BossFightConfirmationScreen invitation: invitation.DoItButton.Click(); break;
            case SeasonOpeningScreen title: title.ContinueButton.Click(); break;
            case NewCharacterScreen when _house.Shows("OverlayButton"): _house.Host.Tap("OverlayButton"); break;
            case MementosRewardScreen when _house.Shows("JarReward/CollectButton"): _house.Host.Tap("JarReward/CollectButton"); break;
            case CoolKidsScreen when _house.Shows("OkayButton"): _house.Host.Tap("OkayButton"); break;
            case InformationScreen page: page.ContinueButton.Click(); break;
            case UIGachaScreen: _house.Host.Tap(_house.Shows("TotalPanel") ? "TotalPanel/CollectButton" : "TapArea"); break;
            case AscensionBonusScreen when _house.Shows("ConfirmButton"): _house.Host.Tap("ConfirmButton"); break;
            case null when moment == "tickling": _house.Host.Tap("Cloud"); break;
            case null when story.isPlaying && _house.Shows("ContinueButton"): _house.Host.Tap("ContinueButton"); break;
            case null when moment.Length == 0 && _house.Shows("AscendButton"): _house.Host.Tap("AscendButton"); break;
        }
        return false;
    }

    /// <summary>
    /// Buys and enlarges each business, then lets the loop run until the stage can be ended. Each
    /// poll ends stories, collects from one ready business and claims one goal, so goals that
    /// follow a claimed one are reached on later polls.
    /// </summary>
    private void FinishGoals()
    {
        _house.Get<ICurrencyManager>().AddCurrencyAmount(TivraExtensions.IDLE_CURRENCY_ID, 1e9);
        var stage = _house.Get<IContent>().currentStage!;
        foreach (var business in stage.generatorEntities.OfType<IGeneratorEntity>())
        {
            business.Buy();
            business.IncrementGeneratorUnit(40);
        }
        var panel = _house.Host.Find("GoalPanel").Need<UIGoalPanel>();
        _house.RunUntil(() =>
        {
            _house.EndStories();
            if (Array.Find(stage.generatorEntities, static b => b!.CanCollect()) is { } ready) ready.Collect(1);
            panel.GoalItems.FirstOrDefault(static i => i.Goal?.canClaim == true)?.ClaimButton.Click();
            return stage.CanAscend();
        });
        _house.Run(1);
    }

    private double Amount(string currencyId) => _house.Get<ICurrencyManager>().GetCurrencyAmount(currencyId);
}
