using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Story;

/// <summary>The story's queue. A stage's opening scene that was not told to its end is told again at the next start.</summary>
public class PPManager(IDependencyContainer container) : PlotPointManager(container)
{
    /// <summary>The scene that plays is only shown, in a replay or to a tester: its end is not remembered.</summary>
    public bool IsRehearsal { get; set; }

    public override void Load(Action<IService>? callback = null)
    {
        _dependencyContainer.Resolve<IEventManager>().Subscribe<StageInitializedEvent>(OnStageInitialized);
        base.Load(callback);
    }

    public override void Cleanup()
    {
        _eventManager.Unsubscribe<StageInitializedEvent>(OnStageInitialized);
        base.Cleanup();
    }

    /// <summary>For a scene that can't be played: the next one gets its turn.</summary>
    public void Drop(IPlotPointSequenceData sequence) => _queuedSequences.Remove(sequence);

    public bool HasCompleted(string sequenceId) =>
        currentCollections.Any(c => c.savedData?.completedSequenceIds.Contains(sequenceId) == true);

    protected override void OnPlotPointSequenceEnded(PlotPointSequenceEndedEvent gameEvent)
    {
        if (!IsRehearsal) base.OnPlotPointSequenceEnded(gameEvent);
    }

    private void OnStageInitialized(StageInitializedEvent initialized)
    {
        if (initialized.wasNew) return;
        var openings = _dataProvider.GetAllData<IPlotPointActivationConditionData>().OfType<StageInitializedActivationConditionData>()
            .Select(static condition => condition.id).ToArray();
        foreach (var activator in currentCollections.SelectMany(static c => c.activators))
        {
            var isUntold = openings.Contains(activator.plotPointActivationConditionId) && !HasCompleted(activator.plotPointSequenceId);
            if (isUntold) this.TryQueueSequence(_dataProvider, activator.plotPointSequenceId);
        }
    }
}
