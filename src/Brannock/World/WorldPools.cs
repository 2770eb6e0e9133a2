/*
 * Tells the event pools how to make a new instance of each of this feature's events.
 */
using Brannock.App;
using Tivra;

namespace Brannock.World;

/// <summary>The pools of this feature's events.</summary>
public static class WorldPools
{
    public static void AddTo(IEventPools pools, IDependencyContainer services)
    {
        pools.AddEventToPool(static () => new CharacterCostumeChangedEvent());
        pools.AddEventToPool(static () => new SettingsUseMaxUpgradeChangedEvent());
        // Resolved once and shared by both factories below, whereas the reward manager is resolved
        // only when a collector event is made.
        var (currencies, clock) = (services.Resolve<ICurrencyManager>(), services.Resolve<ITimerService>());
        // The type is named so that the pool is keyed by the base event, though it hands out the
        // derived action.
        pools.AddEventToPool<BuyGeneratorPlayerEvent>(() => new BrannockBuyGeneratorAction(currencies, clock));
        pools.AddEventToPool(() => new CorvaneCollectFromCollectorPlayerEvent(currencies, clock, services.Resolve<IRewardManager>()));
    }
}
