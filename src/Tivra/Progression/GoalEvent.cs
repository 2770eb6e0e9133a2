/*
 * Base for goal events that gives typed access to the inherited entity.
 */
namespace Tivra;

public abstract class GoalEvent(params Type[] typesToDispatchAs) : EntityEvent(typesToDispatchAs)
{
    public IGoal goal
    {
        get => EntityAs<IGoal>();
        set => entity = value;
    }
}
