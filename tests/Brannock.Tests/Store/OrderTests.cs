/*
 * Buys in the sandbox shop and interrupts the purchase by a kill, a refusing disk, a silent
 * backend or an absent shop. KillAfter brings a purchase to a chosen step and kills the game; the
 * ledger file then carries the receipt with its order to the next start, where the goods must
 * arrive if they have not yet. AtTwoStarts repeats a check over two further starts, since a second
 * delivery would only show at the later one. A receipt stays unconfirmed until its delivery is
 * settled, and the tests read that count to tell an open order from a finished one.
 */
using Autofac;
using Brannock.App;
using Brannock.Cards;
using Brannock.Currencies;
using Brannock.Engine;
using Brannock.Offers;
using Brannock.Server;
using Brannock.Store;
using Brannock.Tests.App;
using Brannock.Tests.LiveEvents;
using Brannock.Tests.Offers;
using Brannock.Ui;
using Microsoft.Xna.Framework.Input;
using Newtonsoft.Json.Linq;
using Tivra;

namespace Brannock.Tests.Store;

/// <summary>Purchases in the sandbox shop, and what a kill does to them.</summary>
public sealed class OrderTests : IDisposable
{
    private const string PEARLS = Shopper.PEARLS, CUP = "pearls_cup", NOT_SAVED = "could not be saved";

    private readonly Shopper _shopper = new();

    /// <summary>
    /// The order of the values counts, because the tests compare with &gt;=. Paid means that the
    /// shop has the money but the game has not delivered; Delivered means that the goods were given
    /// but the confirmation was lost.
    /// </summary>
    public enum Step { Asked, Paid, Delivered, Confirmed }

    public void Dispose() => _shopper.Dispose();

    private GameHouse House => _shopper.House;
    private PiggyBankManager Boot => House.Get<PiggyBankManager>();
    private string LedgerFile => Path.Combine(House.DataFolder, ShopLedger.FILE_NAME);

    [Theory]
    [InlineData(Step.Asked, 0, false)]
    [InlineData(Step.Paid, 500, true)]
    [InlineData(Step.Delivered, 500, false)]
    [InlineData(Step.Confirmed, 500, false)]
    public void After_a_kill_what_was_paid_arrives_exactly_once(Step step, double arrives, bool isAnnounced)
    {
        KillAfter(step);
        for (var start = 0; start < 2; start++)
        {
            House.Start().Run(2);
            // Only an order left at Paid still has something to hand over, so the reward window
            // appears for it alone, and at the first start alone.
            Assert.Equal((500 + arrives, isAnnounced && start == 0), (_shopper[PEARLS], _shopper.Top is GenericRewardScreen));
            AssertNothingIsOpen();
            House.Kill();
        }
    }

    [Fact]
    public void The_counter_does_not_fall_back_when_a_late_delivery_is_taken()
    {
        KillAfter(Step.Paid);
        House.Start().Run(2);
        var counted = _shopper.WatchPearls();
        _shopper.Tap("ConfirmButton");
        House.Run(1.5f);
        // The counter may show nothing but 1000 while the window closes; a fall back to 500 would
        // add a second value.
        Assert.Equal((null, "1000"), (_shopper.Top, Assert.Single(counted)));
    }

