/*
 * Common life cycle of goals: activation, watching, progress and cleanup. Activate announces a
 * goal that has no stored target, and subclasses then watch entities and send their starting
 * progress. Progress is not written here: it leaves as an event, and the saved data is read again
 * afterwards to see whether the goal can be claimed. EventGoal adds the subscription for goals
 * that need a single event type.
 */
namespace Tivra;

/// <summary>
/// An objective that counts game events until its stored target is reached. The target is fixed at the first
/// activation; every change of progress travels as a player event, so that others see it.
/// </summary>
public abstract class Goal<TGoalData> : EntityController, IGoal where TGoalData : class, IGoalData
{
    protected readonly TGoalData _goalData;
    protected readonly IGoalSavedData _goalSavedData;
    protected readonly IEventManager _eventManager;
    protected readonly IEntityCache _entityCache;
    /// <summary>
    /// The entities with live subscriptions. Change it through Watch and Unwatch, since cleanup
    /// unsubscribes exactly what is listed here.
    /// </summary>
    protected readonly HashSet<IEntityController> _targets = [];

    protected Goal(TGoalData goalData, GoalParameters parameters) : base(parameters.instanceId)
    {
        _goalData = goalData;
        _goalSavedData = parameters.goalSavedData;
        _eventManager = parameters.eventManager;
        _entityCache = parameters.entityCache;
        // Written as a negation so that NaN is caught along with 0 and negative amounts; the goal
        // is still constructed.
        if (!(goalData.amount > 0))
        {
            ReportInvalidData("the amount from the goal data must be greater or equal 0");
        }
    }

    public override string staticDataId => _goalData.id;
    public virtual IGoalData goalData => _goalData;
    public virtual IGoalSavedData goalSavedData => _goalSavedData;
    public virtual double currentProgression => _goalSavedData.progression;
    public virtual double targetProgression => _goalData.amount;
    public virtual float normalizedProgress => _goalSavedData.normalizedProgress;
    public virtual bool canClaim => _goalSavedData.canClaim;

    protected abstract void SubscribeEventListener(IEntityController? target);

    protected abstract void UnsubscribeEventListener(IEntityController? target);

    public virtual void Activate()
    {
        // A resumed goal already has its target and is not announced again.
        if (!(_goalSavedData.targetProgression > 0))
        {
            var created = _eventManager.Get<CreateGoalPlayerEvent>();
            created.Initialize(this);
            _eventManager.Dispatch(created, this);
        }
        // Reads the saved data afresh, after the creation event has been dispatched.
        if (_goalSavedData.targetProgression == 0)
        {
            TivraLog.LogWarning($"Requirements for newly activated goal <b>{instanceId}</b> already satisfied");
        }
    }

    public virtual void Deactivate()
    {
        CleanupSubscriptions();
        // Resetting the saved data is what sets this apart from Cleanup, which drops the
        // subscriptions and leaves the progress alone.
        _goalSavedData.Reset();
    }

    public override void Cleanup(IEntityCache entityCache)
    {
        CleanupSubscriptions();
        base.Cleanup(entityCache);
    }

    protected virtual void CleanupSubscriptions()
    {
        // Calls UnsubscribeEventListener rather than Unwatch, which would change the set while it
        // is being enumerated.
        foreach (var target in _targets)
        {
            UnsubscribeEventListener(target);
        }
        _targets.Clear();
    }

    /// <summary>
    /// Adds to the progress, whereas SetProgressGoal states the new total; the event type carries
    /// the difference.
    /// </summary>
    protected virtual void ProgressGoal(double progression) => SendProgress<ProgressGoalPlayerEvent>(progression);

    protected virtual void SetProgressGoal(double progression) => SendProgress<SetGoalProgressPlayerEvent>(progression);

    protected void Watch(IEntityController target)
    {
        _targets.Add(target);
        SubscribeEventListener(target);
    }

    protected void Unwatch(IEntityController target)
    {
        _targets.Remove(target);
        UnsubscribeEventListener(target);
    }

    /// <summary>Watches the entities until one has reached the amount and answers the furthest; on a tie the earlier.</summary>
    protected TEntity? WatchFurthest<TEntity>(IEnumerable<TEntity> entities, Func<TEntity, int> reached)
        where TEntity : class, IEntityController
    {
        TEntity? furthest = null;
        foreach (var entity in entities)
        {
            if (furthest is null || reached(entity) > reached(furthest))
            {
                furthest = entity;
            }
            // Checked before watching, so an entity that has the amount gets no subscription. With
            // an amount of 10 and values 4, 12 and 20, the first is watched, the second is
            // returned and the third is never read.
            if (_goalData.amount <= reached(furthest))
            {
                break;
            }
            Watch(entity);
        }
        return furthest;
    }

    protected void ReportInvalidData(string message) =>
        TivraLog.LogException(new InvalidGoalDataException(this, message));

    private void SendProgress<TEvent>(double progression) where TEvent : ProgressGoalPlayerEvent
    {
        // Drops 0, negative values and NaN, so callers may pass signed changes or an empty start
        // without checking.
        if (!(progression > 0))
        {
            return;
        }
        var progressed = _eventManager.Get<TEvent>();
        progressed.Initialize(this, progression);
        _eventManager.Dispatch(progressed, this);
        // Relies on the dispatch having updated the saved data; a claimable goal needs no further
        // events.
        if (canClaim)
        {
            CleanupSubscriptions();
        }
    }
}

/// <summary>A goal that counts one kind of event of the entities it watches.</summary>
public abstract class EventGoal<TGoalData, TEvent>(TGoalData goalData, GoalParameters parameters)
    : Goal<TGoalData>(goalData, parameters)
    where TGoalData : class, IGoalData
    where TEvent : class, IEvent
{
    protected abstract void OnEvent(TEvent gameEvent);

    /// <summary>
    /// Subscribing and unsubscribing both pass OnEvent of this instance, which gives equal
    /// delegates, so the same listener is meant each time.
    /// </summary>
    protected override void SubscribeEventListener(IEntityController? target) =>
        _eventManager.Subscribe<TEvent>(OnEvent, target);

    protected override void UnsubscribeEventListener(IEntityController? target) =>
        _eventManager.Unsubscribe<TEvent>(OnEvent, target);
}
