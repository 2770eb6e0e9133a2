/*
 * Copies the server time into the framework's clock, once on construction and then on each update.
 */
using Tivra;

namespace Brannock.App;

/// <summary>The framework's clock, set from <see cref="ServerTime"/> in each frame.</summary>
public class CorvaneTimerService : TimerService
{
    private readonly ServerTime m_serverTime;

    public CorvaneTimerService(IEngineEventListener engineEventListener, ServerTime serverTime) : base(engineEventListener)
    {
        m_serverTime = serverTime;
        // Loaded before the first reading of the time below.
        serverTime.LoadDebugTime();
        _now = serverTime.CurrentServerTime;
    }

    protected override void OnUpdate(float deltaTime, float unscaledDeltaTime)
    {
        // Set before the listeners are evaluated, so they are checked against this frame's time.
        _now = m_serverTime.CurrentServerTime;
        EvaluateListeners();
    }
}
