/*
 * Ties each kind of Almanac page to its node: a data class holds the id of what the page is about,
 * if it has one, and its CreateNode builds the node from that data and the container. Class names
 * matter at run time, since NodeItemInfo makes the text key from the node's type name and
 * NodePictures the icon path from the data's. Renaming a class therefore also moves its texts or
 * its icon.
 */
using Tivra;

namespace Brannock.Progression;

/// <summary>
/// IsAway looks this id up in the latest stage, and GetGeneratorCard uses it to find the card for
/// the emblem.
/// </summary>
public interface IGeneratorNodeData
{
    string GeneratorId { get; }
}

public abstract class GeneratorNodeData : NodeData, IGeneratorNodeData
{
    protected string _generatorId = "";

    public string GeneratorId => _generatorId;
}

/// <summary>
/// What the id names depends on the derived class, so check the type before looking it up.
/// </summary>
public abstract class CurrencyNodeData : NodeData
{
    protected string _currencyId = "";

    public string currencyId => _currencyId;
}

/// <summary>
/// BonusText writes this kind with a minus: a bonus of 1.25 reads -25% here and +25% on a page of
/// another kind.
/// </summary>
public class GeneratorCostNodeData : GeneratorNodeData
{
    protected override INode CreateNode(IDependencyContainer container) => new GeneratorCostNode(this, container);
}

public class GeneratorPayoutNodeData : GeneratorNodeData
{
    protected override INode CreateNode(IDependencyContainer container) => new GeneratorPayoutNode(this, container);
}

public class GeneratorSpeedNodeData : GeneratorNodeData
{
    protected override INode CreateNode(IDependencyContainer container) => new GeneratorSpeedNode(this, container);
}

/// <summary>Its generator id names a card.</summary>
public class GeneratorUpgradeNodeData : NodeData
{
    protected string _generatorId = "";

    /// <summary>
    /// Goes to GetCurrencyName for the title; an unknown id logs an error and leaves the name
    /// empty.
    /// </summary>
    public string generatorId => _generatorId;

    protected override INode CreateNode(IDependencyContainer container) => new GeneratorUpgradeNode(this, container);
}

public class CollectorPayoutNodeData : CurrencyNodeData
{
    protected override INode CreateNode(IDependencyContainer container) => new CollectorPayoutNode(this, container);
}

/// <summary>
/// An open page shows the currency's own picture, and NodeSeal shows it as a portrait if the card
/// is a character.
/// </summary>
public class CurrencyRewardNodeData : CurrencyNodeData
{
    protected override INode CreateNode(IDependencyContainer container) => new CurrencyRewardNode(this, container);
}

/// <summary>Its currency id names a tag.</summary>
public class TagNodeData : CurrencyNodeData
{
    protected override INode CreateNode(IDependencyContainer container) => new TagNode(this, container);
}

public class VideoAdMultiplierNodeData : NodeData
{
    protected override INode CreateNode(IDependencyContainer container) => new VideoAdMultiplierNode(this, container);
}

public class AscensionRewardsNodeData : NodeData
{
    protected override INode CreateNode(IDependencyContainer container) => new AscensionRewardsNode(this, container);
}

public class AscensionTimerNodeData : NodeData
{
    protected override INode CreateNode(IDependencyContainer container) => new AscensionTimerNode(this, container);
}

public class TimeskipBonusNodeData : NodeData
{
    protected override INode CreateNode(IDependencyContainer container) => new TimeskipBonusNode(this, container);
}

public class GachaAdRewardsBoostNodeData : NodeData
{
    protected override INode CreateNode(IDependencyContainer container) => new GachaAdRewardsBoostNode(this, container);
}
