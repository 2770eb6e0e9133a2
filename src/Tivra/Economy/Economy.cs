/*
 * Works out payouts, durations, unit costs and ascension power from balance data, and applies the
 * modifiers of the matching category on request. Sums over several units find the cost modifiers
 * once and pass the list on to the price of each unit. Counting affordable units adds up those
 * same prices until the balance from the currency manager is used up. No results are kept, so each
 * call works from the present saved data.
 */
using System.Globalization;

namespace Tivra;

/// <summary>The one place that turns balance data into payouts, durations and costs.</summary>
public class Economy(ICurrencyManager currencyManager, IModifierManager modifierManager) : IEconomy
{
    public const int DEFAULT_ASCENSION_POWER = 1;

    /// <summary>
    /// Where counting affordable units stops: at a growth of 5 % a unit even a balance of 1e300 buys only 14,000,
    /// and units that cost next to nothing would be counted for ever.
    /// </summary>
    public const int MAX_AFFORDABLE_UNITS = 20_000;

    protected readonly ICurrencyManager _currencyManager = currencyManager;
    protected readonly IModifierManager _modifierManager = modifierManager;

    public virtual void Load(Action<IService>? callback = null) => callback?.Invoke(this);

    public virtual void Cleanup() { }

    public virtual double GetPayout(IBaseCollectorEntity producer) => GetPayout(producer, false);

    public virtual double GetPayout(IBaseCollectorEntity producer, bool applyModifiers, IModifier[]? excludedModifiers = null)
    {
        // Generators are split off first: their payout grows with the units owned and has its own
        // modifier category, while other producers pay a flat base.
        if (producer is not IGeneratorEntity generator)
        {
            var collected = producer.baseCollectorBalanceData.basePayout;
            if (applyModifiers)
            {
                _modifierManager.ApplyModifiers<CollectorPayoutModifierCategoryData>(producer, ref collected, excludedModifiers);
            }
            return collected;
        }

        var payout = GetPayout(generator.generatorBalanceData.basePayout, generator.generatorEntitySavedData.generatorUnit);
        if (applyModifiers)
        {
            _modifierManager.ApplyModifiers<GeneratorPayoutModifierCategoryData>(generator, ref payout, excludedModifiers);
        }
        return payout;
    }

    /// <summary>
    /// Grows in a straight line: 3 units at a base of 2.5 pay 7.5, and 0 units pay nothing.
    /// </summary>
    public virtual double GetPayout(double basePayout, int generatorUnit) => generatorUnit * basePayout;

    /// <summary>
    /// The initial duration holds only until the first collection. The pattern also fails on null
    /// saved data, which then leads to the base duration.
    /// </summary>
    public virtual long GetDuration(IBaseCollectorEntity producer) =>
        producer is ICollectorEntity { collectorEntitySavedData.hasCollected: false } collector
            ? collector.collectorBalanceData.initialDuration
            : producer.baseCollectorBalanceData.baseDuration;

    public virtual long GetDuration(IBaseCollectorEntity producer, bool applyModifiers, IModifier[]? excludedModifiers = null)
    {
        // Held as a double so that modifiers can scale it by fractions; rounding waits until they
        // are all applied.
        double duration = GetDuration(producer);
        // The generator test comes first, so a producer that is both generator and collector takes
        // the generator speed kind alone.
        if (applyModifiers && producer is IGeneratorEntity)
        {
            _modifierManager.ApplyModifiers<GeneratorSpeedModifierCategoryData>(producer, ref duration, excludedModifiers);
        }
        else if (applyModifiers)
        {
            _modifierManager.ApplyModifiers<CollectorSpeedModifierCategoryData>(producer, ref duration, excludedModifiers);
        }

        return ToWholeDuration(duration, producer.baseCollectorBalanceData.id);
    }

    /// <summary>
    /// Brings a modified duration back into a long: too short gives the minimum, too long gives the
    /// maximum, and both are logged.
    /// </summary>
    protected static long ToWholeDuration(double duration, string balanceId)
    {
        const long shortest = BaseCollectorBalanceData.MIN_DURATION;
        if (duration < shortest)
        {
            TivraLog.LogWarning(string.Create(CultureInfo.InvariantCulture,
                $"Invalid generator duration. Generator: {balanceId} has invalid a duration of {duration} which is less than the MIN_DURATION: {shortest}"));
            return shortest;
        }
        // Halves go to the even neighbour, so 1000.5 becomes 1000 and 1001.5 becomes 1002.
        var rounded = Math.Round(duration, MidpointRounding.ToEven);
        // As a double, long.MaxValue rounds up to 2^63, which a long can't hold, so the comparison
        // must be strict to keep the cast in range. NaN fails it too and ends as MaxValue.
        if (rounded < long.MaxValue)
        {
            return (long)rounded;
        }
        TivraLog.LogWarning(string.Create(CultureInfo.InvariantCulture,
            $"Returning value <b>duration: {duration}</b> is outside the range of the type <b>Int64</b> for <b>IGeneratorEntity: {balanceId}</b>. Returning <b>MaxValue : {long.MaxValue}</b> instead."));
        return long.MaxValue;
    }

    public virtual int GetAffordableUnitsToNextTarget(
        IGeneratorEntity generator, bool applyModifiers = true, IModifier[]? excludedModifiers = null)
    {
        var saved = generator.generatorEntitySavedData;
        var targets = generator.generatorUnitTargetSequence.generatorUnitTargets;
        // The number of targets hit is also the index of the next one. With 10 units owned and the
        // next target at 25, the cap is 15; once all targets are hit there is nothing to aim for.
        return saved.generatorUnitTargetHit < targets.Length
            ? GetMaxAffordableUnits(
                generator, applyModifiers, targets[saved.generatorUnitTargetHit].generatorUnitAmount - saved.generatorUnit, excludedModifiers)
            : 0;
    }

