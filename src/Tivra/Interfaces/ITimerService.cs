namespace Tivra;

/// <summary>The game's clock, in milliseconds since 1970 (UTC). It stands still while the game is paused.</summary>
public interface ITimerService : IService
{
    long timestampInMilliseconds { get; }
    ITimerListener[] timerListeners { get; }
    DateTime now { get; }
    long timestamp { get; }
    /// <summary>The real present: later than <see cref="timestamp"/> while the time away is being played.</summary>
    long presentTimestamp => timestamp;
    /// <summary>Looks at the timer at once; false when it had already ended and was not kept.</summary>
    bool Subscribe(ITimerListener listener);
    bool Unsubscribe(ITimerListener listener);
    bool IsSubscribed(ITimerListener listener);
}

public interface ITimerSubscription
{
    DateTime endTime { get; }
    long endTimestamp { get; }
    long duration { get; set; }
    bool loop { get; }
    bool hasInitialTime { get; }
    DateTime initialTime { get; }
    long initialTimestamp { get; set; }
}

public interface ITimerListener
{
    ITimerSubscription? timerSubscription { get; }
    void UpdateProgression(float progression);
    /// <summary><paramref name="count"/> is the number of whole periods that passed.</summary>
    void OnTimerEnded(long count);
}
