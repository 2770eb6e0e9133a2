namespace Tivra;

/// <summary>A live entity. Its instance id is the id of its definition.</summary>
public interface IEntityController
{
    string staticDataId { get; }
    string instanceId { get; }
    void Cleanup(IEntityCache entityCache);
}

public interface IEntityCache
{
    int size { get; }
    T? GetEntity<T>(string instanceId) where T : class;
    T[] GetEntities<T>() where T : class;
    T[] GetEntitiesByDataId<T>(string dataId) where T : class;
    bool AddEntity(IEntityController entity);
    bool RemoveEntity(IEntityController entity);
    void Clear();
}

/// <summary>Makes entities from their definitions, or hands out the one that already lives.</summary>
public interface ILoaderService : IService
{
    TEntity? LoadEntity<TEntity, TData>(string dataId) where TEntity : class, IEntityController where TData : class, IEntityData;
    TEntity[] LoadAllEntities<TEntity, TData>(string[] dataIds) where TEntity : class, IEntityController where TData : class, IEntityData;
    TEntity[] LoadAllEntitiesOfType<TEntity, TData>() where TEntity : class, IEntityController where TData : class, IEntityData;
}
