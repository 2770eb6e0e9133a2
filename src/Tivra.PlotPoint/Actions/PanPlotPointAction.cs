/*
 * Slides the controller's panContainer from where it stands to an end position over a number of
 * seconds. Execute notes the start, the timed base class counts down, and OnProgress places the
 * container on each update. Skip jumps to the end and Reset goes back to the noted start, so the
 * start has to be noted before anything moves.
 */
using System.Globalization;

namespace Tivra.PlotPoint;

/// <summary>Moves all that the frame shows. A controller that has nothing to move is done at once.</summary>
public class PanPlotPointAction : TimedPlotPointAction
{
    /// <summary>
    /// Null when the controller is of another type; Execute then completes at once and MoveTo does
    /// nothing.
    /// </summary>
    protected PlotPointController? _controller;
    protected PanPlotPointActionData? _data;
    protected Vector2 _startPosition;

    public override IPlotPointActionData? data => _data;
    protected override float duration => _data?.seconds ?? 0;
    protected Vector2 endPosition => _data?.endPosition ?? default;

    /// <summary>
    /// Zero seconds is called a cut, since its first update already has a progress of 1 and moves
    /// the whole way.
    /// </summary>
    public override string name => duration == 0
        ? string.Create(CultureInfo.CurrentCulture, $"Cut to ({endPosition.X},{endPosition.Y})")
        : string.Create(CultureInfo.CurrentCulture, $"Pan to ({endPosition.X},{endPosition.Y}) in {duration} Seconds");

    public override void Initialize(IPlotPointController controller, IEngineEventListener? engineEventListener, IPlotPointActionData actionData)
    {
        _controller = controller as PlotPointController;
        _engineEventListener = engineEventListener;
        _data = actionData as PanPlotPointActionData;
        _state = PlotPointActionState.Pending;
    }

    public override void Execute(Action<IPlotPointAction>? onComplete)
    {
        if (_controller is null)
        {
            _onComplete = onComplete;
            Complete(true);
            return;
        }
        // Read at each Execute rather than in Initialize, because earlier steps may have moved the
        // container in the meantime.
        SetStartPosition();
        base.Execute(onComplete);
    }

    /// <summary>
    /// From (0,0) to (100,50), a progress of 0.25 gives (25,12.5). Computing from the fixed start
    /// rather than from the last position keeps rounding errors from adding up.
    /// </summary>
    protected override void OnProgress() => MoveTo(_startPosition + (endPosition - _startPosition) * _progress);

    public override void Reset()
    {
        MoveTo(_startPosition);
        base.Reset();
    }

    public override void Skip()
    {
        // Noted before the jump, so that a Reset after a Skip can bring the container back.
        SetStartPosition();
        MoveTo(endPosition);
        base.Skip();
    }

    protected virtual void SetStartPosition() => _startPosition = _controller?.panContainer.Position ?? default;

    private void MoveTo(Vector2 position)
    {
        if (_controller is not null)
        {
            _controller.panContainer.Position = position;
        }
    }
}

/// <summary>
/// Holds the duration and target of a pan; with the defaults it describes a cut to (0,0).
/// </summary>
public class PanPlotPointActionData(string id = "", float seconds = 0, Vector2 endPosition = default) : BasePlotPointActionData(id)
{
    protected float _seconds = seconds;
    protected Vector2 _endPosition = endPosition;

    /// <summary>Takes over the id only.</summary>
    public PanPlotPointActionData(PanPlotPointActionData source) : this(source.id) { }

    /// <summary>
    /// Only the id is filled in, so seconds is 0 and endPosition is the default.
    /// </summary>
    public static PanPlotPointActionData Create() => new(NewId());

    public virtual float seconds => _seconds;
    public virtual Vector2 endPosition => _endPosition;

    public override IPlotPointAction CreateAction(IPlotPointController controller, IEngineEventListener? engineEventListener) =>
        Create<PanPlotPointAction>(controller, engineEventListener);
}
