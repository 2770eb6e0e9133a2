/*
 * Defines the data records for the kinds of Almanac page and ties each concrete one to the page it
 * makes. NodeData.Create prepares the modifier records and then calls CreateNode, which passes the
 * record on; the page reads its prices, bonuses and requirements from it. Two abstract records add
 * a generator id or a currency id for the kinds that need a target. Many kinds differ in type
 * alone, and that matters, because INodeManager.GetNodeBonuses selects pages by the type of page
 * or data.
 */
using Tivra;

namespace Brannock.Currencies;

/// <summary>
/// Gives the target of cost, payout and speed pages without regard to their kind.
/// GeneratorUpgradeNodeData does not implement it, so a search by this interface passes over those
/// pages.
/// </summary>
public interface IGeneratorNodeData
{
    string GeneratorId { get; }
}

public abstract class GeneratorNodeData(
    string id, int treeId, double stage, float[] cost, float[] bonus, bool canReset, ModifierData[] modifierDatas)
    : NodeData(id, treeId, stage, cost, bonus, canReset, modifierDatas), IGeneratorNodeData
{
    /// <summary>
    /// Not a constructor argument, so it is empty until the record is filled.
    /// </summary>
    [Names<IGeneratorData>] protected string _generatorId = "";

    public string GeneratorId => _generatorId;
}

/// <summary>
/// Shared by kinds that aim at a currency or a group of them; the derived kind settles how the id
/// is read.
/// </summary>
public abstract class CurrencyNodeData(
    string id, int treeId, double stage, float[] cost, float[] bonus, bool canReset, ModifierData[] modifierDatas)
    : NodeData(id, treeId, stage, cost, bonus, canReset, modifierDatas)
{
    /// <summary>
    /// May name a currency or a tag, as the two attributes show. CurrencyRewardNode passes it to
    /// AddCurrencyAmount, so there it has to be a currency.
    /// </summary>
    [Names<ICurrencyData>, Names<ITagData>] protected string _currencyId = "";

    public string currencyId => _currencyId;
}

/// <summary>
/// Its page has no code of its own and works through modifierDatas: at level 2 the second record
/// applies. The length of bonus still sets the highest level, so the two lists have to match.
/// </summary>
public class GeneratorCostNodeData(
    string id, int treeId, double stage, float[] cost, float[] bonus, bool canReset, ModifierData[] modifierDatas)
    : GeneratorNodeData(id, treeId, stage, cost, bonus, canReset, modifierDatas)
{
    protected override INode CreateNode(IDependencyContainer container) => new GeneratorCostNode(this, container);
}

/// <summary>
/// Works through modifierDatas like the cost page, with the record chosen by level.
/// </summary>
public class GeneratorPayoutNodeData(
    string id, int treeId, double stage, float[] cost, float[] bonus, bool canReset, ModifierData[] modifierDatas)
    : GeneratorNodeData(id, treeId, stage, cost, bonus, canReset, modifierDatas)
{
    protected override INode CreateNode(IDependencyContainer container) => new GeneratorPayoutNode(this, container);
}

/// <summary>
/// Works through modifierDatas as well; GeneratorId alone does not change a speed.
/// </summary>
public class GeneratorSpeedNodeData(
    string id, int treeId, double stage, float[] cost, float[] bonus, bool canReset, ModifierData[] modifierDatas)
    : GeneratorNodeData(id, treeId, stage, cost, bonus, canReset, modifierDatas)
{
    protected override INode CreateNode(IDependencyContainer container) => new GeneratorSpeedNode(this, container);
}

/// <summary>Its generator id names a card.</summary>
public class GeneratorUpgradeNodeData(
    string id, int treeId, double stage, float[] cost, float[] bonus, bool canReset, ModifierData[] modifierDatas)
    : NodeData(id, treeId, stage, cost, bonus, canReset, modifierDatas)
{
    /// <summary>
    /// Differs from the field of the same name in GeneratorNodeData, which is tied to generator
    /// records.
    /// </summary>
    [Names<IUpgradeableCurrencyData>] protected string _generatorId = "";

    public string generatorId => _generatorId;

    protected override INode CreateNode(IDependencyContainer container) => new GeneratorUpgradeNode(this, container);
}

