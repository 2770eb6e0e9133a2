using Brannock.App;
using Tivra;

namespace Brannock.Store;

/// <summary>The orders that this town has delivered. They are part of the save, like what they gave.</summary>
public sealed class OrderBook(IPrefsManager prefs)
{
    private const string DELIVERED_KEY = "delivered_orders", FORMER_ORDERS_KEY = "pending_purchases";

    private string[] Delivered => prefs.GetJson<string[]>(DELIVERED_KEY) ?? [];

    public bool IsDelivered(string orderId) => Delivered.Contains(orderId);

    public void MarkDelivered(string orderId) => prefs.SetJson(DELIVERED_KEY, Delivered.Append(orderId));

    /// <summary>Earlier versions kept an order in the save until it was delivered, and not with its receipt.</summary>
    public Order? FindFormerOrder(string orderId) =>
        Array.Find(prefs.GetJson<FormerOrder?[]>(FORMER_ORDERS_KEY) ?? [], o => o?.OrderId == orderId) is { Amounts: not null } found
            ? new(found.ItemId, found.ContentId, found.Amounts)
            : null;

    private sealed record FormerOrder(string OrderId, string ItemId, string ContentId, CurrencyAmount[] Amounts);
}
