using Brannock.Analytics;
using Brannock.App;
using Brannock.Currencies;
using Tivra;

namespace Brannock.Store;

/// <summary>Turns a time skip into what the automated businesses earn in its time.</summary>
public sealed class TimeSkipService(
    IContent content, CurrencyService currencyService, INodeManager nodeManager, Wallet wallet, SignalBus signalBus)
{
    public double GetIdleCurrency(CorvaneTimeSkipCurrency skip, double amount)
    {
        var bonus = Math.Max(1, Math.Floor(nodeManager.GetNodeBonuses<TimeskipBonusNodeData>()));
        var milliseconds = skip.timeToSkip * bonus * amount * TimeUtility.SECONDS_TO_MILLISECONDS;
        return content.currentStage.GetAutomatedPayoutPerMillisecond() * milliseconds;
    }

    /// <summary>Spends one and pays its coins. False, and nothing is spent, when the player has none or it would pay nothing.</summary>
    public bool TryUse(CorvaneTimeSkipCurrency skip)
    {
        var coins = GetIdleCurrency(skip, 1);
        if (skip.Get() < 1 || coins <= 0) return false;
        skip.Remove(1);
        currencyService.IdleCurrency!.Add(coins);
        wallet.ReportTaken(new(skip.staticDataId, 0), new(AnalyticsItemType.None, skip.staticDataId));
        signalBus.Fire(new OnCorvaneTimeSkipRemoveSignal(skip, 1));
        return true;
    }
}
