using Brannock.Store;
using Tivra;

namespace Brannock.Offers;

/// <summary>A placement as the ad network knows it.</summary>
public sealed record AdPlacement(string Name, int RewardAmount);

public sealed record RewardVideoOpenedSignal(string PlacementId);

/// <param name="HasWatchedSpecificAdAmount">This video has brought the count to the number that analytics reports once.</param>
public sealed record RewardVideoSuccessSignal(string PlacementId, AdPlacement? IronSourcePlacement, bool HasWatchedSpecificAdAmount);

/// <summary>A member got the reward without the video.</summary>
public sealed record RewardVideoSkipSignal(string PlacementId, AdPlacement? IronSourcePlacement, bool HasWatchedSpecificAdAmount);

public sealed record RewardVideoFailedSignal(string PlacementId, AdError Error);

/// <summary>The flying bonus offers its video, or the player has asked for it.</summary>
/// <param name="ItemName">The id of the currency.</param>
public sealed record FloatingRewardProgressSignal(
    string ActionName, IContent Content, string ItemName, double ItemAmount, float ItemMultiplier)
{
    public const string HOVERBOARD_AD_TRIGGERED = "hoverboard_ad_triggered", HOVERBOARD_AD_ACCEPTED = "hoverboard_ad_accepted";
}
