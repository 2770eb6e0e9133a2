namespace Tivra;

/// <summary>
/// Plays the time the player was away. The clock goes back to the last moment of play while a content starts, and
/// then to now in one leap, with a stop just before each beginning and end of a boost on the way.
/// </summary>
public class OfflineActivityTracker(IEventManager eventManager, TimerService timerService, IEngineEventListener engineEventListener) : IService
{
    protected readonly IEventManager _eventManager = eventManager;
    protected readonly TimerService _timerService = timerService;
    protected readonly IEngineEventListener _engineEventListener = engineEventListener;
    protected IContent? _content;

    /// <summary>The present by the device's clock; the framework's own may lie behind.</summary>
    protected virtual long presentTimestamp => TimerUtil.ToTimestamp(DateTime.UtcNow);

    public virtual void Load(Action<IService>? callback = null)
    {
        _eventManager.Subscribe<ContentInitializedEvent>(OnContentInitialized);
        _eventManager.Subscribe<TivraInitializedEvent>(OnTivraInitialized);
        _engineEventListener.OnApplicationPaused += OnApplicationPaused;
        callback?.Invoke(this);
    }

    public virtual void Cleanup()
    {
        _engineEventListener.OnApplicationPaused -= OnApplicationPaused;
        _eventManager.Unsubscribe<ContentInitializedEvent>(OnContentInitialized);
        _eventManager.Unsubscribe<TivraInitializedEvent>(OnTivraInitialized);
    }

    protected virtual void OnContentInitialized(ContentInitializedEvent gameEvent)
    {
        _content = gameEvent.content;
        _timerService.catchUpEnd = HasActivityTimestamp() ? presentTimestamp : null;
        // A save can come from a clock that has been set back since
        _timerService.SetTime(HasActivityTimestamp() ? Math.Min(_content.contentSavedData.timeModified, presentTimestamp) : presentTimestamp);
    }

    protected virtual void OnTivraInitialized(TivraInitializedEvent gameEvent) => EvaluateOfflineActivity();

    protected virtual void OnApplicationPaused(bool paused)
    {
        if (!paused)
        {
            EvaluateOfflineActivity();
        }
    }

    protected virtual bool HasActivityTimestamp() => _content is { contentSavedData.timeModified: not 0 };

    protected virtual void EvaluateOfflineActivity()
    {
        if (!HasActivityTimestamp())
        {
            return;
        }
        var endTimestamp = presentTimestamp;
        _timerService.catchUpEnd = endTimestamp;
        var expired = GetExpiredListeners(endTimestamp);
        var timeOffline = endTimestamp - _timerService.timestamp;
        Announce<OfflineProgressEvent>(expired, timeOffline);
        EvaluateOfflineItems(expired);
        _timerService.SetTime(endTimestamp);
        _timerService.catchUpEnd = null;
        if (timeOffline < 0)
        {
            Array.ForEach([.. _timerService.timerListeners.OfType<TimedBoost>()], boost => boost.Initialize());
        }
        Announce<OfflineProgressEndEvent>(expired, timeOffline);
    }

    private void Announce<T>(ITimerListener[] timerListeners, long timeOffline) where T : OfflineEvent
    {
        var notice = _eventManager.Get<T>();
        notice.timerListeners = timerListeners;
        notice.timeOffline = timeOffline;
        _eventManager.Dispatch(notice);
    }

    protected virtual ITimerListener[] GetExpiredListeners(long endTimestamp) =>
        Array.FindAll(_timerService.timerListeners, listener => listener.timerSubscription?.endTimestamp <= endTimestamp);

    /// <summary>What was produced before a boost began or ended doesn't follow the change, what came after does.</summary>
    protected virtual void EvaluateOfflineItems(ITimerListener[] expiredListeners)
    {
        var boosts = Array.FindAll(expiredListeners, listener => listener is TimedBoost);
        while (boosts.Where(IsDue).MinBy(boost => boost.timerSubscription!.endTimestamp) is { } next)
        {
            _timerService.SetTime(next.timerSubscription!.endTimestamp - 1);
            next.OnTimerEnded(1);
        }
    }

    private bool IsDue(ITimerListener listener) =>
        _timerService.IsSubscribed(listener) && listener.timerSubscription!.endTimestamp <= _timerService.presentTimestamp;
}
