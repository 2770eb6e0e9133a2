namespace Tivra;

/// <summary>A timed event: when it runs, its milestones' rewards and where they are claimed.</summary>
public interface IEventSettings : IEntityController
{
    IEventSettingsData eventSettingsData { get; }
    IEventSettingsSavedData eventSettingsSavedData { get; }
    bool isActive { get; }
    /// <summary>The end has passed, also when the timer has not noticed it yet.</summary>
    bool isOver { get; }
    bool CanCompleteMilestone(string milestoneId);
    void CompleteMilestone(string milestoneId);
    void SetMilestoneCompletionTime(string milestoneId, long timestampInMilliseconds);
    MilestoneCompletionInfo? GetMilestoneCompletionInfo(string milestoneId);
    void StartEvent(long timestampInMilliseconds);
    void MoveEvent(long timestampInMilliseconds);
    void EndEvent(long timestampInMilliseconds);
    bool CanClaimRewards(string contentId);
    void ClaimRewards(string contentId);
    /// <summary>
    /// Those of a finished event that were reached in time. One that is no longer defined is passed over, unless it was paid for.
    /// </summary>
    string[] GetEarnedMilestones();
    string[] GetRewardIds();
    /// <summary>What the milestone pays: once it is reached what was defined then, also after a new version of the event.</summary>
    CurrencyAmount[] GetRewards(string milestoneId);
}

public interface IEventSettingsData : IEntityData, ISavedDataProvider
{
    string eventContentId { get; }
    string claimInContentId { get; }
    MilestoneRewardPair[] milestoneRewards { get; }
    long eventDurationInMilliseconds { get; }
    string GetMappedRewardId(string milestoneId);
}

public interface IEventSettingsSavedData : ISavedData
{
    MilestoneCompletionInfo[] milestoneCompletionInfo { get; }
    long timeStartedInMilliseconds { get; }
    long timeCompletedInMilliseconds { get; }
    bool isComplete { get; }
    bool areRewardsClaimed { get; }
    /// <param name="rewards">What it pays from now on; null for one that is only foretold.</param>
    void CompleteMilestone(string milestoneId, long timestampInMilliseconds, CurrencyAmount[]? rewards = null);
    void StartEvent(long eventStartTimeInMilliseconds);
    void EndEvent(long eventEndTimeInMilliseconds);
    void SetRewardsClaimed();
}

public interface IMilestone : IEntityController
{
    IMilestoneData milestoneData { get; }
    IMilestoneSavedData milestoneSavedData { get; }
    double targetProgression { get; }
    float normalizedProgress { get; }
    bool canClaim { get; }
    void Activate(double initialProgress);
    void Deactivate();
}

public interface IMilestoneData : IEntityData, ISavedDataProvider
{
    string currencyId { get; }
    double targetAmount { get; }
    string rewardId { get; }
}

public interface IMilestoneSavedData : ISavedData
{
    double progress { get; }
    void Progress(double value);
}
