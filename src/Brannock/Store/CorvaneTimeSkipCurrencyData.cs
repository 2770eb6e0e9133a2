using Brannock.Cards;

namespace Brannock.Store;

public class CorvaneTimeSkipCurrencyData : CorvaneCurrencyData
{
    protected int _timeToSkip;

    /// <summary>In seconds.</summary>
    public virtual int timeToSkip => _timeToSkip;
}
