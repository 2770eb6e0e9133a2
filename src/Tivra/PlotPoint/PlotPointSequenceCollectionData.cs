/*
 * Ties scenes to the conditions that trigger them, for one stage, and starts or stops those
 * conditions together. The manager sets savedData before it calls StartActivators, which uses it
 * to leave out finished scenes; Cleanup stops the conditions and leaves the record alone.
 */
using Newtonsoft.Json;

namespace Tivra.PlotPoint;

public class PlotPointSequenceCollectionData(string id = "", string associatedStageId = "", params PlotPointActivatorData[] activators)
    : StaticData(id), IPlotPointSequenceCollectionData
{
    [Names<IStageData>] protected string _associatedStageId = associatedStageId;
    protected PlotPointActivatorData[] _activators = activators;

    /// <summary>Takes over the id only.</summary>
    public PlotPointSequenceCollectionData(PlotPointSequenceCollectionData source) : this(source.id) { }

    public virtual string associatedStageId => _associatedStageId;
    public virtual IPlotPointActivatorData[] activators => _activators;
    /// <summary>
    /// Null until the manager loads a record or hands one over from a replaced instance.
    /// </summary>
    [field: JsonIgnore] public IPlotPointSequenceCollectionSavedData? savedData { get; set; }

    public virtual void SetId(string newId) => _id = newId;

    public virtual void SetStage(string stageId) => _associatedStageId = stageId;

    /// <summary>A scene has one condition: the new one replaces it.</summary>
    public virtual void AddActivator(string plotPointActivationConditionId, string plotPointSequenceId)
    {
        // A known scene is overwritten in its slot, a new one gets a slot at the end. With two
        // activators and an unknown scene, FindIndex gives -1, index becomes 2 and the array grows
        // to 3.
        var index = Array.FindIndex(_activators, activator => activator.plotPointSequenceId == plotPointSequenceId);
        if (index < 0)
        {
            index = _activators.Length;
            Array.Resize(ref _activators, index + 1);
        }
        SetActivatorData(plotPointActivationConditionId, plotPointSequenceId, index);
    }

    /// <summary>
    /// The index must name an existing slot, which AddActivator ensures by resizing first.
    /// </summary>
    public virtual void SetActivatorData(string plotPointActivationConditionId, string plotPointSequenceId, int index) =>
        _activators[index] = new PlotPointActivatorData(plotPointActivationConditionId, plotPointSequenceId);

    public virtual bool Contains(IPlotPointSequenceData sequenceData) => Contains(sequenceData.id);

    public virtual bool Contains(string sequenceId) => Array.Exists(_activators, activator => activator.plotPointSequenceId == sequenceId);

    /// <summary>Stories come apart from the game's data: what does not fit together is reported, and the other scenes still play.</summary>
    public virtual void StartActivators(
        IPlotPointManager plotPointManager, IPlotPointDataProvider dataProvider, IEventManager eventManager, IStage stage)
    {
        foreach (var activator in _activators)
        {
            // Without savedData the comparison with true fails, so nothing counts as completed.
            // Pending scenes are skipped too, since they are queued or playing and could otherwise
            // be queued twice.
            if (savedData?.completedSequenceIds.Contains(activator.plotPointSequenceId) == true
                || plotPointManager.IsPending(activator.plotPointSequenceId))
            {
                continue;
            }
            try
            {
                activator.Start(plotPointManager, dataProvider, eventManager, stage);
            }
            catch (Exception exception)
            {
                TivraLog.LogException(exception);
            }
        }
    }

    /// <summary>
    /// Runs over the activators whether or not they were started, as StartActivators may have
    /// skipped some.
    /// </summary>
    public virtual void Cleanup()
    {
        foreach (var activator in _activators)
        {
            activator.Cleanup();
        }
    }
}
