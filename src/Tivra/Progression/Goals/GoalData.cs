/*
 * Defines a goal and builds the running goal from that definition. Create gathers the saved record
 * and the services, then leaves the choice of goal class to CreateGoal in the subclass. The record
 * is looked up under the definition's own id, which is also the goal's instance id.
 */
namespace Tivra;

/// <summary>Definition of one objective of a stage. Each kind adds its own fields and makes its own goal.</summary>
public abstract class GoalData : StaticData, IGoalData
{
    [Above(0)] protected double _amount;
    [Names<IRewardData>] protected string _rewardId = "";

    protected GoalData() : base("") { }

    protected GoalData(string id, string rewardId, double targetAmount) : base(id)
    {
        _rewardId = rewardId;
        _amount = targetAmount;
        // Negated so that NaN, which fails every comparison, is reported along with zero and
        // negative amounts. It is only logged: the object keeps the amount.
        if (!(targetAmount > 0))
        {
            TivraLog.LogException(new InvalidGoalDataException(this, $"Invalid amount for {GetType().Name}"));
        }
    }

    public virtual double amount => _amount;
    public virtual string rewardId => _rewardId;
    public override bool isContentSpecific => true;

    public virtual ISavedData CreateSavedData(string savedId, IDependencyContainer container) =>
        new GoalSavedData(savedId, container);

    /// <summary>
    /// Returns null when the goal that CreateGoal makes is not a T.
    /// </summary>
    public virtual T? Create<T>(IDependencyContainer container) where T : class
    {
        var parameters = new GoalParameters(
            id,
            container.Resolve<ISavedDataManager>().GetSavedData<IGoalSavedData, IGoalData>(id, this)!,
            container.Resolve<IEventManager>(),
            container.Resolve<IEntityCache>());
        return CreateGoal(parameters, container) as T;
    }

    protected abstract IGoal CreateGoal(GoalParameters parameters, IDependencyContainer container);
}

/// <summary>What every goal is made of beside its definition.</summary>
public record GoalParameters(
    string instanceId,
    IGoalSavedData goalSavedData,
    IEventManager eventManager,
    IEntityCache entityCache);
