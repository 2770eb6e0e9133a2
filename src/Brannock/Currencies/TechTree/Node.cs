/*
 * Runs one page of the Almanac: it decides whether the next level can be bought and turns the
 * level into a price, a bonus and a modifier index. The level lives in the saved data. Upgrade and
 * ResetNode dispatch player events, whose Apply moves the Sunbeams and changes that level. Derived
 * pages override ApplyBonus for an effect at the moment of purchase.
 */
using Brannock.App;
using Tivra;

namespace Brannock.Currencies;

/// <summary>A page of the Almanac: bought level by level, and a modifier while it has a level.</summary>
public abstract class Node<T>(T data, IDependencyContainer container) : EntityController(data.id), INode, IModifier where T : NodeData
{
    private const float UNAFFORDABLE = int.MaxValue;

    protected readonly T _nodeData = data;
    protected readonly IEventManager _eventManager = container.Resolve<IEventManager>();
    protected readonly ICurrencyManager _currencyManager = container.Resolve<ICurrencyManager>();
    private readonly INodeSavedData _nodeSavedData =
        container.Resolve<ISavedDataManager>().GetSavedData<INodeSavedData, NodeData>(data.id, data)!;
    private readonly IContent _content = container.Resolve<IContent>();
    private readonly INodeManager _nodeManager = container.Resolve<INodeManager>();
    private readonly IPreferences _preferences = container.Resolve<IPreferences>();

    public override string staticDataId => _nodeData.id;
    public INodeData nodeData => _nodeData;
    public int CurrentLevel => _nodeSavedData.NodeLevel;
    public int MaxLevel => _nodeData.bonus.Length;
    public bool IsMaxLevel => CurrentLevel >= MaxLevel;
    public string modifierId => _nodeData.id;
    public virtual bool canBeApplied => CurrentLevel > 0;
    /// <summary>
    /// Level 1 uses the first modifier record, at index 0. Level 0 gives -1, when canBeApplied is
    /// false.
    /// </summary>
    public int modifierDataIndex => CurrentLevel - 1;
    public IModifierDataCollection modifierDataCollection => _nodeData;

    public virtual void ApplyBonus() { }

    public void IncrementNodeLevel()
    {
        if (!IsMaxLevel) _nodeSavedData.IncrementNodeLevel();
    }

    public bool CanUpgrade(bool ignoreCurrencyRequirement)
    {
        if (IsMaxLevel) return false;
        // This preference skips the chapter, the price and the parents, but not the maximum level.
        if (_preferences.GetBool(NodePreferences.IGNORE_NODE_REQUIREMENTS_KEY)) return true;
        // The stage index counts from 0 and the chapter from 1: a page of chapter 3 opens at index
        // 2.
        if (_content.currentStageIndex + 1 < _nodeData.stageNumber) return false;
        var sunbeams = _currencyManager.GetCurrencyAmount(TivraExtensions.ASCENSION_CURRENCY_ID);
        if (!ignoreCurrencyRequirement && sunbeams < GetCurrentCost()) return false;
        return Array.TrueForAll(_nodeData.NodeParentsData, IsMet);
    }

    public void Upgrade()
    {
        if (!CanUpgrade(false)) return;
        var upgrade = _eventManager.Get<UpgradeNodePlayerEvent>();
        upgrade.Initialize(this);
        _eventManager.Dispatch(upgrade, this);
        // Comes after the dispatch because the bonus is read at the new level; CurrencyRewardNode
        // would otherwise pay the amount of the level before.
        ApplyBonus();
        if (_preferences.GetBool(NodePreferences.PURCHASE_NODE_REQUIREMENTS_KEY)) UpgradeParents();
    }

    public int ResetNode(bool isDebug)
    {
        if (CurrentLevel < 1 || !(isDebug || _nodeData.canReset)) return 0;
        // Prices of 10, 20 and 40 at level 2 give back 30. The event carries the exact sum, while
        // the returned number loses its fraction.
        var refund = _nodeData.cost.Take(CurrentLevel).Sum(static cost => (double)cost);
        var reset = _eventManager.Get<ResetNodePlayerEvent>();
        reset.Initialize(this, _nodeSavedData, refund);
        _eventManager.Dispatch(reset, this);
        return (int)refund;
    }

    /// <summary>
    /// The maximum is tested first, since CanUpgrade is false there and the page would show as
    /// locked. The price is ignored, so a page that is merely too dear is not locked.
    /// </summary>
    public NodeStatus GetNodeStatus() =>
        IsMaxLevel ? NodeStatus.COMPLETED
        : !CanUpgrade(true) ? NodeStatus.LOCKED
        : CurrentLevel > 0 ? NodeStatus.IN_PROGRESS
        : NodeStatus.UNLOCKED;

    /// <summary>
    /// The price of the next level, not of the one held. At the maximum there is none, and the huge
    /// number returned keeps a comparison with the balance from passing.
    /// </summary>
    public float GetCurrentCost()
    {
        if (!IsMaxLevel) return _nodeData.cost[CurrentLevel];
        Log.Error($"The current node {instanceId} is already max level.");
        return UNAFFORDABLE;
    }

    public float GetCurrentBonus()
    {
        if (CurrentLevel <= 0) return 0;
        if (MaxLevel == 0)
        {
            Log.Error($"[Node] Node bonus array is null or empty. Node id: {instanceId}");
            return 0;
        }
        if (CurrentLevel > MaxLevel) Log.Error($"[Node] Tried to get an index greater than the bonus length. Node id: {instanceId}");
        // The entry of the level replaces the earlier ones: with 1.5 and 2, level 2 gives 2, not
        // 3.5. A level beyond the list uses the last entry.
        return _nodeData.bonus[Math.Min(CurrentLevel, MaxLevel) - 1];
    }

    public override string ToString() => instanceId;

    /// <summary>
    /// A parent that cannot be found counts as unmet, so the page stays closed.
    /// </summary>
    private bool IsMet(NodeParentsData requirement)
    {
        if (_nodeManager.GetNode(requirement.parent) is { } parent) return parent.CurrentLevel >= requirement.level;
        Log.Error($"The node {this} has a null parent: {requirement.parent}");
        return false;
    }

    /// <summary>
    /// Each parent buys through its own Upgrade, with its checks and costs, and so climbs to its
    /// own parents too. Counting attempts ends the loop even when a purchase is refused.
    /// </summary>
    private void UpgradeParents()
    {
        foreach (var parent in _nodeData.NodeParentsData.Select(p => _nodeManager.GetNode(p.parent)).OfType<INode>())
            for (var attempt = 0; attempt < parent.MaxLevel; attempt++) parent.Upgrade();
    }
}
