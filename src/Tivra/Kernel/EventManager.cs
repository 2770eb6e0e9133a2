/*
 * Delivers events to handlers kept in two tables: one by event type, one by event type and sender.
 * A caller takes an event with Get, fills it and passes it to Dispatch, which runs the handlers
 * before it returns and then gives the event back to the pool. Subscribe and Unsubscribe choose
 * the table by whether a sender is given, and both go through Add and Remove, which swap whole
 * delegate lists instead of changing them. A handler that unsubscribes during a dispatch therefore
 * doesn't disturb the list being called.
 */
namespace Tivra;

/// <summary>
/// The synchronous event bus. A player event applies itself first; then come the handlers that hear every sender,
/// then those of the one sender, each in the order of the event's <see cref="IEvent.dispatchAs"/>.
/// </summary>
public class EventManager(IEventPools eventPools) : IEventManager
{
    protected readonly IEventPools _eventPools = eventPools;
    protected readonly Dictionary<Type, Delegate> _globalDelegates = [];
    /// <summary>
    /// By event type, then by sender. Senders are dictionary keys, so they are matched by their own
    /// Equals and GetHashCode.
    /// </summary>
    protected readonly Dictionary<Type, Dictionary<object, Delegate>> _instancedDelegates = [];

    public virtual void Load(Action<IService>? callback = null) => callback?.Invoke(this);

    public virtual void Cleanup()
    {
        _eventPools.ResetPools();
        _globalDelegates.Clear();
    }

    /// <summary>
    /// The pool gives null for a type without a blueprint, and the null passes through here, so a
    /// type has to be added to the pools before it is asked for.
    /// </summary>
    public virtual T Get<T>() where T : class, IEvent => _eventPools.GetEventFromPool<T>()!;

    public virtual void Subscribe<T>(EventHandler<T> handler, object? instance = null) where T : class, IEvent
    {
        if (instance is null)
        {
            AddGlobal(handler);
        }
        else
        {
            AddInstanced(handler, instance);
        }
    }

    public virtual void Unsubscribe<T>(EventHandler<T> handler, object? instance = null) where T : class, IEvent
    {
        if (instance is null)
        {
            RemoveGlobal(handler);
        }
        else
        {
            RemoveInstanced(handler, instance);
        }
    }

    protected virtual void AddGlobal<T>(EventHandler<T> handler) where T : class, IEvent => Add(_globalDelegates, typeof(T), handler);

    protected virtual void RemoveGlobal<T>(EventHandler<T> handler) where T : class, IEvent => Remove(_globalDelegates, typeof(T), handler);

    protected virtual void AddInstanced<T>(EventHandler<T> handler, object instance) where T : class, IEvent
    {
        if (!_instancedDelegates.TryGetValue(typeof(T), out var bySender))
        {
            _instancedDelegates[typeof(T)] = bySender = [];
        }
        Add(bySender, instance, handler);
    }

    protected virtual void RemoveInstanced<T>(EventHandler<T> handler, object instance) where T : class, IEvent
    {
        if (_instancedDelegates.TryGetValue(typeof(T), out var bySender))
        {
            Remove(bySender, instance, handler);
        }
    }

    /// <summary>
    /// T is the compile-time type at the call and decides which handlers match, so dispatch with
    /// the concrete event type. An exception from a handler leaves this method at once: the
    /// handlers after it aren't called and the event isn't returned to the pool.
    /// </summary>
    public virtual void Dispatch<T>(T gameEvent, object? instance = null) where T : class, IEvent
    {
        (gameEvent as IPlayerStateEvent)?.Apply();
        Dispatch(gameEvent, _globalDelegates);
        if (instance is not null)
        {
            Dispatch(gameEvent, instance, _instancedDelegates);
        }
        // Has to come last, because returning clears the event's fields and frees it for the next
        // Get. Until then a nested Get of the same type receives another object.
        _eventPools.ReturnEventToPool(gameEvent);
    }

    protected virtual void Dispatch<T>(T gameEvent, Dictionary<Type, Delegate> handlers) where T : class, IEvent
    {
        foreach (var type in gameEvent.dispatchAs)
        {
            // Variance lets a handler of K stand in for T exactly when T is a K
            if (handlers.TryGetValue(type, out var list) && list is EventHandler<T> matching)
            {
                matching(gameEvent);
            }
        }
    }

    protected virtual void Dispatch<T>(T gameEvent, object instance, Dictionary<Type, Dictionary<object, Delegate>> handlers) where T : class, IEvent
    {
        foreach (var type in gameEvent.dispatchAs)
        {
            if (handlers.TryGetValue(type, out var bySender) && bySender.TryGetValue(instance, out var list) && list is EventHandler<T> matching)
            {
                matching(gameEvent);
            }
        }
    }

    /// <summary>
    /// Combining with a missing list gives the handler alone. A handler added twice is called twice
    /// and has to be removed twice.
    /// </summary>
    private static void Add<TKey, T>(Dictionary<TKey, Delegate> lists, TKey key, EventHandler<T> handler) where TKey : notnull where T : class, IEvent =>
        lists[key] = Delegate.Combine(lists.GetValueOrDefault(key), Exact(handler));

    private static void Remove<TKey, T>(Dictionary<TKey, Delegate> lists, TKey key, EventHandler<T> handler) where TKey : notnull where T : class, IEvent
    {
        if (!lists.TryGetValue(key, out var list))
        {
            return;
        }
        // Delegates are equal when type, method and target are, so a handler converted anew by
        // Exact still finds the one stored earlier. Null means that the last handler has left; the
        // key then goes too, and an entry by sender no longer keeps that sender alive.
        if (Delegate.Remove(list, Exact(handler)) is { } rest)
        {
            lists[key] = rest;
        }
        else
        {
            lists.Remove(key);
        }
    }

    /// <summary>Lists only join handlers of one delegate type, and a handler of a base event has another one.</summary>
    private static EventHandler<T> Exact<T>(EventHandler<T> handler) where T : class, IEvent =>
        handler.GetType() == typeof(EventHandler<T>) ? handler : handler.Method.CreateDelegate<EventHandler<T>>(handler.Target);
}
