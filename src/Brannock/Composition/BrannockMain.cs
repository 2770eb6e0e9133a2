using Brannock.Analytics;
using Brannock.App;
using Brannock.Content;
using Brannock.Files;
using Brannock.LiveEvents;
using Brannock.Progression;
using Brannock.Saves;
using Brannock.Story;
using Brannock.Ui;
using Tivra;

namespace Brannock.Composition;

/// <summary>
/// Starts one content: its data, its entities, then the scene of the town. Another content gets another of these; a
/// start that fails leads back to the loading screen.
/// </summary>
public partial class BrannockMain(BrannockContext brannockContext, CorvaneEngineEventListener engineEventListener)
    : Main(brannockContext, []), IRunningContent
{
    private const int LONGEST_MESSAGE = 500;
    private const string START_ACTION_EVENT_NAME = "Start", END_ACTION_EVENT_NAME = "End";

    [Inject] private ICacheManager m_cacheManager = null!;
    [Inject] private IAnalyticsManager m_analyticsManager = null!;
    [Inject] private ITutorialManager m_tutorialManager = null!;
    [Inject] private ICorvanePlayerEventsService m_corvanePlayerEventsService = null!;
    [Inject] private PlayerPersistenceManager m_playerPersistenceManager = null!;
    [Inject] private LocalSaves m_saves = null!;
    [Inject] private IAssetBundleManager m_assetBundleManager = null!;
    [Inject] private PackageRenewal m_packageRenewal = null!;
    [Inject] private ISettingsReader m_settingsReader = null!;
    [Inject] private IPreferences m_preferences = null!;
    [Inject] private LoadingScreen m_loadingScreen = null!;
    [Inject] private ContentIdentity m_identity = null!;
    [Inject] private StartOverrides m_overrides = null!;
    [Inject] private Loop m_loop = null!;

    private readonly OfflineProgressInfo m_offlineProgressInfo = new();
    private readonly LeaderboardOfflineScoreTracker m_leaderboardOfflineScoreTracker = new();
    private PrefsManager m_prefsManager = null!;
    private bool m_isBound, m_isDataIncomplete, m_hasFailed;

    public IDependencyContainer DependencyContainer => dependencyContainer;
    public DateTime? EndDate =>
        _content.IsMainGame() ? null : m_corvanePlayerEventsService.GetCurrentEventEdition(_content!.staticDataId)?.GetEndDate();

    /// <summary>All over from the loading screen, with fresh packages of art where some are missing.</summary>
    public void Reload()
    {
        if (m_assetBundleManager.GetMissingAssetBundleNames().Length > 0) m_packageRenewal.Request();
        m_loadingScreen.ShowScreenAndLoadScene(LoadingScreenStates.Initial, SceneNames.LOADING);
    }

    public void StopSaving() => brannockContext.StopSaving();

    protected override string ContentToLoad => m_identity.ContentToLoad;

    public override void Start()
    {
        m_loop.Faulted += OnFault;
        m_loop.Scenes.Failed += OnSceneFailed;
        try
        {
            base.Start();
        }
        catch (Exception exception)
        {
            GiveUp(exception);
        }
    }

    protected override void Init()
    {
        Report("Init", START_ACTION_EVENT_NAME);
        base.Init();
        m_isBound = true;
        Report("Init", END_ACTION_EVENT_NAME);
        m_prefsManager = new PrefsManager(dependencyContainer.Resolve<ISerializer>(), dependencyContainer);
        m_corvanePlayerEventsService.SetPlayerEvents(m_prefsManager);
        dependencyContainer.Bind(m_cacheManager);
        eventManager.Subscribe<OfflineProgressEvent>(OnOfflineProgress);
        eventManager.Subscribe<StageInitializedEvent>(OnStageInitializedEvent);
        eventManager.Subscribe<StageSelectedEvent>(LoadTutorial);
        eventManager.Subscribe<EventEndedEvent>(OnEventEndedEvent);
    }

    public override void StartGame(string contentId)
    {
        m_identity.Begin(contentId, m_settingsReader.GetExperimentVariant());
        _contentId = contentId;
        if (_content is not null)
        {
            CleanupUI();
            ClearContent();
        }
        LoadData();
        InitializeUI();
        SetupContent();
        LoadContent();
        LoadStage();
    }

    protected override void Terminate()
    {
        StopWatching();
        if (!m_isBound) return;
        eventManager.Unsubscribe<OfflineProgressEvent>(OnOfflineProgress);
        eventManager.Unsubscribe<StageInitializedEvent>(OnStageInitializedEvent);
        eventManager.Unsubscribe<EventEndedEvent>(OnEventEndedEvent);
        brannockContext.SaveForTheLastTime();
        base.Terminate();
    }

    /// <summary>Does nothing: the next stage begins with a new scene.</summary>
    protected override void OnAdvanceStage(AdvanceStagePlayerEvent playerEvent) { }

    private void OnOfflineProgress(OfflineProgressEvent offlineProgress) =>
        m_offlineProgressInfo.SetOfflineProgressEvent(offlineProgress, eventManager);

    private void OnStageInitializedEvent(StageInitializedEvent initialized)
    {
        var (stage, wasNew) = (initialized.stage, initialized.wasNew);
        WaitUntilGameSceneIsLoaded(() => OnCorvaneStageIntitializedEvent(stage, wasNew));
    }

    private void OnCorvaneStageIntitializedEvent(IStage stage, bool wasNew)
    {
        if (wasNew) eventManager.Raise<CorvaneNewStagePlayerEvent>();
        var notice = eventManager.Get<CorvaneStageInitializedEvent>();
        (notice.stage, notice.wasNew) = (stage, wasNew);
        eventManager.Dispatch(notice);
    }

    private void LoadTutorial(StageSelectedEvent selected)
    {
        m_tutorialManager.Init(dependencyContainer);
        loaderService.LoadAllEntitiesOfType<ITutorial, ITutorialData>();
        m_tutorialManager.CheckActiveTutorial();
    }

    private void OnEventEndedEvent(EventEndedEvent ended)
    {
        var contentId = ended.eventContentId;
        WaitUntilGameSceneIsLoaded(() =>
        {
            var notice = eventManager.Get<CorvaneEventEndedEvent>();
            notice.eventContentId = contentId;
            eventManager.Dispatch(notice);
        });
    }

    private static void WaitUntilGameSceneIsLoaded(Action callback) =>
        Coroutiner.WaitUntil(static () => Loop.Current.Scenes.CurrentName == SceneNames.GAME, callback);

    /// <summary>
    /// The town's objects and its first frames may ask for a file that can't be read or is damaged: without it the town would lack a part.
    /// Any other fault costs only what it strikes, and would be there again after another try.
    /// </summary>
    private void OnFault(Exception cause)
    {
        if (IsReadError(cause) || ProgramFiles.FindDamaged() is not null) GiveUp(cause);
    }

    private void OnSceneFailed(string scene, Exception cause) => GiveUp(cause);

    private void StopWatching()
    {
        m_loop.Faulted -= OnFault;
        m_loop.Scenes.Failed -= OnSceneFailed;
    }

    /// <summary>
    /// Whatever goes wrong until the town stands ends here. A save with which the main game can't start must not stand in the
    /// way for ever. A faulty download says nothing against it, neither does a file that can't be read, nor an event, which is left.
    /// </summary>
    private void GiveUp(Exception exception)
    {
        if (m_hasFailed) return;
        m_hasFailed = true;
        StopWatching();
        Log.Error($"The content \"{ContentToLoad}\" could not be started", exception);
        try
        {
            m_analyticsManager.SendCaughtError(exception.Message.Truncate(LONGEST_MESSAGE) ?? "", "BrannockMain.StartGame");
            brannockContext.AbandonSaving();
            m_saves.IsOfNewerGame = exception is NewerSaveException;
            if (m_identity.IsEvent) m_identity.ContentToLoad = ContentIdentity.MAIN_GAME_CONTENT_ID;
            else TryOnSave(() => m_saves.OnStartFailed(mayBeTheCause: !m_isDataIncomplete && !IsReadError(exception) && ProgramFiles.FindDamaged() is null));
            m_playerPersistenceManager.IncrementLoadingAttempts();
            m_loadingScreen.ShowScreenAndLoadScene(LoadingScreenStates.Initial, SceneNames.LOADING);
        }
        catch (Exception worse)
        {
            // There may be no loading screen either
            m_loop.Use<ProgramState>().Fail(worse);
        }
    }

    /// <summary>Containers and tasks wrap what went wrong.</summary>
    private static bool IsReadError(Exception? exception) => exception switch
    {
        null => false,
        IOException or UnauthorizedAccessException => true,
        AggregateException several => several.InnerExceptions.Any(IsReadError),
        _ => IsReadError(exception.InnerException),
    };

    private static void TryOnSave(Action change)
    {
        try
        {
            change();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error("The save stays where it is", e);
        }
    }

    private void Report(string operation, string action)
    {
        Log.Info($"[BrannockMain] {operation} {action}");
        m_analyticsManager.SendMainInitializingEvent(operation, action, m_identity.ContentToLoad);
    }
}

/// <summary>Another version of the game has more chapters.</summary>
public sealed class NewerSaveException(string stage) : Exception($"The save is in \"{stage}\", which this version of the game lacks");