    [Theory]
    [InlineData(CUP), InlineData("buttons_pocket"), InlineData("offer_picnic"), InlineData("piggy_bank_level_1")]
    [InlineData("hc_subscription_1999")]
    public void What_was_paid_for_arrives_as_it_was_shown_although_an_update_has_changed_it(string itemId)
    {
        House.StartOffer("offer_picnic");
        Boot.PiggyBank!.piggyBankSavedData.AddAmount(32);
        var (item, before) = (_shopper.Store.GetProduct(itemId)!, _shopper.Holdings);
        // Null for the Club, whose reward is not a StoreItemReward; its amounts are read from the
        // order after the start.
        var shown = (item.Reward as StoreItemReward)?.Rewards;
        if (item.Requirement is StoreItemIAPRequirement) KillAfter(Step.Paid, itemId);
        else
        {
            // Items paid in game currency leave no receipt to wait for, so the purchase is
            // finished and given a second before the kill.
            _shopper.Store.BuyProduct(item, null);
            House.Run(1);
            House.Kill();
        }

        House.Open();
        // Has to be set after Open and before the town loads, or the start would still read the
        // full amounts and the test would prove nothing.
        House.Game.Services.Resolve<StartOverrides>().EditData = ShrinkAllContents;
        House.WaitForTown();
        House.Run(2);

        // The Club's basket is drawn with the order
        shown ??= Assert.Single(House.Get<ShopLedger>().Entries!.Receipts).Order!.Amounts;
        var changes = _shopper.ChangesSince(before);
        Assert.NotEmpty(shown);
        // Looks only at the currencies that were shown, so the Pearls spent on buttons_pocket do
        // not disturb the comparison.
        Assert.All(shown.SumUp(), amount => Assert.Equal(amount.currencyAmount, changes.GetValueOrDefault(amount.currencyId)));
    }

    [Theory]
    [InlineData(true, 1000, 0), InlineData(false, 500, 1)]
    public void What_has_left_the_game_since_the_payment_is_passed_over_unless_that_is_all(bool hasRest, double pearls, int stillOpen)
    {
        KillAfter(Step.Paid);
        ChangeOrder(order =>
        {
            var amounts = (JArray)order["Amounts"]!;
            // The unknown currency goes to the end, so index 0 is still the 500 Pearls. Without
            // them nothing deliverable is left, and the receipt must stay open instead of being
            // confirmed for nothing.
            amounts.Add(new JObject { ["currencyId"] = "character_card_of_old", ["currencyAmount"] = 3 });
            if (!hasRest) amounts.RemoveAt(0);
        });

        House.Start().Run(2);

        Assert.Equal((pearls, stillOpen), (_shopper[PEARLS], House.Get<IShop>().UnconfirmedReceipts.Count));
    }

    [Theory]
    [InlineData(PEARLS, 1000, 0)]
    [InlineData(Sailor.PAPER_BOATS, 500, 1)]
    public void What_was_paid_at_the_regatta_arrives_at_home_unless_it_only_counts_there(string currencyId, double pearls, int stillOpen)
    {
        KillAfter(Step.Paid);
        // Rewrites the order as if it had been placed at the regatta. Pearls are valid at home
        // too, but a currency that counts only there must keep its receipt open.
        ChangeOrder(order => (order["ContentId"], order["Amounts"]![0]!["currencyId"]) = (Sailor.REGATTA, currencyId));

        House.Start().Run(2);

        Assert.Equal((pearls, stillOpen), (_shopper[PEARLS], House.Get<IShop>().UnconfirmedReceipts.Count));
    }

    [Theory]
    [InlineData(Step.Asked, 0), InlineData(Step.Paid, 0), InlineData(Step.Delivered, 0), InlineData(Step.Confirmed, 0)]
    [InlineData(Step.Paid, 25)]
    public void After_a_kill_a_paid_offer_arrives_once_and_is_over_also_when_its_time_ran_out_meanwhile(Step step, int hoursAway)
    {
        const string OFFER = "offer_pearls";
        var isPaid = step >= Step.Paid;
        House.Get<OfferCollection>().WithID(OFFER)!.StartSpecialOffer(House.Get<ITimerService>().timestamp, isLocalTriggered: true);
        KillAfter(step, OFFER);
        // With 25 hours the offer has run out before the next start, yet the order that was paid
        // in time must still bring its 300 Pearls.
        House.Time.Advance(TimeSpan.FromHours(hoursAway));
        AtTwoStarts(() => Assert.Equal(
            (isPaid ? 800 : 500, !isPaid), (_shopper[PEARLS], _shopper.Store.GetProduct(OFFER)!.Reward.IsAvailable)));
    }

