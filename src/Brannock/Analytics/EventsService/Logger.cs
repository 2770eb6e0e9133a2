namespace Brannock.Analytics.EventsService;

/// <summary>A receiver of the client's events.</summary>
public abstract class Logger
{
    public abstract void LogEvent(WexmoorEvent wexmoorEvent);

    public virtual void LogBatchEvents(IReadOnlyList<WexmoorEvent> events)
    {
        foreach (var wexmoorEvent in events) LogEvent(wexmoorEvent);
    }
}

/// <summary>Keeps nothing: a place for a breakpoint that sees every event.</summary>
public sealed class DebugLogger : Logger
{
    public override void LogEvent(WexmoorEvent wexmoorEvent) { }
}
