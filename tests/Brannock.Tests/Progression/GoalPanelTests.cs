/*
 * Checks the goal panel against a running game: claiming a chapter to its end, the texts and
 * buttons at each threshold, double clicks, and the words and pictures for the kinds of goals.
 * Slots are addressed by TrackId and read from the panel's labels, as a player sees them. Claim
 * taps a button and clears away whatever the reward opens, and ClaimUntil repeats that after
 * filling goals by hand, so the loop has to run between claims.
 */
using Brannock.App;
using Brannock.Content;
using Brannock.Progression;
using Brannock.Store;
using Brannock.Tests.App;
using Brannock.Ui;
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Tests.Progression;

public sealed class GoalPanelTests : IDisposable
{
    /// <summary>
    /// Holds the fields of many kinds of goal at once, so that one text can be read as any of them.
    /// A new kind that needs another field to describe itself must have it added here.
    /// </summary>
    private const string ANY_GOAL = """
        { "_id": "any", "_amount": 2, "_currencyId": "soft_currency", "_upgradeableCurrencyId": "generator_card_sock_dryer",
          "_generatorId": "generator_sock_dryer", "_collectorId": "collector_wishing_well", "_tradeId": "trade_common_for_rare",
          "_tagConsumerData": { "_targetTagIds": ["tag_generator_card"] } }
        """;

    private readonly GameHouse _house = new GameHouse().Start();

    public void Dispose() => _house.Dispose();

    [Fact]
    public void The_first_chapter_can_be_claimed_to_its_end()
    {
        var (stage, currencies) = (_house.Get<IContent>().currentStage!, _house.Get<ICurrencyManager>());
        var (businesses, enough) = (stage.generatorEntities.Length, stage.stageData.numberOfGoalsRequired);
        Assert.Equal(("Chapter 1", $"0/{enough}", "0/5"), (_house.TextOf("SessionText"), _house.TextOf("QuantityGoalsText"), ProgressOf(0)));
        currencies.AddCurrencyAmount(TivraExtensions.IDLE_CURRENCY_ID, 1e12);
        foreach (var business in stage.generatorEntities)
        {
            business!.Buy();
            business.IncrementGeneratorUnit(9);
        }
        _house.EndCelebrations();
        // Buying gives one unit and the increment nine, so each business counts 10 towards slot 2.
        // Slot 0 stays at 0/5 because nothing has been collected yet.
        Assert.Equal(("0/5", $"{10 * businesses}/100"), (ProgressOf(0), ProgressOf(2)));

        var buttons = currencies.GetCurrencyAmount(TivraExtensions.SOFT_CURRENCY_ID);
        Claim(1);
        Assert.InRange(currencies.GetCurrencyAmount(TivraExtensions.SOFT_CURRENCY_ID) - buttons, 10, 20);
        // The next goal in slot 1 opens at 10/25 and not at 0, since units owned before it began
        // count as well.
        Assert.Equal(($"<color=#2f9e44>1</color>/{enough}", "10/25"), (_house.TextOf("QuantityGoalsText"), ProgressOf(1)));

        _house.RunUntil(stage.generatorEntities[0]!.CanCollect);
        stage.generatorEntities[0]!.Collect(5);
        Claim(0);
        var invitations = 0;
        // Subscribed well before the threshold, so an invitation that came too early or twice
        // would also be counted. Just one is expected by the time the button shows.
        _house.Get<IEventManager>().Subscribe<AscendButtonDispatchEvent>(_ => invitations++);
        // One goal short of the requirement is the edge: neither the text nor the button may show
        // yet.
        ClaimUntil(enough - 1);
        Assert.False(_house.Shows("NoGoalsRemainingText") || _house.Shows("AscendButton"));
        ClaimUntil(enough);
        Assert.Equal((true, 1), (_house.Shows("AscendButton"), invitations));
        _house.Quit();

        _house.Start();
        // Goals can be claimed beyond the required number. The counter must then stay at the
        // requirement, as in 20/20, instead of running past it.
        ClaimUntil(_house.Get<UIGoalPanel>().MaxGoals);
        Assert.True(_house.Shows("NoGoalsRemainingText"));
        Assert.Equal($"<color=#2f9e44>{enough}</color>/{enough}", _house.TextOf("QuantityGoalsText"));
        _house.Host.Tap("AscendButton");
        Assert.IsType<BossFightConfirmationScreen>(_house.Get<ScreenManager>().GetLastScreen());
        Assert.Empty(_house.Errors);
    }

    /// <summary>No goal is left then, so neither the panel nor Uncle Barnaby may send the player to one.</summary>
    [Fact]
    public void After_the_last_goal_of_the_game_the_town_goes_on()
    {
        using var house = new GameHouse { Stage = "stage_006", IsQuiet = true }.Start();
        var stage = house.Get<IContent>().currentStage!;
        stage.generatorEntities[0]!.Buy();
        var panel = house.Get<UIGoalPanel>();
        while (panel.CompletedGoals < panel.MaxGoals - 1) Finish(stage.activeGoals.First(static goal => goal is not null)!, stage.ClaimGoal);
        house.EndCelebrations();
        var scenes = house.Get<IPlotPointManager>();
        Assert.False(scenes.hasQueuedSequences || house.Shows("NoGoalsRemainingText"));

        // Single also proves that one goal is left. It is claimed through its button, so that the
        // panel takes part in the last claim.
        Finish(stage.activeGoals.Single(static goal => goal is not null)!,
            goal => panel.GetGoalItem(goal.staticDataId)!.ClaimButton.Click());

        Assert.True(scenes.hasQueuedSequences, "He says it when two goals more are done than the last chapter asks for, so it must have just those");
        Assert.Equal("Keep the town humming, and see you at the regatta!", house.TextOf("NoGoalsRemainingText"));

        // Fills the goal up to its target and leaves the way of claiming to the caller: directly
        // on the stage or through the panel.
        static void Finish(IGoal goal, Action<IGoal> claim)
        {
            goal.goalSavedData.SetProgression(goal.targetProgression);
            claim(goal);
        }
    }

