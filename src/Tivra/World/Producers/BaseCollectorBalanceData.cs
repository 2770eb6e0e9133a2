/*
 * Holds a producer's price, requirements, payout and cycle length. The cycle is stored in seconds,
 * as a float, but handed out in whole milliseconds, so code that reads baseDuration must not
 * convert it again.
 */
namespace Tivra;

/// <summary>The numbers of a producer.</summary>
public class BaseCollectorBalanceData(
    string id,
    double costToBuy,
    string buyCurrencyId,
    UpgradeableCurrencyRequirement[] upgradeableCurrencyBuyRequirements,
    double basePayout,
    float baseDurationInSeconds,
    string payoutCurrencyId) : StaticData(id), IBaseCollectorBalanceData
{
    /// <summary>The shortest cycle, in milliseconds.</summary>
    public const int MIN_DURATION = 1;

    /// <summary>
    /// The same limit in the unit of the stored field: 1 millisecond is 0.001 seconds.
    /// </summary>
    protected const float MIN_DURATION_IN_SECONDS = MIN_DURATION * TimerUtil.MILLISECONDS_TO_SECONDS;

    [Needed] protected double _costToBuy = costToBuy;
    [Names<ICurrencyData>] protected string _buyCurrencyId = buyCurrencyId;
    protected UpgradeableCurrencyRequirement[] _upgradeableCurrencyBuyRequirements = upgradeableCurrencyBuyRequirements;
    [Above(0)] protected double _basePayout = basePayout;
    [Needed, Above(0)] protected float _baseDurationInSeconds = baseDurationInSeconds;
    [Names<ICurrencyData>] protected string _payoutCurrencyId = payoutCurrencyId;

    /// <summary>
    /// Starts with the shortest cycle and not with 0, because the field has to be above 0.
    /// </summary>
    public BaseCollectorBalanceData() : this("", 0, "", [], 0, MIN_DURATION_IN_SECONDS, "") { }

    /// <summary>
    /// The copy has a new id and the same numbers, but it shares the array of requirements, so a
    /// change to an element shows in both.
    /// </summary>
    public BaseCollectorBalanceData(BaseCollectorBalanceData other) : this(
        NewId(),
        other._costToBuy,
        other._buyCurrencyId,
        other._upgradeableCurrencyBuyRequirements,
        other._basePayout,
        other._baseDurationInSeconds,
        other._payoutCurrencyId)
    { }

    public virtual double costToBuy => _costToBuy;
    public virtual string buyCurrencyId => _buyCurrencyId;
    public virtual UpgradeableCurrencyRequirement[] upgradeableCurrencyBuyRequirements => _upgradeableCurrencyBuyRequirements;
    public virtual double basePayout => _basePayout;
    /// <summary>
    /// Converted on each read: 2.5 seconds come out as 2500.
    /// </summary>
    public virtual long baseDuration => TimerUtil.SecondsToMilliseconds(_baseDurationInSeconds);
    public virtual string payoutCurrencyId => _payoutCurrencyId;
}
