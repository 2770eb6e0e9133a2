/*
 * Plays the part of a real shop on top of a ledger that holds receipts and subscriptions. A
 * purchase opens the till screen, and its answer either fails the order or writes a payment to the
 * ledger. The buyer hears of success only once that write is stored, so a receipt exists before
 * anything is delivered. It then counts as unconfirmed until Confirm marks it, which lets a later
 * start find deliveries left open.
 */
using Brannock.App;
using Brannock.Ui;
using Tivra;

namespace Brannock.Store;

/// <summary>Lets testers see how the game takes a shop that is slow or away.</summary>
public sealed class SandboxShopSwitches
{
    public bool IsAvailable { get; set; } = true;
    /// <summary>Seconds before each answer. A payment is in the ledger meanwhile.</summary>
    public float Delay { get; set; }
    /// <summary>Confirmations get lost, as if the game had ended just before them.</summary>
    public bool LosesConfirmations { get; set; }
}

/// <summary>A shop for practice: its dialog asks how the purchase shall end, and no money is charged.</summary>
public sealed class SandboxShop(
    ShopLedger ledger, SandboxShopSwitches switches, ScreenManager screenManager, ITimerService timerService) : IShop
{
    /// <summary>The code that is reserved for tests among the world's currencies.</summary>
    private const string CURRENCY_CODE = "XTS";

    public IReadOnlyList<ShopReceipt> UnconfirmedReceipts => IsOpen ? [.. ledger.Entries!.Receipts.Where(static r => !r.IsConfirmed)] : [];

    /// <summary>
    /// Closed by the switch, or while the ledger has no entries to read.
    /// </summary>
    private bool IsOpen => switches.IsAvailable && ledger.Entries is not null;

    public void LoadProducts(IReadOnlyList<IIAPProduct> catalogue, Action<Product[]?> onLoaded) =>
        Answer(() => onLoaded(
            IsOpen ? [.. catalogue.Select(static p => new Product(new(p.Id, p.Kind), new(p.Price, CURRENCY_CODE)))] : null));

    public void Purchase(
        IIAPProduct product, StoreItem item, Order order, Action<ShopReceipt> onPaid, Action<PurchaseFailureReason> onFailed)
    {
        if (!IsOpen)
        {
            Answer(() => onFailed(PurchaseFailureReason.PurchasingUnavailable));
            return;
        }
        screenManager.GetScreen<SandboxShopScreen>().Show(new(item, failure =>
        {
            var receipt = new ShopReceipt(Guid.NewGuid().ToString("N"), product.Id, timerService.timestamp, Order: order);
            // Null from the till means paid. A failure leaves the ledger untouched and the receipt
            // is dropped; a payment that could not be stored is reported as failed too.
            if (failure is { } reason) Answer(() => onFailed(reason));
            else ledger.Change(entries => WithPayment(entries, receipt, product), isStored =>
            {
                if (isStored) Answer(() => onPaid(receipt));
                else Answer(() => onFailed(PurchaseFailureReason.Unknown));
            });
        }));
    }

    public void Confirm(string orderId)
    {
        if (switches.LosesConfirmations) return;
        // The receipt stays in the ledger and only leaves the unconfirmed ones. An unknown order
        // id changes no receipt.
        ledger.Change(entries => entries with
        {
            Receipts = [.. entries.Receipts.Select(r => r.OrderId == orderId ? r with { IsConfirmed = true } : r)],
        });
    }

    public SubscriptionInfo GetSubscription(string productId)
    {
        // New subscriptions are appended, so the last match is the latest one when a product was
        // subscribed to again after a cancellation.
        if (ledger.Entries?.Subscriptions.LastOrDefault(s => s.ProductId == productId) is not { } held) return new(false, false, 0);
        if (held.CancelledAt is not null) return new(HasReceipt: true, IsCancelled: true, NextBilling: 0);
        // Counts the periods begun so far, so the next billing lies after the current time. With a
        // period of 10 and 25 elapsed, 25 / 10 + 1 = 3, giving Start + 30; at exactly 20 it is
        // also 3. A clock set back before the start counts as 0 elapsed and gives Start + 10.
        var periodsPaid = Math.Max(0, timerService.timestamp - held.Start) / held.Period + 1;
        return new(HasReceipt: true, IsCancelled: false, held.Start + periodsPaid * held.Period);
    }

    public void CancelSubscription(string productId, Action<bool> onAnswered)
    {
        if (IsOpen) ledger.Change(entries => entries with
        {
            Subscriptions = [.. entries.Subscriptions.Select(s => s.ProductId == productId ? Cancelled(s, timerService.timestamp) : s)],
        }, onAnswered);
        else onAnswered(false);
    }

    /// <summary>A new subscription replaces the one that runs.</summary>
    private static LedgerEntries WithPayment(LedgerEntries entries, ShopReceipt receipt, IIAPProduct product)
    {
        var paid = entries with { Receipts = [.. entries.Receipts, receipt] };
        if (product.Kind != ProductType.Subscription) return paid;
        // At least 1 ms, because GetSubscription divides by the period.
        var period = Math.Max(1, (long)product.Period.TimeSpanFromISO8601().TotalMilliseconds);
        // Ends the subscriptions of all products, not just this one, so at most the new one runs.
        var ended = entries.Subscriptions.Select(s => Cancelled(s, receipt.Time));
        return paid with { Subscriptions = [.. ended, new(product.Id, receipt.Time, period)] };
    }

    /// <summary>
    /// Keeps the first cancellation time: one cancelled at 100 stays at 100 when called again with
    /// 200.
    /// </summary>
    private static LedgerSubscription Cancelled(LedgerSubscription subscription, long time) =>
        subscription with { CancelledAt = subscription.CancelledAt ?? time };

    private void Answer(Action answer)
    {
        if (switches.Delay > 0) Coroutiner.WaitForSeconds(answer, switches.Delay);
        else answer();
    }
}