/// <summary>
/// Takes its effect from modifierDatas, chosen by level, and not from the currency id by itself.
/// </summary>
public class CollectorPayoutNodeData(
    string id, int treeId, double stage, float[] cost, float[] bonus, bool canReset, ModifierData[] modifierDatas)
    : CurrencyNodeData(id, treeId, stage, cost, bonus, canReset, modifierDatas)
{
    protected override INode CreateNode(IDependencyContainer container) => new CollectorPayoutNode(this, container);
}

/// <summary>
/// Here bonus holds amounts, not factors: 5 and 10 grant 5 at the first level and 10 more at the
/// second, 15 in all.
/// </summary>
public class CurrencyRewardNodeData(
    string id, int treeId, double stage, float[] cost, float[] bonus, bool canReset, ModifierData[] modifierDatas)
    : CurrencyNodeData(id, treeId, stage, cost, bonus, canReset, modifierDatas)
{
    protected override INode CreateNode(IDependencyContainer container) => new CurrencyRewardNode(this, container);
}

/// <summary>Its currency id names a tag.</summary>
public class TagNodeData(
    string id, int treeId, double stage, float[] cost, float[] bonus, bool canReset, ModifierData[] modifierDatas)
    : CurrencyNodeData(id, treeId, stage, cost, bonus, canReset, modifierDatas)
{
    protected override INode CreateNode(IDependencyContainer container) => new TagNode(this, container);
}

public class VideoAdMultiplierNodeData(
    string id, int treeId, double stage, float[] cost, float[] bonus, bool canReset, ModifierData[] modifierDatas)
    : NodeData(id, treeId, stage, cost, bonus, canReset, modifierDatas)
{
    protected override INode CreateNode(IDependencyContainer container) => new VideoAdMultiplierNode(this, container);
}

/// <summary>
/// Adds no field. The bonus is the factor itself and is read through GetNodeBonuses, so 1.5 means
/// half as much again, not 150 percent more.
/// </summary>
public class AscensionRewardsNodeData(
    string id, int treeId, double stage, float[] cost, float[] bonus, bool canReset, ModifierData[] modifierDatas)
    : NodeData(id, treeId, stage, cost, bonus, canReset, modifierDatas)
{
    protected override INode CreateNode(IDependencyContainer container) => new AscensionRewardsNode(this, container);
}

/// <summary>
/// Its factor counts only where a feature asks for the bonuses of this kind; changing the type
/// asked for there or here breaks the link.
/// </summary>
public class AscensionTimerNodeData(
    string id, int treeId, double stage, float[] cost, float[] bonus, bool canReset, ModifierData[] modifierDatas)
    : NodeData(id, treeId, stage, cost, bonus, canReset, modifierDatas)
{
    protected override INode CreateNode(IDependencyContainer container) => new AscensionTimerNode(this, container);
}

/// <summary>
/// Several pages of this kind are added, not multiplied: bonuses of 1.5 and 2 make a factor of 3.5.
/// </summary>
public class TimeskipBonusNodeData(
    string id, int treeId, double stage, float[] cost, float[] bonus, bool canReset, ModifierData[] modifierDatas)
    : NodeData(id, treeId, stage, cost, bonus, canReset, modifierDatas)
{
    protected override INode CreateNode(IDependencyContainer container) => new TimeskipBonusNode(this, container);
}

/// <summary>
/// Read through GetNodeBonuses too, so it needs no modifier record for its factor.
/// </summary>
public class GachaAdRewardsBoostNodeData(
    string id, int treeId, double stage, float[] cost, float[] bonus, bool canReset, ModifierData[] modifierDatas)
    : NodeData(id, treeId, stage, cost, bonus, canReset, modifierDatas)
{
    protected override INode CreateNode(IDependencyContainer container) => new GachaAdRewardsBoostNode(this, container);
}
