/*
 * Plays whole features in a running game, from trades, offers and videos to regattas and the
 * reset, and checks what is reported about them. Most tests attach a Reports object once the house
 * runs; its Take and Expect use up what has been gathered, so each covers the steps since the one
 * before and the order of the steps counts. The expected texts give just part of a line's values.
 * The tests of store purchases and of a regatta that ends while the game is closed look at the
 * events service's records and at the journal's file instead.
 */
using Brannock.Analytics;
using Brannock.App;
using Brannock.Engine;
using Brannock.LiveEvents;
using Brannock.Offers;
using Brannock.Server;
using Brannock.Store;
using Brannock.Tests.App;
using Brannock.Tests.LiveEvents;
using Brannock.Tests.Offers;
using Brannock.Tests.Store;
using Brannock.Ui;
using Brannock.World;
using Microsoft.Xna.Framework.Input;
using Tivra;

namespace Brannock.Tests.Analytics;

/// <summary>The features are played, and each leaves its reports once.</summary>
public sealed class FeatureReportTests
{
    private const string CARD = "generator_card_kettle_cart", OUTFIT = "costume_card_splash_diver", OFFER = "offer_pearls";
    private const string VIDEO = BonusVideoAdManager.PLACEMENT;

    /// <summary>
    /// The features share one house and one Reports object. The reset has to stay last, because it
    /// ends in a request to quit.
    /// </summary>
    [Fact]
    public void A_trade_an_outfit_an_offer_the_gull_a_video_a_letter_and_the_reset()
    {
        using var shopper = new Shopper();
        var house = shopper.House;
        var reports = new Reports(house);

        // 25 cards are enough for the stall's offer. The reports show 10 of them going out for 160
        // soft currency, plus 5 hard currency for the premium choice.
        shopper[CARD] = 25;
        house.RunUntil(() => house.Shows("trade_stall//TradePointer"), limit: 11);
        house.Host.Find("TradeOfferButton").Need<Button>().Click();
        shopper.Tap("PremiumButton");
        shopper.Tap("ConfirmButton");
        reports.Expect(
            "cardsOut currencyAmount=10.0 currencySource=Trade", "softCurrencyIn currencyAmount=160.0 currencySource=Trade",
            "currencyIn soft amount=160 source=Trade", "currencyOut cards amount=10 source=Trade",
            "hardCurrencyOut currencyAmount=5.0 currencySource=Trade");

        house.Earn(OUTFIT, 1);
        house.EndCelebrations();
        // Earning the outfit leaves reports too. They are dropped here so that the next check sees
        // the change of costume alone.
        reports.Take();
        var outfit = shopper.Currencies.GetCurrency<IUpgradeableCurrency>(OUTFIT)!;
        house.Get<ILoaderService>().FindCharacter(OUTFIT)!.Wear(outfit, house.Get<IEventManager>());
        reports.Expect($"action actionName=ChangeCostume actionSource={OUTFIT}");

        house.StartOffer(OFFER);
        shopper.Tap("OfferButton");
        shopper.TapNode(((SpecialOfferContainerScreen)shopper.Top!).Node.Find("BuyButton")!);
        shopper.Tap("PayButton");
        shopper.Tap("CoolButton");
        house.EndCelebrations();
        // As at the next load of its chapter
        house.StartOffer(OFFER);
        // The offer was started before and again after the purchase, but specialOfferTriggered is
        // expected once: the second start must stay silent.
        reports.Expect(
            $"specialOfferTriggered offerID={OFFER}", $"action name=View Global Promo source={OFFER}", "action name=Initialize Purchase",
            "hardCurrencyIn currencyAmount=300.0 currencySource=SpecialOffer", "purchase itemName=bundle_pearls", "transaction",
            "purchase currency=XTS cost=4.99", "currencyIn hard amount=300 source=In-App Purchase");

        GullTests.TapGull(house, luck: 0.5);
        shopper.Tap("CollectMultipliedRewardsButton");
        shopper.WatchVideo();
        house.Run(1);
        reports.Expect(
            "hoverboardAd actionName=hoverboard_ad_triggered", "ui uiName=hoverboard_tapped",
            "ui uiName=ad_start uiSource=hoverboard_video_ad", "action name=Video Ad Start",
            "hoverboardAd actionName=hoverboard_ad_accepted", "softCurrencyIn currencyAmount=30.0 currencySource=HoverboardReward",
            "ui uiName=ad_complete", "action name=Video Ad Complete");

        house.Press("InboxButton");
        house.Press("Inside/CollectButton");
        house.Run(3);
        reports.Expect(
            "action name=openNews", "action name=viewNews source=welcome", "hardCurrencyIn currencyAmount=5.0 currencySource=Gift",
            "currencyIn hard amount=5 source=Gift", "action name=closeNews");

        StartOver(house);
        house.RunUntil(() => house.Host.State.QuitRequested, limit: 5);
        reports.Expect("ui uiName=game_reset_confirmed");
    }

