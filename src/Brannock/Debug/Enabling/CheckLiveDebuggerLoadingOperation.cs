using System.Collections;
using Brannock.Analytics;
using Brannock.App;

namespace Brannock.Debug;

/// <summary>Marks a tester both on the device and in the save, so that the mark follows them to another device.</summary>
public sealed class CheckLiveDebuggerLoadingOperation : LoadingOperation
{
    private const string KEY = AnalyticsContext.HAS_ENABLED_DEBUGGER, FAILURE = "Checking Live Debugger Failed";

    [Inject] private IPrefsManager m_prefsManager = null!;
    [Inject] private IPreferences m_preferences = null!;

    public override string DisplayMessage => Text("loading_operation.check_debug", "Lighting sixteen candles");
    public override string FailTitle => FAILURE;
    public override string FailDescription => FAILURE;

    public override IEnumerator Load(LoadingArguments args)
    {
        var hasEnabledDebugger = m_prefsManager.Get(KEY, false) || m_preferences.GetBool(KEY);
        m_prefsManager.Set(KEY, hasEnabledDebugger);
        m_preferences.SetBool(KEY, hasEnabledDebugger);
        Succeed();
        yield break;
    }
}
