using Tivra;

namespace Brannock.Progression;

/// <summary>Fetch the free basket.</summary>
public class CollectTimedTrunkGoalData : GoalData
{
    public CollectTimedTrunkGoalData() { }

    public CollectTimedTrunkGoalData(string id, string rewardId, int targetAmount) : base(id, rewardId, targetAmount) { }

    protected override IGoal CreateGoal(GoalParameters parameters, IDependencyContainer container) =>
        new CollectTimedTrunkGoal(this, parameters);
}

public class CollectTimedTrunkGoal(CollectTimedTrunkGoalData goalData, GoalParameters parameters)
    : GlobalEventGoal<CollectTimedTrunkGoalData, ClaimTimedRewardPlayerEvent>(goalData, parameters)
{
    /// <summary>Counts one claim, then stops listening until the goal is activated again.</summary>
    protected override void OnEvent(ClaimTimedRewardPlayerEvent gameEvent)
    {
        UnsubscribeEventListener(null);
        ProgressGoal(1);
    }
}
