/*
 * Fires the game's signals and events in a running town and compares what the journal and the
 * events service then receive. The constructor loads the town first and attaches both recorders
 * afterwards. Expect runs one step, compares all that was gathered with the expected lines and
 * clears the two lists for the next step. The steps of a test share the house with its balances
 * and preferences, so an earlier step can change what a later one reports, and many tests rely on
 * that to show that something is reported once.
 */
using Brannock.Accounts;
using Brannock.Analytics;
using Brannock.App;
using Brannock.Currencies;
using Brannock.Engine;
using Brannock.LiveEvents;
using Brannock.Offers;
using Brannock.Reports;
using Brannock.Store;
using Brannock.Story;
using Brannock.Tests.App;
using Skelmir.Models.Entities;
using Tivra;

namespace Brannock.Tests.Analytics;

/// <summary>What the services are handed when something happens in the town. Firebase's copies of DeltaDNA's events are left out.</summary>
public sealed class ListenerTests : IDisposable
{
    private const string SOFT = TivraExtensions.SOFT_CURRENCY_ID, HARD = TivraExtensions.HARD_CURRENCY_ID,
        IDLE = TivraExtensions.IDLE_CURRENCY_ID;

    private readonly GameHouse _house = new() { IsQuiet = true };
    private readonly List<JournalLine> _lines = [];
    private readonly RecordLines _records;

    public ListenerTests()
    {
        // The data can be edited once the house is open but before the town has loaded. The
        // recorders are attached last, so the reports made on the way there are not gathered.
        _house.Open();
        _house.Get<StartOverrides>().EditData = static data =>
        {
            // The first target stays without a reward
            foreach (var target in data["IGeneratorUnitTargetData"]!.Skip(1)) target["_rewardId"] = "wishing_well_buttons";
        };
        _house.WaitForTown();
        _house.Get<AnalyticsJournal>().LineAdded += line => _lines.Add(JournalLine.Parse(line));
        _records = RecordLines.AddTo(_house);
    }

    private ICurrencyManager Currencies => _house.Get<ICurrencyManager>();
    private IStage Stage => _house.Get<IContent>().currentStage!;

    public void Dispose() => _house.Dispose();

    [Fact]
    public void Signals_of_currencies_videos_and_offers()
    {
        // 5e12 doesn't fit into an int, so the reported balance stops at 2147483647.
        Currencies.SetCurrencyAmount(SOFT, 5e12);
        Fire(new OnAnalyticsSourceSignal(SOFT, 3, AnalyticsItemType.Gift, "letter"),
            "DeltaDNA softCurrencyIn currencyAmount=3.0 currencySource=Gift currencySubsource=letter "
                + "currencyName= currencyBalance=2147483647");
        // No line is expected here: the idle currency going out is not reported.
        Fire(new OnAnalyticsSinkSignal(IDLE, 3, AnalyticsItemType.Store, "x"));
        // The amount 2.9 is cut to 2, not rounded to 3.
        var paid = new WexmoorCurrencyEventData(SOFT, 2.9, WexmoorSourceParameters.BoughtTrunk, WexmoorItemType.Gacha_Gold, "b", 1, "s");
        Fire(new OnWexmoorAnalyticsCurrencyOutSignal(paid),
            "currencyOut soft amount=2 source=BoughtTrunk subsource=s itemType=gacha_gold itemName=b "
                + "itemAmount=1 currencyBalance=2147483647");
        // The flag at the end goes with the two custom views, Kochava's and Firebase's. The failed
        // video below has the plain views without them.
        Fire(new RewardVideoSuccessSignal("p", null, HasWatchedSpecificAdAmount: true),
            "DeltaDNA ui uiName=ad_complete uiSource=p uiSubsource=main_game", "Firebase ad_view source=p",
            "Facebook ad_watched placement_id=p",
            "Kochava Ad View Custom", "Firebase ad_view_custom", "action name=Video Ad Complete source=p");
        Fire(new RewardVideoFailedSignal("p", new(520)),
            "DeltaDNA ui uiName=ad_fail uiSource=p uiSubsource=main_game", "Firebase ad_view source=p",
            "Facebook ad_watched placement_id=p",
            "action name=Video Ad Fail source=p");
        Fire(new FloatingRewardProgressSignal("a", _house.Get<IContent>(), IDLE, 9, 2),
            "DeltaDNA hoverboardAd actionName=a itemName=idle_currency itemMultiplier=2.0");
        Fire(new PiggyBankInfoSignal("diamonds_added", "boot", 1, 2, 3, "product", "reward", 4, 5),
            "DeltaDNA piggyBankInfo actionName=diamonds_added piggyBankID=boot piggyBankLevel=1 diamondsCurrent=2.0 diamondsLimit=3.0 "
                + "productID=product rewardID=reward diamondsAdded=4.0");
        Fire(new OnOfferwallRewardAcceptedSignal(IDLE, 5, "wall", "jobs"), "action name=jobs source=idle_currency, 5");
        Fire(new OnGameResetConfirmSignal(), "DeltaDNA ui uiName=game_reset_confirmed uiSource=GameResetScreen uiSubsource=main_game");
        // The first signal is not for the last step and the second says that the step is not
        // completed, so both must stay silent. The third ends the tutorial.
        Fire(new OnTutorialStepSignal("first", "last"));
        Fire(new OnTutorialStepSignal("last", "last", IsCompleted: false));
        Fire(new OnTutorialStepSignal("last", "last"), "Firebase tutorial_complete tutorial_id=last",
            "Facebook fb_mobile_tutorial_completion tutorial_id=last", "Kochava Tutorial Complete name=last");
    }