    [Fact]
    public void Odd_jobs_a_video_that_is_skipped_one_that_fails_and_a_reset_that_fails()
    {
        using var shopper = new Shopper();
        var house = shopper.House;
        var (reports, videos) = (new Reports(house), house.Get<IAdvertiseManager>());

        shopper.TapItem("OddJobs", "OfferwallButton");
        // The three drips are earned while the odd jobs are open. The ledger's balance falls to
        // zero once they have been claimed, and then the test can wait for the reward to be shown.
        house.Get<OddJobsLedger>().Earn("drips", 3);
        house.Host.Press(Keys.Escape);
        shopper.Tap("ConfirmButton");
        shopper.RunUntil(() => house.Get<OddJobsLedger>().Balance == 0);
        house.RunUntil(() => house.Shows("OddJobsReward"));
        shopper.TapItem("OddJobsReward", "CollectButton");
        shopper.Tap("ConfirmButton");
        house.CloseScreens();
        reports.Expect(
            "action name=offerWall source=store", "hardCurrencyIn currencyAmount=3.0 currencySource=Advertise", "action name=",
            "currencyIn hard amount=3 source=Offer");

        videos.SubscriptionSkipVideoReward(house.Get<IContent>(), VIDEO, static _ => { });
        reports.Expect($"ui uiName=ad_skipped uiSource={VIDEO}");

        // The preference makes the next video fail. The failure is also logged, and that message
        // becomes the error report at the head of the list.
        house.Preferences.SetBool(AdvertiseManager.FORCE_ADS_TO_FAIL_KEY, true);
        house.ExpectError("Ad Failed");
        videos.ShowAd(house.Get<IContent>(), VIDEO, static _ => { }, static (_, _) => { });
        reports.Expect("error source=LogMessageReceived", $"ui uiName=ad_fail uiSource={VIDEO}", $"action name=Video Ad Fail source={VIDEO}");
        // Facebook counts one view for the skipped video and one for the failed video, hence the
        // placement twice.
        var views = JournalLine.Read(house.Get<AnalyticsJournal>(), "Facebook").Where(static line => line.Name == "ad_watched");
        Assert.Equal([VIDEO, VIDEO], views.Select(static line => line["placement_id"]));

        house.ExpectError("OnGameResetProgressFailure");
        // The refusal must be planned before the reset posts its snapshot. The confirmation is
        // still reported first, and then a GenericScreen appears where a successful reset would
        // ask to quit.
        house.Server.Faults.Plan("POST /snapshots", new Fault { Refusal = "no" });
        StartOver(house);
        house.RunUntil(house.Sees<GenericScreen>, limit: 5);
        reports.Expect("ui uiName=game_reset_confirmed", "error source=LogMessageReceived", "ui uiName=game_reset_progress_failure");
    }

    [Fact]
    public void The_events_service_hears_what_is_bought_for_a_currency()
    {
        using var shopper = new Shopper();
        var house = shopper.House;
        shopper[Shopper.PEARLS] = 5000;
        shopper[CARD] = 1;
        house.EndCelebrations();
        var card = shopper.Currencies.GetCurrency<IUpgradeableCurrency>(CARD)!;
        // Recording starts after the pearls and the card have been handed out, so those gifts
        // don't appear among the purchases.
        var records = RecordLines.AddTo(house).Lines;

        var catalogue = house.Get<Instantiator>().Create<StoreCatalogue>();
        shopper.Store.BuyProduct(catalogue.CardBundleItem(card), null);
        StoreItemCategory[] kinds = [StoreItemCategory.SOFT_CURRENCY_BUNDLE, StoreItemCategory.TIME_SKIP, StoreItemCategory.GACHA];
        foreach (var kind in kinds) shopper.Store.BuyProduct(shopper.Store.ActiveStore.Items.First(item => item.Category == kind), null);
        // With no buttons left the card's next level lacks something, which the screen for missing
        // items can then sell for pearls.
        shopper[Shopper.BUTTONS] = 0;
        var missing = new BuyMissingItemData(card.GetLevelUpgradeData(card.level)!.upgradeRequirements, static () => { });
        Assert.True(house.Get<BuyMissingItemScreenController.Factory>().Create(missing).TryBuy());

        // A record splits into words such as currencyOut, hard, amount=5 and source=Store, so the
        // amount is word 2 and the source word 3. The sources must come in the order of the five
        // purchases.
        string[][] paid = [.. Words("currencyOut hard ")];
        Assert.Equal(
            ["source=BoughtBusinessCard", "source=BoughtTapes", "source=BoughtTimeSkip", "source=BoughtTrunk", "source=Store"],
            paid.Select(static words => words[3]));
        // The books must balance: 5000 plus the pearls reported in, less those reported out, is
        // what the shopper holds. Leaving out the income would break the sum if a purchase gave
        // pearls back.
        Assert.Equal(5000 + Sum(Words("currencyIn hard ")) - Sum(paid), shopper[Shopper.PEARLS]);
        // Soft currency from crate rewards is set aside, which leaves the tapes and the purchase
        // of the missing item.
        Assert.Equal(
            ["source=BoughtTapes", "source=Store"],
            Words("currencyIn soft ").Select(static words => words[3]).Where(static source => source != "source=CrateReward"));

        IEnumerable<string[]> Words(string start) =>
            records.Where(line => line.StartsWith(start, StringComparison.Ordinal)).Select(static line => line.Split(' '));
        // Cuts off the leading amount= and reads the rest as a whole number, so amount=300 gives
        // 300; a fraction would throw.
        static int Sum(IEnumerable<string[]> lines) => lines.Sum(static words => int.Parse(words[2]["amount=".Length..], null));
    }

