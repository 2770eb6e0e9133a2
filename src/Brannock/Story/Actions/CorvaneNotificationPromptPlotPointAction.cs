using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Story;

/// <summary>Where a scene would ask whether the game may send notifications. A desktop has no such permission: it completes at once.</summary>
public sealed class CorvaneNotificationPromptPlotPointAction : StoryStep
{
    public override string name => "Notification Prompt";

    protected override bool TryStart(PPController story) => false;
}

public sealed class CorvaneNotificationPromptPlotPointActionData(string id = "") : BasePlotPointActionData(id)
{
    public override IPlotPointAction CreateAction(IPlotPointController controller, IEngineEventListener? engineEventListener) =>
        Create<CorvaneNotificationPromptPlotPointAction>(controller, engineEventListener);
}
