/*
 * Gives the producer events their collector form, with the entity at hand as an ICollectorEntity.
 * Each one passes its own type and its general base type as the types to dispatch as, so that code
 * interested in producers of any kind can be served by the same event.
 */
namespace Tivra;

public class CollectorInitializedEvent() : BaseCollectorInitializedEvent(typeof(CollectorInitializedEvent), typeof(BaseCollectorInitializedEvent))
{
    /// <summary>
    /// Reads and writes the same entity as baseCollectorEntity, only under the collector type.
    /// </summary>
    public ICollectorEntity collectorEntity { get => EntityAs<ICollectorEntity>(); set => entity = value; }
}

public class CollectorStateChangedEvent() : BaseCollectorStateChangedEvent(typeof(CollectorStateChangedEvent), typeof(BaseCollectorStateChangedEvent))
{
    public ICollectorEntity collectorEntity { get => EntityAs<ICollectorEntity>(); set => entity = value; }
}

public class CollectorPayoutChangedEvent() : BaseCollectorPayoutChangedEvent(typeof(CollectorPayoutChangedEvent), typeof(BaseCollectorPayoutChangedEvent))
{
    public ICollectorEntity collectorEntity { get => EntityAs<ICollectorEntity>(); set => entity = value; }
}

public class CollectorSpeedChangedEvent() : BaseCollectorSpeedChangedEvent(typeof(CollectorSpeedChangedEvent), typeof(BaseCollectorSpeedChangedEvent))
{
    public ICollectorEntity collectorEntity { get => EntityAs<ICollectorEntity>(); set => entity = value; }
}
