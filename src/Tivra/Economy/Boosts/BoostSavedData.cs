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

public class TimedBoostSavedData : BaseSavedData, IBoostSavedData
{
    [FormerKey("_timestampMs")]
    protected long _timeCompleted;

    public TimedBoostSavedData() { }

    public TimedBoostSavedData(string savedId, IDependencyContainer container) : base(savedId, container) { }

    /// <summary>0 when the boost does not run.</summary>
    public virtual long timeCompleted => _timeCompleted;

    public virtual void Activate() { }

    public virtual void Deactivate()
    {
        _timeCompleted = 0;
        Delete();
    }

    public virtual void SetEndTime(long newEndTimestamp)
    {
        _timeCompleted = newEndTimestamp;
        Save();
    }

    public override void Reset() => SetEndTime(0);

    protected override bool Deserialize(out ISavedData loaded) =>
        Read<TimedBoostSavedData>(out loaded, stored => _timeCompleted = stored._timeCompleted);
}
