/*
 * Builds the balance record of a generator: what it costs to buy, to automate and to add units,
 * what it pays and how long a run takes. Setters that take a currency id with a number set both
 * fields together, so a price does not end up with the currency of an earlier call. Create hands
 * all fields to the constructor, and the inherited Build registers the result if a registry was
 * given. Call Named and WithStaticDataManager last, because they return the base type.
 */
namespace Tivra.Tools.Test;

public class GeneratorBalanceDataBuilder : StaticDataBuilder<GeneratorBalanceData>
{
    private double _costToBuy;
    private string _buyCurrencyId = "";
    private UpgradeableCurrencyRequirement[] _upgradeableCurrencyBuyRequirements = [];
    private double _costToAutomate;
    private string _automateCurrencyId = "";
    private UpgradeableCurrencyRequirement[] _upgradeableCurrencyAutomationRequirements = [];
    private double _basePayout;
    private string _payoutCurrencyId = "";
    private double _baseGeneratorUnitCost;
    private string _generatorUnitCurrencyId = "";
    /// <summary>
    /// Stays 0 unless set, whereas WithDummyRandomValues picks a value from 1 up to 1.5.
    /// </summary>
    private double _rampingCoefficient;
    /// <summary>
    /// One millisecond as a fraction of a second, so a builder left alone still has a duration
    /// above zero.
    /// </summary>
    private float _baseDurationInSeconds = TimerUtil.MillisecondsToSeconds(1);
    private ModifierData[] _generatorUnitTargetModifierDatas = [];

    public GeneratorBalanceDataBuilder WithCostToBuy(string buyCurrencyId, double costToBuy)
    {
        _buyCurrencyId = buyCurrencyId;
        _costToBuy = costToBuy;
        return this;
    }

    public GeneratorBalanceDataBuilder WithCostToAutomate(string automateCurrencyId, double costToAutomate)
    {
        _automateCurrencyId = automateCurrencyId;
        _costToAutomate = costToAutomate;
        return this;
    }

    /// <summary>
    /// Sets both lists at once and replaces what was there. To leave one of them without
    /// requirements, pass an empty array for it.
    /// </summary>
    public GeneratorBalanceDataBuilder WithUpgradeableCurrencyRequirement(
        UpgradeableCurrencyRequirement[] buyRequirements, UpgradeableCurrencyRequirement[] automationRequirements)
    {
        _upgradeableCurrencyBuyRequirements = buyRequirements;
        _upgradeableCurrencyAutomationRequirements = automationRequirements;
        return this;
    }

    public GeneratorBalanceDataBuilder WithPayout(string payoutCurrencyId, double basePayout)
    {
        _payoutCurrencyId = payoutCurrencyId;
        _basePayout = basePayout;
        return this;
    }

    /// <summary>
    /// Keeps fractions. The millisecond setter cuts them first and then comes through here, so
    /// 2,500 ms are stored as 2 seconds.
    /// </summary>
    public GeneratorBalanceDataBuilder WithDurationInSeconds(float seconds) { _baseDurationInSeconds = seconds; return this; }

    /// <summary>Cut to whole seconds.</summary>
    public GeneratorBalanceDataBuilder WithDurationInMilliseconds(long milliseconds) =>
        WithDurationInSeconds(MathF.Truncate(TimerUtil.MillisecondsToSeconds(milliseconds)));

    public GeneratorBalanceDataBuilder WithGeneratorUnitTargetModifierDatas(params ModifierData[] modifiers)
    {
        _generatorUnitTargetModifierDatas = modifiers;
        return this;
    }

    public GeneratorBalanceDataBuilder WithRampingCoefficient(double coefficient) { _rampingCoefficient = coefficient; return this; }

    public GeneratorBalanceDataBuilder WithGeneratorUnitCost(string generatorUnitCurrencyId, double baseGeneratorUnitCost)
    {
        _generatorUnitCurrencyId = generatorUnitCurrencyId;
        _baseGeneratorUnitCost = baseGeneratorUnitCost;
        return this;
    }

    /// <summary>
    /// Uses one currency for all costs and the payout. Requirements and unit target modifiers are
    /// not touched and keep what was set before. The values differ from run to run, so a test
    /// should compare with the built record and not with fixed numbers.
    /// </summary>
    public GeneratorBalanceDataBuilder WithDummyRandomValues(string currencyId)
    {
        var random = new Random();
        return WithCostToBuy(currencyId, 1 + random.NextDouble() * 1e17)
            .WithCostToAutomate(currencyId, 1 + random.NextDouble() * 2e41)
            .WithPayout(currencyId, 1 + random.NextDouble() * 1e14)
            .WithGeneratorUnitCost(currencyId, 1 + random.NextDouble() * 1e14)
            .WithRampingCoefficient(1 + random.NextDouble() * 0.5)
            .WithDurationInSeconds(random.Next(1, 500000));
    }

    /// <summary>
    /// Amounts and currency ids alternate, and several neighbours share a type only one place
    /// further on, so check this order against the constructor when adding a field.
    /// </summary>
    protected override GeneratorBalanceData Create() => new(
        _id, _costToBuy, _buyCurrencyId, _upgradeableCurrencyBuyRequirements,
        _costToAutomate, _automateCurrencyId, _upgradeableCurrencyAutomationRequirements,
        _basePayout, _payoutCurrencyId, _baseGeneratorUnitCost, _generatorUnitCurrencyId,
        _rampingCoefficient, _baseDurationInSeconds, _generatorUnitTargetModifierDatas);
}
