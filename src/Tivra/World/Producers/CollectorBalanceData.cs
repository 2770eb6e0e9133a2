/*
 * Adds to the shared balance numbers a separate length for a collector's first cycle, kept in
 * seconds and read in milliseconds.
 */
namespace Tivra;

public class CollectorBalanceData(
    string id,
    double costToBuy,
    string buyCurrencyId,
    UpgradeableCurrencyRequirement[] upgradeableCurrencyBuyRequirements,
    double basePayout,
    float initialDurationInSeconds,
    float baseDurationInSeconds,
    string payoutCurrencyId)
    : BaseCollectorBalanceData(id, costToBuy, buyCurrencyId, upgradeableCurrencyBuyRequirements, basePayout, baseDurationInSeconds, payoutCurrencyId),
    ICollectorBalanceData
{
    protected float _initialDurationInSeconds = initialDurationInSeconds;

    /// <summary>
    /// Both durations start at the minimum instead of 0.
    /// </summary>
    public CollectorBalanceData() : this("", 0, "", [], 0, MIN_DURATION_IN_SECONDS, MIN_DURATION_IN_SECONDS, "") { }

    /// <summary>
    /// The copy gets a new id but is handed the source's requirements array itself, not a clone.
    /// </summary>
    public CollectorBalanceData(CollectorBalanceData other) : this(
        NewId(),
        other._costToBuy,
        other._buyCurrencyId,
        other._upgradeableCurrencyBuyRequirements,
        other._basePayout,
        other._initialDurationInSeconds,
        other._baseDurationInSeconds,
        other._payoutCurrencyId)
    { }

    /// <summary>
    /// A value of 1.5 seconds is read as 1500.
    /// </summary>
    public virtual long initialDuration => TimerUtil.SecondsToMilliseconds(_initialDurationInSeconds);
}
