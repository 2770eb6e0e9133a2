/*
 * Gives names and types to the values that features keep in IPreferences, as extension methods
 * over its ints, floats and strings. Flags are stored as ints and doubles as text, through
 * GetBool, SetBool, GetDouble and SetDouble, on which the named pairs build. Keys are either
 * constants or made from an id, and a getter and its setter must share the same one. The class
 * holds no state of its own.
 */
using System.Globalization;

namespace Brannock.App;

/// <summary>The device's preferences that several features share.</summary>
public static class PlayerPrefsUtility
{
    /// <summary>
    /// Applies until a choice is stored for a notification, so an untouched one counts as enabled.
    /// </summary>
    public const bool NOTIFICATION_ENABLED_DEFAULT_VALUE = true;
    /// <summary>
    /// The texts of these keys are what lies on the device: changing one makes the stored value
    /// unreachable, and its getter falls back to the default.
    /// </summary>
    public const string OVERRIDE_FEEDBACK_SPEED_KEY = "override_feedback_speed", FEEDBACK_SPEED_KEY = "feedback_speed";
    public const string OVERRIDE_STARTER_EVENT_DURATION_KEY = "override_starter_event_duration";
    public const string OVERRIDED_EVENT_DURATION_KEY = "overrided_starter_event_duration";
    /// <summary>
    /// This key and the next one carry the values of the ascension power methods below.
    /// </summary>
    public const string OVERRIDE_BOSS_FIGHT_DURATION_KEY = "override_boss_fight_duration";
    public const string OVERRIDED_BOSS_FIGHT_DURATION_KEY = "overrided_boss_fight_duration";
    public const string SKIP_NEW_CARD_FEEDBACK_KEY = "override_new_card_feedback";
    public const string OFFLINE_PROFIT_MISSING_KEY = "uncollected_offline_profit";
    public const string CURRENT_STAGE_INDEX_KEY = "main_current_stage_index";
    /// <summary>The content host's folder that the last start has chosen.</summary>
    public const string CONTENT_BUCKET_KEY = "content_bucket", DEFAULT_CONTENT_BUCKET = "dev";
    public const string USER_ISO_CURRENCY_CODE = "user_iso_currency_code", PLAYER_UNIQUE_IDENTIFIER_KEY = "player_unique_identifier";

    /// <summary>
    /// Only a stored 1 is true; 0, 2 or any other number reads as false. The default takes the same
    /// way, as 1 or 0.
    /// </summary>
    public static bool GetBool(this IPreferences preferences, string key, bool defaultValue = false) =>
        preferences.GetInt(key, defaultValue ? 1 : 0) == 1;

    public static void SetBool(this IPreferences preferences, string key, bool value) => preferences.SetInt(key, value ? 1 : 0);

    /// <summary>
    /// The default stands in for any text that isn't a number in the invariant culture. Thousands
    /// separators are not accepted, so "1,5" gives the default and "1.5" gives 1.5.
    /// </summary>
    public static double GetDouble(this IPreferences preferences, string key, double defaultValue = 0) =>
        double.TryParse(preferences.GetString(key), NumberStyles.Float, CultureInfo.InvariantCulture, out var value) ? value : defaultValue;

    /// <summary>
    /// Stored as text because a float would lose digits. G17 writes enough of them to read the same
    /// double back: 0.1 is stored as "0.10000000000000001" and parses to 0.1 again. The invariant
    /// culture keeps the text readable after a change of the device's language.
    /// </summary>
    public static void SetDouble(this IPreferences preferences, string key, double value) =>
        preferences.SetString(key, value.ToString("G17", CultureInfo.InvariantCulture));

    /// <summary>
    /// The id becomes part of the key: "daily" is looked up as "daily_enabled".
    /// SetNotificationEnabledState has to build the same key.
    /// </summary>
    public static bool GetNotificationEnabledState(this IPreferences preferences, string uniqueId) =>
        preferences.GetBool($"{uniqueId}_enabled", NOTIFICATION_ENABLED_DEFAULT_VALUE);

    public static void SetNotificationEnabledState(this IPreferences preferences, string uniqueId, bool value) =>
        preferences.SetBool($"{uniqueId}_enabled", value);

    public static bool GetOverrideFeedbackSpeed(this IPreferences preferences) => preferences.GetBool(OVERRIDE_FEEDBACK_SPEED_KEY);
    public static void SetOverrideFeedbackSpeed(this IPreferences preferences, bool value) =>
        preferences.SetBool(OVERRIDE_FEEDBACK_SPEED_KEY, value);
    /// <summary>
    /// Returns the stored speed whether or not the override flag is set; the caller asks
    /// GetOverrideFeedbackSpeed itself. Without a stored speed it is 1.
    /// </summary>
    public static float GetFeedbackSpeed(this IPreferences preferences) => preferences.GetFloat(FEEDBACK_SPEED_KEY, 1);
    public static void SetFeedbackSpeed(this IPreferences preferences, float value) => preferences.SetFloat(FEEDBACK_SPEED_KEY, value);

