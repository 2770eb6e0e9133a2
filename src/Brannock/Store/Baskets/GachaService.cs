/*
 * Looks up a reward by its id and gives its calculated amounts to the wallet, tagged with the
 * analytics item; an unknown or unclaimable reward gives nothing and returns an empty array.
 */
using Brannock.Analytics;
using Brannock.Currencies;
using Tivra;

namespace Brannock.Store;

/// <summary>Opens baskets of cards that come from elsewhere than the market.</summary>
public sealed class GachaService(IRewardManager rewardManager, Wallet wallet)
{
    public CurrencyAmount[] AddGachaRewards(string gachaId, AnalyticsItemType analyticsItemType, string analyticsItemId)
    {
        if (rewardManager.GetReward(gachaId) is not { } gacha || !gacha.CanClaim()) return [];
        var amounts = gacha.CalculateRewards(0);
        wallet.Give(amounts, new(analyticsItemType, analyticsItemId));
        return amounts;
    }
}
