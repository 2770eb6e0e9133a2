/*
 * Lends out event objects and takes them back for reuse. AddEventToPool stores a factory and fills
 * a queue from it, GetEventFromPool takes from that queue, and ReturnEventToPool clears the event
 * and puts it back. Both dictionaries gain their keys together, so a pool has its blueprint.
 */
namespace Tivra;

/// <summary>Idle events by their concrete type, so that frequent notices allocate nothing.</summary>
public class EventPools(int poolSize = EventPools.DEFAULT_POOL_SIZE) : IEventPools
{
    public const int DEFAULT_POOL_SIZE = 2;

    protected readonly int _poolSize = poolSize;
    protected readonly Dictionary<Type, Func<IEvent>> _blueprints = [];
    protected readonly Dictionary<Type, Queue<IEvent>> _pool = [];

    public virtual void AddEventToPool<T>(Func<T> factory) where T : class, IEvent
    {
        if (_blueprints.ContainsKey(typeof(T)))
        {
            TivraLog.LogWarning($"Replacing blueprint method for event type: {typeof(T)}");
        }
        _blueprints[typeof(T)] = factory;
        if (!_pool.TryGetValue(typeof(T), out var idle))
        {
            _pool[typeof(T)] = idle = new Queue<IEvent>(_poolSize);
        }
        Refill(idle, factory);
    }

    public virtual T? GetEventFromPool<T>() where T : class, IEvent
    {
        if (!_pool.TryGetValue(typeof(T), out var idle))
        {
            return null;
        }
        // An empty queue falls back on the factory, so the pool size is no limit. With size 2,
        // three events out at once mean one extra is built, and after their return three lie idle
        // until ResetPools goes back to two.
        return (T)(idle.TryDequeue(out var gameEvent) ? gameEvent : _blueprints[typeof(T)]());
    }

    public virtual bool ReturnEventToPool(IEvent gameEvent)
    {
        gameEvent.OnReturnToPool();
        // Looks up the runtime type, so an event typed as its base still reaches its own queue.
        // Without a pool it is cleared but not kept.
        if (!_pool.TryGetValue(gameEvent.GetType(), out var idle))
        {
            return false;
        }
        idle.Enqueue(gameEvent);
        return true;
    }

    public virtual void ResetPools()
    {
        foreach (var (type, idle) in _pool)
        {
            Refill(idle, _blueprints[type]);
            idle.TrimExcess();
        }
    }

    private void Refill(Queue<IEvent> idle, Func<IEvent> factory)
    {
        idle.Clear();
        for (var i = 0; i < _poolSize; i++)
        {
            idle.Enqueue(factory());
        }
    }
}
