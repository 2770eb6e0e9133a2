using System.Globalization;
using Brannock.App;
using Tivra;

namespace Brannock.Offers;

/// <summary>When the flying bonus comes next. The time is kept in the save.</summary>
public sealed class FloatingRewardSchedule(ISettingsReader settings, IPrefsManager prefs, ServerTime serverTime)
{
    public const string FLOATING_REWARD_COLLECT_NEXT_TIME_KEY = "hoverboard_collect_next_time";
    private const string FLOATING_REWARD_COLLECT_MIN_SECONDS_KEY = "hoverboard_reward_min_time";
    private const string FLOATING_REWARD_COLLECT_MAX_SECONDS_KEY = "hoverboard_reward_max_time";
    private const double SECONDS_AFTER_RETURN = 10;

    public DateTime NextTime { get; private set; }
    public bool IsDue => serverTime.CurrentServerTime >= NextTime;

    /// <summary>A flight that was missed comes shortly. A time beyond the longest wait is from before the clock was set back.</summary>
    public void Load()
    {
        var now = serverTime.CurrentServerTime;
        var latest = now.AddSeconds(settings.Get(FLOATING_REWARD_COLLECT_MAX_SECONDS_KEY, 0f));
        if (Parse(prefs.Get(FLOATING_REWARD_COLLECT_NEXT_TIME_KEY)) is not { } stored || stored > latest) SetCollectNextTime();
        else NextTime = stored > now ? stored : now.AddSeconds(SECONDS_AFTER_RETURN);
    }

    public void SetCollectNextTime()
    {
        var seconds = float.Lerp(settings.Get(FLOATING_REWARD_COLLECT_MIN_SECONDS_KEY, 0f),
            settings.Get(FLOATING_REWARD_COLLECT_MAX_SECONDS_KEY, 0f), RandomSeed.dice.NextSingle());
        NextTime = serverTime.CurrentServerTime.AddSeconds(seconds);
        prefs.Set(FLOATING_REWARD_COLLECT_NEXT_TIME_KEY, NextTime.ToString("O", CultureInfo.InvariantCulture));
    }

    /// <summary>The round-trip form, else the device's own form of a date.</summary>
    private static DateTime? Parse(string? text)
    {
        if (DateTime.TryParseExact(text, "O", CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out var time)) return time;
        return DateTime.TryParse(text, CultureInfo.CurrentCulture, out time) ? time : null;
    }
}
