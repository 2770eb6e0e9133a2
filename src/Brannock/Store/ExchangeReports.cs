/*
 * Turns a finished exchange into signals: one for the currency paid and, where the reward does not
 * report itself, one for each amount given. Both report methods go through ReportPaid and
 * ReportGiven; ReportItem first asks Describe to translate the kind of reward into a source and an
 * item type.
 */
using Brannock.Analytics;
using Brannock.App;
using Tivra;
using static Brannock.Analytics.WexmoorSourceParameters;

namespace Brannock.Store;

/// <summary>Tells the events service what is bought for a currency. The other services hear it from the <see cref="Wallet"/>.</summary>
public sealed class ExchangeReports(IContent content, SignalBus signalBus)
{
    /// <summary>Reports the price, and a bundle's contents. Cards and baskets report what they give themselves.</summary>
    public void ReportItem(StoreItem item, CurrencyAmount price, CurrencyAmount[] given)
    {
        var (source, itemType) = Describe(item);
        // A basket counts as one, however many cards it gave. Anything else counts the sum of its
        // amounts, so a bundle of 500 is reported as 500.
        var count = item.Reward is StoreItemBasketReward ? 1 : given.Sum(static amount => amount.currencyAmount).ToInt();
        ReportPaid(price, source, itemType, item.Id, count);
        // Restricted to currency bundles, as other rewards would otherwise be reported twice.
        if (item.Reward is StoreItemCurrencyReward) ReportGiven(given, source, item.Id);
    }

    /// <summary>
    /// For missing items that are bought directly. There is no StoreItem to describe, so the source
    /// is the store, the item type None and the count 0.
    /// </summary>
    public void ReportMissingItems(string itemId, CurrencyAmount price, CurrencyAmount[] given)
    {
        // The enum's name is needed here, because Store alone would mean the namespace
        // Brannock.Store.
        ReportPaid(price, WexmoorSourceParameters.Store, WexmoorItemType.None, itemId, 0);
        ReportGiven(given, WexmoorSourceParameters.Store, itemId);
    }

    /// <summary>
    /// Bundles and time skips have separate sources for the main game and for events. Rewards not
    /// listed, such as products bought for money, fall to the general store source.
    /// </summary>
    private (WexmoorSourceParameters Source, WexmoorItemType ItemType) Describe(StoreItem item) => item.Reward switch
    {
        StoreItemTimedGachaReward => (BoughtTrunk, WexmoorItemType.Gacha_Timed),
        StoreItemGachaReward basket => (BoughtTrunk, basket.IsFirstTrunk ? WexmoorItemType.Gacha_Legendary : WexmoorItemType.Gacha_Gold),
        StoreItemCurrencyReward => (content.IsMainGame() ? BoughtTapes : BoughtEventTapes, WexmoorItemType.Tapes),
        StoreItemTimeSkipReward => (content.IsMainGame() ? BoughtTimeSkip : BoughtEventTimeSkip, WexmoorItemType.Time_Skip),
        StoreItemCardReward or StoreItemCardBundleReward => WexmoorItemTypes.IsBusiness(item.Id)
            ? (BoughtBusinessCard, WexmoorItemType.Business)
            : (BoughtCharacterCard, WexmoorItemType.Character),
        _ => (WexmoorSourceParameters.Store, WexmoorItemType.None),
    };

    private void ReportPaid(CurrencyAmount price, WexmoorSourceParameters source, WexmoorItemType itemType, string itemId, int count)
    {
        // An exchange that cost nothing, such as a trunk whose time is over, sends no payment.
        if (price.currencyAmount == 0) return;
        signalBus.Fire(
            new OnWexmoorAnalyticsCurrencyOutSignal(new(price.currencyId, price.currencyAmount, source, itemType, itemId, count, "")));
    }

    /// <summary>
    /// Fires one signal per amount, so an empty array sends nothing.
    /// </summary>
    private void ReportGiven(CurrencyAmount[] given, WexmoorSourceParameters source, string itemId)
    {
        foreach (var amount in given)
        {
            signalBus.Fire(new OnWexmoorAnalyticsCurrencyInSignal(
                new(amount.currencyId, amount.currencyAmount, source, WexmoorItemType.None, itemId, 0, "")));
        }
    }
}
