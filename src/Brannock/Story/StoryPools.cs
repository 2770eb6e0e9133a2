/*
 * Adds the plot point events and a factory for CorvaneBossFightCompleteEvent to the pools it is
 * given.
 */
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Story;

/// <summary>The pools of this feature's events.</summary>
public static class StoryPools
{
    public static void AddTo(IEventPools pools, IDependencyContainer services)
    {
        pools.AddPlotPointEvents();
        pools.AddEventToPool(static () => new CorvaneBossFightCompleteEvent());
    }
}
