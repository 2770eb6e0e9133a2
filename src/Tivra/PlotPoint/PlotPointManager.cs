/*
 * Keeps the story scenes of the selected stage waiting for their conditions and queues those whose
 * moment has come. A selected stage or new data runs Arm, which goes through Activate to
 * StartActivators; the conditions get this manager, whose QueueSequence takes a scene in. Started
 * and ended events then move the scene out of the queue, out of the pending ids and into the saved
 * record of its collection. Load must run first, since it resolves the event manager and data
 * provider that arming and queueing use.
 */
namespace Tivra.PlotPoint;

/// <summary>
/// Arms the scenes of the current stage. A scene whose moment has come is queued; whoever plays it reports by events,
/// and what was played to its end is remembered until the stage is left.
/// </summary>
public class PlotPointManager(IDependencyContainer dependencyContainer) : IPlotPointManager
{
    protected readonly IDependencyContainer _dependencyContainer = dependencyContainer;
    protected IPlotPointDataProvider _dataProvider = null!;
    protected IEventManager _eventManager = null!;
    protected IPlotPointSequenceCollectionData[] _sequenceCollections = [];
    protected IStage? _stage;
    protected readonly List<IPlotPointSequenceData> _queuedSequences = [];
    /// <summary>
    /// Holds an id from queueing until the end is reported, so longer than the scene stays in
    /// _queuedSequences. StartActivators asks for it through IsPending, which keeps a scene that is
    /// being played from being armed a second time.
    /// </summary>
    private readonly HashSet<string> _pendingIds = [];

    public virtual bool hasQueuedSequences => _queuedSequences.Count > 0;

    protected IEnumerable<IPlotPointSequenceCollectionData> currentCollections =>
        _sequenceCollections.Where(collection => collection.associatedStageId == _stage?.staticDataId);

    public virtual void Load(Action<IService>? callback = null)
    {
        _dataProvider = _dependencyContainer.Resolve<IPlotPointDataProvider>();
        _eventManager = _dependencyContainer.Resolve<IEventManager>();
        _eventManager.Subscribe<StageSelectedEvent>(OnStageSelected);
        _eventManager.Subscribe<PlotPointDataAddedEvent>(OnPlotPointDataAdded);
        _eventManager.Subscribe<PlotPointSequenceStartedEvent>(OnPlotPointSequenceStarted);
        _eventManager.Subscribe<PlotPointSequenceEndedEvent>(OnPlotPointSequenceEnded);
        _eventManager.Subscribe<ClearContentPlayerEvent>(OnClearContent);
        callback?.Invoke(this);
    }

    public virtual void Cleanup()
    {
        _eventManager.Unsubscribe<StageSelectedEvent>(OnStageSelected);
        _eventManager.Unsubscribe<PlotPointDataAddedEvent>(OnPlotPointDataAdded);
        _eventManager.Unsubscribe<PlotPointSequenceStartedEvent>(OnPlotPointSequenceStarted);
        _eventManager.Unsubscribe<PlotPointSequenceEndedEvent>(OnPlotPointSequenceEnded);
        _eventManager.Unsubscribe<ClearContentPlayerEvent>(OnClearContent);
        StopWaitingForAscension();
        OnContentCleared();
    }

    public virtual void QueueSequence(IPlotPointSequenceData sequence)
    {
        // Both collections are filled before the dispatch, so a listener that calls
        // GetNextSequence or IsPending from its handler already finds the scene.
        _queuedSequences.Add(sequence);
        _pendingIds.Add(sequence.id);
        var queued = _eventManager.Get<PlotPointSequenceQueuedEvent>();
        queued.sequenceData = sequence;
        _eventManager.Dispatch(queued);
    }

    public virtual bool IsPending(string sequenceId) => _pendingIds.Contains(sequenceId);

    public virtual IPlotPointSequenceData? GetNextSequence() => _queuedSequences.FirstOrDefault();

    protected virtual void OnStageSelected(StageSelectedEvent gameEvent)
    {
        // The ascension subscription is bound to the old stage object, so it has to go before
        // _stage changes; afterwards Unsubscribe would name the wrong stage.
        StopWaitingForAscension();
        _pendingIds.Clear();
        _stage = gameEvent.content.currentStage;
        Arm();
    }

