/*
 * Adapts the general help desk manager to this game: it adds notification icons to the install
 * settings and takes the player's id and issue fields from SupportFacts. Constructing it installs
 * the desk, while the facts are not read until Login.
 */
namespace Brannock.Accounts;

/// <summary>The help desk with this game's player and fields.</summary>
public sealed class HelpshiftBrannock : HelpshiftManager
{
    private readonly SupportFacts m_facts;

    public HelpshiftBrannock(HelpshiftSettings settings, IHelpshiftSdk sdk, IPushMessaging messaging, SupportFacts facts)
        : base(settings, sdk, messaging)
    {
        m_facts = facts;
        Init();
    }

    /// <summary>
    /// Works on a copy, so the caller's dictionary stays as it was; an icon key already present is
    /// overwritten rather than throwing.
    /// </summary>
    internal static Dictionary<string, object> WithIcons(Dictionary<string, object> installConfig) => new(installConfig)
    {
        ["notificationIcon"] = "push_notification_icon_1",
        ["notificationLargeIcon"] = "push_notification_icon_2",
    };

    protected override Dictionary<string, object> GetInstallConfig() => WithIcons(base.GetInstallConfig());

    protected override Dictionary<string, string?> GetUserDetails() => new() { ["userId"] = m_facts.PlayerId };

    protected override void SetupCustomField() => CustomFieldConfig = CreateCustomIssueFieldsDictionary(
        new(HelpshiftCustomFieldsType.singleline, m_facts.ContentBucket + m_facts.GetABGroup(), "content_bucket"),
        new(HelpshiftCustomFieldsType.singleline, m_facts.DeviceId, "device_id"));
}
