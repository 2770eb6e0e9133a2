using Brannock.App;

namespace Brannock.Analytics;

/// <summary>One builder for each event that the game reports.</summary>
public static partial class AnalyticsExtensions
{
    private const int LONGEST_TEXT = 512;

    public static void SendErrorEvent(this IAnalyticsManager analyticsManager, string source, string type, string subtype, string reason) =>
        analyticsManager.SendEvent<FireDNAEvent>("error",
            new("contentABGroup", BrannockMain.s_experimentVariant),
            new("clientVersion", BuildInfo.Version),
            new("errorSource", source.Truncate(LONGEST_TEXT)),
            new("errorType", type.Truncate(LONGEST_TEXT)),
            new("errorSubtype", subtype.Truncate(LONGEST_TEXT)),
            new("errorReason", reason.Truncate(LONGEST_TEXT)));

    public static void SendLoadingOperationCompletedEvent(
        this IAnalyticsManager analyticsManager, string groupName, int operationStep, string operationName, float elapsedTimeInSeconds, string action)
    {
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
            new("contentABGroup", BrannockMain.s_experimentVariant),
            new("operationStepName", operation),
            new("clientVersion", BuildInfo.Version),
            new("operationStepAction", action));
}
