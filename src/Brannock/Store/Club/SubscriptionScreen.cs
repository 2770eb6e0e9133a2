/*
 * Presents the offered subscription if it can be bought, and otherwise the one the player holds.
 * OnRefresh picks that product id and hands it to ShowBenefits and GetTerms, so benefits, price
 * and period describe the same product. The buttons only start a purchase or a cancellation; the
 * page is redrawn when OnSubscriptionChangedSignal arrives.
 */
using Brannock.App;
using Brannock.Content;
using Brannock.Ui;
using Tivra;

namespace Brannock.Store;

/// <param name="Collector">The one that was tapped; null from the market.</param>
public sealed record SubscriptionScreenData(ICollectorEntity? Collector);

/// <summary>
/// Carries the collector to the page, where ShowBenefits reads it through Controller.
/// </summary>
public sealed record SubscriptionScreenController(SubscriptionScreenData Data) : IScreenController;

/// <summary>The club's page: its benefits, price and period, and the buttons to join and to cancel.</summary>
public sealed class SubscriptionScreen : UIScreen<SubscriptionScreenController>
{
    private Label m_pearlsText = null!;
    private Node m_videoBenefit = null!;
    private Node m_giftBenefit = null!;
    private Label m_giftText = null!;
    private Label m_termsText = null!;
    private Node m_discount = null!;
    private Label m_discountText = null!;
    private Button m_joinButton = null!;
    private Button m_leaveButton = null!;

    [Inject] private IStoreManager m_storeManager = null!;
    [Inject] private PurchaseService m_purchaseService = null!;
    [Inject] private ISettingsReader m_settings = null!;
    [Inject] private IStaticDataManager m_staticDataManager = null!;
    [Inject] private IContent m_content = null!;
    [Inject] private ITimerService m_timerService = null!;
    [Inject] private ScreenManager m_screenManager = null!;
    [Inject] private FloatingText.Factory m_floatingText = null!;
    [Inject] private I18NBrannock m_i18N = null!;

    /// <summary>
    /// Asked of the settings at each use, so a click buys what is on offer at that moment.
    /// </summary>
    private string OfferedId => m_settings.GetCurrentOfferSubscriptionId();

    protected override void OnInit()
    {
        // No callback is passed, since the page follows the subscription signal instead.
        m_joinButton.AddListener(() => m_storeManager.BuyProduct(OfferedId, null, showProcessingOverlay: true));
        // Leave runs only from the question's first action; the second one does nothing.
        m_leaveButton.AddListener(() => m_screenManager.Ask(new(
            Leave, static () => { }, "screen.subscription.cancel_title", "screen.subscription.cancel_description",
            "screen.subscription.cancel_confirm", "screen.subscription.cancel_stay")));
    }

    protected override void OnBeforeShow()
    {
        // The signal reports only later changes, so the page is also filled once directly below.
        WhileShown(SignalBus.Listen<OnSubscriptionChangedSignal>(OnRefresh));
        OnRefresh();
    }

    protected override void OnRefresh()
    {
        // Null when the store has no such product or its reward is unavailable, which is the case
        // once the player is subscribed to it.
        var offer = m_storeManager.GetProduct(OfferedId) is { Reward.IsAvailable: true } item ? item : null;
        // Without an offer the page describes the current subscription.
        var productId = offer?.Id ?? m_purchaseService.CurrentSubscriptionId;
        var discount = m_settings.GetSubscriptionDiscountAmount();
        // The gift is read from the offer, so none is shown to somebody who cannot buy.
        ShowBenefits(productId, (offer?.Reward as StoreItemSubscriptionReward)?.FirstTimeReward);
        m_termsText.Text = GetTerms(productId);
        // A discount of 20 shows as -20%. At 0, or without an offer, the node is hidden, though
        // its text is still set.
        m_discount.SetActive(offer is not null && discount > 0);
        m_discountText.Text = $"-{discount}%";
        m_joinButton.Node.SetActive(offer is not null);
        // Both buttons can show together, when the player holds another product than the offered
        // one.
        m_leaveButton.Node.SetActive(m_purchaseService.HasSubscriptionSubscribed(out _));
    }

    private void ShowBenefits(string productId, IReward? gift)
    {
        // Opened from the market there is no tapped collector, so the first VIP one of the running
        // content stands in.
        var collector = Controller.Data.Collector
            ?? m_content.collectorEntities.FirstOrDefault(static c => c is CorvaneCollectorEntity { IsVip: true });
        // With no collector, or balance data of another kind, the payout is asked for with an
        // empty reward id.
        var rewardId = (collector?.collectorBalanceData as CorvaneCollectorBalanceData)?.payoutRewardId ?? "";
        m_pearlsText.Text = m_i18N.Get(
            "screen.subscription.pearls", m_purchaseService.GetAmountVipPayout(rewardId, productId).ToDisplayableString());
        m_videoBenefit.SetActive(m_settings.IsSubscriptionCanSkipAds(productId));
        m_giftBenefit.SetActive(gift is not null);
        if (gift is not null) m_giftText.Text = m_i18N.Get("screen.subscription.gift", m_i18N.GetRewardName(gift));
    }

    private string GetTerms(string productId)
    {
        // The period is an ISO 8601 duration such as P1M, turned into readable text. A product
        // without data gets an empty period.
        var period = m_staticDataManager.GetData<IIAPProductData>(productId)?.Period.TimeStringFromISO8601(m_i18N) ?? "";
        var terms = m_i18N.Get("screen.subscription.terms", m_purchaseService.GetProductLocalizedPrice(productId), period);
        // The renewal line is added only for an active subscription; anybody else sees just price
        // and period.
        if (!m_purchaseService.TryGetSubscriptionInfo(productId, out var info) || !info.IsSubscribed) return terms;
        // The time left until the next billing: 5000 less a timestamp of 2000 leaves 3000.
        var remaining = (double)(info.NextBilling - m_timerService.timestamp);
        return $"{terms}\n{m_i18N.Get("screen.subscription.renews", remaining.ToDisplayableDateTime())}";
    }

    private void Leave()
    {
        // The held product is looked up again on confirmation, because it may differ from the
        // productId on the page and may have changed while the question was open.
        if (!m_purchaseService.HasSubscriptionSubscribed(out var held)) return;
        m_purchaseService.CancelSubscription(held, isCancelled =>
        {
            // Only a failure is announced here. Success adds nothing of its own.
            if (!isCancelled) m_floatingText.Create(new FloatingData(m_i18N.Get("floating_text.cancel_failed")));
        });
    }
}
