/*
 * Works out the prizes, texts and button actions that the screen draws for one edition.
 * SetupDefaultPanel must run first, since it sets the edition and the settings that the rest
 * reads, and then calls Refresh. Refresh copies the live EventState into ShownState, and the panel
 * follows that copy, so it stays consistent until the screen sees the two differ and refreshes
 * again. The callbacks chosen there lead to entering, collecting, leaving or closing, and failures
 * of entering and collecting meet in OnUpdatePlayerError.
 */
using Brannock.Analytics;
using Brannock.App;
using Brannock.Cards;
using Brannock.Content;
using Brannock.Currencies;
using Brannock.Ui;
using Skelmir.Models.Entities;
using Skelmir.SDK;
using Tivra;

namespace Brannock.LiveEvents;

/// <summary>Decides what the screen of an edition shows in each state, and what its buttons do. One for each opening.</summary>
public sealed partial class EventRewardScreenController : IScreenController
{
    private const string BUTTON_GOT_IT_KEY = "button.got_it", BUTTON_COLLECT = "button.collect";
    private const string GENERIC_EVENT_TITLE_KEY = "screen.generic.event_button_title";
    private const string GENERIC_EVENT_DESC_KEY = "screen.generic.event_button_description";

    [Inject] private IContent m_content = null!;
    [Inject] private ScreenManager m_screenManager = null!;
    [Inject] private Wallet m_wallet = null!;
    [Inject] private IPrefsManager m_prefsManager = null!;
    [Inject] private ILoaderService m_loaderService = null!;
    [Inject] private IStaticDataManager m_staticDataManager = null!;
    [Inject] private ISettingsReader m_settingsReader = null!;
    [Inject] private IAnalyticsManager m_analyticsManager = null!;
    [Inject] private ICorvanePlayerEventsService m_eventsService = null!;
    [Inject] private LeaderboardManager m_leaderboardManager = null!;
    [Inject] private ContentEventManager m_contentEventManager = null!;
    [Inject] private EventTravel m_travel = null!;
    [Inject] private SkelmirSDK m_skelmir = null!;
    [Inject] private ServerTime m_serverTime = null!;
    [Inject] private I18NBrannock m_i18N = null!;
    [Inject] private SignalBus m_signalBus = null!;

    private Action<SkelmirError>? m_errorCallback;
    /// <summary>
    /// Has the same order and length as MilestoneRewards. The milestone numbers passed between the
    /// methods and the screen are indexes into both.
    /// </summary>
    private string[] m_milestoneIds = [];

    public Event Event { get; private set; } = null!;
    public IEventSettings EventSettings { get; private set; } = null!;
    /// <summary>The state that the panel was last made for.</summary>
    public EventState ShownState { get; private set; }
    /// <summary>The prize of each milestone; null where it is of another kind.</summary>
    public CurrencyAmount?[] MilestoneRewards { get; private set; } = [];
    /// <summary>The leaderboard's prizes for the first place.</summary>
    public CurrencyAmount[] LeaderboardRewards { get; private set; } = [];
    /// <summary>Null hides the button.</summary>
    public Action? ConfirmCallback { get; private set; }
    /// <inheritdoc cref="ConfirmCallback"/>
    public Action? GenericCallback { get; private set; }
    public string GenericButtonTextKey { get; private set; } = BUTTON_GOT_IT_KEY;

    /// <summary>
    /// Asked anew at each read, unlike ShownState; the screen compares the two in every frame.
    /// </summary>
    public EventState EventState => m_eventsService.GetState(Event);
    public string Title => m_i18N.Get($"event.name.{ContentId}");
    public string Description => ShowAllRewards ? m_i18N.Get($"event.description.{ContentId}") : "";
    public bool ShowAllRewards => ShownState != EventState.IsOver;
    public bool IsInMainGame => m_content.IsMainGame();
    /// <summary>
    /// Compares editions, not contents: an earlier edition of the same event that is still
    /// uncollected does not count. Without a current edition the left side is null and the answer
    /// is false.
    /// </summary>
    public bool IsJoined => m_eventsService.GetCurrentEventEdition(ContentId)?.Id == Event.Id;
    public bool ShouldShowLeaderboardResults => !ShowAllRewards && IsJoined && Event.EventEditionHasLeaderboard();

    public bool ShowLeaderboardRewardsInfo =>
        ShowAllRewards && !IsInMainGame && m_leaderboardManager.IsLeaderboardRewardsEnabled && Event.EventEditionHasLeaderboard();

    public string DurationRemainingTextKey => ShownState switch
    {
        EventState.IsWaiting => "button.await_event",
        EventState.IsHappening => "screen.event_rewards.duration",
        _ => "screen.event_rewards.event_ended",
    };

    private string ContentId => Event.Content ?? "";

    /// <summary>False once the town is gone; an answer of the backend may come later.</summary>
    private bool IsInTown => m_contentEventManager.IsAlive;

    /// <summary>Else the player has closed the screen before the answer came.</summary>
    private bool IsShown => m_screenManager.GetScreen<EventRewardScreen>() is { IsShown: true, IsHiding: false } screen && screen.Controller == this;

