using Brannock.App;
using Brannock.Ui;
using Tivra;

namespace Brannock.LiveEvents;

internal static class PrizeExtensions
{
    /// <summary>Null for a reward of another kind.</summary>
    public static EventCurrencyRewardData? FindPrize(this IStaticDataManager staticDataManager, string? rewardId) =>
        staticDataManager.FindData<IRewardData>(rewardId) as EventCurrencyRewardData;

    /// <summary>What a leaderboard's reward pays: the first of its amounts.</summary>
    public static CurrencyAmount GetPrizeAmount(this IReward reward) => reward.CalculateRewards(0)[0];

    /// <summary>Turns the wheel of the button for as long as this is called with true.</summary>
    public static void SetWaiting(this LoadingButton button, bool isWaiting)
    {
        var wasWaiting = !button.Button.Interactable;
        if (isWaiting == wasWaiting) return;
        if (isWaiting) button.TryWaitingAnimation(static () => false, timeOut: 0, completeCallback: null);
        else button.ResetTweenerCoroutiner();
    }
}
