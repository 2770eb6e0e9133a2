using Brannock.Analytics;
using Brannock.Store;
using Quillmark.Core;

namespace Brannock.Reports;

/// <summary>Purchases as they are reported.</summary>
internal static class PurchaseExtensions
{
    /// <summary>The shop's products have no title, so the id stands in. A receipt that is no JSON names no order.</summary>
    public static PurchasedProduct ToPurchasedProduct(this Product product)
    {
        var id = product.definition.storeSpecificId;
        var orderId = JsonText.ParseObject(product.receipt) is null ? "" : PurchaseService.GetProductOrderID(product);
        return new(id, id, product.metadata.localizedPrice, product.metadata.isoCurrencyCode, orderId, product.receipt);
    }

    public static PurchasedReward ToPurchasedReward(this StoreItemIAPReward reward) => new(reward.IAPItemId, reward.Amount);
}
