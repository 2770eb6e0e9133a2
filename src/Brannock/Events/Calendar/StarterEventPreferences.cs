/*
 * Keeps the one starter event in four preferences: its state, content id, duration and start date.
 * SetStarterEvent writes them together and FinishStarterEvent removes them together, while the
 * other methods only read.
 */
using System.Globalization;

namespace Brannock.Events;

/// <summary>What the device keeps about the player's first event, which needs no calendar.</summary>
public static class StarterEventPreferences
{
    public const string STATE_KEY = "starter_event_state";
    /// <summary>Remote settings of the same names say what it starts with.</summary>
    public const string CONTENT_ID_KEY = "starter_event_content_id", DURATION_KEY = "starter_event_duration";
    public const string START_DATE_KEY = "starter_event_start_date";
    private const int HAPPENING = 1;

    public static bool IsStarterEvent(this IPreferences preferences, string contentId) =>
        preferences.GetString(CONTENT_ID_KEY) == contentId;

    public static int GetStarterEventState(this IPreferences preferences) => preferences.GetInt(STATE_KEY);

    public static bool HasStarterEventHappening(this IPreferences preferences) => preferences.GetStarterEventState() == HAPPENING;

    /// <summary>
    /// A second call overwrites the first event, as there is one set of keys. The state is written
    /// after the details, and a single Save follows all four.
    /// </summary>
    public static void SetStarterEvent(this IPreferences preferences, string contentId, float duration, DateTime start)
    {
        preferences.SetString(CONTENT_ID_KEY, contentId);
        preferences.SetFloat(DURATION_KEY, duration);
        // The round-trip format keeps fractions of a second and the kind of the date, whatever the
        // device's culture.
        preferences.SetString(START_DATE_KEY, start.ToString("O", CultureInfo.InvariantCulture));
        preferences.SetInt(STATE_KEY, HAPPENING);
        preferences.Save();
    }

    public static void FinishStarterEvent(this IPreferences preferences)
    {
        foreach (var key in (string[])[STATE_KEY, CONTENT_ID_KEY, DURATION_KEY, START_DATE_KEY]) preferences.Delete(key);
    }
}
