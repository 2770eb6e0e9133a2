using Brannock.Store;

namespace Brannock.Offers;

public enum VideoPhase { Opened, Started, Ended, Closed }

/// <summary>Where rewarded videos come from. A whole video is opened, started, ended, rewarded and closed, in this order.</summary>
public interface IVideoNetwork
{
    bool IsVideoAvailable { get; }
    bool IsPaused { set; }

    event Action<VideoPhase>? PhaseChanged;
    event Action<AdPlacement>? Rewarded;
    event Action<AdError>? ShowFailed;

    void Init(string userId);
    AdPlacement GetPlacement(string name);
    /// <param name="placementName">Empty for none in particular.</param>
    void Show(string placementName);
}
