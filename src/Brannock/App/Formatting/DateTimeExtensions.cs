/*
 * Turns millisecond durations into short or long texts and converts between plain numbers of time
 * units. The text methods lead to ToDateTime, which clamps the value with ToTimeSpan and then
 * offers days, hours, minutes and seconds to AddToTimeText, largest first. That order matters,
 * because the text so far and the count of parts left pass by reference from one call to the next.
 * ToShownSeconds gives a number to compare instead of a text.
 */
using System.Globalization;

namespace Brannock.App;

/// <summary>Durations in milliseconds as texts: compact (1d 4h) or long (1 day 4 hours).</summary>
public static class DateTimeExtensions
{
    // Short, long for one, long for several
    private static readonly string[] s_seconds = ["s", " second", " seconds"];
    private static readonly string[] s_minutes = ["m", " minute", " minutes"];
    private static readonly string[] s_hours = ["h", " hour", " hours"];
    private static readonly string[] s_days = ["d", " day", " days"];

    /// <summary>
    /// 93,600,000 ms are 26 hours: "1d 2h", or "26h" with truncateDays.
    /// </summary>
    public static string ToDisplayableDateTime(
        this double time, int digitsQuantity = 2, bool truncateSeconds = false, bool truncateDays = false) =>
        ToDateTime(time, digitsQuantity, truncateSeconds, small: true, truncateDays);

    public static string ToLongDateTime(this double time, int digitsQuantity = 2, bool truncateSeconds = false) =>
        ToDateTime(time, digitsQuantity, truncateSeconds, small: false, truncateDays: false);

    /// <summary>
    /// A digitsQuantity below 1 counts as 1. truncateSeconds matters only below one minute, where
    /// it drops the hundredths: 1,500 ms give "1.50s" without it and "1s" with it.
    /// </summary>
    public static string ToDateTime(this double time, int digitsQuantity, bool truncateSeconds, bool small, bool truncateDays)
    {
        var span = ToTimeSpan(time);
        var (text, digits) = ("", Math.Max(digitsQuantity, 1));
        if (truncateDays)
        {
            AddToTimeText(ref text, ref digits, (int)span.TotalHours, span.Minutes, s_hours, small);
        }
        else
        {
            AddToTimeText(ref text, ref digits, span.Days, span.Hours, s_days, small);
            AddToTimeText(ref text, ref digits, span.Hours, span.Minutes, s_hours, small);
        }
        AddToTimeText(ref text, ref digits, span.Minutes, span.Seconds, s_minutes, small);
        if (text.Length > 0)
        {
            AddToTimeText(ref text, ref digits, span.Seconds, span.Milliseconds, s_seconds, small);
            return text;
        }
        var whole = truncateSeconds || span.Milliseconds == 0;
        // The percent sign is needed, since a lone "s" would be read as a standard format and
        // throw.
        var seconds = span.ToString(whole ? "%s" : @"s\.ff", CultureInfo.CurrentCulture);
        return seconds + s_seconds[small ? 0 : span is { Seconds: 1, Milliseconds: 0 } ? 1 : 2];
    }

    /// <summary>The whole seconds, without those that a text of two parts leaves out: while they stay, a countdown's text does.</summary>
    public static long ToShownSeconds(this double time)
    {
        var span = ToTimeSpan(time);
        var hidesSeconds = span is { TotalHours: >= 1, Minutes: > 0 };
        // 1h 5m 30s gives 3900 for the whole minute, while 1h 0m 30s gives 3630.
        return span.Ticks / TimeSpan.TicksPerSecond - (hidesSeconds ? span.Seconds : 0);
    }

    /// <summary>Adds one part; zero parts in front neither show nor count, one inside is skipped but uses a digit.</summary>
    public static void AddToTimeText(
        ref string text, ref int digitsQuantity, int value, int nextValue, string[] possibleSuffixes, bool small)
    {
        if (digitsQuantity < 1 || (text.Length == 0 && value == 0)) return;
        // A zero inside shows only if the next unit has something and a further part may follow: 1
        // day 0 hours 5 minutes is "1d 0h 5m" with three digits, but "1d" with two, as the skipped
        // hours use up the second.
        if (text.Length == 0 || value != 0 || (nextValue != 0 && digitsQuantity > 1))
        {
            var suffix = possibleSuffixes[small ? 0 : value == 1 ? 1 : 2];
            text += string.Format(CultureInfo.CurrentCulture, text.Length > 0 ? " {0}{1}" : "{0}{1}", value, suffix);
        }
        digitsQuantity--;
    }

    /// <summary>
    /// Negative values and NaN become zero, and values too large become the maximum, because
    /// FromMilliseconds would throw on NaN and on overflow.
    /// </summary>
    internal static TimeSpan ToTimeSpan(double milliseconds) =>
        milliseconds >= TimeSpan.MaxValue.TotalMilliseconds ? TimeSpan.MaxValue
        : milliseconds > 0 ? TimeSpan.FromMilliseconds(milliseconds)
        : TimeSpan.Zero;
}

public static class TimeUtility
{
    public const long MINUTES_TO_MILLISECONDS = 60000;
    public const long SECONDS_TO_MILLISECONDS = 1000;
    public const long SECONDS_TO_MINUTES = 60;
    public const float MILLISECONDS_TO_SECONDS = 0.001f;

    public static long MinutesToMilliseconds(long minutes) => minutes * MINUTES_TO_MILLISECONDS;

    public static float MillisecondsToSeconds(long milliseconds) => milliseconds * MILLISECONDS_TO_SECONDS;

    public static long SecondsToMilliseconds(float seconds) => (long)(seconds * SECONDS_TO_MILLISECONDS);

    /// <summary>
    /// Goes with TotalSecondsToSeconds: 119 seconds are 1 minute and 59 seconds.
    /// </summary>
    public static long SecondsToMinutes(float seconds) => (long)MathF.Floor(seconds / SECONDS_TO_MINUTES);

    /// <summary>The seconds that stand beside the whole minutes.</summary>
    public static long TotalSecondsToSeconds(float seconds) => (long)MathF.Floor(seconds % SECONDS_TO_MINUTES);
}
