using Brannock.Analytics;
using Tivra;

namespace Brannock.Store;

/// <summary>Gives and takes currencies, and reports each as a source or a sink.</summary>
public sealed class Wallet(ICurrencyManager currencyManager, SignalBus signalBus)
{
    public bool Has(CurrencyAmount price) => currencyManager.HasCurrencyAmount(price.currencyId, price.currencyAmount);

    /// <summary>False, and nothing is taken, when the player has too little.</summary>
    public bool TryTake(CurrencyAmount price, AnalyticsItemType itemType, string itemId)
    {
        if (!Has(price)) return false;
        if (price.currencyAmount == 0) return true;
        currencyManager.RemoveCurrencyAmount(price.currencyId, price.currencyAmount);
        signalBus.Fire(new OnAnalyticsSinkSignal(price.currencyId, (float)price.currencyAmount, itemType, itemId));
        return true;
    }

    public void Give(IEnumerable<CurrencyAmount> amounts, AnalyticsItemType itemType, string itemId)
    {
        foreach (var amount in amounts)
        {
            currencyManager.AddCurrencyAmount(amount.currencyId, amount.currencyAmount);
            signalBus.Fire(new OnAnalyticsSourceSignal(amount.currencyId, (float)amount.currencyAmount, itemType, itemId));
        }
    }
}
