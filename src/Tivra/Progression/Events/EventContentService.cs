/*
 * Registers the settings of timed events by content id and regularly projects when the open
 * milestones of the current event content will be completed. Setting a content loads the settings,
 * which are registered as their EntityAddedEvent arrives; once the game is initialized, the timer
 * and the pause signal drive CalculateMilestoneCompletionTime. That method chains the projections
 * and stores the times in the settings, which use them when the event ends. PreClearContentEvent
 * has to come before ClearContentPlayerEvent, because the last projection needs settings that the
 * latter removes.
 */
namespace Tivra;

/// <summary>
/// Knows all timed events of the loaded content. While one is played it foretells when the open milestones will be
/// reached, so that an event that ends while the player is away still pays them.
/// </summary>
public class EventContentService(
    IEventManager eventManager, IEntityCache entityCache, ILoaderService loaderService,
    IProjectionService projectionService, ITimerService timerService, IEngineEventListener engineEventListener)
    : IEventContentService, ITimerListener
{
    /// <summary>
    /// Time between two projections, 15 seconds.
    /// </summary>
    public const long SERIALIZATION_INTERVAL_MILLISECONDS = 15000;

    /// <summary>
    /// Keyed by the id of the event's content, not by that of the settings.
    /// </summary>
    protected readonly Dictionary<string, IEventSettings> _eventSettingsLookup = [];
    protected readonly IEventManager _eventManager = eventManager;
    protected readonly IEntityCache _entityCache = entityCache;
    protected readonly ILoaderService _loaderService = loaderService;
    protected readonly IProjectionService _projectionService = projectionService;
    protected readonly ITimerService _timerService = timerService;
    protected readonly IEngineEventListener _engineEventListener = engineEventListener;
    /// <summary>
    /// Empty until a content is set. It may also name a content that is no timed event, in which
    /// case isEventContent is false.
    /// </summary>
    protected string _currentContentId = "";
    protected ITimerSubscription? _timerSubscription;

    public virtual ITimerSubscription? timerSubscription => _timerSubscription;
    protected virtual bool isEventContent => GetEventSettings(_currentContentId) is not null;

    public virtual void Load(Action<IService>? callback = null)
    {
        _timerSubscription = new TimerSubscription(SERIALIZATION_INTERVAL_MILLISECONDS, true);
        _eventManager.Subscribe<SetContentPlayerEvent>(OnSetContent);
        _eventManager.Subscribe<EntityAddedEvent>(OnEntityAdded);
        _eventManager.Subscribe<ClearContentPlayerEvent>(OnClearContent);
        _eventManager.Subscribe<PreClearContentEvent>(OnPreClearContent);
        _eventManager.Subscribe<TivraInitializedEvent>(OnTivraInitialized);
        _eventManager.Subscribe<AdvanceStagePlayerEvent>(OnAdvanceStage);
        callback?.Invoke(this);
    }

    public virtual void Cleanup()
    {
        _eventManager.Unsubscribe<SetContentPlayerEvent>(OnSetContent);
        _eventManager.Unsubscribe<EntityAddedEvent>(OnEntityAdded);
        _eventManager.Unsubscribe<ClearContentPlayerEvent>(OnClearContent);
        _eventManager.Unsubscribe<PreClearContentEvent>(OnPreClearContent);
        _eventManager.Unsubscribe<TivraInitializedEvent>(OnTivraInitialized);
        _eventManager.Unsubscribe<AdvanceStagePlayerEvent>(OnAdvanceStage);
        ForgetEventSettings();
        StopTracking();
        _timerSubscription = null;
    }

    public virtual void RegisterEventSettings(IEventSettings[] eventSettings)
    {
        foreach (var settings in eventSettings)
        {
            RegisterEventSettings(settings);
        }
    }

    public virtual void RegisterEventSettings(IEventSettings eventSettings)
    {
        var eventContentId = eventSettings.eventSettingsData.eventContentId;
        if (string.IsNullOrEmpty(eventContentId))
        {
            throw new DataException($"Missing required field eventContentId in EventSettings {eventSettings.eventSettingsData.id}");
        }
        _eventSettingsLookup[eventContentId] = eventSettings;
    }

    public virtual IEventSettings[] GetAllEventSettings() => [.. _eventSettingsLookup.Values];

    public virtual IEventSettings? GetEventSettings(string eventContentId) => _eventSettingsLookup.GetValueOrDefault(eventContentId);

    /// <summary>
    /// The settings are asked with the content being played, since rewards are claimed in one
    /// certain content, which need not be the event's own.
    /// </summary>
    public virtual bool CanClaimRewards(string eventContentId) =>
        GetEventSettings(eventContentId)?.CanClaimRewards(_currentContentId) ?? false;

    public virtual void ClaimRewards(string eventContentId)
    {
        if (GetEventSettings(eventContentId) is { } settings)
        {
            settings.ClaimRewards(_currentContentId);
        }
        else
        {
            TivraLog.LogException(new InvalidRewardClaimException($"Could not claim rewards of unknown event {eventContentId}"));
        }
    }

    protected virtual void OnSetContent(SetContentPlayerEvent playerEvent)
    {
        _loaderService.LoadAllEntitiesOfType<IEventSettings, IEventSettingsData>();
        _currentContentId = playerEvent.contentId;
    }

    protected virtual void OnEntityAdded(EntityAddedEvent entityEvent)
    {
        if (entityEvent.entity is IEventSettings settings)
        {
            RegisterEventSettings(settings);
        }
    }

    protected virtual void OnTivraInitialized(TivraInitializedEvent gameEvent)
    {
        // Content without event settings needs no projection, so neither the timer nor the pause
        // signal is followed.
        if (!isEventContent)
        {
            return;
        }
        _engineEventListener.OnApplicationPaused += OnApplicationPaused;
        _timerService.Subscribe(this);
    }

    protected virtual void OnPreClearContent(PreClearContentEvent contentEvent)
    {
        if (!isEventContent)
        {
            return;
        }
        // Tracking stops first; then a last projection is made while content and settings can
        // still be looked up.
        StopTracking();
        CalculateMilestoneCompletionTime();
    }

    protected virtual void OnClearContent(ClearContentPlayerEvent playerEvent) => ForgetEventSettings();

    /// <summary>The income that the milestones were foretold with has ended, and the event may end before the next look.</summary>
    protected virtual void OnAdvanceStage(AdvanceStagePlayerEvent playerEvent)
    {
        if (isEventContent)
        {
            CalculateMilestoneCompletionTime();
        }
    }

    protected virtual void OnApplicationPaused(bool paused)
    {
        // Resuming needs nothing. The projection matters before going away, since the game may not
        // run again until the event has ended.
        if (paused)
        {
            CalculateMilestoneCompletionTime();
        }
    }

    public virtual void UpdateProgression(float progression) { }

    /// <summary>While the time away is played, income may arrive after this, so what was foretold stands.</summary>
    public virtual void OnTimerEnded(long count)
    {
        // Equal timestamps mean that the game clock is not behind the present.
        if (_timerService.timestamp == _timerService.presentTimestamp)
        {
            CalculateMilestoneCompletionTime();
        }
    }

    protected virtual void CalculateMilestoneCompletionTime()
    {
        if (GetEventSettings(_currentContentId) is not { } settings
            || _entityCache.GetEntity<IEventContent>(_currentContentId) is not { } content)
        {
            TivraLog.LogWarning("EventContentService requires a valid IEventContent to track Milestone Completion");
            return;
        }
        // Payouts are refreshed once here; the calls per milestone then pass refreshPayout false
        // and reuse them.
        _projectionService.GetPayoutProjections(refreshPayout: true);
        // Milestones are worked on one after the other, so each starts where the one before ends.
        // At time 1000, a first one projected for 5000 makes the second start at 5000, not at
        // 1000.
        var start = _timerService.timestamp;
        // The first milestoneIndex entries are the reached ones, since EventContent puts those in
        // front.
        foreach (var milestone in content.milestones.Skip(content.eventContentSavedData.milestoneIndex))
        {
            // While the event runs, a foretold time that has passed has not come true: the milestone would be completed
            if (settings.GetMilestoneCompletionInfo(milestone.instanceId) is not { } info
                || (settings.isOver && _timerService.timestamp >= info.completionTime))
            {
                // Passed over without moving start, so the next milestone is reckoned from the
                // same time.
                continue;
            }
            // Here long.MaxValue stands for never: once a milestone cannot be reached, those after
            // it get the same value without a projection.
            if (start != long.MaxValue)
            {
                start = CalculateMilestoneCompletionTime(milestone, start);
            }
            settings.SetMilestoneCompletionTime(milestone.instanceId, start);
        }
    }

    /// <summary>
    /// Asks for the missing amount only: a target of 500 with 120 gathered is projected for 380,
    /// counted from milestoneStartTime.
    /// </summary>
    protected virtual long CalculateMilestoneCompletionTime(IMilestone milestone, long milestoneStartTime)
    {
        var missing = milestone.targetProgression - milestone.milestoneSavedData.progress;
        return _projectionService.GetTimeToTargetAmount(
            new CurrencyAmount(milestone.milestoneData.currencyId, missing), milestoneStartTime, refreshPayout: false);
    }

    /// <summary>
    /// Also runs when tracking never began; taking a handler off an event that does not hold it has
    /// no effect.
    /// </summary>
    private void StopTracking()
    {
        _timerService.Unsubscribe(this);
        _engineEventListener.OnApplicationPaused -= OnApplicationPaused;
    }

    private void ForgetEventSettings()
    {
        // The settings hold subscriptions of their own, so they are cleaned up before the lookup
        // lets them go.
        foreach (var settings in _eventSettingsLookup.Values)
        {
            settings.Cleanup(_entityCache);
        }
        _eventSettingsLookup.Clear();
    }
}
