/*
 * Exercises the market screen: bundles, postcards, time skips, the timed free basket, the Sunbeams
 * shelf and goals tied to purchases. A test usually takes a snapshot of the holdings, taps an item
 * and compares the difference, so a wrong charge shows up as well as a wrong delivery. A new
 * Shopper holds 500 Pearls and 1000 buttons, which the expected sums rely on. The free basket
 * depends on the clock, the server and the disk, and several tests disturb one of these before
 * AssertFreeBasketOpens shows that the basket can still be opened.
 */
using Brannock.App;
using Brannock.Engine;
using Brannock.Progression;
using Brannock.Saves;
using Brannock.Server;
using Brannock.Store;
using Brannock.Tests.Accounts;
using Brannock.Tests.App;
using Brannock.Tests.LiveEvents;
using Tivra;

namespace Brannock.Tests.Store;

public sealed class MarketTests : IDisposable
{
    /// <summary>
    /// DAILY is the timed basket; it is free again after four hours, not after a day.
    /// </summary>
    private const string PEARLS = Shopper.PEARLS, BUTTONS = Shopper.BUTTONS, DAILY = "timed_gacha_common", HOUR = "time_skip_hour";

    private readonly Shopper _shopper = new();

    public void Dispose() => _shopper.Dispose();

    private GameHouse House => _shopper.House;

    [Fact]
    public void Every_bundle_gives_what_it_says_for_its_price()
    {
        (string Id, string Currency, double Amount, double Pearls)[] bundles =
        [
            ("pearls_drop", PEARLS, 80, 0), ("pearls_cup", PEARLS, 500, 0), ("pearls_brolly", PEARLS, 1200, 0),
            ("buttons_pocket", BUTTONS, 60, 20), ("buttons_tin", BUTTONS, 330, 100), ("buttons_drawer", BUTTONS, 1100, 300),
            (HOUR, HOUR, 1, 15), ("time_skip_afternoon", "time_skip_afternoon", 1, 45), ("time_skip_day", "time_skip_day", 1, 180),
        ];
        // The order matters: the bundles priced in Pearls cost 660 together, more than the 500 at
        // the start, so those that bring Pearls come first.
        foreach (var (id, currency, amount, pearls) in bundles)
        {
            var before = _shopper.Holdings;
            _shopper.TapItem(id);
            // The tap on the item may only open a window; nothing changes hands before the
            // confirmation.
            Assert.Empty(_shopper.ChangesSince(before));
            _shopper.Tap(pearls > 0 ? "ConfirmButton" : "PayButton");
            House.RunUntil(() => _shopper.Top is UIStoreScreen);
            // For a Pearl bundle both keys are the same and the later entry wins, which leaves
            // just the amount gained. For buttons_pocket the result is -20 Pearls and +60 buttons.
            var expected = new Dictionary<string, double> { [PEARLS] = -pearls, [currency] = amount };
            Assert.Equal(expected, _shopper.ChangesSince(before));
        }
    }

    [Theory]
    [InlineData("HomeHardCurrency", "pearls_cup")]
    [InlineData("HomeSoftCurrency", "buttons_tin")]
    public void A_plus_button_scrolls_to_its_section(string counter, string item)
    {
        _shopper.Tap(counter);
        AssertInTheMiddle(item);
    }

    [Fact]
    public void Too_few_Pearls_buy_nothing_and_lead_to_the_Pearls()
    {
        _shopper[PEARLS] = 59;
        var answers = new List<bool>();
        // An item that is too dear and one that does not exist are both refused before BuyProduct
        // returns, since no frame runs before the answers are compared.
        foreach (var id in (string[])["gacha_gold", "no_such_item"]) _shopper.Store.BuyProduct(id, answers.Add);
        Assert.Equal([false, false], answers);

        _shopper.TapItem("gacha_gold");
        Assert.Equal(59, _shopper[PEARLS]);
        AssertInTheMiddle("pearls_cup");
    }

    [Fact]
    public void A_counter_that_fails_costs_no_Pearls()
    {
        // The listener throws as soon as the Pearls change, in the middle of the purchase. The
        // buttons must arrive all the same, or the 20 Pearls would be gone for nothing.
        House.ExpectError("The counter broke");
        House.Get<IEventManager>().Listen<CurrencyChangedEvent>(
            static _ => throw new InvalidOperationException("The counter broke"), _shopper.Currencies.GetCurrency(PEARLS));
        var before = _shopper.Holdings;
        _shopper.TapItem("buttons_pocket");
        _shopper.Tap("ConfirmButton");
        Assert.Equal(new Dictionary<string, double> { [BUTTONS] = 60, [PEARLS] = -20 }, _shopper.ChangesSince(before));
    }