    /// <param name="errorCallback">Called when the player has confirmed the dialog of a failed request.</param>
    public void SetupDefaultPanel(Event edition, IEventSettings settings, Action<SkelmirError>? errorCallback)
    {
        (Event, EventSettings, m_errorCallback) = (edition, settings, errorCallback);
        // The milestones of the settings come first, in their order, followed by earned ones that
        // the settings no longer list, without duplicates. With a, b, c in the settings and b, d
        // earned, the result is a, b, c, d, so the prize of d can still be shown and paid.
        m_milestoneIds =
            [.. settings.eventSettingsData.milestoneRewards.Select(static pair => pair.milestoneId).Union(settings.GetEarnedMilestones())];
        MilestoneRewards = Array.ConvertAll(m_milestoneIds, FindPrize);
        LeaderboardRewards = GetPrizes(m_leaderboardManager.GetLeaderboardRewardsAtPosition(edition, 1));
        Refresh();
    }

    /// <summary>For the info button inside the event.</summary>
    public void SetupInformationPanel(Event edition, IEventSettings settings) => SetupDefaultPanel(edition, settings, null);

    /// <summary>
    /// Called at setup and again by the screen when the state has changed. A saved final place is
    /// dropped while the edition is not over, because the next end would otherwise reuse it instead
    /// of the new scores.
    /// </summary>
    public void Refresh()
    {
        ShownState = EventState;
        // Entering is offered only from the main game while the edition runs. Exactly one of the
        // two callbacks is then set.
        var canEnter = ShownState == EventState.IsHappening && IsInMainGame;
        ConfirmCallback = canEnter ? OnConfirmButtonClick : null;
        (GenericButtonTextKey, GenericCallback) = (BUTTON_GOT_IT_KEY, canEnter ? null : HideScreen);
        // Has to follow the defaults above, because it replaces the generic button's text and
        // action. It also starts a request for the scores if the edition has a leaderboard.
        if (ShownState == EventState.IsOver) SetupEnding();
        // The backend may have put the end off
        else if (m_prefsManager.Has(FinalPlaceKey)) m_prefsManager.Delete(FinalPlaceKey);
    }

    public long GetDurationRemaining() => Event.GetMillisecondsLeft(m_serverTime.CurrentServerTime);

    /// <summary>Whether the prize of that milestone is in colour; after the end, whether it is paid.</summary>
    public bool IsReached(int milestone)
    {
        // A player who never joined has reached nothing here, whatever the settings have saved.
        if (ShownState == EventState.IsOver) return IsJoined && EventSettings.GetEarnedMilestones().Contains(m_milestoneIds[milestone]);
        // In the main game each prize is in colour, as a preview. Inside the event a milestone
        // without completion info counts as not reached.
        return IsInMainGame || GetCompletionInfo(milestone) is { isReached: true };
    }

    /// <summary>
    /// The currency must be one that the loader knows, as its entity is used without a null check.
    /// </summary>
    public CardViewData GetCardViewData(string currencyId, double amount, bool isReached = true) =>
        PrizeCards.Of(m_loaderService.LoadEntity<ICurrency, ICurrencyData>(currencyId)!, amount, isReached);

    public void OnCheckNickNameFailure() => ShowErrorDialog(null);

    private MilestoneCompletionInfo? GetCompletionInfo(int milestone) =>
        EventSettings.GetMilestoneCompletionInfo(m_milestoneIds[milestone]);

    private CurrencyAmount? FindPrize(string milestoneId)
    {
        var pair = Array.Find(EventSettings.eventSettingsData.milestoneRewards, pair => pair.milestoneId == milestoneId);
        // A listed milestone whose reward is no currency prize gives null. One that the settings
        // no longer list has no pair and passes this test, so the rewards saved for it decide. Of
        // several rewards the first is taken; an empty list gives null.
        var isOfAnotherKind = pair is not null && m_staticDataManager.FindPrize(pair.rewardId) is null;
        return !isOfAnotherKind && EventSettings.GetRewards(milestoneId) is [var prize, ..] ? prize : null;
    }

    private CurrencyAmount[] GetPrizes(string[] rewardIds) =>
        [.. m_loaderService.LoadAllEntities<IReward, IRewardData>(rewardIds).Select(static reward => reward.GetPrizeAmount())];

    private void HideScreen()
    {
        // An answer may come when the screen is closed or already shows another controller; that
        // one must stay open.
        if (IsShown) m_screenManager.GetScreen<EventRewardScreen>().Hide();
    }

    private void OnUpdatePlayerError(SkelmirError error)
    {
        const string Method = "EventRewardScreenController.OnUpdatePlayerError";
        // Once the town is gone there is no screen to release. Otherwise both flags are cleared
        // first, which lets the player tap again.
        if (!IsInTown) return;
        (EnteringEvent, IsCollecting) = (false, false);
        // The dialog appears only over this controller's own open screen, and the caller's
        // callback waits for its confirmation. The error is reported and logged either way.
        if (IsShown) ShowErrorDialog(() => m_errorCallback?.Invoke(error));
        m_analyticsManager.SendCaughtError(error.Summary, Method);
        Log.Error($"[{Method}]: Error: {error.Summary}");
    }

    private void ShowErrorDialog(Action? onConfirm) => m_screenManager.Ask(
        new(onConfirm, null, GENERIC_EVENT_TITLE_KEY, GENERIC_EVENT_DESC_KEY));

    public sealed class Factory : Factory<EventRewardScreenController>;
}
