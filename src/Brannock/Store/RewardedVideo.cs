using Brannock.Offers;
using Brannock.Ui;
using Tivra;

namespace Brannock.Store;

/// <summary>Gets a reward for a video: it waits for one, lets members skip it, and makes up for one that fails.</summary>
public sealed class RewardedVideo(
    IAdvertiseManager advertiseManager, PurchaseService purchaseService, IContent content, ScreenManager screenManager,
    GenericScreenController.Factory dialogFactory)
{
    public bool CanSkip => purchaseService.CanSkipAds();

    /// <param name="button">Shows the wait; whoever closes its screen resets it.</param>
    /// <param name="onReward">Not called for a video that is closed early or that finds no connection.</param>
    public void Watch(LoadingButton button, string placementId, Action onReward)
    {
        if (CanSkip) advertiseManager.SubscriptionSkipVideoReward(content, placementId, _ => onReward());
        else button.TryWaitingAnimation(advertiseManager.IsAdReady, advertiseManager.GetLoadAdsTimeout(),
            () => advertiseManager.ShowAd(content, placementId, _ => onReward(), (error, _) => ShowFailure(error, onReward)));
    }

    private void ShowFailure(AdError error, Action onReward) => screenManager.GetScreen<GenericScreen>().Show(dialogFactory.Create(
        error.Code == AdError.NO_CONNECTION
            ? new(null, null, "screen.generic.no_internet_connection_title", "screen.generic.no_internet_connection_description")
            : new(onReward, null, "screen.generic.failed_to_watch_ad_title", "screen.generic.failed_to_watch_ad_description")));
}
