/*
 * Defines a currency that stands for a span of time. The entity reads the span by casting its
 * currencyData, so it must be built from a CorvaneTimeSkipCurrencyData, as Create does.
 */
using Tivra;

namespace Brannock.Currencies;

public class CorvaneTimeSkipCurrencyData : CorvaneCurrencyData
{
    [Above(0)] protected int _timeToSkip;

    /// <summary>In seconds.</summary>
    public virtual int timeToSkip => _timeToSkip;

    public override T? Create<T>(IDependencyContainer container) where T : class =>
        new CorvaneTimeSkipCurrency(Fill(new CurrencyParameters(), container)) as T;
}

public class CorvaneTimeSkipCurrency(CurrencyParameters parameters) : Currency(parameters)
{
    /// <summary>In seconds.</summary>
    public int timeToSkip => ((CorvaneTimeSkipCurrencyData)currencyData).timeToSkip;
}
