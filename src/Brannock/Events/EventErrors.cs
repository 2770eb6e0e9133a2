using Brannock.Analytics;
using Skelmir.SDK;

namespace Brannock.Events;

/// <summary>How live events report a failed call of the backend.</summary>
internal static class EventErrors
{
    /// <summary>The stock dialog's texts for it.</summary>
    public const string TITLE_KEY = "screen.generic.event_button_title", DESCRIPTION_KEY = "screen.generic.event_button_description";

    public static void SendBackendError(this IAnalyticsManager analyticsManager, SkelmirError error, string method) =>
        analyticsManager.SendErrorEvent(error.Summary, method, "Error", "Sent from Engine");
}
