/*
 * Extension methods that turn game facts into named events and hand them to the analytics manager.
 * Most build a FireDNAEvent in a single call and keep nothing. The A/B test event is different: it
 * uses the preferences to remember what was already sent. The debug panel event stays subscribed
 * after the call returns.
 */
using Brannock.App;

namespace Brannock.Analytics;

/// <summary>One builder for each event that the game reports.</summary>
public static partial class AnalyticsExtensions
{
    /// <summary>
    /// Upper limit for each text of an error event; longer ones are passed through Truncate before
    /// sending.
    /// </summary>
    private const int LONGEST_TEXT = 512;

    public static void SendErrorEvent(this IAnalyticsManager analyticsManager, string source, string type, string subtype, string reason) =>
        analyticsManager.SendEvent<FireDNAEvent>("error",
            new("contentABGroup", analyticsManager.Identity.ExperimentVariant),
            new("clientVersion", BuildInfo.Version),
            new("errorSource", source.Truncate(LONGEST_TEXT)),
            new("errorType", type.Truncate(LONGEST_TEXT)),
            new("errorSubtype", subtype.Truncate(LONGEST_TEXT)),
            new("errorReason", reason.Truncate(LONGEST_TEXT)));

    public static void SendLoadingOperationCompletedEvent(
        this IAnalyticsManager analyticsManager, string groupName, int operationStep, string operationName, float elapsedTimeInSeconds, string action)
    {
        // Step 0 is valid. A missing group or a negative step is logged and dropped, so no
        // incomplete loading event is sent.
        if (string.IsNullOrEmpty(groupName) || operationStep < 0)
        {
            Log.Error("SendLoadingOperationCompletedEvent: the groupName or operationStep is invalid!");
            return;
        }
        analyticsManager.SendEvent<FireDNAEvent>("loadingEvent",
            new("clientVersion", BuildInfo.Version),
            new("groupName", groupName),
            new("operationStep", operationStep),
            new("operationStepName", operationName),
            new("operationStepAction", action),
            new("elapsedTimeInSeconds", elapsedTimeInSeconds));
    }

    public static void SendMainInitializingEvent(this IAnalyticsManager analyticsManager, string operation, string action, string contentToLoad) =>
        analyticsManager.SendEvent<FireDNAEvent>("mainInitializationEvent",
            new("contentID", contentToLoad),
            new("contentABGroup", analyticsManager.Identity.ExperimentVariant),
            new("operationStepName", operation),
            new("clientVersion", BuildInfo.Version),
            new("operationStepAction", action));

    /// <summary>
    /// The variant comes from the caller instead of the manager's Identity. The stored stage index
    /// counts from 0 and the level from 1, so index 4 is sent as level 5.
    /// </summary>
    public static void SendFirebaseIntegrationEvent(
        this IAnalyticsManager analyticsManager, IPreferences preferences, string key, string value, string experimentVariant) =>
        analyticsManager.SendEvent<FireDNAEvent>("firebaseIntegration",
            new("clientVersion", BuildInfo.Version),
            new("userLevel", preferences.GetInt(PlayerPrefsUtility.CURRENT_STAGE_INDEX_KEY) + 1),
            new("contentABGroup", experimentVariant),
            new("firebaseKey", key),
            new("firebaseValue", value));

    /// <summary>Once for each test on a device.</summary>
    public static void SendWexmoorAbTestEvent(this IAnalyticsManager analyticsManager, IPreferences preferences, string name, string groupName)
    {
        // The test's name is itself the preference key, so it must not collide with another stored
        // key. A later call with a different group sends nothing and keeps the first group.
        if (preferences.Has(name)) return;
        // Stored before sending, so a send that throws is not repeated on the next call.
        preferences.SetString(name, groupName);
        analyticsManager.SendEvent<WexmoorEventCorvane>("abTest", new("name", name), new("group", groupName));
    }

    /// <summary>Each time that the testers' panel opens, from now on.</summary>
    public static void SendUserAuthenticationEvent(this IAnalyticsManager analyticsManager, IDebugPanel debugPanel)
    {
        // A panel that is already open raises no change for it, so that opening is reported here
        // at once.
        if (debugPanel.IsVisible) Send(true);
        // The handler is not removed here, and it keeps the manager referenced by the panel.
        // Calling the method twice on one panel would report each opening twice.
        debugPanel.VisibilityChanged += Send;

        void Send(bool isVisible)
        {
            // The panel also signals when it closes; only openings count.
            if (isVisible) analyticsManager.SendEvent<FireDNAEvent>("debugOpen");
        }
    }

    /// <summary>Who plays, and where.</summary>
    public static void SendPlayerDataEvent(this IAnalyticsManager analyticsManager, IPreferences preferences) =>
        analyticsManager.SendEvent<FireDNAEvent>("playerData",
            new("playerID", preferences.GetPlayerUniqueIdentifier()),
            new("clientVersion", BuildInfo.Version),
            new("deviceOS", Environment.OSVersion.VersionString),
            new("locale", System.Globalization.CultureInfo.CurrentCulture.Name));
}