    [Fact]
    public void An_event_without_a_leaderboard_is_joined_and_claimed_once_and_its_rewards_skip_the_idle_currency()
    {
        const string SWITCH = "action name=SwitchWorld source=kites";
        // A join with a group brings no eventsInfo and doesn't use up the one report: the first
        // join without a group still gets it, the second doesn't.
        Fire(new OnEnterEventSignal("kites", 7, "group"), SWITCH);
        Fire(new OnEnterEventSignal("kites", 7, ""), "DeltaDNA eventsInfo actionName=join groupGuid= eventEdition=7", SWITCH);
        Fire(new OnEnterEventSignal("kites", 7, ""), SWITCH);

        Currencies.SetCurrencyAmount(SOFT, 1);
        Currencies.SetCurrencyAmount(HARD, 2);
        // The 0.5 idle currency gets no currencyIn, but it is named in eventReward. The signal
        // reports and pays nothing, so the balances stay at the 1 and 2 set above.
        var claim = new OnClaimRewardsEventSignal(new Event { Id = 7, Content = "kites" }, "", 4, 50, 5, 3, [new(IDLE, 0.5), new(HARD, 2)]);
        string[] records =
        [
            "currencyIn hard amount=2 source=EventReward subsource=kites itemAmount=0 currencyBalance=2",
            "currencyIn soft amount=5 source=EventConversion subsource=kites itemAmount=0 currencyBalance=1",
            "eventReward eventId=kites rewardTier=3 rewards=idle_currency, 0.5 | hard_currency, 2 eventSoftCurrencyConverted=50 "
                + "softCurrencyGained=5 leaderboardStanding=4",
        ];
        Fire(claim, ["DeltaDNA eventsInfo actionName=claim groupGuid= eventEdition=7 rankPosition=4 milestoneComplete=3", .. records]);
        // A second claim repeats the records of the events service, but not DeltaDNA's claim.
        Fire(claim, records);

        var listener = _house.Get<IGameSceneAnalyticsListener>();
        // Milestone 7 sets the user property, written as 07. The lower milestone 2 is reported too
        // but leaves the property alone.
        Expect(() => listener.InnerOnMilestoneComplete("kites", 7), "DeltaDNA eventProgress milestoneComplete=7",
            "Firebase setUserProperty highest_milestone=07", "action name=eventThresholdComplete source=kites_7");
        Expect(() => listener.InnerOnMilestoneComplete("kites", 2), "DeltaDNA eventProgress milestoneComplete=2",
            "action name=eventThresholdComplete source=kites_2");
    }

