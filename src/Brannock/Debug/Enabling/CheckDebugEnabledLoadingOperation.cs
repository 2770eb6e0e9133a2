/*
 * Sets whether the trigger of the debug panel works in a release build. Load sends the request and
 * waits frame by frame until a callback has called Succeed. An answer sets both the trigger and
 * the stored mark; an error turns the trigger off and is reported, but leaves the mark as it was.
 */
using System.Collections;
using Brannock.Analytics;
using Brannock.App;
using Quillmark.Core;
using Skelmir.Models.Requests;
using Skelmir.SDK;

namespace Brannock.Debug;

/// <summary>Asks the backend whether this player may open the panel of a release build. It succeeds whatever the answer is.</summary>
public sealed class CheckDebugEnabledLoadingOperation : LoadingOperation
{
    private const double NOT_ENABLED = -1;

    [Inject] private IAnalyticsManager m_analyticsManager = null!;
    [Inject] private IPreferences m_preferences = null!;
    [Inject] private DeviceFacts m_device = null!;
    [Inject] private SkelmirSDK m_skelmir = null!;
    [Inject] private DebugPanel m_panel = null!;

    public override float Progress => 1;
    public override string DisplayMessage => Text("loading_operation.check_debug_enabled", "07 CHKD - Dividend Check Co.");
    public override string FailTitle => Text("loading_operation.check_debug_enabled_failed.title", "Failed to check permissions");
    public override string FailDescription => Text(
        "loading_operation.check_debug_enabled_failed.description",
        "There was an error checking the permissions. Please try again. If the error persists, contact support.");

    public override IEnumerator Load(LoadingArguments args)
    {
        // A development build asks nothing and leaves the trigger alone. The wait has no time
        // limit here, so both callbacks must end the operation.
        if (m_device.IsDevelopmentBuild) Succeed();
        else m_skelmir.Player.PlayerDebuggerTTL(OnSuccess, OnError);
        while (!IsDone) yield return null;
    }

    private void OnSuccess(PlayerDebugger.Response response)
    {
        // Only -1 means no: 0 turns the trigger on just as 3600 does.
        m_panel.IsTriggerEnabled = response.PlayerDebuggerTTL != NOT_ENABLED;
        // CheckLiveDebuggerLoadingOperation reads the same key and combines it with the mark in
        // the save.
        m_preferences.SetBool(AnalyticsContext.HAS_ENABLED_DEBUGGER, m_panel.IsTriggerEnabled);
        Succeed();
    }

    private void OnError(SkelmirError error)
    {
        m_panel.IsTriggerEnabled = false;
        m_analyticsManager.SendCaughtError(error.Summary, "CheckDebugEnabledLoadingOperation.OnError");
        Succeed();
    }
}
