/*
 * Turns a store item and what it gave into the Purpose for a payment. Describe picks a source and
 * an item type from the class of the reward, and for some classes also from whether the main game
 * or an event is running; PurposeOf adds the item's id and a count.
 */
using Brannock.Analytics;
using Brannock.App;
using Brannock.Currencies;
using Tivra;
using static Brannock.Analytics.WexmoorSourceParameters;

namespace Brannock.Store;

/// <summary>What the reports call a store item that is bought for a currency.</summary>
public static class StoreItemPurposes
{
    public static Purpose PurposeOf(this IContent content, StoreItem item, AnalyticsItemType sinkType, CurrencyAmount[] bought)
    {
        var (source, itemType) = Describe(content, item);
        // A basket counts as one whatever was in it. Otherwise the amounts are added up: 3 and 2
        // give 5, and an empty array gives 0.
        var count = item.Reward is StoreItemBasketReward ? 1 : bought.Sum(static amount => amount.currencyAmount).ToInt();
        return new(sinkType, item.Id, new(source, item.Id, itemType, count));
    }

    public static WexmoorSourceParameters BundleSource(this IContent content) => content.IsMainGame() ? BoughtTapes : BoughtEventTapes;

    /// <summary>
    /// A reward class without an arm here ends up as Store and None. For cards the item's id, not
    /// the reward, decides between business and character.
    /// </summary>
    private static (WexmoorSourceParameters, WexmoorItemType) Describe(IContent content, StoreItem item) => item.Reward switch
    {
        StoreItemTimedGachaReward => (BoughtTrunk, WexmoorItemType.Gacha_Timed),
        StoreItemGachaReward basket => (BoughtTrunk, basket.IsFirstTrunk ? WexmoorItemType.Gacha_Legendary : WexmoorItemType.Gacha_Gold),
        StoreItemCurrencyReward => (content.BundleSource(), WexmoorItemType.Tapes),
        StoreItemTimeSkipReward => (content.IsMainGame() ? BoughtTimeSkip : BoughtEventTimeSkip, WexmoorItemType.Time_Skip),
        StoreItemCardReward or StoreItemCardBundleReward => WexmoorItemTypes.IsBusiness(item.Id)
            ? (BoughtBusinessCard, WexmoorItemType.Business)
            : (BoughtCharacterCard, WexmoorItemType.Character),
        _ => (WexmoorSourceParameters.Store, WexmoorItemType.None),
    };
}
