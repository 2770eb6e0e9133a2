/*
 * Two story steps hand over to the boss fight and to the ascension. For each, FindStart looks for
 * story.BossFight and returns the delegate that sets things going, or null in debug mode or when
 * there is no boss fight. The Data classes create the steps.
 */
using Brannock.Story;
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Progression;

public sealed class CorvaneBossFightPlotPointAction : OutsideStep<CorvaneBossFightCompleteEvent>
{
    public override string name => "Boss Fight";

    protected override Action? FindStart(PPController story) =>
        story is { IsDebugMode: false, BossFight: { } bossFight } ? bossFight.BeginBossFight : null;
}

public sealed class CorvaneBossFightPlotPointActionData(string id = "") : BasePlotPointActionData(id)
{
    public override IPlotPointAction CreateAction(IPlotPointController controller, IEngineEventListener? engineEventListener) =>
        Create<CorvaneBossFightPlotPointAction>(controller, engineEventListener);
}

public sealed class CorvaneAscensionPlotPointAction : OutsideStep<CorvaneAscensionCompleteEvent>
{
    public override string name => "Ascension";

    /// <summary>
    /// Nothing runs while the step is being looked up. Only when the returned delegate is called
    /// does the ascension begin, and the stage advances straight after it.
    /// </summary>
    protected override Action? FindStart(PPController story) => story is not { IsDebugMode: false, BossFight: { } bossFight } ? null : () =>
    {
        bossFight.BeginAscension();
        bossFight.AdvanceStage();
    };
}

public sealed class CorvaneAscensionPlotPointActionData(string id = "") : BasePlotPointActionData(id)
{
    public override IPlotPointAction CreateAction(IPlotPointController controller, IEngineEventListener? engineEventListener) =>
        Create<CorvaneAscensionPlotPointAction>(controller, engineEventListener);
}
