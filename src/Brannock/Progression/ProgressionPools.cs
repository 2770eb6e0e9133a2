/*
 * Tells the event pools how to make each event of the stage change and the Almanac. AddTo needs a
 * container that can already resolve ICurrencyManager.
 */
using Brannock.Currencies;
using Tivra;

namespace Brannock.Progression;

/// <summary>The pools of this feature's events.</summary>
public static class ProgressionPools
{
    public static void AddTo(IEventPools pools, IDependencyContainer services)
    {
        pools.AddEventToPool(static () => new CorvaneStageInitializedEvent());
        pools.AddEventToPool(static () => new CorvaneNewStagePlayerEvent());
        pools.AddEventToPool(static () => new AscensionConfirmedEvent());
        pools.AddEventToPool(static () => new CorvaneAscensionCompleteEvent());
        pools.AddEventToPool(static () => new AscendButtonDispatchEvent());
        pools.AddEventToPool(static () => new CorvaneStageOpeningEndEvent());
        // Resolved once and captured by the three lambdas below, so each node event they make
        // shares this manager. The factories above are static because they capture nothing.
        var currencies = services.Resolve<ICurrencyManager>();
        pools.AddEventToPool(() => new UpgradeNodePlayerEvent(currencies));
        pools.AddEventToPool(() => new ResetNodePlayerEvent(currencies));
        pools.AddEventToPool(() => new ResetAllNodesEvent(currencies));
    }
}
