/*
 * Contracts for rewards, which are worked out from a seed and returned as currency amounts for the
 * caller to pay. A gacha reward has slots of weighted items, and each item names a further reward
 * by id, which IRewardManager can look up.
 */
namespace Tivra;

public interface IReward : IEntityController
{
    bool CanClaim();
    IRewardData rewardData { get; }
    /// <summary>The same seed always gives the same amounts.</summary>
    CurrencyAmount[] CalculateRewards(int randomSeed);
}

public interface IRewardData : IEntityData;

public interface IRangeRewardData : IRewardData
{
    double min { get; }
    double max { get; }
}

public interface IRewardManager : IService
{
    IReward? GetReward(string id);
}

public interface IGachaReward : IReward
{
    IGachaRewardData gachaRewardData { get; }
    IGachaItem[] GetValidItems(IGachaSlot slot);
}

public interface IGachaRewardData : IRewardData
{
    IGachaSlot[] gachaSlots { get; }
}

public interface IGachaSlot
{
    IGachaItem[] gachaItems { get; }
}

public interface IGachaItem : IRandomWeighted
{
    string rewardId { get; }
}
