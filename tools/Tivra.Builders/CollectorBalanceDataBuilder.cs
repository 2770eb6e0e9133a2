/*
 * Builds the balance record of a collector from values set in a fluent chain. The setters fill
 * private fields, and the inherited Build passes them to Create and adds the result to the
 * registry if one was given. Named and WithStaticDataManager return the base builder type, so they
 * belong at the end of a chain, after the setters declared here.
 */
namespace Tivra.Tools.Test;

public class CollectorBalanceDataBuilder : StaticDataBuilder<CollectorBalanceData>
{
    private double _costToBuy;
    private string _buyCurrencyId = "";
    private UpgradeableCurrencyRequirement[] _upgradeableCurrencyBuyRequirements = [];
    private double _basePayout;
    private string _payoutCurrencyId = "";
    /// <summary>
    /// One millisecond as a fraction of a second. The millisecond setters cut such a fraction away,
    /// so passing 1 to them gives 0 and not this default.
    /// </summary>
    private float _initialDurationInSeconds = TimerUtil.MillisecondsToSeconds(1);
    private float _baseDurationInSeconds = TimerUtil.MillisecondsToSeconds(1);

    public CollectorBalanceDataBuilder WithCostToBuy(string buyCurrencyId, double costToBuy)
    {
        _buyCurrencyId = buyCurrencyId;
        _costToBuy = costToBuy;
        return this;
    }

    public CollectorBalanceDataBuilder WithUpgradeableCurrencyRequirement(params UpgradeableCurrencyRequirement[] buyRequirements)
    {
        // Replaces the earlier list, so a second call does not add to the first.
        _upgradeableCurrencyBuyRequirements = buyRequirements;
        return this;
    }

    public CollectorBalanceDataBuilder WithPayout(string payoutCurrencyId, double basePayout)
    {
        _payoutCurrencyId = payoutCurrencyId;
        _basePayout = basePayout;
        return this;
    }

    public CollectorBalanceDataBuilder WithInitialDurationInSeconds(float seconds) { _initialDurationInSeconds = seconds; return this; }

    /// <summary>Cut to whole seconds.</summary>
    public CollectorBalanceDataBuilder WithInitialDurationInMilliseconds(long milliseconds) =>
        WithInitialDurationInSeconds(MathF.Truncate(TimerUtil.MillisecondsToSeconds(milliseconds)));

    public CollectorBalanceDataBuilder WithBaseDurationInSeconds(float seconds) { _baseDurationInSeconds = seconds; return this; }

    /// <inheritdoc cref="WithInitialDurationInMilliseconds"/>
    public CollectorBalanceDataBuilder WithBaseDurationInMilliseconds(long milliseconds) =>
        WithBaseDurationInSeconds(MathF.Truncate(TimerUtil.MillisecondsToSeconds(milliseconds)));

    public CollectorBalanceDataBuilder WithDummyRandomValues(string currencyId)
    {
        var random = new Random();
        // One currency serves for both cost and payout. Next excludes its upper bound, so
        // durations are whole seconds from 1 to 499,999.
        return WithCostToBuy(currencyId, 1 + random.NextDouble() * 1e17)
            .WithPayout(currencyId, 1 + random.NextDouble() * 1e14)
            .WithInitialDurationInSeconds(random.Next(1, 500000))
            .WithBaseDurationInSeconds(random.Next(1, 500000));
    }

    /// <summary>
    /// The payout currency goes last here, after both durations, and not beside the payout as in
    /// GeneratorBalanceDataBuilder.
    /// </summary>
    protected override CollectorBalanceData Create() => new(
        _id, _costToBuy, _buyCurrencyId, _upgradeableCurrencyBuyRequirements,
        _basePayout, _initialDurationInSeconds, _baseDurationInSeconds, _payoutCurrencyId);
}
