/*
 * Builds the store's items from store.Data, pairing each entry's requirement with a reward made by
 * the instantiator, a title and a sprite. CreateItems runs the private builders, which first check
 * that the ids they depend on resolve and otherwise answer null through LeaveOut. CardItem and
 * CardBundleItem stand apart from that pass and make one item for a given card. StageStore, itself
 * an IStore, takes this class lazily, while this class takes an IStore in its constructor.
 */
using Brannock.Analytics;
using Brannock.App;
using Brannock.Content;
using Brannock.Currencies;
using Tivra;

namespace Brannock.Store;

/// <summary>Turns the entries of the store's data into items. An entry that names something unknown is left out.</summary>
public sealed class StoreCatalogue(
    IStore store, IStaticDataManager staticDataManager, IRewardManager rewardManager, ICurrencyManager currencyManager,
    CurrencyService currencyService, PurchaseService purchaseService, CardStall cardStall, MissingItemPrices missingItemPrices,
    ISettingsReader settings, AssetService assetService, I18NBrannock i18N, Instantiator instantiator)
{
    /// <summary>
    /// The currency that baskets, bundles, time skips and card bundles are charged in, and that
    /// product bundles pay out.
    /// </summary>
    private const string PEARLS = TivraExtensions.HARD_CURRENCY_ID;

    /// <summary>
    /// The array is filled before the method returns, so warnings come once per call and not again
    /// when the result is enumerated twice.
    /// </summary>
    public IEnumerable<StoreItem> CreateItems()
    {
        // The slot is the position in the data, counted before anything is left out. If the basket
        // in slot 0 is unknown, the one in slot 1 still has isFirstTrunk false.
        var data = store.Data;
        StoreItem?[] items =
        [
            data.TimedRewardId.Length > 0 ? TimedItem(data) : null,
            .. data.Gachas.Select((gacha, slot) => GachaItem(gacha, isFirstTrunk: slot == 0)),
            .. data.HardCurrencyBundles.Select(PearlsItem),
            .. data.SoftCurrencyBundles.Select(ButtonsItem),
            .. data.TimeSkips.Select(TimeSkipItem),
            data.SellsSubscription ? SubscriptionItem(settings.GetCurrentOfferSubscriptionId()) : null,
        ];
        // OfType drops the nulls. With no timed reward, two known baskets and no subscription, the
        // array is null, basket, basket, null and two items come out.
        return items.OfType<StoreItem>();
    }

    /// <summary>One copy of a card that is on sale.</summary>
    public StoreItem CardItem(IUpgradeableCurrency card) => new(
        card.staticDataId, StoreItemCategory.CARD,
        new StoreItemCurrencyRequirement(currencyService.SoftCurrency!.staticDataId, () => cardStall.GetPrice(card)),
        instantiator.Create<StoreItemCardReward>(card), i18N.GetCurrencyName(card.currencyData),
        assetService.GetCurrencySprite(card.currencyData));

    /// <summary>All copies that the next level of a card on sale lacks, at today's price.</summary>
    public StoreItem CardBundleItem(IUpgradeableCurrency card)
    {
        // The reward counts the missing copies once, when it is created. Price and title are taken
        // from that same count, so the three agree.
        var reward = instantiator.Create<StoreItemCardBundleReward>(card);
        var price = missingItemPrices.GetPrice(reward.Rewards);
        var title = i18N.Get("screen.store.copies_of", reward.Copies.ToDisplayableString(), i18N.GetCurrencyName(card.currencyData));
        // The price was worked out above and is only captured here, whereas CardItem asks the
        // stall at each call. It cannot drift from the copies, because the reward turns
        // unavailable when the missing count changes.
        return new($"{card.staticDataId}_bundle", StoreItemCategory.CARD,
            new StoreItemCurrencyRequirement(PEARLS, () => price, AnalyticsItemType.UpgradeCard), reward, title,
            assetService.GetCurrencySprite(card.currencyData));
    }

    /// <summary>
    /// Two ids can fail here: the timed reward itself, which must be a TimerTrunk, and the basket
    /// that the trunk's data name. The warning tells which one it was.
    /// </summary>
    private StoreItem? TimedItem(IStoreData data)
    {
        // A null TimedReward, which StageStore returns for an id without data, fails this pattern
        // too.
        if (store.TimedReward is not TimerTrunk trunk) return LeaveOut(data.TimedRewardId, data.TimedRewardId);
        if (FindGacha(trunk.timedRewardData.rewardId) is not { } gacha) return LeaveOut(data.TimedRewardId, trunk.timedRewardData.rewardId);
        return Basket(
            data.TimedRewardId, StoreItemCategory.TIMED_GACHA, new StoreItemTimerRequirement(trunk, data.TimedRewardSecondsPerPearl),
            instantiator.Create<StoreItemTimedGachaReward>(gacha, trunk));
    }

    /// <summary>
    /// The reward's id serves as the item's id as well, so two entries for the same basket yield
    /// two items with one id.
    /// </summary>
    private StoreItem? GachaItem(StoreGachaData entry, bool isFirstTrunk) => FindGacha(entry.rewardId) is { } gacha
        ? Basket(entry.rewardId, StoreItemCategory.GACHA, ForPearls(entry.cost),
            instantiator.Create<StoreItemGachaReward>(gacha, isFirstTrunk))
        : LeaveOut(entry.rewardId, entry.rewardId);

    /// <summary>
    /// Reading reward.Resource casts the basket's data to CorvaneGachaRewardData. FindGacha lets no
    /// other kind through, so pass only rewards made from its result.
    /// </summary>
    private StoreItem Basket(string id, StoreItemCategory category, IStoreItemRequirement requirement, StoreItemBasketReward reward) =>
        new(id, category, requirement, reward, i18N.Get($"gacha.{reward.Resource}.name"), assetService.GetGachaIcon(reward.Resource));

    /// <summary>
    /// The product must have static data. What the player pays comes from that product, while the
    /// entry sets only the Pearls received and the picture.
    /// </summary>
    private StoreItem? PearlsItem(StoreProductBundleData entry) => ForProduct(entry.productId) is { } requirement
        ? new(entry.productId, StoreItemCategory.HARD_CURRENCY_BUNDLE, requirement,
            instantiator.Create<StoreItemIAPReward>(new CurrencyAmount(PEARLS, entry.amount)), TitleOf(PEARLS, entry.amount),
            assetService.GetStoreItemSprite(entry.resource))
        : LeaveOut(entry.productId, entry.productId);

    /// <summary>
    /// The currency is checked first because TitleOf takes its existence for granted.
    /// </summary>
    private StoreItem? ButtonsItem(StoreBundleData entry) => staticDataManager.HasData<ICurrencyData>(entry.currencyId)
        ? new(entry.id, StoreItemCategory.SOFT_CURRENCY_BUNDLE, ForPearls(entry.cost),
            instantiator.Create<StoreItemCurrencyReward>(entry.id, new CurrencyAmount(entry.currencyId, entry.amount)),
            TitleOf(entry.currencyId, entry.amount), assetService.GetStoreItemSprite(entry.resource))
        : LeaveOut(entry.id, entry.currencyId);

    private StoreItem? TimeSkipItem(StoreBundleData entry)
    {
        var isKnown = staticDataManager.HasData<ICurrencyData>(entry.currencyId);
        // The order matters: for an unknown id the test ends at isKnown, and the currency manager
        // is not asked. A known currency of another kind is left out as well.
        if (!isKnown || currencyManager.GetCurrency(entry.currencyId) is not CorvaneTimeSkipCurrency skip)
            return LeaveOut(entry.id, entry.currencyId);
        return new(entry.id, StoreItemCategory.TIME_SKIP, ForPearls(entry.cost),
            instantiator.Create<StoreItemTimeSkipReward>(skip, entry.amount),
            i18N.GetCurrencyName(skip.currencyData), assetService.GetStoreItemSprite(entry.resource));
    }

    /// <summary>
    /// The product id comes from the settings and not from the store's data, which say only whether
    /// a subscription is sold.
    /// </summary>
    private StoreItem? SubscriptionItem(string productId) => ForProduct(productId) is { } requirement
        ? new(productId, StoreItemCategory.SUBSCRIPTION, requirement, instantiator.Create<StoreItemSubscriptionReward>(productId),
            i18N.Get("screen.store.sunshine_club"), assetService.GetGeneralSprite("sunshine_club"))
        : LeaveOut(productId, productId);

    /// <summary>
    /// Null unless the id has reward data, the reward is a gacha and its data are
    /// CorvaneGachaRewardData. The data check comes first, so GetReward is not called for an
    /// unknown id.
    /// </summary>
    private IGachaReward? FindGacha(string rewardId) =>
        staticDataManager.HasData<IRewardData>(rewardId)
            && rewardManager.GetReward(rewardId) is IGachaReward { rewardData: CorvaneGachaRewardData } gacha
            ? gacha
            : null;

    private StoreItemIAPRequirement? ForProduct(string productId) =>
        staticDataManager.FindData<IIAPProductData>(productId) is { } product ? new(product, purchaseService) : null;

    /// <summary>
    /// The cost is fixed when the item is made; the requirement takes a function because card
    /// prices can change.
    /// </summary>
    private static StoreItemCurrencyRequirement ForPearls(int cost) => new(PEARLS, () => cost);

    /// <summary>
    /// The currency must exist, or the access to currencyData throws. N0 groups the digits by the
    /// current culture, so 1200 reads 1,200 in English.
    /// </summary>
    private string TitleOf(string currencyId, int amount) =>
        $"{amount:N0} {i18N.GetCurrencyName(currencyManager.GetCurrency(currencyId)!.currencyData)}";

    /// <summary>
    /// Returns null typed as an item, so that a builder can log and leave out in one expression.
    /// </summary>
    private static StoreItem? LeaveOut(string itemId, string unknownId)
    {
        Log.Warning($"[StoreCatalogue] \"{itemId}\" is left out: \"{unknownId}\" is unknown or of the wrong kind");
        return null;
    }
}
