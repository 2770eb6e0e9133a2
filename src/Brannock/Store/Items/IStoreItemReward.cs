using Brannock.Analytics;
using Brannock.Currencies;
using Tivra;

namespace Brannock.Store;

/// <summary>What a store item gives, in the three steps of a purchase.</summary>
public interface IStoreItemReward
{
    /// <summary>Whether it can be bought now. An order that is paid for is delivered either way.</summary>
    bool IsAvailable { get; }

    /// <summary>Fixes what a purchase will give, and changes nothing. For the shop's products the result is saved with the order.</summary>
    CurrencyAmount[] Draw();

    /// <summary>
    /// Gives those amounts and marks the item as bought, all within this call, so that both are saved together. It may run
    /// at the next start, for an order that a kill has interrupted. Returns what was given.
    /// </summary>
    CurrencyAmount[] Consume(CurrencyAmount[] amounts);

    /// <summary>Shows what was given. An interrupted order gets the store's own dialog instead.</summary>
    void Show(CurrencyAmount[] amounts);

    /// <summary>The Coins that this many would pay; 0 for anything but a time skip.</summary>
    double GetIdleCurrencyForTimeSkip(double amount);
}

/// <summary>A reward that adds its amounts and leaves the show to the widget that sold it.</summary>
public abstract class StoreItemReward(Wallet wallet) : IStoreItemReward
{
    public virtual bool IsAvailable => true;

    /// <summary>What is promised beforehand.</summary>
    public abstract CurrencyAmount[] Rewards { get; }

    protected abstract string AnalyticsItemId { get; }
    protected virtual Purpose Purpose => new(AnalyticsItemType.Store, AnalyticsItemId);

    public virtual CurrencyAmount[] Draw() => Rewards;

    public virtual CurrencyAmount[] Consume(CurrencyAmount[] amounts)
    {
        wallet.Give(amounts, Purpose);
        return amounts;
    }

    public virtual void Show(CurrencyAmount[] amounts) { }

    public virtual double GetIdleCurrencyForTimeSkip(double amount) => 0;
}
