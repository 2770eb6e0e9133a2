namespace Tivra;

/// <summary>An event about one entity. Derived events offer the entity under its own type.</summary>
public abstract class EntityEvent(params Type[] typesToDispatchAs) : PooledEvent(typesToDispatchAs)
{
    public IEntityController entity { get; set; } = null!;

    public override void OnReturnToPool() => entity = null!;

    protected T EntityAs<T>() where T : class => (entity as T)!;
}

public class EntityAddedEvent() : EntityEvent(typeof(EntityAddedEvent));

public class EntityRemovedEvent() : EntityEvent(typeof(EntityRemovedEvent));
