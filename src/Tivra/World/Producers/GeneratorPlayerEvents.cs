/*
 * Carries out what a player does to a generator: the events take the currency and change the saved
 * record. A sender gets an event from the pool, calls Initialize and dispatches it, and Apply then
 * does the work. Whether the action is allowed and affordable is decided beforehand in
 * GeneratorEntity, not here. RecordTargetsPassed brings the stored number of targets hit into line
 * with the units owned.
 */
namespace Tivra;

public class AutomateGeneratorPlayerEvent(ICurrencyManager currencyManager) : PlayerStateEvent(typeof(AutomateGeneratorPlayerEvent))
{
    protected ICurrencyManager _currencyManager = currencyManager;
    protected IGeneratorEntity _generatorEntity = null!;

    public virtual IGeneratorEntity generatorEntity => _generatorEntity;

    public virtual void Initialize(IGeneratorEntity generatorEntity) => _generatorEntity = generatorEntity;

    public override void Apply()
    {
        _currencyManager.RemoveCurrencyAmount(generatorEntity.generatorBalanceData.automateCurrencyId, generatorEntity.costToAutomate);
        generatorEntity.generatorEntitySavedData.Automate();
    }

    public override void OnReturnToPool() => _generatorEntity = null!;
}

/// <summary>Pays for more units and grants the rewards of the targets they pass, before any handler hears of it.</summary>
public class IncrementGeneratorUnitPlayerEvent(
    ICurrencyManager currencyManager, IEconomy economy, IRewardManager rewardManager, IEventManager eventManager)
    : GrantRewardPlayerEvent(rewardManager, currencyManager, eventManager, typeof(IncrementGeneratorUnitPlayerEvent))
{
    protected IEconomy _economy = economy;
    protected IGeneratorEntity _generatorEntity = null!;
    protected int _value;
    protected int _startingUnitTargetIndex;
    protected int _finalUnitTargetIndex;

    public virtual IGeneratorEntity generatorEntity => _generatorEntity;
    public virtual int value => _value;
    public virtual int startingUnitTargetIndex => _startingUnitTargetIndex;
    public virtual int finalUnitTargetIndex => _finalUnitTargetIndex;

    public virtual void Initialize(IGeneratorEntity generatorEntity, int value)
    {
        _generatorEntity = generatorEntity;
        _value = value;
    }

    public override void Apply()
    {
        // Paid before the units are added, because the cost is worked out from the generator
        // itself and must match the one that was checked. The starting index likewise has to be
        // read before the new targets are recorded.
        PayForIncrement();
        _startingUnitTargetIndex = generatorEntity.generatorEntitySavedData.generatorUnitTargetHit;
        generatorEntity.generatorEntitySavedData.IncrementGeneratorUnit(value);
        _finalUnitTargetIndex = generatorEntity.RecordTargetsPassed();
        CheckGeneratorUnitTargetHit();
    }

    protected virtual void PayForIncrement() => _currencyManager.RemoveCurrencyAmount(
        generatorEntity.generatorBalanceData.generatorUnitCurrencyId,
        _economy.GetIncrementGeneratorUnitCost(value, generatorEntity, true));

    protected virtual void CheckGeneratorUnitTargetHit()
    {
        if (finalUnitTargetIndex > startingUnitTargetIndex)
        {
            // The range leaves out its end, and an index counts targets passed. Going from 1 to 3
            // therefore picks positions 1 and 2, the second and third targets, and the first is
            // not rewarded again.
            var passed = generatorEntity.generatorUnitTargetSequence.generatorUnitTargets[startingUnitTargetIndex..finalUnitTargetIndex];
            GrantRewards(Array.ConvertAll(passed, target => target.rewardId), NewSeed());
        }
    }

    public override void OnReturnToPool()
    {
        base.OnReturnToPool();
        _generatorEntity = null!;
        // Cleared so that the next use does not show the indexes of this one before Apply has run.
        _value = _startingUnitTargetIndex = _finalUnitTargetIndex = 0;
    }
}

internal static class UnitTargetRecording
{
    /// <summary>Notes the targets that the units owned now have passed, and answers their number. It never goes down.</summary>
    public static int RecordTargetsPassed(this IGeneratorEntity generator)
    {
        var savedData = generator.generatorEntitySavedData;
        var passed = generator.generatorUnitTargetSequence.GetGeneratorUnitTargetIndex(savedData.generatorUnit);
        // If 3 is stored but the sequence now gives only 2, the record stays at 3 and 2 is
        // returned. The caller then sees a final index below the starting one and grants nothing.
        if (savedData.generatorUnitTargetHit < passed)
        {
            savedData.SetGeneratorUnitTargetHit(passed);
        }
        return passed;
    }
}
