using System.Collections;
using Newtonsoft.Json.Linq;
using Quillmark.Core;

namespace Quillmark.Services.Wexmoor;

/// <summary>
/// The uploader. It stamps and queues each record, and sends them in signed batches, waiting longer after each failure.
/// With an incomplete configuration it is inert: it keeps nothing, touches no file and asks no server.
/// </summary>
public sealed class WexmoorLogger : Logger, IDisposable
{
    private const string BATCH_PATH = "/api/events/logBatchEvent/";
    private const int SHORTEST_WAIT = 5, STATUS_SECONDS = 2;

    private readonly NetworkServices _network;
    private readonly ConnectionTester _connection;
    private readonly EventQueue _queue;
    private readonly List<RoutineTask> _tasks = [];
    private int _retryExponent;

    public WexmoorLogger(Wexmoor client, NetworkServices network, ConnectionTester connection) : base(client)
    {
        (_network, _connection) = (network, connection);
        _queue = new(new(config.cachedEventsFilePath));
        IsActive = config.IsComplete;
        if (!IsActive) return;
        _queue.BeginLoad();
        _tasks.Add(network.Tasks.Run(Upload()));
        _tasks.Add(network.Tasks.Run(SaveAtEndOfFrame()));
        if (config.showInternalLogs) _tasks.Add(network.Tasks.Run(LogStatus()));
        connection.StartConnectionPolling();
    }

    public bool IsActive { get; }
    /// <summary>The records that are not delivered yet, those of a running upload included.</summary>
    public int Count => _queue.Count;
    /// <summary>True when the file has been read, and holds all that is queued.</summary>
    public bool IsSaved => _queue.IsSaved;

    /// <summary>Seconds before the next upload: 5, doubled by each failure in a row.</summary>
    public float RetryTime() => SHORTEST_WAIT * MathF.Pow(2, _retryExponent);

    public override void LogEvent(WexmoorEvent wexmoorEvent)
    {
        if (IsActive) CacheEvent(GetEventData(wexmoorEvent));
    }

    /// <summary>Appends a stamped record to the queue.</summary>
    public void CacheEvent(RecordTable record)
    {
        if (IsActive) _queue.Add(record);
    }

    /// <summary>Has the queue written at the end of a frame, as every change of it does.</summary>
    public void SaveCachedEventsToDisk()
    {
        if (IsActive) _queue.RequestSave();
    }

    /// <summary>Signs the records that are not signed yet, and puts their sent forms into a stamped batch.</summary>
    public RecordTable CreateBatchDataFromEvents(List<RecordTable> records)
    {
        records.ForEach(SignOnce);
        return Stamp(new() { ["events"] = records.ConvertAll(QueryWriter.ToSentForm) });
    }

    /// <summary>Stops uploading, and writes the queue before it returns.</summary>
    public void Dispose()
    {
        if (_tasks.Count == 0) return;
        foreach (var task in _tasks) task.Stop();
        _tasks.Clear();
        _queue.SaveNow();
    }

    /// <summary>True when the answer holds both keys and one of them says false.</summary>
    public static bool AuthOrSuccessFailed(string response)
    {
        var answer = JsonText.ParseObject(response);
        if (answer?["authentication"] is not { } authentication || answer["success"] is not { } success) return false;
        return IsFalse(authentication) || IsFalse(success);

        static bool IsFalse(JToken value) => value is JValue && "false".Equals((string?)value, StringComparison.OrdinalIgnoreCase);
    }

    private IEnumerator Upload()
    {
        while (true)
        {
            yield return null;
            if (_queue.Count == 0) continue;
            yield return Wait.RealSeconds(RetryTime());
            if (!_connection.isConnected || deferSendingEvents) continue;
            var records = _queue.TakeBatch(WexmoorConfig.MAX_EVENTS_PER_BATCH, config.maxSavedCachedEvents, PrepareRecord);
            var batch = CreateBatchDataFromEvents(records);
            yield return new WexmoorRequest(_network, config, config.Host.TrimEnd('/') + BATCH_PATH, batch).Send(OnRequestResponse);
        }
    }

    /// <summary>Signs before the queue stores the batch, so that its file keeps the signatures.</summary>
    private void PrepareRecord(RecordTable record)
    {
        try
        {
            BeforeSendEventData(record);
        }
        catch (Exception failure)
        {
            Log.Warning($"[WexmoorLogger] onBeforeSendEvent failed: {failure.Message}");
        }
        SignOnce(record);
    }

    private void SignOnce(RecordTable record)
    {
        if (!record.ContainsKey(HMACAuthenticator.SIGNATURE)) HMACAuthenticator.SignData(record, config.appSecret);
    }

    private void OnRequestResponse(string response, WebRequestStatus status, RecordTable data, string error)
    {
        var isRefused = AuthOrSuccessFailed(response);
        var isSettled = isRefused || (status == WebRequestStatus.Success && error.Length == 0);
        _retryExponent = isSettled ? 0 : Math.Min(_retryExponent + 1, config.maxRetryTimeExponent);
        if (isSettled) _queue.DropBatch();
        else _queue.PutBatchBack();
        if (config.showEventResponse) LogInternal($"{(isRefused ? "Refused" : status)} {error}");
    }

    private IEnumerator SaveAtEndOfFrame()
    {
        while (true)
        {
            yield return Wait.EndOfFrame;
            _queue.SaveIfChanged();
        }
    }

    private IEnumerator LogStatus()
    {
        while (true)
        {
            LogInternal($"Connected: {_connection.isConnected}, records: {Count}, wait: {RetryTime()} s");
            yield return Wait.RealSeconds(STATUS_SECONDS);
        }
    }
}
