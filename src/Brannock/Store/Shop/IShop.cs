using Tivra;

namespace Brannock.Store;

public enum PurchaseFailureReason { PurchasingUnavailable, ProductUnavailable, UserCancelled, PaymentDeclined, Unknown }

/// <summary>What the player was shown and pays for.</summary>
/// <param name="ContentId">The town in which it was ordered.</param>
public sealed record Order(string ItemId, string ContentId, CurrencyAmount[] Amounts);

/// <summary>Proof of a payment. Until it is confirmed, the shop names it again at every start.</summary>
/// <param name="Time">In milliseconds of the game's clock.</param>
/// <param name="Order">Null when an earlier version of the game took the payment.</param>
public sealed record ShopReceipt(string OrderId, string ProductId, long Time, bool IsConfirmed = false, Order? Order = null);

/// <param name="NextBilling">In milliseconds of the game's clock; 0 without a running subscription.</param>
public sealed record SubscriptionInfo(bool HasReceipt, bool IsCancelled, long NextBilling)
{
    public bool IsSubscribed => HasReceipt && !IsCancelled;
}

/// <summary>Where products are paid for.</summary>
public interface IShop
{
    IReadOnlyList<ShopReceipt> UnconfirmedReceipts { get; }

    /// <param name="onLoaded">Gets the products with their prices, or null when the shop can't be reached.</param>
    void LoadProducts(IReadOnlyList<IIAPProduct> catalogue, Action<Product[]?> onLoaded);

    /// <summary>Answers by one of the two callbacks. A payment has its receipt, with the order, before the answer.</summary>
    void Purchase(IIAPProduct product, StoreItem item, Order order, Action<ShopReceipt> onPaid, Action<PurchaseFailureReason> onFailed);

    /// <summary>Tells the shop that the order is delivered for good.</summary>
    void Confirm(string orderId);

    /// <summary>Also for a product that the player has never held.</summary>
    SubscriptionInfo GetSubscription(string productId);

    /// <param name="onAnswered">False when the subscription goes on.</param>
    void CancelSubscription(string productId, Action<bool> onAnswered);
}
