namespace Tivra;

/// <summary>Runs until an end time that its record keeps. Activating it again adds time, up to a maximum.</summary>
public class TimedBoost(
    string instanceId, TimedBoostData boostData, TimedBoostSavedData savedData, IEventManager eventManager, ITimerService timerService)
    : Boost(instanceId, boostData, savedData, eventManager), ITimerListener
{
    protected TimedBoostData _timedBoostData = boostData;
    protected TimedBoostSavedData _timedBoostSavedData = savedData;
    protected ITimerService _timerService = timerService;
    protected ITimerSubscription? _subscription;

    /// <summary>By the clock, not by the timer, which may not have been looked at yet.</summary>
    public override bool isActive => timeRemaining > 0;
    public virtual long timeRemaining => isPlayingTimeAway
        ? nextRun is { } run && run.start <= nextTimestamp ? run.end - _timerService.timestamp : 0
        : Math.Max(0, _timedBoostSavedData.timeCompleted - _timerService.timestamp);
    public virtual TimedBoostData timedBoostData => _timedBoostData;
    public virtual TimedBoostSavedData timedBoostSavedData => _timedBoostSavedData;
    public virtual ITimerSubscription? timerSubscription => _subscription;

    // The catch-up stops a millisecond before each beginning and end, and what is produced from there on follows the change
    private long nextTimestamp => _timerService.timestamp + 1;
    private bool isPlayingTimeAway => _timerService.timestamp < _timerService.presentTimestamp;
    private BoostRun? nextRun => _timedBoostSavedData.FindRun(nextTimestamp);

    /// <summary>
    /// Takes up a saved boost. To be called once the clock stands at the time the player left, and before the time
    /// away is played: the boost then begins and ends when it did, also where another content was played meanwhile.
    /// </summary>
    public virtual void Initialize()
    {
        _timedBoostSavedData.FollowClockBack();
        if (isActive || (isPlayingTimeAway && nextRun is not null))
        {
            StartTimer();
        }
    }

    public override void Activate()
    {
        Toggle(true);
        StopTimer();
        StartTimer();
    }

    public override void Deactivate()
    {
        // Before the notice, in which the boost may be started anew
        StopTimer();
        Toggle(false);
    }

    private void Toggle(bool active)
    {
        var toggle = _eventManager.Get<ToggleTimedBoostPlayerEvent>();
        toggle.Initialize(this, active);
        _eventManager.Dispatch(toggle, this);
    }

    protected virtual void StartTimer()
    {
        var timeToChange = isActive || !isPlayingTimeAway ? timeRemaining : nextRun!.start - _timerService.timestamp;
        _subscription = new TimerSubscription(timeToChange, false);
        _timerService.Subscribe(this);
    }

    /// <summary>Leaves the clock; the saved end time stays.</summary>
    public virtual void StopTimer() => _timerService.Unsubscribe(this);

    public virtual void UpdateProgression(float progression) { }

    public virtual void OnTimerEnded(long count)
    {
        if (_timedBoostSavedData.timeCompleted is > 0 and var end && end <= nextTimestamp)
        {
            Deactivate();
            return;
        }
        // The record knows it already; those that it modifies don't
        StopTimer();
        var changed = _eventManager.Get<ModifierIndexChangedEvent>();
        changed.modifier = this;
        _eventManager.Dispatch(changed, this);
        Initialize();
    }
}
