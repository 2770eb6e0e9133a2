using Tivra;

namespace Brannock.Offers;

public sealed record AdError(int Code)
{
    public const int NO_CONNECTION = 520;
}

/// <summary>Videos that are watched for a reward. What a placement pays is counted in its own measure.</summary>
public interface IAdvertiseManager
{
    bool IsAdReady();
    /// <summary>How many seconds a player waits for a video at most.</summary>
    float GetLoadAdsTimeout();
    int GetAmountByPlacement(IContent content, string placementId);
    void ShowAd(IContent content, string placementId, Action<int> onAdSuccess, Action<AdError, int> onAdViewedFail);
    /// <summary>The reward without the video.</summary>
    void SubscriptionSkipVideoReward(IContent content, string placementId, Action<int> onAdSuccess);
}
