/*
 * Pays out finished cycles and starts the next one, as an event that a producer sends from
 * SendCollection. Initialize stores the producer and the number of cycles, then Apply adds the
 * money and saves a new start time from CalculateProductionTimestamp. A generator may align that
 * start to whole periods, and a collector first notes that it has been collected.
 */
namespace Tivra;

public abstract class CollectFromBaseCollectorPlayerEvent(
    ICurrencyManager currencyManager, ITimerService timerService, params Type[] typesToDispatchAs)
    : PlayerStateEvent(typesToDispatchAs)
{
    protected ICurrencyManager _currencyManager = currencyManager;
    protected ITimerService _timerService = timerService;
    protected IBaseCollectorEntity _baseCollectorEntity = null!;
    protected long _count;

    public virtual IBaseCollectorEntity baseCollectorEntity => _baseCollectorEntity;

    /// <summary>The number of cycles paid at once.</summary>
    public virtual long count => _count;

    public virtual void Initialize(IBaseCollectorEntity baseCollectorEntity, long count)
    {
        // Zero is only warned about: the event is still set up, and Apply would add nothing but
        // restart the cycle.
        if (count == 0)
        {
            TivraLog.LogWarning(
                $"Attempted to collect from IGeneratorEntity <b>{baseCollectorEntity.baseCollectorEntityData.id}</b> zero times");
        }
        _baseCollectorEntity = baseCollectorEntity;
        _count = count;
    }

    public override void Apply()
    {
        // The payout is the cached amount for one cycle, so 25 with a count of 4 adds 100.
        _currencyManager.AddCurrencyAmount(baseCollectorEntity.baseCollectorBalanceData.payoutCurrencyId, baseCollectorEntity.payout * count);
        baseCollectorEntity.baseCollectorEntitySavedData.BeginProduction(CalculateProductionTimestamp());
    }

    protected virtual long CalculateProductionTimestamp() => TimerUtil.ToTimestamp(_timerService.now);

    public override void OnReturnToPool()
    {
        _baseCollectorEntity = null!;
        _count = 0;
    }
}

public class CollectFromGeneratorPlayerEvent(ICurrencyManager currencyManager, ITimerService timerService)
    : CollectFromBaseCollectorPlayerEvent(
        currencyManager, timerService, typeof(CollectFromGeneratorPlayerEvent), typeof(CollectFromBaseCollectorPlayerEvent))
{
    public virtual IGeneratorEntity generatorEntity => (_baseCollectorEntity as IGeneratorEntity)!;

    /// <summary>Collecting by itself, a generator moves on by whole periods and keeps what is left of the running one.</summary>
    protected override long CalculateProductionTimestamp()
    {
        var now = base.CalculateProductionTimestamp();
        // The remainder is the time already spent in the unfinished period. With a start of 1000,
        // a now of 3700 and a collectDuration of 500, 2700 % 500 is 200, so the new start is 3500
        // and those 200 ms count towards the next period. Collected by hand, the cycle simply
        // starts at now. The duration must not be 0, since an integer remainder by zero throws.
        return generatorEntity.IsAutomated() && generatorEntity.generatorState is AutoCollectState state
            ? now - ((now - generatorEntity.generatorEntitySavedData.timeStarted) % state.collectDuration)
            : now;
    }
}

public class CollectFromCollectorPlayerEvent(ICurrencyManager currencyManager, ITimerService timerService)
    : CollectFromBaseCollectorPlayerEvent(
        currencyManager, timerService, typeof(CollectFromCollectorPlayerEvent), typeof(CollectFromBaseCollectorPlayerEvent))
{
    public virtual ICollectorEntity collectorEntity => (_baseCollectorEntity as ICollectorEntity)!;

    public override void Apply()
    {
        // Raises hasCollected while the event is applied; CollectorEntity.Collect compares the
        // flag before and after to see whether the duration has to be worked out again.
        collectorEntity.collectorEntitySavedData.Collect();
        base.Apply();
    }
}
