/*
 * Follows a Club membership through joining, daily payouts from the sundial, skipped videos,
 * leaving, renewal and the replacement of another subscription. The tests open the Club's entry in
 * the market, let Join pay in the sandbox shop, and then read the sundial's panel, PurchaseService
 * and the purse. Time is moved either by closing the game with ComeBackAfter or by adding debug
 * time to the running one. The welcome basket opens after joining and has to be collected before
 * its contents count.
 */
using Brannock.App;
using Brannock.Currencies;
using Brannock.Engine;
using Brannock.Store;
using Brannock.Tests.App;
using Brannock.World;
using Microsoft.Xna.Framework.Input;
using Tivra;

namespace Brannock.Tests.Store;

public sealed class ClubTests : IDisposable
{
    private const string PEARLS = Shopper.PEARLS, CLUB = "hc_subscription_1999";

    private readonly Shopper _shopper = new();

    public void Dispose() => _shopper.Dispose();

    private GameHouse House => _shopper.House;
    private PurchaseService Purchases => House.Get<PurchaseService>();
    private CollectorPanel Sundial => House.Get<GeneratorPanelManager>().CollectorPanels["collector_sundial"];
    private bool Smokes => Sundial.Node.Find("CollectorSmokeParticles")!.ActiveSelf;

    [Fact]
    public void A_member_is_greeted_once_and_gets_Pearls_every_day_until_he_cancels()
    {
        _shopper.ComeBackAfter(TimeSpan.FromMinutes(2));
        Assert.Equal((true, false, false), (Smokes, Sundial.TryCollectReward(), Purchases.CanSkipAds()));
        Assert.Contains("19.99", Sundial.Node.Need<Label>("VipPriceText").Text, StringComparison.Ordinal);
        Sundial.ViewButton.Click();
        Join();
        Assert.Equal(("gacha_gold", 3), (_shopper.Basket.GachaResource, _shopper.Basket.CurrenciesGiven.Length));
        _shopper.CollectBasket();
        // Tuple elements are evaluated from left to right, so the first try pays 50, the second
        // finds nothing due, and the Pearls are read after both.
        Assert.Equal((false, true, false, 550), (Smokes, Sundial.TryCollectReward(), Sundial.TryCollectReward(), _shopper[PEARLS]));

        // After 23.9 hours the payout is still refused; the further 0.1 completes the day and
        // turns 550 into 600.
        _shopper.ComeBackAfter(TimeSpan.FromHours(23.9));
        Assert.False(Sundial.TryCollectReward());
        _shopper.ComeBackAfter(TimeSpan.FromHours(0.1));
        Assert.Equal((true, 600), (Sundial.TryCollectReward(), _shopper[PEARLS]));

        // Another full day has passed, so a payout would be due by time; leaving has to be what
        // stops it.
        _shopper.ComeBackAfter(TimeSpan.FromDays(1));
        _shopper.TapItem(CLUB);
        _shopper.Tap("LeaveButton");
        _shopper.Tap("ConfirmButton");
        Assert.Equal((true, false, false), (Smokes, Sundial.TryCollectReward(), Purchases.CanSkipAds()));

        // Joining again brings back the skipping of videos but no second welcome basket, hence no
        // change in the holdings.
        var before = _shopper.Holdings;
        Join();
        Assert.Equal((true, 0), (Purchases.CanSkipAds(), _shopper.ChangesSince(before).Count));
    }

    [Fact]
    public void The_sundial_pays_and_waits_as_the_settings_say_on_the_record_of_the_contents_own_entity()
    {
        // The game is restarted because the two settings must be on the server before the town
        // loads: they go in between Open and WaitForTown.
        House.Quit();
        House.Time.Advance(TimeSpan.FromMinutes(2));
        House.Open();
        House.Server.RemoteSettings["vip_collector_production_duration"] = "3600";
        House.Server.RemoteSettings[PurchaseService.GetFirebaseSubscriptionRewardIdKey(CLUB)] = "pearls_100";
        House.WaitForTown();
        House.Run(1);
        _shopper.TapItem(CLUB);
        Join();
        _shopper.CollectBasket();
        Assert.Equal((true, false, 600), (Sundial.TryCollectReward(), Sundial.TryCollectReward(), _shopper[PEARLS]));
        // Debug time counts in seconds, so this is exactly the duration set above, and 600 becomes
        // 700.
        House.Get<ServerTime>().AddDebugTime(3600);
        House.Run(1);
        Assert.Equal((true, 700), (Sundial.TryCollectReward(), _shopper[PEARLS]));

        // The settings make the panel pay 100 while the content's entity still says 50. Both must
        // share one saved data object, or the time of the last payout would be recorded on a copy.
        var own = House.Get<IContent>().FindCollectorEntityById("collector_sundial")!;
        Assert.Equal(50, own.payout);
        Assert.Same(own.collectorEntitySavedData, Sundial.CollectorEntity.collectorEntitySavedData);
    }

