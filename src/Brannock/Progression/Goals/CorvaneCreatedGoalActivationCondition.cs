using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Progression;

/// <summary>A goal is on offer for the first time, or anew after its chapter has begun again.</summary>
public class CorvaneCreatedGoalActivationCondition(string goalId) : EventActivationCondition<CreateGoalPlayerEvent>
{
    protected override bool IsMet(CreateGoalPlayerEvent gameEvent) => gameEvent.goal?.staticDataId == goalId;
}

public class CorvaneCreatedGoalActivationConditionData(string id = "", string goalId = "") : BasePlotPointActivationConditionData(id)
{
    [Names<IGoalData>] protected string _goalId = goalId;

    public override IPlotPointActivationCondition CreateCondition() => new CorvaneCreatedGoalActivationCondition(_goalId);
}
