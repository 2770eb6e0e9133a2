/*
 * Runs one content with its collectors and its current stage. Initialize comes first, BeginStage
 * sets the stage going, EndAscension pays it out, and AdvanceStage cleans it up and announces the
 * move onward. Lasting changes to the player's state are left to pooled events, which are
 * initialized, then dispatched, and write to the saved data themselves.
 */
namespace Tivra;

public class ContentParameters
{
    public string instanceId { get; set; } = "";
    public IContentData contentData { get; set; } = null!;
    public IContentSavedData contentSavedData { get; set; } = null!;
    public IEventManager eventManager { get; set; } = null!;
    public IEntityCache entityCache { get; set; } = null!;
    public ICollectorEntity[] collectorEntities { get; set; } = [];
}

public class Content(ContentParameters parameters) : EntityController(parameters.instanceId), IContent
{
    /// <summary>
    /// The parameters carry interfaces, but the definition and the record have to be of these very
    /// classes or derived from them; others would become null.
    /// </summary>
    protected ContentData _contentData = (parameters.contentData as ContentData)!;
    protected ContentSavedData _contentSavedData = (parameters.contentSavedData as ContentSavedData)!;
    protected ICollectorEntity[] _collectorEntities = parameters.collectorEntities;
    protected IStage? _currentStage;
    /// <summary>
    /// Survives EndStage, so latestStage still answers between two stages, when currentStage is
    /// null.
    /// </summary>
    protected IStage? _latestStage;
    protected IEventManager _eventManager = parameters.eventManager;
    protected IEntityCache _entityCache = parameters.entityCache;

    public override string staticDataId => _contentData.id;
    public virtual IContentData contentData => _contentData;
    public virtual IContentSavedData contentSavedData => _contentSavedData;
    public virtual IStage? currentStage => _currentStage;
    public virtual IStage latestStage => _latestStage ?? throw new InvalidOperationException($"No stage of {staticDataId} has begun.");
    public ICollectorEntity[] collectorEntities => _collectorEntities;

    /// <summary>
    /// With stages "a" and "b", index 0 gives "b" and index 1 gives null. An id that is not in the
    /// list has index -1 and gives null as well.
    /// </summary>
    public virtual string? nextStageId =>
        currentStageIndex is >= 0 and var index && index + 1 < _contentData.stageIds.Length ? _contentData.stageIds[index + 1] : null;

    public virtual int currentStageIndex => Array.IndexOf(_contentData.stageIds, currentStageId);

    /// <summary>
    /// The running stage wins, then the saved one, then the first of the definition. That last case
    /// serves a content that has never been started, and NewContentPlayerEvent stores its result.
    /// </summary>
    public virtual string? currentStageId
    {
        get
        {
            if (_currentStage is not null)
            {
                return _currentStage.staticDataId;
            }
            if (_contentSavedData.currentStageId is { Length: > 0 } savedStageId)
            {
                return savedStageId;
            }
            if (_contentData.stageIds is [var first, ..])
            {
                return first;
            }
            TivraLog.LogException(new DataException($"This contentData <b>{_contentData.id}</b> contains no stageIds."));
            return null;
        }
    }

    public virtual void Initialize()
    {
        // The event sets hasStarted, so the starting currencies are granted once for a record. It
        // goes out before the collectors are initialized.
        if (!_contentSavedData.hasStarted)
        {
            var newContent = _eventManager.Get<NewContentPlayerEvent>();
            newContent.Initialize(this);
            _eventManager.Dispatch(newContent, this);
        }
        foreach (var collector in _collectorEntities)
        {
            collector.Initialize();
        }
        var initialized = _eventManager.Get<ContentInitializedEvent>();
        initialized.content = this;
        _eventManager.Dispatch(initialized);
    }

    public virtual void BeginStage(IStage stage)
    {
        // Set before the event, so that its listeners already see the new stage, while the stage
        // itself is initialized only after them.
        _currentStage = _latestStage = stage;
        var selected = _eventManager.Get<StageSelectedEvent>();
        selected.content = this;
        _eventManager.Dispatch(selected, stage);
        stage.Initialize();
    }

    /// <summary>
    /// Does no harm when no stage is running, so AdvanceStage and Cleanup can call it without
    /// checking.
    /// </summary>
    public virtual void EndStage()
    {
        _currentStage?.Cleanup(_entityCache);
        _currentStage = null;
    }

    public virtual void BeginAscension()
    {
        var start = _eventManager.Get<AscensionStartEvent>();
        start.content = this;
        _eventManager.Dispatch(start, this);
        // Completes at once with a score of 0, which reaches only those reward bands that require
        // no more than 0.
        EndAscension(0);
    }

    public virtual void EndAscension(double ascensionScore)
    {
        var complete = _eventManager.Get<AscensionCompletePlayerEvent>();
        complete.Initialize(this, ascensionScore);
        // The event has captured the stage by now, and the stage stays current until EndStage.
        _eventManager.Dispatch(complete, _currentStage);
    }

    public virtual void AdvanceStage()
    {
        // The stage is gone before the event is dispatched, so currentStageId then answers from
        // the saved data.
        EndStage();
        var advance = _eventManager.Get<AdvanceStagePlayerEvent>();
        advance.Initialize(this);
        _eventManager.Dispatch(advance);
    }

    public override void Cleanup(IEntityCache entityCache)
    {
        EndStage();
        foreach (var collector in _collectorEntities)
        {
            entityCache.RemoveEntity(collector);
            collector.Cleanup();
        }
        // Emptied so that a second Cleanup doesn't clean up the same collectors again.
        _collectorEntities = [];
        base.Cleanup(entityCache);
    }
}
