using Brannock.App;
using Tivra;

namespace Brannock.Store;

/// <summary>An order that the shop may have been paid for, with all that is needed to deliver it after a restart.</summary>
public sealed record PendingPurchase(string OrderId, string ItemId, string ProductId, string ContentId, CurrencyAmount[] Amounts);

/// <summary>The orders that are under way and those that are delivered. Both are part of the save, like what they give.</summary>
public sealed class OrderBook(IPrefsManager prefs)
{
    private const string PENDING_KEY = "pending_purchases", DELIVERED_KEY = "delivered_orders";

    public PendingPurchase[] Pending =>
        [.. (prefs.GetJson<PendingPurchase?[]>(PENDING_KEY) ?? []).Where(static p => p?.Amounts is not null).OfType<PendingPurchase>()];

    private string[] Delivered => prefs.GetJson<string[]>(DELIVERED_KEY) ?? [];

    public bool IsDelivered(string orderId) => Delivered.Contains(orderId);

    public void Add(PendingPurchase order) => prefs.SetJson(PENDING_KEY, Pending.Append(order));

    public void Drop(string orderId) => prefs.SetJson(PENDING_KEY, Pending.Where(p => p.OrderId != orderId));

    public void MarkDelivered(string orderId)
    {
        prefs.SetJson(DELIVERED_KEY, Delivered.Append(orderId));
        Drop(orderId);
    }
}
