/*
 * Exceptions about goals, whose messages start with the class and id of the goal or definition
 * concerned.
 */
namespace Tivra;

public class GoalException : Exception
{
    /// <summary>
    /// At most one of these two is set, by the constructor that received it.
    /// </summary>
    public readonly IGoal? goal;
    public readonly IGoalData? goalData;

    public GoalException(string message) : base(message) { }

    public GoalException(IGoal goal, string message) : base(Describe(goal, goal.goalData.id, message)) => this.goal = goal;

    public GoalException(IGoalData goalData, string message) : base(Describe(goalData, goalData.id, message)) =>
        this.goalData = goalData;

    /// <summary>
    /// Uses the runtime class, for example "[MakeAnyTradeGoalData][id: g1]: text".
    /// </summary>
    private static string Describe(object subject, string id, string message) =>
        $"[{subject.GetType().Name}][id: {id}]: {message}";
}

public class GoalNotFoundException(string message) : GoalException(message);

public class InvalidGoalDataException : GoalException
{
    public InvalidGoalDataException(IGoal goal, string message) : base(goal, message) { }

    public InvalidGoalDataException(IGoalData goalData, string message) : base(goalData, message) { }
}
