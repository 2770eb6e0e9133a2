/*
 * Adds one condition to those of the base node: at least one cached TimedBoost must be active,
 * which is looked up anew on each read.
 */
using Tivra;

namespace Brannock.Currencies;

/// <summary>Counts beside any timed boost, whichever it is.</summary>
public sealed class VideoAdMultiplierNode(VideoAdMultiplierNodeData data, IDependencyContainer container)
    : Node<VideoAdMultiplierNodeData>(data, container), IBoostBonus
{
    private readonly IEntityCache m_entityCache = container.Resolve<IEntityCache>();

    public override bool canBeApplied =>
        base.canBeApplied && Array.Exists(m_entityCache.GetEntities<TimedBoost>(), static boost => boost.isActive);
}
