/*
 * Writes the version, content bucket, A/B group, backend environment and device id into two
 * labels, anew in each Update, so a value that changes while loading shows up.
 */
using Brannock.App;

namespace Brannock.Ui;

/// <summary>Tells testers which build, content and backend they see.</summary>
public sealed class LoadingBuildInformation : Component
{
    private Label m_versionAndNumber = null!;
    private Label m_deviceId = null!;

    [Inject] private IABGroupManager m_abGroupManager = null!;
    [Inject] private APIVersionUtility m_apiVersion = null!;
    [Inject] private Device m_device = null!;

    protected override void Update()
    {
        var bucket = m_device.Preferences.GetString("content_bucket", "N/A");
        // Takes only the first letter of the environment's name, directly followed by the API
        // version.
        var environment = $"{m_apiVersion.APIEnvironment.ToString()[0]}{m_apiVersion.APIVersion}";
        m_versionAndNumber.Text = $"{BuildInfo.Version} @ {bucket}{m_abGroupManager.GetABGroupToDisplay(false)}-{environment}";
        m_deviceId.Text = $"Device Id: {m_device.Id}";
    }
}
