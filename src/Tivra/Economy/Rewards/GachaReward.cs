/*
 * Opens a pack by choosing one claimable item in each slot and collecting the amounts of the
 * rewards that those items name. The rewards are looked up by id in the reward manager each time,
 * so what can be claimed may change between calls.
 */
namespace Tivra;

public class GachaReward(string instanceId, GachaRewardData rewardData, IRewardManager rewardManager)
    : EntityController(instanceId), IGachaReward
{
    protected GachaRewardData _rewardData = rewardData;
    protected IRewardManager _rewardManager = rewardManager;

    public override string staticDataId => _rewardData.id;
    public virtual IRewardData rewardData => _rewardData;
    public virtual IGachaRewardData gachaRewardData => _rewardData;

    /// <summary>
    /// A pack without slots can't be claimed, and a single slot without a claimable item blocks the
    /// whole pack.
    /// </summary>
    public virtual bool CanClaim() => _rewardData.gachaSlots is { Length: > 0 } slots && Array.TrueForAll(slots, CanClaim);

    public virtual bool CanClaim(IGachaSlot slot) => Array.Exists(slot.gachaItems, IsClaimable);

    public virtual IGachaItem[] GetValidItems(IGachaSlot slot) => Array.FindAll(slot.gachaItems, IsClaimable);

    /// <summary>
    /// An id that yields no reward counts as not claimable.
    /// </summary>
    private bool IsClaimable(IGachaItem item) => _rewardManager.GetReward(item.rewardId)?.CanClaim() == true;

    /// <summary>Every slot takes two draws, for the item and for its reward, so the seed decides the whole pack.</summary>
    public virtual CurrencyAmount[] CalculateRewards(int randomSeed)
    {
        if (!CanClaim())
        {
            throw new RewardException($"No valid reward found for reward:{_rewardData.id}");
        }
        var random = new Random(randomSeed);
        var results = new List<CurrencyAmount>();
        foreach (var (index, slot) in _rewardData.gachaSlots.Index())
        {
            // Only claimable items take part in the weighing, so the same seed can pick another
            // item once a different set is claimable.
            var item = GetValidItems(slot).GetRandomWeightedElement(random.Next())
                ?? throw new ArgumentException($"No valid reward found in slot:{index} of gacha reward:{_rewardData.id} in ");
            // The reward can't be missing in the normal course, since GetValidItems has just found
            // it by the same id.
            results.AddRange(_rewardManager.GetReward(item.rewardId)!.CalculateRewards(random.Next()));
        }
        return [.. results];
    }
}
