/*
 * Runs a story action that lasts until an event of type TEnd arrives: Execute subscribes and
 * starts, OnEnd completes, and both Complete and Reset unsubscribe.
 */
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Story;

/// <summary>Starts something outside the story, which goes on when that reports its end.</summary>
public abstract class OutsideStep<TEnd> : BasePlotPointAction where TEnd : class, IEvent
{
    private PPController? m_controller;
    private IPlotPointActionData? m_data;

    public override IPlotPointActionData? data => m_data;

    /// <summary>Null where there is nothing to start: the story goes on at once.</summary>
    protected abstract Action? FindStart(PPController story);

    /// <summary>
    /// Any other kind of controller becomes null here, and Execute then completes at once.
    /// </summary>
    public override void Initialize(IPlotPointController controller, IEngineEventListener? engineEventListener, IPlotPointActionData actionData) =>
        (m_controller, m_data, _state) = (controller as PPController, actionData, PlotPointActionState.Pending);

    public override void Execute(Action<IPlotPointAction>? onComplete)
    {
        _onComplete = onComplete;
        if (m_controller is null || FindStart(m_controller) is not { } start)
        {
            Complete(true);
            return;
        }
        // State and subscription come before start, so an end that is reported during the call is
        // heard, and StopListening, which acts only in Processing, unsubscribes.
        _state = PlotPointActionState.Processing;
        m_controller.EventManager.Subscribe<TEnd>(OnEnd);
        start();
    }

    public override void Reset()
    {
        StopListening();
        base.Reset();
    }

    protected override void Complete(bool dispatch)
    {
        // Goes before the base method, as it depends on the state still being Processing.
        StopListening();
        base.Complete(dispatch);
    }

    private void StopListening()
    {
        if (_state == PlotPointActionState.Processing) m_controller!.EventManager.Unsubscribe<TEnd>(OnEnd);
    }

    private void OnEnd(TEnd gameEvent) => Complete(true);
}
