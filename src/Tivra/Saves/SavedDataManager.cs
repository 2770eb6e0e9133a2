/*
 * Keeps one record per saved id, creating and loading it on first request, and has the serializer
 * write the changed ones. Load must run before anything else: it resolves the services and hooks
 * up the timer, the content events and the engine callbacks, whose saves all meet in
 * SerializeSavedData. Those hooks go through Try, which logs a failure, while direct callers of
 * SerializeSavedData get the exception. Timer ticks don't wait for the disk; pause, quit and the
 * clearing of a content do.
 */
namespace Tivra;

/// <summary>Holds every record, and writes the changed ones twice a second, on pause, on quit and when a content ends.</summary>
public class SavedDataManager : ISavedDataManager, ITimerListener
{
    public const long SERIALIZATION_INTERVAL = 500;

    /// <summary>
    /// Keyed by the result of GetSavedId, so a content specific record has a separate entry for
    /// each content.
    /// </summary>
    protected readonly Dictionary<string, ISavedData> _savedDataCollection = [];
    protected readonly IDependencyContainer _dependencyContainer;
    protected readonly ITimerSubscription _timerSubscription = new TimerSubscription(SERIALIZATION_INTERVAL, loop: true);
    protected ISerializer _serializer = null!;
    protected ITimerService _timerService = null!;
    protected IEventManager _eventManager = null!;
    protected IEngineEventListener _engineEventListener = null!;
    protected IUserSavedData _userSavedData = null!;
    /// <summary>
    /// Set from ContentInitializedEvent until ClearContentPlayerEvent; while it is null, a save
    /// stamps no last active time.
    /// </summary>
    protected IContent? _content;

    public SavedDataManager(IDependencyContainer dependencyContainer) => _dependencyContainer = dependencyContainer;

    public virtual ISerializer serializer => _serializer;
    public virtual ITimerSubscription? timerSubscription => _timerSubscription;

    /// <summary>
    /// The services are resolved before the hooks are set, because the handlers use them, and the
    /// callback comes last so that it receives a manager ready for use.
    /// </summary>
    public virtual void Load(Action<IService>? callback = null)
    {
        _eventManager = _dependencyContainer.Resolve<IEventManager>();
        _timerService = _dependencyContainer.Resolve<ITimerService>();
        _serializer = _dependencyContainer.Resolve<ISerializer>();
        _engineEventListener = _dependencyContainer.Resolve<IEngineEventListener>();
        _userSavedData = _dependencyContainer.Resolve<IUserSavedData>();
        _timerService.Subscribe(this);
        _eventManager.Subscribe<ContentInitializedEvent>(OnContentInitialized);
        _eventManager.Subscribe<ClearContentPlayerEvent>(OnClearContent);
        // Runs on the engine's update and not on the timer, since the timer is the very thing that
        // stalls after the clock was set back.
        _engineEventListener.OnUpdate += FollowClockBack;
        _engineEventListener.OnApplicationPaused += OnApplicationPaused;
        _engineEventListener.OnApplicationTerminated += OnApplicationTerminated;
        callback?.Invoke(this);
    }

    /// <summary>
    /// The hooks go first, so that no tick or event starts a save during the teardown.
    /// SerializeDirty is not called here, so a caller who needs the latest changes written has to
    /// save beforehand.
    /// </summary>
    public virtual void Cleanup()
    {
        _timerService.Unsubscribe(this);
        _eventManager.Unsubscribe<ContentInitializedEvent>(OnContentInitialized);
        _eventManager.Unsubscribe<ClearContentPlayerEvent>(OnClearContent);
        _engineEventListener.OnUpdate -= FollowClockBack;
        _engineEventListener.OnApplicationPaused -= OnApplicationPaused;
        _engineEventListener.OnApplicationTerminated -= OnApplicationTerminated;
        _savedDataCollection.Clear();
        // The next manager may read the same files
        Try(_serializer.FinishWriting);
    }

    public virtual void UpdateProgression(float progression) { }

