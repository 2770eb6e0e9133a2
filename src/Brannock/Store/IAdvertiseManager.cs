using Tivra;

namespace Brannock.Store;

public sealed record AdError(int Code, string Description = "")
{
    public const int NO_VIDEO = 509, NO_CONNECTION = 520;
}

/// <summary>Videos that are watched for a reward. What a placement pays is counted in its own measure.</summary>
public interface IAdvertiseManager
{
    /// <summary>Videos watched to their end on this device.</summary>
    int AmountAdsViewed { get; }

    void Init();
    bool IsAdReady();
    void OnPause(bool pause);
    /// <summary>How many seconds a player waits for a video at most.</summary>
    float GetLoadAdsTimeout();
    int GetAmountByPlacement(IContent content, string placementId);
    /// <summary>Neither callback comes for a video that is closed early. Of two open requests the later one is answered.</summary>
    void ShowAd(IContent content, string placementId, Action<int> onAdSuccess, Action<AdError, int> onAdViewedFail);
    /// <summary>The reward without the video.</summary>
    void SubscriptionSkipVideoReward(IContent content, string placementId, Action<int> onAdSuccess);
}
