/*
 * Sells copies of a card, either one at a time from the stall or all that the next level lacks.
 * Both rewards leave the giving to StoreItemReward.Consume and then announce the purchase with
 * OnStoreItemCardBoughtSignal.
 */
using Brannock.App;
using Brannock.Currencies;
using Tivra;

namespace Brannock.Store;

/// <summary>One copy of a card on sale; the next one is dearer.</summary>
public sealed class StoreItemCardReward(IUpgradeableCurrency card, Wallet wallet, CardStall cardStall, SignalBus signalBus)
    : StoreItemReward(wallet)
{
    public IUpgradeableCurrency Card => card;
    /// <summary>
    /// Asked of the stall each time, so an item kept from earlier becomes unavailable once its card
    /// is no longer on sale.
    /// </summary>
    public override bool IsAvailable => cardStall.GetCards().Contains(card);
    public override CurrencyAmount[] Rewards => [new(card.staticDataId, 1)];
    protected override string AnalyticsItemId => card.staticDataId;

    public override CurrencyAmount[] Consume(CurrencyAmount[] amounts)
    {
        base.Consume(amounts);
        // The purchase is counted before the signal, so listeners that ask the stall find it
        // included.
        cardStall.CountPurchase(card);
        signalBus.Fire(new OnStoreItemCardBoughtSignal(card.staticDataId));
        return amounts;
    }
}

/// <summary>The copies that a card's next level lacked when the reward was made.</summary>
public sealed class StoreItemCardBundleReward(IUpgradeableCurrency card, Wallet wallet, SignalBus signalBus) : StoreItemReward(wallet)
{
    /// <summary>
    /// Fixed at creation, because the bundle's price and title are made from it.
    /// </summary>
    public double Copies { get; } = CountMissing(card);
    /// <summary>
    /// If 6 copies were missing and the player has since gained one, 5 no longer equals 6 and the
    /// old bundle cannot be bought.
    /// </summary>
    public override bool IsAvailable => Copies > 0 && Copies == CountMissing(card);
    public override CurrencyAmount[] Rewards => [new(card.staticDataId, Copies)];
    protected override string AnalyticsItemId => card.staticDataId;

    public override CurrencyAmount[] Consume(CurrencyAmount[] amounts)
    {
        base.Consume(amounts);
        signalBus.Fire(new OnStoreItemCardBoughtSignal(card.staticDataId, Copies));
        return amounts;
    }

    /// <summary>
    /// Rounds up to whole copies and never below zero: needing 10 and owning 4.5 gives 6, owning 12
    /// gives 0.
    /// </summary>
    private static double CountMissing(IUpgradeableCurrency card) =>
        Math.Max(0, Math.Ceiling(card.GetCurrencyRequirementForUpgrade(card) - card.Get()));
}
