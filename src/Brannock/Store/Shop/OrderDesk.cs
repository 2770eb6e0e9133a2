using Brannock.Analytics;
using Brannock.App;
using Brannock.Currencies;
using Brannock.Saves;
using Tivra;

namespace Brannock.Store;

/// <summary>
/// Sells for the shop's products so that a kill loses nothing and doubles nothing: what was paid for lies with the receipt, and the
/// shop is told of the delivery only when the backend has that too. Should another device's town replace this one, the same is
/// delivered there.
/// </summary>
public sealed class OrderDesk(
    IShop shop, IStore store, OrderBook orders, PurchaseService purchaseService, Wallet wallet, IContent content, ISerializer serializer,
    SaveGameListener saveGameListener, ICurrencyManager currencyManager, OrderNotices notices, SignalBus signalBus,
    IAnalyticsManager analyticsManager) : IDisposable
{
    private bool m_isClosed;

    /// <summary>Answers that come after the town has gone are left to the next one.</summary>
    public void Dispose() => m_isClosed = true;

    /// <param name="onAnswered">Called however it ends, before anything is shown.</param>
    public void Order(StoreItem item, IIAPProduct product, Action onAnswered, Action onDelivered)
    {
        var order = new Order(item.Id, content.contentData.id, item.Reward.Draw());
        if (purchaseService.FindProduct(product.Id) is null) Fail(PurchaseFailureReason.ProductUnavailable);
        else shop.Purchase(product, item, order, OnPaid, Fail);

        void OnPaid(ShopReceipt receipt) => Deliver(receipt, item, order.Amounts, onAnswered, given =>
        {
            item.Reward.Show(given);
            onDelivered();
        });

        void Fail(PurchaseFailureReason reason)
        {
            onAnswered();
            notices.ShowFailure();
            if (reason != PurchaseFailureReason.UserCancelled) Report($"{product.Id}: {reason}", nameof(Order));
            signalBus.Fire(
                new OnProductPurchaseFailedSignal(purchaseService.DescribeProduct(product.Id), item.Reward as StoreItemIAPReward, reason));
        }
    }

    /// <summary>Finishes what an earlier start has left open, once the shop has answered.</summary>
    public void SettleOpenOrders()
    {
        if (purchaseService.LoadStatus != SubscriptionProductsLoadStatus.Loaded) return;
        foreach (var receipt in shop.UnconfirmedReceipts)
        {
            if (orders.IsDelivered(receipt.OrderId)) Confirm(receipt);
            else DeliverLate(receipt, receipt.Order ?? orders.FindFormerOrder(receipt.OrderId));
        }
    }

    private void DeliverLate(ShopReceipt receipt, Order? order)
    {
        var item = order is null ? FindByProduct(receipt.ProductId) : store.Items.FirstOrDefault(i => i.Id == order.ItemId);
        // Without an order and an item it waits for a store that sells the product
        if ((order is null ? item?.Reward.Draw() : FindDeliverable(order)) is { } amounts)
            Deliver(receipt, item, amounts, null, notices.ShowLateDelivery);
    }

    /// <summary>All of it that is still in the game; null while it has to wait.</summary>
    private CurrencyAmount[]? FindDeliverable(Order order)
    {
        if (order.ContentId != content.contentData.id && !CanTakeOver(order)) return null;
        var known = currencyManager.Known(order.Amounts);
        return known.Length == 0 && order.Amounts.Length > 0 ? null : known;
    }

    /// <summary>
    /// The player may never return to an event, but to the main game with every start: what was ordered there waits for its boot and
    /// its offers. What only counts at the event has to wait all the same.
    /// </summary>
    private bool CanTakeOver(Order order) => content.IsMainGame() && order.Amounts.All(amount =>
        currencyManager.GetAllCurrencies().Any(
            currency => currency.staticDataId == amount.currencyId && !currency.currencyData.isContentSpecific));

    private StoreItem? FindByProduct(string productId) => store.Items
        .Where(item => item.Requirement is StoreItemIAPRequirement requirement && requirement.Product.Id == productId)
        .MaxBy(static item => item.Reward.IsAvailable);

    private void Deliver(ShopReceipt receipt, StoreItem? item, CurrencyAmount[] amounts, Action? onSettled, Action<CurrencyAmount[]> show)
    {
        if (TryGive(receipt, item, amounts) is not { } given)
        {
            onSettled?.Invoke();
            return;
        }
        orders.MarkDelivered(receipt.OrderId);
        Confirm(receipt);
        AfterSaving(isStored =>
        {
            if (!isStored) Report($"{receipt.ProductId}: the delivery was not saved", nameof(Confirm));
            onSettled?.Invoke();
            var product = purchaseService.DescribeProduct(receipt.ProductId, receipt);
            var reward = item is null ? DescribeBundle(product, given) : item.Reward as StoreItemIAPReward;
            signalBus.Fire(new OnProductPurchaseSuccessSignal(
                product, (int)(product.metadata.localizedPrice * 100), reward, reward is null ? [] : given));
            show(given);
        });
    }

    /// <summary>Stands in for the reward of an item that has left the store. A subscription is no bundle and has none.</summary>
    private StoreItemIAPReward? DescribeBundle(Product product, CurrencyAmount[] given) =>
        product.definition.type == ProductType.Consumable && given is [var first, ..] ? new(first, wallet) : null;

    /// <summary>Null when the reward fails: the receipt stays open for the next start, and the store must not stay locked.</summary>
    private CurrencyAmount[]? TryGive(ShopReceipt receipt, StoreItem? item, CurrencyAmount[] amounts)
    {
        try
        {
            if (item is not null) return item.Reward.Consume(amounts);
            wallet.Give(amounts, new(AnalyticsItemType.Store, receipt.ProductId));
            return amounts;
        }
        catch (Exception e)
        {
            Log.Error($"[OrderDesk] The order of {receipt.ProductId} could not be delivered", e);
            return null;
        }
    }

    /// <summary>
    /// Where the disk or the backend refuses, the receipt stays open and the next start finds out whether the delivery has lasted.
    /// </summary>
    private void Confirm(ShopReceipt receipt) => saveGameListener.Send(onceAccepted: () => shop.Confirm(receipt.OrderId));

    private void AfterSaving(Action<bool> step) => serializer.Flush(isStored =>
    {
        if (!m_isClosed) step(isStored);
    });

    private void Report(string failure, string operation) =>
        analyticsManager.SendCaughtError(failure, $"StoreManager.{operation}");
}
