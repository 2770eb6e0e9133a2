using Tivra;

namespace Brannock.Events;

/// <summary>The pools of this feature's events.</summary>
public static class EventsEvents
{
    public static void AddTo(IEventPools pools, IDependencyContainer services)
    {
        pools.AddEventToPool(static () => new CorvaneEventEndedEvent());
    }
}
