/*
 * Ties one scene to one condition by their ids. Start looks both records up and arms a new
 * condition; when that is met, the scene goes to the manager's queue and the condition is cleaned
 * up, so one Start releases the scene once.
 */
using Newtonsoft.Json;

namespace Tivra.PlotPoint;

public class PlotPointActivatorData(string plotPointActivationConditionId, string plotPointSequenceId) : IPlotPointActivatorData
{
    [Names<IPlotPointActivationConditionData>] protected string _plotPointActivationConditionId = plotPointActivationConditionId;
    [Names<IPlotPointSequenceData>] protected string _plotPointSequenceId = plotPointSequenceId;
    /// <summary>
    /// This and the next two fields are links that Start sets for the current run, so they stay out
    /// of the JSON.
    /// </summary>
    [JsonIgnore] protected IPlotPointManager? _plotPointManager;
    [JsonIgnore] protected IPlotPointSequenceData? _sequenceData;
    [JsonIgnore] protected IPlotPointActivationCondition? _condition;

    public virtual string plotPointActivationConditionId => _plotPointActivationConditionId;
    public virtual string plotPointSequenceId => _plotPointSequenceId;

    public virtual void Start(IPlotPointManager plotPointManager, IPlotPointDataProvider dataProvider, IEventManager eventManager, IStage stage)
    {
        _plotPointManager = plotPointManager;
        // PlotPointDataProvider throws on an unknown id, and then no condition has been armed yet.
        _sequenceData = dataProvider.GetData<IPlotPointSequenceData>(plotPointSequenceId);
        _condition = dataProvider.GetData<IPlotPointActivationConditionData>(plotPointActivationConditionId)!.CreateCondition();
        _condition.Start(eventManager, stage);
        _condition.onConditionMet += HandleConditionMet;
    }

    /// <summary>
    /// Does nothing when Start has not created a condition.
    /// </summary>
    public virtual void Cleanup() => _condition?.Cleanup();

    protected virtual void HandleConditionMet()
    {
        _plotPointManager!.QueueSequence(_sequenceData!);
        // Removes the handler and the subscriptions, so a later hit cannot queue the scene a
        // second time.
        _condition!.Cleanup();
    }
}
