namespace Tivra;

public static class TimerUtil
{
    public const int SECONDS_TO_MILLISECONDS = 1000;
    public const float MILLISECONDS_TO_SECONDS = 0.001f;

    /// <summary>The timestamp of the largest date.</summary>
    public const long maxTimestamp = 253402300800000;

    public static readonly DateTime EPOCH = new(1970, 1, 1);

    public static long ToTimestamp(DateTime time) => (time.Ticks - EPOCH.Ticks) / TimeSpan.TicksPerMillisecond;

    /// <summary>A time beyond the calendar gives the largest date.</summary>
    public static DateTime ToDateTime(long timestamp)
    {
        var earliest = ToTimestamp(DateTime.MinValue);
        return timestamp >= earliest && timestamp < maxTimestamp
            ? new DateTime(EPOCH.Ticks + timestamp * TimeSpan.TicksPerMillisecond)
            : DateTime.MaxValue;
    }

    // Single precision on purpose: authored seconds were tuned with it
    public static long SecondsToMilliseconds(float seconds) => (long)(seconds * SECONDS_TO_MILLISECONDS);

    public static float MillisecondsToSeconds(long milliseconds) => milliseconds * MILLISECONDS_TO_SECONDS;
}
