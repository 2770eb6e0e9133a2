/*
 * Connects the game's event bus and signal bus to the analytics senders for one town. The
 * constructor registers the handlers, which then run whenever something is raised, until the base
 * class is disposed. Simple cases are sent straight from a lambda; the others go to methods for
 * currencies, progress, purchases, offers, screens, videos and dialogs. The handlers share the
 * injected services and read them when called, so the content, stage and balances reported are
 * those of that moment.
 */
using Brannock.Accounts;
using Brannock.Analytics;
using Brannock.App;
using Brannock.Currencies;
using Brannock.LiveEvents;
using Brannock.Offers;
using Brannock.Progression;
using Brannock.Store;
using Brannock.Story;
using Brannock.Ui;
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Reports;

/// <summary>Turns what happens in the town into events for the four outside services.</summary>
public sealed partial class GameSceneAnalyticsListener : AnalyticsListener, IGameSceneAnalyticsListener
{
    private const string GAME_RESET_SCREEN = "GameResetScreen";

    [Inject] private IContent m_content = null!;
    [Inject] private IAnalyticsManager m_analyticsManager = null!;
    [Inject] private IFirebaseService m_firebase = null!;
    [Inject] private ICurrencyManager m_currencyManager = null!;
    [Inject] private IStaticDataManager m_staticDataManager = null!;
    [Inject] private IRewardManager m_rewardManager = null!;
    [Inject] private IEventContentService m_eventContentService = null!;
    [Inject] private WexmoorGameSceneAnalyticsListener m_wexmoorListener = null!;
    // The story's screen is made with the town, after the listeners
    [Inject] private Lazy<IPlotPointController> m_plotPointController = null!;
    [Inject] private IPrefsManager m_prefsManager = null!;
    [Inject] private IPreferences m_preferences = null!;
    [Inject] private ISettingsReader m_settingsReader = null!;
    [Inject] private ContentIdentity m_identity = null!;
    [Inject] private TimeProvider m_clock = null!;

    public GameSceneAnalyticsListener(IEventManager eventManager, SignalBus signalBus) : base(eventManager, signalBus)
    {
        // The injected fields are still null here, so these two methods may register handlers but
        // must not read a service; the handlers do that later, once an event arrives.
        ListenToEvents();
        ListenToSignals();
    }

    private string ContentId => m_content.contentData.id;
    /// <summary>
    /// Falls back to an empty text, so that reports can go out even while no stage is set.
    /// </summary>
    private string StageId => m_content.currentStageId ?? "";
    private string DeviceId => m_analyticsManager.Context.Device.Id;

    private void ListenToEvents()
    {
        OnEvent<MilestoneCompletedPlayerEvent>(e => OnMilestoneCompleted(e.eventContent.eventContentData.id, e.milestoneIndex));
        OnEvent<UpgradeCurrencyPlayerEvent>(OnUpgradeCurrencyPlayer);
        OnEvent<IncrementGeneratorUnitPlayerEvent>(OnGeneratorUnitTargetHit);
        OnEvent<CreateGoalPlayerEvent>(OnCreateGoalPlayer);
        OnEvent<ClaimGoalPlayerEvent>(OnClaimGoalPlayer);
        // The gacha reports for the store come from OnStoreItemGachaBought; this adds the
        // currencies that the trunk gave.
        OnEvent<GrantStoreGachaRewardPlayerEvent>(
            e => SendSourceEvent(AnalyticsItemType.Store, e.rewardResults, e.IsFirstTrunk ? "gacha_legendary" : "gacha_gold"));
        OnEvent<MakeExchangePlayerEvent>(OnMakeExchangePlayer);
        OnEvent<UpgradeNodePlayerEvent>(OnUpgradeNodeEvent);
        OnEvent<ResetAllNodesEvent>(OnResetNodesEvent);
        // The lambda puts off opening the Lazy until a progress event arrives; taking the value at
        // registration would ask for the story's controller too early.
        OnEvent<PlotPointSequenceProgressEvent>(_ => OnPlotPointSequenceProgress(m_plotPointController.Value));
        OnEvent<PlotPointSequenceEndedEvent>(OnPlotPointSequenceEnded);
        OnEvent<OpenTimerTrunkPlayerEvent>(OnOpenTimerTrunk);
        // Offline progress is taken as the sign that the player has come back, and so it sets the
        // date of the last login.
        OnEvent<OfflineProgressEvent>(_ => SetDateProperty(USER_PROPERTY_LAST_LOGIN_DATE));
        OnEvent<CorvaneStageInitializedEvent>(OnCorvaneStageInitializedEvent);
        OnEvent<CorvaneEventEndedEvent>(e => OnEventEnded(e.eventContentId));
        OnEvent<SpecialOfferStartedEvent>(OnSpecialOfferStartedEvent);
        OnEvent<ClaimSpecialOfferRewards>(OnClaimSpecialOfferRewards);
        OnEvent<AscensionCompletePlayerEvent>(OnAscendPlayerEvent);
    }

