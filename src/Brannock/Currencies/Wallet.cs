using Brannock.Analytics;
using Tivra;

namespace Brannock.Currencies;

/// <summary>Gives and takes currencies and cards, and makes all reports of it.</summary>
public sealed class Wallet(ICurrencyManager currencyManager, SignalBus signalBus)
{
    public bool Has(CurrencyAmount price) => currencyManager.HasCurrencyAmount(price.currencyId, price.currencyAmount);

    /// <summary>False, and nothing is taken or given, when the player has too little.</summary>
    /// <param name="give">Gives what is bought, in the same frame. The events service is told the balance after it.</param>
    public bool TryTake(CurrencyAmount price, Purpose purpose, Action? give = null)
    {
        if (!Has(price)) return false;
        var isFree = price.currencyAmount == 0;
        if (!isFree)
        {
            currencyManager.RemoveCurrencyAmount(price.currencyId, price.currencyAmount);
            ReportSink(price, purpose);
        }
        give?.Invoke();
        if (!isFree) ReportOut(price, purpose);
        return true;
    }

    public void Give(CurrencyAmount[] amounts, Purpose purpose)
    {
        foreach (var amount in amounts)
        {
            currencyManager.AddCurrencyAmount(amount.currencyId, amount.currencyAmount);
            ReportSource(amount, purpose);
        }
        foreach (var amount in amounts) ReportIn(amount, purpose);
    }

    /// <summary>Only reports, for what a player event has taken.</summary>
    public void ReportTaken(CurrencyAmount amount, Purpose purpose)
    {
        ReportSink(amount, purpose);
        ReportOut(amount, purpose);
    }

    /// <summary>Only reports, for what a player event has given.</summary>
    public void ReportGiven(CurrencyAmount[] amounts, Purpose purpose)
    {
        foreach (var amount in amounts) ReportSource(amount, purpose);
        foreach (var amount in amounts) ReportIn(amount, purpose);
    }

    private void ReportSource(CurrencyAmount given, Purpose purpose)
    {
        if (purpose.ItemType is { } type)
            signalBus.Fire(new OnAnalyticsSourceSignal(given.currencyId, (float)given.currencyAmount, type, purpose.ItemId));
    }

    private void ReportSink(CurrencyAmount taken, Purpose purpose)
    {
        if (purpose.ItemType is { } type)
            signalBus.Fire(new OnAnalyticsSinkSignal(taken.currencyId, (float)taken.currencyAmount, type, purpose.ItemId));
    }

    private void ReportIn(CurrencyAmount given, Purpose purpose)
    {
        if (purpose.Wexmoor is { } wexmoor) signalBus.Fire(new OnWexmoorAnalyticsCurrencyInSignal(wexmoor.For(given)));
    }

    private void ReportOut(CurrencyAmount taken, Purpose purpose)
    {
        if (purpose.Wexmoor is { } wexmoor) signalBus.Fire(new OnWexmoorAnalyticsCurrencyOutSignal(wexmoor.For(taken)));
    }
}
