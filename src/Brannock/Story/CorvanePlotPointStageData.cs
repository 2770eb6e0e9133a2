using Tivra;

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
    protected string _plotPointSequenceId = "";
    protected string _associatedStageId = "";
    protected bool _playOnMemento;

    public virtual string plotPointSequenceId => _plotPointSequenceId;
    public virtual string associatedStageId => _associatedStageId;
    public virtual bool playOnMemento => _playOnMemento;
}
