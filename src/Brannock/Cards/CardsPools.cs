/*
 * Registers a factory for each pooled notification event, so that the pools can create one when
 * needed.
 */
using Tivra;

namespace Brannock.Cards;

/// <summary>The pools of this feature's events.</summary>
public static class CardsPools
{
    public static void AddTo(IEventPools pools, IDependencyContainer services)
    {
        pools.AddEventToPool(static () => new UpgradeNotificationsChangedEvent());
        pools.AddEventToPool(static () => new NewNotificationsChangedEvent());
    }
}
