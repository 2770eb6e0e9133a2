/*
 * Stores the starter event under four preference keys, through extension methods on IPreferences.
 * SetStarterEvent writes them all and saves; FinishStarterEvent deletes them all. In between,
 * LocalEditions builds the edition from them.
 */
using System.Globalization;

namespace Brannock.LiveEvents;

/// <summary>What the device keeps about the player's first event, which needs no calendar.</summary>
public static class StarterEventPreferences
{
    /// <summary>
    /// LocalEditions.Starter asks only whether this key exists, HasStarterEventHappening whether
    /// its value is HAPPENING.
    /// </summary>
    public const string STARTER_EVENT_STATE_KEY = "starter_event_state";
    /// <summary>Remote settings of the same names say what it starts with.</summary>
    public const string STARTER_EVENT_CONTENT_ID_KEY = "starter_event_content_id", STARTER_EVENT_DURATION_KEY = "starter_event_duration";
    public const string STARTER_EVENT_START_DATE_KEY = "starter_event_start_date";
    private const int HAPPENING = 1;

    public static bool IsStarterEvent(this IPreferences preferences, string contentId) =>
        preferences.GetString(STARTER_EVENT_CONTENT_ID_KEY) == contentId;

    public static int GetStarterEventState(this IPreferences preferences) => preferences.GetInt(STARTER_EVENT_STATE_KEY);

    public static bool HasStarterEventHappening(this IPreferences preferences) => preferences.GetStarterEventState() == HAPPENING;

    public static void SetStarterEvent(this IPreferences preferences, string contentId, float duration, DateTime start)
    {
        preferences.SetString(STARTER_EVENT_CONTENT_ID_KEY, contentId);
        preferences.SetFloat(STARTER_EVENT_DURATION_KEY, duration);
        // The round-trip format keeps fractions of a second and the kind of the date, which
        // LocalEditions.Read restores with RoundtripKind.
        preferences.SetString(STARTER_EVENT_START_DATE_KEY, start.ToString("O", CultureInfo.InvariantCulture));
        // Written after the other three, since its presence makes LocalEditions read them.
        preferences.SetInt(STARTER_EVENT_STATE_KEY, HAPPENING);
        preferences.Save();
    }

    public static void FinishStarterEvent(this IPreferences preferences)
    {
        string[] keys = [STARTER_EVENT_STATE_KEY, STARTER_EVENT_CONTENT_ID_KEY, STARTER_EVENT_DURATION_KEY, STARTER_EVENT_START_DATE_KEY];
        foreach (var key in keys) preferences.Delete(key);
    }
}
