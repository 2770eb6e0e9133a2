/*
 * Runs rewarded videos through the network and answers the caller with an amount. ShowAd stores
 * the pending request; the network's Rewarded or ShowFailed event later takes it and calls the
 * matching callback, then fires a signal. SubscriptionSkipVideoReward grants the amount without a
 * video. Init must run first, because it connects the network's events and loads the count and
 * settings that the signals use.
 */
using Brannock.App;
using Brannock.Content;
using Brannock.Store;
using Brannock.Ui;
using Tivra;

namespace Brannock.Offers;

/// <summary>Shows the network's videos by placement, mutes the game meanwhile and counts those that were watched.</summary>
public sealed class AdvertiseManager(
    IVideoNetwork network, SignalBus signalBus, AudioManager audioManager, ISettingsReader settingsReader, IPreferences preferences,
    I18NBrannock i18N, Device device, ProgramState program) : IAdvertiseManager
{
    public const string AMOUNT_ADS_VIEWED = "amount_ads_viewed", FORCE_ADS_TO_FAIL_KEY = "debug_force_ads_to_fail";
    private const string CUSTOM_ADS_EVENT_NECESSARY_AD_AMOUNT_KEY = "custom_ad_event_ad_amount";
    private const string LOAD_ADS_WAITING_TIME = "load_ads_waiting_time", NO_ADS_LOCALIZATION_KEY = "floating_text.no_ads";
    private const int NOT_SET = -1;

    /// <summary>
    /// The one request awaiting an answer; a further ShowAd replaces it.
    /// </summary>
    private VideoRequest? m_request;
    private int m_adAmountForCustomAdsEvent;
    private bool m_isListening;

    public int AmountAdsViewed { get; private set; }

    private bool IsForcedToFail => preferences.GetBool(FORCE_ADS_TO_FAIL_KEY);
    /// <summary>
    /// True only at the exact count: with the default of 10, the signal for the tenth video carries
    /// true and that for the eleventh false.
    /// </summary>
    private bool HasWatchedSpecificAdAmount => AmountAdsViewed == m_adAmountForCustomAdsEvent;

    /// <summary>Runs with every town; the network is set up once.</summary>
    public void Init()
    {
        AmountAdsViewed = preferences.GetInt(AMOUNT_ADS_VIEWED);
        m_adAmountForCustomAdsEvent = settingsReader.Get(CUSTOM_ADS_EVENT_NECESSARY_AD_AMOUNT_KEY, 10);
        // The count and setting above are read again on each call, but a second subscription would
        // make every network event arrive twice.
        if (m_isListening) return;
        m_isListening = true;
        network.PhaseChanged += OnPhaseChanged;
        network.Rewarded += OnRewarded;
        network.ShowFailed += OnShowFailed;
        program.PauseChanged += OnPause;
        network.Init(device.Id);
        Log.Info($"{nameof(AdvertiseManager)} initialized with success!");
    }

    public bool IsAdReady() => !IsForcedToFail && network.IsVideoAvailable;

    public void OnPause(bool pause) => network.IsPaused = pause;

    public float GetLoadAdsTimeout() => settingsReader.Get(LOAD_ADS_WAITING_TIME, 10f);

    public int GetAmountByPlacement(IContent content, string placementId)
    {
        // Looks for the content's own amount first, then, outside the main game, for the one
        // shared by events, and finally settles on 1. For placement "p" in content "c" the keys
        // are "c_p_reward_amount" and "event_p_reward_amount".
        var amount = settingsReader.Get($"{content.staticDataId}_{placementId}_reward_amount", NOT_SET);
        if (amount == NOT_SET && !content.IsMainGame()) amount = settingsReader.Get($"event_{placementId}_reward_amount", NOT_SET);
        if (amount != NOT_SET) return amount;
        Log.Warning($"{{GetAmountByPlacement}} Could not found amount for the placement {placementId}");
        return 1;
    }

    public void ShowAd(IContent content, string placementId, Action<int> onAdSuccess, Action<AdError, int> onAdViewedFail)
    {
        m_request = new(placementId, GetAmountByPlacement(content, placementId), onAdSuccess, onAdViewedFail);
        // A forced failure takes the same path as a real one, so the failure callback runs before
        // ShowAd returns.
        if (IsForcedToFail) OnShowFailed(new(AdError.NO_VIDEO, i18N.Get(NO_ADS_LOCALIZATION_KEY)));
        else network.Show(placementId);
    }

    public void SubscriptionSkipVideoReward(IContent content, string placementId, Action<int> onAdSuccess)
    {
        // Drops any pending request, so a late network event cannot answer it as well.
        m_request = null;
        onAdSuccess(GetAmountByPlacement(content, placementId));
        // The reward is granted even for an empty placement id; only the signal is left out. A
        // skipped video does not raise AmountAdsViewed.
        if (placementId.Length == 0) Log.Error("[AdvertiseManager].[SubscriptionSkipVideoReward]: is empty or null.");
        else signalBus.Fire(new RewardVideoSkipSignal(placementId, network.GetPlacement(placementId), HasWatchedSpecificAdAmount));
    }

    private void OnPhaseChanged(VideoPhase phase)
    {
        if (phase == VideoPhase.Opened)
        {
            audioManager.MuteApplicationSound();
            signalBus.Fire(new RewardVideoOpenedSignal(m_request?.PlacementId ?? ""));
        }
        else if (phase == VideoPhase.Closed)
        {
            // Closing restores the sound but leaves the request alone; only a reward or a failure
            // answers it.
            Log.Warning("[RewardedVideoAdClosedEvent] reward video closed");
            audioManager.UnmuteApplicationSound();
        }
    }

    private void OnRewarded(AdPlacement placement)
    {
        // The request is taken before its callback runs, so the callback may start another video
        // without losing the new request. A reward with no request pending is not counted.
        if (TakeRequest() is not { } request) return;
        request.OnSuccess(request.Amount);
        // The count rises after the callback and before the signal, so the signal's flag includes
        // this video.
        preferences.SetInt(AMOUNT_ADS_VIEWED, ++AmountAdsViewed);
        signalBus.Fire(new RewardVideoSuccessSignal(request.PlacementId, placement, HasWatchedSpecificAdAmount));
    }

    private void OnShowFailed(AdError error)
    {
        Log.Error($"[AdvertiseManager.OnRewardVideoFailed]: Ad Failed, Reason = {error.Description}; error code = {error.Code}");
        if (TakeRequest() is not { } request) return;
        request.OnFailure(error, request.Amount);
        signalBus.Fire(new RewardVideoFailedSignal(request.PlacementId, error));
    }

    /// <summary>A request is answered once, whatever the network repeats.</summary>
    private VideoRequest? TakeRequest() => Interlocked.Exchange(ref m_request, null);

    private sealed record VideoRequest(string PlacementId, int Amount, Action<int> OnSuccess, Action<AdError, int> OnFailure);
}
