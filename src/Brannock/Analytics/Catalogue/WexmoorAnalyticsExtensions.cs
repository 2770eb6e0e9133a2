/*
 * Builds the records for actions, tests, installs, sessions, goals, video ads, dialogs, unlocks,
 * UI and push notifications, and sends them through the analytics manager. A builder makes its
 * record and passes it to SendWexmoorRecord, or to SendWithoutContent where no content belongs to
 * it. Both start a new event in Begin, add parameters through Report and end with Send. The test
 * and session builders first ask the shared context whether there is anything to report, and
 * change it before they send.
 */
using Brannock.App;
using Quillmark.Services.Wexmoor;
using Tivra;

namespace Brannock.Analytics;

/// <summary>One builder for each record that the game reports to the events service.</summary>
public static partial class WexmoorAnalyticsExtensions
{
    /// <summary>
    /// Joined to names without a separator: the source "shop" becomes "eventshop".
    /// </summary>
    private const string EVENT_PREFIX = "event";

    /// <param name="content">Null while the game loads.</param>
    public static void SendWexmoorActionEvent(this IAnalyticsManager analyticsManager, IContent? content, string name, string source) =>
        analyticsManager.SendWexmoorRecord(content, name, new ActionEvent(name, source));

    /// <summary>Sends the group once for each test on a device.</summary>
    public static void SendWexmoorAbTestEvent(this IAnalyticsManager analyticsManager, string testName, string groupName)
    {
        // The test's name is itself the key in the preferences. Once it is there, a later call
        // sends nothing, even with another group.
        var preferences = analyticsManager.Context.Preferences;
        if (preferences.Has(testName)) return;
        // The mark is set before the event goes out, so an event that the manager drops is not
        // sent again by a later call.
        preferences.SetString(testName, groupName);
        analyticsManager.SendWithoutContent("abTest", new ABTestEvent(testName, groupName));
    }

    /// <summary>
    /// Keeps no mark of having been sent, unlike the test event: each call sends one, so the caller
    /// decides when an install is new.
    /// </summary>
    public static void SendWexmoorInstallEvent(this IAnalyticsManager analyticsManager) =>
        analyticsManager.SendWithoutContent("installEvent", new InstallEvent(InstallEvent.InstallType.New, "", ""));

    /// <summary>
    /// Sends "sessionEnd" on a pause and "sessionBegin" otherwise. The loading screen and the town may both hear the same pause:
    /// only the first call counts.
    /// </summary>
    public static void SendWexmoorSessionEvent(this IAnalyticsManager analyticsManager, IContent? content, bool isPaused)
    {
        // A pause counts only within a session, and a resume only outside one. With IsInSession
        // true, the first pause passes and sets it to false; a second pause then finds false
        // against true and returns.
        if (analyticsManager.Context.IsInSession != isPaused) return;
        analyticsManager.Context.IsInSession = !isPaused;
        if (isPaused) analyticsManager.SendWexmoorRecord(content, "sessionEnd", new SessionEndEvent());
        else analyticsManager.SendWexmoorRecord(content, "sessionBegin", new SessionBeginEvent());
    }

    public static void SendWexmoorGoalProgression(
        this IAnalyticsManager analyticsManager, IContent content, AnalyticsProgressionStatus status, string goalName, int chainStepNumber)
    {
        var isStart = status == AnalyticsProgressionStatus.Start;
        // Start gives the begin record; any other status gives the end record, with success set.
        QuestEvent record = isStart
            ? new QuestBeginEvent(goalName, "", chainStepNumber, 0)
            : new QuestEndEvent(goalName, "", chainStepNumber, 0, success: true);
        // Both records travel in an event named "questEvent", and only the parameter's name tells
        // a begin from an end.
        analyticsManager.SendWexmoorRecord(content, "questEvent", record, isStart ? "questBegin" : "questEnd");
    }

    public static void SendWexmoorVideoAdEvent(
        this IAnalyticsManager analyticsManager, IContent content, string source, AnalyticsProgressionStatus status)
    {
        // Any status other than Start and Fail is reported as complete.
        var name = status switch
        {
            AnalyticsProgressionStatus.Start => "Video Ad Start",
            AnalyticsProgressionStatus.Fail => "Video Ad Fail",
            _ => "Video Ad Complete",
        };
        // The text chosen above names the event and the action within the record, while the
        // parameter is called "action" for all three. Only the source shows whether the ad was
        // watched outside the main game.
        analyticsManager.SendWexmoorRecord(
            content, name, new ActionEvent(name, content.IsMainGame() ? source : EVENT_PREFIX + source), "action");
    }

    public static void SendWexmoorDialogEvent(
        this IAnalyticsManager analyticsManager, IContent content, string name, int plotPointNumber, int dialogScreen, int totalDialog,
        int duration) =>
        analyticsManager.SendWexmoorRecord(
            content, "dialogEvent", new DialogEvent(name, plotPointNumber, dialogScreen, totalDialog, duration));

    public static void SendWexmoorUnlockEvent(
        this IAnalyticsManager analyticsManager, IContent content, string source, string subsource, string itemType, string itemName) =>
        analyticsManager.SendWexmoorRecord(content, "unlock", new UnlockEvent(source, subsource, itemType, itemName));

    /// <summary>
    /// The event is named "ui" whatever was used; the given name is found only inside the record.
    /// </summary>
    public static void SendWexmoorUIEvent(this IAnalyticsManager analyticsManager, IContent content, string name) =>
        analyticsManager.SendWexmoorRecord(content, "ui", new UIEvent(name, "", ""));

    public static void SendWexmoorPushNotificationEvent(
        this IAnalyticsManager analyticsManager, IContent? content, PushNotificationEvent.NotificationType type, string name,
        string source) =>
        analyticsManager.SendWexmoorRecord(content, "pushNotification", new PushNotificationEvent(type, name, source));

    /// <summary>Sends the record under the event's name, after the content, by which the adapter refreshes the player's level.</summary>
    internal static void SendWexmoorRecord(
        this IAnalyticsManager analyticsManager, IContent? content, string name, WexmoorEvent record, string? parameterName = null) =>
        analyticsManager.Begin(name).With(AnalyticsParameter.CONTENT_ID, content).With(parameterName ?? name, record).Send();

    /// <summary>
    /// Adds no content parameter, so the adapter has no content here from which to refresh the
    /// player's level.
    /// </summary>
    private static void SendWithoutContent(this IAnalyticsManager analyticsManager, string name, WexmoorEvent record) =>
        analyticsManager.Begin(name).With(name, record).Send();

    /// <summary>
    /// Makes a new event for each call and puts the device's id in it. The type argument fixed here
    /// selects the services that receive it. Nothing goes out until the caller ends the chain with
    /// Send.
    /// </summary>
    private static Report<WexmoorEventCorvane> Begin(this IAnalyticsManager analyticsManager, string name) =>
        new(analyticsManager, new(name, analyticsManager.Context.Device.Id));
}
