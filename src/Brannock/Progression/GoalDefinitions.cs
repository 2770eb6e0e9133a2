/*
 * Declares goal data whose CreateGoal returns null, so these classes carry settings such as a
 * collector id or a first-trunk flag but build no goal that could count progress.
 */
using Tivra;

namespace Brannock.Progression;

/// <summary>A goal of the game's own kinds.</summary>
public abstract class CorvaneGoalData : GoalData
{
    /// <summary>
    /// The null! only quiets the compiler; a caller gets a real null.
    /// </summary>
    protected override IGoal CreateGoal(GoalParameters parameters, IDependencyContainer container) => null!;
}

public class CollectFromAnyCollectorTypeGoalData : CorvaneGoalData;

public class CollectFromCollectorTypeGoalData : CorvaneGoalData
{
    protected string _collectorId = "";

    public virtual string collectorId => _collectorId;
}

public class CollectStoreTrunkGoalData : CorvaneGoalData
{
    protected bool _isFirstTrunk;

    public virtual bool IsFirstTrunk => _isFirstTrunk;
}

public class CollectTimedTrunkGoalData : CorvaneGoalData;

/// <summary>The amount is in seconds.</summary>
public class GoAwayGoalData : CorvaneGoalData;
