/*
 * Counts how often one reward is granted. The data class resolves the reward manager for the goal,
 * which looks the reward up on activation and listens to its grant events.
 */
namespace Tivra;

/// <summary>Receive one reward a number of times.</summary>
public class CollectRewardTypeGoalData : GoalData
{
    /// <summary>
    /// The reward to be received, kept apart from the rewardId that goes to the base class.
    /// </summary>
    [Names<IRewardData>] protected string _targetRewardId = "";

    public CollectRewardTypeGoalData() { }

    public CollectRewardTypeGoalData(string id, string rewardId, int targetAmount, string targetRewardId)
        : base(id, rewardId, targetAmount) => _targetRewardId = targetRewardId;

    public virtual string targetRewardId => _targetRewardId;

    protected override IGoal CreateGoal(GoalParameters parameters, IDependencyContainer container) =>
        new CollectRewardTypeGoal(this, parameters, container.Resolve<IRewardManager>());
}

public class CollectRewardTypeGoal(CollectRewardTypeGoalData goalData, GoalParameters parameters, IRewardManager rewardManager)
    : EventGoal<CollectRewardTypeGoalData, RewardGrantedEvent>(goalData, parameters)
{
    public override void Activate()
    {
        base.Activate();
        // When the manager answers null, nothing is watched and no grant moves the progress.
        if (rewardManager.GetReward(_goalData.targetRewardId) is { } reward)
        {
            Watch(reward);
        }
    }

    protected override void OnEvent(RewardGrantedEvent gameEvent) => ProgressGoal(1);
}
