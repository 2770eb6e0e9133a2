using Brannock.Analytics;
using Skelmir.SDK;

namespace Brannock.Events;

/// <summary>How live events report a failed call of the backend.</summary>
internal static class EventErrors
{
    /// <summary>The stock dialog's texts for it.</summary>
    public const string GENERIC_EVENT_TITLE_KEY = "screen.generic.event_button_title";
    public const string GENERIC_EVENT_DESC_KEY = "screen.generic.event_button_description";

    public static void SendBackendError(this IAnalyticsManager analyticsManager, SkelmirError error, string method) =>
        analyticsManager.SendErrorEvent(error.Summary, method, "Error", "Sent from Engine");
}
