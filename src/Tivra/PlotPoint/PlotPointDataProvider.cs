/*
 * Keeps story records in memory, in one map for each type and there by id. The type argument is
 * the outer key, so a record is found only under the type it was added with. Public look-ups hand
 * the store to protected overloads that a subclass can override. A look-up by id throws when a
 * record is missing, whereas GetAllData returns an empty array and removal does nothing.
 */
namespace Tivra.PlotPoint;

/// <summary>A derived provider may load records when they are first asked for: it overrides the look-ups that take a map.</summary>
public class PlotPointDataProvider(IEventManager eventManager) : IPlotPointDataProvider
{
    protected readonly IEventManager _eventManager = eventManager;
    protected readonly Dictionary<Type, Dictionary<string, IPlotPointData>> _plotPointData = [];

    /// <summary>
    /// The type argument decides the map. If it is inferred from a variable of a concrete class,
    /// the record lands under that class and a look-up by interface misses it, so name the
    /// interface in the call.
    /// </summary>
    public void AddData<T>(T data) where T : class, IPlotPointData => AddData(data, typeof(T));

    /// <summary>A record with the same id is replaced.</summary>
    protected virtual void AddData(IPlotPointData data, Type dataType)
    {
        if (!_plotPointData.TryGetValue(dataType, out var byId))
        {
            _plotPointData[dataType] = byId = [];
        }
        byId[data.id] = data;
    }

    /// <summary>
    /// Adding records announces nothing by itself, so a caller can add many and then send a single
    /// event.
    /// </summary>
    public virtual void SendDataAddedEvent() => _eventManager.Dispatch(_eventManager.Get<PlotPointDataAddedEvent>());

    public T? GetData<T>(string id) where T : class, IPlotPointData => GetData<T>(id, _plotPointData);

    public T?[] GetData<T>(string[] ids) where T : class, IPlotPointData => GetData<T>(ids, _plotPointData);

    public T?[] GetAllData<T>() where T : class, IPlotPointData => GetAllData<T>(_plotPointData);

    protected virtual T? GetData<T>(string id, Dictionary<Type, Dictionary<string, IPlotPointData>> plotPointData) where T : class, IPlotPointData =>
        plotPointData.TryGetValue(typeof(T), out var byId) ? Find<T>(id, byId) : throw NotFound<T>(id);

    protected virtual T?[] GetData<T>(string[] ids, Dictionary<Type, Dictionary<string, IPlotPointData>> plotPointData) where T : class, IPlotPointData
    {
        // Comes before the type look-up, so asking for no ids gives an empty array even when no
        // record of that type was ever added.
        if (ids.Length == 0)
        {
            return [];
        }
        // Results stand in the order of the ids, and a repeated id gives its record twice. One
        // unknown id makes the whole call throw.
        return plotPointData.TryGetValue(typeof(T), out var byId)
            ? Array.ConvertAll(ids, id => Find<T>(id, byId))
            : throw new PlotPointDataNotFoundException($"No Plot Point Data of type {typeof(T).Name} could be found");
    }

    /// <summary>
    /// Builds a new array, so records added or removed later do not change a result already handed
    /// out.
    /// </summary>
    protected virtual T?[] GetAllData<T>(Dictionary<Type, Dictionary<string, IPlotPointData>> plotPointData) where T : class, IPlotPointData =>
        plotPointData.TryGetValue(typeof(T), out var byId) ? [.. byId.Values.Select(data => data as T)] : [];

    public virtual void Clear() => _plotPointData.Clear();

    public virtual void RemoveData<T>(string id) where T : class, IPlotPointData => _plotPointData.GetValueOrDefault(typeof(T))?.Remove(id);

    /// <summary>
    /// Goes by id alone: it removes whatever is stored under that id, even if it is a different
    /// object.
    /// </summary>
    public virtual void RemoveData<T>(T data) where T : class, IPlotPointData => RemoveData<T>(data.id);

    public virtual void RemoveAllData<T>() where T : class, IPlotPointData => _plotPointData.Remove(typeof(T));

    /// <summary>
    /// The cast gives null instead of throwing if a subclass has filed a record under a type that
    /// it does not implement.
    /// </summary>
    private static T? Find<T>(string id, Dictionary<string, IPlotPointData> byId) where T : class, IPlotPointData =>
        byId.TryGetValue(id, out var data) ? data as T : throw NotFound<T>(id);

    protected static PlotPointDataNotFoundException NotFound<T>(string id) => new($"{typeof(T).Name} with ID {id} could not be found");
}
