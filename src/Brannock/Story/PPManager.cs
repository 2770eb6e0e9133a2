using Brannock.App;
using Brannock.Content;
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Story;

/// <summary>The story's queue. A stage's opening scene that was not told to its end is told again at the next start.</summary>
/// <param name="getSavedId">Names the record of a collection's told scenes, which each edition of an event has for itself.</param>
public class PPManager(IDependencyContainer container, Func<string, string> getSavedId) : PlotPointManager(container)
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

    protected override void ActivateCurrentSequenceCollections()
    {
        foreach (var collection in currentCollections) Activate(collection, getSavedId(collection.id));
        if (!IsEndingSwitchedOff()) return;
        foreach (var activator in currentCollections.SelectMany(static c => c.activators).Where(a => !IsOpening(a))) activator.Cleanup();
    }

    protected override void OnPlotPointSequenceEnded(PlotPointSequenceEndedEvent gameEvent)
    {
        if (!IsRehearsal) base.OnPlotPointSequenceEnded(gameEvent);
    }

    private void OnStageInitialized(StageInitializedEvent initialized)
    {
        if (initialized.wasNew) return;
        foreach (var opening in currentCollections.SelectMany(static c => c.activators).Where(IsOpening))
            if (!HasCompleted(opening.plotPointSequenceId)) this.TryQueueSequence(_dataProvider, opening.plotPointSequenceId);
    }

    private bool IsOpening(IPlotPointActivatorData activator) =>
        _dataProvider.GetAllData<IPlotPointActivationConditionData>().OfType<StageInitializedActivationConditionData>()
            .Any(condition => condition.id == activator.plotPointActivationConditionId);

    /// <summary>The main game's ending is all that its last stage tells after the opening.</summary>
    private bool IsEndingSwitchedOff()
    {
        var mainGame = _dependencyContainer.Resolve<IStaticDataManager>().GetAllData<IContentData>()
            .OfType<ContentData>().FirstOrDefault(static content => content.id == ContentIdentity.MAIN_GAME_CONTENT_ID);
        return mainGame is { stageIds: [.., var lastStageId] } && lastStageId == _stage?.staticDataId
            && !_dependencyContainer.Resolve<IContentResourcesManager>().TellsLastScene(mainGame.id);
    }
}
