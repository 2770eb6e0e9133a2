/*
 * Holds the balance numbers of a generator: on top of the shared price, payout and duration come
 * the cost and requirements of automating it, the figures for its unit price and the modifiers
 * tied to unit targets. It calculates nothing; the constructor stores the values and the
 * properties hand them out.
 */
namespace Tivra;

public class GeneratorBalanceData(
    string id,
    double costToBuy,
    string buyCurrencyId,
    UpgradeableCurrencyRequirement[] upgradeableCurrencyBuyRequirements,
    double costToAutomate,
    string automateCurrencyId,
    UpgradeableCurrencyRequirement[] upgradeableCurrencyAutomationRequirements,
    double basePayout,
    string payoutCurrencyId,
    double baseGeneratorUnitCost,
    string generatorUnitCurrencyId,
    double rampingCoefficient,
    float baseDurationInSeconds,
    ModifierData[] modifierDatas)
    : BaseCollectorBalanceData(id, costToBuy, buyCurrencyId, upgradeableCurrencyBuyRequirements, basePayout, baseDurationInSeconds, payoutCurrencyId),
    IGeneratorBalanceData
{
    /// <summary>Shorter cycles are collected several at a time, in milliseconds.</summary>
    public const int MIN_UPDATE_INTERVAL = 500;

    /// <summary>
    /// Kept as ModifierData[] but handed out as IModifierData[], which is the same array under
    /// another type. Writing a different implementation into it through the property would throw
    /// ArrayTypeMismatchException.
    /// </summary>
    [FormerKey("_generatorUnitTargetModifierDatas")]
    protected ModifierData[] _modifierDatas = modifierDatas;
    /// <summary>
    /// The attribute states the limit, but the constructor does not enforce it: the empty
    /// constructor below passes 0.
    /// </summary>
    [Above(0)] protected double _costToAutomate = costToAutomate;
    [Names<ICurrencyData>] protected string _automateCurrencyId = automateCurrencyId;
    [Needed]
    protected UpgradeableCurrencyRequirement[] _upgradeableCurrencyAutomationRequirements = upgradeableCurrencyAutomationRequirements;
    [Above(0)] protected double _baseGeneratorUnitCost = baseGeneratorUnitCost;
    [Names<ICurrencyData>] protected string _generatorUnitCurrencyId = generatorUnitCurrencyId;
    /// <summary>
    /// The limit excludes 1 itself, so 1.07 is within it and 1 is not.
    /// </summary>
    [Above(1)] protected double _rampingCoefficient = rampingCoefficient;

    /// <summary>
    /// Takes a new id at once, where the empty CollectorBalanceData has an empty one, and passes 0
    /// as the duration.
    /// </summary>
    public GeneratorBalanceData() : this(NewId(), 0, "", [], 0, "", [], 0, "", 0, "", 0, 0, []) { }

    /// <summary>
    /// The copy has its own id, but the modifier and automation requirement arrays are the source's
    /// own, so replacing an element in one shows in the other.
    /// </summary>
    public GeneratorBalanceData(GeneratorBalanceData other) : this(
        NewId(),
        other._costToBuy,
        other._buyCurrencyId,
        other._upgradeableCurrencyBuyRequirements,
        other._costToAutomate,
        other._automateCurrencyId,
        other._upgradeableCurrencyAutomationRequirements,
        other._basePayout,
        other._payoutCurrencyId,
        other._baseGeneratorUnitCost,
        other._generatorUnitCurrencyId,
        other._rampingCoefficient,
        other._baseDurationInSeconds,
        other._modifierDatas)
    { }

    /// <summary>What the generator becomes as it passes unit targets.</summary>
    public virtual IModifierData[] modifierDatas => _modifierDatas;
    public virtual double costToAutomate => _costToAutomate;
    public virtual string automateCurrencyId => _automateCurrencyId;
    public virtual UpgradeableCurrencyRequirement[] upgradeableCurrencyAutomationRequirements => _upgradeableCurrencyAutomationRequirements;
    public virtual double baseGeneratorUnitCost => _baseGeneratorUnitCost;
    public virtual string generatorUnitCurrencyId => _generatorUnitCurrencyId;
    public virtual double rampingCoefficient => _rampingCoefficient;
}
