/*
 * Registers a factory for each event type listed here, so that IEventManager.Get can hand out
 * events of that type to be filled and dispatched. The events that change the player's state come
 * first, and many of their constructors take services or the user's record; the notifications
 * after them take nothing. BindEvents has to run before the first Get of these types, and
 * UnbindEvents resets the pools. A derived root that overrides BindEvents to add its own types
 * must still call the base method, or the types below get no pool from it.
 */
namespace Tivra;

public partial class Context
{
    /// <summary>A factory reads the services when it runs, so a derived root may still exchange them.</summary>
    protected virtual void BindEvents()
    {
        // The type argument is inferred from what the lambda returns, so the pool belongs to this
        // concrete class and not to an interface it implements. Get must therefore name the
        // concrete class, and a new event class needs a line of its own here.
        _eventPools.AddEventToPool(() => new AscensionCompletePlayerEvent(_rewardManager, _currencyManager, _eventManager));
        _eventPools.AddEventToPool(() => new AdvanceStagePlayerEvent());
        _eventPools.AddEventToPool(() => new AutomateGeneratorPlayerEvent(_currencyManager));
        _eventPools.AddEventToPool(() => new NewContentPlayerEvent(_currencyManager));
        _eventPools.AddEventToPool(() => new NewStagePlayerEvent(_currencyManager));
        _eventPools.AddEventToPool(() => new BuyGeneratorPlayerEvent(_currencyManager, _timerService));
        _eventPools.AddEventToPool(() => new BuyCollectorPlayerEvent(_currencyManager, _timerService));
        // Takes the same three services, in the same order, as the events for ascension, timer
        // trunks and event rewards.
        _eventPools.AddEventToPool(() => new ClaimGoalPlayerEvent(_rewardManager, _currencyManager, _eventManager));
        _eventPools.AddEventToPool(() => new CollectFromGeneratorPlayerEvent(_currencyManager, _timerService));
        _eventPools.AddEventToPool(() => new CollectFromCollectorPlayerEvent(_currencyManager, _timerService));
        _eventPools.AddEventToPool(() => new CreateGoalPlayerEvent());
        // Besides the currency, reward and event services this one takes the economy, which no
        // other event here needs.
        _eventPools.AddEventToPool(() => new IncrementGeneratorUnitPlayerEvent(_currencyManager, _economy, _rewardManager, _eventManager));
        // The lambda reads the field each time it runs, but the event made is handed the object
        // found there at that moment. If the field is later given another record, only events made
        // afterwards receive it; the same holds for the services.
        _eventPools.AddEventToPool(() => new NewUserPlayerEvent(_userSavedData));
        _eventPools.AddEventToPool(() => new SetContentPlayerEvent(_userSavedData));
        _eventPools.AddEventToPool(() => new ClearContentPlayerEvent(_userSavedData));
        _eventPools.AddEventToPool(() => new UpgradeCurrencyPlayerEvent(_currencyManager));
        _eventPools.AddEventToPool(() => new ToggleBoostPlayerEvent());
        // Needs the clock, which the plain toggle above does without.
        _eventPools.AddEventToPool(() => new ToggleTimedBoostPlayerEvent(_timerService));
        _eventPools.AddEventToPool(() => new MakeExchangePlayerEvent(_currencyManager));
        _eventPools.AddEventToPool(() => new ToggleAvailablePlayerEvent());
        _eventPools.AddEventToPool(() => new OpenTimerTrunkPlayerEvent(_rewardManager, _currencyManager, _eventManager));
        _eventPools.AddEventToPool(() => new SetGoalProgressPlayerEvent());
        _eventPools.AddEventToPool(() => new ProgressGoalPlayerEvent());
        _eventPools.AddEventToPool(() => new LogLastActiveTimePlayerEvent());
        _eventPools.AddEventToPool(() => new TimerTrunkInitializePlayerEvent(_timerService));
        _eventPools.AddEventToPool(() => new MilestoneCompletedPlayerEvent());
        _eventPools.AddEventToPool(() => new ClaimEventRewardsPlayerEvent(_rewardManager, _currencyManager, _eventManager));
        // From here to the end the factories read no field of the context, so exchanging a service
        // does not affect them.
        _eventPools.AddEventToPool(() => new EntityAddedEvent());
        _eventPools.AddEventToPool(() => new EntityRemovedEvent());
        _eventPools.AddEventToPool(() => new StageSelectedEvent());
        _eventPools.AddEventToPool(() => new CollectorStateChangedEvent());
        _eventPools.AddEventToPool(() => new CollectorInitializedEvent());
        _eventPools.AddEventToPool(() => new CollectorPayoutChangedEvent());
        _eventPools.AddEventToPool(() => new CollectorSpeedChangedEvent());
        _eventPools.AddEventToPool(() => new CurrencyChangedEvent());
        _eventPools.AddEventToPool(() => new CurrencyObtainedEvent());
        // A generator is a collector too, yet it has four event classes of its own that match the
        // collector's. Each class needs its own pool; under which types an event is delivered is
        // decided by its dispatchAs, not here.
        _eventPools.AddEventToPool(() => new GeneratorStateChangedEvent());
        _eventPools.AddEventToPool(() => new GeneratorInitializedEvent());
        _eventPools.AddEventToPool(() => new GeneratorPayoutChangedEvent());
        _eventPools.AddEventToPool(() => new GeneratorSpeedChangedEvent());
        _eventPools.AddEventToPool(() => new ModifierRegisteredEvent());
        _eventPools.AddEventToPool(() => new ModifierUnregisteredEvent());
        _eventPools.AddEventToPool(() => new ModifierIndexChangedEvent());
        _eventPools.AddEventToPool(() => new GeneratorUnitTargetHitEvent());
        _eventPools.AddEventToPool(() => new AscensionAvailableEvent());
        _eventPools.AddEventToPool(() => new AscensionStartEvent());
        _eventPools.AddEventToPool(() => new ContentInitializedEvent());
        _eventPools.AddEventToPool(() => new StageInitializedEvent());
        _eventPools.AddEventToPool(() => new StaticDataAddedEvent());
        _eventPools.AddEventToPool(() => new TimerTrunkAvailableEvent());
        _eventPools.AddEventToPool(() => new PreSerializationEvent());
        _eventPools.AddEventToPool(() => new PostSerializationEvent());
        _eventPools.AddEventToPool(() => new OfflineProgressEvent());
        _eventPools.AddEventToPool(() => new TimerTrunkStartEvent());
        _eventPools.AddEventToPool(() => new RewardGrantedEvent());
        _eventPools.AddEventToPool(() => new MilestoneProgressEvent());
        _eventPools.AddEventToPool(() => new PreClearContentEvent());
        _eventPools.AddEventToPool(() => new EventStartedEvent());
        _eventPools.AddEventToPool(() => new EventEndedEvent());
        _eventPools.AddEventToPool(() => new OfflineProgressEndEvent());
        _eventPools.AddEventToPool(() => new TivraInitializedEvent());
    }

    /// <summary>
    /// Names no event type, so pools that a derived root added are covered by the same call.
    /// </summary>
    protected virtual void UnbindEvents() => _eventPools.ResetPools();
}
