using Tivra;

namespace Brannock.App;

/// <summary>The clock of the game: the server's time at the start and what has passed since, never the device's date.</summary>
public class CorvaneTimerService : TimerService
{
    public const string DEBUG_ADDITIONAL_TIME = "debug_additional_time";

    public CorvaneTimerService(IEngineEventListener engineEventListener, IPreferences preferences) : base(engineEventListener)
    {
        DebugAdditionalTime = preferences.GetFloat(DEBUG_ADDITIONAL_TIME);
        _now = CurrentServerTime;
    }

    public static DateTime ServerInitialTime { get; set; }
    /// <summary>Seconds since the program's start at which that time came.</summary>
    public static float StartupDelta { get; set; }
    /// <summary>Testers travel by it.</summary>
    public static float DebugAdditionalTime { get; set; }

    public static DateTime CurrentServerTime => ServerInitialTime.AddSeconds(Loop.Current.Time.RealNow - StartupDelta + DebugAdditionalTime);

    public static void AddDebugTime(IPreferences preferences, float secondsToAdd) => SetDebugTime(preferences, DebugAdditionalTime + secondsToAdd);

    public static void ResetDebugTime(IPreferences preferences) => SetDebugTime(preferences, 0);

    protected override void OnUpdate(float deltaTime, float unscaledDeltaTime)
    {
        _now = CurrentServerTime;
        EvaluateListeners();
    }

    private static void SetDebugTime(IPreferences preferences, float seconds)
    {
        DebugAdditionalTime = seconds;
        preferences.SetFloat(DEBUG_ADDITIONAL_TIME, seconds);
        Log.Info($"[CorvaneTimerService]: Debug Additional Time updated to {seconds} seconds");
    }
}
