/*
 * Keeps whether a producer was bought and when its running cycle began, and calls Save after each
 * change so the stored progress follows.
 */
namespace Tivra;

public abstract class BaseCollectorEntitySavedData : BaseSavedData, IBaseCollectorEntitySavedData
{
    protected bool _isPurchased;

    [FormerKey("_timestampMs")]
    protected long _timeStarted;

    protected BaseCollectorEntitySavedData() { }

    protected BaseCollectorEntitySavedData(string savedId, IDependencyContainer container) : base(savedId, container) { }

    public virtual bool isPurchased => _isPurchased;
    public virtual long timeStarted => _timeStarted;

    /// <summary>
    /// This version only raises the flag, whatever the count, so buying again changes nothing but
    /// saves once more.
    /// </summary>
    public virtual void Buy(int unitsToIncrease)
    {
        _isPurchased = true;
        Save();
    }

    public virtual void BeginProduction(long timestamp)
    {
        _timeStarted = timestamp;
        Save();
    }

    public override void Reset()
    {
        _timeStarted = 0;
        _isPurchased = false;
        Save();
    }
}
