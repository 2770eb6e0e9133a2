using System.Globalization;
using Quillmark.Core;

namespace Quillmark.Services.Wexmoor;

/// <summary>What a logger asks its client before it sends.</summary>
public interface ILoggerDelegate
{
    bool deferSendingEvents { get; }

    void BeforeSendEventData(RecordTable table);
}

/// <summary>A receiver of the client's events. The client must be set up before one is made.</summary>
public abstract class Logger(Wexmoor client)
{
    protected WexmoorConfig config { get; } =
        client.config ?? throw new InvalidOperationException("The client must be set up before its loggers are made");

    protected ILoggerDelegate loggerDelegate => client;

    public bool deferSendingEvents => loggerDelegate.deferSendingEvents;

    public abstract void LogEvent(WexmoorEvent wexmoorEvent);

    public virtual void LogBatchEvents(IReadOnlyList<WexmoorEvent> events)
    {
        foreach (var wexmoorEvent in events) LogEvent(wexmoorEvent);
    }

    public void BeforeSendEventData(RecordTable table) => loggerDelegate.BeforeSendEventData(table);

    /// <summary>The event's record, stamped with the app and the time.</summary>
    public RecordTable GetEventData(WexmoorEvent wexmoorEvent)
    {
        wexmoorEvent.client = client;
        return Stamp(wexmoorEvent.GetEventData());
    }

    protected RecordTable Stamp(RecordTable table)
    {
        var (seconds, milliseconds) = Math.DivRem(client.clock.GetUnixTimeStampInMilliseconds(), 1000);
        table["appId"] = config.appId;
        table["platform"] = config.platform;
        table["appVersion"] = config.clientVersion;
        table["timestamp"] = seconds.ToString(CultureInfo.InvariantCulture);
        table["milliseconds"] = milliseconds.ToString("000", CultureInfo.InvariantCulture);
        return table;
    }

    protected void LogInternal(string text) => Log.Info($"[{GetType().Name}] {text}");
}

/// <summary>Keeps nothing: a place for a breakpoint that sees every event.</summary>
public sealed class DebugLogger(Wexmoor client) : Logger(client)
{
    public override void LogEvent(WexmoorEvent wexmoorEvent) { }
}
