/*
 * Runs an HTTP exchange in the background and shows its outcome through properties that the main
 * thread polls. Send starts ExchangeAsync and then yields a frame at a time until IsDone;
 * ExchangeAsync reads the reply with ReadAsync, or stores a failure, time-out or cancel, and
 * raises the done flag last. Subclasses choose whether the connection is kept, word the error and
 * may follow the progress. Headers must be set before Send, and Dispose cancels a request under
 * way.
 */
using System.Collections;
using System.Net.Http;
using System.Text;

namespace Skelmir.Http;

/// <summary>A request over an <see cref="HttpClient"/>, polled from the main thread.</summary>
public abstract class ClientWebRequest : IWebRequest
{
    private const int PieceSize = 1 << 14;

    private readonly HttpClient _client;
    private readonly HttpRequestMessage _message;
    private readonly CancellationTokenSource _abort = new();
    private readonly TimeProvider _time;
    private readonly TimeSpan _timeout;
    private readonly Dictionary<string, List<string>> _requestHeaders = [];
    /// <summary>
    /// Volatile and written last: a thread that sees true also sees the results stored before it.
    /// </summary>
    private volatile bool _isDone;

    protected ClientWebRequest(HttpClient client, RequestData data, TimeProvider time, bool keepAlive)
    {
        (_client, _time, _timeout) = (client, time, data.Timeout);
        (Uri, Method, RawData) = (data.Uri, data.Method, data.Data);
        _message = new HttpRequestMessage(data.Method.ToAltHttpMethod(), data.Uri) { Content = new ByteArrayContent(data.Data) };
        _message.Headers.ConnectionClose = !keepAlive;
    }

    public Uri Uri { get; }
    public HttpMethod Method { get; }
    public byte[] RawData { get; }
    public byte[] DownloadData { get; private set; } = [];
    public string DownloadDataAsText => Encoding.UTF8.GetString(DownloadData);

    /// <summary>Null until a whole reply has come.</summary>
    public int? StatusCode { get; private set; }
    public bool IsDone => _isDone;
    /// <summary>
    /// Asks IsDone first, so the outcome is read only after it has been published.
    /// </summary>
    public bool HasError => IsDone && (Failure != null || TimedOut || Canceled);
    public abstract string? ErrorMessage { get; }

    protected Exception? Failure { get; private set; }
    protected bool TimedOut { get; private set; }
    protected bool Canceled { get; private set; }

    public void SetRequestHeader(string name, string value)
    {
        // Content headers such as Content-Type are refused by the message's own headers and go to
        // the body's.
        if (!_message.Headers.TryAddWithoutValidation(name, value))
            _message.Content!.Headers.TryAddWithoutValidation(name, value);
        if (!_requestHeaders.TryGetValue(name, out var values))
            _requestHeaders[name] = values = [];
        values.Add(value);
    }

    public IReadOnlyDictionary<string, List<string>> GetRequestHeaders() => _requestHeaders;

    public IEnumerator Send()
    {
        _ = ExchangeAsync();
        // At least one frame passes, even when the reply is there at once: callers get their answer later
        do
            yield return null;
        while (!IsDone);
    }

    public void Dispose()
    {
        _abort.Cancel();
        _message.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>Called on any thread. The total is null while the server has not told it.</summary>
    protected virtual void OnDownloadProgress(long received, long? total)
    {
    }

    private async Task ExchangeAsync()
    {
        using var timeout = new CancellationTokenSource(_timeout, _time);
        using var either = CancellationTokenSource.CreateLinkedTokenSource(timeout.Token, _abort.Token);
        try
        {
            // Returning at the headers leaves the body to ReadAsync, which can then report
            // progress and apply the size limit.
            using var response = await _client.SendAsync(_message, HttpCompletionOption.ResponseHeadersRead, either.Token)
                .ConfigureAwait(false);
            DownloadData = await ReadAsync(response.Content, either.Token).ConfigureAwait(false);
            // Set after the body, so a reply that breaks off keeps a null status even if its
            // headers said 200.
            StatusCode = (int)response.StatusCode;
        }
        catch (OperationCanceledException) when (either.IsCancellationRequested)
        {
            // When both tokens have fired the time-out wins, so at most one of the two is true.
            TimedOut = timeout.IsCancellationRequested;
            Canceled = !TimedOut;
        }
        catch (Exception failure)
        {
            Failure = failure;
        }
        _isDone = true;
    }

    private async Task<byte[]> ReadAsync(HttpContent content, CancellationToken cancellation)
    {
        using var body = await content.ReadAsStreamAsync(cancellation).ConfigureAwait(false);
        using var received = new MemoryStream();
        var piece = new byte[PieceSize];
        while (await body.ReadAsync(piece, cancellation).ConfigureAwait(false) is > 0 and var count)
        {
            // Checked before the piece is kept: with a limit of 100 and 90 received, 10 more pass
            // and 11 throw.
            if (received.Length + count > _client.MaxResponseContentBufferSize)
                throw new HttpRequestException($"The reply is longer than {_client.MaxResponseContentBufferSize} bytes.");
            received.Write(piece, 0, count);
            OnDownloadProgress(received.Length, content.Headers.ContentLength);
        }
        // The end makes the total known: a reply of unknown length is reported with null until
        // here, then as 500 of 500.
        OnDownloadProgress(received.Length, received.Length);
        return received.ToArray();
    }
}