    /// <summary>
    /// The count is ignored: one pass takes whatever is dirty, however many intervals have gone by.
    /// </summary>
    public virtual void OnTimerEnded(long count) => TrySerializeSavedData(untilWritten: false);

    /// <summary>Restarts the interval when the clock was set back, or nothing would be written until it has caught up.</summary>
    private void FollowClockBack(float deltaTime, float unscaledDeltaTime) =>
        _timerSubscription.initialTimestamp = Math.Min(_timerSubscription.initialTimestamp, _timerService.presentTimestamp);

    protected virtual void OnContentInitialized(ContentInitializedEvent contentEvent) => _content = contentEvent.content;

    protected virtual void OnClearContent(ClearContentPlayerEvent playerEvent)
    {
        // Must come before _content is cleared, or the save would skip the last active stamp.
        TrySerializeSavedData();
        _content = null;
    }

    protected virtual void OnApplicationPaused(bool paused)
    {
        if (paused)
        {
            TrySerializeSavedData();
        }
    }

    protected virtual void OnApplicationTerminated() => TrySerializeSavedData();

    /// <summary>
    /// Writes what changed. A failure reaches the caller, and the records stay marked for the next time.
    /// Who can't wait for the disk hears of a failure at the next flush.
    /// </summary>
    public virtual void SerializeSavedData(bool untilWritten = true)
    {
        Announce<PreSerializationEvent>();
        if (_content is not null)
        {
            // Dispatched ahead of SerializeDirty, so that the content's record, saved by this
            // event, goes out in the same pass.
            var lastActive = _eventManager.Get<LogLastActiveTimePlayerEvent>();
            lastActive.Initialize(_content);
            _eventManager.Dispatch(lastActive);
        }
        serializer.SerializeDirty();
        if (untilWritten)
        {
            serializer.FinishWriting();
        }
        // Reached only when nothing above has thrown, so listeners don't hear of a failed save.
        Announce<PostSerializationEvent>();
    }

    protected void TrySerializeSavedData(bool untilWritten = true) => Try(() => SerializeSavedData(untilWritten));

    /// <summary>A full disk must stop neither the clock nor a change of content.</summary>
    private static void Try(Action save)
    {
        try
        {
            save();
        }
        catch (Exception exception)
        {
            TivraLog.LogException(exception);
        }
    }

    /// <summary>
    /// The definition creates the record, and TSaved only casts it: a record of another type comes
    /// back as null. Load runs before the record enters the collection, so if it throws, nothing is
    /// kept and the next request tries again.
    /// </summary>
    public virtual TSaved? GetSavedData<TSaved, TData>(string id, TData staticData)
        where TSaved : class, ISavedData where TData : IStaticData, ISavedDataProvider
    {
        var savedId = GetSavedId(id, staticData);
        if (!_savedDataCollection.TryGetValue(savedId, out var record))
        {
            record = staticData.CreateSavedData(savedId, _dependencyContainer);
            record.Load();
            _savedDataCollection[savedId] = record;
        }
        return record as TSaved;
    }

    /// <summary>
    /// With contentId "c1", the id "hero" becomes "c1_hero" for content specific data and stays
    /// "hero" otherwise. The contentId therefore has to be set before such a record is first
    /// requested.
    /// </summary>
    protected virtual string GetSavedId(string id, IStaticData staticData)
    {
        if (!staticData.isContentSpecific)
        {
            return id;
        }
        if (!string.IsNullOrEmpty(_userSavedData.contentId))
        {
            return $"{_userSavedData.contentId}_{id}";
        }
        TivraLog.LogWarning(
            "UserSavedData.contentId is null or empty. It has to be set first to be able to serialize content specific data properly.");
        return id;
    }

    private void Announce<T>() where T : SerializationEvent
    {
        // The dirty records are read afresh for each event, so the lists before and after a write
        // can differ.
        var notice = _eventManager.Get<T>();
        notice.savedDatas = serializer.dirtyData;
        _eventManager.Dispatch(notice);
    }
}
