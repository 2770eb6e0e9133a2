using Brannock.Store;
using Quillmark.Core;

namespace Brannock.Analytics;

/// <summary>What the reports need of a product that was bought, or that could not be bought.</summary>
public sealed record PurchasedProduct(string Id, string Title, decimal Price, string IsoCurrencyCode, string OrderId, string? Receipt)
{
    /// <summary>The price in the currency's smallest unit: cents of a dollar, whole yen.</summary>
    public int ConvertedRevenue => (int)Math.Min(Math.Round(Price * MinorUnits, MidpointRounding.AwayFromZero), int.MaxValue);

    private int MinorUnits => IsoCurrencyCode.ToUpperInvariant() switch
    {
        "BIF" or "CLP" or "DJF" or "GNF" or "ISK" or "JPY" or "KMF" or "KRW" or "PYG" or "RWF" or "UGX" or "VND" or "VUV" => 1,
        "XAF" or "XOF" or "XPF" => 1,
        "BHD" or "IQD" or "JOD" or "KWD" or "LYD" or "OMR" or "TND" => 1000,
        _ => 100,
    };

    /// <summary>The shop's products have no title, so the id stands in. A receipt that is no JSON names no order.</summary>
    public static PurchasedProduct Of(Product product)
    {
        var id = product.definition.storeSpecificId;
        var orderId = JsonText.ParseObject(product.receipt) is null ? "" : PurchaseService.GetProductOrderID(product);
        return new(id, id, product.metadata.localizedPrice, product.metadata.isoCurrencyCode, orderId, product.receipt);
    }

    /// <summary>Leaves the receipt out, so that no log can hold it.</summary>
    public override string ToString() => Id;
}

/// <summary>The currency that a bundle sells, and how much of it.</summary>
public sealed record PurchasedReward(string ItemId, int Amount)
{
    /// <summary>What is reported for a purchase that is no bundle.</summary>
    public static PurchasedReward Subscription { get; } = new("subscription", 1);

    public static PurchasedReward? Of(StoreItemIAPReward? reward) => reward is null ? null : new(reward.IAPItemId, reward.Amount);
}
