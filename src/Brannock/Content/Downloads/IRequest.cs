using System.Collections;

namespace Brannock.Content;

/// <summary>One download, looked at frame by frame. A routine that yields it goes on when it has ended.</summary>
public interface IRequest : IEnumerator, IDisposable
{
    Uri Uri { get; }
    /// <summary>0 to 1.</summary>
    float Progress { get; }
    long DownloadLength { get; }
    long DownloadedBytes { get; }
    bool IsDone { get; }
    bool IsSuccess { get; }
    /// <summary>Empty while it runs and after success.</summary>
    string FailMessage { get; }
    byte[]? Data { get; }
    string? DataAsText { get; }
    void Send();
    void Abort();
}

/// <summary>Makes the requests of all downloads.</summary>
public sealed class Request(HttpClient client, TimeProvider? clock = null)
{
    /// <summary>What lies inside the program's own package has addresses of this kind.</summary>
    public const string PackageScheme = "jar:";

    public IRequest Get(Uri uri) =>
        uri.OriginalString.StartsWith(PackageScheme, StringComparison.Ordinal) ? new EngineRequest(uri) : Ask(HttpMethod.Get, uri);

    public AltHttpRequest Ask(HttpMethod method, Uri uri) => new(client, method, uri, clock ?? TimeProvider.System);
}
