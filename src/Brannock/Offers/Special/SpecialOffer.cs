/*
 * Runs one special offer from its trigger to its end. Resume picks the path from the saved record:
 * a scheduled offer waits for its start time, a running one gets its timer back, and otherwise the
 * trigger is armed if the current stage is the offer's own. A met condition starts or schedules
 * the offer, and both ways lead to Begin, which trims the duration, subscribes the timer and
 * announces the start. The record must be written before Begin, which reads the start time from
 * it.
 */
using Brannock.App;
using Brannock.Progression;
using Brannock.Store;
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Offers;

/// <summary>A bundle that is on sale for a time: it waits for its trigger, runs on the game's clock, and ends or is bought.</summary>
public sealed class SpecialOffer(
    SpecialOfferData data, SpecialOfferSavedData record, IEventManager eventManager, ITimerService timerService, IContent content,
    IPlotPointDataProvider plotPointData, IRunningContent runningContent, ServerTime serverTime, ContentIdentity identity,
    ProductChoice productChoice) : EntityController(data.id), ISpecialOffer, ITimerListener
{
    private IPlotPointActivationCondition? m_condition;
    private IDisposable? m_stageListener;
    private Routine? m_scheduledSpecialOffer;

    public override string staticDataId => data.id;
    public ISpecialOfferData specialOfferData => data;
    public ISpecialOfferSavedData specialOfferSavedData => record;
    public string[] rewardIds => data.rewardIds;
    /// <summary>
    /// A start time of 0 means never started; without the middle check, any clock value would make
    /// an untouched offer active.
    /// </summary>
    public bool isActive => !record.isEnded && record.timeStartedInMilliseconds > 0 && Now >= record.timeStartedInMilliseconds;
    public bool isFinite => data.durationInMilliseconds >= 0;
    public bool IsLocalTriggered => record.isLocalTriggered;
    public ITimerSubscription? timerSubscription { get; private set; }

    /// <summary>
    /// The setting's key is the offer's id without its content prefix: in content "town", the offer
    /// "town_bundle" looks up "bundle". The choice is made once, at construction.
    /// </summary>
    public IIAPProductData IAPProduct { get; } =
        productChoice.Choose(data.id.Replace($"{identity.ContentToLoad}_", "", StringComparison.Ordinal), data.IAPProductId);

    private long Now => timerService.timestamp;

    public void StartSpecialOffer(long timestamp, bool isLocalTriggered)
    {
        // Ends a pending wait, so that it can't begin the same offer a second time.
        m_scheduledSpecialOffer?.Stop();
        record.StartSpecialOffer(timestamp, isLocalTriggered);
        Begin();
    }

    public void ScheduleSpecialOffer(long timestamp, bool isLocalTriggered)
    {
        record.ScheduleSpecialOffer(timestamp, isLocalTriggered);
        AwaitStart();
    }

    public void EndSpecialOffer()
    {
        record.EndSpecialOffer();
        Announce<SpecialOfferEndedEvent>();
    }

    public void UpdateProgression(float progression) { }

    public void OnTimerEnded(long count)
    {
        // An offer that was bought has ended already and must not be announced as ended again.
        if (!record.isEnded) EndSpecialOffer();
    }

    public override void Cleanup(IEntityCache entityCache)
    {
        timerService.Unsubscribe(this);
        m_scheduledSpecialOffer?.Stop();
        DisarmTrigger();
        base.Cleanup(entityCache);
    }

    /// <summary>Goes on from what the record says. An offer whose time has passed meanwhile ends here.</summary>
    internal void Resume()
    {
        // Comes first, because it may move the start time that the checks below read.
        FollowClockBack();
        if (record is { isScheduled: true, isEnded: false }) AwaitStart();
        else if (isActive)
        {
            // A running offer doesn't go through Begin here, so its start is not announced again.
            RedefineDurationInEvent();
            SubscribeTimer();
        }
        else if (data.triggerStageId == content.currentStageId) ArmTrigger();
    }

    /// <summary>An offer that began in the future begins now, and one that is to come comes after its delay at the latest.</summary>
    private void FollowClockBack()
    {
        var latest = timerService.presentTimestamp;
        // With a delay of 30 minutes, a scheduled start may lie up to 30 minutes ahead of the
        // present; a later one is pulled back to that point.
        if (record.isScheduled && FindTrigger() is CorvaneSpecialOfferEndedActivationConditionData trigger)
            latest += TimeUtility.MinutesToMilliseconds(trigger.startDelay);
        if (record.isEnded || record.timeStartedInMilliseconds <= latest) return;
        if (record.isScheduled) record.ScheduleSpecialOffer(latest, record.isLocalTriggered);
        else record.StartSpecialOffer(latest, record.isLocalTriggered);
    }

    private IPlotPointActivationConditionData? FindTrigger() => Array.Find(
        plotPointData.GetAllData<IPlotPointActivationConditionData>(), known => known?.id == data.activationConditionId);

    private void ArmTrigger()
    {
        m_condition = FindTrigger()?.CreateCondition();
        if (m_condition is null) return;
        m_condition.Start(eventManager, content.latestStage);
        // The ended condition hands over its delay in minutes, so it schedules the offer; other
        // conditions start it at once.
        if (m_condition is CorvaneSpecialOfferEndedActivationCondition ended) ended.onConditionMetParam += OnConditionMetWithDelay;
        else m_condition.onConditionMet += OnConditionMet;
        // The stage has begun before its offers exist, so the town's own notice counts
        if (m_condition is StageInitializedActivationCondition)
            m_stageListener = eventManager.Listen<CorvaneStageInitializedEvent>(_ => OnConditionMet());
    }

    private void DisarmTrigger()
    {
        m_condition?.Cleanup();
        m_stageListener?.Dispose();
        (m_condition, m_stageListener) = (null, null);
    }

    private void OnConditionMet()
    {
        DisarmTrigger();
        if (!isActive) StartSpecialOffer(Now, isLocalTriggered: true);
    }

    private void OnConditionMetWithDelay(int minutes)
    {
        DisarmTrigger();
        if (!isActive) ScheduleSpecialOffer(Now + TimeUtility.MinutesToMilliseconds(minutes), isLocalTriggered: true);
    }

    private void AwaitStart()
    {
        m_scheduledSpecialOffer?.Stop();
        // A planned start that has already passed begins right away, without a coroutine.
        if (isActive) BeginScheduled();
        else m_scheduledSpecialOffer = Coroutiner.DoCoroutine(Coroutiner.DoWaitUntil(() => isActive, BeginScheduled));
    }

    private void BeginScheduled()
    {
        // Keeps the planned start time, so the time that has passed since then counts against the
        // duration.
        record.StartScheduledSpecialOffer();
        Begin();
    }

    private void Begin()
    {
        RedefineDurationInEvent();
        SubscribeTimer();
        Announce<SpecialOfferStartedEvent>();
    }

    /// <summary>Cuts the duration so that the offer ends with its event.</summary>
    private void RedefineDurationInEvent()
    {
        if (runningContent.EndDate is not { } end) return;
        var sinceStart = TimeSpan.FromMilliseconds(Now - record.timeStartedInMilliseconds);
        // The whole span from the offer's start to the event's end. Started 2 hours ago with 3
        // hours of event left, it is 5 hours: a duration of 8 hours is cut to 5, one of 4 hours
        // stays.
        var room = end - serverTime.CurrentServerTime + sinceStart;
        if (isFinite && room.TotalMilliseconds < data.durationInMilliseconds)
            data.RedefineDurationInSeconds(Math.Max(0, (long)room.TotalSeconds));
    }

    private void SubscribeTimer()
    {
        if (!isFinite) return;
        timerSubscription = new TimerSubscription(data.durationInMilliseconds, record.timeStartedInMilliseconds, loop: false);
        timerService.Subscribe(this);
    }

    private void Announce<T>() where T : SpecialOfferEvent
    {
        var notice = eventManager.Get<T>();
        notice.Initialize(this);
        eventManager.Dispatch(notice);
    }
}
