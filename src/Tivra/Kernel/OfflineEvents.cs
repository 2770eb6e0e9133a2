namespace Tivra;

public abstract class OfflineEvent(params Type[] typesToDispatchAs) : PooledEvent(typesToDispatchAs)
{
    /// <summary>The timers whose end had passed when the catch-up began.</summary>
    public ITimerListener[] timerListeners { get; set; } = [];

    /// <summary>Milliseconds.</summary>
    public virtual long timeOffline { get; set; }

    public override void OnReturnToPool()
    {
        timerListeners = [];
        timeOffline = 0;
    }
}

/// <summary>The time away is about to be played.</summary>
public class OfflineProgressEvent() : OfflineEvent(typeof(OfflineProgressEvent));

/// <summary>The clock has reached the present.</summary>
public class OfflineProgressEndEvent() : OfflineEvent(typeof(OfflineProgressEndEvent));
