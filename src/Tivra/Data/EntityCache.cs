/*
 * Keeps live entities by instance id, beside two indexes that hold only ids: one by type, one by
 * definition id. AddEntity and RemoveEntity change all three together and then announce what was
 * added or removed. Lookups take ids from the indexes and fetch the entities from the dictionary.
 * Clear empties everything without any event.
 */
using System.Collections.Concurrent;

namespace Tivra;

/// <summary>The live entities, found by instance id within every type they are, and by definition id.</summary>
public class EntityCache(IEventManager eventManager) : IEntityCache
{
    /// <summary>
    /// Shared by all caches, as the list for a class stays the same while the program runs; being
    /// static, it must bear use from several threads.
    /// </summary>
    private static readonly ConcurrentDictionary<Type, Type[]> _associatedTypes = [];

    protected readonly IEventManager _eventManager = eventManager;
    protected readonly Dictionary<string, IEntityController> _entityCache = [];
    protected readonly Dictionary<Type, HashSet<string>> _typeIndexes = [];
    protected readonly Dictionary<string, HashSet<string>> _dataIndexes = [];

    public int size => _entityCache.Count;

    /// <summary>
    /// T may be a class, a base class or an interface, since the index lists an entity under all of
    /// them. An empty or unknown id gives null.
    /// </summary>
    public virtual T? GetEntity<T>(string instanceId) where T : class =>
        !string.IsNullOrEmpty(instanceId) && _typeIndexes.TryGetValue(typeof(T), out var ids) && ids.Contains(instanceId)
            ? _entityCache.GetValueOrDefault(instanceId) as T
            : null;

    /// <summary>
    /// Takes the ids found in both indexes: with {1, 2} for the definition and {2, 3} for the type,
    /// only entity 2 is returned.
    /// </summary>
    public virtual T[] GetEntitiesByDataId<T>(string dataId) where T : class =>
        !string.IsNullOrEmpty(dataId) && _dataIndexes.TryGetValue(dataId, out var ids) && _typeIndexes.TryGetValue(typeof(T), out var ofType)
            ? GetEntities<T>(ids.Where(ofType.Contains))
            : [];

    public virtual T[] GetEntities<T>() where T : class =>
        _typeIndexes.TryGetValue(typeof(T), out var ids) ? GetEntities<T>(ids) : [];

    /// <summary>
    /// Builds a new array, so a caller may add or remove entities while looping over the result.
    /// </summary>
    protected virtual T[] GetEntities<T>(IEnumerable<string> instanceIds) where T : class =>
        [.. instanceIds.Select(id => _entityCache.GetValueOrDefault(id)).OfType<T>()];

    public virtual bool AddEntity(IEntityController entity)
    {
        foreach (var type in GetAssociatedTypes(entity))
        {
            Index(_typeIndexes, type, entity.instanceId);
        }
        Index(_dataIndexes, entity.staticDataId, entity.instanceId);
        // With an id that is already taken, the newer entity replaces the older one, but the
        // result is false and no event goes out.
        if (!_entityCache.TryAdd(entity.instanceId, entity))
        {
            TivraLog.LogWarning(
                $"Entity Controller of type <b>{entity.GetType()}</b> with instance Id <b>{entity.instanceId}</b> already added to Entity Cache");
            _entityCache[entity.instanceId] = entity;
            return false;
        }
        Announce<EntityAddedEvent>(entity);
        return true;
    }

    /// <summary>
    /// The ids are read from the entity again, so they must be the same as when it was added, or
    /// its index entries stay behind.
    /// </summary>
    public virtual bool RemoveEntity(IEntityController entity)
    {
        foreach (var type in GetAssociatedTypes(entity))
        {
            Unindex(_typeIndexes, type, entity.instanceId);
        }
        Unindex(_dataIndexes, entity.staticDataId, entity.instanceId);
        if (!_entityCache.Remove(entity.instanceId))
        {
            return false;
        }
        // Sent after the removal, so listeners no longer find the entity in the cache.
        Announce<EntityRemovedEvent>(entity);
        return true;
    }

    public virtual void Clear()
    {
        _entityCache.Clear();
        _typeIndexes.Clear();
        _dataIndexes.Clear();
    }

    /// <summary>The class, its interfaces and its base classes up to object.</summary>
    protected virtual IReadOnlyList<Type> GetAssociatedTypes(IEntityController entity)
    {
        var type = entity.GetType();
        if (!_associatedTypes.TryGetValue(type, out var types))
        {
            var bases = new List<Type>();
            for (var ancestor = type.BaseType; ancestor is not null; ancestor = ancestor.BaseType)
            {
                bases.Add(ancestor);
            }
            _associatedTypes[type] = types = [type, .. type.GetInterfaces(), .. bases];
        }
        return types;
    }

    private void Announce<T>(IEntityController entity) where T : EntityEvent
    {
        var notice = _eventManager.Get<T>();
        // The event clears its entity on return to the pool, so a listener should keep the entity,
        // not the event.
        notice.entity = entity;
        _eventManager.Dispatch(notice);
    }

    private static void Index<TKey>(Dictionary<TKey, HashSet<string>> index, TKey key, string instanceId) where TKey : notnull
    {
        if (!index.TryGetValue(key, out var ids))
        {
            index[key] = ids = [];
        }
        ids.Add(instanceId);
    }

    private static void Unindex<TKey>(Dictionary<TKey, HashSet<string>> index, TKey key, string instanceId) where TKey : notnull
    {
        // The last id takes its key along, so no empty sets pile up for definitions that are gone.
        if (index.TryGetValue(key, out var ids) && ids.Remove(instanceId) && ids.Count == 0)
        {
            index.Remove(key);
        }
    }
}
