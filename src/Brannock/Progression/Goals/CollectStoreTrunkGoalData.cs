using Tivra;

namespace Brannock.Progression;

/// <summary>Nobody sells baskets yet, so nothing counts them.</summary>
public class CollectStoreTrunkGoalData : GoalData
{
    protected bool _isFirstTrunk;

    public virtual bool IsFirstTrunk => _isFirstTrunk;

    protected override IGoal CreateGoal(GoalParameters parameters, IDependencyContainer container) => null!;
}
