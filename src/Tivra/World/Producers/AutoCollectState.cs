namespace Tivra;

/// <summary>An automated generator collects by itself, several cycles at a time when they are very short.</summary>
public class AutoCollectState(IGeneratorEntity generatorEntity, ITimerService timerService)
    : TimedState(generatorEntity, timerService, true)
{
    protected IGeneratorEntity _generatorEntity = generatorEntity;
    protected bool _canCollect;

    public virtual IGeneratorEntity generatorEntity => _generatorEntity;
    public override bool canCollect => _canCollect;
    public override bool canAutomate => false;
    public virtual long minimumUpdateInterval => GeneratorBalanceData.MIN_UPDATE_INTERVAL;

    /// <summary>The time between two collections: whole cycles, and no less than the minimum interval.</summary>
    public virtual long collectDuration
    {
        get
        {
            var duration = _generatorEntity.duration;
            return duration < minimumUpdateInterval ? (minimumUpdateInterval + duration - 1) / duration * duration : duration;
        }
    }

    /// <summary>The number of cycles that one collection pays.</summary>
    public virtual long collectMultiplier => collectDuration / _generatorEntity.duration;

    protected override long period => collectDuration;

    public override void Enter(IGeneratorState? previousState)
    {
        _canCollect = false;
        if (previousState is WaitToBuyState or WaitToCollectState)
        {
            SubscribeFrom(_timerService.timestamp);
        }
        else
        {
            RefreshTimer();
        }
    }

    // The period being paid is not yet taken off the saved start: starting over from there would pay it twice.
    public override void RefreshTimer()
    {
        if (_canCollect)
        {
            _timerSubscription.duration = period;
        }
        else
        {
            base.RefreshTimer();
        }
    }

    /// <summary>Runs through every cycle, also inside a longer period.</summary>
    public override void UpdateProgression(float progression) =>
        progress = _generatorEntity.duration < minimumUpdateInterval ? collectMultiplier * progression % 1 : progression;

    public override void OnTimerEnded(long count)
    {
        if (!isCurrent)
        {
            return;
        }
        _canCollect = true;
        try
        {
            _generatorEntity.Collect(count * collectMultiplier);
        }
        finally
        {
            _canCollect = false;
        }
    }
}
