/*
 * Runs the life of a help desk connection over an IHelpshiftSdk. A subclass calls Init from its
 * constructor, which installs the desk and subscribes to push messages; Login then hands over the
 * user and fills CustomFieldConfig, which both Open methods pass on. Dispose undoes the
 * subscriptions and logs out.
 */
namespace Brannock.Accounts;

public sealed record HelpshiftSettings(string AndroidAppId = "", string iOSAppId = "", string DomainName = "", bool EnableLogging = false);

/// <summary>The names are what the help desk calls its types.</summary>
public enum HelpshiftCustomFieldsType { singleline, multiline, number, checkbox, dropdown, date }

public readonly record struct HelpshiftCustomFieldData(HelpshiftCustomFieldsType HelpshiftCustomFieldsType, string Value, string FieldKey);

/// <summary>Installs the help desk, logs the player in once and passes its push messages on. A subclass says who plays.</summary>
public abstract class HelpshiftManager(HelpshiftSettings settings, IHelpshiftSdk sdk, IPushMessaging messaging) : IDisposable
{
    public const string CUSTOM_ISSUE_FIELDS = "customIssueFields";

    private bool m_isLogged;

    /// <summary>
    /// Null until Login has run SetupCustomField; the desk still opens without it, after an error
    /// in the log.
    /// </summary>
    protected Dictionary<string, object>? CustomFieldConfig { get; set; }

    public void Login()
    {
        if (m_isLogged) return;
        sdk.Login(GetUserDetails());
        // Set only after the desk has accepted the login, so a call that throws can be repeated.
        m_isLogged = true;
        SetupCustomField();
    }

    public void OpenFAQ() => sdk.ShowFAQs(ConfigFor(nameof(OpenFAQ)));

    public void OpenConversation() => sdk.ShowConversation(ConfigFor(nameof(OpenConversation)));

    public void Dispose()
    {
        // Removing this handler works because delegates to the same method on the same object
        // compare equal.
        messaging.TokenReceived -= sdk.RegisterPushToken;
        messaging.MessageReceived -= OnMessageReceived;
        sdk.Logout();
        GC.SuppressFinalize(this);
    }

    protected static Dictionary<string, object> CreateCustomIssueFieldsDictionary(params HelpshiftCustomFieldData[] fields) => new()
    {
        [CUSTOM_ISSUE_FIELDS] = fields.ToDictionary(
            static field => field.FieldKey,
            static field => new Dictionary<string, string>
            { ["type"] = field.HelpshiftCustomFieldsType.ToString(), ["value"] = field.Value }),
    };

    /// <summary>
    /// Calls the overridable GetInstallConfig, so a subclass must first set whatever its override
    /// reads.
    /// </summary>
    protected void Init()
    {
        sdk.Install(settings.AndroidAppId, settings.DomainName, GetInstallConfig());
        messaging.TokenReceived += sdk.RegisterPushToken;
        messaging.MessageReceived += OnMessageReceived;
        sdk.SetEventsListener(new());
    }

    protected virtual Dictionary<string, object> GetInstallConfig() => settings.EnableLogging ? new() { ["enableLogging"] = true } : [];

    protected abstract Dictionary<string, string?> GetUserDetails();

    protected abstract void SetupCustomField();

    private Dictionary<string, object>? ConfigFor(string operation)
    {
        if (CustomFieldConfig is null) Log.Error($"[HelpshiftManager:{operation}]:  is null.Continuing without custom field fill.");
        return CustomFieldConfig;
    }

    private void OnMessageReceived(IReadOnlyDictionary<string, string> data)
    {
        // Push messages of other origins, or with no origin at all, are ignored here.
        if (data.GetValueOrDefault("origin") == "helpshift") sdk.HandlePush(new(data));
    }
}