    [Fact]
    public void Two_quick_clicks_buy_once()
    {
        var card = House.Get<CardStall>().GetCards()[0];
        // The button is looked up once, so that both taps hit the same node even if the first one
        // changes the screen.
        var (button, before) = (_shopper.Find(card.staticDataId, "BuyButton"), _shopper.Holdings);
        House.Host.Tap(button);
        _shopper.TapNode(button);
        _shopper.TapItem("buttons_pocket");
        var confirm = House.Host.Find("ConfirmButton").Need<Button>();
        confirm.Click();
        confirm.Click();
        // Each pair of clicks counts once: 60 buttons from the bundle less 10 for the card make
        // 50, and a second purchase would show in any of the three sums.
        Assert.Equal(
            new Dictionary<string, double> { [card.staticDataId] = 1, [BUTTONS] = 50, [PEARLS] = -20 }, _shopper.ChangesSince(before));
    }

    [Fact]
    public void A_postcard_gets_dearer_until_new_ones_come()
    {
        var first = OnSale();
        Assert.Equal(3, first.Length);
        Assert.Equal("10", _shopper.TextOf(first[0], "PriceText"));
        _shopper.TapItem(first[0]);
        // 3.9 hours keep the cards and their raised prices; the 0.1 added below completes four
        // hours and brings new cards at 10.
        _shopper.ComeBackAfter(TimeSpan.FromHours(3.9));
        Assert.Equal(first, OnSale());
        _shopper.TapItem(first[0]);
        // The first copy cost 10 and the second 15, and the third would cost 20.
        Assert.Equal((1000 - 10 - 15, "20"), (_shopper[BUTTONS], _shopper.TextOf(first[0], "PriceText")));

        _shopper.ComeBackAfter(TimeSpan.FromHours(0.1));
        Assert.NotEqual(first[0], OnSale()[0]);
        Assert.Equal("10", _shopper.TextOf(OnSale()[0], "PriceText"));
    }

    [Fact]
    public void A_postcards_second_button_sells_the_copies_that_the_next_level_lacks()
    {
        var card = House.Get<CardStall>().GetCards()[0];
        var needed = card.GetCurrencyRequirementForUpgrade(card);
        // Leaves exactly two copies missing, which the bundle sells for 14 Pearls; the signal has
        // to report those two and not the whole requirement.
        card.Set(needed - 2);
        var reported = 0.0;
        House.Get<SignalBus>().Subscribe<OnStoreItemCardBoughtSignal>(bought => reported += bought.Copies);
        _shopper.TapItem(card.staticDataId, "BundleButton");
        _shopper.Tap("ConfirmButton");
        Assert.Equal((needed, 500 - 14, 2), (card.Get(), _shopper[PEARLS], reported));
        Assert.False(_shopper.Find(card.staticDataId, "BundleButton").ActiveSelf);
    }

    [Fact]
    public void A_quick_hour_pays_what_its_stamp_said_and_nothing_while_nothing_is_automated()
    {
        _shopper[HOUR] = 2;
        // With no automated business an hour would earn nothing, so the item must not be used up.
        _shopper.TapItem(HOUR, "UseButton");
        Assert.Equal(2, _shopper[HOUR]);

        var business = House.Get<IContent>().currentStage!.generatorEntities[0]!;
        business.generatorEntitySavedData.Automate();
        var (said, coins, used) = (_shopper.TextOf(HOUR, "PayoutText"), House.Coins, 0);
        House.Get<SignalBus>().Subscribe<OnCorvaneTimeSkipRemoveSignal>(signal => used += signal.Amount);
        // Clicked directly and read before the next frame, so that the ordinary income of the
        // running town does not mix with the payout.
        _shopper.Find(HOUR, "UseButton").Need<Button>().Click();
        var paid = House.Coins - coins;
        // Durations are in milliseconds: an hour of 3,600,000 divided by the duration gives the
        // number of rounds, each worth one payout.
        Assert.Equal(business.payout * 3_600_000 / business.duration, paid, tolerance: 1e-6);
        House.Run(1);
        Assert.Equal((said, said, 1, 1), (paid.ToDisplayableString(), House.TextOf("QuantityText"), _shopper[HOUR], used));
        _shopper.Tap("ConfirmButton");
        // Confirming must not pay a second time; the one per cent leaves room for what the
        // business earns in the frames between.
        Assert.InRange(House.Coins - coins, paid, paid * 1.01);
    }