    public static bool GetOverrideStarterEventDuration(this IPreferences preferences) =>
        preferences.GetBool(OVERRIDE_STARTER_EVENT_DURATION_KEY);
    public static void SetOverrideStarterEventDuration(this IPreferences preferences, bool value) =>
        preferences.SetBool(OVERRIDE_STARTER_EVENT_DURATION_KEY, value);
    /// <summary>
    /// Independent of its flag as well, with 1 as the default.
    /// </summary>
    public static float GetOverridedEventDuration(this IPreferences preferences) => preferences.GetFloat(OVERRIDED_EVENT_DURATION_KEY, 1);
    public static void SetOverridedEventDuration(this IPreferences preferences, float value) =>
        preferences.SetFloat(OVERRIDED_EVENT_DURATION_KEY, value);

    /// <summary>
    /// The flag and the number have separate keys, so switching the override off keeps the number
    /// for the next time.
    /// </summary>
    public static bool GetOverrideAscensionPower(this IPreferences preferences) => preferences.GetBool(OVERRIDE_BOSS_FIGHT_DURATION_KEY);
    public static void SetOverrideAscensionPower(this IPreferences preferences, bool value) =>
        preferences.SetBool(OVERRIDE_BOSS_FIGHT_DURATION_KEY, value);
    public static float GetOverridedAscensionPower(this IPreferences preferences) =>
        preferences.GetFloat(OVERRIDED_BOSS_FIGHT_DURATION_KEY, 1);
    public static void SetOverridedAscensionPower(this IPreferences preferences, float value) =>
        preferences.SetFloat(OVERRIDED_BOSS_FIGHT_DURATION_KEY, value);

    public static bool GetSkipCardFeedback(this IPreferences preferences) => preferences.GetBool(SKIP_NEW_CARD_FEEDBACK_KEY);
    public static void SetSkipCardFeedback(this IPreferences preferences, bool value) =>
        preferences.SetBool(SKIP_NEW_CARD_FEEDBACK_KEY, value);

    /// <summary>
    /// Zero when nothing was stored or the text can't be read.
    /// </summary>
    public static double GetLostOfflineProfit(this IPreferences preferences) => preferences.GetDouble(OFFLINE_PROFIT_MISSING_KEY);
    public static void SetLostOfflineProfit(this IPreferences preferences, double value) =>
        preferences.SetDouble(OFFLINE_PROFIT_MISSING_KEY, value);

    /// <summary>Stores the default first when the content has no index yet.</summary>
    public static int GetLastActiveMilestoneIndex(this IPreferences preferences, string contentId, int defaultValue)
    {
        var key = LastActiveMilestoneKey(contentId);
        // Reading therefore writes: the first default sticks. After a first call with 3, a later
        // call with 5 still returns 3, until the index is set or deleted.
        if (!preferences.Has(key)) preferences.SetInt(key, defaultValue);
        return preferences.GetInt(key);
    }

    public static void SetLastActiveMilestoneIndex(this IPreferences preferences, string contentId, int index) =>
        preferences.SetInt(LastActiveMilestoneKey(contentId), index);

    /// <summary>
    /// Has to be asked before GetLastActiveMilestoneIndex, which creates the key and makes this
    /// true from then on.
    /// </summary>
    public static bool HasLastActiveMilestoneIndex(this IPreferences preferences, string contentId) =>
        preferences.Has(LastActiveMilestoneKey(contentId));

    /// <summary>
    /// The next read then stores its own default again.
    /// </summary>
    public static void DeleteLastActiveMilestoneIndex(this IPreferences preferences, string contentId) =>
        preferences.Delete(LastActiveMilestoneKey(contentId));

    /// <summary>
    /// Lower case and without outer blanks, the default included: a stored " USD " is returned as
    /// "usd". The stored text itself stays as it was given, so compare with lower-case codes.
    /// </summary>
    public static string GetUserISOCurrencyCode(this IPreferences preferences, string defaultValue) =>
        preferences.GetString(USER_ISO_CURRENCY_CODE, defaultValue).ToLowerInvariant().Trim();

    public static void SetUserISOCurrencyCode(this IPreferences preferences, string value)
    {
        preferences.SetString(USER_ISO_CURRENCY_CODE, value);
        // The only setter here that also calls Save; the others leave that to a later call.
        preferences.Save();
    }

    public static string GetPlayerUniqueIdentifier(this IPreferences preferences, string defaultValue = "") =>
        preferences.GetString(PLAYER_UNIQUE_IDENTIFIER_KEY, defaultValue);

    public static void SetPlayerUniqueIdentifier(this IPreferences preferences, string value) =>
        preferences.SetString(PLAYER_UNIQUE_IDENTIFIER_KEY, value);

    /// <summary>
    /// The one place that forms this key, for example "stage1.last_active_milestone" for "stage1".
    /// All four milestone methods go through it, so they can't drift apart.
    /// </summary>
    private static string LastActiveMilestoneKey(string contentId) => $"{contentId}.last_active_milestone";
}
