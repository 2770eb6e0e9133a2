using Tivra;

namespace Brannock.Progression;

public interface IMinigameController
{
    double Score { get; }
    bool IsPlaying { get; }
    int TotalTaps { get; }
    /// <summary>What one tap adds to the score.</summary>
    float TapValue { get; }
    void Initialize(IStage currentStage, IEconomy economy, AscensionRewardGroup[] ascensionRewardGroups);
    void Cleanup();
    /// <param name="onComplete">Gets the score.</param>
    void BeginMinigame(Action<double>? onComplete);
    /// <summary>Time is up at once.</summary>
    void ForceFinish();
}

/// <summary>Learns how the tickling went, right before the score is handed over.</summary>
public interface IMinigameReport
{
    void FillTapMinigameParams(int tierComplete, float ascensionPower, int totalTaps, float duration, int tapBase, int tapExp);
}
