/*
 * Registers how the store's two player events are made; the factories resolve their services when
 * a pool calls them, not at registration.
 */
using Autofac;
using Brannock.Saves;
using Tivra;

namespace Brannock.Store;

/// <summary>The pools of this feature's events.</summary>
public static class StorePools
{
    public static void AddTo(IEventPools pools, IDependencyContainer services)
    {
        // The attribute service comes from the loop that is current at the time of use, not from
        // the services passed in.
        pools.AddEventToPool<OpenTimerTrunkPlayerEvent>(() => new BrannockOpenTimerTrunkAction(
            services.Resolve<IRewardManager>(), services.Resolve<ICurrencyManager>(), services.Resolve<IEventManager>(),
            services.Resolve<SaveGameListener>(), static () => Loop.Current.Services.Resolve<IPlayerAttributeService>()));
        pools.AddEventToPool(() => new GrantStoreGachaRewardPlayerEvent(
            services.Resolve<IRewardManager>(), services.Resolve<ICurrencyManager>(), services.Resolve<IEventManager>()));
    }
}
