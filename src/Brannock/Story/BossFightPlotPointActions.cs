/*
 * Lets a story wait for the boss fight or the ascension. Execute subscribes to the end event TEnd
 * and calls Begin; when the event arrives, OnEnd completes the step, which unsubscribes and lets
 * the story go on. The inherited _state doubles as the record of a subscription: StopListening
 * unsubscribes only while it is Processing. Each data class creates its matching action.
 */
using Brannock.Progression;
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Story;

/// <summary>Starts something outside the story, which goes on when that reports its end.</summary>
public abstract class BossFightStep<TEnd> : BasePlotPointAction where TEnd : class, IEvent
{
    private PPController? m_controller;
    private IPlotPointActionData? m_data;

    public override IPlotPointActionData? data => m_data;

    protected abstract void Begin(IBossFight bossFight);

    public override void Initialize(IPlotPointController controller, IEngineEventListener? engineEventListener, IPlotPointActionData actionData) =>
        (m_controller, m_data, _state) = (controller as PPController, actionData, PlotPointActionState.Pending);

    public override void Execute(Action<IPlotPointAction>? onComplete)
    {
        _onComplete = onComplete;
        // Initialize turns a controller of another type into null, so that case ends here too: the
        // step completes without having subscribed.
        if (m_controller?.BossFight is not { } bossFight)
        {
            Complete(true);
            return;
        }
        _state = PlotPointActionState.Processing;
        // Comes before Begin, so an end that is reported during that call is not missed.
        m_controller.EventManager.Subscribe<TEnd>(OnEnd);
        Begin(bossFight);
    }

    public override void Reset()
    {
        // Ahead of the base call, as StopListening goes by the state the step has had until now.
        StopListening();
        base.Reset();
    }

    protected override void Complete(bool dispatch)
    {
        StopListening();
        base.Complete(dispatch);
    }

    private void StopListening()
    {
        // Processing is set only after the controller was found, so it can't be null here.
        if (_state == PlotPointActionState.Processing) m_controller!.EventManager.Unsubscribe<TEnd>(OnEnd);
    }

    private void OnEnd(TEnd gameEvent) => Complete(true);
}

public sealed class CorvaneBossFightPlotPointAction : BossFightStep<CorvaneBossFightCompleteEvent>
{
    public override string name => "Boss Fight";

    protected override void Begin(IBossFight bossFight) => bossFight.BeginBossFight();
}

public sealed class CorvaneBossFightPlotPointActionData(string id = "") : BasePlotPointActionData(id)
{
    public override IPlotPointAction CreateAction(IPlotPointController controller, IEngineEventListener? engineEventListener) =>
        Create<CorvaneBossFightPlotPointAction>(controller, engineEventListener);
}

public sealed class CorvaneAscensionPlotPointAction : BossFightStep<CorvaneAscensionCompleteEvent>
{
    public override string name => "Ascension";

    protected override void Begin(IBossFight bossFight)
    {
        bossFight.BeginAscension();
        // Runs even when the end event came during BeginAscension and has completed the step.
        bossFight.AdvanceStage();
    }
}

public sealed class CorvaneAscensionPlotPointActionData(string id = "") : BasePlotPointActionData(id)
{
    public override IPlotPointAction CreateAction(IPlotPointController controller, IEngineEventListener? engineEventListener) =>
        Create<CorvaneAscensionPlotPointAction>(controller, engineEventListener);
}
