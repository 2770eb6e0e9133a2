using Brannock.App;
using Brannock.Events;
using Brannock.Store;
using Tivra;

namespace Brannock.Accounts;

/// <summary>Tells when a free basket can be opened. The save notes each content's end, since only one content is loaded.</summary>
public sealed class TimedGachaNotification : BaseNofiticationScheduler
{
    private readonly IDisposable m_subscription;

    [Inject] private IPrefsManager m_prefsManager = null!;
    [Inject] private IStoreManager m_storeManager = null!;
    [Inject] private ICorvanePlayerEventsService m_eventsService = null!;
    [Inject] private ITimerService m_timerService = null!;

    public TimedGachaNotification(IEventManager eventManager) =>
        m_subscription = eventManager.Listen<TimerTrunkStartEvent>(_ => OnTimerTrunkStartEvent());

    public override string UniqueId => "timed_gacha";

    /// <summary>In seconds; 0 for a content in which no trunk was started.</summary>
    public int GetTimedGachaRemainingTime(string contentId) =>
        m_prefsManager.Has(EndKey(contentId)) ? SecondsOf(m_prefsManager.Get(EndKey(contentId), 0L) - m_timerService.timestamp) : 0;

    public override void ScheduleNotifications()
    {
        Schedule(ContentIdentity.MAIN_GAME_CONTENT_ID, double.MaxValue, "timed_gacha_main_game");
        // Two editions of one event share their trunk; one that has not begun has none
        foreach (var edition in m_eventsService.PlayableEvents.Where(edition => edition.StartDate <= m_timerService.now))
            Schedule(edition.Content ?? "", (edition.GetEndDate() - m_timerService.now).TotalSeconds, "timed_gacha_event");
    }

    public override void Destroy() => m_subscription.Dispose();

    private static string EndKey(string contentId) => $"{contentId}.timed_gacha.end_timestamp";

    private void OnTimerTrunkStartEvent()
    {
        if (m_storeManager.TimedReward is { } trunk)
            m_prefsManager.Set(EndKey(Content.contentData.id), m_timerService.timestamp + trunk.timedRewardData.duration);
    }

    private void Schedule(string contentId, double secondsLeft, string tag)
    {
        var remaining = GetTimedGachaRemainingTime(contentId);
        if (remaining > 0 && remaining < secondsLeft) Manager.ScheduleNotification(Title(UniqueId), Message(UniqueId), remaining, tag);
    }
}
