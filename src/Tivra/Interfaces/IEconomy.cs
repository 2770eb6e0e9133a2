/*
 * Works out figures for producers, generators and stages. Overloads with applyModifiers let a
 * caller ask for the plain value, or leave out particular modifiers through excludedModifiers,
 * which may be null.
 */
namespace Tivra;

/// <summary>The formulas of payout, duration and cost. Durations are milliseconds.</summary>
public interface IEconomy : IService
{
    double GetPayout(IBaseCollectorEntity producer);
    double GetPayout(IBaseCollectorEntity producer, bool applyModifiers, IModifier[]? excludedModifiers = null);
    long GetDuration(IBaseCollectorEntity producer);
    long GetDuration(IBaseCollectorEntity producer, bool applyModifiers, IModifier[]? excludedModifiers = null);
    int GetAffordableUnitsToNextTarget(IGeneratorEntity generator, bool applyModifiers = true, IModifier[]? excludedModifiers = null);
    /// <summary>
    /// The cap has no default, so each caller has to choose one.
    /// </summary>
    int GetMaxAffordableUnits(IGeneratorEntity generator, bool applyModifiers, int maxCap, IModifier[]? excludedModifiers = null);
    /// <summary>
    /// The units come before the generator here, the reverse of GetMaxAffordableUnits.
    /// </summary>
    double GetIncrementGeneratorUnitCost(int unitsToIncrease, IGeneratorEntity generator, bool applyModifiers = true, IModifier[]? excludedModifiers = null);
    double GetAscensionPower(IStage stage, bool applyModifiers, double ascensionPower, IModifier[]? excludedModifiers = null);
}
