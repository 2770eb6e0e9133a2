/*
 * Supplies the collector's part of the producer's life: the purchase, the collecting, the event
 * types and the modifier categories. Buy and Collect dispatch an event that changes currency and
 * saved data, bring the caches up to date and enter Produce. The steps after each Dispatch count
 * on the event having been applied by then.
 */
namespace Tivra;

/// <summary>Bought once and collected by hand after every cycle; the very first cycle has a length of its own.</summary>
public class CollectorEntity(CollectorEntityParameters parameters) : BaseCollectorEntity(parameters), ICollectorEntity
{
    /// <summary>
    /// The same objects the base class holds, seen through their collector types.
    /// </summary>
    protected ICollectorEntityData _collectorEntityData = parameters.collectorEntityData;
    protected ICollectorEntitySavedData _collectorEntitySavedData = parameters.collectorEntitySavedData;
    protected ICollectorBalanceData _collectorBalanceData = parameters.collectorBalanceData;
    protected ICollectorData _collectorData = parameters.collectorData;

    public virtual ICollectorEntityData collectorEntityData => _collectorEntityData;
    public virtual ICollectorEntitySavedData collectorEntitySavedData => _collectorEntitySavedData;
    public virtual ICollectorBalanceData collectorBalanceData => _collectorBalanceData;
    public virtual ICollectorData collectorData => _collectorData;

    public override void Initialize()
    {
        base.Initialize();
        // Sent last, when the caches, the state and the subscription are in place.
        SendInitialized<CollectorInitializedEvent>();
    }

    public override void Buy()
    {
        // A refused purchase ends without an event or a result, so a caller that needs to know
        // asks CanBuy first.
        if (!CanBuy())
        {
            return;
        }
        var buy = _eventManager.Get<BuyCollectorPlayerEvent>();
        buy.Initialize(this);
        _eventManager.Dispatch(buy, this);
        // Comes after the purchase was applied and before Produce is entered, so the first cycle
        // starts with current numbers.
        RefreshCache();
        ChangeState(GeneratorStateType.Produce);
    }

    public override bool Collect(long count)
    {
        // Taken before the base call because the event raises the flag. It changes only on the
        // first collection after a purchase or reset, and just then the duration is refreshed,
        // before Produce is entered, so the second cycle gets the regular length. Later
        // collections compare true with true and skip this.
        var hadCollected = _collectorEntitySavedData.hasCollected;
        if (!base.Collect(count))
        {
            return false;
        }
        if (hadCollected != _collectorEntitySavedData.hasCollected)
        {
            RefreshSpeed();
        }
        ChangeState(GeneratorStateType.Produce);
        return true;
    }

    protected override void SendStateChangedEvent(GeneratorStateType previousStateType, GeneratorStateType nextStateType) =>
        SendStateChanged<CollectorStateChangedEvent>(previousStateType, nextStateType);

    protected override void SendCollectionEvent(long count) => SendCollection<CollectFromCollectorPlayerEvent>(count);

    protected override void SendPayoutChangedEvent(double previousPayout) =>
        SendPayoutChanged<CollectorPayoutChangedEvent>(previousPayout);

    protected override void SendSpeedChangedEvent(long previousSpeed) =>
        SendSpeedChanged<CollectorSpeedChangedEvent>(previousSpeed);

    protected override bool ModifierAffectsPay(IModifier modifier) =>
        ModifierAffectsCategoryType<CollectorPayoutModifierCategoryData>(modifier);

    protected override bool ModifierAffectsSpeed(IModifier modifier) =>
        ModifierAffectsCategoryType<CollectorSpeedModifierCategoryData>(modifier);
}
