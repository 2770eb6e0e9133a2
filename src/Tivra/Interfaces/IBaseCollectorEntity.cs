/*
 * Contracts for producers, with fixed definition, balance figures and saved progress kept in
 * separate interfaces. The entity brings these together and adds the current values and the
 * actions. Its phase is an IGeneratorState object, with GeneratorStateType as the name for it that
 * ChangeState accepts.
 */
namespace Tivra;

/// <summary>Anything that produces in cycles: a generator or a collector.</summary>
public interface IBaseCollectorEntity : IEntityController, IModifiable
{
    ICharacter[] characters { get; }
    IBaseCollectorEntityData baseCollectorEntityData { get; }
    IBaseCollectorData baseCollectorData { get; }
    IBaseCollectorBalanceData baseCollectorBalanceData { get; }
    IBaseCollectorEntitySavedData baseCollectorEntitySavedData { get; }
    /// <summary>None before <see cref="Initialize"/> and after <see cref="Cleanup()"/>.</summary>
    IGeneratorState? generatorState { get; }
    GeneratorStateType generatorStateType { get; }
    long duration { get; }
    double payout { get; }
    double payoutCurrencyPerMillisecond { get; }
    double costToBuy { get; }
    void Initialize();
    void Cleanup();
    bool CanBuy();
    bool MeetsBuyUnlockRequirements();
    void Buy();
    bool IsBought();
    bool CanCollect();
    /// <summary>True when a collection was made.</summary>
    bool Collect(long count);
    void ChangeState(GeneratorStateType stateType);
}

/// <summary>
/// Characters are named by id here, while the entity exposes them as objects.
/// </summary>
public interface IBaseCollectorData : IModifiableData, IStaticData
{
    string[] associatedCharacterIds { get; }
    string[] associatedUpgradeableCurrencyIds { get; }
}

/// <summary>
/// The base figures are kept apart from the entity's own payout and duration, which IEconomy can
/// work out with or without modifiers.
/// </summary>
public interface IBaseCollectorBalanceData : IStaticData
{
    double costToBuy { get; }
    string buyCurrencyId { get; }
    UpgradeableCurrencyRequirement[] upgradeableCurrencyBuyRequirements { get; }
    double basePayout { get; }
    string payoutCurrencyId { get; }
    long baseDuration { get; }
}

/// <summary>
/// Links a definition and a balance by id, so either can be exchanged without touching the other.
/// </summary>
public interface IBaseCollectorEntityData : IEntityData, ISavedDataProvider
{
    string baseCollectorDataId { get; }
    string balanceDataId { get; }
}

/// <summary>
/// The properties have no setters; through this interface, progress changes by Buy and
/// BeginProduction.
/// </summary>
public interface IBaseCollectorEntitySavedData : ISavedData
{
    bool isPurchased { get; }
    void Buy(int unitsToIncrease);
    long timeStarted { get; }
    void BeginProduction(long timestamp);
}

/// <summary>
/// The numbers are written out, so reordering the members does not change their values.
/// </summary>
public enum GeneratorStateType
{
    WaitToBuy = 0,
    Produce = 1,
    WaitToCollect = 2,
    AutoCollect = 3,
}

public interface IGeneratorState
{
    bool canBuy { get; }
    bool canIncrementGeneratorUnit { get; }
    bool canCollect { get; }
    bool canAutomate { get; }
    /// <summary>The part of the current cycle that is done, 0 to 1.</summary>
    float progress { get; }
    /// <summary>
    /// The previous state may be null, since an entity has no state before it is initialized.
    /// </summary>
    void Enter(IGeneratorState? previousState);
    /// <summary>
    /// The next state may be null, since no state remains after cleanup.
    /// </summary>
    void Exit(IGeneratorState? nextState);
    void RefreshTimer();
}
