using Autofac;
using Brannock.Ui;

namespace Brannock.Accounts;

/// <summary>Stands in for a help desk with a page inside the game. Nothing is sent: the page shows what would be.</summary>
public sealed class LocalHelpDesk(Loop loop) : IHelpshiftSdk
{
    private Dictionary<string, string?> m_userDetails = [];
    private HelpshiftEventsListener? m_listener;

    public void Install(string appId, string domain, Dictionary<string, object> config) =>
        Log.Info("The help page stands in for a help desk");

    public void SetEventsListener(HelpshiftEventsListener listener) => m_listener = listener;

    public void Login(Dictionary<string, string?> userDetails) => m_userDetails = userDetails;

    public void Logout() => m_userDetails = [];

    public void ShowFAQs(Dictionary<string, object>? config)
    {
        var fields = new Dictionary<string, string?>(m_userDetails);
        if (config?.GetValueOrDefault(HelpshiftManager.CUSTOM_ISSUE_FIELDS) is Dictionary<string, Dictionary<string, string>> custom)
            foreach (var (key, field) in custom) fields[key] = field["value"];
        loop.Services.Resolve<ScreenManager>().GetScreen<HelpScreen>().Show(new(fields));
    }

    /// <summary>Shows the help page: there is nobody to talk to.</summary>
    public void ShowConversation(Dictionary<string, object>? config) => ShowFAQs(config);

    public void RegisterPushToken(string token) => Log.Info("The help page takes no push token");

    public void HandlePush(Dictionary<string, string> data) => m_listener?.HandleHelpshiftEvent("push", data);
}