    private void ListenToSignals()
    {
        OnSignal<OnBossFightAnalyticsSignal>(
            s => m_analyticsManager.SendBossFightEvent(m_content, s.Step, s.TierComplete, s.AscensionPower, s.TotalTaps, s.Duration));
        // Lets other code report a gain or a spend without a handler of its own; this signal and
        // the next still go through SendCurrencyEvent, with its name check and balance.
        OnSignal<OnAnalyticsSourceSignal>(s => SendSourceEvent(s.ResourceCurrencyId, s.Amount, s.ItemType, s.ItemId));
        OnSignal<OnAnalyticsSinkSignal>(s => SendSinkEvent(s.ResourceCurrencyId, s.Amount, s.ItemType, s.ItemId));
        OnSignal<OnLoadingStartedSignal>(_ => m_analyticsManager.SendActionEvent(m_content, "LoadStart", ContentId));
        OnSignal<OnLoadingEndedSignal>(_ => OnLoadingEnded());
        OnSignal<OnScreenAfterShowSignal>(OnScreenAfterShowSignal);
        OnSignal<OnScreenAfterHideSignal>(OnScreenAfterHideSignal);
        OnSignal<OnIDFAResponse>(s => SendUIEvent(s.Allowed ? "accepted_idfa" : "rejected_idfa", "IDFAScreen"));
        OnSignal<OnGameResetConfirmSignal>(_ => SendUIEvent("game_reset_confirmed", GAME_RESET_SCREEN));
        OnSignal<OnGameResetFailureSignal>(_ => SendUIEvent("game_reset_progress_failure", GAME_RESET_SCREEN));
        OnSignal<OnStoreItemGachaBoughtSignal>(OnStoreItemGachaBought);
        OnSignal<OnTutorialStepSignal>(OnTutorialStepSignal);
        OnSignal<OnProductPurchaseSuccessSignal>(OnProductPurchaseSuccess);
        // Covers editions with a leaderboard. OnClaimEventRewards returns early when there is a
        // group id, so the end of an edition isn't reported twice; joining is split in the same
        // way with OnEnterEvent.
        OnSignal<OnLeaderboardFinishedSignal>(s => m_analyticsManager.SendEventInfoFinishedEvent(
            m_content, s.EventContentId, s.EventEdition, s.LeaderboardGroupGuid, s.PlayerPosition, s.MilestoneComplete));
        OnSignal<OnLeaderboardJoinedSignal>(
            s => m_analyticsManager.SendEventInfoJoinedEvent(m_content, s.EventContentId, s.EventEdition, s.LeaderboardGroupGuid));
        OnSignal<OnEnterEventSignal>(OnEnterEvent);
        OnSignal<OnClaimRewardsEventSignal>(OnClaimEventRewards);
        OnSignal<RewardVideoOpenedSignal>(s => SendUIEvent("ad_start", s.PlacementId));
        OnSignal<RewardVideoSuccessSignal>(s => OnVideoEnded("ad_complete", s.PlacementId, s.HasWatchedSpecificAdAmount));
        OnSignal<RewardVideoSkipSignal>(s => OnVideoEnded("ad_skipped", s.PlacementId, s.HasWatchedSpecificAdAmount));
        // A failed video can't have reached the watched amount, so false keeps the custom ad event
        // from being sent.
        OnSignal<RewardVideoFailedSignal>(s => OnVideoEnded("ad_fail", s.PlacementId, hasWatchedSpecificAdAmount: false));
        OnSignal<FloatingRewardProgressSignal>(
            s => m_analyticsManager.SendHoverboardAdEvent(s.ActionName, s.Content, s.ItemName, s.ItemAmount, s.ItemMultiplier));
        OnSignal<PiggyBankInfoSignal>(s => m_analyticsManager.SendPiggyBankInfoEvent(
            s.Action, m_content, s.PiggyBankId, s.PiggyBankLevel, s.CurrentAmount, s.LevelAmount, s.AddedAmount, s.ProductId, s.RewardId,
            s.TimeElapsedInMinutes));
    }

