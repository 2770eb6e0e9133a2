namespace Brannock.Events;

/// <summary>What the device keeps about the player's first event, which needs no calendar.</summary>
public static class StarterEventPreferences
{
    public const string CONTENT_ID_KEY = "starter_event_content_id";

    public static bool IsStarterEvent(this IPreferences preferences, string contentId) => preferences.GetString(CONTENT_ID_KEY) == contentId;
}
