/*
 * Stores the ids of finished scenes in an array that is replaced as a whole on each change.
 */
namespace Tivra.PlotPoint;

/// <summary>The scenes of a collection that were played to their end.</summary>
public class PlotPointSequenceCollectionSavedData : BaseSavedData, IPlotPointSequenceCollectionSavedData
{
    protected string[] _completedSequenceIds = [];

    public PlotPointSequenceCollectionSavedData() { }

    public PlotPointSequenceCollectionSavedData(string savedId, IDependencyContainer container) : base(savedId, container) { }

    public virtual string savedId => _savedId;
    public virtual string[] completedSequenceIds => _completedSequenceIds;

    /// <summary>
    /// Neither saves nor checks for duplicates; the caller has to call Save afterwards.
    /// </summary>
    public virtual void AddCompletedSequence(string sequenceId) => _completedSequenceIds = [.. _completedSequenceIds, sequenceId];

    protected override bool Deserialize(out ISavedData loaded) =>
        Read<PlotPointSequenceCollectionSavedData>(out loaded, stored => _completedSequenceIds = stored._completedSequenceIds);

    /// <summary>
    /// Unlike AddCompletedSequence, this writes the empty list out at once.
    /// </summary>
    public override void Reset()
    {
        _completedSequenceIds = [];
        Save();
    }
}
