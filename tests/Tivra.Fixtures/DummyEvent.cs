/*
 * Events for testing dispatch: dispatchAs names the types whose handlers an event is meant for,
 * which need not match its own type.
 */
namespace Tivra.Fixtures;

public class DummyEvent(object? dummyDependency = null) : IEvent
{
    public int ExecutedOrder { get; set; }
    public object? DummyObject { get; set; }
    public object? DummyDependency { get; } = dummyDependency;

    public virtual Type[] dispatchAs => [typeof(DummyEvent)];

    /// <summary>
    /// Drops the object on return to the pool; the order and the dependency stay.
    /// </summary>
    public virtual void OnReturnToPool() => DummyObject = null;
}

/// <summary>Delivered to the handlers of its base only.</summary>
public class DummyDerivedEvent(object? dummyDependency = null) : DummyEvent(dummyDependency);

public class DummyPlayerEvent(object? dummyDependency = null) : DummyEvent(dummyDependency), IPlayerStateEvent
{
    public bool Done { get; private set; }

    /// <summary>
    /// Lists its base too, so handlers of either type are addressed.
    /// </summary>
    public override Type[] dispatchAs => [typeof(DummyPlayerEvent), typeof(DummyEvent)];

    public virtual void Apply() => Done = true;
}
