using System.Globalization;
using Brannock.App;
using Quillmark.Core;
using Skelmir.Models.Entities;

namespace Brannock.Analytics;

/// <summary>The values that most events carry, and the little that the builders keep between two events.</summary>
/// <param name="player">The logged-in player; null before the login and offline.</param>
public sealed class AnalyticsContext(
    DeviceFacts device, IPreferences preferences, ContentIdentity identity, Func<DateTime> serverTime, Func<Player?> player)
{
    public const string HAS_ENABLED_DEBUGGER = "HasEnabledDebugger";
    public const string TIMESTAMP_FORMAT = "yyyy-MM-dd HH:mm:ss";
    public const string UNDEFINED_PLAYER = "Undefined";

    private readonly Dictionary<string, FireDNAEvent> m_eventsRegistered = [];

    public DeviceFacts Device => device;
    public IPreferences Preferences => preferences;
    public Player? Player => player();
    public string PlayerId => Player?.PlayerId is { Length: > 0 } id ? id : UNDEFINED_PLAYER;
    public string ABGroup => identity.ExperimentVariant;
    public string EventTime => Format(serverTime());

    /// <summary>True for a tester in a release build, whose play would spoil the figures.</summary>
    public bool IsMuted => !device.IsDevelopmentBuild && preferences.GetBool(HAS_ENABLED_DEBUGGER);

    /// <summary>True between a "sessionBegin" and its "sessionEnd".</summary>
    internal bool IsInSession { get; set; }

    public static string Format(DateTime time) => time.ToString(TIMESTAMP_FORMAT, CultureInfo.InvariantCulture);

    /// <summary>The main game's stage, counted from 1. The argument stands in until the main game has stored one.</summary>
    public int UserLevel(int stageIndex = 0) => preferences.GetInt(PlayerPrefsUtility.CURRENT_STAGE_INDEX_KEY, stageIndex) + 1;

    /// <summary>The one event object of that name.</summary>
    public FireDNAEvent UseEvent(string name)
    {
        if (!m_eventsRegistered.TryGetValue(name, out var known)) m_eventsRegistered[name] = known = new(name, device.Id);
        return known;
    }
}
