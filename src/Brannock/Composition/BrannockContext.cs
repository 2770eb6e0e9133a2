using Brannock.App;
using Brannock.Currencies;
using Brannock.LiveEvents;
using Brannock.Progression;
using Brannock.Saves;
using Brannock.Story;
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Composition;

/// <summary>The framework's services for one start of a content, four of them the game's own.</summary>
public partial class BrannockContext(
    CorvaneEngineEventListener engineEventListener, Device device, ICorvanePlayerEventsService eventsService,
    PlayerPersistenceManager playerPersistenceManager, AttributeRules attributeRules, PendingSaves pendingSaves, ISettingsReader settings,
    TimeProvider clock, ServerTime serverTime, ContentIdentity identity, LocalSaves saves, GameOptions options)
    : Context(engineEventListener, device.Folder, SAVE_FOLDER_NAME)
{
    private SaveGameListener? m_saveGameListener;
    private CorvanePlotPointDataProvider? m_plotPointDataProvider;
    private PPManager? m_plotPointManager;

    /// <summary>The town is there: the backend gets its copy from now on, and at a pause all that it lacks.</summary>
    public void StartSending()
    {
        if (m_saveGameListener is not { } listener) return;
        listener.IsSending = true;
        // In the next frame, since some records change only on hearing of the pause, a regatta's forecast among them. At the end of the
        // program there is none, and the last send takes it
        engineEventListener.OnApplicationPaused += isPaused =>
        {
            if (isPaused) listener.Send();
        };
    }

    /// <summary>Ends all writing and sending for good; call it before the save is wiped or moved.</summary>
    public void StopSaving()
    {
        m_saveGameListener?.Close();
        saves.Deleted -= OnRecordDeleted;
        (_serializer as BrannockJsonSerializer)?.Close();
    }

    /// <summary>The same for a start that has failed, as a kill would do it.</summary>
    public void AbandonSaving()
    {
        (_serializer as BrannockJsonSerializer)?.Abandon();
        StopSaving();
    }

    /// <summary>Writes the save at the end of the scene. Nothing is sent: nobody would hear the answer.</summary>
    public void SaveForTheLastTime()
    {
        if (m_saveGameListener is not { } listener) return;
        listener.IsSending = false;
        if (engineEventListener.IsGameInitialized) (_savedDataManager as BrannockSavedDataManager)?.TrySerializeSaveData();
        StopSaving();
    }

    protected override void CreateServices()
    {
        _eventPools = new EventPools();
        _eventManager = new EventManager(_eventPools);
        _serializer = new BrannockJsonSerializer(saves.Files, _eventManager, serverTime) { KeepsStep = options.IsHeadless };
        m_saveGameListener = new SaveGameListener(
            _eventManager, _serializer, playerPersistenceManager, attributeRules, pendingSaves, settings, clock)
        {
            Flush = () => (_savedDataManager as BrannockSavedDataManager)?.SerializeSaveData(),
        };
        _timerService = new CorvaneTimerService(engineEventListener, serverTime);
        saves.Deleted += OnRecordDeleted;
        var savedDataManager = new BrannockSavedDataManager(dependencyContainer, eventsService, identity);
        _savedDataManager = savedDataManager;
        _offlineActivityTracker = new CorvaneOfflineActivityTracker(
            _eventManager, (TimerService)_timerService, engineEventListener, serverTime);
        if (BuildInfo.IsDevelopment) _logger = new FrameworkLogger();
        base.CreateServices();
        m_plotPointDataProvider = new CorvanePlotPointDataProvider(_eventManager, eventsService.PlotPointsPath);
        m_plotPointManager = new PPManager(dependencyContainer, savedDataManager.GetSavedIdInEdition);
    }

    protected override void BindServices()
    {
        base.BindServices();
        dependencyContainer.Bind<IPlotPointDataProvider>(m_plotPointDataProvider!);
        dependencyContainer.Bind<IPlotPointManager>(m_plotPointManager!);
        dependencyContainer.Bind(m_saveGameListener!);
        // The content brings these two
        dependencyContainer.Bind<ICoolKidsListManager>(null!);
        dependencyContainer.Bind<INodeManager>(null!);
    }

    protected override void BindEvents()
    {
        base.BindEvents();
        // The game replaces some of the framework's events on purpose, which the framework would warn of
        TivraLog.RegisterLogger(new ExceptionLogger());
        Features.AddEvents(_eventPools, dependencyContainer);
        TivraLog.RegisterLogger(_logger);
    }

    protected override void LoadServices()
    {
        base.LoadServices();
        m_plotPointManager!.Load();
    }

    protected override void CleanupServices()
    {
        m_plotPointManager!.Cleanup();
        base.CleanupServices();
    }

    private void OnRecordDeleted(string savedId) => _serializer.Delete(savedId);
}
