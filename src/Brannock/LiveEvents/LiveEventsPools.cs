using Tivra;

namespace Brannock.LiveEvents;

/// <summary>The pools of this feature's events.</summary>
public static class LiveEventsPools
{
    public static void AddTo(IEventPools pools, IDependencyContainer services)
    {
        pools.AddEventToPool(static () => new CorvaneEventEndedEvent());
    }
}
