/*
 * Runs the real store against two hand-made services, so that a test can decide how a video ends
 * and what a store item yields. The constructor hands both to Shopper, which registers them in the
 * game's container. The tests then change their properties while the game runs or between
 * restarts. Both objects belong to the test and outlive a killed game, so Jar can count deliveries
 * over several starts.
 */
using Autofac;
using Brannock.Analytics;
using Brannock.Currencies;
using Brannock.Engine;
using Brannock.Store;
using Brannock.Tests.App;
using Tivra;

namespace Brannock.Tests.Store;

/// <summary>The store with stand-ins for its neighbours: items of another feature, and videos that end as the test says.</summary>
public sealed class ShopHookTests : IDisposable
{
    private const string PEARLS = Shopper.PEARLS, BUTTONS = Shopper.BUTTONS, JAR = "jar";

    private readonly Videos _videos = new();
    private readonly Jar _jar = new();
    private readonly Shopper _shopper;

    /// <summary>
    /// The field initializers have already run here, so the callback registers the very objects
    /// that the tests hold. New instances per start would lose the count and the settings.
    /// </summary>
    public ShopHookTests() => _shopper = new(replace: builder =>
    {
        builder.RegisterInstance<IAdvertiseManager>(_videos);
        builder.RegisterInstance<IStoreItemSource>(_jar);
    });

    public void Dispose() => _shopper.Dispose();

    private GameHouse House => _shopper.House;

    [Fact]
    public void An_interrupted_order_gets_the_amounts_of_its_time_although_the_item_is_off_sale()
    {
        // The delay keeps the order unfinished until the kill, so that only a later start can
        // deliver it.
        _shopper.Shop.Delay = 1000;
        _shopper.Store.BuyProduct(JAR, null);
        _shopper.Tap("PayButton");
        House.Kill();
        (_shopper.Shop.Delay, _jar.Pearls, _jar.IsAvailable) = (0, 99, false);
        // 500 + 7 = 507: the order keeps the 7 Pearls of its purchase although the jar now holds
        // 99, which would give 599. The second start proves that a delivered order is not paid out
        // again.
        for (var start = 0; start < 2; start++)
        {
            House.Start().Run(2);
            Assert.Equal((507, 1), (_shopper[PEARLS], _jar.TimesBought));
            House.Kill();
        }
    }

    [Fact]
    public void A_reward_that_fails_leaves_the_store_open_and_its_order_for_the_next_start()
    {
        House.ExpectError("could not be delivered");
        _jar.IsBroken = true;
        _shopper.Store.BuyProduct(JAR, null, showProcessingOverlay: true);
        _shopper.Tap("PayButton");
        _shopper.Store.BuyProduct("buttons_pocket", null);
        // The pocket costs 20 Pearls, so 480 shows that the store still sells after the failure
        // and that the jar's 7 have not arrived.
        Assert.Equal((null, 480), (_shopper.Top, _shopper[PEARLS]));

        _jar.IsBroken = false;
        // No time passes, so the restart alone makes the store try the order again: 480 + 7 = 487.
        _shopper.ComeBackAfter(TimeSpan.Zero);
        Assert.Equal(487, _shopper[PEARLS]);
    }

    [Theory]
    [InlineData(Videos.WATCHED, 15)]
    [InlineData(Videos.CLOSED_EARLY, 0)]
    [InlineData(AdError.NO_CONNECTION, 0)]
    [InlineData(509, 15)]
    public void The_dessert_comes_once_for_a_video_that_was_watched_or_got_lost(int ending, double buttons)
    {
        _videos.Ending = ending;
        _shopper.Store.BuyProduct("gacha_gold", null);
        _shopper.SkipToTotal();
        _shopper.Tap("DessertButton");
        // Endings above 0 are error codes, and the game reports these in a dialog that must be
        // closed first.
        if (ending > 0) _shopper.Tap("ConfirmButton");
        House.Run(1);
        // With a reward of 15 the balance is 1015 and the offer is gone; without one it stays at
        // 1000 and the dessert can still be had.
        Assert.Equal((1000 + buttons, buttons == 0), (_shopper[BUTTONS], House.Shows("DessertButton")));

        _shopper.Tap("RerollButton");
        _shopper.SkipToTotal();
        // A reroll must neither pay the dessert again nor drop it from the total.
        Assert.Equal((1000 + buttons, buttons > 0), (_shopper[BUTTONS], House.Shows($"Found_{BUTTONS}")));
    }

