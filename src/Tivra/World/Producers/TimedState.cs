namespace Tivra;

/// <summary>A state that runs on the clock, from the start that the producer's record keeps.</summary>
public abstract class TimedState(IBaseCollectorEntity baseCollectorEntity, ITimerService timerService, bool loop)
    : IGeneratorState, ITimerListener
{
    protected IBaseCollectorEntity _baseCollectorEntity = baseCollectorEntity;
    protected ITimerService _timerService = timerService;
    protected ITimerSubscription _timerSubscription = new TimerSubscription(baseCollectorEntity.duration, loop);

    public virtual bool canBuy => false;
    public virtual bool canIncrementGeneratorUnit => true;
    public virtual bool canCollect => false;
    public abstract bool canAutomate { get; }
    public virtual float progress { get; protected set; }
    public virtual ITimerSubscription timerSubscription => _timerSubscription;

    protected abstract long period { get; }

    // The clock still looks at a listener that left while it was going round.
    protected bool isCurrent => ReferenceEquals(_baseCollectorEntity.generatorState, this);

    public virtual void Enter(IGeneratorState? previousState) => RefreshTimer();

    public virtual void Exit(IGeneratorState? nextState) => _timerService.Unsubscribe(this);

    public virtual void RefreshTimer()
    {
        var record = _baseCollectorEntity.baseCollectorEntitySavedData;
        if (record.timeStarted > _timerService.presentTimestamp)
        {
            // The clock has been set back: nobody waits for a day that has already been
            record.BeginProduction(_timerService.presentTimestamp);
        }
        SubscribeFrom(record.timeStarted);
    }

    protected void SubscribeFrom(long startTime)
    {
        _timerService.Unsubscribe(this);
        _timerSubscription.initialTimestamp = startTime;
        _timerSubscription.duration = period;
        _timerService.Subscribe(this);
    }

    public virtual void UpdateProgression(float progression) => progress = progression;

    public abstract void OnTimerEnded(long count);
}

/// <summary>One cycle, which then waits to be collected.</summary>
public class ProduceState(IBaseCollectorEntity baseCollectorEntity, ITimerService timerService)
    : TimedState(baseCollectorEntity, timerService, false)
{
    public override bool canAutomate => true;
    protected override long period => _baseCollectorEntity.duration;

    public override void OnTimerEnded(long count)
    {
        if (isCurrent)
        {
            progress = 1;
            _baseCollectorEntity.ChangeState(GeneratorStateType.WaitToCollect);
        }
    }
}
