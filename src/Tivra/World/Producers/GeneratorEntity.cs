/*
 * Runs one generator by checking whether a purchase, more units or automation are allowed, and
 * leaving the change of the saved record to player events. Buy, IncrementGeneratorUnit and
 * Automate each test first, dispatch their event, and then react to what it wrote in the record.
 * The number of unit targets hit, kept in that record, also decides whether the generator applies
 * as a modifier and with which entry of its balance data. An automated generator starts in
 * AutoCollect and returns there after collecting, while others go back to Produce.
 */
namespace Tivra;

/// <summary>
/// Bought once, then grown unit by unit and automated. With every unit target it passes it becomes a stronger
/// modifier, of itself or of others.
/// </summary>
public class GeneratorEntity(GeneratorEntityParameters parameters) : BaseCollectorEntity(parameters), IGeneratorEntity
{
    /// <summary>
    /// C# runs these initialisers before the base constructor, so the overrides below find them set
    /// whenever they are called. The data fields refer to the same objects as the common properties
    /// of the parameters, seen through the generator's own types.
    /// </summary>
    protected IGeneratorUnitTargetSequence _generatorUnitTargetSequence = parameters.generatorUnitTargetSequence;
    protected IGeneratorEntityData _generatorEntityData = parameters.generatorEntityData;
    protected IGeneratorBalanceData _generatorBalanceData = parameters.generatorBalanceData;
    protected IGeneratorData _generatorData = parameters.generatorData;
    protected IGeneratorEntitySavedData _generatorEntitySavedData = parameters.generatorEntitySavedData;

    public virtual IGeneratorUnitTargetSequence generatorUnitTargetSequence => _generatorUnitTargetSequence;
    public virtual IGeneratorEntityData generatorEntityData => _generatorEntityData;
    public virtual IGeneratorBalanceData generatorBalanceData => _generatorBalanceData;
    public virtual IGeneratorData generatorData => _generatorData;
    public virtual IGeneratorEntitySavedData generatorEntitySavedData => _generatorEntitySavedData;
    public virtual double costToAutomate => _generatorBalanceData.costToAutomate;

    public virtual string modifierId => _generatorEntityData.id;
    public virtual bool canBeApplied => _generatorEntitySavedData.generatorUnitTargetHit > 0;
    /// <summary>
    /// Turns the count of targets hit into a zero-based index, so 3 targets hit give entry 2. With
    /// none hit it is -1, which is why canBeApplied has to be checked first.
    /// </summary>
    public virtual int modifierDataIndex => _generatorEntitySavedData.generatorUnitTargetHit - 1;
    public virtual IModifierDataCollection modifierDataCollection => _generatorBalanceData;

    /// <summary>
    /// Kept after the first read, because a TimedState tells by reference whether it is the current
    /// one, and fresh instances on every read could fail that test.
    /// </summary>
    protected override IGeneratorState[] allGeneratorStates =>
        _allGeneratorStates ??= [.. base.allGeneratorStates, new AutoCollectState(this, _timerService)];

    public override void Initialize()
    {
        base.Initialize();
        SendInitialized<GeneratorInitializedEvent>();
    }

    /// <summary>
    /// The automated flag comes from the saved record, so a generator automated in an earlier
    /// session goes on collecting by itself.
    /// </summary>
    protected override GeneratorStateType GetInitialState() =>
        IsAutomated() ? GeneratorStateType.AutoCollect : base.GetInitialState();

    public override void Buy()
    {
        if (!CanBuy())
        {
            return;
        }
        // Read before the dispatch, because the event raises the count in the record.
        // GeneratorUnitChanged compares this value with the one read afterwards.
        var startingIndex = _generatorEntitySavedData.generatorUnitTargetHit;
        var buy = _eventManager.Get<BuyGeneratorPlayerEvent>();
        buy.Initialize(this);
        _eventManager.Dispatch(buy, this);
        GeneratorUnitChanged(_generatorEntitySavedData.generatorUnitTargetHit, startingIndex);
        RefreshCache();
        ChangeState(GeneratorStateType.Produce);
    }

    /// <summary>Every producer hears of a passed target, this one included, and takes the new amounts over.</summary>
    protected virtual void GeneratorUnitChanged(int finalUnitTargetIndex, int startingUnitTargetIndex)
    {
        // Equal counts mean that no target was passed, so only this generator's own payout is
        // refreshed. Going from 1 to 3 sends a single event that covers both targets.
        if (finalUnitTargetIndex == startingUnitTargetIndex)
        {
            RefreshPayout();
            return;
        }
        var targetHit = _eventManager.Get<GeneratorUnitTargetHitEvent>();
        targetHit.modifier = this;
        targetHit.generatorEntity = this;
        targetHit.previousIndex = startingUnitTargetIndex;
        targetHit.newIndex = finalUnitTargetIndex;
        _eventManager.Dispatch(targetHit, this);
    }

