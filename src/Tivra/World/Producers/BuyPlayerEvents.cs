/*
 * Carries out the purchase of a producer: Apply takes the price, marks the saved data as bought
 * and stamps the start of the first cycle. Initialize has to be called before the event is
 * dispatched, since Apply works on the producer set there. Whether the purchase is allowed is not
 * checked again here; CollectorEntity.Buy asks CanBuy first. The generator's version also notes
 * its unit target index before and after.
 */
namespace Tivra;

public abstract class BuyBaseCollectorPlayerEvent(
    ICurrencyManager currencyManager, ITimerService timerService, params Type[] typesToDispatchAs)
    : PlayerStateEvent(typesToDispatchAs)
{
    protected ICurrencyManager _currencyManager = currencyManager;
    protected ITimerService _timerService = timerService;
    protected IBaseCollectorEntity _baseCollectorEntity = null!;

    public virtual IBaseCollectorEntity baseCollectorEntity => _baseCollectorEntity;

    public virtual void Initialize(IBaseCollectorEntity baseCollectorEntity) => _baseCollectorEntity = baseCollectorEntity;

    public override void Apply()
    {
        MakePayment();
        baseCollectorEntity.baseCollectorEntitySavedData.Buy(1);
        BeginProduction();
    }

    /// <summary>
    /// Takes the same currency and amount that MeetsBuyCosts checked, so a change to one has to be
    /// made in the other.
    /// </summary>
    protected virtual void MakePayment() => _currencyManager.RemoveCurrencyAmount(
        baseCollectorEntity.baseCollectorBalanceData.buyCurrencyId, baseCollectorEntity.costToBuy);

    /// <summary>
    /// Without this stamp a newly bought producer would keep timeStarted at 0 instead of the moment
    /// of purchase.
    /// </summary>
    protected virtual void BeginProduction() =>
        baseCollectorEntity.baseCollectorEntitySavedData.BeginProduction(_timerService.timestamp);

    public override void OnReturnToPool() => _baseCollectorEntity = null!;
}

/// <summary>The first unit may pass a target, which is noted but grants no reward.</summary>
public class BuyGeneratorPlayerEvent(ICurrencyManager currencyManager, ITimerService timerService)
    : BuyBaseCollectorPlayerEvent(
        currencyManager, timerService, typeof(BuyGeneratorPlayerEvent), typeof(BuyBaseCollectorPlayerEvent))
{
    protected int _startingUnitTargetIndex;
    protected int _finalUnitTargetIndex;

    /// <summary>
    /// Null for a producer that is not a generator, which the ! hides from the compiler; Apply
    /// would then throw.
    /// </summary>
    public virtual IGeneratorEntity generatorEntity => (_baseCollectorEntity as IGeneratorEntity)!;
    public virtual int startingUnitTargetIndex => _startingUnitTargetIndex;
    public virtual int finalUnitTargetIndex => _finalUnitTargetIndex;

    public override void Apply()
    {
        // Read before the purchase is applied, while RecordTargetsPassed runs after it and so sees
        // the unit just bought. In the other order the two indexes could not show the change.
        _startingUnitTargetIndex = generatorEntity.generatorEntitySavedData.generatorUnitTargetHit;
        base.Apply();
        _finalUnitTargetIndex = generatorEntity.RecordTargetsPassed();
    }

    public override void OnReturnToPool()
    {
        base.OnReturnToPool();
        _startingUnitTargetIndex = _finalUnitTargetIndex = 0;
    }
}

public class BuyCollectorPlayerEvent(ICurrencyManager currencyManager, ITimerService timerService)
    : BuyBaseCollectorPlayerEvent(
        currencyManager, timerService, typeof(BuyCollectorPlayerEvent), typeof(BuyBaseCollectorPlayerEvent))
{
    public virtual ICollectorEntity collectorEntity => (_baseCollectorEntity as ICollectorEntity)!;
}
