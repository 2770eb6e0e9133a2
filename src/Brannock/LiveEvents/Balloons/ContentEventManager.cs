using System.Diagnostics.CodeAnalysis;
using Brannock.App;
using Brannock.Progression;
using Brannock.Story;
using Skelmir.Models.Entities;
using Tivra;

namespace Brannock.LiveEvents;

/// <summary>
/// Keeps the balloons of live events. In the main game it follows the calendar and starts the starter event; inside an
/// event it shows the way back.
/// </summary>
public sealed class ContentEventManager : Component, IGameScenePart
{
    private const string TOTAL_EVENTS_KEY = "total_events_available", EVENT_ENTER_MAIN_GAME_KEY = "button.back_main_to_game";
    private const string STARTER_EVENT_UNLOCKED_KEY = "starter_event_enabled", STARTER_EVENT_TUTORIAL = "starter_event_tutorial_enabled";
    private const float STARTER_EVENT_HOURS = 8;
    /// <summary>Later than every foretold milestone, and earlier than those that will never be reached.</summary>
    private const long FORCED_END = long.MaxValue - 1;

    private Node m_balloonContainerTransform = null!;
    private EventBalloonData m_eventBalloonPrefab = null!;
    /// <summary>Makes room for the milestone panel.</summary>
    private float m_dropInEvents = 0;

    [Inject] private IContent m_content = null!;
    [Inject] private IEventManager m_eventManager = null!;
    [Inject] private SignalBus m_signalBus = null!;
    [Inject] private ISettingsReader m_settingsReader = null!;
    [Inject] private IPreferences m_preferences = null!;
    [Inject] private StartOverrides m_overrides = null!;
    [Inject] private ICorvanePlayerEventsService m_eventsService = null!;
    [Inject] private IEventContentService m_eventContentService = null!;
    [Inject] private CalendarPoller m_poller = null!;
    [Inject] private EventContentLoader m_contentLoader = null!;
    [Inject] private TutorialRunner m_tutorialRunner = null!;
    [Inject] private Instantiator m_instantiator = null!;

    private readonly Stack<EventBalloonData> m_balloonPool = [];
    private readonly List<EventBalloonData> m_balloonCollection = [];
    private bool m_isFeatureUnlocked;

    public IReadOnlyList<EventBalloonData> Balloons => m_balloonCollection;

    public void RefreshTimerToCheckServer() => m_poller.RestartCountdown();

    public void SetBalloonContainerActive(bool isActive) => m_balloonContainerTransform.SetActive(isActive);

    public bool TryGetBalloonByEventId(int? edition, [NotNullWhen(true)] out EventBalloonData? balloon) =>
        (balloon = edition is null or -1 ? null : m_balloonCollection.Find(b => b.EventId == edition)) is not null;

    /// <summary>
    /// Shows what is playable now, first what the player is at: no other edition of that event can be entered before it is collected.
    /// Call it after changing the calendar; it does nothing where events are not on.
    /// </summary>
    public void UpdateBalloonList()
    {
        if (!m_isFeatureUnlocked) return;
        m_eventsService.RefreshPlayableEvents();
        FinishMissedStarterEvent();
        m_contentLoader.LoadContentEvents(m_eventsService.PlayableEvents);

        foreach (var balloon in m_balloonCollection.AsEnumerable().Reverse().ToArray()) Free(balloon);
        var isStarterRunning = m_preferences.HasStarterEventHappening();
        var editions = m_eventsService.PlayableEvents.TakeWhile(edition => !isStarterRunning || LocalEditions.IsLocal(edition))
            .Where(IsInGame).OrderByDescending(edition => m_eventsService.PlayerEventEditions.Contains(edition.Id));
        foreach (var edition in editions.Take(m_settingsReader.Get(TOTAL_EVENTS_KEY, 1))) Take().SetupData(edition);
    }

    /// <summary>For testers: ends the debug event and the starter event now.</summary>
    public void CompleteLocalEvents()
    {
        if (TryGetBalloonByEventId(LocalEditions.DEBUG_EVENT_ID, out var debug))
        {
            ForceComplete(debug.Event!);
            m_preferences.SetFloat(EventPreferences.DEBUG_EVENT_DURATION_KEY, 0);
        }
        if (TryGetBalloonByEventId(LocalEditions.STARTER_EVENT_ID, out var starter))
        {
            ForceComplete(starter.Event!);
            m_preferences.SetFloat(StarterEventPreferences.STARTER_EVENT_DURATION_KEY, 0);
        }
    }

