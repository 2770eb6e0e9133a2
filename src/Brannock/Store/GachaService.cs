/*
 * Claims a basket by its id, adds each amount to the player's currencies and reports it as a
 * source, all in one call.
 */
using Brannock.Analytics;
using Tivra;

namespace Brannock.Store;

/// <summary>Opens baskets of cards that come from elsewhere than the market.</summary>
public sealed class GachaService(IRewardManager rewardManager, ICurrencyManager currencyManager, SignalBus signalBus)
{
    public CurrencyAmount[] AddGachaRewards(string gachaId, AnalyticsItemType analyticsItemType, string analyticsItemId)
    {
        // An unknown basket and one that cannot be claimed both give an empty array, with nothing
        // added or reported.
        if (rewardManager.GetReward(gachaId) is not { } gacha || !gacha.CanClaim()) return [];
        // The seed is always 0 here, unlike the subscription gift, which passes a fresh random
        // one.
        var amounts = gacha.CalculateRewards(0);
        foreach (var amount in amounts)
        {
            currencyManager.AddCurrencyAmount(amount.currencyId, amount.currencyAmount);
            signalBus.Fire(new OnAnalyticsSourceSignal(amount.currencyId, (float)amount.currencyAmount, analyticsItemType, analyticsItemId));
        }
        return amounts;
    }
}