    [Fact]
    public void The_free_basket_counts_down_while_the_game_is_closed_and_finishes_its_goal()
    {
        // The price follows the time left: 1 with at most ten minutes to go, 12 with the full four
        // hours, and 4 below with 70 minutes left.
        Assert.Equal("1", _shopper.TextOf(DAILY, "PriceText"));
        _shopper.ComeBackAfter(TimeSpan.FromMinutes(10));
        var goal = House.Get<ILoaderService>().LoadEntity<IGoal, IGoalData>("goal_004_free_basket")!;
        goal.Activate();
        Assert.Equal("Free", _shopper.TextOf(DAILY, "PriceText"));
        _shopper.TapItem(DAILY);
        _shopper.CollectBasket();
        Assert.Equal((true, 500, "12"), (goal.canClaim, _shopper[PEARLS], _shopper.TextOf(DAILY, "PriceText")));

        _shopper.ComeBackAfter(TimeSpan.FromMinutes(170));
        _shopper.TapItem(DAILY);
        _shopper.Tap("ConfirmButton");
        _shopper.CollectBasket();
        // Paying to open early starts the full wait again, so the price is back at 12, just as
        // after a free opening.
        Assert.Equal((496, "12"), (_shopper[PEARLS], _shopper.TextOf(DAILY, "PriceText")));
    }

    [Fact]
    public void A_free_basket_that_another_device_has_fetched_stays_shut()
    {
        _shopper.ComeBackAfter(TimeSpan.FromMinutes(10));
        // Written straight to the player's attributes, as another device would do it, while this
        // game still believes that the basket is free.
        House.Get<IPlayerAttributeService>().SaveTimerTrunkAttribute(DAILY, 3600);
        var before = _shopper.Holdings;
        _shopper.TapItem(DAILY);
        Assert.Empty(_shopper.ChangesSince(before));
        Assert.IsType<UIStoreScreen>(_shopper.Top);
    }

    [Theory]
    [InlineData(0), InlineData(15)]
    public void The_next_free_basket_opens_in_the_very_moment_in_which_it_is_free_however_slow_the_server(float seconds)
    {
        _shopper.ComeBackAfter(TimeSpan.FromMinutes(10));
        House.Server.Faults.Plan("PUT /playerattribute*", new Fault { Delay = TimeSpan.FromSeconds(seconds) });
        AssertFreeBasketOpens();
        _shopper.CollectBasket();
        // Runs past the delayed answer to the write, so that the wait is measured with the
        // server's reply already in.
        House.Run(seconds + 1);
        var trunk = (TimerTrunk)_shopper.Store.TimedReward!;
        // Skips to two seconds before the end; the rest is played frame by frame to catch the
        // first moment in which CanClaim holds.
        House.PassHours(TimeSpan.FromMilliseconds(trunk.durationRemaining - 2000).TotalHours);

        House.RunUntil(trunk.CanClaim);
        // Null means that no answer has come yet, which keeps a refusal apart from an answer still
        // on its way.
        bool? isOpened = null;
        _shopper.Store.BuyProduct(DAILY, answer => isOpened = answer);
        House.RunUntil(() => isOpened is not null);

        Assert.True(isOpened);
    }

    [Fact]
    public void A_free_basket_whose_answer_comes_after_the_town_has_gone_waits_for_the_return()
    {
        _shopper.ComeBackAfter(TimeSpan.FromMinutes(10));
        House.Server.Faults.Plan("GET /playerattribute/*", new Fault { Delay = TimeSpan.FromSeconds(12) });
        _shopper.TapItem(DAILY);
        House.Run(3);
        // The player leaves three seconds into a twelve-second answer, which therefore arrives
        // away from the town. It must open no window there and must not use up the basket.
        House.Sail();
        House.Run(12);
        Assert.Null(_shopper.Top);

        House.GoHome();
        AssertFreeBasketOpens();
    }

    [Fact]
    public void A_free_basket_whose_opening_never_reached_the_disk_can_be_opened_again()
    {
        _shopper.ComeBackAfter(TimeSpan.FromMinutes(10));
        var button = _shopper.Find(DAILY, "BuyButton");
        // The window still opens, but the record of it is not written; after the kill the basket
        // must count as unopened.
        House.Cause(DiskTrouble.Records);
        _shopper.TapNode(button);
        Assert.IsType<UIGachaScreen>(_shopper.Top);
        House.KillAndMendDisk();

        House.Start().Run(1);
        House.CloseScreens();
        AssertFreeBasketOpens();
    }

    [Fact]
    public void The_next_free_basket_opens_after_its_four_hours_although_the_clock_was_set_back()
    {
        _shopper.ComeBackAfter(TimeSpan.FromMinutes(10));
        AssertFreeBasketOpens();
        House.Quit();
        // The clock goes back a day while the game is closed. Measured against that clock alone,
        // the wait would grow to 28 hours.
        House.Time.AdjustTime(House.Time.GetUtcNow().AddDays(-1));
        House.Start().Run(1);

        _shopper.ComeBackAfter(TimeSpan.FromHours(4));
        AssertFreeBasketOpens();
    }

