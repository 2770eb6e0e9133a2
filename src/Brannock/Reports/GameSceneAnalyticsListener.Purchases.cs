/*
 * Reports a purchase for money and keeps running totals of the player's spending.
 * OnProductPurchaseSuccess takes the store's signal, sends the purchase in several forms and calls
 * AddToSpending, which raises the saved sum and count and repeats them as Firebase user
 * properties. ToItemData describes a granted currency in readable words for the purchase event.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Brannock.Analytics;
using Brannock.Store;
using Quillmark.Core;
using Tivra;

namespace Brannock.Reports;

// Purchases for money
public sealed partial class GameSceneAnalyticsListener
{
    /// <summary>
    /// Also the key of the saved total, as the purchase number's name is for the count, so a new
    /// name would start it from zero again.
    /// </summary>
    private const string USER_PROPERTY_TOTAL_DOLLARS_SPENT = "total_dollars_spent";
    private const string USER_PROPERTY_LAST_PURCHASE_DATE = "last_purchase_date";
    private const string USER_PROPERTY_PURCHASES_NUMBER = "purchases_number";

    public void OnProductPurchaseSuccess(OnProductPurchaseSuccessSignal purchase)
    {
        var (product, reward) = (purchase.Product.ToPurchasedProduct(), purchase.IAPReward?.ToPurchasedReward());
        Once("already_bought_in_app", () => m_analyticsManager.SendEvent<FacebookEvent>("first_purchase"));
        m_analyticsManager.SendPurchaseEvent(product, reward, Array.ConvertAll(purchase.Rewards, ToItemData), m_content);

        // A product without a reward is reported as a subscription, whose type and amount fill the
        // same places.
        var (itemType, itemAmount) = reward ?? PurchasedReward.Subscription;
        BeginKochavaEvent("Purchase")
            .With(Common.PlayerId)
            .With("name", product.Id)
            .With("content_id", m_content.staticDataId)
            .With("price", (double)product.Price)
            .With("currency", product.IsoCurrencyCode)
            .With("payload", JsonText.ParseObject(product.Receipt)?.ToObject<Dictionary<string, object?>>() ?? [])
            .With("order_id", product.OrderId)
            .With("item_added_from", "Store")
            .With("content_type", itemType)
            .Send();

        // Integer division drops the rest: 499 adds 4, and 99 gives 0, which AddToSpending
        // ignores.
        AddToSpending(wholeDollars: purchase.DollarCost / 100);
        // An offer or a piggy bank goes by its own id, which is no currency
        var balance = purchase.Rewards.Any(given => given.currencyId == itemType) ? m_currencyManager.GetCurrencyBalance(itemType) : 0;
        m_analyticsManager.SendWexmoorPurchaseSuccessEvents(
            m_content, product.IsoCurrencyCode, (float)product.Price, product.OrderId, itemType, product.Id, itemAmount, balance);
    }

    private void AddToSpending(int wholeDollars)
    {
        // Nothing below a whole dollar counts, neither towards the sum nor as a purchase or a last
        // purchase date.
        if (wholeDollars <= 0) return;
        SetDateProperty(USER_PROPERTY_LAST_PURCHASE_DATE);
        var total = m_prefsManager.Get(USER_PROPERTY_TOTAL_DOLLARS_SPENT, 0m) + wholeDollars;
        m_prefsManager.Set(USER_PROPERTY_TOTAL_DOLLARS_SPENT, total);
        m_firebase.SetUserProperty(USER_PROPERTY_TOTAL_DOLLARS_SPENT, total.ToString(CultureInfo.InvariantCulture));
        var count = m_prefsManager.Get(USER_PROPERTY_PURCHASES_NUMBER, 0) + 1;
        m_prefsManager.Set(USER_PROPERTY_PURCHASES_NUMBER, count);
        m_firebase.SetUserProperty(USER_PROPERTY_PURCHASES_NUMBER, count.ToString(CultureInfo.InvariantCulture));
    }

    private ItemData ToItemData(CurrencyAmount reward)
    {
        var type = InnerWord().Replace(TypeOf(reward.currencyId).ToString(), " $1");
        var isCard = m_currencyManager.GetCurrency(reward.currencyId) is IUpgradeableCurrency;
        // The cast cuts off a fraction: an amount of 2.9 is reported as 2.
        return new(reward.currencyId, type, (long)reward.currencyAmount, isCard);
    }

    /// <summary>Finds the capitals that begin a word inside a name: "EventCommonCard" is reported as "Event Common Card".</summary>
    [GeneratedRegex(@"(\B[A-Z]+?(?=[A-Z][^A-Z])|\B[A-Z]+?(?=[^A-Z]))")]
    private static partial Regex InnerWord();
}
