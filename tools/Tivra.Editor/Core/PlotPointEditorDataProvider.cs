/*
 * Keeps three stores keyed by type and then by id: the loaded records in the inherited
 * _plotPointData, the working copies in _workingData and the assets in _plotPointDataAssets.
 * Lookups by id go through StoreFor, which picks the working copies or the loaded records, while
 * the GetBaseData methods pass the working copies by. LoadAllAssets refills records and assets
 * from a project and wraps sequences, actions and conditions as assets. The type argument is the
 * key, so adding and reading must name the same interface.
 */
using Store = System.Collections.Generic.Dictionary<
    System.Type, System.Collections.Generic.Dictionary<string, Tivra.PlotPoint.IPlotPointData>>;

namespace Tivra.Tools.PlotPoint;

/// <summary>The editor's registry. Working copies hide the loaded records, and the assets are what the dialogs list.</summary>
public class PlotPointEditorDataProvider(IEventManager eventManager) : PlotPointDataProvider(eventManager)
{
    /// <summary>
    /// Ordered, because GetAllAssets hands out insertion order and the dialogs show their lists in
    /// it.
    /// </summary>
    protected readonly Dictionary<Type, OrderedDictionary<string, IPlotPointDataAsset>> _plotPointDataAssets = [];
    protected readonly Store _workingData = [];

    /// <summary>Replaces the loaded records and the assets by those of a project. Working copies stay, and so do their actions.</summary>
    public virtual void LoadAllAssets(StoryProject project)
    {
        // Actions are not among these removals, so a working frame can still find an action by its
        // id after the file that held it has gone.
        RemoveAllData<IPlotPointSequenceData>();
        RemoveAllData<IPlotPointFrameData>();
        RemoveAllData<IPlotPointSequenceCollectionData>();
        RemoveAllData<IPlotPointActivationConditionData>();
        _plotPointDataAssets.Clear();
        Load<IPlotPointFrameData>();
        Load<IPlotPointSequenceCollectionData>();
        foreach (var data in Load<IPlotPointSequenceData>()) AddAsset<IPlotPointSequenceDataAsset>(new PlotPointSequenceDataAsset(data));
        // The ordinal sort fixes the order in which the actions are later listed: capitals come
        // before small letters, so "Zoom" precedes "fade".
        foreach (var data in Load<IPlotPointActionData>().OrderBy(action => action.id, StringComparer.Ordinal))
            AddAsset<IPlotPointActionDataAsset>(new PlotPointActionDataAsset(data));
        foreach (var data in Load<IPlotPointActivationConditionData>())
            AddAsset<IPlotPointActivationConditionDataAsset>(new PlotPointActivationConditionDataAsset(data));

        T[] Load<T>() where T : class, IPlotPointData
        {
            var records = project.All<T>();
            foreach (var record in records) AddData(record);
            return records;
        }
    }

    public override void Clear()
    {
        base.Clear();
        ClearWorkingData();
        _plotPointDataAssets.Clear();
    }

    public virtual void AddWorkingData<T>(T data) where T : class, IPlotPointData => AddWorkingData(data, typeof(T));

    public virtual void AddWorkingData(IPlotPointData data, Type dataType)
    {
        _workingData.TryAdd(dataType, []);
        _workingData[dataType][data.id] = data;
    }

    public virtual void ClearWorkingData() => _workingData.Clear();
    public virtual bool RemoveWorkingData<T>(string id) where T : IPlotPointData =>
        _workingData.GetValueOrDefault(typeof(T))?.Remove(id) == true;
    public virtual bool RemoveWorkingData<T>(T data) where T : IPlotPointData => RemoveWorkingData<T>(data.id);
    public virtual bool RemoveAllWorkingData<T>() where T : IPlotPointData => _workingData.Remove(typeof(T));

    /// <summary>
    /// Calls base directly, because the override below ignores the store it is given and could
    /// answer with a working copy.
    /// </summary>
    public T? GetBaseData<T>(string id) where T : class, IPlotPointData => base.GetData<T>(id, _plotPointData);
    public T?[] GetBaseData<T>(string[] ids) where T : class, IPlotPointData => base.GetData<T>(ids, _plotPointData);
    public T?[] GetAllBaseData<T>() where T : class, IPlotPointData => base.GetAllData<T>(_plotPointData);

    protected override T? GetData<T>(string id, Store plotPointData) where T : class => base.GetData<T>(id, StoreFor<T>([id]));

    /// <summary>All or nothing: a list is never put together from working copies and loaded records.</summary>
    protected override T?[] GetData<T>(string[] ids, Store plotPointData) where T : class => base.GetData<T>(ids, StoreFor<T>(ids));

    /// <summary>The working copies, then the loaded records; an id that is in both comes twice.</summary>
    protected override T?[] GetAllData<T>(Store plotPointData) where T : class =>
        [.. base.GetAllData<T>(_workingData), .. GetAllBaseData<T>()];

    public virtual void AddAsset<T>(T asset) where T : class, IPlotPointDataAsset => AddAsset(asset, typeof(T));

    public virtual void AddAsset(IPlotPointDataAsset asset, Type dataType)
    {
        _plotPointDataAssets.TryAdd(dataType, []);
        // An asset with a known id takes the place of the old one and keeps its position in the
        // list.
        _plotPointDataAssets[dataType][asset.id] = asset;
    }

    /// <summary>
    /// Throws when the type or the id is unknown; null comes back only when the stored asset is not
    /// a T.
    /// </summary>
    public virtual T? GetAsset<T>(string id) where T : class, IPlotPointDataAsset =>
        (AssetsOf<T>()?.GetValueOrDefault(id) ?? throw NotFound<T>(id)) as T;

    /// <summary>
    /// No ids give an empty array even when the type is unknown; otherwise one missing id makes the
    /// whole call throw.
    /// </summary>
    public virtual T?[] GetAssets<T>(string[] ids) where T : class, IPlotPointDataAsset => ids.Length > 0 && AssetsOf<T>() is null
        ? throw new PlotPointDataNotFoundException($"No Plot Point Data Asset of type {typeof(T).Name} could be found")
        : Array.ConvertAll(ids, GetAsset<T>);

    /// <summary>In the order in which they were added.</summary>
    public virtual T?[] GetAllAssets<T>() where T : class, IPlotPointDataAsset =>
        [.. AssetsOf<T>()?.Values.Select(asset => asset as T) ?? []];

    public virtual bool RemoveAsset<T>(string id) where T : IPlotPointDataAsset => AssetsOf<T>()?.Remove(id) == true;
    public virtual bool RemoveAsset<T>(T asset) where T : IPlotPointDataAsset => RemoveAsset<T>(asset.id);
    public virtual bool RemoveAllAssets<T>() where T : IPlotPointDataAsset => _plotPointDataAssets.Remove(typeof(T));

    private OrderedDictionary<string, IPlotPointDataAsset>? AssetsOf<T>() => _plotPointDataAssets.GetValueOrDefault(typeof(T));

    /// <summary>
    /// With a working copy of "a" alone, asking for "a" gives the copy, but asking for "a" and "b"
    /// together turns to the loaded records for both.
    /// </summary>
    private Store StoreFor<T>(string[] ids) =>
        _workingData.TryGetValue(typeof(T), out var working) && ids.All(working.ContainsKey) ? _workingData : _plotPointData;
}
