/*
 * Carries the news and the state changes of timed events. Start, end and progress events only
 * transport data, while the two player events change saved state in Apply. Apply works on what
 * Initialize was given, so Initialize has to come first, and the references are dropped again when
 * the instance returns to its pool.
 */
namespace Tivra;

/// <summary>A timed event began.</summary>
public class EventStartedEvent() : PooledEvent(typeof(EventStartedEvent))
{
    public string eventContentId { get; set; } = "";

    /// <summary>
    /// The instance is reused, so the id of the last event must not show up in the next.
    /// </summary>
    public override void OnReturnToPool() => eventContentId = "";
}

/// <summary>A timed event is over.</summary>
public class EventEndedEvent() : PooledEvent(typeof(EventEndedEvent))
{
    public string eventContentId { get; set; } = "";

    public override void OnReturnToPool() => eventContentId = "";
}

/// <summary>Pays the rewards of all milestones that were completed before the event ended.</summary>
public class ClaimEventRewardsPlayerEvent(IRewardManager rewardManager, ICurrencyManager currencyManager, IEventManager eventManager)
    : GrantRewardPlayerEvent(rewardManager, currencyManager, eventManager, typeof(ClaimEventRewardsPlayerEvent))
{
    protected IEventSettings? _eventSettings;

    /// <summary>
    /// Null until Initialize has run and again after the return to the pool; Apply fails in both
    /// states.
    /// </summary>
    public virtual IEventSettings eventSettings => _eventSettings!;

    public virtual void Initialize(IEventSettings eventSettings) => _eventSettings = eventSettings;

    public override void Apply()
    {
        foreach (var milestoneId in eventSettings.GetEarnedMilestones())
        {
            // A milestone without a configured pair does not stop the payout: Grant is called with
            // a null reward and whatever GetRewards returns for it.
            var pair = Array.Find(eventSettings.eventSettingsData.milestoneRewards, pair => pair.milestoneId == milestoneId);
            Grant(pair is null ? null : _rewardManager.GetReward(pair.rewardId), eventSettings.GetRewards(milestoneId));
        }
        // Runs once after the loop, also when no milestone was earned, because the flag covers the
        // event as a whole.
        eventSettings.eventSettingsSavedData.SetRewardsClaimed();
    }

    public override void OnReturnToPool()
    {
        base.OnReturnToPool();
        _eventSettings = null;
    }
}

/// <summary>A milestone was activated or came closer to its target.</summary>
public class MilestoneProgressEvent() : PooledEvent(typeof(MilestoneProgressEvent))
{
    public IMilestone? milestone { get; set; }
    public double currentProgression { get; set; }
    public double targetProgression { get; set; }
    public double difference { get; set; }

    /// <summary>
    /// Progress 50 of 200 gives 0.25. The target is read through the milestone, which is null after
    /// the return to the pool, so the value must be read before that.
    /// </summary>
    public virtual float progressionPercentage =>
        Math.Min(1f, (float)(currentProgression / milestone!.milestoneData.targetAmount));

    public override void OnReturnToPool()
    {
        milestone = null;
        currentProgression = 0;
        targetProgression = 0;
    }
}

/// <summary>Moves an event content on to its next milestone and stamps the completed one.</summary>
public class MilestoneCompletedPlayerEvent() : PlayerStateEvent(typeof(MilestoneCompletedPlayerEvent))
{
    protected IEventContent? _eventContent;
    protected IEventSettings? _eventSettings;
    protected IMilestone? _milestone;
    protected int _milestoneIndex;
    /// <summary>
    /// Handed on to readers of the event; Apply uses neither this nor the index.
    /// </summary>
    protected double _extraProgress;

    public virtual IEventContent eventContent => _eventContent!;
    public virtual IEventSettings eventSettings => _eventSettings!;
    public virtual IMilestone milestone => _milestone!;
    public virtual int milestoneIndex => _milestoneIndex;
    public virtual double extraProgress => _extraProgress;

    public virtual void Initialize(
        IEventContent eventContent, IEventSettings eventSettings, IMilestone milestone, int milestoneIndex, double extraProgress)
    {
        _eventContent = eventContent;
        _eventSettings = eventSettings;
        _milestone = milestone;
        _milestoneIndex = milestoneIndex;
        _extraProgress = extraProgress;
    }

    public override void Apply()
    {
        eventContent.eventContentSavedData.CompleteMilestone();
        // The id comes from the milestone kept since Initialize, so moving the content on in the
        // line above cannot change which milestone is completed here.
        eventSettings.CompleteMilestone(milestone.milestoneData.id);
    }

    /// <summary>
    /// Only references are released; the next Initialize overwrites the index and the extra
    /// progress.
    /// </summary>
    public override void OnReturnToPool()
    {
        _eventContent = null;
        _eventSettings = null;
        _milestone = null;
    }
}
