namespace Tivra;

/// <summary>
/// Base of the events on the bus. Its fields are filled by the sender and cleared on the way back to the pool:
/// read them only inside a handler.
/// </summary>
public abstract class PooledEvent(params Type[] typesToDispatchAs) : IEvent
{
    protected Type[] _typesToDispatchAs = typesToDispatchAs;

    public virtual Type[] dispatchAs => _typesToDispatchAs;

    public virtual void OnReturnToPool() { }
}

public abstract class PlayerStateEvent(params Type[] typesToDispatchAs) : PooledEvent(typesToDispatchAs), IPlayerStateEvent
{
    public abstract void Apply();
}
