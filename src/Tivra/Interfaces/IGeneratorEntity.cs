/*
 * Contracts for a generator: a collector that is bought in units, can be automated, and is itself
 * a modifier of other entities. Its entity definition points by id to the generator and to the
 * ladder of unit targets, its balance definition holds the costs and the modifier records, and its
 * saved record holds the units, the target hit and the automation.
 */
namespace Tivra;

public interface IGeneratorEntity : IBaseCollectorEntity, IModifier
{
    IGeneratorUnitTargetSequence generatorUnitTargetSequence { get; }
    IGeneratorEntityData generatorEntityData { get; }
    IGeneratorData generatorData { get; }
    IGeneratorBalanceData generatorBalanceData { get; }
    IGeneratorEntitySavedData generatorEntitySavedData { get; }
    double costToAutomate { get; }
    bool CanAutomate();
    bool IsAutomated();
    bool MeetsAutomationUnlockRequirements();
    void Automate();
    bool CanIncrementGeneratorUnit(int value);
    void IncrementGeneratorUnit(int value);
}

public interface IGeneratorData : IBaseCollectorData;

public interface IGeneratorEntityData : IBaseCollectorEntityData
{
    string generatorDataId { get; }
    string unitTargetSequenceId { get; }
}

public interface IGeneratorBalanceData : IBaseCollectorBalanceData, IModifierDataCollection
{
    double costToAutomate { get; }
    string automateCurrencyId { get; }
    UpgradeableCurrencyRequirement[] upgradeableCurrencyAutomationRequirements { get; }
    double baseGeneratorUnitCost { get; }
    string generatorUnitCurrencyId { get; }
    double rampingCoefficient { get; }
}

public interface IGeneratorEntitySavedData : IBaseCollectorEntitySavedData
{
    int generatorUnit { get; }
    int generatorUnitTargetHit { get; }
    /// <summary>
    /// Takes the units to add, not the new total: 5 on top of 10 makes 15. The target hit below is
    /// set outright.
    /// </summary>
    void IncrementGeneratorUnit(int unitsToIncrease);
    void SetGeneratorUnitTargetHit(int targetHit);
    bool isAutomated { get; }
    void Automate();
    void Ascend();
}
