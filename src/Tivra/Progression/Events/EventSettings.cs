namespace Tivra;

/// <summary>Runs one timed event against the clock and pays its milestones afterwards, once.</summary>
public class EventSettings : EntityController, IEventSettings, ITimerListener
{
    protected readonly IEventSettingsData _eventSettingsData;
    protected readonly IEventSettingsSavedData _eventSettingsSavedData;
    protected readonly IEventManager _eventManager;
    protected readonly ITimerService _timerService;
    protected ITimerSubscription? _timerSubscription;

    public EventSettings(EventSettingsParameters parameters) : base(parameters.instanceId)
    {
        _eventSettingsData = parameters.eventSettingsData;
        _eventSettingsSavedData = parameters.eventSettingsSavedData;
        _eventManager = parameters.eventManager;
        _timerService = parameters.timerService;
        _eventManager.Subscribe<ContentInitializedEvent>(OnContentInitialized);
    }

    public override string staticDataId => _eventSettingsData.id;
    public virtual IEventSettingsData eventSettingsData => _eventSettingsData;
    public virtual IEventSettingsSavedData eventSettingsSavedData => _eventSettingsSavedData;
    public virtual ITimerSubscription? timerSubscription => _timerSubscription;
    public virtual bool isActive => _eventSettingsSavedData is { timeStartedInMilliseconds: > 0, isComplete: false };
    public virtual bool isOver => _eventSettingsSavedData.isComplete || (isActive && _timerService.timestamp > ScheduledEnd);

    private long ScheduledEnd =>
        _eventSettingsSavedData.timeStartedInMilliseconds + _eventSettingsData.eventDurationInMilliseconds;

    protected virtual void OnContentInitialized(ContentInitializedEvent gameEvent)
    {
        if (isActive)
        {
            SubscribeTimer();
        }
    }

    public virtual void StartEvent(long timestampInMilliseconds)
    {
        _eventSettingsSavedData.StartEvent(timestampInMilliseconds);
        SubscribeTimer();
        var started = _eventManager.Get<EventStartedEvent>();
        started.eventContentId = _eventSettingsData.eventContentId;
        _eventManager.Dispatch(started);
    }

    public virtual void EndEvent(long timestampInMilliseconds)
    {
        _eventSettingsSavedData.EndEvent(timestampInMilliseconds);
        _timerService.Unsubscribe(this);
        var ended = _eventManager.Get<EventEndedEvent>();
        ended.eventContentId = _eventSettingsData.eventContentId;
        _eventManager.Dispatch(ended);
    }

    public virtual void UpdateProgression(float progression) { }

    // The end is the scheduled one, however late the timer is looked at.
    public virtual void OnTimerEnded(long count) => EndEvent(Math.Min(_timerService.timestamp, ScheduledEnd));

    public virtual bool CanCompleteMilestone(string milestoneId) =>
        Array.Exists(_eventSettingsData.milestoneRewards, pair => pair.milestoneId == milestoneId);

    public virtual void CompleteMilestone(string milestoneId)
    {
        // After the end the foretold time stands. When the clock leaps past it, income may arrive before the end is noticed.
        if (!isOver)
        {
            SetMilestoneCompletionTime(milestoneId, _timerService.timestamp);
        }
    }

    public virtual void SetMilestoneCompletionTime(string milestoneId, long timestampInMilliseconds)
    {
        if (CanCompleteMilestone(milestoneId))
        {
            _eventSettingsSavedData.CompleteMilestone(milestoneId, timestampInMilliseconds);
        }
        else
        {
            TivraLog.LogException(new MilestoneNotFoundException($"Could not find Milestone {milestoneId}"));
        }
    }

    public virtual MilestoneCompletionInfo? GetMilestoneCompletionInfo(string milestoneId) =>
        Array.Find(_eventSettingsSavedData.milestoneCompletionInfo, info => info.milestoneId == milestoneId);

    public virtual string[] GetRewardIds() =>
    [
        .. _eventSettingsSavedData.milestoneCompletionInfo
            .Where(info => !string.IsNullOrEmpty(info.milestoneId)
                && info.completionTime <= _eventSettingsSavedData.timeCompletedInMilliseconds)
            .Select(info => _eventSettingsData.GetMappedRewardId(info.milestoneId)),
    ];

    public virtual bool CanClaimRewards(string contentId) =>
        _eventSettingsSavedData is { isComplete: true, areRewardsClaimed: false }
        && contentId == _eventSettingsData.claimInContentId
        && GetRewardIds().Length > 0;

    public virtual void ClaimRewards(string contentId)
    {
        if (!CanClaimRewards(contentId))
        {
            TivraLog.LogException(new InvalidRewardClaimException(
                $"Could not claim {GetRewardIds().Length} rewards while in Content {contentId}"));
            return;
        }
        var claimed = _eventManager.Get<ClaimEventRewardsPlayerEvent>();
        claimed.Initialize(this);
        _eventManager.Dispatch(claimed);
    }

    public override void Cleanup(IEntityCache entityCache)
    {
        _timerService.Unsubscribe(this);
        _eventManager.Unsubscribe<ContentInitializedEvent>(OnContentInitialized);
    }

    private void SubscribeTimer()
    {
        _timerSubscription = new TimerSubscription(
            _eventSettingsData.eventDurationInMilliseconds, _eventSettingsSavedData.timeStartedInMilliseconds, false);
        _timerService.Subscribe(this);
    }
}

public class EventSettingsParameters
{
    public required string instanceId { get; set; }
    public required IEventSettingsData eventSettingsData { get; set; }
    public required IEventSettingsSavedData eventSettingsSavedData { get; set; }
    public required IEventManager eventManager { get; set; }
    public required ITimerService timerService { get; set; }
}
