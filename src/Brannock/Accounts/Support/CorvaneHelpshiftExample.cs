namespace Brannock.Accounts;

/// <summary>The least that a game must tell the help desk, as a sample to copy. Nothing binds it.</summary>
public sealed class CorvaneHelpshiftExample : HelpshiftManager
{
    private readonly Device m_device;

    public CorvaneHelpshiftExample(HelpshiftSettings settings, IHelpshiftSdk sdk, IPushMessaging messaging, Device device)
        : base(settings, sdk, messaging)
    {
        m_device = device;
        Init();
    }

    protected override Dictionary<string, object> GetInstallConfig() => HelpshiftBrannock.WithIcons(base.GetInstallConfig());

    protected override Dictionary<string, string?> GetUserDetails() =>
        new() { ["userId"] = "<your-user-id>", ["userEmail"] = "<your-user-email>", ["userName"] = "<your-username>" };

    protected override void SetupCustomField() => CustomFieldConfig =
        CreateCustomIssueFieldsDictionary(new HelpshiftCustomFieldData(HelpshiftCustomFieldsType.singleline, m_device.Id, "device_id"));
}
