using System.Net.Http;

namespace Skelmir.Http;

/// <summary>The second transport: a fresh connection for each request, in case a kept one has gone stale.</summary>
public sealed class AltHttpWebRequest(HttpClient client, RequestData data, TimeProvider time)
    : ClientWebRequest(client, data, time, keepAlive: false)
{
    private long _downloadBytes;
    private volatile float _downloadProgress;

    public override string? ErrorMessage =>
        !HasError ? null : Failure?.Message ?? (TimedOut ? "Request timeout!" : "Request canceled!");

    public ulong DownloadBytes => (ulong)Volatile.Read(ref _downloadBytes);

    /// <summary>The share received, 0 to 1. A reply of unknown length stays at 0 until it is whole.</summary>
    public float DownloadProgress => _downloadProgress;

    protected override void OnDownloadProgress(long received, long? total)
    {
        _downloadProgress = total switch { null => 0, 0 => 1, _ => (float)received / total.Value };
        Volatile.Write(ref _downloadBytes, received);
    }
}

public sealed class AltHttpWebRequestFactory(HttpClient client, TimeProvider time) : IWebRequestFactory
{
    public AltHttpWebRequest Create(RequestData requestData) => new(client, requestData, time);

    IWebRequest IWebRequestFactory.Create(RequestData requestData) => Create(requestData);
}

public static class AltHttpExtensions
{
    public static System.Net.Http.HttpMethod ToAltHttpMethod(this HttpMethod httpMethod) =>
        httpMethod is > HttpMethod.None and <= HttpMethod.Options
            ? new System.Net.Http.HttpMethod(httpMethod.ToString().ToUpperInvariant())
            : throw new ArgumentOutOfRangeException(nameof(httpMethod), httpMethod, null);
}
