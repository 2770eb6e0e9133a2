/*
 * Holds the definition of a countdown chest and the record of where the player stands with it.
 * Durations are configured in seconds and handed out in milliseconds. TimerTrunk combines the two:
 * the record's neverClaimed decides whether initialDuration or duration applies, and its
 * timeStarted is the point from which that length is counted.
 */
namespace Tivra;

/// <summary>Definition of a chest on a countdown, whose first countdown has a length of its own.</summary>
public class TimerTrunkData(
    string id, string rewardId, float durationInSeconds, float initialDurationInSeconds, bool isContentSpecific)
    : StaticData(id), ITimedRewardData
{
    [Names<IRewardData>] protected string _rewardId = rewardId;
    [Above(0)] protected float _durationInSeconds = durationInSeconds;
    protected bool _isContentSpecific = isContentSpecific;
    /// <summary>
    /// Not marked as above zero, unlike the regular duration; with zero the first countdown is over
    /// as soon as it starts.
    /// </summary>
    protected float _initialDurationInSeconds = initialDurationInSeconds;

    public TimerTrunkData() : this("", "", 0, 0, true) { }

    /// <summary>
    /// Copies the fields, which are in seconds. The duration properties are already in milliseconds
    /// and would be converted a second time.
    /// </summary>
    public TimerTrunkData(TimerTrunkData other)
        : this(other._id, other._rewardId, other._durationInSeconds, other._initialDurationInSeconds, other._isContentSpecific) { }

    public virtual string rewardId => _rewardId;
    public virtual long duration => TimerUtil.SecondsToMilliseconds(_durationInSeconds);
    public virtual long initialDuration => TimerUtil.SecondsToMilliseconds(_initialDurationInSeconds);
    public override bool isContentSpecific => _isContentSpecific;

    public virtual ISavedData CreateSavedData(string savedId, IDependencyContainer container) =>
        new TimerTrunkSavedData(savedId, container);

    public virtual T? Create<T>(IDependencyContainer container) where T : class =>
        new TimerTrunk(CreateParameters(container)) as T;

    /// <summary>
    /// Separate from Create, so that a subclass can build its own kind of trunk from the same
    /// parameters.
    /// </summary>
    protected TimerTrunkParameters CreateParameters(IDependencyContainer container) => new()
    {
        instanceId = id,
        timedRewardData = this,
        timedRewardSavedData = container.Resolve<ISavedDataManager>().GetSavedData<TimerTrunkSavedData, TimerTrunkData>(id, this)!,
        eventManager = container.Resolve<IEventManager>(),
        timerService = container.Resolve<ITimerService>(),
    };
}

public class TimerTrunkSavedData : BaseSavedData, ITimedRewardSavedData
{
    /// <summary>
    /// Zero means that no countdown has been started: TimerTrunk.Initialize then begins one, and
    /// CanClaim refuses.
    /// </summary>
    [FormerKey("_timestampMs")]
    protected long _timeStarted;
    /// <summary>
    /// True from the outset, so a new record gets the initial duration; the first claim ends that
    /// until Reset.
    /// </summary>
    protected bool _neverClaimed = true;

    public TimerTrunkSavedData() { }

    public TimerTrunkSavedData(string savedId, IDependencyContainer container) : base(savedId, container) { }

    public virtual long timeStarted => _timeStarted;
    public virtual bool neverClaimed => _neverClaimed;

    /// <summary>
    /// Leaves neverClaimed alone, so restarting a countdown does not use up the initial duration.
    /// </summary>
    public virtual void Restart(long startTimeMs)
    {
        _timeStarted = startTimeMs;
        Save();
    }

    public virtual void Claim()
    {
        _neverClaimed = false;
        Save();
    }

    protected override bool Deserialize(out ISavedData loaded) => Read<TimerTrunkSavedData>(out loaded, stored =>
    {
        _timeStarted = stored._timeStarted;
        _neverClaimed = stored._neverClaimed;
    });

    public override void Reset()
    {
        _timeStarted = 0;
        _neverClaimed = true;
        Save();
    }
}
