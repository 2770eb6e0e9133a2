using Quillmark.Core;

namespace Quillmark.Services.Wexmoor;

/// <summary>The entry of the events service's client. It hands each event to its loggers, and turns logged errors into events.</summary>
public sealed class Wexmoor(Loop loop, TimeProvider clock, DeviceFacts device, PlayerID playerId) : ILoggerDelegate, IDisposable
{
    private readonly List<Logger> _loggers = [];
    private bool _isSending;

    public TimeProvider clock { get; } = clock;
    public DeviceFacts device { get; } = device;
    public PlayerID playerId { get; } = playerId;
    public WexmoorConfig? config { get; private set; }
    public IWexmoorUserData? userData { get; private set; }
    public IReadOnlyList<Logger> loggers => _loggers;

    /// <summary>While true, records are queued and saved, but not sent.</summary>
    public bool deferSendingEvents { get; set; }
    /// <summary>In Unix seconds; -1 before the first session.</summary>
    public long sessionStartTime { get; set; } = -1;
    public bool isSessionStarted => sessionStartTime != -1;
    public bool canSendEvents => _loggers.Count > 0;

    /// <summary>Starts afresh: the loggers of an earlier call are stopped.</summary>
    public void Setup(WexmoorConfig newConfig, IWexmoorUserData newUserData)
    {
        Cleanup();
        (config, userData) = (newConfig, newUserData);
        if (newConfig.showDebugEvents) AddLogger(() => new DebugLogger(this));
        loop.ErrorLogged += OnLogMessageReceived;
    }

    public void Cleanup()
    {
        loop.ErrorLogged -= OnLogMessageReceived;
        foreach (var logger in _loggers) (logger as IDisposable)?.Dispose();
        _loggers.Clear();
        (config, userData) = (null, null);
    }

    /// <summary>Makes and adds a logger, unless there is one of that type.</summary>
    public void AddLogger<T>(Func<T> create) where T : Logger
    {
        if (!_loggers.OfType<T>().Any()) _loggers.Add(create());
    }

    public void RemoveLogger<T>() where T : Logger
    {
        if (_loggers.OfType<T>().FirstOrDefault() is not { } logger) return;
        _loggers.Remove(logger);
        (logger as IDisposable)?.Dispose();
    }

    public void SendEvent(WexmoorEvent wexmoorEvent) => SendBatchEvents([wexmoorEvent]);

    public void SendBatchEvents(IReadOnlyList<WexmoorEvent> events)
    {
        foreach (var wexmoorEvent in events) wexmoorEvent.client = this;
        var wasSending = _isSending;
        _isSending = true;
        try
        {
            foreach (var logger in _loggers) logger.LogBatchEvents(events);
        }
        finally
        {
            _isSending = wasSending;
        }
    }

    public void BeforeSendEventData(RecordTable table) => config?.onBeforeSendEvent?.Invoke(table);

    public void Dispose() => Cleanup();

    private void OnLogMessageReceived(LoggedError error)
    {
        // An error that is logged while sending would send again, without end
        if (_isSending) return;
        var type = error.IsException ? "Exception" : "Error";
        try
        {
            SendEvent(new ErrorEvent(error.StackTrace, type, error.Text, "", "LogMessageReceived", ""));
        }
        catch (Exception failure)
        {
            Log.Warning($"[Wexmoor] An error could not be reported: {failure.Message}");
        }
    }
}
