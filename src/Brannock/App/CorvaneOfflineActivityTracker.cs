using Tivra;

namespace Brannock.App;

/// <summary>Measures the time away by the game's clock, whatever the device's date says.</summary>
public class CorvaneOfflineActivityTracker(
    IEventManager eventManager, TimerService timerService, IEngineEventListener engineEventListener, ServerTime serverTime)
    : OfflineActivityTracker(eventManager, timerService, engineEventListener)
{
    protected override long presentTimestamp => TimerUtil.ToTimestamp(serverTime.CurrentServerTime);
}
