/*
 * Advances the controller by one frame as a step of its own. It works within Execute and never
 * enters Processing, so it needs no engine listener and keeps none.
 */
namespace Tivra.PlotPoint;

/// <summary>Moves on without the player.</summary>
public class NextFramePlotPointAction : BasePlotPointAction
{
    protected IPlotPointController _controller = null!;
    protected NextFramePlotPointActionData? _data;

    public override IPlotPointActionData? data => _data;
    public override string name => "Go To Next Frame";

    public override void Initialize(IPlotPointController controller, IEngineEventListener? engineEventListener, IPlotPointActionData actionData)
    {
        _controller = controller;
        _data = actionData as NextFramePlotPointActionData;
        _state = PlotPointActionState.Pending;
    }

    /// <summary>Leaving the frame skips this action too: its callback is gone when it completes.</summary>
    public override void Execute(Action<IPlotPointAction>? onComplete)
    {
        // Has to be set before the frame changes: a Skip during SetFrameIndex then clears it, and
        // the Complete below finds nobody to call. If the action is not skipped there, the same
        // Complete reports it as done.
        _onComplete = onComplete;
        _controller.SetFrameIndex(_controller.currentFrameIndex + 1);
        Complete(true);
    }
}

/// <summary>
/// Needs no settings beyond its id, because the target is worked out from the current frame when
/// the action runs.
/// </summary>
public class NextFramePlotPointActionData(string id = "") : BasePlotPointActionData(id)
{
    public NextFramePlotPointActionData(NextFramePlotPointActionData source) : this(source.id) { }

    public override IPlotPointAction CreateAction(IPlotPointController controller, IEngineEventListener? engineEventListener) =>
        Create<NextFramePlotPointAction>(controller, engineEventListener);
}
