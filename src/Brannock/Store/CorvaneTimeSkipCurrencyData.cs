/*
 * Defines a currency that stands for skipped time. Its data hold the seconds and create the
 * matching currency, which reads them back from the data.
 */
using Brannock.Cards;
using Tivra;

namespace Brannock.Store;

public class CorvaneTimeSkipCurrencyData : CorvaneCurrencyData
{
    protected int _timeToSkip;

    /// <summary>In seconds.</summary>
    public virtual int timeToSkip => _timeToSkip;

    protected override ICurrency CreateCurrency(CurrencyParameters parameters) => new CorvaneTimeSkipCurrency(parameters);
}

/// <summary>
/// Needs parameters whose data are CorvaneTimeSkipCurrencyData, or timeToSkip throws on the cast.
/// </summary>
public class CorvaneTimeSkipCurrency(CurrencyParameters parameters) : Tivra.Currency(parameters)
{
    /// <summary>In seconds.</summary>
    public int timeToSkip => ((CorvaneTimeSkipCurrencyData)currencyData).timeToSkip;
}
