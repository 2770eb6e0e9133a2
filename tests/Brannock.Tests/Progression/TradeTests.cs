/*
 * Checks the trade stall from drawing an offer to answering it and waiting for the next. Tests of
 * the stall on screen run a GameHouse, where OpenOffer brings up the known offer and Wealth reads
 * cards, Buttons and pearls in that order. Tests of the draw alone use a PacingGame from
 * GameInChapter3 and call tradeDraw directly. Waiting is done with debug time or time skips,
 * followed by a run long enough for the stall to look for a new trade.
 */
using Brannock.App;
using Brannock.Currencies;
using Brannock.Engine;
using Brannock.Progression;
using Brannock.Store;
using Brannock.Tests.App;
using Brannock.Tests.World;
using Brannock.Ui;
using Microsoft.Xna.Framework.Input;
using Tivra;

namespace Brannock.Tests.Progression;

/// <summary>With only business cards to spare, the stall can offer one thing: 80 Buttons for ten of them.</summary>
public sealed class TradeTests : IDisposable
{
    private const string CARD = "generator_card_kettle_cart", BUTTONS = TivraExtensions.SOFT_CURRENCY_ID,
        PEARLS = TivraExtensions.HARD_CURRENCY_ID;
    /// <summary>
    /// Both are in seconds. An offer that is due has to turn up within CHECK, so running that long
    /// without one shows that none was due.
    /// </summary>
    private const float HOUR = 3600, CHECK = 10.1f;

    private readonly GameHouse _house = new() { Stage = "stage_003", IsQuiet = true };

    public void Dispose() => _house.Dispose();

    /// <summary>
    /// Asked from the house at each use, because some tests start it anew midway and must not hold
    /// on to a service of the earlier run.
    /// </summary>
    private ICurrencyManager Currencies => _house.Get<ICurrencyManager>();
    private TradeManager Stall => _house.Get<TradeManager>();
    private double[] Wealth => [.. ((string[])[CARD, BUTTONS, PEARLS]).Select(Currencies.GetCurrencyAmount)];

    private void Tap(string name)
    {
        _house.Host.Tap(name);
        _house.Run(0.6f);
    }

    /// <summary>
    /// Leaves 25 cards, 1 Button and the given pearls, with the offer's screen open. The cards come
    /// after the start, so the pointer can be seen to be absent before them.
    /// </summary>
    private void OpenOffer(double pearls = 20)
    {
        _house.Start();
        Assert.False(_house.Shows("TradePointer"));
        Currencies.AddCurrencyAmount(CARD, 25);
        Currencies.SetCurrencyAmount(BUTTONS, 1);
        Currencies.SetCurrencyAmount(PEARLS, pearls);
        _house.RunUntil(() => _house.Shows("trade_stall//TradePointer"), CHECK);
        _house.Host.Find("TradeOfferButton").Need<Button>().Click();
        _house.Run(0.6f);
    }

    /// <summary>One of its first goals asks to upgrade business cards.</summary>
    private static PacingGame GameInChapter3(bool isGoalOpen = false)
    {
        var game = new PacingGame(deck: 1);
        while (game.content.currentStageIndex < 2) game.content.AdvanceStage();
        var goal = game.stage.activeGoals.Single(static goal => goal?.goalData is UpgradeCurrenciesWithTagsGoalData)!;
        // An open goal holds back the cards that its upgrade needs, which would upset the counts
        // of the draw tests, so it is completed unless a test wants it open.
        if (!isGoalOpen) goal.goalSavedData.SetProgression(goal.targetProgression);
        return game;
    }

    /// <summary>
    /// The plain swap makes 25 - 10 = 15 cards and 1 + 80 = 81 Buttons. The premium one doubles the
    /// Buttons to 1 + 160 = 161 for 5 pearls, and a refusal changes nothing.
    /// </summary>
    [Theory]
    [InlineData("TradeButton", 15, 81, 20)]
    [InlineData("PremiumButton ConfirmButton", 15, 161, 15)]
    [InlineData("CancelButton", 25, 1, 20)]
    public void Each_answer_counts_once_and_the_next_offer_comes_four_hours_later(string taps, double cards, double buttons, double pearls)
    {
        OpenOffer();
        foreach (var name in taps.Split(' ')) Tap(name);
        Assert.Equal([cards, buttons, pearls], Wealth);
        Assert.False(_house.Get<ScreenManager>().AnyScreenShown || Stall.AcceptActiveTrade(1));

        _house.Kill();
        _house.Start();
        // Stops a minute short of the four hours, which leaves room for the seconds played since
        // the answer and for the check that follows. The last minute then brings the offer.
        _house.Get<ServerTime>().AddDebugTime((4 * HOUR) - 60);
        _house.Run(CHECK);
        Assert.Null(Stall.CurrentActiveTrade);
        _house.Get<ServerTime>().AddDebugTime(60);
        _house.RunUntil(() => Stall.CurrentActiveTrade is not null, CHECK);
        Assert.Equal([cards, buttons, pearls], Wealth);
    }