    [Fact]
    public void Purchases_count_whole_dollars_and_only_the_first_is_the_first()
    {
        var product = new Product(new("pearls", ProductType.Consumable), new(4.99m, "USD"), "no JSON");
        // The signal tells of a purchase that is already paid out: 510 is set here and reported as
        // the balance, without the 500 being added again.
        Currencies.SetCurrencyAmount(HARD, 510);
        _house.Time.SetUtcNow(new(2026, 5, 4, 15, 0, 0, TimeSpan.Zero));
        Fire(new OnProductPurchaseSuccessSignal(product, 499, new(new(HARD, 500), _house.Get<Wallet>()), [new(HARD, 500)]),
            "Facebook first_purchase",
            "DeltaDNA purchase itemName=pearls revenue=4.99 realCurrencyType=USD convertedRevenue=499 "
                + "itemType=hard_currency itemAmount=500",
            "DeltaDNA transaction transactionName=pearls offerID=hard_currency productID=pearls transactionType=PURCHASE "
                + """productsReceived={"Items":[],"VirtualCurrencies":[{"Name":"hard_currency","Type":"PREMIUM","Amount":500}]} """
                + """productsSpent={"Items":[],"VirtualCurrencies":[],"RealCurrency":{"Type":"USD","Amount":499}}""",
            "Kochava Purchase name=pearls content_id=main_game price=4.99 currency=USD order_id= "
                + "item_added_from=Store content_type=hard_currency",
            "Firebase setUserProperty last_purchase_date=2026-05-04 15:00:00",
            "Firebase setUserProperty total_dollars_spent=4",
            "Firebase setUserProperty purchases_number=1",
            "purchase currency=USD cost=4.99 revenue=4.99 itemType=hard_currency itemName=pearls itemAmount=500",
            "currencyIn hard amount=500 source=In-App Purchase itemType=hard_currency itemName=pearls itemAmount=0 currencyBalance=510");

        // 499 cents count as 4 dollars, 199 as 1, and 99 as none and not even as a purchase, which
        // makes 5 dollars in 2 purchases. The check in between sees the lines of the 99 alone,
        // since Expect has cleared the earlier ones.
        _house.Get<SignalBus>().Fire(new OnProductPurchaseSuccessSignal(product, 99, null, []));
        Assert.DoesNotContain(_lines, static l => l.Name is "first_purchase" or "setUserProperty");
        _house.Get<SignalBus>().Fire(new OnProductPurchaseSuccessSignal(product, 199, null, []));
        var saved = _house.Get<IPrefsManager>();
        Assert.Equal((5m, 2), (saved.Get("total_dollars_spent", 0m), saved.Get("purchases_number", 0)));

        // The two purchases above were fired without Expect, so their lines must go before the
        // next comparison.
        Clear();
        Fire(new OnProductPurchaseFailedSignal(product, null, PurchaseFailureReason.UserCancelled),
            "purchaseFailed currency=USD cost=4.99 revenue=4.99 itemType=subscription itemName=pearls "
                + "itemAmount=1 failureReason=UserCancelled");
    }

    [Fact]
    public void Targets_passed_at_once_are_reported_with_what_they_granted()
    {
        var business = Stage.generatorEntities[0]!;
        Currencies.AddCurrencyAmount(IDLE, 1e30);
        business.Buy();
        // The balance is noted and the lines are cleared after the business is bought, so what
        // follows belongs to the targets.
        var before = Currencies.GetCurrencyAmount(SOFT);
        Clear();

        var targets = business.generatorUnitTargetSequence.generatorUnitTargets;
        // Adding the third target's amount in one step passes several targets together. Those
        // after the first have the reward set in the constructor.
        business.IncrementGeneratorUnit(targets[2].generatorUnitAmount);

        var granted = Currencies.GetCurrencyAmount(SOFT) - before;
        Assert.True(granted > 0);
        var reports = _lines.Where(static l => l is { Service: "DeltaDNA", Name: "softCurrencyIn" });
        // The reported amounts must add up to what the balance gained, so a reward that is lost or
        // reported twice shows.
        Assert.Equal(granted, reports.Sum(static l => (double)l.Parameters["currencyAmount"]!));
        // Assert.All accepts an empty list, hence this check. The records carry the amount of the
        // third target, and the space after it keeps 25 from matching 250.
        Assert.NotEmpty(_records.Lines);
        Assert.All(
            _records.Lines, line => Assert.Contains($"itemAmount={targets[2].generatorUnitAmount} ", line, StringComparison.Ordinal));
    }

    [Fact]
    public void An_upgrade_reports_what_it_has_cost()
    {
        var card = (IUpgradeableCurrency)Currencies.GetCurrency("generator_card_puddle_course")!;
        var costs = card.GetLevelUpgradeData(card.level)!.upgradeRequirements;
        // Each balance is set to just the price, which is why the record ends with a balance of 0.
        // The costs are read before the upgrade, since they depend on the card's level.
        foreach (var cost in costs) Currencies.SetCurrencyAmount(cost.requirementId, cost.requiredAmount);
        Clear();

        card.Upgrade();

        var spent = _lines.Where(static l => l.Service == "DeltaDNA" && l["currencySource"] == "UpgradeCard");
        Assert.Equal(costs.Select(static c => c.requiredAmount), spent.Select(static l => (double)l.Parameters["currencyAmount"]!));
        Assert.Contains(
            $"currencyOut soft amount={costs.Single(static c => c.requirementId == SOFT).requiredAmount} "
                + $"source=RenovateBusiness subsource={SOFT} "
                + $"itemType=business itemName={card.staticDataId} itemAmount=1 currencyBalance=0", _records.Lines);
    }

    [Fact]
    public void Only_the_first_end_of_a_starter_event_and_of_a_servers_event_is_reported()
    {
        // The preference makes "starter" the starter event, which is reported as a local one. The
        // end of "kites" counts as that of a server's event, and "more kites" is then the second
        // of its sort and stays silent.
        _house.Preferences.SetString(StarterEventPreferences.STARTER_EVENT_CONTENT_ID_KEY, "starter");
        Expect(() => End("starter"), "Facebook local_event_complete");
        Expect(() => End("kites"), "Facebook server_event_complete");
        Expect(() => End("more kites"));
        Assert.False(_house.Preferences.HasLastActiveMilestoneIndex("kites"));

        void End(string contentId)
        {
            var ended = _house.Get<IEventManager>().Get<CorvaneEventEndedEvent>();
            ended.eventContentId = contentId;
            _house.Get<IEventManager>().Dispatch(ended);
        }
    }

