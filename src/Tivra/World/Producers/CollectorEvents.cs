namespace Tivra;

public class CollectorInitializedEvent() : BaseCollectorInitializedEvent(typeof(CollectorInitializedEvent), typeof(BaseCollectorInitializedEvent))
{
    public ICollectorEntity collectorEntity => EntityAs<ICollectorEntity>();
}

public class CollectorStateChangedEvent() : BaseCollectorStateChangedEvent(typeof(CollectorStateChangedEvent), typeof(BaseCollectorStateChangedEvent))
{
    public ICollectorEntity collectorEntity => EntityAs<ICollectorEntity>();
}

public class CollectorPayoutChangedEvent() : BaseCollectorPayoutChangedEvent(typeof(CollectorPayoutChangedEvent), typeof(BaseCollectorPayoutChangedEvent))
{
    public ICollectorEntity collectorEntity => EntityAs<ICollectorEntity>();
}

public class CollectorSpeedChangedEvent() : BaseCollectorSpeedChangedEvent(typeof(CollectorSpeedChangedEvent), typeof(BaseCollectorSpeedChangedEvent))
{
    public ICollectorEntity collectorEntity => EntityAs<ICollectorEntity>();
}
