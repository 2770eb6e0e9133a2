/*
 * Keeps definitions in a dictionary for each type, and in there by id. AddData and
 * AddDataCollection store a definition under T and the interfaces of T, then dispatch a
 * StaticDataAddedEvent. Lookups other than HasData log a warning when they find nothing and return
 * null or an empty array. After Load, ClearContentPlayerEvent empties the store, as Cleanup does.
 */
namespace Tivra;

/// <summary>Every definition, by the type it was added as and by the interfaces of that type.</summary>
public class StaticDataManager(IEventManager eventManager) : IStaticDataManager
{
    protected readonly IEventManager _eventManager = eventManager;
    protected readonly Dictionary<Type, Dictionary<string, object>> _entityDatabase = [];

    public virtual void Load(Action<IService>? callback = null)
    {
        _eventManager.Subscribe<ClearContentPlayerEvent>(OnClearContent);
        callback?.Invoke(this);
    }

    public virtual void Cleanup()
    {
        _entityDatabase.Clear();
        _eventManager.Unsubscribe<ClearContentPlayerEvent>(OnClearContent);
    }

    protected virtual void OnClearContent(ClearContentPlayerEvent playerEvent) => _entityDatabase.Clear();

    /// <summary>
    /// Asks without a warning, for callers to whom a missing definition is normal. Unlike GetData,
    /// it throws on a null id.
    /// </summary>
    public virtual bool HasData<T>(string id) where T : class, IStaticData =>
        _entityDatabase.TryGetValue(typeof(T), out var byId) && byId.ContainsKey(id);

    public virtual T? GetData<T>(string id) where T : class, IStaticData =>
        ContainsEntityType(typeof(T)) ? GetDataFromEntitiesDatabase<T>(typeof(T), id) : null;

    public virtual T[] GetData<T>(Predicate<T> predicate) where T : class, IStaticData
    {
        if (!ContainsEntityType(typeof(T)))
        {
            return [];
        }
        T[] matching = [.. _entityDatabase[typeof(T)].Values.Cast<T>().Where(data => predicate(data))];
        if (matching.Length == 0)
        {
            TivraLog.LogWarning($"No data of requested type <b>{typeof(T)}</b> matching predicate found in Entity Database.");
        }
        return matching;
    }

    /// <summary>
    /// Follows the order of the ids but skips unknown ones, so positions may shift: "a", "x", "b"
    /// without an "x" gives two definitions.
    /// </summary>
    public virtual T[] GetDataForIds<T>(string[] ids) where T : class, IStaticData =>
        ContainsEntityType(typeof(T)) ? [.. ids.Select(id => GetDataFromEntitiesDatabase<T>(typeof(T), id)).OfType<T>()] : [];

    public virtual T[] GetAllData<T>() where T : class, IStaticData =>
        ContainsEntityType(typeof(T)) ? [.. _entityDatabase[typeof(T)].Values.Cast<T>()] : [];

    /// <summary>
    /// The static type counts, not the class: a definition passed as IStaticData can't be found
    /// under its more special interface.
    /// </summary>
    public virtual void AddData<T>(T data) where T : class, IStaticData
    {
        AddDataSingle(data);
        SendStaticDataEvent([data]);
    }

    public virtual void AddDataCollection<T>(T[] data) where T : class, IStaticData
    {
        foreach (var single in data)
        {
            if (single is not null)
            {
                AddDataSingle(single);
            }
        }
        // Sent once, after the whole batch is stored, so listeners can look up any of it. The
        // event carries the array as given, including definitions whose id was already taken, and
        // goes out for an empty array too.
        SendStaticDataEvent(data);
    }

    /// <summary>Under each key the first definition with an id stays.</summary>
    protected virtual void AddDataSingle<T>(T data) where T : class, IStaticData
    {
        AddUnder(typeof(T));
        // Covers inherited interfaces but no base classes, so a definition added as a class is not
        // found under its base class.
        foreach (var inherited in typeof(T).GetInterfaces())
        {
            AddUnder(inherited);
        }

        void AddUnder(Type key)
        {
            if (!_entityDatabase.TryGetValue(key, out var byId))
            {
                _entityDatabase[key] = byId = [];
            }
            // Decided for each key alone: if two interfaces share a parent and each gets an "a",
            // both keep their own, while the parent keeps the first.
            byId.TryAdd(data.id, data);
        }
    }

    protected virtual T? GetDataFromEntitiesDatabase<T>(Type key, string id) where T : class, IStaticData
    {
        // The key must exist, which callers check with ContainsEntityType. A null id is looked up
        // as empty text, since a dictionary throws on null.
        if (_entityDatabase[key].TryGetValue(id ?? "", out var data))
        {
            return (T)data;
        }
        TivraLog.LogWarning($"No data of requested type <b>{key}</b> with with Id <b>{id}</b> found in Entity Database.");
        return null;
    }

    protected virtual bool ContainsEntityType(Type key)
    {
        if (_entityDatabase.ContainsKey(key))
        {
            return true;
        }
        TivraLog.LogWarning($"No data of requested type <b>{key}</b> found in Entity Database.");
        return false;
    }

    protected virtual void SendStaticDataEvent(IStaticData[] data)
    {
        var added = _eventManager.Get<StaticDataAddedEvent>();
        added.data = data;
        _eventManager.Dispatch(added);
    }
}
