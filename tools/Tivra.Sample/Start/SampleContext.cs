/*
 * Replaces the framework's timer, logger and offline tracker. The nested clock copies the
 * provider's time once at creation and again on each update, while the tracker asks the provider
 * through the clock at every read.
 */
namespace Tivra.Tools.Common;

/// <summary>The framework's root with a clock that is handed in, and a log that is printed.</summary>
public class SampleContext(IEngineEventListener frames, string dataFolder, string saveFolder, TimeProvider time)
    : Context(frames, dataFolder, saveFolder)
{
    protected override void CreateServices()
    {
        var clock = new Clock(_engineEventListener, time);
        // Without this the timer would not hold the provider's time until its first OnUpdate.
        clock.SetTime(clock.present);
        _timerService = clock;
        _logger = new ToolLogger();
        base.CreateServices();
        // Comes after the base call because it needs _eventManager, which nothing here sets
        // earlier.
        _offlineActivityTracker = new Tracker(_eventManager, clock, _engineEventListener);
    }

    private sealed class Clock(IEngineEventListener frames, TimeProvider time) : TimerService(frames)
    {
        public long present => time.GetUtcNow().ToUnixTimeMilliseconds();

        protected override void OnUpdate(float deltaTime, float unscaledDeltaTime) => SetTime(present);
    }

    private sealed class Tracker(IEventManager eventManager, Clock clock, IEngineEventListener frames)
        : OfflineActivityTracker(eventManager, clock, frames)
    {
        protected override long presentTimestamp => clock.present;
    }
}