    [Theory]
    [InlineData(Step.Asked), InlineData(Step.Paid), InlineData(Step.Delivered), InlineData(Step.Confirmed)]
    public void After_a_kill_a_paid_boot_gives_what_it_showed_once_and_goes_on_one_level(Step step)
    {
        const string BOOT = "piggy_bank_level_1";
        var isPaid = step >= Step.Paid;
        // The half shows the rounding: the boot sells 32, and after the sale it stands at 0 on
        // level 2. Unpaid, it keeps its 32.5 on level 1.
        Boot.PiggyBank!.piggyBankSavedData.AddAmount(32.5);
        var (before, shown) = (_shopper.Holdings, ((StoreItemPiggyBankReward)_shopper.Store.GetProduct(BOOT)!.Reward).Rewards.SumUp());
        Assert.Equal((32, 3), (shown[0].currencyAmount, shown.Length));
        KillAfter(step, BOOT);
        AtTwoStarts(() =>
        {
            Assert.Equal(isPaid ? (2, 0) : (1, 32.5), (Boot.CurrentLevel!.level, Boot.CurrentAmount));
            Assert.Equal(
                isPaid ? shown.ToDictionary(static a => a.currencyId, static a => a.currencyAmount) : [], _shopper.ChangesSince(before));
        });
    }

    [Fact]
    public void A_boot_that_was_paid_at_home_is_emptied_there_and_keeps_what_drops_in_until_the_shop_answers()
    {
        Boot.PiggyBank!.piggyBankSavedData.AddAmount(32);
        KillAfter(Step.Paid, "piggy_bank_level_1");
        // KillAfter has put the delay back to 0, so it is raised again here to keep the shop
        // silent while 10 more drop into the boot.
        _shopper.Shop.Delay = 1000;
        House.Start();
        Boot.PiggyBank!.piggyBankSavedData.AddAmount(10);
        _shopper.Shop.Delay = 0;
        House.Sail();
        House.Run(1);
        // Away from home the shop answers, but the boot's order must wait: no Pearls yet, and the
        // receipt stays open.
        Assert.Equal((500, 1), (_shopper[PEARLS], House.Get<IShop>().UnconfirmedReceipts.Count));
        House.Kill();

        // The sale pays the 32 that were ordered, and the 10 that dropped in afterwards remain in
        // the boot of the next level.
        AtTwoStarts(() => Assert.Equal(
            (532, 2, 10), (_shopper[PEARLS], Boot.CurrentLevel!.level, Boot.CurrentAmount)));
    }

