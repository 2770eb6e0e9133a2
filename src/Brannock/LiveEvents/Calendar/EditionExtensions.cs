using Brannock.App;
using Skelmir.Models.Entities;
using Tivra;

namespace Brannock.LiveEvents;

public static class EditionExtensions
{
    private const string STARTER_EVENT_FALLBACK_KEY = "event_001.lantern_regatta";

    public static bool EventEditionHasLeaderboard(this Event? edition) => edition?.LeaderboardDefinitionsArray is { Length: > 0 };

    public static long GetEndTimestamp(this Event edition) => TimerUtil.ToTimestamp(edition.GetEndDate());

    /// <summary>Until the start of an edition that waits, or the end of one that runs; else 0.</summary>
    public static long GetMillisecondsLeft(this Event edition, DateTime now) => EventCollection.GetState(edition, now) switch
    {
        EventState.IsWaiting => (long)(edition.StartDate - now).TotalMilliseconds,
        EventState.IsHappening => (long)(edition.GetEndDate() - now).TotalMilliseconds,
        _ => 0,
    };

    /// <summary>The calendar's dates replace the authored duration and the stored start: the backend may have moved the edition.</summary>
    public static void Follow(this IEventSettings settings, Event edition)
    {
        (settings.eventSettingsData as CorvaneEventSettingsData)
            ?.SetEventDurationInSeconds((float)TimeSpan.FromHours(edition.Duration).TotalSeconds);
        if (!edition.Deleted) settings.MoveEvent(TimerUtil.ToTimestamp(edition.StartDate));
    }

    public static string GetStarterEventContentId(this ISettingsReader settings) =>
        settings.Get(StarterEventPreferences.STARTER_EVENT_CONTENT_ID_KEY, STARTER_EVENT_FALLBACK_KEY);

    /// <summary>The contents of the calendar, and that of the starter event, which may begin at any moment.</summary>
    public static string[] GetContentsToDownload(this ICorvanePlayerEventsService events, ISettingsReader settings) =>
        [.. events.Events.EventEditionsByContentId.Keys.Union([settings.GetStarterEventContentId()])];
}
