/*
 * Ties a story's sequence to a stage by their ids, as static data that callers read through the
 * interface.
 */
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Story;

/// <summary>Which story belongs to which stage.</summary>
public interface ICorvanePlotPointStageData : IStaticData
{
    string plotPointSequenceId { get; }
    string associatedStageId { get; }
    /// <summary>Told again in the pantry of weather jars.</summary>
    bool playOnMemento { get; }
}

public class CorvanePlotPointStageData() : StaticData(""), ICorvanePlotPointStageData
{
    /// <summary>
    /// Names tells which kind of data an id refers to: a plot point sequence here, a stage below.
    /// </summary>
    [Names<IPlotPointSequenceData>] protected string _plotPointSequenceId = "";
    [Names<IStageData>] protected string _associatedStageId = "";
    protected bool _playOnMemento;

    public virtual string plotPointSequenceId => _plotPointSequenceId;
    public virtual string associatedStageId => _associatedStageId;
    public virtual bool playOnMemento => _playOnMemento;
}
