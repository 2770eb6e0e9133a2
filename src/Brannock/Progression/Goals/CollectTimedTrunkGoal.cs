/*
 * Counts claims of the timed reward. The data describes the goal and builds it; the goal hears any
 * sender through GlobalEventGoal but drops its subscription at the first claim, so a target of 3
 * takes three activations.
 */
using Brannock.App;
using Brannock.Content;
using Tivra;

namespace Brannock.Progression;

/// <summary>Fetch the free basket.</summary>
public class CollectTimedTrunkGoalData : GoalData, IBrannockGoalData
{
    public CollectTimedTrunkGoalData() { }

    public CollectTimedTrunkGoalData(string id, string rewardId, int targetAmount) : base(id, rewardId, targetAmount) { }

    public string? PicturePath => $"{AssetService.CURRENCIES_SPRITE_PATH}/{AssetService.TIMED_GACHA_ICON}";
    public string? ReportedParameter => null;
    public bool CountsTimeAway => false;

    public string[] GetTextValues(I18N i18N) => [amount.ToDisplayableString(), ""];

    protected override IGoal CreateGoal(GoalParameters parameters, IDependencyContainer container) =>
        new CollectTimedTrunkGoal(this, parameters);
}

public class CollectTimedTrunkGoal(CollectTimedTrunkGoalData goalData, GoalParameters parameters)
    : GlobalEventGoal<CollectTimedTrunkGoalData, ClaimTimedRewardPlayerEvent>(goalData, parameters)
{
    /// <summary>Counts one claim, then stops listening until the goal is activated again.</summary>
    protected override void OnEvent(ClaimTimedRewardPlayerEvent gameEvent)
    {
        // Unsubscribing comes first, so that whatever ProgressGoal sets off already finds this
        // listener gone and can't count a second claim.
        UnsubscribeEventListener(null);
        ProgressGoal(1);
    }
}