    void IGameScenePart.Build(GameRoots roots) => roots.Hud.AddChild(Node);

    protected override void Awake()
    {
        if (!m_content.IsMainGame())
        {
            Node.Rect!.Position -= new Vector2(0, m_dropInEvents);
            Take().SetupWayBack(m_eventsService.GetCurrentEventEdition(m_content.staticDataId), EVENT_ENTER_MAIN_GAME_KEY);
            return;
        }
        m_isFeatureUnlocked = m_content.currentStageIndex + 1 >= m_settingsReader.GetMinStageToShowEvent();
        if (!m_isFeatureUnlocked) return;
        UntilDestroyed(m_signalBus.Listen<OnClaimRewardsEventSignal>(OnClaimRewardsEvent));
        UntilDestroyed(m_eventManager.Listen<CorvaneNewStagePlayerEvent>(_ => OnNewStagePlayerEvent()));
        m_poller.Updated += UpdateBalloonList;
        m_poller.RestartCountdown();
        UpdateBalloonList();
        EnqueueStarterTutorial();
    }

    protected override void Update()
    {
        if (!m_isFeatureUnlocked) return;
        foreach (var balloon in m_balloonCollection) balloon.RefreshData();
        m_poller.Tick();
    }

    private void OnClaimRewardsEvent(OnClaimRewardsEventSignal claimed)
    {
        UpdateBalloonList();
        m_poller.Poll();
    }

    private void OnNewStagePlayerEvent()
    {
        var isFirstEventStage = m_content.currentStageIndex + 1 == m_settingsReader.GetMinStageToShowEvent();
        var isEnabled = m_settingsReader.Get(STARTER_EVENT_UNLOCKED_KEY, true) && !m_overrides.IsQuiet;
        if (!isFirstEventStage || !isEnabled || m_preferences.Has(StarterEventPreferences.STARTER_EVENT_STATE_KEY)) return;
        var duration = m_preferences.GetOverrideStarterEventDuration()
            ? m_preferences.GetOverridedEventDuration()
            : m_settingsReader.Get(StarterEventPreferences.STARTER_EVENT_DURATION_KEY, STARTER_EVENT_HOURS);
        m_eventsService.StartStarterEvent(m_settingsReader.GetStarterEventContentId(), duration);
        UpdateBalloonList();
        EnqueueStarterTutorial();
    }

    private void EnqueueStarterTutorial()
    {
        if (!m_preferences.HasStarterEventHappening() || !m_settingsReader.Get(STARTER_EVENT_TUTORIAL, false)) return;
        var tutorial = m_instantiator.Create<StarterEventTutorial>();
        if (!tutorial.IsTaught) m_tutorialRunner.Enqueue(tutorial);
    }

    /// <summary>Nobody collects a starter event that has ended unvisited, and it would hold back all other editions for ever.</summary>
    private void FinishMissedStarterEvent()
    {
        if (m_eventsService.GetEventByEdition(LocalEditions.STARTER_EVENT_ID) is not { } starter) return;
        var isOver = m_eventsService.GetState(starter) == EventState.IsOver;
        if (isOver && !m_eventsService.PlayerEventEditions.Contains(starter.Id)) m_preferences.FinishStarterEvent();
    }

    /// <summary>A new version of the game may have dropped an event. One that is over then has nothing left to pay.</summary>
    private bool IsInGame(Event edition) => m_eventsService.GetState(edition) != EventState.IsOver
        || m_eventContentService.GetEventSettings(edition.Content ?? "") is not null;

    private void ForceComplete(Event edition)
    {
        edition.Duration = 0;
        // The settings belong to the joined edition of the content, which may be another one
        if (m_eventsService.PlayerEventEditions.Contains(edition.Id))
            m_eventContentService.GetEventSettings(edition.Content ?? "")?.EndEvent(FORCED_END);
    }

    private EventBalloonData Take()
    {
        var balloon = m_balloonPool.TryPop(out var hidden) ? hidden : m_eventBalloonPrefab.CloneInto(m_balloonContainerTransform);
        m_balloonCollection.Add(balloon);
        balloon.Node.SetAsLast();
        balloon.Node.SetActive(true);
        return balloon;
    }

    private void Free(EventBalloonData balloon)
    {
        balloon.Node.SetActive(false);
        m_balloonCollection.Remove(balloon);
        m_balloonPool.Push(balloon);
    }
}