    [Fact]
    public void A_regatta_from_the_joining_to_the_collecting()
    {
        const string THRESHOLD = "action name=eventThresholdComplete";
        using var house = Sailor.NewHouse().Start();
        var reports = new Reports(house);

        house.Sail();
        reports.Expect(
            "eventsInfo playerNickname=Tester actionName=join groupGuid=83-1", $"action name=SwitchWorld source={Sailor.REGATTA}",
            "action name=firstStart", "action actionName=SwitchContent");

        house.CloseScreens();
        house.Press("EventInfoButton");
        house.Press("LeaderboardScreenButton");
        reports.Expect($"action name=leaderboardButton source={Sailor.REGATTA}");

        // The player leaves before the three prizes are celebrated
        house.Earn(Sailor.LANTERNS, 600_000);
        house.Earn(Sailor.PAPER_BOATS, 30);
        house.Get<EventTravel>().Leave();
        house.Arrive();
        // The hours run out after the player has left. The three milestones, 0 to 2, are
        // nevertheless listed ahead of the switch to the main world: they are reported when
        // reached, not when celebrated.
        house.PassHours(Sailor.HOURS_LEFT);
        reports.Expect(
            "eventProgress milestoneComplete=0", THRESHOLD, "eventProgress milestoneComplete=1", THRESHOLD,
            "eventProgress milestoneComplete=2", THRESHOLD, "action name=SwitchWorld source=main", "action actionName=SwitchContent");

        house.OpenBalloon();
        house.Press("GenericButton");
        house.Run(2);
        // Collecting pays the milestones' 50 soft currency, 4 cards and 10 hard currency, the
        // leaderboard's 50 and the converted 7.5. The events service gets whole amounts, so its
        // record of the conversion says 7.
        reports.Expect(
            "softCurrencyIn currencyAmount=50.0 currencySource=EventReward", "cardsIn currencyAmount=4.0",
            "hardCurrencyIn currencyAmount=10.0", "softCurrencyIn currencyAmount=50.0 currencySource=EventLeaderboardReward",
            "eventLeaderboardReward rewards=soft_currency, 50", "softCurrencyIn currencyAmount=7.5",
            "eventsInfo playerNickname=Tester actionName=claim groupGuid=83-1", "leaderboardReward",
            "currencyIn soft amount=50 source=EventReward", "currencyIn cards amount=4", "currencyIn hard amount=10",
            "currencyIn soft amount=7 source=EventConversion", "eventReward");
    }

    /// <summary>
    /// The milestone is reached before the game closes, and the clock passes the regatta's end by
    /// an hour while it is closed. The next start must neither lose the report nor send it again,
    /// whether the player had gone home or not.
    /// </summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void A_milestone_of_a_regatta_that_ends_while_the_game_is_closed_is_reported_once(bool goesHomeFirst)
    {
        using var house = Sailor.NewHouse().Start();
        house.Sail();
        house.AutomateFirstBusiness();
        if (goesHomeFirst) house.GoHome();
        house.Quit();
        house.Time.Advance(TimeSpan.FromHours(Sailor.HOURS_LEFT + 1));

        house.Start().Run(3);

        var reported = JournalLine.Read(house.Get<AnalyticsJournal>()).Where(static line => line.Name == "eventProgress");
        Assert.Equal(["0"], reported.Select(static line => line["milestoneComplete"]));
    }

    [Fact]
    public void A_reply_that_quotes_the_request_stays_out_of_log_and_reports()
    {
        const string TOKEN = "the-token";
        using var house = Sailor.NewHouse().Start();
        house.ExpectError("Could not deserialize", "characters)");
        var reports = new Reports(house);
        house.Server.Faults.Plan("POST /messages/collect", new Fault { Text = $$"""Bad request: {"token":"{{TOKEN}}"}""" });

        house.Press("InboxButton");
        house.Press("Inside/CollectButton");
        house.RunUntil(house.Sees<GenericScreen>);

        var lines = reports.Take();
        // This check gives the next one its meaning: the failure did reach the reports, and still
        // neither they nor the logged errors contain the token from the reply.
        Assert.Contains(lines, static line => line.Contains("errorType=MessageGiftManager", StringComparison.Ordinal));
        Assert.DoesNotContain(lines.Concat(house.Errors), static line => line.Contains(TOKEN, StringComparison.Ordinal));
    }

    /// <summary>
    /// Presses through the reset from the settings on, with the toggle before the last button. It
    /// doesn't wait for the outcome; the callers wait for the quit or for the screen that tells of
    /// a failure.
    /// </summary>
    private static void StartOver(GameHouse house)
    {
        foreach (var button in (string[])["SettingsButton", "GameResetButton", "ConfirmButton", "ToggleButton", "ConfirmLoadingButton"])
            house.Press(button);
    }
}