    /// <summary>
    /// Without cards the stall asks for some. After a refusal there are still 25, so only the wait
    /// can be the reason for the second answer.
    /// </summary>
    [Theory]
    [InlineData(false, "Bring four spare postcards of one business,\nand the cat wakes up.")]
    [InlineData(true, "The cat is having a nap.\nThe next swap comes afterwards.")]
    public void An_empty_stall_says_what_it_waits_for_and_draws_no_offer(bool isBetweenOffers, string answer)
    {
        if (isBetweenOffers)
        {
            OpenOffer();
            Tap("CancelButton");
        }
        else _house.Start();
        Assert.False(_house.Shows("TradePointer"));

        _house.Host.Find("EmptyStall").Need<Button>().Click();
        _house.Run(0.1f);

        Assert.Equal(answer, _house.TextOf("FloatingText/DescriptionText"));
        Assert.Null(Stall.CurrentActiveTrade);
    }

    /// <summary>
    /// Both swaps pay 8 Buttons a card: 4 make 32 and 10 make 80. Nine cards still get the small
    /// one, ten no longer do, and 0 stands for no offer. Twenty draws must agree, as one alone
    /// could hit the right offer by chance.
    /// </summary>
    [Theory]
    [InlineData(3, 0), InlineData(4, 32), InlineData(9, 32), InlineData(10, 80)]
    public void The_small_swap_is_only_offered_to_who_has_too_little_for_another(int cards, double buttons)
    {
        var game = GameInChapter3();
        game.currencies.AddCurrencyAmount(CARD, cards);

        var offers = Enumerable.Range(0, 20).Select(_ => game.tradeDraw.Draw()?.outputCurrencyAmount.currencyAmount ?? 0);

        Assert.Equal([buttons], offers.Distinct());
    }

    [Fact]
    public void Copies_that_an_open_goal_needs_are_not_asked_for()
    {
        var game = GameInChapter3(isGoalOpen: true);
        var card = game.currencies.GetCurrency<IUpgradeableCurrency>(CARD)!;
        // Leaves 3 cards beyond what the upgrade takes, one short of the small swap. The next card
        // makes it 4.
        card.Add(3 + (int)card.GetCurrencyRequirementForUpgrade(card));
        Assert.Null(game.tradeDraw.Draw());
        card.Add(1);
        Assert.Equal(4, game.tradeDraw.Draw()!.inputCurrencyAmount.currencyAmount);
    }

    [Fact]
    public void No_offer_is_drawn_between_the_end_of_a_chapter_and_the_next_town()
    {
        _house.Start();
        Currencies.AddCurrencyAmount(CARD, 25);
        _house.Get<IContent>().EndStage();

        _house.Get<TradeOffers>().CheckForNewTrade();

        Assert.Null(Stall.CurrentActiveTrade);
    }

    [Fact]
    public void A_double_click_with_the_last_pearls_swaps_once_and_stays_in_the_town()
    {
        OpenOffer(pearls: 5);
        Tap("PremiumButton");
        // Found once and tapped twice, so the second tap goes to the same button after the first
        // has spent the pearls. If it counted, it would lead to the market for want of pearls.
        var confirm = _house.Host.Find("ConfirmButton");
        _house.Host.Tap(confirm);
        _house.Host.Tap(confirm);
        _house.Run(1);

        Assert.Equal([15, 161, 0], Wealth);
        Assert.False(_house.Get<ScreenManager>().AnyScreenShown);
    }

    [Fact]
    public void Without_a_stall_a_balloon_in_the_HUD_stands_for_the_offer()
    {
        using var house = new GalleryHouse("Trade balloon");
        Assert.Null(house.Get<TradeManager>().TradeViewBalloon);
        foreach (var name in (string[])["TradeBalloon", "TradeButton"])
        {
            house.Host.Tap(name);
            house.Host.Run(0.6f);
        }

        Assert.Equal(4, house.Currencies.GetCurrencyAmount(CARD));
        Assert.Null(house.Host.Loop.Scenes.FindActive("TradeBalloon"));
    }

    /// <summary>
    /// Three skips of an hour leave one of the four hours, and the fourth skip ends the wait.
    /// </summary>
    [Fact]
    public void Time_skips_shorten_the_wait()
    {
        OpenOffer();
        Tap("CancelButton");
        var business = _house.Get<IContent>().currentStage!.generatorEntities[0]!;
        business.Buy();
        business.generatorEntitySavedData.Automate();
        var hour = Currencies.GetCurrency<CorvaneTimeSkipCurrency>("time_skip_hour")!;
        hour.Add(4);
        for (var used = 0; used < 3; used++) _house.Get<TimeSkipService>().TryUse(hour);
        Assert.Equal(HOUR, _house.Get<TradeOffers>().MillisecondsToNextTrade / 1000.0, tolerance: 5);

        _house.Get<TimeSkipService>().TryUse(hour);
        _house.RunUntil(() => _house.Shows("TradePointer"), CHECK);
    }

