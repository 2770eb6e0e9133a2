/*
 * Runs a producer that is bought, works through timed cycles and pays out, while subclasses supply
 * the purchase, the event types and the modifier tests. Initialize has to come first: it fills the
 * payout and duration caches, enters the first state and subscribes to modifier changes, and
 * Cleanup takes the last two back. In between, ChangeState moves among three state objects, and
 * CanBuy and CanCollect ask the current one what is allowed. Currency and saved data are not
 * changed here but by the player events that buying and collecting dispatch.
 */
namespace Tivra;

/// <summary>
/// Pays an amount of one currency at the end of every cycle. Payout and duration are kept and only worked out
/// again when the producer itself or a modifier of it changes.
/// </summary>
public abstract class BaseCollectorEntity(BaseCollectorEntityParameters parameters)
    : EntityController(parameters.instanceId), IBaseCollectorEntity
{
    protected ICharacter[] _characters = parameters.characters;
    protected IBaseCollectorEntityData _baseCollectorEntityData = parameters.baseCollectorEntityData;
    protected IBaseCollectorEntitySavedData _baseCollectorEntitySavedData = parameters.baseCollectorEntitySavedData;
    protected IBaseCollectorData _baseCollectorData = parameters.baseCollectorData;
    protected IBaseCollectorBalanceData _baseCollectorBalanceData = parameters.baseCollectorBalanceData;
    protected IEventManager _eventManager = parameters.eventManager;
    protected ICurrencyManager _currencyManager = parameters.currencyManager;
    protected IEconomy _economy = parameters.economy;
    protected ITimerService _timerService = parameters.timerService;
    /// <summary>
    /// Milliseconds per cycle, 0 until RefreshSpeed has run for the first time.
    /// </summary>
    protected long _durationCache;
    protected double _payoutCache;
    protected IGeneratorState? _generatorState;
    protected GeneratorStateType _generatorStateType;
    /// <summary>
    /// Built on first use and then kept, so a state stays the same object for the life of the
    /// entity and ChangeState can compare by reference.
    /// </summary>
    protected IGeneratorState[]? _allGeneratorStates;

    public override string staticDataId => _baseCollectorEntityData.id;
    public virtual IModifiableData modifiableData => _baseCollectorData;
    public virtual ICharacter[] characters => _characters;
    public virtual IBaseCollectorEntityData baseCollectorEntityData => _baseCollectorEntityData;
    public virtual IBaseCollectorEntitySavedData baseCollectorEntitySavedData => _baseCollectorEntitySavedData;
    public virtual IBaseCollectorData baseCollectorData => _baseCollectorData;
    public virtual IBaseCollectorBalanceData baseCollectorBalanceData => _baseCollectorBalanceData;
    public virtual long duration => _durationCache;
    public virtual double payout => _payoutCache;
    /// <summary>
    /// Meaningful only once Initialize has filled both caches; before that it is 0.0 / 0, which is
    /// NaN. A payout of 50 over 2000 ms gives 0.025.
    /// </summary>
    public virtual double payoutCurrencyPerMillisecond => _payoutCache / _durationCache;
    public virtual double costToBuy => _baseCollectorBalanceData.costToBuy;
    public virtual IGeneratorState? generatorState => _generatorState;
    public virtual GeneratorStateType generatorStateType => _generatorStateType;

    /// <summary>Indexed by <see cref="GeneratorStateType"/>.</summary>
    protected virtual IGeneratorState[] allGeneratorStates =>
        _allGeneratorStates ??= [new WaitToBuyState(), new ProduceState(this, _timerService), new WaitToCollectState()];

    public virtual void Initialize()
    {
        // The caches are filled before a state is entered, so the state finds a payout and a
        // duration already worked out. On a first call there is no state yet, and RefreshSpeed
        // skips the timer.
        RefreshPayout();
        RefreshSpeed();
        InitGeneratorState();
        _eventManager.Subscribe<ModifierIndexChangedEvent>(OnModifierIndexChanged);
    }

    public virtual void Cleanup()
    {
        _eventManager.Unsubscribe<ModifierIndexChangedEvent>(OnModifierIndexChanged);
        // Null stands for "no next state". Once the field is cleared, CanBuy and CanCollect report
        // the missing state and answer false until Initialize runs again.
        _generatorState?.Exit(null);
        _generatorState = null;
    }

    /// <summary>
    /// The two tests are independent, so one modifier can refresh the payout, the duration, both or
    /// neither.
    /// </summary>
    protected virtual void OnModifierIndexChanged(ModifierIndexChangedEvent gameEvent)
    {
        if (ModifierAffectsPay(gameEvent.modifier))
        {
            RefreshPayout();
        }
        if (ModifierAffectsSpeed(gameEvent.modifier))
        {
            RefreshSpeed();
        }
    }

    /// <summary>
    /// The state is asked first, then the unlock requirements, then the price, and the first
    /// failure ends the check. A null state does not match the pattern and counts as "no".
    /// </summary>
    public virtual bool CanBuy()
    {
        CheckToSendGeneratorStateNullException();
        return _generatorState is { canBuy: true } && MeetsBuyUnlockRequirements() && MeetsBuyCosts();
    }

    /// <summary>
    /// Reports the missing state but does not stop the caller, so callers still have to cope with
    /// null themselves, as the property patterns in CanBuy and CanCollect do.
    /// </summary>
    protected virtual void CheckToSendGeneratorStateNullException()
    {
        if (_generatorState is null)
        {
            TivraLog.LogException(new GeneratorException(
                $"BaseCollector with id {staticDataId} has a null GeneratorState. Call {nameof(Initialize)}() on the BaseCollector first."));
        }
    }

    protected virtual bool MeetsBuyCosts() => !IsBought() && CanAfford(_baseCollectorBalanceData.buyCurrencyId, costToBuy);

    public virtual bool MeetsBuyUnlockRequirements() =>
        !IsBought() && MeetsRequirements(_baseCollectorBalanceData.upgradeableCurrencyBuyRequirements);

    /// <summary>
    /// Holding exactly the price is enough: 100 against a cost of 100 passes, 99 does not.
    /// </summary>
    protected bool CanAfford(string currencyId, double cost) => _currencyManager.GetCurrencyAmount(currencyId) >= cost;

    /// <summary>
    /// All requirements must hold, and an empty array passes. A currency that comes back null or is
    /// not yet obtained fails, as does one below the level: with level 3 required, 2 fails and 3
    /// passes.
    /// </summary>
    protected bool MeetsRequirements(UpgradeableCurrencyRequirement[] requirements)
    {
        foreach (var requirement in requirements)
        {
            if (_currencyManager.GetCurrency<IUpgradeableCurrency>(requirement.upgradeableCurrencyId) is not { obtained: true } card
                || card.level < requirement.upgradeableCurrencyLevel)
            {
                return false;
            }
        }
        return true;
    }

    public abstract void Buy();

    public virtual bool IsBought() => _baseCollectorEntitySavedData.isPurchased;

    public virtual bool CanCollect()
    {
        CheckToSendGeneratorStateNullException();
        return _generatorState is { canCollect: true };
    }

    /// <summary>
    /// Sends the collection event, whose Apply makes the payment, and leaves the state as it is;
    /// CollectorEntity moves on to Produce in its own override. False means the state did not allow
    /// it and nothing was sent.
    /// </summary>
    public virtual bool Collect(long count)
    {
        if (!CanCollect())
        {
            return false;
        }
        SendCollectionEvent(count);
        return true;
    }

    /// <summary>
    /// The notice goes out after the new state was entered: a cycle that is over on entry moves on,
    /// and tells so, before this change is told.
    /// </summary>
    public virtual void ChangeState(GeneratorStateType stateType)
    {
        var target = allGeneratorStates[(int)stateType];
        // Asking for the state already held does nothing: no Exit, no Enter and no event.
        if (ReferenceEquals(target, _generatorState))
        {
            return;
        }
        var (previous, previousType) = (_generatorState, _generatorStateType);
        previous?.Exit(target);
        // Both fields are set before Enter, because Enter may call ChangeState again and that call
        // must see the target as the current state. The old pair lives in locals, so the event
        // below still reports the right change after such a nested call.
        _generatorStateType = stateType;
        _generatorState = target;
        target.Enter(previous);
        SendStateChangedEvent(previousType, stateType);
    }

    protected virtual void RefreshCache()
    {
        RefreshPayout();
        RefreshSpeed();
    }

    /// <summary>
    /// The cache is overwritten before the event goes out, since SendPayoutChanged reads the
    /// current payout from the field. A change from 10 to 15 reports both numbers; an equal result
    /// reports nothing.
    /// </summary>
    protected virtual void RefreshPayout()
    {
        var previous = _payoutCache;
        _payoutCache = _economy.GetPayout(this, true);
        if (_payoutCache != previous)
        {
            SendPayoutChangedEvent(previous);
        }
    }

    protected virtual void RefreshSpeed()
    {
        var previous = _durationCache;
        _durationCache = _economy.GetDuration(this, true);
        // The current state is told on every refresh, even if the duration came out the same, and
        // before listeners hear of the new speed.
        _generatorState?.RefreshTimer();
        if (_durationCache != previous)
        {
            SendSpeedChangedEvent(previous);
        }
    }

    /// <summary>
    /// Unlike ChangeState this sends no state change event; CollectorEntity announces the outcome
    /// with its initialized event instead.
    /// </summary>
    protected virtual void InitGeneratorState()
    {
        var previous = _generatorState;
        _generatorStateType = GetInitialState();
        _generatorState = allGeneratorStates[(int)_generatorStateType];
        _generatorState.Enter(previous);
    }

    /// <summary>
    /// Decided from the purchase flag alone, so a producer that was waiting to be collected when
    /// last saved also starts again in Produce.
    /// </summary>
    protected virtual GeneratorStateType GetInitialState() =>
        IsBought() ? GeneratorStateType.Produce : GeneratorStateType.WaitToBuy;

    /// <summary>
    /// An entry counts if its category is a T and it aims at all producers or at this one's
    /// modifiableId. The first such entry ends the search, and an empty collection gives false.
    /// </summary>
    protected virtual bool ModifierAffectsCategoryType<T>(IModifier modifier) where T : IModifierCategoryData
    {
        var id = modifiableData.modifiableId;
        foreach (var data in modifier.modifierDataCollection.modifierDatas)
        {
            if (data.modifierCategoryData is T && (data.affectAll || data.modifiableId == id))
            {
                return true;
            }
        }
        return false;
    }

    protected void SendInitialized<T>() where T : BaseCollectorInitializedEvent
    {
        var initialized = _eventManager.Get<T>();
        initialized.entity = this;
        // Read when the event is sent: if entering the first state already led to another,
        // listeners get the later one.
        initialized.currentState = _generatorStateType;
        _eventManager.Dispatch(initialized, this);
    }

    protected void SendStateChanged<T>(GeneratorStateType previousStateType, GeneratorStateType nextStateType)
        where T : BaseCollectorStateChangedEvent
    {
        var changed = _eventManager.Get<T>();
        changed.entity = this;
        changed.previousState = previousStateType;
        changed.currentState = nextStateType;
        _eventManager.Dispatch(changed, this);
    }

    protected void SendPayoutChanged<T>(double previousPayout) where T : BaseCollectorPayoutChangedEvent
    {
        var changed = _eventManager.Get<T>();
        changed.entity = this;
        changed.previousPayout = previousPayout;
        changed.currentPayout = _payoutCache;
        _eventManager.Dispatch(changed, this);
    }

    protected void SendSpeedChanged<T>(long previousSpeed) where T : BaseCollectorSpeedChangedEvent
    {
        var changed = _eventManager.Get<T>();
        changed.entity = this;
        changed.previousSpeed = previousSpeed;
        changed.currentSpeed = _durationCache;
        _eventManager.Dispatch(changed, this);
    }

    /// <summary>
    /// The payment is not made here but in the event's Apply, from the producer and count that
    /// Initialize stores in it.
    /// </summary>
    protected void SendCollection<T>(long count) where T : CollectFromBaseCollectorPlayerEvent
    {
        var collect = _eventManager.Get<T>();
        collect.Initialize(this, count);
        _eventManager.Dispatch(collect, this);
    }

    protected abstract void SendStateChangedEvent(GeneratorStateType previousStateType, GeneratorStateType nextStateType);
    protected abstract void SendCollectionEvent(long count);
    protected abstract void SendPayoutChangedEvent(double previousPayout);
    protected abstract void SendSpeedChangedEvent(long previousSpeed);
    protected abstract bool ModifierAffectsPay(IModifier modifier);
    protected abstract bool ModifierAffectsSpeed(IModifier modifier);
}