    [Fact]
    public void A_video_brings_new_postcards_at_their_first_prices()
    {
        var stall = House.Get<CardStall>();
        var first = stall.GetCards();
        // Buying each card once moves the prices off their base, or the check of first prices
        // below would prove nothing.
        foreach (var card in first) _shopper.Store.BuyProduct(card.staticDataId, null);
        _shopper.TapItem("Postcards", "RefreshButton");
        _shopper.ComeBackAfter(TimeSpan.Zero);
        // The restart has built new services, so the stall from before must not be asked again.
        stall = House.Get<CardStall>();
        Assert.DoesNotContain(first[0].staticDataId, stall.GetCards().Select(static c => c.staticDataId).Take(1));
        Assert.All(stall.GetCards(), card => Assert.Equal(((CorvaneRarityData)card.rarityData!).baseCost, stall.GetPrice(card)));
        Assert.False(stall.CanRefreshByVideo);
    }

    private sealed class Videos : IAdvertiseManager
    {
        public const int WATCHED = 0, CLOSED_EARLY = -1;

        /// <summary>One of the above, or the code of an error.</summary>
        public int Ending { get; set; }

        public int AmountAdsViewed => 0;

        public void Init() { }

        public void OnPause(bool pause) { }

        public bool IsAdReady() => true;

        public float GetLoadAdsTimeout() => 1;

        public int GetAmountByPlacement(IContent content, string placementId) => 15;

        public void ShowAd(IContent content, string placementId, Action<int> onAdSuccess, Action<AdError, int> onAdViewedFail)
        {
            // The callbacks run before ShowAd returns. CLOSED_EARLY calls neither of them, and any
            // other value but WATCHED goes to the failure callback as an error code.
            if (Ending == WATCHED) onAdSuccess(15);
            else if (Ending != CLOSED_EARLY) onAdViewedFail(new(Ending), 15);
        }

        public void SubscriptionSkipVideoReward(IContent content, string placementId, Action<int> onAdSuccess) => onAdSuccess(15);
    }

    /// <summary>Savings that change while an order is under way.</summary>
    private sealed class Jar : IStoreItemSource, IStoreItemReward
    {
        public double Pearls { get; set; } = 7;
        public bool IsAvailable { get; set; } = true;
        public bool IsBroken { get; set; }
        public int TimesBought { get; private set; }

        public IEnumerable<StoreItem> CreateItems()
        {
            var product = Get<IStaticDataManager>().GetData<IIAPProductData>("boot_level_1")!;
            return [new(JAR, StoreItemCategory.NONE, new StoreItemIAPRequirement(product, Get<PurchaseService>()), this, "A jar", null)];
        }

        /// <summary>
        /// The store keeps this result with the order and passes it to Consume, perhaps only after
        /// a restart, so later changes to Pearls don't reach an order already made.
        /// </summary>
        public CurrencyAmount[] Draw() => [new(PEARLS, Pearls)];

        public CurrencyAmount[] Consume(CurrencyAmount[] amounts)
        {
            // Throws before anything is counted or given, so a failed try leaves no trace and can
            // be repeated whole.
            if (IsBroken) throw new InvalidOperationException("The lid is stuck");
            TimesBought++;
            Get<Wallet>().Give(amounts, new(AnalyticsItemType.Store, JAR));
            return amounts;
        }

        public void Show(CurrencyAmount[] amounts) { }

        public double GetIdleCurrencyForTimeSkip(double amount) => 0;

        /// <summary>
        /// Looks the service up at each call, because this object outlives the container of any
        /// single start.
        /// </summary>
        private static T Get<T>() where T : notnull => Loop.Current.Services.Resolve<T>();
    }
}