    public virtual bool CanIncrementGeneratorUnit(int value)
    {
        CheckToSendGeneratorStateNullException();
        if (value < 1)
        {
            TivraLog.LogWarning(new InvalidGeneratorUnitException("Cannot increment generatorUnit by invalid value."));
            return false;
        }
        // The pattern is also false for a null state, so no units can be added before a state is
        // set. The cost is asked with the same arguments as in IncrementGeneratorUnitPlayerEvent,
        // which keeps the amount checked equal to the amount paid.
        return _generatorState is { canIncrementGeneratorUnit: true }
            && CanAfford(_generatorBalanceData.generatorUnitCurrencyId, _economy.GetIncrementGeneratorUnitCost(value, this, true));
    }

    public virtual void IncrementGeneratorUnit(int value)
    {
        // Tested here as well as in CanIncrementGeneratorUnit, so that acting on 0 or fewer units
        // is logged as an exception, while only asking about it is logged as a warning.
        if (value < 1)
        {
            TivraLog.LogException(new InvalidGeneratorUnitException("Attempting to increment generatorUnit by invalid value."));
            return;
        }
        if (!CanIncrementGeneratorUnit(value))
        {
            return;
        }
        var startingIndex = _generatorEntitySavedData.generatorUnitTargetHit;
        var increment = _eventManager.Get<IncrementGeneratorUnitPlayerEvent>();
        increment.Initialize(this, value);
        _eventManager.Dispatch(increment, this);
        GeneratorUnitChanged(_generatorEntitySavedData.generatorUnitTargetHit, startingIndex);
        RefreshCache();
    }

    public override bool Collect(long count)
    {
        // A refusal by the base class leaves the state alone, so a cycle that is still running is
        // not restarted.
        if (!base.Collect(count))
        {
            return false;
        }
        ChangeState(IsAutomated() ? GeneratorStateType.AutoCollect : GeneratorStateType.Produce);
        return true;
    }

    public virtual bool CanAutomate()
    {
        CheckToSendGeneratorStateNullException();
        // Both Meets tests are false once the generator is automated, so a second call to Automate
        // stops here and pays nothing.
        return _generatorState is { canAutomate: true } && MeetsAutomationUnlockRequirements() && MeetsAutomationCosts();
    }

    public virtual bool IsAutomated() => _generatorEntitySavedData.isAutomated;

    public virtual bool MeetsAutomationUnlockRequirements() =>
        !IsAutomated() && MeetsRequirements(_generatorBalanceData.upgradeableCurrencyAutomationRequirements);

    protected virtual bool MeetsAutomationCosts() =>
        !IsAutomated() && CanAfford(_generatorBalanceData.automateCurrencyId, costToAutomate);

    public virtual void Automate()
    {
        if (!CanAutomate())
        {
            return;
        }
        var automate = _eventManager.Get<AutomateGeneratorPlayerEvent>();
        automate.Initialize(this);
        _eventManager.Dispatch(automate, this);
        // Takes in what may be waiting from the manual cycle. If that works, Collect has already
        // moved to AutoCollect, since the event has set the flag; the next line covers the case
        // where it returns false.
        Collect(1);
        ChangeState(GeneratorStateType.AutoCollect);
    }

    public override void Cleanup(IEntityCache entityCache)
    {
        _generatorUnitTargetSequence.Cleanup(entityCache);
        base.Cleanup(entityCache);
    }

    protected override void SendStateChangedEvent(GeneratorStateType previousStateType, GeneratorStateType nextStateType) =>
        SendStateChanged<GeneratorStateChangedEvent>(previousStateType, nextStateType);

    protected override void SendCollectionEvent(long count) => SendCollection<CollectFromGeneratorPlayerEvent>(count);

    protected override void SendPayoutChangedEvent(double previousPayout) =>
        SendPayoutChanged<GeneratorPayoutChangedEvent>(previousPayout);

    protected override void SendSpeedChangedEvent(long previousSpeed) =>
        SendSpeedChanged<GeneratorSpeedChangedEvent>(previousSpeed);

    protected override bool ModifierAffectsPay(IModifier modifier) =>
        ModifierAffectsCategoryType<GeneratorPayoutModifierCategoryData>(modifier);

    protected override bool ModifierAffectsSpeed(IModifier modifier) =>
        ModifierAffectsCategoryType<GeneratorSpeedModifierCategoryData>(modifier);
}
