/*
 * Pairs the rates earned per currency with the moment until which they hold.
 */
namespace Tivra;

public class PayoutProjection(long timeExpired, CurrencyAmount[] payoutRates) : IPayoutProjection
{
    protected readonly long _timeExpired = timeExpired;
    protected readonly CurrencyAmount[] _payoutRates = payoutRates;

    public virtual long timeExpired => _timeExpired;
    public virtual CurrencyAmount[] payoutRates => _payoutRates;

    public virtual bool HasPayoutRate(string currencyId) => Array.Exists(_payoutRates, rate => rate.currencyId == currencyId);

    /// <summary>
    /// Array.Find returns the default CurrencyAmount when nothing matches, so ProjectionCalculator
    /// asks HasPayoutRate first.
    /// </summary>
    public virtual double GetPayoutRate(string currencyId) =>
        Array.Find(_payoutRates, rate => rate.currencyId == currencyId).currencyAmount;
}
