/*
 * Tracks one timed event from its start to the claim of its rewards, with its state kept in the
 * saved record. StartEvent records the start and sets a timer for the duration; OnTimerEnded leads
 * to EndEvent, which settles the earned milestones and announces the end. Meanwhile
 * SetMilestoneCompletionTime takes both real and foretold times and tells them apart by
 * LatestCompletion. After the end, rewards can be claimed in the content named by
 * claimInContentId.
 */
namespace Tivra;

/// <summary>Runs one timed event against the clock and pays its milestones afterwards, once.</summary>
public class EventSettings : EntityController, IEventSettings, ITimerListener
{
    protected readonly IEventSettingsData _eventSettingsData;
    protected readonly IEventSettingsSavedData _eventSettingsSavedData;
    protected readonly IEventManager _eventManager;
    protected readonly ITimerService _timerService;
    protected readonly IRewardManager _rewardManager;
    protected readonly IStaticDataManager _staticDataManager;
    protected ITimerSubscription? _timerSubscription;
    /// <summary>
    /// Keeps MoveEvent from starting the timer too early; OnContentInitialized then does it with
    /// the new dates.
    /// </summary>
    private bool _isContentInitialized;

    public EventSettings(EventSettingsParameters parameters) : base(parameters.instanceId)
    {
        _eventSettingsData = parameters.eventSettingsData;
        _eventSettingsSavedData = parameters.eventSettingsSavedData;
        _eventManager = parameters.eventManager;
        _timerService = parameters.timerService;
        _rewardManager = parameters.rewardManager;
        _staticDataManager = parameters.staticDataManager;
        _eventManager.Subscribe<ContentInitializedEvent>(OnContentInitialized);
    }

    public override string staticDataId => _eventSettingsData.id;
    public virtual IEventSettingsData eventSettingsData => _eventSettingsData;
    public virtual IEventSettingsSavedData eventSettingsSavedData => _eventSettingsSavedData;
    public virtual ITimerSubscription? timerSubscription => _timerSubscription;
    public virtual bool isActive => _eventSettingsSavedData is { timeStartedInMilliseconds: > 0, isComplete: false };
    /// <summary>
    /// The scheduled end itself still belongs to the event: started at 1000 with a duration of
    /// 5000, it is over from 6001 on.
    /// </summary>
    public virtual bool isOver => _eventSettingsSavedData.isComplete || (isActive && _timerService.timestamp > ScheduledEnd);

    /// <summary>
    /// The latest time at which a milestone counts as reached: the recorded end for a finished
    /// event, otherwise now.
    /// </summary>
    private long LatestCompletion =>
        _eventSettingsSavedData.isComplete ? _eventSettingsSavedData.timeCompletedInMilliseconds : _timerService.timestamp;

    private long ScheduledEnd =>
        _eventSettingsSavedData.timeStartedInMilliseconds + _eventSettingsData.eventDurationInMilliseconds;

    protected virtual void OnContentInitialized(ContentInitializedEvent gameEvent)
    {
        _isContentInitialized = true;
        // An event that is already running according to its record gets its timer here; one that
        // starts later gets it in StartEvent.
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

    /// <summary>Gives an event that has started other dates. One that was over goes on if its new end lies ahead.</summary>
    public virtual void MoveEvent(long timestampInMilliseconds)
    {
        // A start of 0 means not started; such an event is left to StartEvent.
        if (_eventSettingsSavedData.timeStartedInMilliseconds == 0)
        {
            return;
        }
        if (_eventSettingsSavedData.timeStartedInMilliseconds != timestampInMilliseconds)
        {
            _eventSettingsSavedData.StartEvent(timestampInMilliseconds);
        }
        // Measured against the present, not against the game clock, which may lag behind. The end
        // time 0 has to be written before isActive is read below.
        if (_eventSettingsSavedData.isComplete && _timerService.presentTimestamp < ScheduledEnd)
        {
            _eventSettingsSavedData.EndEvent(0);
        }
        // Before that the clock does not stand where the player has left
        if (isActive && _isContentInitialized)
        {
            SubscribeTimer();
        }
    }

    public virtual void EndEvent(long timestampInMilliseconds)
    {
        // Must come first: GetEarnedMilestones is empty until the record is complete, and
        // LatestCompletion has to be the end time from here on.
        _eventSettingsSavedData.EndEvent(timestampInMilliseconds);
        // Each earned milestone is set again with its own time, which now passes as reached and
        // stores its rewards. With an end at 6000, one foretold for 5500 is earned and one for
        // 7000 is not. Those without a mapped reward are left out, as setting them would only log
        // an error.
        foreach (var milestoneId in GetEarnedMilestones().Where(CanCompleteMilestone))
        {
            SetMilestoneCompletionTime(milestoneId, GetMilestoneCompletionInfo(milestoneId)!.completionTime);
        }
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
            // A time up to LatestCompletion is a fact and stores the rewards; a later one is a
            // forecast and stores null. While the event runs and the clock shows 4000, a time of
            // 4000 is reached and 9000 is not.
            var isReached = timestampInMilliseconds <= LatestCompletion;
            _eventSettingsSavedData.CompleteMilestone(milestoneId, timestampInMilliseconds, isReached ? GetRewards(milestoneId) : null);
        }
        else
        {
            TivraLog.LogException(new MilestoneNotFoundException($"Could not find Milestone {milestoneId}"));
        }
    }

