/*
 * Runs one HTTP transfer as a background task that a routine polls through MoveNext. Send starts
 * TransferAsync without awaiting it; the task fills in headers, body and status and sets m_state
 * last, which ends the polling. Exceptions in the transfer become end states, which FailMessage
 * puts into words. A request that was never sent never reports that it is done.
 */
using System.Text;

namespace Brannock.Content;

/// <summary>A request over HTTP. The transfer runs elsewhere and only leaves its numbers here.</summary>
public sealed class AltHttpRequest(HttpClient client, HttpMethod method, Uri uri, TimeProvider clock) : IRequest
{
    /// <summary>
    /// The order matters: IsDone treats every value after Processing as an end, so a new running
    /// state must stand before Finished.
    /// </summary>
    private enum State { Initial, Processing, Finished, Error, Aborted, ConnectionTimedOut, TimedOut }

    /// <summary>
    /// 65,536 bytes are read at a time, and a body may have at most 268,435,456 bytes.
    /// </summary>
    private const int BufferSize = 1 << 16;
    private const long LargestBody = 1 << 28;
    // A HEAD request transfers no body, so it gets the shorter time-out
    private static readonly TimeSpan s_timeout = TimeSpan.FromMinutes(10), s_headTimeout = TimeSpan.FromSeconds(30);

    private readonly CancellationTokenSource m_abort = new();
    private Dictionary<string, string> m_headers = [];
    private byte[] m_body = [];
    private Exception? m_error;
    private string? m_failMessage;
    /// <summary>
    /// Written by the transfer and read by the polling side. Being volatile and set after the
    /// results, it lets a reader that sees Finished also see the body and status.
    /// </summary>
    private volatile State m_state;

    public Uri Uri { get; } = uri;
    public float Progress { get; private set; }
    public long DownloadLength { get; private set; }
    public long DownloadedBytes { get; private set; }
    /// <summary>0 when no answer came.</summary>
    public int StatusCode { get; private set; }
    public string Reason { get; private set; } = "";
    public bool IsDone => m_state > State.Processing;
    /// <summary>
    /// "and" binds tighter than "or": 200 to 299 or 304 succeed. A 304 has no body, so Data is then
    /// an empty array, not null.
    /// </summary>
    public bool IsSuccess => m_state == State.Finished && StatusCode is >= 200 and < 300 or 304;
    public string FailMessage => !IsDone || IsSuccess ? "" : m_failMessage ??= ComposeFailMessage();
    public byte[]? Data => IsSuccess ? m_body : null;
    public string? DataAsText => IsSuccess ? BodyText : null;
    public object? Current => null;
    private string BodyText => Encoding.UTF8.GetString(m_body);

    public string? GetHeader(string name) => m_headers.GetValueOrDefault(name);

    /// <summary>
    /// Call it once for each instance; a second call would start another transfer writing to the
    /// same fields.
    /// </summary>
    public void Send()
    {
        m_state = State.Processing;
        _ = TransferAsync();
    }

    /// <summary>
    /// Only signals the transfer, so IsDone turns true a little later. Aborting before Send makes
    /// the transfer end as Aborted.
    /// </summary>
    public void Abort() => m_abort.Cancel();

    public bool MoveNext() => !IsDone;

    public void Reset() => throw new NotImplementedException();

    /// <summary>
    /// Take Data before disposing: the body is dropped here, while state and status code stay.
    /// </summary>
    public void Dispose()
    {
        Abort();
        (m_body, m_headers) = ([], []);
    }

    private async Task TransferAsync()
    {
        // The limit covers the whole transfer, body included, not just the wait for an answer.
        using var timeout = new CancellationTokenSource(method == HttpMethod.Head ? s_headTimeout : s_timeout, clock);
        using var either = CancellationTokenSource.CreateLinkedTokenSource(timeout.Token, m_abort.Token);
        try
        {
            using var message = new HttpRequestMessage(method, Uri);
            // Returning once the headers are in leaves the body to ReadAsync, which can then
            // report progress and enforce the size limit.
            using var response =
                await client.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, either.Token).ConfigureAwait(false);
            // Names match in any case and only a header's first value is kept. Content headers
            // such as Content-Type are not included.
            m_headers = response.Headers.NonValidated.ToDictionary(h => h.Key, h => h.Value.First(), StringComparer.OrdinalIgnoreCase);
            Reason = response.ReasonPhrase ?? "";
            m_body = await ReadAsync(response.Content, either.Token).ConfigureAwait(false);
            // Set only after the body is complete, so a transfer that breaks midway leaves 0,
            // which ArchiveDownload treats as a failed request.
            StatusCode = (int)response.StatusCode;
            m_state = State.Finished;
        }
        catch (OperationCanceledException)
        {
            // An abort takes precedence over the time-out. A cancellation from neither token, such
            // as the client's own time-out, counts as a connection time-out.
            m_state = m_abort.IsCancellationRequested ? State.Aborted
                : timeout.IsCancellationRequested ? State.TimedOut
                : State.ConnectionTimedOut;
        }
        catch (Exception error)
        {
            m_error = error;
            m_state = State.Error;
        }
    }

    private async Task<byte[]> ReadAsync(HttpContent content, CancellationToken stop)
    {
        // Without an announced length the total follows the bytes received, so Progress is 1 after
        // each block; with 1,000 announced and 250 read it is 0.25.
        var total = content.Headers.ContentLength ?? 0;
        using var body = new MemoryStream();
        using var stream = await content.ReadAsStreamAsync(stop).ConfigureAwait(false);
        var buffer = new byte[BufferSize];
        while (await stream.ReadAsync(buffer, stop).ConfigureAwait(false) is > 0 and var count)
        {
            body.Write(buffer, 0, count);
            (DownloadLength, DownloadedBytes) = (Math.Max(total, body.Length), body.Length);
            Progress = (float)DownloadedBytes / DownloadLength;
            // Also compares the announced length, so an oversized answer is refused after its
            // first block.
            if (DownloadLength > LargestBody) throw new HttpRequestException("The answer is longer than any file of the game.");
        }
        return body.ToArray();
    }

    private string ComposeFailMessage() => m_state switch
    {
        State.Finished =>
            $"Request finished Successfully, but the server sent an error. Status Code: {StatusCode}-{Reason} FailMessage: {BodyText}",
        State.Error => "Request Finished with Error! " + (m_error is null ? "No Exception" : $"{m_error.Message}\n{m_error.StackTrace}"),
        State.Aborted => "Request Aborted!",
        State.ConnectionTimedOut => "Connection Timed Out!",
        _ => "Processing the request Timed Out!",
    };
}
