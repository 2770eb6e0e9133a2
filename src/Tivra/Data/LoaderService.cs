/*
 * Turns definitions into live entities and reuses those that the cache already holds. Load has to
 * run first, as it resolves the services that the other methods use. The public loading methods
 * fetch definitions from the static data manager, and CreateEntity builds the entity and adds it
 * to the cache. The cache is emptied by Cleanup and whenever ClearContentPlayerEvent arrives.
 */
namespace Tivra;

public class LoaderService(IDependencyContainer dependencyContainer) : ILoaderService
{
    protected readonly IDependencyContainer _dependencyContainer = dependencyContainer;
    protected IEventManager _eventManager = null!;
    protected IStaticDataManager _staticDataManager = null!;
    protected IEntityCache _entityCache = null!;

    public virtual void Load(Action<IService>? callback = null)
    {
        _eventManager = _dependencyContainer.Resolve<IEventManager>();
        _staticDataManager = _dependencyContainer.Resolve<IStaticDataManager>();
        _entityCache = _dependencyContainer.Resolve<IEntityCache>();
        _eventManager.Subscribe<ClearContentPlayerEvent>(OnClearContent);
        callback?.Invoke(this);
    }

    public virtual void Cleanup()
    {
        _eventManager.Unsubscribe<ClearContentPlayerEvent>(OnClearContent);
        _entityCache.Clear();
    }

    protected virtual void OnClearContent(ClearContentPlayerEvent playerEvent) => _entityCache.Clear();

    public virtual TEntity? LoadEntity<TEntity, TData>(string dataId) where TEntity : class, IEntityController where TData : class, IEntityData
    {
        // The definition's id is looked up as an instance id, so only an entity whose instance id
        // equals it is reused.
        if (_entityCache.GetEntity<TEntity>(dataId) is { } living)
        {
            return living;
        }
        if (_staticDataManager.GetData<TData>(dataId) is { } data)
        {
            return CreateEntity<TEntity, TData>(data);
        }
        // A missing definition is logged, not thrown, so callers must expect null.
        TivraLog.LogException(new DataException($"Failed to load data of type <b>{typeof(TData)}</b> with Id <b>{dataId}</b>"));
        return null;
    }

    public virtual TEntity[] LoadAllEntities<TEntity, TData>(string[] dataIds) where TEntity : class, IEntityController where TData : class, IEntityData =>
        CreateEntities<TEntity, TData>(_staticDataManager.GetDataForIds<TData>(dataIds));

    public virtual TEntity[] LoadAllEntitiesOfType<TEntity, TData>() where TEntity : class, IEntityController where TData : class, IEntityData =>
        CreateEntities<TEntity, TData>(_staticDataManager.GetAllData<TData>());

    /// <summary>
    /// Keeps the order of the definitions but leaves out those that yield no entity: three
    /// definitions, one of them without, give an array of two.
    /// </summary>
    protected virtual TEntity[] CreateEntities<TEntity, TData>(TData[] datas) where TEntity : class, IEntityController where TData : class, IEntityData =>
        [.. datas.Select(data => _entityCache.GetEntity<TEntity>(data.id) ?? CreateEntity<TEntity, TData>(data)).OfType<TEntity>()];

    protected virtual TEntity? CreateEntity<TEntity, TData>(TData data) where TEntity : class, IEntityController where TData : class, IEntityData
    {
        var entity = data.Create<TEntity>(_dependencyContainer);
        // A definition may create nothing for TEntity; null is then returned and not cached.
        if (entity is not null)
        {
            _entityCache.AddEntity(entity);
        }
        return entity;
    }
}
