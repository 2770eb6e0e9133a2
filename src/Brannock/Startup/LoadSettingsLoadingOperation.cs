/*
 * Initializes the remote settings and labels crash reports with the device and the player's group.
 * The order matters: the device id is set first, so that a crash during the fetch can be matched,
 * and the group is read only after the settings are in.
 */
using System.Collections;
using Brannock.App;

namespace Brannock.Startup;

/// <summary>Activates the remote settings, and with them the player's group.</summary>
public sealed class LoadSettingsLoadingOperation : LoadingOperation
{
    private const string CRASH_KEY = "ab_group";

    [Inject] private ISettingsDataStorage m_settingsDataStorage = null!;
    [Inject] private IABGroupManager m_abGroupManager = null!;
    [Inject] private ICrashReporter m_crashReporter = null!;
    [Inject] private Device m_device = null!;

    public override string DisplayMessage =>
        Text("loading_operation.load_settings", "08 PIPIW - Privileged Information Private Investigator");
    public override string FailTitle => Text("loading_operation.load_settings_failed.title", "Failed to load settings");
    public override string FailDescription => Text("loading_operation.load_settings_failed.description",
        "There was an error loading settings. Please try again. If the error persists, contact support.");

    public override IEnumerator Load(LoadingArguments args)
    {
        m_crashReporter.SetUserId(m_device.Id);
        yield return m_settingsDataStorage.Initialize();
        m_crashReporter.SetCustomKey(CRASH_KEY, m_abGroupManager.GetABGroup());
        // The step has no failing branch of its own: whatever Initialize ends with, the start goes
        // on with the values at hand.
        Succeed();
    }
}