    [Fact]
    public void The_sundial_shows_what_it_pays_also_with_deeper_pockets()
    {
        House.Preferences.SetBool(NodePreferences.IGNORE_NODE_REQUIREMENTS_KEY, true);
        _shopper[TivraExtensions.ASCENSION_CURRENCY_ID] = 100;
        // Ends only at the highest level, so each upgrade has to succeed; the ignored requirements
        // and the 100 units of currency see to that.
        for (var page = House.Get<INodeManager>().GetNode("page_deeper_pockets")!; !page.IsMaxLevel;) page.Upgrade();
        _shopper.ComeBackAfter(TimeSpan.FromMinutes(2));
        _shopper.TapItem(CLUB);
        Join();
        _shopper.CollectBasket();
        var before = _shopper[PEARLS];

        Assert.Equal(("x50", true, 50), (Sundial.Node.Find("CollectButtonText")!.Need<Label>().Text, Sundial.TryCollectReward(), _shopper[PEARLS] - before));
    }

    [Fact]
    public void A_member_skips_the_videos_of_the_dessert_and_of_new_postcards_once_each()
    {
        _shopper.TapItem(CLUB);
        Join();
        _shopper.SkipToTotal();
        Assert.Equal("Skip video", House.TextOf("DessertTitle"));
        var dessert = House.Host.Find("DessertButton").Need<Button>();
        dessert.Click();
        // The second click comes before any frame has run and must not skip another video or pay
        // twice.
        dessert.Click();
        _shopper.Tap("TotalPanel/CollectButton");
        Assert.Equal(1015, _shopper[Shopper.BUTTONS]);

        House.Host.Press(Keys.Escape);
        House.Run(1);
        var stall = House.Get<CardStall>();
        // Kept as a point in time, since the remaining time shrinks with each frame while the due
        // moment must stay the same after the refresh.
        var (first, dueAt) = (stall.GetCards()[0], House.Get<ITimerService>().timestamp + stall.RemainingTime);
        _shopper.TapItem("Postcards", "RefreshButton");
        Assert.NotEqual(first, stall.GetCards()[0]);
        Assert.Equal((false, dueAt), (House.Shows("RefreshButton"), House.Get<ITimerService>().timestamp + stall.RemainingTime));
    }

    [Fact]
    public void The_membership_renews_itself_and_outlasts_a_new_start_in_life_but_Pearls_do_not()
    {
        _shopper.Store.BuyProduct("pearls_brolly", null);
        _shopper.Tap("PayButton");
        _shopper.TapItem(CLUB);
        Join();
        var changes = 0;
        House.Get<SignalBus>().Subscribe<OnSubscriptionChangedSignal>(() => changes++);
        // The days add up: 29.9 is short of the first renewal, 30.1 is past it, and 60.1 is past
        // the second.
        foreach (var (days, expected) in ((float, int)[])[(29.9f, 0), (0.2f, 1), (30, 2)])
        {
            House.Get<ServerTime>().AddDebugTime(days * 86400);
            House.Run(0.2f);
            Assert.Equal(expected, changes);
        }

        House.Quit();
        // Everything but the shop's ledger goes, so the restored membership can only come from
        // there.
        foreach (var folder in Directory.GetDirectories(House.DataFolder)) Directory.Delete(folder, recursive: true);
        foreach (var file in Directory.GetFiles(House.DataFolder).Where(static f => Path.GetFileName(f) != ShopLedger.FILE_NAME))
            File.Delete(file);
        House.Start();
        var answers = new List<bool>();
        Purchases.RestorePurchases(answers.Add);
        House.Run(1);
        // The new life starts with 20 Pearls; the 1200 bought above do not return, because only
        // the subscription is restored.
        Assert.Equal((true, true, 20), (Assert.Single(answers), Purchases.IsSubscribed(CLUB), _shopper[PEARLS]));
    }

    [Fact]
    public void Joining_the_product_on_offer_replaces_another_and_starts_the_game_anew()
    {
        const string OLD = "old_club";
        House.Get<IStaticDataManager>()
            .AddData<IIAPProductData>(StoredJson.Read<IAPProductData>($$"""{ "_id": "{{OLD}}", "_kind": "Subscription" }"""));
        // The old club needs product data as well as a ledger entry, and LoadProducts has to run
        // after both to pick them up.
        House.Get<ShopLedger>().Change(static entries => entries with { Subscriptions = [new(OLD, 0, 1_000_000_000)] });
        Purchases.LoadProducts();
        _shopper.TapItem(CLUB);
        Join();
        Assert.Equal((false, true), (Purchases.IsSubscribed(OLD), Purchases.IsSubscribed(CLUB)));
        _shopper.SkipToTotal();
        // Collecting the welcome basket is what sends the game back to the loading scene.
        House.Host.Tap("TotalPanel/CollectButton");
        House.RunTo(SceneNames.LOADING);
        House.WaitForTown();
        Assert.Equal(CLUB, Purchases.CurrentSubscriptionId);
    }

    /// <summary>
    /// Expects the Club's window with its JoinButton to be open, and returns once the processing
    /// overlay has gone, so that callers see the finished purchase.
    /// </summary>
    private void Join()
    {
        _shopper.Tap("JoinButton");
        _shopper.Tap("PayButton");
        House.RunUntil(() => !House.Shows("ProcessingText"));
    }
}