    /// <summary>
    /// Reports the screen by its class name, so renaming a screen class changes the reported
    /// source.
    /// </summary>
    public void OnScreenAfterShowSignal(OnScreenAfterShowSignal shown) => SendUIEvent("open_window", shown.Screen.GetType().Name);

    public void OnScreenAfterHideSignal(OnScreenAfterHideSignal hidden) => SendUIEvent("close_window", hidden.Screen.GetType().Name);

    /// <summary>
    /// Reports the last frame as reached. An empty sequence gives index -1, for which
    /// SendDialogEvents sends nothing.
    /// </summary>
    public void OnPlotPointSequenceEnded(PlotPointSequenceEndedEvent ended) =>
        SendDialogEvents(ended.sequenceData, ended.sequenceData.frameIds.Length - 1);

    /// <summary>An offer that has ended is triggered again at each load of its stage, but does not begin again.</summary>
    public void OnSpecialOfferStartedEvent(SpecialOfferStartedEvent started)
    {
        if (started.specialOffer is not { isActive: true } offer) return;
        // Names the first reward alone; an offer with an empty reward list is still reported, with
        // the default value in that place.
        m_analyticsManager.SendSpecialOfferStartedEvent(
            m_content, offer.specialOfferData.id, offer.IAPProduct.id, offer.rewardIds.FirstOrDefault());
    }

    private void OnLoadingEnded()
    {
        // A switch is reported ahead of the completed load, and left out when the same content was
        // loaded again.
        if (m_identity.PreviousContentId != m_identity.CurrentContentId)
            m_analyticsManager.SendActionEvent(m_content, "SwitchContent", ContentId);
        m_analyticsManager.SendActionEvent(m_content, "LoadComplete", ContentId);
    }

    private void OnVideoEnded(string name, string placementId, bool hasWatchedSpecificAdAmount)
    {
        SendUIEvent(name, placementId);
        // The UI event above gets the placement as it is; the two services below get it with a
        // prefix outside the main game, so "x" becomes "event_x" there.
        var placement = m_content.IsMainGame() ? placementId : $"event_{placementId}";
        m_analyticsManager.SendEvent<FirebaseEvent>("ad_view", "source", placement);
        m_analyticsManager.SendEvent<FacebookEvent>("ad_watched", "placement_id", placement);
        if (hasWatchedSpecificAdAmount) SendAdViewCustomEvent();
    }

    private void SendAdViewCustomEvent()
    {
        m_analyticsManager.SendEvent<KochavaEvent>("Ad View Custom");
        m_analyticsManager.SendEvent<FirebaseEvent>("ad_view_custom");
    }

    private void OnPlotPointSequenceProgress(IPlotPointController story)
    {
        // The controller may have no sequence at this moment, and then there is nothing to report.
        if (story.sequence is { } sequence) SendDialogEvents(sequence, story.currentFrameIndex);
    }

    /// <summary>Sends nothing for a frame that the sequence doesn't have.</summary>
    private void SendDialogEvents(IPlotPointSequenceData sequence, int frameIndex)
    {
        // ElementAtOrDefault gives null for an index below 0 or past the end, where plain indexing
        // would throw.
        if (sequence.frameIds.ElementAtOrDefault(frameIndex) is not { } frameId) return;
        // The index counts from 0 but is reported from 1: the last of 5 frames, index 4, goes out
        // as 5 of 5.
        m_analyticsManager.SendDialogEvent(m_content, frameId, sequence.id, frameIndex + 1, sequence.frameIds.Length);
        m_analyticsManager.SendWexmoorDialogEvent(m_content, sequence.id, 0, frameIndex + 1, sequence.frameIds.Length, 0);
    }

    /// <summary>
    /// Adds the content and its id, so that callers give just the name and the source.
    /// </summary>
    private void SendUIEvent(string name, string source) => m_analyticsManager.SendUIEvent(m_content, name, source, ContentId);
}
