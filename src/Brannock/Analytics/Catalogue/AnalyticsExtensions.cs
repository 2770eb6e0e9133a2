/*
 * Builds the general events: errors, loading steps, start-up, player and device data, the testers'
 * panel, interface and actions. The usual path is that Begin fetches the cached event for a name
 * and wraps it in a Report, With adds parameters, and Send passes it on. SendMainInitializingEvent
 * makes its own event instead, and "debugOpen" goes out without a report. The builders in the
 * other parts of this class start with Begin too, so a change in it reaches far.
 */
using System.Globalization;
using Brannock.App;
using Tivra;
using static Brannock.Analytics.AnalyticsParameter;
using static Brannock.Analytics.Common;

namespace Brannock.Analytics;

/// <summary>The catalogue: one builder for each event that DeltaDNA and Firebase receive. Here: errors, start and interface.</summary>
public static partial class AnalyticsExtensions
{
    /// <summary>
    /// Each error text is cut to this length by itself, so a long reason doesn't shorten the
    /// source.
    /// </summary>
    private const int DELTADNA_MAX_STRING_LENGTH = 512;

    public static void SendErrorEvent(this IAnalyticsManager analyticsManager, string source, string type, string subtype, string reason) =>
        analyticsManager.Begin("error")
            .With(PlayerId, ABGroup, ClientVersion, Platform, EventTime)
            .With("errorSource", source.Truncate(DELTADNA_MAX_STRING_LENGTH))
            .With("errorType", type.Truncate(DELTADNA_MAX_STRING_LENGTH))
            .With("errorSubtype", subtype.Truncate(DELTADNA_MAX_STRING_LENGTH))
            .With("errorReason", reason.Truncate(DELTADNA_MAX_STRING_LENGTH))
            .Send();

    /// <summary>Reports a failure that the game has caught itself, and the method in which it did.</summary>
    public static void SendCaughtError(this IAnalyticsManager analyticsManager, string message, string method) =>
        analyticsManager.SendErrorEvent(message, method, "Error", "Sent from Engine");

    public static void SendLoadingOperationCompletedEvent(
        this IAnalyticsManager analyticsManager, string groupName, int operationStep, string operationName, float elapsedTimeInSeconds,
        string action)
    {
        // Step 0 is valid. On a bad call only a log line is written and nothing is sent;
        // operationName and action aren't checked.
        if (string.IsNullOrEmpty(groupName) || operationStep < 0)
        {
            Log.Error("SendLoadingOperationCompletedEvent: the groupName or operationStep is invalid!");
            return;
        }
        analyticsManager.Begin("loadingEvent")
            .With(ClientVersion)
            .With("groupName", groupName)
            .With("operationStep", operationStep)
            .With("operationStepName", operationName)
            .With("operationStepAction", action)
            .With("elapsedTimeInSeconds", elapsedTimeInSeconds)
            .Send();
    }

    /// <summary>
    /// Makes a new event from the name and the device ID rather than use the context's cached one.
    /// </summary>
    public static void SendMainInitializingEvent(
        this IAnalyticsManager analyticsManager, string operation, string action, string contentToLoad) =>
        new Report<FireDNAEvent>(analyticsManager, new("mainInitializationEvent", analyticsManager.Context.Device.Id))
            .With(CONTENT_ID, contentToLoad)
            .With(ABGroup)
            .With("operationStepName", operation)
            .With(ClientVersion)
            .With("operationStepAction", action)
            .Send();

    public static void SendPlayerDataEvent(this IAnalyticsManager analyticsManager)
    {
        var device = analyticsManager.Context.Device;
        // The device facts come from the context, but the locale is that of the current thread's
        // culture.
        analyticsManager.Begin("playerData")
            .With(PlayerId, EventTime, ClientVersion)
            .With("deviceID", device.Name)
            .With("deviceModel", device.Model)
            .With("deviceOS", device.OperatingSystemText)
            .With("ipAddress", device.Address)
            .With("playerCountry", device.Country)
            .With("playerLanguage", device.Language)
            .With("playerLocale", CultureInfo.CurrentCulture.Name)
            .Send();
    }

    /// <summary>Sends "debugOpen" if the testers' panel is open, and each time that it opens from now on.</summary>
    public static void SendUserAuthenticationEvent(this IAnalyticsManager analyticsManager, IDebugPanel debugPanel)
    {
        // The present state goes first, since the event only tells of later changes; a panel that
        // is already open would otherwise go unreported.
        analyticsManager.SendDebugOpenEvent(debugPanel.IsVisible);
        // Every pass through the loading scene comes here, and the panel outlives them
        debugPanel.VisibilityChanged -= analyticsManager.SendDebugOpenEvent;
        // The removal above works because two delegates on the same manager and method are equal;
        // it wouldn't find the handler of another manager. While subscribed, the handler lets the
        // panel keep the manager alive.
        debugPanel.VisibilityChanged += analyticsManager.SendDebugOpenEvent;
    }

    private static void SendDebugOpenEvent(this IAnalyticsManager analyticsManager, bool isVisible)
    {
        // Closing the panel is a change as well, but isn't reported. The event has no parameters,
        // so adapters get the call with the name alone.
        if (isVisible) analyticsManager.SendEvent<FireDNAEvent>("debugOpen");
    }

    /// <summary>
    /// The group is the variant passed in, not the shared ABGroup value.
    /// </summary>
    public static void SendFirebaseIntegrationEvent(
        this IAnalyticsManager analyticsManager, string key, string value, string experimentVariant) =>
        analyticsManager.Begin("firebaseIntegration")
            .With(ClientVersion, Platform, UserLevel)
            .With(AB_GROUP, experimentVariant)
            .With("firebaseKey", key)
            .With("firebaseValue", value)
            .Send();

    public static void SendUIEvent(
        this IAnalyticsManager analyticsManager, IContent content, string name, string source, string subSource) =>
        analyticsManager.Begin("ui", content)
            .With(ABGroup, ClientVersion, Platform, EventTime, ContentId, UserLevel)
            .With("uiName", name)
            .With("uiSource", source)
            .With("uiSubsource", subSource)
            .With(PlayerId)
            .Send();

    public static void SendActionEvent(this IAnalyticsManager analyticsManager, IContent content, string name, string source) =>
        analyticsManager.Begin("action", content).WithBasics().With(ACTION_NAME, name).With("actionSource", source).Send();

    /// <summary>Starts on the cached event of that name, without what a builder that failed halfway may have left in it.</summary>
    private static Report<FireDNAEvent> Begin(this IAnalyticsManager analyticsManager, string name, IContent? content = null)
    {
        // The event is shared by name, so a report must be sent before the next of that name
        // begins.
        var cached = analyticsManager.Context.UseEvent(name);
        // Only the counts are compared: with 3 defaults and 5 parameters, two are left over and
        // the event is reset.
        if (cached.Parameters.Count != cached.DefaultParameters.Count) cached.ResetParameters();
        return new(analyticsManager, cached, content);
    }
}
