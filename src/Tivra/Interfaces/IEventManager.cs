namespace Tivra;

public interface IEventManager : IService
{
    /// <summary>Without an instance the handler hears every sender.</summary>
    void Subscribe<T>(EventHandler<T> handler, object? instance = null) where T : class, IEvent;
    void Unsubscribe<T>(EventHandler<T> handler, object? instance = null) where T : class, IEvent;
    void Dispatch<T>(T gameEvent, object? instance = null) where T : class, IEvent;
    /// <summary>A free event to fill and dispatch. Its type must have a pool.</summary>
    T Get<T>() where T : class, IEvent;
}

public interface IEventPools
{
    void AddEventToPool<T>(Func<T> factory) where T : class, IEvent;
    T? GetEventFromPool<T>() where T : class, IEvent;
    bool ReturnEventToPool(IEvent gameEvent);
    void ResetPools();
}
