/*
 * Answers questions about reward videos without playing one: no ad is ever ready, showing one
 * fails at once, and skipping the video pays the amount that the settings name for the placement.
 */
using Brannock.App;
using Tivra;

namespace Brannock.Offers;

/// <summary>Knows what videos pay, but has none: nobody sends videos to this program.</summary>
public sealed class AdvertiseManager(ISettingsReader settingsReader) : IAdvertiseManager
{
    private const string WAITING_TIME_KEY = "load_ads_waiting_time";

    public bool IsAdReady() => false;

    public float GetLoadAdsTimeout() => settingsReader.Get(WAITING_TIME_KEY, 10f);

    public int GetAmountByPlacement(IContent content, string placementId)
    {
        // The content's own key wins over the key shared by the events, which is not read for the
        // main game. With neither set, the amount is 1.
        string own = $"{content.staticDataId}_{placementId}_reward_amount", ofAllEvents = $"event_{placementId}_reward_amount";
        if (settingsReader.Has(own)) return settingsReader.Get(own, 1);
        if (!content.IsMainGame() && settingsReader.Has(ofAllEvents)) return settingsReader.Get(ofAllEvents, 1);
        Log.Warning($"[AdvertiseManager] No setting says what \"{placementId}\" pays");
        return 1;
    }

    /// <summary>
    /// The failure callback runs before this method returns, with 0 as its amount.
    /// </summary>
    public void ShowAd(IContent content, string placementId, Action<int> onAdSuccess, Action<AdError, int> onAdViewedFail) =>
        onAdViewedFail(new(AdError.NO_CONNECTION), 0);

    public void SubscriptionSkipVideoReward(IContent content, string placementId, Action<int> onAdSuccess) =>
        onAdSuccess(GetAmountByPlacement(content, placementId));
}
