/*
 * Holds up a frame for a number of seconds. The action adds no behaviour to the timed base class:
 * it supplies the duration from its data and the listener whose updates are counted, and the base
 * class calls back when the time is over.
 */
using System.Globalization;

namespace Tivra.PlotPoint;

public class WaitPlotPointAction : TimedPlotPointAction
{
    protected WaitPlotPointActionData? _data;

    public override IPlotPointActionData? data => _data;
    public override string name => string.Create(CultureInfo.CurrentCulture, $"Wait {duration} Seconds");
    /// <summary>
    /// Data of another type leaves _data null and counts as 0 seconds, so the wait ends on the
    /// first update.
    /// </summary>
    protected override float duration => _data?.seconds ?? 0;

    public override void Initialize(IPlotPointController controller, IEngineEventListener? engineEventListener, IPlotPointActionData actionData)
    {
        _engineEventListener = engineEventListener;
        _data = actionData as WaitPlotPointActionData;
        _state = PlotPointActionState.Pending;
    }
}

/// <summary>
/// Holds the length of the wait; the default of 0 still lasts until the next update.
/// </summary>
public class WaitPlotPointActionData(string id = "", float seconds = 0) : BasePlotPointActionData(id)
{
    protected float _seconds = seconds;

    /// <summary>Takes over the id only.</summary>
    public WaitPlotPointActionData(WaitPlotPointActionData source) : this(source.id) { }

    public virtual float seconds => _seconds;

    public override IPlotPointAction CreateAction(IPlotPointController controller, IEngineEventListener? engineEventListener) =>
        Create<WaitPlotPointAction>(controller, engineEventListener);
}
