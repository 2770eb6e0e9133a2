/*
 * Subscribes to the event manager and the signal bus and turns what arrives into records for the
 * analytics manager. The constructor makes the subscriptions, so reporting begins once an instance
 * exists. Short cases are mapped in the subscription itself, and longer ones go to a handler
 * method. Nearly all of them end in one of the small senders at the bottom or in CurrencyIn and
 * CurrencyOut, and the current content goes along with the record.
 */
using System.Globalization;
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
using Brannock.World;
using Quillmark.Services.Wexmoor;
using Tivra;

namespace Brannock.Reports;

/// <summary>Turns what happens in the town into records for the events service.</summary>
public sealed partial class WexmoorGameSceneAnalyticsListener : AnalyticsListener
{
    /// <summary>
    /// Entering and leaving an event share this action name. The source tells them apart: the
    /// event's content id, or "main" for the way back.
    /// </summary>
    private const string SWITCH_WORLD = "SwitchWorld";

    /// <summary>
    /// These fields are filled only after the constructor has run, so the constructor may subscribe
    /// but must not use them. The handlers read them when something is fired.
    /// </summary>
    [Inject] private IContent m_content = null!;
    [Inject] private IAnalyticsManager m_analyticsManager = null!;
    [Inject] private ICurrencyManager m_currencyManager = null!;
    [Inject] private IRewardManager m_rewardManager = null!;
    [Inject] private IPrefsManager m_prefsManager = null!;

    /// <summary>
    /// A second instance would subscribe again and report everything twice, which is why the
    /// installer registers this class as a single instance.
    /// </summary>
    public WexmoorGameSceneAnalyticsListener(IEventManager eventManager, SignalBus signalBus) : base(eventManager, signalBus)
    {
        ListenToEvents();
        ListenToSignals();
    }

    /// <summary>
    /// Read anew at each use, so it names the stage at the time of the report, and is empty when
    /// there is none.
    /// </summary>
    private string StageId => m_content.currentStageId ?? "";

    private void ListenToEvents()
    {
        OnEvent<CorvaneNewStagePlayerEvent>(_ => OnNewStageInitialized());
        // A goal is reported twice over its life: as Start here and as Complete when it is
        // claimed, after its rewards.
        OnEvent<CreateGoalPlayerEvent>(e => SendGoalProgression(AnalyticsProgressionStatus.Start, e.goal.goalData.id));
        OnEvent<ClaimGoalPlayerEvent>(OnClaimGoalPlayer);
        OnEvent<UpgradeNodePlayerEvent>(OnUpgradeNodeEvent);
        OnEvent<ResetAllNodesEvent>(OnResetNodesEvent);
        OnEvent<CorvaneBossFightCompleteEvent>(
            e => Send("bossFight", new BossFightEvent(e.Result, e.TimeRemaining, e.TapPowerBase, e.TapPowerExp, e.LastRewardGroup)));
        OnEvent<CurrencyObtainedEvent>(e => OnCurrencyObtainedEvent(e.currency.currencyData.id));
        // Goes to SendActionEvent directly and not through SendAction, which uses the manager's
        // SendWexmoorActionEvent.
        OnEvent<CharacterCostumeChangedEvent>(e => m_analyticsManager.SendActionEvent(m_content, "ChangeCostume", e.newCostume));
        OnEvent<AscensionCompletePlayerEvent>(OnAscendPlayerEvent);
        OnEvent<IncrementGeneratorUnitPlayerEvent>(OnGeneratorUnitTargetHit);
    }

    private void ListenToSignals()
    {
        // Lets other code report a movement that it has composed itself. It still passes the
        // filter for reported currencies.
        OnSignal<OnWexmoorAnalyticsCurrencyInSignal>(s => CurrencyIn(Movement.Of(s.WexmoorCurrencyEventData)));
        OnSignal<OnWexmoorAnalyticsCurrencyOutSignal>(s => CurrencyOut(Movement.Of(s.WexmoorCurrencyEventData)));
        OnSignal<OnStoreItemCardBoughtSignal>(s => OnStoreItemCardBoughtSignal(s.CurrencyId, s.Copies));
        OnSignal<OnProductPurchaseFailedSignal>(OnPurchaseFailedSignal);
        OnSignal<OnScreenAfterShowSignal>(s => OnScreenAfterShowSignal(s.Screen));
        // The class name of the screen becomes part of the reported name, here and for opening, so
        // renaming a screen class changes the analytics data.
        OnSignal<OnScreenAfterHideSignal>(s => m_analyticsManager.SendWexmoorUIEvent(m_content, $"close{s.Screen.GetType().Name}"));
        OnSignal<OnEnterEventSignal>(s => SendAction(SWITCH_WORLD, s.EventContentId));
        OnSignal<OnLeavingEventSignal>(_ => SendAction(SWITCH_WORLD, "main"));
        OnSignal<OnClaimRewardsEventSignal>(OnEventClaimRewards);
        OnSignal<OnLeaderboardFinishedSignal>(s => Send("leaderboardReward",
            new LeaderboardRewardEvent(s.EventContentId, s.MilestoneComplete, s.CurrencyAmounts.ToRewardText(), s.PlayerPosition)));
        OnSignal<OnLeaderboardButtonClickSignal>(_ => SendAction("leaderboardButton", m_content.contentData.id));
        OnSignal<OnOfferwallOpenSignal>(_ => SendAction("offerWall", "store"));
        OnSignal<OnOfferwallRewardAcceptedSignal>(OnOfferwallRewardAccepted);
        // The three signals of a reward video become one kind of record, told apart only by the
        // status.
        OnSignal<RewardVideoOpenedSignal>(s => SendVideo(s.PlacementId, AnalyticsProgressionStatus.Start));
        OnSignal<RewardVideoSuccessSignal>(s => SendVideo(s.PlacementId, AnalyticsProgressionStatus.Complete));
        OnSignal<RewardVideoFailedSignal>(s => SendVideo(s.PlacementId, AnalyticsProgressionStatus.Fail));
        OnSignal<OnApplicationPauseSignal>(s => m_analyticsManager.SendWexmoorSessionEvent(m_content, s.PauseStatus));
    }

