/*
 * The boundary between the game and a help desk: HelpshiftManager calls Install, then
 * SetEventsListener, and Login before it passes user fields to the Show methods. The desk reports
 * back through the listener, which writes to the log.
 */
namespace Brannock.Accounts;

/// <summary>A help desk.</summary>
public interface IHelpshiftSdk
{
    void Install(string appId, string domain, Dictionary<string, object> config);

    void SetEventsListener(HelpshiftEventsListener listener);

    void Login(Dictionary<string, string?> userDetails);

    void Logout();

    void ShowFAQs(Dictionary<string, object>? config);

    void ShowConversation(Dictionary<string, object>? config);

    void RegisterPushToken(string token);

    void HandlePush(Dictionary<string, string> data);
}

/// <summary>Logs what the help desk tells.</summary>
public class HelpshiftEventsListener
{
    /// <summary>
    /// Entries are joined without a separator, so a=1 and b=2 are logged as "a:1b:2".
    /// </summary>
    public virtual void HandleHelpshiftEvent(string eventName, IReadOnlyDictionary<string, string> eventData) => Log.Info(
        $"[HelpshiftEventsListener:HandleHelpshiftEvent]:Helpshift - event_{eventName} "
        + string.Concat(eventData.Select(static entry => $"{entry.Key}:{entry.Value}")));

    public virtual void AuthenticationFailedForUser(string reason) =>
        Log.Info($"[HelpshiftEventsListener:AuthenticationFailedForUser]:Helpshift - Authentication Failed for reason {reason}");
}
