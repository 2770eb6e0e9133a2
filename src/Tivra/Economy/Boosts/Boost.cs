/*
 * Whether a boost is on is read from its saved record, never kept in the boost itself. Activate
 * and Deactivate only dispatch a ToggleBoostPlayerEvent, and it is that event's Apply that changes
 * the record.
 */
namespace Tivra;

/// <summary>A modifier that the player switches on.</summary>
public class Boost(string instanceId, BoostData boostData, IBoostSavedData savedData, IEventManager eventManager)
    : EntityController(instanceId), IBoost
{
    protected BoostData _boostData = boostData;
    protected IBoostSavedData _boostSavedData = savedData;
    protected IEventManager _eventManager = eventManager;

    public override string staticDataId => _boostData.id;
    public virtual string modifierId => _boostData.id;
    public virtual bool canBeApplied => isActive;
    /// <summary>
    /// A record of another class reads as off, so TimedBoost, whose record is a
    /// TimedBoostSavedData, overrides this with a check by time.
    /// </summary>
    public virtual bool isActive => _boostSavedData is BoostSavedData { isActive: true };
    public virtual int modifierDataIndex => 0;
    public virtual IModifierDataCollection modifierDataCollection => _boostData;
    public virtual IBoostData boostData => _boostData;
    public virtual IBoostSavedData boostSavedData => _boostSavedData;

    public virtual void Activate() => Toggle(true);

    public virtual void Deactivate() => Toggle(false);

    private void Toggle(bool active)
    {
        var toggle = _eventManager.Get<ToggleBoostPlayerEvent>();
        toggle.Initialize(this, active);
        _eventManager.Dispatch(toggle, this);
    }
}
