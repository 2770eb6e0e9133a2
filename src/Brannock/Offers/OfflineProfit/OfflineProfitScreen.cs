/*
 * Presents an OfflineProfitScreenData and, if it allows, offers a video for a further reward.
 * OnBeforeShow settles which buttons appear, then OnRefresh fills in the texts; OnRefresh can run
 * again while the screen is open, because the data may grow. Confirming only plays the flight of
 * Coins. A watched or skipped video goes through OnAdSuccessful, which keeps the reward in
 * UncollectedProfit until the player confirms it on RewardScreen.
 */
using Brannock.App;
using Brannock.Content;
using Brannock.Currencies;
using Brannock.Store;
using Brannock.Ui;
using Tivra;

namespace Brannock.Offers;

/// <summary>Shows what was earned while away or by a time skip, and paid already; a video pays the former once more.</summary>
public sealed class OfflineProfitScreen : UIScreen<OfflineProfitScreenController>
{
    private const string AD_PLACEMENT = "welcome_back_ad";
    private const string AD_AMOUNT_KEY = "screen.offline_profit.ad_amount";
    private const string REWARD_TITLE_KEY = "screen.offline_profit.reward_title";
    private const string REWARD_DESCRIPTION_KEY = "screen.offline_profit.reward_description";
    private const string REWARD_CONFIRM_KEY = "screen.offline_profit.reward_confirm";

    private Picture m_currencyIcon = null!;
    private Picture m_adsIcon = null!;
    private Label m_titleText = null!;
    private Label m_timeText = null!;
    private Label m_quantityText = null!;
    private Label m_adAmountText = null!;
    private Label m_adTitle = null!;
    private Button m_confirmButton = null!;
    private Button m_watchAdButton = null!;
    private string m_confirmSound = "";

    [Inject] private AssetService m_assetService = null!;
    [Inject] private AudioManager m_audioManager = null!;
    [Inject] private CurrencyService m_currencyService = null!;
    [Inject] private I18NBrannock m_i18N = null!;
    [Inject] private IAdvertiseManager m_advertiseManager = null!;
    [Inject] private IContent m_content = null!;
    [Inject] private RewardedVideo m_rewardedVideo = null!;
    [Inject] private RewardScreenController.Factory m_rewardScreenFactory = null!;
    [Inject] private ScreenManager m_screenManager = null!;
    [Inject] private UIExplosionService m_explosionService = null!;
    [Inject] private UncollectedProfit m_uncollectedProfit = null!;

    /// <summary>
    /// Taken from the data in OnBeforeShow, which must set it before calling OnRefresh; the texts
    /// and the clean-up on hiding follow it.
    /// </summary>
    private bool m_isVideoOffered;

    private OfflineProfitScreenData Data => Controller.OfflineProfitData;
    private LoadingButton AdLoading => m_watchAdButton.Node.Need<LoadingButton>();
    private ICurrency Currency => m_currencyService.IdleCurrency!;

    /// <summary>
    /// Also used by OfflineProfitScreenCheck, which passes a null onConfirm because it has paid the
    /// amount beforehand.
    /// </summary>
    public static RewardScreenData MakeReward(ICurrency currency, double amount, Action? onConfirm) =>
        new(onConfirm, REWARD_TITLE_KEY, REWARD_DESCRIPTION_KEY, currency.currencyData, amount, REWARD_CONFIRM_KEY);

    protected override void OnInit()
    {
        m_confirmButton.AddListener(OnConfirm);
        m_watchAdButton.AddListener(OnWatchAd);
        // AdLoading looks this component up on each use, so it has to be added before the first
        // show.
        m_watchAdButton.Node.Add<LoadingButton>();
    }

    protected override void OnBeforeShow()
    {
        var canSkipAds = m_rewardedVideo.CanSkip;
        m_isVideoOffered = Data.IsToAppearAdButton;
        m_watchAdButton.Node.SetActive(m_isVideoOffered);
        m_adsIcon.Node.SetActive(!canSkipAds);
        m_adTitle.Text = m_i18N.Get(canSkipAds ? "button.skip_ad" : "screen.offline_profit.watch_ad");
        // The confirm button is hidden only when a video is offered and can be skipped: the reward
        // button then costs no watching and closes the screen itself.
        m_confirmButton.Node.SetActive(!m_isVideoOffered || !canSkipAds);
        // The continue keys work only without a video offer, so a key press cannot dismiss the
        // offer by accident.
        m_confirmButton.Node.Need<ContinueKeys>().Enabled = !m_isVideoOffered;
        m_currencyIcon.Sprite = m_assetService.GetCurrencySprite(Currency.currencyData);
        OnRefresh();
    }

