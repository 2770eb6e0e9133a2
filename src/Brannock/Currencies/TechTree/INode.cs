using Tivra;

namespace Brannock.Currencies;

public enum NodeStatus
{
    LOCKED = 0,
    IN_PROGRESS = 1,
    COMPLETED = 2,
    UNLOCKED = 3,
}

/// <summary>A page of the Almanac that the player buys level by level.</summary>
public interface INode : IEntityController
{
    INodeData nodeData { get; }
    int CurrentLevel { get; }
    int MaxLevel { get; }
    bool IsMaxLevel { get; }
    /// <summary>What happens once, right after a level was bought.</summary>
    void ApplyBonus();
    void IncrementNodeLevel();
    bool CanUpgrade(bool ignoreCurrencyRequirement);
    void Upgrade();
    /// <summary>Returns the Sunbeams that were given back.</summary>
    int ResetNode(bool isDebug);
    NodeStatus GetNodeStatus();
    float GetCurrentCost();
    float GetCurrentBonus();
}