    protected virtual void OnPlotPointDataAdded(PlotPointDataAddedEvent gameEvent)
    {
        var earlier = _sequenceCollections;
        _sequenceCollections = [.. _dataProvider.GetAllData<IPlotPointSequenceCollectionData>().OfType<IPlotPointSequenceCollectionData>()];
        // Instances missing from the new array stop their conditions and pass their record to the
        // one with the same id. If the id has vanished, Find yields null and the record is let go.
        foreach (var replaced in earlier.Except(_sequenceCollections))
        {
            HandOver(replaced, Array.Find(_sequenceCollections, collection => collection.id == replaced.id));
        }
        Arm();
    }

    /// <summary>The record may hold a completion that is not written yet.</summary>
    private static void HandOver(IPlotPointSequenceCollectionData replaced, IPlotPointSequenceCollectionData? successor)
    {
        replaced.Cleanup();
        if (successor is not null)
        {
            successor.savedData ??= replaced.savedData;
        }
        replaced.savedData = null;
    }

    private void Arm()
    {
        if (_stage is null)
        {
            return;
        }
        // Arm can run repeatedly for one stage, for example when data arrives twice, so the
        // earlier subscription is removed first to keep OnAscend from being registered twice.
        StopWaitingForAscension();
        ActivateCurrentSequenceCollections();
        // After the conditions, one of which may wait for this very event
        _eventManager.Subscribe<AscensionCompletePlayerEvent>(OnAscend, _stage);
    }

    private void StopWaitingForAscension()
    {
        if (_stage is not null)
        {
            _eventManager.Unsubscribe<AscensionCompletePlayerEvent>(OnAscend, _stage);
        }
    }

    protected virtual void ActivateCurrentSequenceCollections()
    {
        if (_stage is null)
        {
            return;
        }
        foreach (var collection in currentCollections)
        {
            Activate(collection, collection.id);
        }
    }

    /// <summary>Starts what the record does not name as completed. An armed collection starts anew on its present record.</summary>
    protected void Activate(IPlotPointSequenceCollectionData collection, string savedId)
    {
        // Conditions are stopped before they start again, so that a second arming does not leave
        // two sets running.
        collection.Cleanup();
        if (collection.savedData is null)
        {
            collection.savedData = new PlotPointSequenceCollectionSavedData(savedId, _dependencyContainer);
            collection.savedData.Load();
        }
        collection.StartActivators(this, _dataProvider, _eventManager, _stage!);
    }

    protected virtual void OnAscend(AscensionCompletePlayerEvent playerEvent)
    {
        foreach (var collection in currentCollections)
        {
            collection.Cleanup();
            // Reset saves the emptied record, so Delete has to follow it. With savedData null, the
            // next Activate creates a record from scratch.
            collection.savedData?.Reset();
            collection.savedData?.Delete();
            collection.savedData = null;
        }
    }

    protected virtual void OnClearContent(ClearContentPlayerEvent playerEvent) => OnContentCleared();

    protected virtual void OnContentCleared()
    {
        // Records are dropped from memory without being deleted, unlike in OnAscend. The loop must
        // precede the emptying of _sequenceCollections, because currentCollections reads that
        // array when it is enumerated.
        foreach (var collection in currentCollections)
        {
            collection.Cleanup();
            collection.savedData = null;
        }
        _sequenceCollections = [];
        _queuedSequences.Clear();
        _pendingIds.Clear();
    }

    protected virtual void OnPlotPointSequenceStarted(PlotPointSequenceStartedEvent gameEvent) => _queuedSequences.Remove(gameEvent.sequenceData);

    protected virtual void OnPlotPointSequenceEnded(PlotPointSequenceEndedEvent gameEvent)
    {
        _pendingIds.Remove(gameEvent.sequenceData.id);
        // Looks beyond the current stage; collections without a record are passed over.
        // AddCompletedSequence changes memory only, hence the separate Save.
        foreach (var collection in _sequenceCollections)
        {
            if (collection.savedData is { } record && collection.Contains(gameEvent.sequenceData))
            {
                record.AddCompletedSequence(gameEvent.sequenceData.id);
                record.Save();
            }
        }
    }
}