    protected override void OnRefresh()
    {
        // Only a used time skip is reported without a video: nobody was away
        var (title, time) = m_isVideoOffered
            ? ("screen.offline_profit.title", "screen.offline_profit.time")
            : ("screen.offline_profit.skip_title", "screen.offline_profit.skip_time");
        m_titleText.Text = m_i18N.Get(title);
        m_quantityText.Text = Data.Quantity.ToDisplayableString();
        m_timeText.Text = m_i18N.Get(time, ((double)Data.OfflineTimestamp).ToDisplayableDateTime());
        if (m_isVideoOffered) m_adAmountText.Text = m_i18N.Get(AD_AMOUNT_KEY, GetAdRewardAmount().ToDisplayableStringFloor());
    }

    protected override void OnBeforeHide()
    {
        m_audioManager.PostEvent(m_confirmSound);
        // Ends a wait for an ad that is still running on the button, so it does not carry on into
        // the next showing.
        if (m_isVideoOffered) AdLoading.ResetTweenerCoroutiner();
    }

    /// <summary>
    /// A quantity of 100 and a placement amount of 2 give 200, which comes on top of the 100
    /// already paid.
    /// </summary>
    private double GetAdRewardAmount() => Data.Quantity * m_advertiseManager.GetAmountByPlacement(m_content, AD_PLACEMENT);

    /// <summary>The counter shows the Coins already and must not fall back.</summary>
    private void OnConfirm()
    {
        Fly(Data.Quantity, holdsCounter: false);
        Hide();
    }

    private void OnWatchAd()
    {
        // Fixed at the tap: if the report grows while the ad loads, the video still pays this
        // amount.
        var reward = GetAdRewardAmount();
        if (m_rewardedVideo.CanSkip)
        {
            m_advertiseManager.SubscriptionSkipVideoReward(m_content, AD_PLACEMENT, _ => OnAdSuccessful(reward));
            Hide();
        }
        else AdLoading.TryWaitingAnimation(m_advertiseManager.IsAdReady, m_advertiseManager.GetLoadAdsTimeout(), () =>
        {
            // The screen hides once the ad is requested, so both callbacks work from the captured
            // reward and not from what the screen shows.
            m_advertiseManager.ShowAd(m_content, AD_PLACEMENT, _ => OnAdSuccessful(reward), (error, _) => OnAdFailure(error, reward));
            Hide();
        });
    }

    private void OnAdSuccessful(double reward)
    {
        // Kept before the dialog opens. If the program ends before the player confirms,
        // OfflineProfitScreenCheck finds the amount at the next start and pays it. On confirming,
        // Pay runs first and its result is the amount that flies.
        m_uncollectedProfit.Keep(reward);
        var dialog = MakeReward(Currency, reward, onConfirm: () => Fly(m_uncollectedProfit.Pay()));
        m_screenManager.GetScreen<RewardScreen>().Show(m_rewardScreenFactory.Create(dialog));
    }

    /// <summary>
    /// The failure dialog receives a way to grant the same reward; RewardedVideo decides whether it
    /// is called.
    /// </summary>
    private void OnAdFailure(AdError error, double reward) =>
        m_rewardedVideo.ShowFailure(error, () => OnAdSuccessful(reward), RewardedVideo.UNABLE_TITLE_KEY);

    /// <summary>
    /// The flight starts at the centre of the canvas. The counter is held by default, for a reward
    /// paid at that moment; OnConfirm turns this off.
    /// </summary>
    private void Fly(double amount, bool holdsCounter = true) => m_explosionService.DoCurrencyExplosion(
        Currency.staticDataId, Canvas.Node.Rect!.World.Center, amount, fromWorldPosition: false, holdsCounter: holdsCounter);
}
