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
    public virtual long timeRemaining => Math.Max(0, _timedBoostSavedData.timeCompleted - _timerService.timestamp);
    public virtual TimedBoostData timedBoostData => _timedBoostData;
    public virtual TimedBoostSavedData timedBoostSavedData => _timedBoostSavedData;
    public virtual ITimerSubscription? timerSubscription => _subscription;

    /// <summary>
    /// Takes up a saved boost. To be called once the clock stands at the time the player left, and before the time
    /// away is played: the boost then ends when it should have.
    /// </summary>
    public virtual void Initialize()
    {
        if (isActive)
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
        _subscription = new TimerSubscription(timeRemaining, false);
        _timerService.Subscribe(this);
    }

    /// <summary>Leaves the clock; the saved end time stays.</summary>
    public virtual void StopTimer() => _timerService.Unsubscribe(this);

    public virtual void UpdateProgression(float progression) { }

    public virtual void OnTimerEnded(long count) => Deactivate();
}
