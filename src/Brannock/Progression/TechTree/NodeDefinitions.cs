/*
 * Describes a page of the Almanac as data: INodeData is the view that other code reads, NodeData
 * keeps the values in protected fields, and the classes after it add the id of what a page is
 * about. NodeItemInfo and NodePictures tell pages apart by these types. The array getters hand out
 * the stored arrays themselves, so writing to a result changes the page.
 */
using Tivra;

namespace Brannock.Progression;

/// <summary>A page of the Almanac.</summary>
public interface INodeData : IEntityData
{
    int treeId { get; }
    /// <summary>The price of each level.</summary>
    float[] cost { get; }
    /// <summary>
    /// Counts from 1, as NodeItemInfo compares it with currentStageIndex + 1. A 3 is met from index
    /// 2 on; 1 or less adds no requirement line.
    /// </summary>
    int stageNumber { get; }
    /// <summary>One entry a level.</summary>
    float[] bonus { get; }
    bool canReset { get; }
    NodeParentsData[] NodeParentsData { get; }
}

/// <summary>A page that must have reached a level before.</summary>
public class NodeParentsData
{
    protected string _parent = "";
    protected int _level;

    public string parent => _parent;
    /// <summary>
    /// Met when the parent's CurrentLevel is at least this: with 2 here, level 1 fails and level 2
    /// passes.
    /// </summary>
    public int level => _level;
}

public abstract class NodeData() : StaticData(""), INodeData, IModifierDataCollection
{
    protected int _treeId;
    protected int _stage;
    protected float[] _cost = [];
    /// <summary>
    /// BonusText reads index level - 1, so level 1 uses entry 0 and level 0 reads nothing.
    /// </summary>
    protected float[] _bonus = [];
    protected bool _canReset;
    protected ModifierData[] _modifierDatas = [];
    protected NodeParentsData[] _parents = [];

    public override bool isContentSpecific => true;
    public virtual int treeId => _treeId;
    public virtual float[] cost => _cost;
    public virtual int stageNumber => _stage;
    public virtual float[] bonus => _bonus;
    public virtual bool canReset => _canReset;
    public virtual NodeParentsData[] NodeParentsData => _parents;
    public virtual IModifierData[] modifierDatas => _modifierDatas;

    /// <summary>
    /// Gives null for each T unless a derived class overrides it, so callers must handle null.
    /// </summary>
    public virtual T? Create<T>(IDependencyContainer container) where T : class => null;
}

public interface IGeneratorNodeData
{
    string GeneratorId { get; }
}

public abstract class GeneratorNodeData : NodeData, IGeneratorNodeData
{
    protected string _generatorId = "";

    public string GeneratorId => _generatorId;
}

public abstract class CurrencyNodeData : NodeData
{
    protected string _currencyId = "";

    public string currencyId => _currencyId;
}

public class GeneratorCostNodeData : GeneratorNodeData;

public class GeneratorPayoutNodeData : GeneratorNodeData;

public class GeneratorSpeedNodeData : GeneratorNodeData;

public class GeneratorUpgradeNodeData : NodeData
{
    protected string _generatorId = "";

    public string generatorId => _generatorId;
}

public class CollectorPayoutNodeData : CurrencyNodeData;

public class CurrencyRewardNodeData : CurrencyNodeData;

/// <summary>Its currency is a tag.</summary>
public class TagNodeData : CurrencyNodeData;

public class VideoAdMultiplierNodeData : NodeData;

public class AscensionRewardsNodeData : NodeData;

public class AscensionTimerNodeData : NodeData;

public class TimeskipBonusNodeData : NodeData;

public class GachaAdRewardsBoostNodeData : NodeData;
