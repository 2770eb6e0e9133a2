namespace Tivra;

/// <summary>The clock. Whenever it moves it looks at every timer.</summary>
public class TimerService(IEngineEventListener? engineEventListener = null) : ITimerService
{
    protected DateTime _now = DateTime.UtcNow;
    protected readonly HashSet<ITimerListener> _listeners = [];
    protected readonly List<ITimerListener> _tempBuffer = new(256);
    protected readonly IEngineEventListener? _engineEventListener = engineEventListener;

    public virtual long timestampInMilliseconds => timestamp;
    public virtual long timestamp => TimerUtil.ToTimestamp(_now);
    public virtual long presentTimestamp => Math.Max(timestamp, catchUpEnd ?? timestamp);
    /// <summary>Where the clock will stand when the time away has been played; null at all other times.</summary>
    public long? catchUpEnd { get; set; }
    public virtual DateTime now => _now;
    public virtual ITimerListener[] timerListeners => [.. _listeners];

    public virtual void Load(Action<IService>? callback = null)
    {
        if (_engineEventListener is not null)
        {
            _engineEventListener.OnUpdate += OnUpdate;
            _engineEventListener.OnApplicationPaused += OnApplicationPaused;
        }
        callback?.Invoke(this);
    }

    public virtual void Cleanup()
    {
        if (_engineEventListener is not null)
        {
            _engineEventListener.OnUpdate -= OnUpdate;
            _engineEventListener.OnApplicationPaused -= OnApplicationPaused;
        }
        _listeners.Clear();
    }

    public virtual bool Subscribe(ITimerListener listener)
    {
        if (listener.timerSubscription is not { } subscription)
        {
            TivraLog.LogException(new ArgumentNullException(null, $"ITimerLister [{listener}] contains a null timerSubscription."));
            return false;
        }
        if (!subscription.hasInitialTime)
        {
            subscription.initialTimestamp = timestamp;
        }
        // Before the first look, in which the listener may leave again
        _listeners.Add(listener);
        return !EvaluateSubscriber(listener) || subscription.loop;
    }

    public virtual bool Unsubscribe(ITimerListener listener) => _listeners.Remove(listener);

    public virtual bool IsSubscribed(ITimerListener listener) => _listeners.Contains(listener);

    protected virtual void OnUpdate(float deltaTime, float unscaledDeltaTime)
    {
        _now = DateTime.UtcNow;
        EvaluateListeners();
    }

    protected virtual void OnApplicationPaused(bool pause)
    {
        if (_engineEventListener is null)
        {
            return;
        }
        // Off first: a second resume must not make the clock tick twice a frame
        _engineEventListener.OnUpdate -= OnUpdate;
        if (!pause)
        {
            _engineEventListener.OnUpdate += OnUpdate;
        }
    }

    public virtual void SetTime(long newTimestamp)
    {
        _now = TimerUtil.ToDateTime(newTimestamp);
        EvaluateListeners();
    }

    /// <summary>Ends the current period of a registered timer now.</summary>
    public virtual void CompleteSubscription(ITimerListener listener)
    {
        if (IsSubscribed(listener) && listener.timerSubscription is { } subscription)
        {
            subscription.initialTimestamp = timestamp - subscription.duration;
            EvaluateSubscriber(listener);
        }
    }

    protected virtual void EvaluateListeners()
    {
        // A callback that moves the clock starts a pass of its own, and each pass needs its own snapshot
        var snapshot = _tempBuffer.Count == 0 ? _tempBuffer : [];
        snapshot.AddRange(_listeners);
        try
        {
            foreach (var listener in snapshot)
            {
                TryEvaluate(listener);
            }
        }
        finally
        {
            snapshot.Clear();
        }
    }

    /// <summary>One timer that fails must not stop the others, nor the start of a game that plays the time away.</summary>
    private void TryEvaluate(ITimerListener listener)
    {
        try
        {
            EvaluateSubscriber(listener);
        }
        catch (Exception exception)
        {
            TivraLog.LogException(exception);
        }
    }

    /// <summary>True when at least one period is over.</summary>
    protected virtual bool EvaluateSubscriber(ITimerListener listener)
    {
        if (listener.timerSubscription is not { } subscription)
        {
            return false;
        }
        var duration = subscription.duration;
        var elapsed = timestamp - subscription.initialTimestamp;
        if (elapsed < duration)
        {
            if (elapsed >= 0)
            {
                listener.UpdateProgression((float)elapsed / duration);
            }
            return false;
        }
        if (!subscription.loop)
        {
            // Before the notice, which may start the timer anew
            _listeners.Remove(listener);
            listener.OnTimerEnded(1);
            return true;
        }
        var count = duration != 0 ? elapsed / duration : 1;
        try
        {
            listener.OnTimerEnded(count);
        }
        finally
        {
            // Also after a failure: what was paid must not be paid again with the next frame
            subscription.initialTimestamp = timestamp + count * duration - elapsed;
        }
        return true;
    }
}