    public virtual MilestoneCompletionInfo? GetMilestoneCompletionInfo(string milestoneId) =>
        Array.Find(_eventSettingsSavedData.milestoneCompletionInfo, info => info.milestoneId == milestoneId);

    /// <summary>
    /// Empty before the end, so nothing can be claimed while the event runs. Entries marked BOUGHT
    /// pass the second filter even without a mapped reward, which is why GetRewardIds filters once
    /// more.
    /// </summary>
    public virtual string[] GetEarnedMilestones() => !_eventSettingsSavedData.isComplete ? [] :
    [
        .. _eventSettingsSavedData.milestoneCompletionInfo
            .Where(info => info.isReached || info.completionTime <= LatestCompletion)
            .Where(info => info.completionTime == MilestoneCompletionInfo.BOUGHT || CanCompleteMilestone(info.milestoneId))
            .Select(info => info.milestoneId),
    ];

    public virtual string[] GetRewardIds() =>
        [.. GetEarnedMilestones().Where(CanCompleteMilestone).Select(_eventSettingsData.GetMappedRewardId)];

    public virtual CurrencyAmount[] GetRewards(string milestoneId)
    {
        // Stored rewards come before a new draw, so a milestone once settled keeps what was stored
        // for it.
        var rewards = GetMilestoneCompletionInfo(milestoneId)?.rewards;
        if (rewards is null && CanCompleteMilestone(milestoneId))
        {
            // Always the same draw, so that what is shown beforehand comes
            rewards = _rewardManager.GetReward(_eventSettingsData.GetMappedRewardId(milestoneId))?.CalculateRewards(0);
        }
        // Missing rewards give an empty array, and those in a currency that the static data does
        // not hold are dropped.
        return Array.FindAll(rewards ?? [], reward => _staticDataManager.HasData<ICurrencyData>(reward.currencyId));
    }

    public virtual bool CanClaimRewards(string contentId) =>
        _eventSettingsSavedData is { isComplete: true, areRewardsClaimed: false }
        && contentId == _eventSettingsData.claimInContentId
        && GetEarnedMilestones().Length > 0;

    public virtual void ClaimRewards(string contentId)
    {
        if (!CanClaimRewards(contentId))
        {
            TivraLog.LogException(new InvalidRewardClaimException(
                $"Could not claim {GetEarnedMilestones().Length} rewards while in Content {contentId}"));
            return;
        }
        // Nothing is paid in this method: the event carries these settings to its listeners.
        var claimed = _eventManager.Get<ClaimEventRewardsPlayerEvent>();
        claimed.Initialize(this);
        _eventManager.Dispatch(claimed);
    }

    public override void Cleanup(IEntityCache entityCache)
    {
        // Undoes the timer's subscription and the one made in the constructor, so that neither
        // calls back into a discarded object.
        _timerService.Unsubscribe(this);
        _eventManager.Unsubscribe<ContentInitializedEvent>(OnContentInitialized);
    }

    private void SubscribeTimer()
    {
        // Built afresh each time, so that after MoveEvent the timer counts from the new start.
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
    public required IRewardManager rewardManager { get; set; }
    public required IStaticDataManager staticDataManager { get; set; }
}