    [Fact]
    public void A_double_click_claims_one_goal()
    {
        _house.Get<ICurrencyManager>().AddCurrencyAmount(TivraExtensions.IDLE_CURRENCY_ID, 1e12);
        foreach (var business in _house.Get<IContent>().currentStage!.generatorEntities)
        {
            // With 1 + 39 = 40 units each, the goal that follows in slot 2 is ready too. Without
            // that, a second tap could not claim anything and the test would prove nothing.
            business!.Buy();
            business.IncrementGeneratorUnit(39);
        }
        _house.EndCelebrations();
        _house.EndStories();
        var panel = _house.Get<UIGoalPanel>();

        _house.Host.Tap(Item(2).ClaimButton.Node);
        // After 0.2 seconds the claimed goal is still in its slot and the second tap must be
        // ignored. After 0.4 more the next goal has taken its place, and the same tap counts.
        _house.Run(0.2f);
        _house.Host.Tap(Item(2).ClaimButton.Node);
        Assert.Equal((1, true), (panel.CompletedGoals, Item(2).IsCompleted));

        _house.Run(0.4f);
        _house.Host.Tap(Item(2).ClaimButton.Node);
        Assert.Equal(2, panel.CompletedGoals);
    }

    [Fact]
    public void Every_goal_line_fits_its_place_in_readable_letters()
    {
        _house.Run(0.1f);
        // The real label in the panel is reused for all texts, so they are measured with its own
        // width and font rules. A text may take two lines but may not shrink below size 24.
        var line = Item(0).Node.Find("GoalDescription")!.Need<Engine.Label>();
        var goals = _house.Get<IStaticDataManager>().GetAllData<IGoalData>().ToList();
        Assert.NotEmpty(goals);
        Assert.All(goals, goal =>
        {
            line.Text = _house.Get<IGoalItemInfo>().GetGoalItemHudDescription(goal);
            Assert.True(line.Layout is { LineCount: <= 2, Spec.Size: >= 24 }, line.Text);
        });
    }

    /// <summary>One that is forgotten somewhere would ask for a small favour, under the picture of any card.</summary>
    [Fact]
    public void Every_kind_of_goal_has_words_and_a_picture()
    {
        var (words, pictures, container) = (_house.Get<IGoalItemInfo>(), _house.Get<AssetService>(), _house.Get<IDependencyContainer>());
        Type[] unused = [typeof(CollectRewardTypeGoalData), typeof(SpendCurrenciesWithTagsGoalData)];
        // Goal kinds are found by reflection in both assemblies, so a newly written one is tested
        // without being listed. A kind that is deliberately not used has to be put in the list
        // above.
        var kinds = new[] { typeof(GoalData), typeof(GoalItem) }.SelectMany(static any => any.Assembly.GetTypes())
            .Where(static type => !type.IsAbstract && type.IsAssignableTo(typeof(IGoalData))).Except(unused);
        Assert.All(kinds, kind =>
        {
            // Kinds outside the assembly of GoalData must implement IBrannockGoalData.
            Assert.True(kind.Assembly == typeof(GoalData).Assembly || kind.IsAssignableTo(typeof(IBrannockGoalData)), "It says nothing of itself");
            var data = (IGoalData)StoredJson.Read(ANY_GOAL, kind);
            Assert.NotEqual("A small favour", words.GetGoalItemTitle(data));
            Assert.NotEqual("Fill the bar. The town says thank you.", words.GetGoalItemDescription(data));
            Assert.NotEqual("Do the town a small favour", words.GetGoalItemHudDescription(data));
            var goal = data.Create<IGoal>(container);
            Assert.NotNull(pictures.GetGoalIcon(goal));
            Assert.NotNull(pictures.GetGoalProgressionIcon(goal));
        });
        Assert.Empty(_house.Errors);
    }

    /// <summary>
    /// Looks the item up anew on each call, by slot and not by position. Single throws if no item,
    /// or more than one, has that slot.
    /// </summary>
    private GoalItem Item(int slot) => _house.Get<UIGoalPanel>().GoalItems.Single(i => i.TrackId == slot);

    private string ProgressOf(int slot) => Item(slot).Node.Find("GoalProgressText")!.Need<Engine.Label>().Text;

    /// <summary>One goal after the other, whatever they ask for.</summary>
    private void ClaimUntil(int done)
    {
        var panel = _house.Get<UIGoalPanel>();
        // Ends only if each claim raises CompletedGoals. The item is given its goal again after
        // the progress is written, before its button is tapped.
        while (panel.CompletedGoals < done)
        {
            var item = panel.GoalItems.First(static i => i.Goal is not null);
            item.Goal!.goalSavedData.SetProgression(item.Goal.targetProgression);
            item.UpdateGoal(item.Goal);
            Claim(item.TrackId);
        }
    }

    /// <summary>
    /// The waits belong to the claim: half a second for a basket to open, then two more after
    /// hiding it. A reward without a basket passes, as the cast gives null.
    /// </summary>
    private void Claim(int slot)
    {
        _house.Host.Tap(Item(slot).ClaimButton.Node);
        _house.Run(0.5f);
        (_house.Get<ScreenManager>().GetLastScreen() as UIGachaScreen)?.Hide();
        _house.Run(2);
        _house.EndCelebrations();
    }
}
