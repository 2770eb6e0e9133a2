namespace Brannock.Analytics;

public enum AnalyticsBossFightStep { Started, Instructions_Completed, Finished, Rewards_Collected }

/// <summary>How far the player has come with a cloud.</summary>
public sealed record OnBossFightAnalyticsSignal(
    AnalyticsBossFightStep Step, int TierComplete = 0, float AscensionPower = 0, int TotalTaps = 0, float Duration = 0);
