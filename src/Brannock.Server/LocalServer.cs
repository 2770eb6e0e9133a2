using Brannock.Server.Backend;
using Brannock.Server.Records;
using Brannock.Server.State;

namespace Brannock.Server;

/// <summary>Backend and content host of one machine: a request goes in, an answer comes out.</summary>
public sealed class LocalServer
{
    private const int RememberedRequests = 300, RememberedBytes = 128 * 1024;

    private readonly Lock _gate = new();
    private readonly Queue<ServerRequest> _requests = new();
    private readonly AccountStore _accounts;
    private readonly BackendHost _backend;
    private readonly UploadHost _uploads;
    private readonly ContentHost _content;

    public LocalServer(LocalServerOptions options)
    {
        Time = options.Time;
        Clock = new ServerClock(options.Time);
        Records = new AuthoredRecords(options.RecordsFolder);
        _accounts = new AccountStore(options.StateFolder, options.Warn);
        _backend = new BackendHost(_accounts, new SnapshotStore(options.StateFolder, options.Warn), Records, Clock);
        _uploads = new UploadHost(Path.Combine(options.StateFolder, "uploads"), options.Warn);
        Events = new EventsHost(Path.Combine(options.StateFolder, "events.json"), options.Warn);
        _content = new ContentHost(options.ContentFolder, options.RecordsFolder);
    }

    public ServerClock Clock { get; }
    public AuthoredRecords Records { get; }
    public Faults Faults { get; } = new();
    public EventsHost Events { get; }

    /// <summary>The notice of maintenance; null while the town is open.</summary>
    public Notice? Notice
    {
        get => _content.Notice;
        set => _content.Notice = value;
    }

    /// <summary>The campaigns' answers by decision point, as JSON, in place of the authored file.</summary>
    public string? Campaigns
    {
        get => _content.Campaigns;
        set => _content.Campaigns = value;
    }

    /// <summary>Single remote settings that win over those of the content folder.</summary>
    public IDictionary<string, string> RemoteSettings => _content.RemoteSettings;

    /// <summary>Measures the planned delays.</summary>
    internal TimeProvider Time { get; }

    /// <summary>The last requests, oldest first; of a large body only its beginning.</summary>
    public ServerRequest[] Requests
    {
        get
        {
            lock (_gate)
                return [.. _requests];
        }
    }

    public ServerAnswer Handle(ServerRequest request)
    {
        Remember(request);
        var fault = Faults.Take(request);
        if (fault is { Drop: true })
            return ServerAnswer.Empty(0) with { IsDropped = true, Delay = fault.Delay };

        var answer = fault?.Refusal is { } refusal ? BackendHost.Refuse(200, refusal) : Answer(request);
        return fault == null ? answer : Spoil(answer, fault);
    }

    /// <summary>Changes a player as the support desk would; false when the device has none.</summary>
    public bool ChangePlayer(string deviceId, Action<PlayerRecord> change)
    {
        lock (_gate)
        {
            if (_accounts.OfDevice(deviceId) is not { } account)
                return false;
            change(account.Player);
            _accounts.Save(account);
            return true;
        }
    }

    private ServerAnswer Answer(ServerRequest request)
    {
        try
        {
            lock (_gate)
            {
                if ((Events.Handle(request) ?? _backend.Handle(request) ?? _uploads.Handle(request)) is { } answer)
                    return answer;
            }
            return _content.Handle(request) ?? BackendHost.Refuse(404, "Not found.");
        }
        catch (Exception failure)
        {
            // Whoever asked must not wait for an answer that never comes. All but the disk depends on what was asked
            var status = failure is IOException or UnauthorizedAccessException ? 500 : 400;
            return BackendHost.Refuse(status, $"{failure.GetType().Name}: {failure.Message}");
        }
    }

    private static ServerAnswer Spoil(ServerAnswer answer, Fault fault)
    {
        var headers = new Dictionary<string, string>(answer.Headers);
        foreach (var (name, value) in fault.Headers)
        {
            headers.Remove(name);
            if (value != null)
                headers[name] = value;
        }
        return new ServerAnswer(fault.Status ?? answer.Status, headers, fault.Body ?? answer.Body) { Delay = fault.Delay };
    }

    private void Remember(ServerRequest request)
    {
        lock (_gate)
        {
            _requests.Enqueue(request.Body.Length > RememberedBytes ? request with { Body = request.Body[..RememberedBytes] } : request);
            if (_requests.Count > RememberedRequests)
                _requests.Dequeue();
        }
    }
}
