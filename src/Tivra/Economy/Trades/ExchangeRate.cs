/*
 * Turns the exchange values of two items into a rate, scaled by the multiplier from its data. The
 * data creates the rate and passes its own id as the instance id.
 */
namespace Tivra;

public class ExchangeRateData(string id, double multiplier) : StaticData(id), IExchangeRateData
{
    [Above(0)] protected double _multiplier = multiplier;

    public ExchangeRateData() : this(NewId(), 1) { }

    public ExchangeRateData(ExchangeRateData other) : this(other._id, other._multiplier) { }

    public virtual double multiplier => _multiplier;

    /// <summary>
    /// Null when T is a type that ExchangeRate does not implement.
    /// </summary>
    public virtual T? Create<T>(IDependencyContainer container) where T : class => new ExchangeRate(id, this) as T;
}

public class ExchangeRate(string instanceId, IExchangeRateData exchangeRateData) : EntityController(instanceId), IExchangeRate
{
    protected readonly IExchangeRateData _exchangeRateData = exchangeRateData;

    public override string staticDataId => _exchangeRateData.id;
    public virtual IExchangeRateData exchangeRateData => _exchangeRateData;

    /// <summary>How many of the second one of the first is worth; 0 when one of them has no value.</summary>
    public virtual double GetRate(IExchangeable lhs, IExchangeable rhs) => GetRate(lhs.GetExchangeValue(), rhs.GetExchangeValue());

    /// <summary>
    /// Values 6 and 2 with multiplier 1.5 give 6 / 2 * 1.5 = 4.5. The guard keeps zero, negative
    /// and NaN values out of the division.
    /// </summary>
    public virtual double GetRate(double lhs, double rhs) => lhs > 0 && rhs > 0 ? lhs / rhs * _exchangeRateData.multiplier : 0;
}
