/*
 * Carries a modifier in the entity slot of the base event, so setting modifier replaces entity.
 * ModifierManager takes the registered and unregistered events from the event manager and fills
 * them in before it dispatches them.
 */
namespace Tivra;

public abstract class ModifierEvent(params Type[] typesToDispatchAs) : EntityEvent(typesToDispatchAs)
{
    public IModifier modifier
    {
        get => EntityAs<IModifier>();
        set => entity = value;
    }
}

public class ModifierRegisteredEvent() : ModifierEvent(typeof(ModifierRegisteredEvent));

public class ModifierUnregisteredEvent() : ModifierEvent(typeof(ModifierUnregisteredEvent));

/// <summary>The effect of a modifier changed: whoever it modifies must look again.</summary>
public class ModifierIndexChangedEvent : ModifierEvent
{
    public int previousIndex { get; set; }
    public int newIndex { get; set; }

    public ModifierIndexChangedEvent() : this(typeof(ModifierIndexChangedEvent)) { }

    protected ModifierIndexChangedEvent(params Type[] typesToDispatchAs) : base(typesToDispatchAs) { }

    public override void OnReturnToPool()
    {
        base.OnReturnToPool();
        // A pooled event is used again, so both indexes are cleared lest the next user read those
        // of an earlier change.
        previousIndex = newIndex = 0;
    }
}
