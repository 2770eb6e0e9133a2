/*
 * Rewards that hand one currency amount to the wallet. Draw in the base class returns Rewards, and
 * the purchase passes those amounts back to Consume, which books them under a purpose built from
 * AnalyticsItemId. The currency and time skip rewards override Consume to fire signals as well,
 * and do so only after the base has credited the wallet.
 */
using Brannock.Currencies;
using Tivra;

namespace Brannock.Store;

/// <summary>A bundle for a product of the shop. Offers derive theirs from it, with the amount that names them in the analytics.</summary>
public class StoreItemIAPReward(CurrencyAmount bundle, Wallet wallet) : StoreItemReward(wallet)
{
    public string IAPItemId => Bundle.currencyId;
    /// <summary>
    /// The cast drops the fraction, so 2.9 reads as 2; Rewards keeps the full amount.
    /// </summary>
    public int Amount => (int)Bundle.currencyAmount;
    public override CurrencyAmount[] Rewards => [Bundle];
    protected override string AnalyticsItemId => IAPItemId;
    /// <summary>
    /// The members above read this anew each time, so one override changes id, amount and Rewards
    /// together.
    /// </summary>
    protected virtual CurrencyAmount Bundle => bundle;
}

/// <summary>A bundle for Pearls.</summary>
public sealed class StoreItemCurrencyReward(string itemId, CurrencyAmount bundle, Wallet wallet, IContent content, SignalBus signalBus)
    : StoreItemReward(wallet)
{
    public override CurrencyAmount[] Rewards => [bundle];
    protected override string AnalyticsItemId => bundle.currencyId;
    /// <summary>
    /// The copy keeps the base's item type and currency id, and adds the id of the store item.
    /// </summary>
    protected override Purpose Purpose => base.Purpose with { Wexmoor = new(content.BundleSource(), itemId) };

    public override CurrencyAmount[] Consume(CurrencyAmount[] amounts)
    {
        base.Consume(amounts);
        signalBus.Fire(new OnStoreItemCurrencyBoughtSignal(bundle.currencyId, bundle.currencyAmount));
        return amounts;
    }
}

public sealed class StoreItemTimeSkipReward(
    CorvaneTimeSkipCurrency skip, int count, Wallet wallet, TimeSkipService timeSkipService, IContent content, SignalBus signalBus)
    : StoreItemReward(wallet)
{
    public CorvaneTimeSkipCurrency TimeSkipCurrency => skip;
    public override CurrencyAmount[] Rewards => [new(skip.staticDataId, count)];
    protected override string AnalyticsItemId => skip.staticDataId;

    public override CurrencyAmount[] Consume(CurrencyAmount[] amounts)
    {
        base.Consume(amounts);
        signalBus.Fire(new OnCorvaneTimeSkipReceivedSignal(skip, count));
        // Widened before the multiplication, so that the product has 64 bits: 86,400 times 30,000
        // is 2,592,000,000, too much for an int.
        signalBus.Fire(new OnStoreItemTimeSkipBoughtSignal(content, skip.staticDataId, (long)skip.timeToSkip * count));
        return amounts;
    }

    public override double GetIdleCurrencyForTimeSkip(double amount) => timeSkipService.GetIdleCurrency(skip, amount);
}