    [Fact]
    public void Nothing_is_paid_while_the_disk_refuses_the_receipt()
    {
        House.ExpectError($"{ShopLedger.FILE_NAME} can't be written");
        // A folder in the place of the ledger's new file makes each attempt to write it fail.
        var obstacle = Directory.CreateDirectory($"{LedgerFile}.new");
        var hasFailed = false;
        House.Get<SignalBus>().Subscribe<OnProductPurchaseFailedSignal>(() => hasFailed = true);
        _shopper.Store.BuyProduct(CUP, null, showProcessingOverlay: true);
        _shopper.Tap("PayButton");
        House.RunUntil(() => hasFailed);
        House.Run(1);
        // No receipt means no goods, and the processing overlay must not stay behind after the
        // failure.
        Assert.Equal((500, false, false), (_shopper[PEARLS], House.Shows("ProcessingText"), File.Exists(LedgerFile)));

        obstacle.Delete();
        House.Get<ScreenManager>().HideAllScreens();
        _shopper.Store.BuyProduct(CUP, null);
        _shopper.Tap("PayButton");
        _shopper.ComeBackAfter(TimeSpan.Zero);
        Assert.Equal(1000, _shopper[PEARLS]);
        AssertNothingIsOpen();
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void A_delivery_that_the_disk_refuses_stays_unconfirmed_and_arrives_once(bool recoversBeforeTheKill)
    {
        House.ExpectError(NOT_SAVED);
        var isDone = false;
        _shopper.Store.BuyProduct(CUP, _ => isDone = true);
        House.RunUntil(() => House.Shows("PayButton"));
        // Blocked only once the payment window is open, so that just the saving of the delivery
        // fails and not what came before it.
        var obstacle = BlockSaving();
        _shopper.Tap("PayButton");
        House.RunUntil(() => isDone);
        House.Run(1);
        // The Pearls are there in memory, but a receipt confirmed now could not bring them back
        // after a kill; so it stays open.
        Assert.Equal((1000, 1), (_shopper[PEARLS], House.Get<IShop>().UnconfirmedReceipts.Count));

        if (recoversBeforeTheKill)
        {
            obstacle.Delete();
            // Gives the game time to save again; in the other row the kill comes while nothing has
            // been saved, and the receipt has to bring the Pearls.
            House.Run(1);
        }
        House.Kill();
        AtTwoStarts(() => Assert.Equal(1000, _shopper[PEARLS]));
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void A_purchase_arrives_at_once_and_only_once_also_when_the_backend_is_silent_or_the_player_quits_then(bool isSilent)
    {
        House.ExpectError("Web Request Failed", "OnSyncSaveProgress");
        // Dropped answers to the sync must not hold back the delivery, only the confirmation,
        // which is still missing 30 seconds later.
        if (isSilent) House.Server.Faults.Plan("PUT /sync*", [.. Enumerable.Repeat(new Fault { Drop = true }, 50)]);
        var isDone = false;
        _shopper.Store.BuyProduct(CUP, _ => isDone = true);
        House.RunUntil(() => House.Shows("PayButton"));
        House.Run(0.5f);
        House.Host.Tap("PayButton");
        _shopper.RunUntil(() => isDone);
        Assert.Equal(1000, _shopper[PEARLS]);
        if (isSilent)
        {
            House.Run(30);
            Assert.Single(House.Get<IShop>().UnconfirmedReceipts);
        }
        House.Quit();

        AtTwoStarts(() => Assert.Equal(1000, _shopper[PEARLS]));
    }

    [Fact]
    public void An_order_whose_item_has_left_the_store_is_reported_by_what_it_gave()
    {
        KillAfter(Step.Paid);
        // The delay leaves time to subscribe after the town has loaded; without it the success
        // signal could be over before anyone listens.
        _shopper.Shop.Delay = 5;
        House.Open();
        House.Game.Services.Resolve<StartOverrides>().EditData = static data =>
            data.SelectTokens($"IStoreData[*]._hardCurrencyBundles[?(@._productId == '{CUP}')]").ToList().ForEach(static e => e.Remove());
        House.WaitForTown();
        OnProductPurchaseSuccessSignal? success = null;
        House.Get<SignalBus>().Subscribe<OnProductPurchaseSuccessSignal>(signal => success = signal);
        _shopper.RunUntil(() => success is not null);

        Assert.Null(_shopper.Store.GetProduct(CUP));
        // With the item gone from the store, the signal can name only what the order holds: 500
        // Pearls.
        Assert.Equal((PEARLS, 500, 1000), (success!.IAPReward?.IAPItemId, success.IAPReward?.Amount, _shopper[PEARLS]));
    }

    /// <summary>It kept the order in the save alone. Without that the boot's product says how much a full one holds.</summary>
    [Theory]
    [InlineData(true, 32), InlineData(false, 50)]
    public void A_boot_that_an_earlier_version_has_sold_arrives_also_when_its_order_went_with_the_save(bool hasOrder, double pearls)
    {
        Boot.PiggyBank!.piggyBankSavedData.AddAmount(32);
        KillAfter(Step.Paid, "piggy_bank_level_1");
        JToken? order = null;
        // The order's parent is the property that holds it and the grandparent is the receipt. The
        // receipt's id is copied into the order before the whole property is removed, so the two
        // can still be matched.
        ChangeOrder(found =>
        {
            (order, found["OrderId"]) = (found, found.Parent!.Parent!["OrderId"]);
            found.Parent.Remove();
        });
        // The shop stays away for this start, so nothing is delivered before the boot is emptied
        // and the order is put into the save.
        _shopper.Shop.IsAvailable = false;
        House.Start().Run(1);
        Boot.PiggyBank!.piggyBankSavedData.Reset();
        if (hasOrder) House.Get<IPrefsManager>().SetJson("pending_purchases", new[] { order });

        _shopper.Shop.IsAvailable = true;
        _shopper.ComeBackAfter(TimeSpan.Zero);
        Assert.Equal(500 + pearls, _shopper[PEARLS]);
        AssertNothingIsOpen();
    }

    [Theory]
    [InlineData("CancelButton", PurchaseFailureReason.UserCancelled)]
    [InlineData("", PurchaseFailureReason.UserCancelled)]
    [InlineData("FailButton", PurchaseFailureReason.PaymentDeclined)]
    public void A_purchase_that_does_not_go_through_changes_nothing_and_does_not_call_back(string button, PurchaseFailureReason reason)
    {
        var (before, answers, failures) = (_shopper.Holdings, new List<bool>(), new List<PurchaseFailureReason>());
        House.Get<SignalBus>().Subscribe<OnProductPurchaseFailedSignal>(failed => failures.Add(failed.Reason));
        _shopper.Store.BuyProduct(CUP, answers.Add, showProcessingOverlay: true);
        House.RunUntil(() => House.Shows("PayButton"));
        House.Run(0.5f);
        // A row that names no button closes the payment window with Escape, which must count as a
        // cancellation too.
        if (button.Length > 0) House.Host.Tap(button);
        else House.Host.Press(Keys.Escape);
        House.Run(0.6f);

        Assert.Equal((0, reason, null), (answers.Count, Assert.Single(failures), _shopper.Top));
        Assert.Equal("The purchase didn't go through.", House.TextOf("FloatingText/DescriptionText"));
        Assert.Empty(_shopper.ChangesSince(before));
        AssertNothingIsOpen();
        // Shows that the failed purchase no longer blocks the next one; this single answer is also
        // the first the callback gets.
        _shopper.Store.BuyProduct("buttons_pocket", answers.Add);
        Assert.Equal([true], answers);
    }

    [Fact]
    public void One_purchase_runs_at_a_time_and_its_success_names_its_order()
    {
        var (answers, successes) = (new List<bool>(), new List<OnProductPurchaseSuccessSignal>());
        House.Get<SignalBus>().Subscribe<OnProductPurchaseSuccessSignal>(successes.Add);
        foreach (var id in (string[])[CUP, CUP, "buttons_pocket"]) _shopper.Store.BuyProduct(id, answers.Add);
        _shopper.Tap("PayButton");
        House.RunUntil(() => answers.Count == 3);

        // The first purchase waits for payment, so both others are refused at once, even the one
        // for Pearls; the true of the first comes last.
        Assert.Equal([false, false, true], answers);
        var (success, receipt) = (Assert.Single(successes), Assert.Single(House.Get<ShopLedger>().Entries!.Receipts));
        Assert.Equal((999, 500, receipt.OrderId, true),
            (success.DollarCost, success.IAPReward!.Amount, PurchaseService.GetProductOrderID(success.Product), receipt.IsConfirmed));
    }

    [Fact]
    public void A_shop_that_is_away_has_no_prices_and_sells_nothing()
    {
        _shopper.Shop.IsAvailable = false;
        _shopper.ComeBackAfter(TimeSpan.Zero);
        Assert.Equal((SubscriptionProductsLoadStatus.Failed, "-"),
            (_shopper.Store.SubscriptionProductsLoadStatus, _shopper.TextOf(CUP, "PriceText")));
        _shopper.TapItem(CUP);
        House.RunUntil(() => _shopper.Top is UIStoreScreen);
        // A shop that cannot be reached must not even begin an order, so no ledger file appears.
        Assert.Equal((500, false), (_shopper[PEARLS], File.Exists(LedgerFile)));
    }

    [Theory]
    [InlineData("""{ "Receipts": [ { "OrderId": "a", "Prod""")]
    [InlineData("""{ "Receipts": [ null ], "Subscriptions": [] }""")]
    [InlineData("")]
    public void A_damaged_ledger_is_set_aside_and_the_shop_goes_on(string text)
    {
        File.WriteAllText(LedgerFile, text);
        _shopper.ComeBackAfter(TimeSpan.Zero);
        _shopper.TapItem(CUP);
        _shopper.Tap("PayButton");
        Assert.Equal(1000, _shopper[PEARLS]);
        // The damaged text is kept unchanged under another name, while the purchase above already
        // runs on a new ledger.
        Assert.Equal(text, File.ReadAllText(Assert.Single(Directory.GetFiles(House.DataFolder, $"{ShopLedger.FILE_NAME}.aside"))));
    }

    /// <summary>
    /// Buys the item, stops at the given step and leaves the game killed, so the caller has to
    /// start it again. The delay of 1000 holds the delivery back for Paid, and lost confirmations
    /// keep the receipt open for Delivered.
    /// </summary>
    private void KillAfter(Step step, string itemId = CUP)
    {
        House.Run(1);
        _shopper.Shop.Delay = step == Step.Paid ? 1000 : 0;
        _shopper.Shop.LosesConfirmations = step == Step.Delivered;
        var isDone = false;
        _shopper.Store.BuyProduct(itemId, _ => isDone = true);
        House.RunUntil(() => House.Shows("PayButton"));
        if (step >= Step.Paid) _shopper.Tap("PayButton");
        if (step >= Step.Delivered) House.RunUntil(() => isDone);
        // Guards the setup: exactly the two steps between payment and confirmation leave one open
        // receipt, so a case that missed its step fails here.
        Assert.Equal(step is Step.Paid or Step.Delivered ? 1 : 0, House.Get<IShop>().UnconfirmedReceipts.Count);
        House.Kill();
        (_shopper.Shop.Delay, _shopper.Shop.LosesConfirmations) = (0, false);
    }

    /// <summary>
    /// Cuts store amounts and currency rewards to 1 and baskets to their first slot, so that goods
    /// taken from the new data instead of the order would differ. The matches are listed first
    /// because Replace changes the tree being searched.
    /// </summary>
    private static void ShrinkAllContents(JObject data)
    {
        foreach (var amount in data.SelectTokens("IStoreData[*]..['_amount']").ToList()) amount.Replace(1);
        foreach (var reward in data["IRewardData"]!)
        {
            if (reward["_gachaSlots"] is JArray slots) reward["_gachaSlots"] = new JArray(slots[0]);
            else if ((string?)reward["$type"] == nameof(CurrencyRewardData)) reward["_min"] = reward["_max"] = 1;
        }
    }

    /// <summary>
    /// Edits the first receipt's order directly in the ledger file, so it belongs between a kill
    /// and the next start and needs a receipt that has an order, as KillAfter(Step.Paid) leaves it.
    /// </summary>
    private void ChangeOrder(Action<JToken> change)
    {
        var ledger = JObject.Parse(File.ReadAllText(LedgerFile));
        change(ledger.SelectToken("Receipts[0].Order")!);
        File.WriteAllText(LedgerFile, ledger.ToString());
    }

    /// <summary>
    /// Expects the game to be closed and leaves it killed. The check runs at both starts with the
    /// same expectation, so it must compare totals and not what is new since the last start.
    /// </summary>
    private void AtTwoStarts(Action check)
    {
        for (var start = 0; start < 2; start++)
        {
            House.Start().Run(2);
            check();
            AssertNothingIsOpen();
            House.Kill();
        }
    }

    /// <summary>Puts a folder where every flush writes its first file.</summary>
    private DirectoryInfo BlockSaving()
    {
        // Pending writes are finished first, so that what was saved before stays complete and only
        // later flushes meet the folder.
        House.Get<ISerializer>().FinishWriting();
        return Directory.CreateDirectory(Path.Combine(House.SaveFolder, $"{SaveFolder.JOURNAL}.json.new"));
    }

    private void AssertNothingIsOpen()
    {
        // Waits instead of comparing at once, because the confirmation may follow the delivery by
        // some frames.
        House.RunUntil(() => House.Get<IShop>().UnconfirmedReceipts.Count == 0);
    }
}
