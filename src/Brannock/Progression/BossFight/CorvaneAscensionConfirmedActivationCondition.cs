/*
 * Ties a story condition to AscensionConfirmedEvent through the generic base class, with a data
 * class that creates a new condition on each call.
 */
using Tivra.PlotPoint;

namespace Brannock.Progression;

/// <summary>Is met when the player confirms the ascension.</summary>
public class CorvaneAscensionConfirmedActivationCondition() : EventActivationCondition<AscensionConfirmedEvent>;

public class CorvaneAscensionConfirmedActivationConditionData(string id = "") : BasePlotPointActivationConditionData(id)
{
    public override IPlotPointActivationCondition CreateCondition() => new CorvaneAscensionConfirmedActivationCondition();
}
