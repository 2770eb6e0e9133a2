namespace Tivra;

/// <summary>Exists only while the boost is on.</summary>
public class BoostSavedData : BaseSavedData, IBoostSavedData
{
    protected bool _isActive;

    public BoostSavedData() { }

    public BoostSavedData(string savedId, IDependencyContainer container) : base(savedId, container) { }

    public virtual bool isActive => _isActive;

    public virtual void Activate()
    {
        _isActive = true;
        Save();
    }

    public virtual void Deactivate()
    {
        _isActive = false;
        Delete();
    }

    public override void Reset()
    {
        _isActive = false;
        Save();
    }

    protected override bool Deserialize(out ISavedData loaded) =>
        Read<BoostSavedData>(out loaded, stored => _isActive = stored._isActive);
}

/// <summary>A stretch of time in which a boost ran.</summary>
public class BoostRun(long start, long end)
{
    public long start = start;
    public long end = end;
}

/// <summary>Also remembers the runs that are over: a content that was left before them has yet to play that time.</summary>
public class TimedBoostSavedData : BaseSavedData, IBoostSavedData
{
    private const long LONGEST_MEMORY = 14L * 24 * 3600 * TimerUtil.SECONDS_TO_MILLISECONDS;

    [FormerKey("_timestampMs")]
    protected long _timeCompleted;
    protected long _timeStarted;
    protected BoostRun[] _pastRuns = [];

    public TimedBoostSavedData() { }

    public TimedBoostSavedData(string savedId, IDependencyContainer container) : base(savedId, container) { }

    /// <summary>0 when the boost does not run.</summary>
    public virtual long timeCompleted => _timeCompleted;

    public virtual void Activate() { }

    public virtual void Deactivate()
    {
        RememberRun();
        _timeStarted = 0;
        SetEndTime(0);
    }

    public virtual void BeginRun(long startTimestamp, long duration)
    {
        RememberRun();
        _timeStarted = startTimestamp;
        SetEndTime(startTimestamp + duration);
    }

    public virtual void SetEndTime(long newEndTimestamp)
    {
        _timeCompleted = newEndTimestamp;
        Save();
    }

    /// <summary>The run that a moment lies in or, when the boost was off then, the next one.</summary>
    public virtual BoostRun? FindRun(long timestamp) =>
        _pastRuns.Append(new(_timeStarted, _timeCompleted)).Where(run => run.end > timestamp).MinBy(run => run.start);

    /// <summary>After the clock has been set back, a run that begins in the future begins now, and one that is over ended by now.</summary>
    public virtual void FollowClockBack()
    {
        var present = _timerService.presentTimestamp;
        if (Array.Exists(_pastRuns, run => run.end > present))
        {
            _pastRuns = [.. _pastRuns.Where(run => run.start < present).Select(run => new BoostRun(run.start, Math.Min(run.end, present)))];
            Save();
        }
        if (_timeCompleted > 0 && _timeStarted > present)
        {
            var duration = _timeCompleted - _timeStarted;
            _timeStarted = present;
            SetEndTime(present + duration);
        }
    }

    public override void Reset()
    {
        (_timeStarted, _pastRuns) = (0, []);
        SetEndTime(0);
    }

    protected override bool Deserialize(out ISavedData loaded) => Read<TimedBoostSavedData>(out loaded, stored =>
    {
        _timeCompleted = stored._timeCompleted;
        // Earlier versions kept no start; the record was last written when the boost began or was extended
        _timeStarted = stored._timeStarted > 0 ? stored._timeStarted : stored._timeModified;
        _pastRuns = stored._pastRuns;
    });

    private void RememberRun()
    {
        var now = _timerService.timestamp;
        if (_timeCompleted > 0)
        {
            _pastRuns = [.. _pastRuns.Where(run => run.end > now - LONGEST_MEMORY), new(_timeStarted, Math.Min(_timeCompleted, now))];
        }
    }
}
