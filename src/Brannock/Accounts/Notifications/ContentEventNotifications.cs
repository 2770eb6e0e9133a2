/*
 * Schedules messages for the start, the end and chosen hours of each playable event. The settings
 * are read once, on construction, so later changes to them have no effect on this object.
 * ShouldScheduleNotifications decides first whether events concern the player yet; then each
 * edition's points in time go through Schedule, which picks the texts and turns the time into
 * seconds from now.
 */
using Brannock.App;
using Brannock.LiveEvents;
using Skelmir.Models.Entities;
using Tivra;

namespace Brannock.Accounts;

/// <summary>Tells when an event starts, when it has run for some hours, and when it ends.</summary>
public sealed class ContentEventNotifications(
    ICorvanePlayerEventsService eventsService, ISettingsReader settingsReader, ITimerService timerService, IPreferences preferences,
    ContentIdentity identity) : BaseNofiticationScheduler
{
    private const string EVENT_START_NOTIFY_KEY = "content_event_start_notify", EVENT_FINISH_NOTIFY_KEY = "content_event_finish_notify";
    private const string EVENT_PROGRESS_NOTIFY_KEY = "content_event_progress_notify";
    private const int STARTER_NOT_BEGUN = 0, STARTER_OVER = 2;

    private readonly bool m_scheduleEventStart = settingsReader.Get(EVENT_START_NOTIFY_KEY, true);
    private readonly bool m_scheduleEventFinish = settingsReader.Get(EVENT_FINISH_NOTIFY_KEY, true);
    /// <summary>
    /// Hours of zero or less are dropped before numbering: 0, 4 and 12 leave 4 and 12 as numbers 1
    /// and 2, and these numbers choose the text keys.
    /// </summary>
    private readonly double[] m_progressHoursToNotify =
        Array.FindAll(SettingsUtility.GetList<double>(settingsReader, EVENT_PROGRESS_NOTIFY_KEY, 1, '_', null), static hours => hours > 0);

    public override string UniqueId => "content_event";

    public bool ShouldScheduleNotifications()
    {
        if (identity.IsEvent) return true;
        // Stages count from 1 here. With a minimum of 5, a player whose starter event is over
        // qualifies from stage 5, one who has not begun it from stage 6, and one in any other
        // state not at all.
        var (stage, minStage) = (Content.currentStageIndex + 1, settingsReader.GetMinStageToShowEvent());
        return preferences.GetStarterEventState() switch
        {
            STARTER_OVER => stage >= minStage,
            STARTER_NOT_BEGUN => stage > minStage,
            _ => false,
        };
    }

    public override void ScheduleNotifications()
    {
        if (!ShouldScheduleNotifications()) return;
        foreach (var edition in eventsService.PlayableEvents)
        {
            var (start, end) = (edition.StartDate, edition.GetEndDate());
            if (m_scheduleEventStart && start > timerService.now) Schedule(edition, start, "event_started", "started");
            if (m_scheduleEventFinish && end > timerService.now) Schedule(edition, end, "event_finished", "finished");
            for (var number = 1; number <= m_progressHoursToNotify.Length; number++)
            {
                var point = start.AddHours(m_progressHoursToNotify[number - 1]);
                // A point at or after the end is left out: an event of 24 hours gets no message
                // for hour 24.
                if (point < end) Schedule(edition, point, $"event_progressed_{number}", $"progress_{number}");
            }
        }
    }

    /// <summary>
    /// Title and message each look for a text of this event's content and fall back separately to
    /// the general one.
    /// </summary>
    private void Schedule(Event edition, DateTime time, string name, string tag) => Manager.ScheduleNotification(
        OwnText($"{name}.title.{edition.Content}", $"{name}.title"), OwnText($"{name}.message.{edition.Content}", $"{name}.message"),
        (int)(time - timerService.now).TotalSeconds, $"{tag}.{edition.Content}");
}
