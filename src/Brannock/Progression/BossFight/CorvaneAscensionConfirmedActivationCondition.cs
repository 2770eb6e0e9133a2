using Tivra.PlotPoint;

namespace Brannock.Progression;

/// <summary>The player goes to find the sun.</summary>
public class CorvaneAscensionConfirmedActivationCondition() : EventActivationCondition<AscensionConfirmedEvent>;

public class CorvaneAscensionConfirmedActivationConditionData(string id = "") : BasePlotPointActivationConditionData(id)
{
    public override IPlotPointActivationCondition CreateCondition() => new CorvaneAscensionConfirmedActivationCondition();
}
