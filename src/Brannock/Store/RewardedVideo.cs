using Brannock.Ui;
using Tivra;

namespace Brannock.Store;

/// <summary>Gets a reward for a video: it waits for one, lets members skip it, and makes up for one that fails.</summary>
public sealed class RewardedVideo(
    IAdvertiseManager advertiseManager, PurchaseService purchaseService, IContent content, ScreenManager screenManager)
{
    public const string FAILED_TO_WATCH_TITLE_KEY = "screen.generic.failed_to_watch_ad_title";
    public const string UNABLE_TITLE_KEY = "screen.generic.unable_to_watch_ad_title";

    public bool CanSkip => purchaseService.CanSkipAds();

    /// <param name="button">Shows the wait; whoever closes its screen resets it.</param>
    /// <param name="onReward">Not called for a video that is closed early or that finds no connection.</param>
    public void Watch(LoadingButton button, string placementId, Action onReward)
    {
        if (CanSkip) advertiseManager.SubscriptionSkipVideoReward(content, placementId, _ => onReward());
        else button.TryWaitingAnimation(advertiseManager.IsAdReady, advertiseManager.GetLoadAdsTimeout(),
            () => advertiseManager.ShowAd(content, placementId, _ => onReward(), (error, _) => ShowFailure(error, onReward)));
    }

    /// <summary>Offers the reward although the video has failed, unless the connection was missing.</summary>
    public void ShowFailure(AdError error, Action onReward, string titleKey = FAILED_TO_WATCH_TITLE_KEY, Action? onDeclined = null) =>
        screenManager.Ask(error.Code == AdError.NO_CONNECTION
            ? new(null, null, "screen.generic.no_internet_connection_title", "screen.generic.no_internet_connection_description")
            : new(onReward, onDeclined, titleKey, "screen.generic.failed_to_watch_ad_description"));
}
