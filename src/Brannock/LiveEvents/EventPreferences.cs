using Brannock.App;

namespace Brannock.LiveEvents;

/// <summary>The device's preferences of live events and leaderboards; the debug panel writes some of them.</summary>
public static class EventPreferences
{
    /// <summary>The debug event is on while this key exists.</summary>
    public const string DEBUG_EVENT_ENABLED_KEY = "debug_event_enabled";
    public const string DEBUG_EVENT_CONTENT_ID_KEY = "debug_event_content_id";
    public const string DEBUG_EVENT_DURATION_KEY = "debug_event_duration";
    public const string DEBUG_EVENT_START_DATE_KEY = "debug_event_start_date";

    public const string LEADERBOARD_DEBUG_KEY = "leaderboard_debug_enabled";
    public const string LEADERBOARD_DEBUG_FAKE_PLAYERS = "leaderboard_debug_fake_players";
    public const string LEADERBOARD_FAKE_PLAYERS_AMOUNT = "leaderboard_fake_players_amount";

    /// <summary>The content of an edition that ended while the player was inside.</summary>
    public const string AUTO_OPEN_REWARD_SCREEN_KEY = "PlayerLeftEvent";

    public static bool GetLeaderboardDebug(this IPreferences preferences) => preferences.GetBool(LEADERBOARD_DEBUG_KEY);

    public static void SetLeaderboardDebug(this IPreferences preferences, bool value) => preferences.SetBool(LEADERBOARD_DEBUG_KEY, value);

    public static bool GetLeaderboardDebugFakePlayers(this IPreferences preferences) => preferences.GetBool(LEADERBOARD_DEBUG_FAKE_PLAYERS);

    public static void SetLeaderboardDebugFakePlayers(this IPreferences preferences, bool value) =>
        preferences.SetBool(LEADERBOARD_DEBUG_FAKE_PLAYERS, value);

    public static int GetFakePlayersAmount(this IPreferences preferences) => preferences.GetInt(LEADERBOARD_FAKE_PLAYERS_AMOUNT);

    public static void SetFakePlayersAmount(this IPreferences preferences, int value) =>
        preferences.SetInt(LEADERBOARD_FAKE_PLAYERS_AMOUNT, value);
}
