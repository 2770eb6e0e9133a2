/*
 * Offers a reward in two ways: as it stands, or multiplied after a video or a payment in hard
 * currency. OnBeforeShow decides from the controller's Cost and Multiplier which buttons appear,
 * and OnMultiplyClick takes the paying, video-skipping or video path. Both buttons lead to
 * Collect, which credits the wallet, calls the controller's callback and hides the screen. The
 * paths share the controller's IsCollected flag, so a late answer from a dialog or video cannot
 * pay a second time.
 */
using System.Globalization;
using Brannock.Analytics;
using Brannock.App;
using Brannock.Cards;
using Brannock.Content;
using Brannock.Currencies;
using Brannock.Store;
using Brannock.Ui;
using Tivra;

namespace Brannock.Offers;

/// <summary>A reward to collect as it is, or multiplied for a video or for hard currency. The Back key collects it as it is.</summary>
public sealed class MultiplyRewardScreen : UIScreen<MultiplyRewardScreenController>
{
    private const string PEARLS = TivraExtensions.HARD_CURRENCY_ID;

    private Label m_titleText = null!, m_collectMultipliedRewardText = null!, m_currencyAmountText = null!;
    private CardView m_cardView = null!;
    private Button m_collectRewardsButton = null!;
    private LoadingButton m_collectMultipliedRewardsButton = null!;
    private Picture m_collectMultipliedImage = null!;

    [Inject] private ScreenManager m_screenManager = null!;
    [Inject] private FloatingText.Factory m_floatingText = null!;
    [Inject] private IAdvertiseManager m_advertiseManager = null!;
    [Inject] private RewardedVideo m_rewardedVideo = null!;
    [Inject] private Wallet m_wallet = null!;
    [Inject] private IContent m_content = null!;
    [Inject] private CurrencyService m_currencyService = null!;
    [Inject] private I18NBrannock m_i18N = null!;
    [Inject] private AssetService m_assetService = null!;

    private ICurrency Currency => m_currencyService.GetCurrentContentCurrency(Controller.Reward.currencyId)!;
    private bool IsPaid => Controller.Cost > 0;
    private string CostText => Controller.Cost.ToString(CultureInfo.CurrentCulture);

    protected override void OnInit()
    {
        m_collectRewardsButton.AddListener(CollectPlain);
        m_collectMultipliedRewardsButton.Button.AddListener(OnMultiplyClick);
    }

    protected override void OnBeforeShow()
    {
        Report(FloatingRewardProgressSignal.HOVERBOARD_AD_TRIGGERED);
        m_titleText.Text = m_i18N.Get(Controller.TitleKey);
        m_cardView.SetData(new(Currency, false, $"x{Controller.Reward.currencyAmount.ToDisplayableStringFloor()}",
            CardViewColor.FORCE_COLOR));
        m_cardView.SetBadge(null);
        var canMultiply = Controller.Multiplier > 1;
        // A player who can skip videos gets the multiplied reward for nothing, so the plain button
        // is hidden. Testing canMultiply keeps one button on screen: with a Multiplier of 1 the
        // multiplied button is hidden, so isFree must be false for the plain one to stay.
        var isFree = canMultiply && !IsPaid && m_rewardedVideo.CanSkip;
        m_collectRewardsButton.Node.SetActive(!isFree);
        m_collectMultipliedRewardsButton.Node.SetActive(canMultiply);
        m_collectMultipliedRewardText.Text = m_i18N.Get("button.collect_x", Controller.Multiplier.ToString(CultureInfo.CurrentCulture));
        m_collectMultipliedImage.Node.SetActive(!isFree);
        m_collectMultipliedImage.Sprite = IsPaid ? m_assetService.GetRewardIcon(PEARLS) : m_assetService.GetBonusVideoAdIcon();
        m_currencyAmountText.Node.SetActive(IsPaid);
        m_currencyAmountText.Text = CostText;
    }

    protected override void OnBeforeHide() => m_collectMultipliedRewardsButton.ResetTweenerCoroutiner();

    /// <summary>
    /// Back has to press a button that is showing. OnBeforeShow hides the plain one only when the
    /// multiplied one is free, so Back then collects that without a video or a cost.
    /// </summary>
    protected override void OnBack() =>
        (m_collectRewardsButton.Node.ActiveSelf ? m_collectRewardsButton : m_collectMultipliedRewardsButton.Button).Click();

    private void OnMultiplyClick()
    {
        // The cost is tested first, so skipping videos does not make a paid offer free. The int
        // that the callbacks receive is ignored: the payout comes from the controller, not from
        // the placement.
        if (IsPaid) AskToPay();
        else if (m_rewardedVideo.CanSkip) m_advertiseManager.SubscriptionSkipVideoReward(m_content, Controller.PlacementId,
            _ => CollectMultiplied());
        else m_collectMultipliedRewardsButton.TryWaitingAnimation(m_advertiseManager.IsAdReady, m_advertiseManager.GetLoadAdsTimeout(),
            ShowVideo);
    }

    private void ShowVideo()
    {
        m_advertiseManager.ShowAd(m_content, Controller.PlacementId, _ => CollectMultiplied(), (error, _) =>
        {
            // CollectMultiplied is handed on, so the multiplied reward can still be paid after
            // this screen has hidden. IsCollected guards that call too.
            m_rewardedVideo.ShowFailure(error, CollectMultiplied, RewardedVideo.UNABLE_TITLE_KEY);
            Hide();
        });
        Report(FloatingRewardProgressSignal.HOVERBOARD_AD_ACCEPTED);
    }

    private void AskToPay() => m_screenManager.GetScreen<GenericRewardScreen>().Show(new(
        [new(Currency.staticDataId, Controller.MultipliedAmount)], m_i18N.Get("screen.confirm_purchase.title"),
        m_i18N.Get("screen.multiply_reward.confirm_purschase.description", CostText), Pay, static () => { },
        currencyID: PEARLS, costText: CostText));

    private void Pay()
    {
        // Tested before the wallet is touched. Collect has the same test, but by then the hard
        // currency would be gone with nothing given for it.
        if (Controller.IsCollected) return;
        var purpose = new Purpose(AnalyticsItemType.HoverboardReward, Controller.Reward.currencyId);
        if (m_wallet.TryTake(new(PEARLS, Controller.Cost), purpose)) CollectMultiplied();
        else m_floatingText.Create(new FloatingData(m_i18N.Get("screen.generic.not_enough_diamonds")));
    }

    private void CollectPlain() => Collect(Controller.Reward.currencyAmount);

    /// <summary>
    /// A reward of 50 with a Multiplier of 3 gives 150 here, where CollectPlain gives 50.
    /// </summary>
    private void CollectMultiplied() => Collect(Controller.MultipliedAmount);

    private void Collect(double amount)
    {
        if (Controller.IsCollected) return;
        // Set before the wallet and the callback run, so a call that comes back here meanwhile
        // ends at the test above.
        Controller.IsCollected = true;
        m_wallet.Give([new(Currency.staticDataId, amount)], new(AnalyticsItemType.HoverboardReward, FloatingRewardController.PLACEMENT));
        Controller.OnCollectRewards?.Invoke();
        Hide();
        m_floatingText.Create(new FloatingData(Currency.staticDataId, amount, isToExplode: true));
    }

    private void Report(string action) => SignalBus.Fire(
        new FloatingRewardProgressSignal(action, m_content, Controller.Reward.currencyId, Controller.Reward.currencyAmount,
            Controller.Multiplier));
}
