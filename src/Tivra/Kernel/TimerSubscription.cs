/*
 * Holds the start and length of one timer in milliseconds since the epoch, as plain state that
 * TimerService reads and moves. A start below zero means not started yet: Subscribe then stamps
 * the current time, and a looping timer gets a later start after its finished periods.
 */
namespace Tivra;

public class TimerSubscription : ITimerSubscription
{
    public const int INVALID_TIME_STAMP = -1;

    protected readonly bool _loop;
    protected long _initialTimestamp;
    protected long _duration;

    /// <summary>Starts when the clock takes it.</summary>
    public TimerSubscription(long duration, bool loop) : this(duration, INVALID_TIME_STAMP, loop) { }

    public TimerSubscription(long duration, DateTime initialTime, bool loop) : this(duration, TimerUtil.ToTimestamp(initialTime), loop) { }

    public TimerSubscription(long duration, long initialTimestamp, bool loop)
    {
        if (duration < 0)
        {
            TivraLog.LogException(new ArgumentException($"Invalid duration of <b>{duration}</b> passed to TimerSubscription."));
        }
        _duration = duration;
        _initialTimestamp = initialTimestamp;
        _loop = loop;
    }

    /// <summary>
    /// Zero counts as a real start, so only negative values, INVALID_TIME_STAMP among them, let
    /// Subscribe fill in the time.
    /// </summary>
    public virtual bool hasInitialTime => _initialTimestamp >= 0;
    public virtual DateTime initialTime => TimerUtil.ToDateTime(initialTimestamp);

    public virtual long initialTimestamp
    {
        get => _initialTimestamp;
        set => _initialTimestamp = value;
    }

    public virtual long duration
    {
        get => _duration;
        // A negative value is reported and dropped, so the earlier duration stays; zero is
        // accepted.
        set
        {
            if (value < 0)
            {
                TivraLog.LogException(new ArgumentException($"Invalid duration of <b>{value}</b> set on TimerSubscription."));
                return;
            }
            _duration = value;
        }
    }

    public virtual DateTime endTime => TimerUtil.ToDateTime(endTimestamp);
    /// <summary>
    /// A start of 5000 and a duration of 2000 give 7000. While the start is still -1 the sum gives
    /// 1999, so it means something only once hasInitialTime is true.
    /// </summary>
    public virtual long endTimestamp => _initialTimestamp + _duration;
    public virtual bool loop => _loop;
}
