using Brannock.Engine;
using Brannock.Store;
using Brannock.Tests.App;
using Brannock.Ui;
using Microsoft.Xna.Framework.Input;

namespace Brannock.Tests.Store;

/// <summary>Purchases in the sandbox shop, and what a kill does to them.</summary>
public sealed class OrderTests : IDisposable
{
    private const string PEARLS = Shopper.PEARLS, CUP = "pearls_cup";

    private readonly Shopper _shopper = new();

    public enum Step { Recorded, Paid, Delivered, Confirmed }

    public void Dispose() => _shopper.Dispose();

    private GameHouse House => _shopper.House;
    private string LedgerFile => Path.Combine(House.DataFolder, ShopLedger.FILE_NAME);

    [Theory]
    [InlineData(Step.Recorded, 0, false)]
    [InlineData(Step.Paid, 500, true)]
    [InlineData(Step.Delivered, 500, false)]
    [InlineData(Step.Confirmed, 500, false)]
    public void After_a_kill_what_was_paid_arrives_exactly_once(Step step, double arrives, bool isAnnounced)
    {
        KillAfter(step);
        for (var start = 0; start < 2; start++)
        {
            House.Start().Run(2);
            Assert.Equal((500 + arrives, isAnnounced && start == 0), (_shopper[PEARLS], _shopper.Top is GenericRewardScreen));
            AssertNothingIsOpen();
            House.Kill();
        }
    }

    [Fact]
    public void A_payment_whose_record_went_with_the_save_is_delivered_by_its_product()
    {
        KillAfter(Step.Paid);
        _shopper.Shop.IsAvailable = false;
        House.Start().Run(1);
        var book = House.Get<OrderBook>();
        book.Drop(Assert.Single(book.Pending).OrderId);

        _shopper.Shop.IsAvailable = true;
        _shopper.ComeBackAfter(TimeSpan.Zero);
        Assert.Equal(1000, _shopper[PEARLS]);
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
        if (button.Length > 0) House.Host.Tap(button);
        else House.Host.Press(Keys.Escape);
        House.Run(0.6f);

        Assert.Equal((0, reason, null), (answers.Count, Assert.Single(failures), _shopper.Top));
        Assert.Equal("The purchase didn't go through.", House.TextOf("FloatingText/DescriptionText"));
        Assert.Empty(_shopper.ChangesSince(before));
        AssertNothingIsOpen();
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
        Assert.Equal(text, File.ReadAllText(Assert.Single(Directory.GetFiles(House.DataFolder, $"{ShopLedger.FILE_NAME}.damaged-*"))));
    }

    private void KillAfter(Step step)
    {
        _shopper.Shop.Delay = step == Step.Paid ? 1000 : 0;
        _shopper.Shop.LosesConfirmations = step == Step.Delivered;
        var isDone = false;
        _shopper.Store.BuyProduct(CUP, _ => isDone = true);
        House.RunUntil(() => House.Shows("PayButton"));
        if (step >= Step.Paid) _shopper.Tap("PayButton");
        if (step >= Step.Delivered) House.RunUntil(() => isDone);
        Assert.Equal(step is Step.Paid or Step.Delivered ? 1 : 0, House.Get<IShop>().UnconfirmedReceipts.Count);
        House.Kill();
        (_shopper.Shop.Delay, _shopper.Shop.LosesConfirmations) = (0, false);
    }

    private void AssertNothingIsOpen()
    {
        House.RunUntil(() => House.Get<IShop>().UnconfirmedReceipts.Count == 0);
        Assert.Empty(House.Get<OrderBook>().Pending);
    }
}
