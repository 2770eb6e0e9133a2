/*
 * Extends the framework's collector definitions so that a collector can pay a reward and becomes a
 * CorvaneCollectorEntity when created.
 */
using Tivra;

namespace Brannock.App;

public class CorvaneCollectorData : CollectorData;

public class CorvaneCollectorEntityData() : CollectorEntityData("", true, "", "")
{
    /// <summary>
    /// Gives null when the container yields no parameters, or when T is a type that
    /// CorvaneCollectorEntity does not fit.
    /// </summary>
    public override T? Create<T>(IDependencyContainer container) where T : class =>
        CreateParameters(container) is { } parameters ? new CorvaneCollectorEntity(parameters) as T : null;
}

public class CorvaneCollectorBalanceData(
    string id, double costToBuy, string buyCurrencyId, UpgradeableCurrencyRequirement[] upgradeableCurrencyBuyRequirements,
    double basePayout, float initialDurationInSeconds, float baseDurationInSeconds, string payoutCurrencyId, string payoutRewardId)
    : CollectorBalanceData(
        id, costToBuy, buyCurrencyId, upgradeableCurrencyBuyRequirements, basePayout, initialDurationInSeconds, baseDurationInSeconds,
        payoutCurrencyId)
{
    /// <summary>
    /// Optional in the data, so it may be null; the property turns that into an empty text, which
    /// CorvaneCollectFromCollectorPlayerEvent takes as no reward.
    /// </summary>
    [Names<IRewardData>, Optional] protected string _payoutRewardId = payoutRewardId;

    public CorvaneCollectorBalanceData() : this("", 0, "", [], 0, MIN_DURATION_IN_SECONDS, MIN_DURATION_IN_SECONDS, "", "") { }

    /// <summary>Paid instead of the payout currency.</summary>
    public virtual string payoutRewardId => _payoutRewardId ?? "";
}