    /// <summary>
    /// Adds up unit prices one by one, since each is rounded up by itself and a closed formula
    /// would miss that. A maxCap of -1 means no cap but MAX_AFFORDABLE_UNITS, and anything lower
    /// gives 0.
    /// </summary>
    public virtual int GetMaxAffordableUnits(
        IGeneratorEntity generator, bool applyModifiers, int maxCap, IModifier[]? excludedModifiers = null)
    {
        var amount = _currencyManager.GetCurrencyAmount(generator.generatorBalanceData.generatorUnitCurrencyId);
        // Written as a negation so that a NaN balance is turned away along with negative ones.
        if (!(amount >= 0) || maxCap < -1)
        {
            return 0;
        }
        var cap = maxCap == -1 ? MAX_AFFORDABLE_UNITS : Math.Min(maxCap, MAX_AFFORDABLE_UNITS);
        var modifiers = FindCostModifiers(generator, applyModifiers, excludedModifiers);
        var owned = generator.generatorEntitySavedData.generatorUnit;
        var total = 0.0;
        for (var count = 0; count < cap; count++)
        {
            // The price depends on the units held at that moment, so it moves on with the count.
            // With 1 owned, a base of 10, a coefficient of 1.5 and no modifiers, the prices run
            // 15, 18, 22.
            total += GetSingleGeneratorUnitCost(owned + count, generator, modifiers);
            // The unit just added no longer fits, so the count before it is returned: a balance of
            // 40 covers 15 + 18 = 33 but not 55, which gives 2. A NaN total stops here too.
            if (!(total <= amount))
            {
                return count;
            }
        }

        // Reached when each unit up to the cap could be paid for, or when the cap is 0 and the
        // loop never ran.
        return cap;
    }

    /// <summary>
    /// Adds the prices of the next units in the same way as GetMaxAffordableUnits, so the two agree
    /// on what a number of units costs.
    /// </summary>
    public virtual double GetIncrementGeneratorUnitCost(
        int unitsToIncrease, IGeneratorEntity generator, bool applyModifiers = true, IModifier[]? excludedModifiers = null)
    {
        if (unitsToIncrease < 1)
        {
            TivraLog.LogException(new InvalidGeneratorUnitException(
                "Attempting to get the cost of an invalid generatorUnit value. Has the Generator been purchased?"));
            return 0;
        }
        var modifiers = FindCostModifiers(generator, applyModifiers, excludedModifiers);
        var owned = generator.generatorEntitySavedData.generatorUnit;
        var total = 0.0;
        for (var i = 0; i < unitsToIncrease; i++)
        {
            total += GetSingleGeneratorUnitCost(owned + i, generator, modifiers);
        }

        return total;
    }

    /// <summary>
    /// Finds the modifiers anew on each call; loops should find them once and use the overload that
    /// takes the list.
    /// </summary>
    public virtual double GetSingleGeneratorUnitCost(
        int currentGeneratorUnit, IGeneratorEntity generator, bool applyModifiers, IModifier[]? excludedModifiers = null) =>
        GetSingleGeneratorUnitCost(currentGeneratorUnit, generator, FindCostModifiers(generator, applyModifiers, excludedModifiers));

    protected virtual double GetSingleGeneratorUnitCost(
        int currentGeneratorUnit, IGeneratorEntity generator, IReadOnlyList<ModifierSearchResult> modifiers)
    {
        var balance = generator.generatorBalanceData;
        var cost = GetSingleGeneratorUnitCost(balance.baseGeneratorUnitCost, currentGeneratorUnit, balance.rampingCoefficient);
        // Modifiers work on the price that is already rounded up, and nothing rounds it again
        // afterwards.
        _modifierManager.ApplyModifiers(modifiers, ref cost);
        return cost;
    }

    // The grouping decides the last digits, and the ceiling makes a whole unit of them.
    public virtual double GetSingleGeneratorUnitCost(double baseGeneratorUnitCost, int currentGeneratorUnit, double rampingCoefficient)
    {
        // The formula is base + (coefficient - 1) * coefficient^(units - 1) * base. At base 10,
        // coefficient 1.5 and 2 units owned that is 10 + 0.5 * 15 = 17.5, rounded up to 18. Below
        // 1 unit the call is logged and the price is 0.
        if (currentGeneratorUnit >= 1)
        {
            var growth = Math.Pow(rampingCoefficient, currentGeneratorUnit - 1) * baseGeneratorUnitCost;
            return Math.Ceiling(baseGeneratorUnitCost + ((rampingCoefficient - 1) * growth));
        }
        TivraLog.LogException(new InvalidGeneratorUnitException(
            "Attempting to get increment progression cost when the current generator unit is 0"));
        return 0;
    }

    /// <summary>
    /// The caller brings the starting power, which comes back unchanged unless modifiers are
    /// applied.
    /// </summary>
    public virtual double GetAscensionPower(
        IStage stage, bool applyModifiers, double ascensionPower, IModifier[]? excludedModifiers = null)
    {
        if (applyModifiers)
        {
            _modifierManager.ApplyModifiers<AscensionPowerModifierCategoryData>(stage, ref ascensionPower, excludedModifiers);
        }
        return ascensionPower;
    }

    /// <summary>
    /// An empty list stands for no modifiers, so the price code needs no second path for unmodified
    /// costs.
    /// </summary>
    private IReadOnlyList<ModifierSearchResult> FindCostModifiers(IGeneratorEntity generator, bool applyModifiers, IModifier[]? excludedModifiers) =>
        applyModifiers ? _modifierManager.FindApplicableModifiers<GeneratorUnitCostModifierCategoryData>(generator, excludedModifiers) : [];
}
