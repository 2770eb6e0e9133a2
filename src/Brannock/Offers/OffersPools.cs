/*
 * Gives the event pools a way to make each special-offer event.
 */
using Tivra;

namespace Brannock.Offers;

/// <summary>The pools of this feature's events.</summary>
public static class OffersPools
{
    public static void AddTo(IEventPools pools, IDependencyContainer services)
    {
        pools.AddEventToPool(static () => new SpecialOfferStartedEvent());
        pools.AddEventToPool(static () => new SpecialOfferEndedEvent());
        pools.AddEventToPool(static () => new SpecialOfferFailedToClaimEvent());
        // This lambda captures the container, so the three managers are resolved when the pool
        // makes an event, not when AddTo runs.
        pools.AddEventToPool(() => new ClaimSpecialOfferRewards(
            services.Resolve<IRewardManager>(), services.Resolve<ICurrencyManager>(), services.Resolve<IEventManager>()));
    }
}
