/*
 * Adds to the saved purchase and start time whether the collector has been collected since its
 * last reset.
 */
namespace Tivra;

public class CollectorEntitySavedData : BaseCollectorEntitySavedData, ICollectorEntitySavedData
{
    protected bool _hasCollected;

    public CollectorEntitySavedData() { }

    public CollectorEntitySavedData(string savedId, IDependencyContainer container) : base(savedId, container) { }

    public virtual bool hasCollected => _hasCollected;

    public virtual void Collect()
    {
        _hasCollected = true;
        Save();
    }

    public override void Reset()
    {
        // Cleared before the base call, because that one saves.
        _hasCollected = false;
        base.Reset();
    }

    /// <summary>
    /// Fields are copied one by one, the inherited ones too, so a new field must be added here to
    /// be restored.
    /// </summary>
    protected override bool Deserialize(out ISavedData loaded) => Read<CollectorEntitySavedData>(out loaded, stored =>
    {
        _hasCollected = stored._hasCollected;
        _isPurchased = stored._isPurchased;
        _timeStarted = stored._timeStarted;
    });
}