    [Fact]
    public void A_clock_that_was_set_back_does_not_lengthen_the_wait()
    {
        OpenOffer();
        Tap("CancelButton");
        var record = _house.Get<ISavedDataManager>().GetSavedData<TradeManagerSavedData, DummyTradeManagerData>("TradeManager", new())!;
        // A date 30 days too late is what a clock set back by 30 days would leave behind. The next
        // check has to cut the wait down to the usual four hours.
        record.NextAvailableTimestamp += (long)TimeSpan.FromDays(30).TotalMilliseconds;
        _house.Run(CHECK);

        Assert.Equal(4 * HOUR, _house.Get<TradeOffers>().MillisecondsToNextTrade / 1000.0, tolerance: CHECK);
    }

    /// <summary>
    /// The premium swap takes 5 pearls, so 4 are one too few.
    /// </summary>
    [Fact]
    public void Too_few_pearls_lead_to_the_market_and_the_offer_stays()
    {
        OpenOffer(pearls: 4);
        Tap("PremiumButton");
        Tap("ConfirmButton");

        Assert.True(_house.Get<ScreenManager>().IsShown<UIStoreScreen>());
        Assert.Equal([25, 1, 4], Wealth);
        Assert.NotNull(Stall.CurrentActiveTrade);
    }

    [Fact]
    public void An_offer_outlasts_the_back_key_and_a_restart_but_needs_its_cards()
    {
        OpenOffer();
        _house.Host.Press(Keys.Escape);
        _house.Quit();
        _house.Start();
        Assert.Equal(new CurrencyAmount(BUTTONS, 80), Stall.CurrentActiveTrade?.outputCurrencyAmount);
        Stall.OpenTradeScreen();
        _house.Run(0.6f);
        _house.Host.Press(Keys.Escape);
        _house.Run(0.6f);

        // One card short of the ten, so neither button may swap anything and the screen has to
        // stay open.
        Currencies.SetCurrencyAmount(CARD, 9);
        Stall.OpenTradeScreen();
        _house.Run(0.6f);
        Tap("TradeButton");
        Tap("PremiumButton");
        Assert.Equal([9, 1, 20], Wealth);
        Assert.IsType<TradeScreen>(_house.Get<ScreenManager>().GetLastScreen());
    }

    [Fact]
    public void Before_chapter_three_there_is_no_stall()
    {
        _house.Stage = "stage_002";
        _house.Start();
        Currencies.AddCurrencyAmount(CARD, 25);
        _house.Run(CHECK);

        Assert.Null(Stall.CurrentActiveTrade);
        Assert.False(_house.Shows("TradeStall"));
    }

    /// <summary>
    /// The ferry's 9 cards are too few for a swap of ten, and the kettle cart's 10 rule out the
    /// small one. That leaves two offers, sorted by amount: 4 cards of Waddlesworth, then 80
    /// Buttons. A hundred draws give both the chance to come up.
    /// </summary>
    [Fact]
    public void Only_found_cards_of_the_stage_are_offered_and_only_for_cards_that_can_be_spared()
    {
        var game = GameInChapter3();
        // Coach Splash does not work in this chapter
        foreach (var (card, amount) in ((string, int)[])[(CARD, 10), ("generator_card_duck_ferry", 9),
            ("character_card_splash", 1), ("character_card_waddlesworth", 1)])
            game.currencies.AddCurrencyAmount(card, amount);

        var offers = Enumerable.Range(0, 100).Select(_ => game.tradeDraw.Draw()!)
            .Select(static t => (t.inputCurrencyAmount, t.outputCurrencyAmount));

        Assert.Equal([(new(CARD, 10), new("character_card_waddlesworth", 4)), (new(CARD, 10), new(BUTTONS, 80))],
            offers.Distinct().OrderBy(static o => o.outputCurrencyAmount.currencyAmount));
    }

    /// <summary>
    /// The weights 4, 3, 1 and 2 add up to 4, 7, 8 and 10 along the list. A pick equal to a sum
    /// still belongs to that template: 4 takes the first, 5 the second, 8 the third and 10 the
    /// fourth.
    /// </summary>
    [Theory]
    [InlineData(0, 4), InlineData(4, 4), InlineData(5, 3), InlineData(8, 1), InlineData(10, 2)]
    public void A_pick_takes_the_first_template_that_reaches_it(int pick, int weight)
    {
        var templates = new PacingGame(deck: 1).Resolve<IStaticDataManager>().GetAllData<ITradeData>().OfType<CorvaneTradeData>();

        Assert.Equal(weight, TradeDraw.Pick(templates, pick).randomWeight);
    }
}