    [Fact]
    public void A_missed_neighbour_is_sold_for_Sunbeams_but_none_whose_goal_is_still_to_come()
    {
        const string MISSED = "character_card_gale";
        const string STILL_TO_COME = "character_card_tilly_e3";
        _shopper.Currencies.GetCurrency(STILL_TO_COME)!.currencySavedData.Reset();
        _shopper[TivraExtensions.ASCENSION_CURRENCY_ID] = 12;
        var button = _shopper.Find(MISSED, "BuyButton");
        Assert.Null(House.Host.Find("Sunbeams").Find("character_card_lunetta"));
        Assert.Null(House.Host.Find("Sunbeams").Find(STILL_TO_COME));
        House.Host.Tap(button);
        _shopper.TapNode(button);
        House.Run(2);
        // The second tap must not sell another copy: one copy costs 5 of the 12 Sunbeams.
        Assert.Equal((1, 7), (_shopper[MISSED], _shopper[TivraExtensions.ASCENSION_CURRENCY_ID]));
        Assert.Null(House.Host.Find("Sunbeams").Find(MISSED));
    }

    [Theory, InlineData("true", false), InlineData("false", true)]
    public void The_first_market_takes_Sunbeams_only_where_there_is_no_Almanac(string hasAlmanac, bool hasShelf)
    {
        using var early = new Shopper("stage_002");
        early.House.Quit();
        early.House.Open();
        // As the setting has to be there before the town loads, it is set between Open and
        // WaitForTown. The card is reset in both rows, so only the setting decides whether the
        // shelf shows.
        early.House.Server.RemoteSettings[SettingsExtension.TECH_TREE_ENABLED_KEY] = hasAlmanac;
        early.House.WaitForTown();
        early.Currencies.GetCurrency("character_card_bramble")!.currencySavedData.Reset();
        early.Tap("storeTab");
        Assert.Equal(hasShelf, early.House.Shows("Sunbeams"));
    }

    [Fact]
    public void The_goal_of_the_first_slot_counts_only_its_baskets()
    {
        var data = StoredJson.Read<CollectStoreTrunkGoalData>("""{ "_id": "market_day", "_amount": 2, "_isFirstTrunk": true }""");
        House.Get<IStaticDataManager>().AddData<IGoalData>(data);
        var goal = House.Get<ILoaderService>().LoadEntity<IGoal, IGoalData>(data.id)!;
        goal.Activate();
        // Two baskets are bought but only one belongs to the first slot, so the goal stands at 1
        // of 2.
        foreach (var basket in (string[])["gacha_epic", "gacha_gold"]) _shopper.Store.BuyProduct(basket, null);
        Assert.Equal(1, goal.currentProgression);
    }

    [Fact]
    public void An_entry_that_names_something_unknown_is_left_out_with_one_line()
    {
        // Spoils one entry in each of three lists, each by a different kind of reference: reward,
        // product and currency. The neighbouring entries must survive.
        _shopper.ComeBackWith(static data =>
        {
            var store = data[nameof(IStoreData)]!.Single(static s => (string?)s["_id"] == "store_town");
            store["_gachas"]![0]!["_rewardId"] = "nowhere_basket";
            store["_hardCurrencyBundles"]![0]!["_productId"] = "nowhere_product";
            store["_softCurrencyBundles"]![0]!["_currencyId"] = "nowhere_currency";
        });
        _shopper.Tap("storeTab");
        House.Run(2);
        var items = ((UIStoreScreen)_shopper.Top!).StoreItems;
        Assert.Equal(
            (1, 2, 2),
            (items[StoreItemCategory.GACHA].Count, items[StoreItemCategory.HARD_CURRENCY_BUNDLE].Count,
                items[StoreItemCategory.SOFT_CURRENCY_BUNDLE].Count));
        Assert.Equal(3, House.Logged.Count(static line => line.Text.Contains("nowhere_", StringComparison.Ordinal)));
    }

    private string[] OnSale() => [.. House.Get<CardStall>().GetCards().Select(static c => c.staticDataId)];

    /// <summary>
    /// Lets half a second pass for the scrolling, then allows the item's centre to be off by a
    /// tenth of the window's height: with a height of 500, 50 up or down.
    /// </summary>
    private void AssertInTheMiddle(string item)
    {
        House.Run(0.5f);
        var window = Assert.IsType<UIStoreScreen>(_shopper.Top).ScrollView.Node.Rect!.World;
        Assert.InRange(House.Host.Find(item).Rect!.World.Center.Y - window.Center.Y, -window.Size.Y / 10, window.Size.Y / 10);
    }

    /// <summary>
    /// Leaves the basket's window open, so a caller that goes on in the market has to collect it or
    /// close the screens first.
    /// </summary>
    private void AssertFreeBasketOpens()
    {
        Assert.Equal("Free", _shopper.TextOf(DAILY, "PriceText"));
        _shopper.TapItem(DAILY);
        Assert.IsType<UIGachaScreen>(_shopper.Top);
    }
}
