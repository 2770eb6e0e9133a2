/*
 * Converts the given clock's time to whole Unix seconds or milliseconds, and Unix seconds back to
 * a date.
 */
namespace Quillmark.Core;

public static class TimeUtils
{
    public static long GetUnixTimeStampInSeconds(this TimeProvider clock) => clock.GetUtcNow().ToUnixTimeSeconds();

    public static long GetUnixTimeStampInMilliseconds(this TimeProvider clock) => clock.GetUtcNow().ToUnixTimeMilliseconds();

    /// <summary>
    /// Fractions are kept and the result is UTC: 1.5 gives 00:00:01.5 on 1 January 1970.
    /// </summary>
    public static DateTime UnixTimeStampToDateTime(double seconds) => DateTime.UnixEpoch.AddSeconds(seconds);
}
