using Brannock.Story;
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Accounts;

/// <summary>Would ask for the permission to notify. A desktop has none, so it completes at once.</summary>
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