    private void OnNewStageInitialized()
    {
        // Only the main game from stage index 1 on counts as a reset. Index 0 there, and any stage
        // outside the main game, is sent as "firstStart" with no source.
        if (m_content.IsMainGame() && m_content.currentStageIndex >= 1) SendAction("reset", m_content.contentData.id);
        else SendAction("firstStart", "");
    }

    private void OnCurrencyObtainedEvent(string currencyId)
    {
        // The kind of currency is recognized by its id alone. The match is case-sensitive, and
        // other currencies are passed over without a record.
        if (currencyId.Contains("character", StringComparison.Ordinal))
            m_analyticsManager.SendWexmoorUnlockEvent(m_content, "", "", "character", currencyId);
    }

    private void OnPurchaseFailedSignal(OnProductPurchaseFailedSignal failure)
    {
        var product = failure.Product.ToPurchasedProduct();
        // A failure without a reward is reported with the item type and count of
        // PurchasedReward.Subscription.
        var (itemType, count) = failure.IAPReward?.ToPurchasedReward() ?? PurchasedReward.Subscription;
        Send(FailedPurchaseEvent.EVENT_NAME, new FailedPurchaseEvent(
            product.IsoCurrencyCode, (float)product.Price, product.OrderId, itemType, product.Id, count, failure.Reason.ToString()));
    }

    private void OnScreenAfterShowSignal(IUIScreen screen)
    {
        // Sent for each screen shown. Special offers and gift messages get a second, more specific
        // action after it.
        m_analyticsManager.SendWexmoorUIEvent(m_content, $"open{screen.GetType().Name}");
        if (screen is SpecialOfferContainerScreen offer)
            SendAction(m_content.IsMainGame() ? "View Global Promo" : "View Event Promo", offer.SpecialOfferId);
        else if (screen is MessageGiftScreen) SendAction("openNews", "Forced");
    }

    private void OnOfferwallRewardAccepted(OnOfferwallRewardAcceptedSignal reward)
    {
        // The action is sent for any currency, while the movement below is subject to the filter.
        // The invariant culture keeps the decimal point, so 2.5 is never written as "2,5".
        SendAction(reward.Provider, string.Create(CultureInfo.InvariantCulture, $"{reward.CurrencyId}, {reward.Amount}"));
        CurrencyIn(new(reward.CurrencyId, reward.Amount, "Offer", reward.Provider));
    }

    /// <summary>The goal's place among the active ones, from 1; 0 when it has none.</summary>
    public int GetGoalNumber(string goalId) => m_content.latestStage.SlotOfGoal(goalId) + 1;

    /// <summary>
    /// The number is looked up at the time of sending. A goal in slot 2 is sent as 3, and one that
    /// is no longer among the active goals as 0.
    /// </summary>
    private void SendGoalProgression(AnalyticsProgressionStatus status, string goalId) =>
        m_analyticsManager.SendWexmoorGoalProgression(m_content, status, goalId, GetGoalNumber(goalId));

    private void SendVideo(string placementId, AnalyticsProgressionStatus status) =>
        m_analyticsManager.SendWexmoorVideoAdEvent(m_content, placementId, status);

    private void SendAction(string name, string source) => m_analyticsManager.SendWexmoorActionEvent(m_content, name, source);

    /// <summary>
    /// Common way out for typed records. The name given here is the event's name at the service,
    /// and the record holds its fields.
    /// </summary>
    private void Send(string name, WexmoorEvent record) => m_analyticsManager.SendWexmoorRecord(m_content, name, record);
}
