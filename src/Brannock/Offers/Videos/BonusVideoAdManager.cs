/*
 * Runs a repeating cycle: a cool-down, then a button, then a screen that offers a video for soft
 * currency. Build restores the start of the cool-down from the preferences, and Tick shows the
 * button once the time has passed. Granting the reward or declining the video leads to
 * StartNextCycle, which hides the button and starts counting again. Times are in milliseconds, and
 * CountFrom keeps the field and the stored value equal.
 */
using Brannock.Analytics;
using Brannock.App;
using Brannock.Currencies;
using Brannock.Store;
using Brannock.Ui;
using Tivra;

namespace Brannock.Offers;

/// <summary>Offers soft currency for a video after each cool-down. Time skips shorten the wait.</summary>
public sealed class BonusVideoAdManager(
    ISettingsReader settings, IPrefsManager prefs, IContent content, ITimerService timerService, IAdvertiseManager advertiseManager,
    RewardedVideo rewardedVideo, Wallet wallet, CurrencyService currencyService, UIExplosionService explosionService,
    ScreenManager screenManager, BonusVideoAdButton button, SignalBus signalBus, StartOverrides overrides) : IGameScenePart, ITickable
{
    public const string PLACEMENT = "bonus_video_ad";
    private const string BONUS_VIDEO_AD_ENABLED_KEY = "bonus_video_ad_enabled", BONUS_VIDEO_AD_STAGE_KEY = "bonus_video_ad_stage";
    private const string BONUS_VIDEO_AD_CURRENT_TIME_KEY = "bonus_video_ad_current_time";
    private const int BONUS_VIDEO_AD_STAGE_DEFAULT_VALUE = 3, NOT_SET = -1, USUAL_COOLDOWN_SECONDS = 60;

    private long m_timeToCountFrom, m_currentDuration;
    private bool m_cooldown;

    /// <summary>
    /// Each content outside the main game has its own key, so their cool-downs run independently.
    /// </summary>
    private string TimeKey =>
        content.IsMainGame() ? BONUS_VIDEO_AD_CURRENT_TIME_KEY : $"{content.staticDataId}_{BONUS_VIDEO_AD_CURRENT_TIME_KEY}";

    private bool IsOffered => settings.Get(BONUS_VIDEO_AD_ENABLED_KEY, true) && !overrides.IsQuiet
        && content.IsUnlockedFrom(settings.Get(BONUS_VIDEO_AD_STAGE_KEY, BONUS_VIDEO_AD_STAGE_DEFAULT_VALUE));

    public void Build(GameRoots roots)
    {
        m_currentDuration = GetTimeIntervalInSeconds() * TimeUtility.SECONDS_TO_MILLISECONDS;
        m_timeToCountFrom = prefs.Get(TimeKey, long.MaxValue);
        // Never stored, or stored before the clock was set back
        if (m_timeToCountFrom > timerService.timestamp) CountFrom(timerService.timestamp);
        // Set even if the stored cool-down has already run out; the next Tick then ends it and
        // decides about the button.
        m_cooldown = true;
        signalBus.Subscribe<OnCorvaneTimeSkipRemoveSignal>(OnTimeSkipUsed);
    }

    public void Tick()
    {
        if (!m_cooldown || timerService.timestamp - m_timeToCountFrom < m_currentDuration) return;
        // Cleared before the offer is checked, so that this step runs once per cool-down and not
        // on every tick.
        m_cooldown = false;
        if (IsOffered) button.Show(OpenScreen);
    }

    public void OpenScreen() => screenManager.GetScreen<BonusVideoAdScreen>().Show(
        new(advertiseManager.GetAmountByPlacement(content, PLACEMENT), DontWatchCallback: StartNextCycle, Watch));

    private void Watch()
    {
        if (rewardedVideo.CanSkip) advertiseManager.SubscriptionSkipVideoReward(content, PLACEMENT, Grant);
        else advertiseManager.ShowAd(content, PLACEMENT, Grant,
            (error, amount) => rewardedVideo.ShowFailure(error, () => Grant(amount), RewardedVideo.UNABLE_TITLE_KEY, StartNextCycle));
    }

    private void Grant(int amount)
    {
        var currencyId = currencyService.SoftCurrency!.staticDataId;
        var placement = content.IsMainGame() ? PLACEMENT : $"event_{PLACEMENT}";
        // Outside the main game the analytics placement carries the prefix "event_", while the ad
        // placement itself stays the same.
        wallet.Give([new(currencyId, amount)], new(AnalyticsItemType.Advertise, placement));
        StartNextCycle();
        explosionService.DoCurrencyExplosion(currencyId, button.Origin, amount, fromWorldPosition: false);
    }

    private void StartNextCycle()
    {
        button.Hide();
        CountFrom(timerService.timestamp);
        m_cooldown = true;
    }

    /// <summary>
    /// Moves the start into the past instead of shortening the duration: two skips of 30 seconds
    /// put it 60 seconds earlier. The new start is stored, so the gain outlasts a restart.
    /// </summary>
    private void OnTimeSkipUsed(OnCorvaneTimeSkipRemoveSignal used) =>
        CountFrom(m_timeToCountFrom - (TimeUtility.SecondsToMilliseconds(used.CorvaneTimeSkipCurrency.timeToSkip) * used.Amount));

    private void CountFrom(long timestamp)
    {
        m_timeToCountFrom = timestamp;
        prefs.Set(TimeKey, timestamp);
    }

    private int GetTimeIntervalInSeconds()
    {
        // The main game's key begins with its content id, whereas all other contents share
        // "event_bonus_video_ad_cooldown". Without a setting the wait is 60 seconds.
        var seconds = settings.Get($"{(content.IsMainGame() ? content.staticDataId : "event")}_{PLACEMENT}_cooldown", NOT_SET);
        if (seconds != NOT_SET) return seconds;
        Log.Warning($"GetTimeIntervalInSeconds Could not found time interval for the content {content.staticDataId}");
        return USUAL_COOLDOWN_SECONDS;
    }
}
