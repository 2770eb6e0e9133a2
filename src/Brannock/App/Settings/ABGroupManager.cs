/*
 * Picks the content group and turns it into a label or a file suffix. The choice is made anew on
 * each call from the preferences and the settings reader, so a changed pin counts from the next
 * call. Flag and pinned group are stored apart, and a pinned group has no effect until the flag is
 * set.
 */
namespace Brannock.App;

/// <summary>The published group, unless a tester has pinned one on the device.</summary>
public sealed class ABGroupManager(ISettingsReader settingsReader, IPreferences preferences) : IABGroupManager
{
    public const string CONTENT_AB_GROUP_KEY = "content_ab_group", OVERRIDE_CONTENT_AB_GROUP_KEY = "override_content_ab_group";
    private const string DEFAULT = SettingsExtension.FIREBASE_CONTENT_AB_GROUP_DEFAULT_VALUE;

    public string GetABGroup() => IsOverriden(preferences) ? GetABGroupPlayerPrefs(preferences) : settingsReader.GetExperimentVariant();

    public string GetABGroupToDisplay(bool showDefault) =>
        GetABGroup() is var group && (showDefault || group != DEFAULT) ? ":" + group : "";

    public string GetABGroupFileSuffix() => GetABGroup() is var group && group == DEFAULT ? "" : "_" + group;

    public static bool IsOverriden(IPreferences preferences) => preferences.GetBool(OVERRIDE_CONTENT_AB_GROUP_KEY);

    public static void SetIsOverridenOnPrefs(IPreferences preferences, bool value) =>
        preferences.SetBool(OVERRIDE_CONTENT_AB_GROUP_KEY, value);

    public static string GetABGroupPlayerPrefs(IPreferences preferences) => preferences.GetString(CONTENT_AB_GROUP_KEY, DEFAULT);

    /// <summary>
    /// Normalised because groups are compared exactly: "De Fault" is stored as "default" and so
    /// gets no suffix.
    /// </summary>
    public static void SetABGroupOnPrefs(IPreferences preferences, string value) =>
        preferences.SetString(CONTENT_AB_GROUP_KEY, value.ToLowerInvariant().Replace(" ", "", StringComparison.Ordinal).Trim());
}