    [Fact]
    public void A_pack_reports_its_currencies_before_itself_and_a_test_group_is_reported_once()
    {
        var analytics = _house.Get<IAnalyticsManager>();
        const string CARD = "generator_card_puddle_course";
        Currencies.SetCurrencyAmount(SOFT, 7);
        // The idle currency gets no currencyIn of its own but stands in gachaOpened. Reporting the
        // pack doesn't pay it out, so the soft balance remains 7.
        CurrencyAmount[] pack = [new(CARD, 2), new(IDLE, 5), new(SOFT, 100)];
        Expect(() => analytics.SendWexmoorGachaOpenedEvent(_house.Get<IContent>(), Currencies, "goal", "", "t", "n", pack),
            $"currencyIn cards amount=2 source=CrateReward subsource={CARD} itemType=t itemName=n itemAmount=0 currencyBalance=0",
            "currencyIn soft amount=100 source=CrateReward subsource=goal itemType=t itemName=n itemAmount=0 currencyBalance=7",
            $"gachaOpened source=goal itemType=t itemName=n reward={CARD}, 2 | idle_currency, 5 | soft_currency, 100");

        Expect(() => analytics.SendWexmoorAbTestEvent("firep_test", "a"), "abTest testName=firep_test groupName=a");
        // The test was already reported with group a, so the same name with group b brings
        // nothing.
        Expect(() => analytics.SendWexmoorAbTestEvent("firep_test", "b"));
    }

    [Fact]
    public void A_page_of_the_almanac_is_reported_with_the_price_of_its_new_level()
    {
        var node = _house.Get<INodeManager>().GetNode("page_richer_puddle_course")!;
        // The price is read before the upgrade, while it is still that of the level to be bought.
        // The wallet gets one more than that, so a balance of 1 must be left.
        var price = (int)node.GetCurrentCost();
        Currencies.SetCurrencyAmount(TivraExtensions.ASCENSION_CURRENCY_ID, price + 1);
        var upgrade = _house.Get<IEventManager>().Get<UpgradeNodePlayerEvent>();
        upgrade.Initialize(node);

        _house.Get<IEventManager>().Dispatch(upgrade);

        var line = _lines.First(static l => l.Name == "techTreeEvent");
        Assert.Equal(("1", $"{price}", "1"), (line["nodeLevel"], line["nodeCost"], line["ascensionCurrencyBalance"]));
        Assert.Single(_records.Lines, l => l.StartsWith($"currencyOut crypto amount={price} source=TechTree", StringComparison.Ordinal));
    }

    [Fact]
    public void Resets_of_the_almanac_are_numbered_from_one()
    {
        var events = _house.Get<IEventManager>();
        for (var i = 0; i < 2; i++) events.Dispatch(events.Get<ResetAllNodesEvent>());
        Assert.Equal(
            ["action name=resetTechTree source=1", "action name=resetTechTree source=2"],
            _records.Lines.Where(static l => l.StartsWith("action", StringComparison.Ordinal)));
        // DeltaDNA's line has the balance but not the number of the reset.
        Assert.Equal("techTreeEvent actionName=reset ascensionCurrencyBalance=0", _lines[0].Brief);
    }

    /// <summary>
    /// Without expected lines the signal must leave no report at all.
    /// </summary>
    private void Fire<T>(T signal, params string[] expected) => Expect(() => _house.Get<SignalBus>().Fire(signal), expected);

    /// <summary>The journal's lines come first, then the records of the events service.</summary>
    private void Expect(Action happening, params string[] expected)
    {
        // Both lists must be empty before this, as they are compared whole: a missing, extra or
        // misplaced line fails the test.
        happening();
        // A Firebase line is dropped if the line right before it is DeltaDNA's and has the same
        // name. So Firebase's ui after DeltaDNA's ui goes, while its ad_view stays. The first line
        // has none before it, hence the test of i.
        var own = _lines.Where(
            (line, i) => !(line.Service == "Firebase" && i > 0 && _lines[i - 1] is { Service: "DeltaDNA" } last && last.Name == line.Name));
        Assert.Equal(
            string.Join('\n', expected), string.Join('\n', [.. own.Select(static l => $"{l.Service} {l.Brief}"), .. _records.Lines]));
        Clear();
    }

    private void Clear()
    {
        _lines.Clear();
        _records.Lines.Clear();
    }
}
