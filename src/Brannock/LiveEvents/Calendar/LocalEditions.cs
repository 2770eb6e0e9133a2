/*
 * Builds the debug and the starter edition out of stored preferences. One key for each decides
 * whether it exists, and Read turns the others into a new Event at each access, so compare
 * editions by id and not by reference. Finish deletes the deciding key, after which the property
 * gives null.
 */
using System.Globalization;
using Brannock.App;
using Skelmir.Models.Entities;

namespace Brannock.LiveEvents;

/// <summary>The two editions that the backend knows nothing of. They are made from the device's preferences.</summary>
public sealed class LocalEditions(IPreferences preferences, ServerTime serverTime)
{
    /// <summary>
    /// EventCollection holds one edition per id, so no other edition may use these two.
    /// </summary>
    public const int DEBUG_EVENT_ID = 0, STARTER_EVENT_ID = int.MaxValue;

    public Event? Debug => !preferences.Has(EventPreferences.DEBUG_EVENT_ENABLED_KEY) ? null : Read(
        DEBUG_EVENT_ID, EventPreferences.DEBUG_EVENT_CONTENT_ID_KEY, EventPreferences.DEBUG_EVENT_DURATION_KEY,
        EventPreferences.DEBUG_EVENT_START_DATE_KEY);

    public Event? Starter => !preferences.Has(StarterEventPreferences.STARTER_EVENT_STATE_KEY) ? null : Read(
        STARTER_EVENT_ID, StarterEventPreferences.STARTER_EVENT_CONTENT_ID_KEY, StarterEventPreferences.STARTER_EVENT_DURATION_KEY,
        StarterEventPreferences.STARTER_EVENT_START_DATE_KEY);

    public static bool IsLocal(Event edition) => edition.Id is DEBUG_EVENT_ID or STARTER_EVENT_ID;

    public void Finish(int edition)
    {
        if (edition == DEBUG_EVENT_ID) preferences.Delete(EventPreferences.DEBUG_EVENT_ENABLED_KEY);
        if (edition == STARTER_EVENT_ID) preferences.FinishStarterEvent();
    }

    /// <summary>An edition whose start can't be read is over at once.</summary>
    private Event Read(int id, string contentKey, string durationKey, string startKey)
    {
        var duration = preferences.GetFloat(durationKey);
        // RoundtripKind keeps the UTC or local kind written in the text. If parsing fails, a
        // duration of 48 puts the start 48 hours before the server's present time, so no running
        // time is left.
        if (!DateTime.TryParse(preferences.GetString(startKey), CultureInfo.CurrentCulture, DateTimeStyles.RoundtripKind, out var start))
            start = serverTime.CurrentServerTime.AddHours(-duration);
        return new() { Id = id, Content = preferences.GetString(contentKey), StartDate = start, Duration = duration };
    }
}
