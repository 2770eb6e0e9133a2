using Brannock.App;
using Brannock.LiveEvents;
using Brannock.Store;
using Brannock.Ui;
using Tivra;

namespace Brannock.Accounts;

/// <summary>Tells when a free basket can be opened. The save notes each content's end, since only one content is loaded.</summary>
public sealed class TimedGachaNotification : BaseNofiticationScheduler
{
    private readonly IPrefsManager m_prefsManager;
    private readonly IDisposable m_subscription;

    [Inject] private ICorvanePlayerEventsService m_eventsService = null!;
    [Inject] private ITimerService m_timerService = null!;
    [Inject] private IHomeMenu m_menu = null!;

    public TimedGachaNotification(IEventManager eventManager, IPrefsManager prefsManager, IStoreManager storeManager, IContent content)
    {
        m_prefsManager = prefsManager;
        m_subscription = eventManager.Listen<TimerTrunkStartEvent>(_ => OnTimerTrunkStartEvent());
        // The trunk has started with the town, before anybody listened here
        OnTimerTrunkStartEvent();

        void OnTimerTrunkStartEvent()
        {
            if (storeManager.TimedReward is TimerTrunk { timedRewardSavedData.timeStarted: > 0 and var start } trunk)
                prefsManager.Set(EndKey(content.contentData.id), start + trunk.targetDuration);
        }
    }

    public override string UniqueId => "timed_gacha";

    /// <summary>False while the store is locked: the first basket counts down before that.</summary>
    private bool IsTownsMarketOpen => !Content.IsMainGame() || m_menu.IsStoreUnlocked;

    /// <summary>In seconds; 0 for a content in which no trunk was started.</summary>
    public int GetTimedGachaRemainingTime(string contentId) =>
        m_prefsManager.Has(EndKey(contentId)) ? SecondsOf(m_prefsManager.Get(EndKey(contentId), 0L) - m_timerService.timestamp) : 0;

    public override void ScheduleNotifications()
    {
        if (IsTownsMarketOpen) Schedule(ContentIdentity.MAIN_GAME_CONTENT_ID, double.MaxValue, "timed_gacha_main_game");
        // Two editions of one event share their trunk; one that has not begun has none
        foreach (var edition in m_eventsService.PlayableEvents.Where(edition => edition.StartDate <= m_timerService.now))
            Schedule(edition.Content ?? "", (edition.GetEndDate() - m_timerService.now).TotalSeconds, "timed_gacha_event");
    }

    public override void Destroy() => m_subscription.Dispose();

    private static string EndKey(string contentId) => $"{contentId}.timed_gacha.end_timestamp";

    private void Schedule(string contentId, double secondsLeft, string tag)
    {
        var remaining = GetTimedGachaRemainingTime(contentId);
        if (remaining > 0 && remaining < secondsLeft) Manager.ScheduleNotification(Title(UniqueId), Message(UniqueId), remaining, tag);
    }
}
