namespace Brannock.App;

/// <summary>The time that the server told, plus what has passed since. Never the device's date.</summary>
public sealed class ServerTime
{
    public const string DEBUG_ADDITIONAL_TIME = "debug_additional_time";
    /// <summary>Seconds by which the device's date may differ from the frames' clock without having slept.</summary>
    private const double DRIFT = 5;

    private readonly Loop m_loop;
    private readonly IPreferences m_preferences;
    private readonly TimeProvider m_deviceClock;
    private DateTimeOffset m_deviceInitialTime;
    private bool m_wasPaused;

    public ServerTime(Loop loop, IPreferences preferences, TimeProvider deviceClock)
    {
        (m_loop, m_preferences, m_deviceClock) = (loop, preferences, deviceClock);
        loop.Use<ProgramState>().PauseChanged += _ => m_wasPaused = true;
    }

    public DateTime ServerInitialTime { get; private set; }

    /// <summary>Seconds since the program's start at which that time came.</summary>
    public double StartupDelta { get; private set; }

    /// <summary>Seconds that testers have travelled.</summary>
    public float DebugAdditionalTime { get; private set; }

    public DateTime CurrentServerTime => ServerInitialTime.AddSeconds(SecondsSinceSet + DebugAdditionalTime);

    /// <summary>The frames' clock stands still while the computer sleeps; the device's date shows that it did.</summary>
    public bool MayBeBehind =>
        m_wasPaused && Math.Abs((m_deviceClock.GetUtcNow() - m_deviceInitialTime).TotalSeconds - SecondsSinceSet) > DRIFT;

    private double SecondsSinceSet => m_loop.Time.RealNow - StartupDelta;

    /// <summary>The server has just told this time.</summary>
    public void Set(DateTime serverTime)
    {
        (ServerInitialTime, StartupDelta) = (serverTime, m_loop.Time.RealNow);
        (m_deviceInitialTime, m_wasPaused) = (m_deviceClock.GetUtcNow(), false);
    }

    /// <summary>As <see cref="Set"/>, for a running town: its clock never goes back.</summary>
    public void MoveOnTo(DateTime serverTime)
    {
        var reached = ServerInitialTime.AddSeconds(SecondsSinceSet);
        Set(serverTime > reached ? serverTime : reached);
    }

    public void LoadDebugTime() => DebugAdditionalTime = m_preferences.GetFloat(DEBUG_ADDITIONAL_TIME);

    public void AddDebugTime(float secondsToAdd) => SetDebugTime(DebugAdditionalTime + secondsToAdd);

    public void ResetDebugTime() => SetDebugTime(0);

    private void SetDebugTime(float seconds)
    {
        DebugAdditionalTime = seconds;
        m_preferences.SetFloat(DEBUG_ADDITIONAL_TIME, seconds);
        Log.Info($"[CorvaneTimerService]: Debug Additional Time updated to {seconds} seconds");
    }
}
