/*
 * Shows the version, content bucket, group and backend on the loading screen, and the same facts
 * in the debug panel where there is one. Start fills in what stays fixed, Update rebuilds the
 * rest.
 */
using Brannock.App;

namespace Brannock.Startup;

/// <summary>Tells testers which build, content and backend they see.</summary>
public sealed class LoadingBuildInformation : Component
{
    private const string CATEGORY = "Build Information";

    private Label m_versionAndNumber = null!;
    private Label m_deviceId = null!;

    [Inject] private IABGroupManager m_abGroupManager = null!;
    [Inject] private APIVersionUtility m_apiVersion = null!;
    [Inject] private Device m_device = null!;
    [Inject(Optional = true)] private IDebugPanel? m_debugPanel = null;

    /// <summary>
    /// A bucket "12", a group shown as "B", an environment "Production" and version 3 give
    /// "12B-P3". Until a bucket has been stored, the text begins with "N/A".
    /// </summary>
    private string Content =>
        m_device.Preferences.GetString(SkelmirLoadingOperation.CONTENT_BUCKET_KEY, "N/A")
        + $"{m_abGroupManager.GetABGroupToDisplay(false)}-{m_apiVersion.APIEnvironment.ToString()[0]}{m_apiVersion.APIVersion}";

    protected override void Start()
    {
        m_deviceId.Text = $"Device Id: {m_device.Id}";
        m_debugPanel?.SetInformation(CATEGORY, "Version", BuildInfo.Version);
        m_debugPanel?.SetInformation(CATEGORY, "Device ID", m_device.Id);
    }

    /// <summary>Refreshes the line: the steps of the start choose the bucket and the backend.</summary>
    protected override void Update()
    {
        var content = Content;
        m_versionAndNumber.Text = $"{BuildInfo.Version} @ {content}";
        m_debugPanel?.SetInformation(CATEGORY, "Content bucket", content);
    }
}
