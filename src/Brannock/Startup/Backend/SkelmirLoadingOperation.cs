/*
 * Starts the player manager and, once that has succeeded, settles which content bucket this start
 * uses, sets the language filter going and ends the step. The bucket goes three ways: into the
 * preferences, where a later start finds it, to the crash reporter, and into LoadingArguments for
 * other steps. Load only waits for IsDone, so one of the two callbacks of Init has to come for the
 * step to end.
 */
using System.Collections;
using Brannock.Analytics;
using Brannock.App;
using Skelmir.SDK;
using Skelmir.SDK.Controllers;

namespace Brannock.Startup;

/// <summary>Finds the backend of this build and the content that goes with it.</summary>
public sealed class SkelmirLoadingOperation : LoadingOperation
{
    public const string CONTENT_BUCKET_KEY = PlayerPrefsUtility.CONTENT_BUCKET_KEY, OVERRIDE_CONTENT_BUCKET_KEY = "override_content_bucket";
    public const string FOUL_LANGUAGE_SHEET_KEY = "swear_sheet_id";
    public const string FOUL_LANGUAGE_WORD_TAB_KEY = "swear_words_tab", FOUL_LANGUAGE_REPLACE_TAB_KEY = "swear_replace_tab";

    [Inject] private PlayerManager m_playerManager = null!;
    [Inject] private IAnalyticsManager m_analyticsManager = null!;
    [Inject] private IPreferences m_preferences = null!;
    [Inject] private ISettingsReader m_settingsReader = null!;
    [Inject] private SkelmirSDK m_skelmir = null!;
    [Inject] private ICrashReporter m_crashReporter = null!;

    public override string DisplayMessage => Text("loading_operation.skelmir", "02 MANX - Finance Warfare Welfare");
    public override string FailTitle => Text("loading_operation.skelmir_failed.title", "Failed to connect to the server");
    public override string FailDescription => Text("loading_operation.skelmir_failed.description",
        "There was an error connecting to the server. Please try rebooting your modem and/or switching between Wi-fi and 4G/5G. "
        + "If the error persists, contact support by tapping on the \"Help?\" button on the top right corner of the screen.");

    public override IEnumerator Load(LoadingArguments args)
    {
        m_playerManager.Init(() =>
        {
            // The bucket has to stand in the arguments before Succeed ends the step, since what
            // follows may read it at once.
            SetContentBucket(args);
            StartLanguageFilter();
            Succeed();
        }, message =>
        {
            m_analyticsManager.SendCaughtError(message, "SkelmirLoadingOperation.OnInitializationFailed");
            Fail(message);
        });
        yield return Wait.Until(() => IsDone);
    }

    /// <summary>The step does not wait for the lists: whoever checks a name asks for them again.</summary>
    private void StartLanguageFilter() => m_skelmir.LanguageFilterController.Initialize(
        m_settingsReader.Get(FOUL_LANGUAGE_SHEET_KEY, m_skelmir.SkelmirSDKSettings.SheetId),
        m_settingsReader.Get(FOUL_LANGUAGE_WORD_TAB_KEY, LanguageFilterController.DefaultWordTab),
        m_settingsReader.Get(FOUL_LANGUAGE_REPLACE_TAB_KEY, LanguageFilterController.DefaultReplaceTab),
        onInitComplete: null);

    /// <summary>
    /// The backend's bucket is stored only where it names one and the override preference is off.
    /// With "a" stored and "b" from the backend, "b" is stored and used; with the override on, "a"
    /// stays in use.
    /// </summary>
    private void SetContentBucket(LoadingArguments args)
    {
        // Without a word from the backend the last bucket stays: no download works without one
        if (m_skelmir.ApiMatchController.ApiVersion is not { } match) Log.Warning("Skelmir ApiMatch is null. Skipping content bucket set.");
        else if (string.IsNullOrEmpty(match.ContentEnvironment))
            Log.Warning("Content environment is currently set for void! Using default build value instead.");
        else if (!m_preferences.GetBool(OVERRIDE_CONTENT_BUCKET_KEY)) m_preferences.SetString(CONTENT_BUCKET_KEY, match.ContentEnvironment);
        // Read back from the preferences and not from the backend's answer, so that all the cases
        // above end in one value: the one just stored, an earlier one, or the build's default
        // where none is stored.
        var bucket = m_preferences.GetString(CONTENT_BUCKET_KEY, PlayerPrefsUtility.DEFAULT_CONTENT_BUCKET);
        m_crashReporter.SetCustomKey(CONTENT_BUCKET_KEY, bucket);
        args.SetString(CONTENT_BUCKET_KEY, bucket);
        args.Refresh();
    }
}
