/*
 * Runs a chest's countdown from a saved start time, so that it can go on after the trunk is built
 * again. Initialize resumes or restarts the countdown and puts the trunk on the timer service,
 * whose OnTimerEnded call is passed on as a TimerTrunkAvailableEvent. Claiming dispatches the
 * event that pays and then starts the next countdown. Cleanup and the clearing of content both
 * take the trunk off the timer and the event manager.
 */
namespace Tivra;

/// <summary>A chest that can be opened when its countdown has run out, and then counts down again.</summary>
public class TimerTrunk : EntityController, ITimedReward, ITimerListener
{
    protected readonly ITimerService _timerService;
    protected readonly IEventManager _eventManager;
    protected readonly TimerTrunkData _timerTrunkData;
    protected readonly TimerTrunkSavedData _timerTrunkSavedData;
    protected ITimerSubscription _timerSubscription;
    protected long _targetDuration;

    public TimerTrunk(TimerTrunkParameters parameters) : base(parameters.instanceId)
    {
        _timerService = parameters.timerService;
        _eventManager = parameters.eventManager;
        _timerTrunkData = parameters.timedRewardData;
        _timerTrunkSavedData = parameters.timedRewardSavedData;
        // NextDuration reads the definition and the record, so both must be assigned before this
        // line.
        _targetDuration = NextDuration;
        // Not on the clock yet, but the time that is left can be shown.
        _timerSubscription = new TimerSubscription(_targetDuration, _timerTrunkSavedData.timeStarted, false);
        _eventManager.Subscribe<ClearContentPlayerEvent>(OnClearContent);
    }

    public override string staticDataId => _timerTrunkData.id;
    public virtual ITimerSubscription timerSubscription => _timerSubscription;
    public virtual ITimedRewardData timedRewardData => _timerTrunkData;
    public virtual ITimedRewardSavedData timedRewardSavedData => _timerTrunkSavedData;
    public virtual long targetDuration => _targetDuration;
    /// <summary>
    /// Falls below zero once the end has passed: an end at 6000 and a clock at 7000 give -1000.
    /// </summary>
    public virtual long durationRemaining => _timerSubscription.endTimestamp - _timerService.timestamp;

    /// <summary>
    /// With 30000 of 120000 milliseconds left the result is 1 - 0.25 = 0.75. An overdue countdown
    /// stays at 1.
    /// </summary>
    public virtual float progressPercentage =>
        durationRemaining <= 0 ? 1f : 1f - (float)durationRemaining / _timerSubscription.duration;

    private long NextDuration => _timerTrunkSavedData.neverClaimed ? _timerTrunkData.initialDuration : _timerTrunkData.duration;

    public virtual void Initialize()
    {
        // A stored start of zero means that no countdown was begun, and one later than the present
        // would stretch the wait beyond its duration. Both cases begin anew.
        if (_timerTrunkSavedData.timeStarted > 0 && _timerTrunkSavedData.timeStarted <= _timerService.presentTimestamp)
        {
            // Keeps the stored start, so the time that has passed since then counts.
            Start(NextDuration);
        }
        else
        {
            Restart(NextDuration);
        }
    }

    /// <summary>
    /// Left empty because progressPercentage is worked out from the clock whenever it is read.
    /// </summary>
    public virtual void UpdateProgression(float progression) { }

    public virtual void OnTimerEnded(long count)
    {
        var available = _eventManager.Get<TimerTrunkAvailableEvent>();
        available.timedReward = this;
        _eventManager.Dispatch(available, this);
    }

    /// <summary>
    /// Without the first test a record that was never started would look long overdue, as its start
    /// is zero.
    /// </summary>
    public virtual bool CanClaim() => _timerTrunkSavedData.timeStarted > 0 && durationRemaining <= 0;

    public virtual void Claim()
    {
        if (CanClaim())
        {
            ForceClaim();
        }
    }

    /// <summary>Opens it whether or not its countdown has run out.</summary>
    public virtual void ForceClaim()
    {
        var opened = _eventManager.Get<OpenTimerTrunkPlayerEvent>();
        opened.Initialize(this);
        _eventManager.Dispatch(opened, this);
        // Passes the regular duration directly and not NextDuration, so the choice does not depend
        // on the opening having been recorded yet.
        Restart(_timerTrunkData.duration);
    }

    public override void Cleanup(IEntityCache entityCache)
    {
        Release();
        base.Cleanup(entityCache);
    }

    // The next content makes a trunk of its own for the same record.
    protected virtual void OnClearContent(ClearContentPlayerEvent playerEvent) => Release();

    protected virtual void Start(long duration)
    {
        _targetDuration = duration;
        var started = _eventManager.Get<TimerTrunkStartEvent>();
        started.timedReward = this;
        _eventManager.Dispatch(started, this);
        SubscribeTimer();
    }

    protected virtual void Restart(long duration)
    {
        // Takes the trunk off the timer before its start time changes; Start puts it back with a
        // new subscription.
        UnsubscribeTimer();
        // Has to come before Start, because SubscribeTimer reads the start time from the record
        // that this event updates.
        InitializeTimeStamp();
        Start(duration);
    }

    protected virtual void InitializeTimeStamp()
    {
        var initialized = _eventManager.Get<TimerTrunkInitializePlayerEvent>();
        initialized.Initialize(this);
        _eventManager.Dispatch(initialized, this);
    }

    protected virtual void SubscribeTimer()
    {
        _timerSubscription = new TimerSubscription(_targetDuration, _timerTrunkSavedData.timeStarted, false);
        _timerService.Subscribe(this);
    }

    protected virtual void UnsubscribeTimer() => _timerService.Unsubscribe(this);

    /// <summary>
    /// Reached from Cleanup as well as from OnClearContent, so it can run twice for one trunk.
    /// </summary>
    private void Release()
    {
        UnsubscribeTimer();
        _eventManager.Unsubscribe<ClearContentPlayerEvent>(OnClearContent);
    }
}

public class TimerTrunkParameters
{
    public required string instanceId { get; set; }
    public required ITimerService timerService { get; set; }
    public required IEventManager eventManager { get; set; }
    public required TimerTrunkData timedRewardData { get; set; }
    public required TimerTrunkSavedData timedRewardSavedData { get; set; }
}
