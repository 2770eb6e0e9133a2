/*
 * A startup step that does its work in one go when the group runs Load: it sets the culture for
 * this thread and as the default for others, then prepares the debug panel where one is injected,
 * and reports success.
 */
using System.Collections;
using System.Globalization;
using Brannock.Analytics;
using Brannock.App;
using Quillmark.Core;

namespace Brannock.Startup;

/// <summary>Sets one culture for every device, and in a release build locks the debug panel with the code of the day.</summary>
public sealed class SetPasswordLoadingOperation : LoadingOperation
{
    private const string CULTURE = "en-US";

    [Inject] private IAnalyticsManager m_analyticsManager = null!;
    [Inject] private TimeProvider m_clock = null!;
    [Inject] private DeviceFacts m_device = null!;
    [Inject(Optional = true)] private IDebugPanel? m_debugPanel = null;

    /// <summary>
    /// Full from the start, so in the group's average this step counts as finished even before it
    /// runs.
    /// </summary>
    public override float Progress => 1;
    public override string DisplayMessage => Text("loading_operation.set_password", "00 DEFK - Defensive Zorvik, the Gathering");
    public override string FailTitle => Text("loading_operation.set_password_failed.title", "Initialization Failed");
    public override string FailDescription => Text("loading_operation.set_password_failed.description", "Initialization Failed");

    public override IEnumerator Load(LoadingArguments args)
    {
        var culture = CultureInfo.GetCultureInfo(CULTURE);
        (CultureInfo.CurrentCulture, CultureInfo.CurrentUICulture) = (culture, culture);
        (CultureInfo.DefaultThreadCurrentCulture, CultureInfo.DefaultThreadCurrentUICulture) = (culture, culture);
        if (m_debugPanel is { } panel)
        {
            if (!m_device.IsDevelopmentBuild) panel.SetEntryCode(GetEntryCode());
            m_analyticsManager.SendUserAuthenticationEvent(panel);
        }
        Succeed();
        yield break;
    }

    /// <summary>Day and month, each read backwards.</summary>
    private int[] GetEntryCode()
    {
        // The UTC date counts, not the device's time zone. On 25 December the digits are 5, 2, 2,
        // 1; on 7 March they are 7, 0, 3, 0, so a single digit is followed by a zero.
        var today = m_clock.GetUtcNow();
        return [today.Day % 10, today.Day / 10, today.Month % 10, today.Month / 10];
    }
}
