/*
 * Holds an entity's instance id, leaves the definition id to derived classes and leaves the cache
 * on Cleanup.
 */
namespace Tivra;

/// <summary>Base of the live entities.</summary>
public abstract class EntityController(string instanceId) : IEntityController
{
    protected string _instanceId = instanceId;

    public abstract string staticDataId { get; }
    public virtual string instanceId => _instanceId;

    public virtual void Cleanup(IEntityCache entityCache) => entityCache.RemoveEntity(this);
}
