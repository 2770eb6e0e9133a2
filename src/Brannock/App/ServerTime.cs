namespace Brannock.App;

/// <summary>The time that the server told, plus what has passed since. Never the device's date.</summary>
public sealed class ServerTime(Loop loop, IPreferences preferences)
{
    public const string DEBUG_ADDITIONAL_TIME = "debug_additional_time";

    public DateTime ServerInitialTime { get; private set; }

    /// <summary>Seconds since the program's start at which that time came.</summary>
    public double StartupDelta { get; private set; }

    /// <summary>Seconds that testers have travelled.</summary>
    public float DebugAdditionalTime { get; private set; }

    public DateTime CurrentServerTime => ServerInitialTime.AddSeconds(loop.Time.RealNow - StartupDelta + DebugAdditionalTime);

    /// <summary>The server has just told this time.</summary>
    public void Set(DateTime serverTime) => (ServerInitialTime, StartupDelta) = (serverTime, loop.Time.RealNow);

    public void LoadDebugTime() => DebugAdditionalTime = preferences.GetFloat(DEBUG_ADDITIONAL_TIME);

    public void AddDebugTime(float secondsToAdd) => SetDebugTime(DebugAdditionalTime + secondsToAdd);

    public void ResetDebugTime() => SetDebugTime(0);

    private void SetDebugTime(float seconds)
    {
        DebugAdditionalTime = seconds;
        preferences.SetFloat(DEBUG_ADDITIONAL_TIME, seconds);
        Log.Info($"[CorvaneTimerService]: Debug Additional Time updated to {seconds} seconds");
    }
}
