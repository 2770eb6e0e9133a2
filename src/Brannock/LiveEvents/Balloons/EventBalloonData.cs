/*
 * Drives one balloon button, either for an event edition or, in state None, for the way back.
 * SetupData derives the state from server time and rebuilds the whole look. RefreshData, which
 * ContentEventManager calls on each of its updates, repeats that setup only when the state has
 * changed and otherwise renews just the timer. A click leaves, reloads or opens the event,
 * depending on the same state. Balloons are pooled, so each setup must overwrite what the previous
 * edition left behind.
 */
using Brannock.App;
using Brannock.Cards;
using Brannock.Content;
using Brannock.Currencies;
using Brannock.Ui;
using Skelmir.Models.Entities;
using Skelmir.SDK;
using Tivra;

namespace Brannock.LiveEvents;

/// <summary>The button of one edition in the main game, which follows its state by the clock; inside an event, the way back.</summary>
public sealed class EventBalloonData : Component
{
    private const string WAIT_KEY = "button.await_event", ENTER_KEY = "word.event", COLLECT_KEY = "event_hud.collect_rewards";
    private const string LEAVE_KEY = "screen.generic_event.load_main_game";
    private const int TIME_PARTS = 2;

    private Button m_button = null!;
    private Label m_balloonTitle = null!;
    private Node m_balloonTimeContainer = null!;
    private Label m_balloonTime = null!;
    private CardView m_cardView = null!;
    private Picture m_icon = null!;
    /// <summary>One picture for each <see cref="EventState"/>, in its order.</summary>
    private List<Node> m_faces = [];

    [Inject] private I18NBrannock m_i18N = null!;
    [Inject] private AssetService m_assetService = null!;
    [Inject] private CurrencyService m_currencyService = null!;
    [Inject] private IEventContentService m_eventContentService = null!;
    [Inject] private IStaticDataManager m_staticDataManager = null!;
    [Inject] private ServerTime m_serverTime = null!;
    [Inject] private ScreenManager m_screenManager = null!;
    [Inject] private IAssetBundleManager m_assetBundleManager = null!;
    [Inject] private IRunningContent m_runningContent = null!;
    [Inject] private EventScreenOpener m_opener = null!;
    [Inject] private EventTravel m_travel = null!;

    /// <summary>
    /// The seconds last written to a label. InnerSetup puts it back to -1 so that a reused balloon
    /// writes its time afresh.
    /// </summary>
    private long m_shownSeconds;

    public Event? Event { get; private set; }
    public int EventId => Event?.Id ?? -1;
    public EventState EventState { get; private set; }
    public Button Button => m_button;

    /// <summary>
    /// InnerSetup has to come first, because it hides the card and the icon that ShowTopPrize may
    /// show again. A waiting edition gets its title from UpdateTimer, as that title contains the
    /// time left.
    /// </summary>
    public void SetupData(Event edition)
    {
        var state = EventCollection.GetState(edition, m_serverTime.CurrentServerTime);
        InnerSetup(edition, state);
        if (state == EventState.IsOver) m_balloonTitle.Text = m_i18N.Get(COLLECT_KEY);
        if (state == EventState.IsHappening)
        {
            m_balloonTitle.Text = m_i18N.Get(ENTER_KEY);
            ShowTopPrize(edition.Content ?? "");
        }
        UpdateTimer(m_serverTime.CurrentServerTime);
    }

    /// <summary>
    /// State None makes RefreshData return at once, so the title stays and a null edition never
    /// reaches the timer.
    /// </summary>
    public void SetupWayBack(Event? edition, string titleKey)
    {
        InnerSetup(edition, EventState.None);
        m_balloonTitle.Text = m_i18N.Get(titleKey);
    }

    public void RefreshData()
    {
        if (EventState == EventState.None) return;
        var now = m_serverTime.CurrentServerTime;
        // When a waiting edition starts, for example, the states differ and the full setup brings
        // in the new face, title and prize.
        if (EventCollection.GetState(Event!, now) != EventState) SetupData(Event!);
        else UpdateTimer(now);
    }

    /// <summary>
    /// The handler reads Event and EventState at the click, so a pooled balloon needs no new
    /// listener for its next edition.
    /// </summary>
    protected override void Awake() => m_button.AddListener(OnClickButton);

    private void InnerSetup(Event? edition, EventState state)
    {
        (Event, EventState, m_shownSeconds) = (edition, state, -1);
        foreach (var (index, face) in m_faces.Index()) face.SetActive(index == (int)state);
        m_balloonTimeContainer.SetActive(state == EventState.IsHappening);
        m_cardView.Node.SetActive(false);
        m_icon.Node.SetActive(false);
    }

    /// <summary>The prize of the last milestone; without one, the event's idle currency.</summary>
    private void ShowTopPrize(string contentId)
    {
        // Unknown settings or an empty milestone list both end as a null id, and the idle currency
        // below is shown instead.
        var rewardId = m_eventContentService.GetEventSettings(contentId)?.eventSettingsData.milestoneRewards.LastOrDefault()?.rewardId;
        if (m_staticDataManager.FindPrize(rewardId) is { } prize && m_currencyService.GetCurrency(prize.currencyId) is { } currency)
        {
            m_cardView.Node.SetActive(true);
            m_cardView.SetData(PrizeCards.Of(currency, prize.amount));
            return;
        }
        // The event's own idle currency is preferred; the general one stands in where the event
        // has none.
        var idle = m_currencyService.GetEventCurrency(contentId, TivraExtensions.IDLE_CURRENCY_ID) ?? m_currencyService.IdleCurrency!;
        m_icon.Sprite = m_assetService.GetCurrencySprite(idle.currencyData);
        m_icon.Node.SetActive(true);
    }

    private void UpdateTimer(DateTime now)
    {
        var left = Event!.GetMillisecondsLeft(now);
        var seconds = ((double)left).ToShownSeconds();
        // If 90 seconds are shown and the next update also yields 90, nothing is rewritten. An
        // edition that is over keeps its collect title.
        if (EventState == EventState.IsOver || seconds == m_shownSeconds) return;
        m_shownSeconds = seconds;
        var text = ((double)left).ToDisplayableDateTimeRelevantParts(TIME_PARTS);
        // The time container is visible only while the event is happening, so a waiting edition
        // shows its time in the title.
        if (EventState == EventState.IsWaiting) m_balloonTitle.Text = m_i18N.Get(WAIT_KEY, text);
        else m_balloonTime.Text = text;
    }

    private void OnClickButton()
    {
        // None is tested first because Event may be null there. An edition that is over skips the
        // bundle check, so missing bundles do not keep the player from opening it.
        if (EventState == EventState.None)
            m_screenManager.Ask(new(m_travel.Leave, static () => { }, $"{LEAVE_KEY}.title", $"{LEAVE_KEY}.description"));
        else if (EventState != EventState.IsOver && m_assetBundleManager.GetMissingAssetBundleNames().Length > 0)
            m_runningContent.Reload();
        else
            m_opener.Open(Event!, OnError);
    }

    /// <summary>Only logs and refreshes: the event's screen has shown the error.</summary>
    private void OnError(SkelmirError error)
    {
        Log.Info($"[RequestEvent]: Error: {error.Summary}");
        SetupData(Event!);
    }
}
