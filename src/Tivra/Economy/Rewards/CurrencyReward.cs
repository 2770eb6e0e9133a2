/*
 * Gives an amount of a fixed currency, drawn by the reward data within its range. The data object
 * creates the reward and hands over itself, so the reward reads currency and range from there.
 */
namespace Tivra;

/// <summary>An amount of one currency.</summary>
public class CurrencyReward(string instanceId, CurrencyRewardData rewardData) : EntityController(instanceId), IReward
{
    protected CurrencyRewardData _rewardData = rewardData;

    public override string staticDataId => _rewardData.id;
    public virtual IRewardData rewardData => _rewardData;

    public virtual bool CanClaim() => true;

    /// <summary>
    /// The Random is built from the seed alone, so no earlier draw affects the amount.
    /// </summary>
    public virtual CurrencyAmount[] CalculateRewards(int randomSeed) =>
        [new(_rewardData.currencyId, _rewardData.DrawAmount(new Random(randomSeed)))];
}

public class CurrencyRewardData(string id, string currencyId, double min, double max)
    : RangeRewardData(id, min, max, nameof(CurrencyRewardData))
{
    [Names<ICurrencyData>] protected string _currencyId = currencyId;

    public CurrencyRewardData() : this("", "", 0, 0) { }

    /// <summary>
    /// The copy gets a new id, so it doesn't share the identity of its source.
    /// </summary>
    public CurrencyRewardData(CurrencyRewardData other) : this(NewId(), other._currencyId, other._min, other._max) { }

    public virtual string currencyId => _currencyId;

    /// <summary>
    /// Gives null when T is a type that CurrencyReward doesn't fit.
    /// </summary>
    public override T? Create<T>(IDependencyContainer container) where T : class => new CurrencyReward(id, this) as T;
}
