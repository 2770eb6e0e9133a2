/*
 * Carries currency changes and availability toggles as events. The currency events expose their
 * entity typed as ICurrency, and the toggle event keeps its target from Initialize until Apply
 * writes the flag to the saved data.
 */
namespace Tivra;

public abstract class CurrencyEvent(params Type[] typesToDispatchAs) : EntityEvent(typesToDispatchAs)
{
    public ICurrency currency => EntityAs<ICurrency>();
}

public class CurrencyChangedEvent() : CurrencyEvent(typeof(CurrencyChangedEvent))
{
    public double oldValue { get; set; }
    public double newValue { get; set; }
    public double difference { get; set; }

    /// <summary>
    /// The instance is used again, so old figures are wiped before the next sender gets it.
    /// </summary>
    public override void OnReturnToPool()
    {
        base.OnReturnToPool();
        oldValue = newValue = difference = 0;
    }
}

public class CurrencyObtainedEvent() : CurrencyEvent(typeof(CurrencyObtainedEvent));

public class ToggleAvailablePlayerEvent() : PlayerStateEvent(typeof(ToggleAvailablePlayerEvent))
{
    protected IUnlockable _unlockable = null!;
    protected bool _isAvailable;

    public virtual IUnlockable unlockable => _unlockable;
    public virtual bool isAvailable => _isAvailable;

    public virtual void Initialize(IUnlockable unlockableItem, bool available)
    {
        _unlockable = unlockableItem;
        _isAvailable = available;
    }

    /// <summary>
    /// Needs Initialize first: until then, and again after the return to the pool, the unlockable
    /// is null.
    /// </summary>
    public override void Apply() => unlockable.unlockableSavedData.SetAvailability(isAvailable);

    public override void OnReturnToPool()
    {
        _unlockable = null!;
        _isAvailable = false;
    }
}
