using Tivra;

namespace Brannock.Store;

/// <summary>Hands out a basket that was bought in the store, drawn with a fresh seed.</summary>
public class GrantStoreGachaRewardPlayerEvent(IRewardManager rewardManager, ICurrencyManager currencyManager, IEventManager eventManager)
    : GrantRewardPlayerEvent(rewardManager, currencyManager, eventManager, typeof(GrantStoreGachaRewardPlayerEvent))
{
    private string m_rewardId = "";
    private bool m_isFirstTrunk;

    /// <summary>The basket stands in the store's first slot.</summary>
    public bool IsFirstTrunk => m_isFirstTrunk;

    public void Initialize(string rewardId, bool isFirstTrunk) => (m_rewardId, m_isFirstTrunk) = (rewardId, isFirstTrunk);

    public override void Apply() => GrantRewards([m_rewardId], NewSeed());
}
