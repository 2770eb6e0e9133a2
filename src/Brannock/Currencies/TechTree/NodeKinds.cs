using Tivra;

namespace Brannock.Currencies;

// These act through their modifier records

public sealed class GeneratorCostNode(GeneratorCostNodeData data, IDependencyContainer container)
    : Node<GeneratorCostNodeData>(data, container);

public sealed class GeneratorPayoutNode(GeneratorPayoutNodeData data, IDependencyContainer container)
    : Node<GeneratorPayoutNodeData>(data, container);

public sealed class GeneratorSpeedNode(GeneratorSpeedNodeData data, IDependencyContainer container)
    : Node<GeneratorSpeedNodeData>(data, container);

public sealed class GeneratorUpgradeNode(GeneratorUpgradeNodeData data, IDependencyContainer container)
    : Node<GeneratorUpgradeNodeData>(data, container);

public sealed class CollectorPayoutNode(CollectorPayoutNodeData data, IDependencyContainer container)
    : Node<CollectorPayoutNodeData>(data, container);

public sealed class TagNode(TagNodeData data, IDependencyContainer container)
    : Node<TagNodeData>(data, container);

// These act where a feature asks INodeManager.GetNodeBonuses

/// <summary>Multiplies what a tickled cloud leaves behind, except the Sunbeams.</summary>
public sealed class AscensionRewardsNode(AscensionRewardsNodeData data, IDependencyContainer container)
    : Node<AscensionRewardsNodeData>(data, container);

/// <summary>Multiplies the time for tickling.</summary>
public sealed class AscensionTimerNode(AscensionTimerNodeData data, IDependencyContainer container)
    : Node<AscensionTimerNodeData>(data, container);

/// <summary>Multiplies the length of a time skip.</summary>
public sealed class TimeskipBonusNode(TimeskipBonusNodeData data, IDependencyContainer container)
    : Node<TimeskipBonusNodeData>(data, container);

/// <summary>Multiplies the extra currency of a basket.</summary>
public sealed class GachaAdRewardsBoostNode(GachaAdRewardsBoostNodeData data, IDependencyContainer container)
    : Node<GachaAdRewardsBoostNodeData>(data, container);

/// <summary>Grants its currency once for each level. A reset does not take it back.</summary>
public sealed class CurrencyRewardNode(CurrencyRewardNodeData data, IDependencyContainer container)
    : Node<CurrencyRewardNodeData>(data, container)
{
    public override void ApplyBonus() => _currencyManager.AddCurrencyAmount(_nodeData.currencyId, GetCurrentBonus());
}
