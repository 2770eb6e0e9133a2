using System.Collections;

namespace Quillmark.Core;

/// <summary>Tells whether a server can be reached. It asks one of several addresses, and the next one after a failure.</summary>
public sealed class ConnectionTester(NetworkServices network, IPreferences preferences, FrameTime time, IReadOnlyList<string> endpoints)
{
    public const string ENDPOINT_INDEX_PREF = "ENDPOINT INDEX";

    private int _endpointIndex = Math.Clamp(preferences.GetInt(ENDPOINT_INDEX_PREF), 0, Math.Max(endpoints.Count - 1, 0));
    private RoutineTask? _pollTask;
    private List<Action<bool>>? _OnForcedStatusCheck;

    /// <summary>Raised after each polled check.</summary>
    public event Action<bool>? OnConnectionStatusUpdate;

    /// <summary>From the start of one check to the start of the next.</summary>
    public float pollSeconds { get; set; } = 10;
    /// <summary>The result of the last check; false before the first.</summary>
    public bool isConnected { get; private set; }

    public void StartConnectionPolling() => _pollTask ??= network.Tasks.Run(Poll());

    public void StopConnectionPolling()
    {
        _pollTask?.Stop();
        _pollTask = null;
    }

    /// <summary>Checks at once. Whoever asks while that check runs gets the same result.</summary>
    public void ForceConnectionTest(Action<bool> onComplete)
    {
        if (_OnForcedStatusCheck is not null)
        {
            _OnForcedStatusCheck.Add(onComplete);
            return;
        }
        var callers = _OnForcedStatusCheck = [onComplete];
        network.Tasks.Run(Check(result =>
        {
            _OnForcedStatusCheck = null;
            foreach (var caller in callers) caller(result);
        }));
    }

    private IEnumerator Poll()
    {
        while (true)
        {
            var start = time.RealNow;
            yield return network.Tasks.Run(Check(result => OnConnectionStatusUpdate?.Invoke(result))).routine;
            yield return Wait.RealSeconds((float)(start + pollSeconds - time.RealNow));
        }
    }

    private IEnumerator Check(Action<bool> onComplete)
    {
        var address = endpoints.ElementAtOrDefault(_endpointIndex) ?? "";
        using var request = new QMKWebRequest(network, new(address, "GET", maxRetries: 2, secondsBetweenRetries: 0.5f, timeoutSeconds: 3));
        yield return request.Send();
        isConnected = EngineWebRequestExtensions.GetResponseCategory(request.responseCode) == WebRequestStatus.Success;
        if (!isConnected)
        {
            _endpointIndex = (_endpointIndex + 1) % Math.Max(endpoints.Count, 1);
            preferences.SetInt(ENDPOINT_INDEX_PREF, _endpointIndex);
        }
        onComplete(isConnected);
    }
}
