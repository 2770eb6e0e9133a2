/*
 * Pooled events that carry a boost's switch to its saved record. A boost gets one from the event
 * manager, calls Initialize and dispatches it; Apply then writes the record. Initialize also sets
 * the inherited modifier, so code that knows only ModifierIndexChangedEvent can tell which
 * modifier changed.
 */
namespace Tivra;

public class ToggleBoostPlayerEvent() : ModifierIndexChangedEvent(typeof(ToggleBoostPlayerEvent), typeof(ModifierIndexChangedEvent)),
    IPlayerStateEvent
{
    protected IBoost _boost = null!;
    protected bool _active;

    public IBoost boost => _boost;
    public bool active => _active;

    public virtual void Initialize(IBoost boost, bool active)
    {
        _boost = boost;
        _active = active;
        modifier = boost;
    }

    public virtual void Apply()
    {
        if (active)
        {
            boost.boostSavedData.Activate();
        }
        else
        {
            boost.boostSavedData.Deactivate();
        }
    }

    public override void OnReturnToPool()
    {
        base.OnReturnToPool();
        _active = false;
        // Drops the reference so that a pooled event doesn't keep a boost alive; Initialize must
        // run before the next use.
        _boost = null!;
    }
}

public class ToggleTimedBoostPlayerEvent(ITimerService timerService)
    : ModifierIndexChangedEvent(typeof(ToggleTimedBoostPlayerEvent), typeof(ToggleBoostPlayerEvent), typeof(ModifierIndexChangedEvent)),
    IPlayerStateEvent
{
    protected ITimerService _timerService = timerService;
    protected TimedBoost _timedBoost = null!;
    protected bool _active;

    public virtual TimedBoost timedBoost => _timedBoost;
    public virtual bool active => _active;

    public virtual void Initialize(TimedBoost boost, bool active)
    {
        _timedBoost = boost;
        _active = active;
        modifier = boost;
    }

    /// <summary>
    /// Whether to extend or start afresh is decided by the boost's state now, not at Initialize.
    /// </summary>
    public virtual void Apply()
    {
        if (!active)
        {
            timedBoost.timedBoostSavedData.Deactivate();
        }
        else if (timedBoost.isActive)
        {
            IncrementEndTime();
        }
        else
        {
            timedBoost.timedBoostSavedData.BeginRun(_timerService.timestamp, timedBoost.timedBoostData.duration);
        }
    }

    protected virtual void IncrementEndTime()
    {
        var data = timedBoost.timedBoostData;
        var remaining = timedBoost.timeRemaining;
        var extended = Math.Min(remaining + data.duration, data.maxDuration);
        // Moves the end by what is really gained. With 40,000 ms remaining, a duration of 30,000
        // and a maximum of 60,000, extended is 60,000 and the end moves by 20,000.
        timedBoost.timedBoostSavedData.SetEndTime(timedBoost.timedBoostSavedData.timeCompleted + extended - remaining);
    }

    public override void OnReturnToPool()
    {
        base.OnReturnToPool();
        _active = false;
        _timedBoost = null!;
    }
}
