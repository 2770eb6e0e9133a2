/*
 * Defines a timed event and builds the two objects that run on it. CreateSavedData makes a record
 * with an entry for each configured milestone, and Create passes the definition, that record and
 * the services from the container to a new EventSettings.
 */
namespace Tivra;

/// <summary>Definition of a timed event: how long it runs, what its milestones pay and where that is claimed.</summary>
public class EventSettingsData(
    string id, string eventContentId, string claimInContentId, MilestoneRewardPair[] milestoneRewards, float eventDurationInSeconds)
    : StaticData(id), IEventSettingsData
{
    [Names<IEventContentData>] protected string _eventContentId = eventContentId;
    [Names<IContentData>] protected string _claimInContentId = claimInContentId;
    [Needed] protected MilestoneRewardPair[] _milestoneRewards = milestoneRewards;
    [Above(0)] protected float _eventDurationInSeconds = eventDurationInSeconds;

    public virtual string eventContentId => _eventContentId;
    public virtual string claimInContentId => _claimInContentId;
    public virtual MilestoneRewardPair[] milestoneRewards => _milestoneRewards;
    /// <summary>
    /// Configured in seconds but handed out in milliseconds, the unit in which
    /// EventSettingsSavedData keeps start and end.
    /// </summary>
    public virtual long eventDurationInMilliseconds => TimerUtil.SecondsToMilliseconds(_eventDurationInSeconds);

    public virtual ISavedData CreateSavedData(string savedId, IDependencyContainer container) =>
        new EventSettingsSavedData([.. _milestoneRewards.Select(pair => pair.milestoneId)], savedId, container);

    /// <summary>
    /// The result is null when T is a type that EventSettings cannot be cast to.
    /// </summary>
    public virtual T? Create<T>(IDependencyContainer container) where T : class =>
        new EventSettings(new EventSettingsParameters
        {
            instanceId = id,
            eventSettingsData = this,
            eventSettingsSavedData = container.Resolve<ISavedDataManager>().GetSavedData<IEventSettingsSavedData, IEventSettingsData>(id, this)!,
            eventManager = container.Resolve<IEventManager>(),
            timerService = container.Resolve<ITimerService>(),
            rewardManager = container.Resolve<IRewardManager>(),
            staticDataManager = container.Resolve<IStaticDataManager>(),
        }) as T;

    /// <summary>
    /// The first pair with the id wins. A missing pair throws here, whereas
    /// ClaimEventRewardsPlayerEvent does its own lookup and carries on with a null reward.
    /// </summary>
    public virtual string GetMappedRewardId(string milestoneId) =>
        Array.Find(milestoneRewards, pair => pair.milestoneId == milestoneId)?.rewardId
        ?? throw new DataNotFoundException($"Could not find mapped rewardId for milestone: {milestoneId}");
}
