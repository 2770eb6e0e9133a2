/*
 * Opens the season opening screen as a story step, whose event type is the one that screen raises
 * when it ends. Without Screens there is no start, and FindStart returns null.
 */
using Brannock.Story;
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Progression;

/// <summary>Shows the title card of the chapter before the scene goes on.</summary>
public sealed class CorvaneStageOpeningPlotPointAction : OutsideStep<CorvaneStageOpeningEndEvent>
{
    public override string name => "Stage Opening";

    /// <summary>
    /// The screens are captured here, but the sequence is read only when the delegate runs.
    /// </summary>
    protected override Action? FindStart(PPController story) => story.Screens is not { } screens ? null
        : () => screens.GetScreen<SeasonOpeningScreen>().Show(new SeasonOpeningScreenController(story.sequence));
}

public sealed class CorvaneStageOpeningPlotPointActionData(string id = "") : BasePlotPointActionData(id)
{
    public override IPlotPointAction CreateAction(IPlotPointController controller, IEngineEventListener? engineEventListener) =>
        Create<CorvaneStageOpeningPlotPointAction>(controller, engineEventListener);
}
