/*
 * Lets the player lengthen the default timed boost by watching a video, or buy the VIP boost for
 * hard currency. The controller brings both boosts, and the properties below derive the remaining
 * time and the free room from them on each read. ShowState turns these into texts, slider and
 * visible buttons; it runs on showing, after each activation, and from Update when the shown
 * second changes. Watch and Buy are the two ways to activate a boost.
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

public sealed record WatchAdScreenController(TimedBoost DefaultTimedBoost, TimedBoost? VipTimedBoost) : IScreenController;

/// <summary>Starts or extends the timed boost for a video, and sells the long one for hard currency.</summary>
public sealed class WatchAdScreen : UIScreen<WatchAdScreenController>
{
    public const string PLACEMENT = "double_profits_video_ad";
    private const string EXTRA_REWARD_COST_KEY = "watch_ad_screen_extra_reward_cost";
    private const string MIN_TIME_TO_BUY_AGAIN = "watch_ad_screen_min_time_to_buy";
    private const string SKIP_KEY = "button.skip_ad", PEARLS = TivraExtensions.HARD_CURRENCY_ID;
    private const int BONUS_MULTIPLIER = 2;
    /// <summary>
    /// In milliseconds, the unit of the boosts' durations and remaining times.
    /// </summary>
    private const long ONE_HOUR = 3_600_000;

    private Node m_watchAdContainer = null!, m_watchAdTimerContainer = null!;
    private LoadingButton m_watchButton = null!, m_addButton = null!;
    private Label m_watchText = null!, m_addHoursText = null!, m_bonusText = null!, m_timeText = null!, m_sliderText = null!;
    private Label m_buyButtonText = null!, m_priceText = null!;
    private Picture m_currencyIcon = null!;
    private Slider m_slider = null!;
    private Button m_buyButton = null!;
    /// <summary>The least free room for which another video is offered.</summary>
    private int m_textMinutesLimiter = 10;

    [Inject] private RewardedVideo m_rewardedVideo = null!;
    [Inject] private AssetService m_assetService = null!;
    [Inject] private I18NBrannock m_i18N = null!;
    [Inject] private ScreenManager m_screenManager = null!;
    [Inject] private CurrencyService m_currencyService = null!;
    [Inject] private INodeManager m_nodeManager = null!;
    [Inject] private ISettingsReader m_settings = null!;
    [Inject] private Wallet m_wallet = null!;
    [Inject] private StoreGuide m_storeGuide = null!;

    private int m_extraRewardCost;
    /// <summary>
    /// The buy limit is in milliseconds, but the shown time is in whole seconds.
    /// </summary>
    private long m_buyLimit, m_shownSeconds;

    private TimedBoost Boost => Controller.DefaultTimedBoost;
    /// <summary>
    /// Null unless the VIP boost exists and is active, so a non-null value means that it is
    /// running.
    /// </summary>
    private TimedBoost? RunningVipBoost => Controller.VipTimedBoost is { isActive: true } vip ? vip : null;
    /// <summary>
    /// The default boost's time goes first; the VIP boost's counts only while the default is not
    /// active, and 0 means that neither runs.
    /// </summary>
    private long TimeRemaining => Boost.isActive ? Boost.timeRemaining : RunningVipBoost?.timeRemaining ?? 0;
    /// <summary>
    /// How much longer the default boost can get before it reaches its maximum.
    /// </summary>
    private long FreeRoom => Boost.timedBoostData.maxDuration - Boost.timeRemaining;
    /// <summary>
    /// A running VIP boost rules out videos altogether. Otherwise the limit is the free room: with
    /// a maximum of 8 hours and 7:55 left, only 5 minutes are free, less than the 10 required.
    /// </summary>
    private bool HasReachedMax => RunningVipBoost is not null || FreeRoom < TimeUtility.MinutesToMilliseconds(m_textMinutesLimiter);
    private string VipHours =>
        ((double)Controller.VipTimedBoost!.timedBoostData.maxDuration / ONE_HOUR).ToString(CultureInfo.CurrentCulture);

    protected override void OnInit()
    {
        m_extraRewardCost = m_settings.Get(EXTRA_REWARD_COST_KEY, 0);
        // The setting is in hours; its default of 12 becomes 43,200,000 ms.
        m_buyLimit = m_settings.Get(MIN_TIME_TO_BUY_AGAIN, 12) * ONE_HOUR;
        m_watchButton.Button.AddListener(() => Watch(m_watchButton));
        m_addButton.Button.AddListener(() => Watch(m_addButton));
        m_buyButton.AddListener(AskToBuy);
    }

    protected override void OnBeforeShow()
    {
        // The node bonus is doubled for display, with at most two decimals: 2.25 shows as 4.5x.
        m_bonusText.Text = $"{m_nodeManager.GetNodeBonuses<VideoAdMultiplierNode>() * BONUS_MULTIPLIER:0.##}x";
        m_currencyIcon.Sprite = m_assetService.GetCurrencySprite(m_currencyService.IdleCurrency!.currencyData);
        m_timeText.Text = ((double)Boost.timedBoostData.duration).ToDisplayableDateTime(1).ToUpper(CultureInfo.CurrentCulture);
        m_watchText.Text = m_i18N.Get(m_rewardedVideo.CanSkip ? SKIP_KEY : "button.watch");
        m_priceText.Text = m_extraRewardCost.ToString(CultureInfo.CurrentCulture);
        // VipHours reads the VIP boost without a null check, so it may be used only where one
        // exists.
        if (Controller.VipTimedBoost is not null)
            m_buyButtonText.Text = m_i18N.Get("screen.watch_ad_extra_reward.buy_button", $"{VipHours} hours");
        ShowState();
    }

    protected override void OnBeforeHide()
    {
        m_watchButton.ResetTweenerCoroutiner();
        m_addButton.ResetTweenerCoroutiner();
    }

    protected override void Update()
    {
        // Compares whole seconds, so the state is rebuilt once a second rather than each frame.
        if (TimeRemaining / TimeUtility.SECONDS_TO_MILLISECONDS != m_shownSeconds) ShowState();
    }

    private void ShowState()
    {
        m_shownSeconds = TimeRemaining / TimeUtility.SECONDS_TO_MILLISECONDS;
        // The two containers exclude each other: one for no time left, the other for a running
        // time. Less than a full second counts as none.
        m_watchAdContainer.SetActive(m_shownSeconds == 0);
        m_watchAdTimerContainer.SetActive(m_shownSeconds > 0);
        m_slider.Max = Boost.timedBoostData.maxDuration / ONE_HOUR;
        // In hours, like the slider's maximum. The cast keeps the fraction: 5,400,000 ms gives
        // 1.5.
        m_slider.Value = (float)TimeRemaining / ONE_HOUR;
        m_sliderText.Text = ((double)TimeRemaining).ToDisplayableDateTime();
        // Promises only what still fits: with 1 hour free and a boost of 4 hours, the button
        // offers 1 hour.
        var added = ((double)Math.Min(FreeRoom, Boost.timedBoostData.duration)).ToLongDateTime(1).ToUpper(CultureInfo.CurrentCulture);
        m_addHoursText.Text = HasReachedMax ? m_i18N.Get("button.cool")
            : m_rewardedVideo.CanSkip ? m_i18N.Get(SKIP_KEY) : m_i18N.Get("button.add_time", added);
        // A cost of 0, which is also the default of the setting, takes the VIP boost off sale.
        var isForSale = m_extraRewardCost > 0 && Controller.VipTimedBoost is not null;
        // A running VIP boost can be bought again only once its time has fallen below the buy
        // limit.
        m_buyButton.Node.SetActive(isForSale && (RunningVipBoost is not { } vip || vip.timeRemaining < m_buyLimit));
    }

    private void Watch(LoadingButton button)
    {
        // At the maximum the add button reads as a plain confirmation, so a tap just closes the
        // screen and no video is asked for.
        if (HasReachedMax) Hide();
        else m_rewardedVideo.Watch(button, PLACEMENT, () =>
        {
            // Runs as the callback of the rewarded video. The state is refreshed at once instead
            // of waiting for Update to see another second.
            Boost.Activate();
            ShowState();
        });
    }

    /// <summary>
    /// Nothing is taken yet: Buy runs only as the callback handed to this screen. The price is the
    /// text set in OnBeforeShow, the same that the buy button's label shows.
    /// </summary>
    private void AskToBuy() => m_screenManager.GetScreen<GenericRewardScreen>().Show(
        new(null, m_i18N.Get("screen.confirm_purchase.title"), m_i18N.Get("screen.watch_ad_extra_reward.description", VipHours), Buy,
            static () => { }, currencyID: PEARLS, costText: m_priceText.Text),
        sortingLayerName: "ScreenSpace/Highlight");

    private void Buy()
    {
        // Never null here as long as the button is the only way in, since ShowState hides it
        // without a VIP boost.
        var vip = Controller.VipTimedBoost!;
        // Payment comes before any change to the boosts, so if it fails both stay as they were and
        // the player is told of the shortage.
        if (!m_wallet.TryTake(new(PEARLS, m_extraRewardCost), new(AnalyticsItemType.Store, vip.boostData.id)))
        {
            m_storeGuide.ShowShortage(PEARLS);
            return;
        }
        // The default boost has to stop first; while active it would take precedence in
        // TimeRemaining and hide the time just bought.
        if (Boost.isActive) Boost.Deactivate();
        vip.Activate();
        ShowState();
    }
}
