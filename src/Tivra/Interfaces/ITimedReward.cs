namespace Tivra;

/// <summary>A reward that fills up over time, such as a timer trunk.</summary>
public interface ITimedReward : IEntityController
{
    void Initialize();
    ITimedRewardData timedRewardData { get; }
    ITimedRewardSavedData timedRewardSavedData { get; }
    long durationRemaining { get; }
    bool CanClaim();
    void Claim();
}

public interface ITimedRewardData : IEntityData, ISavedDataProvider
{
    string rewardId { get; }
    long duration { get; }
}

public interface ITimedRewardSavedData : ISavedData
{
    long timeStarted { get; }
    void Restart(long startTimeMs);
}
