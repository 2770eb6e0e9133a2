/*
 * Runs one HTTP request in the background and leaves its outcome in properties that the caller
 * polls. Send starts ExchangeAsync, which fills in the results and sets _isDone last; failures
 * become response code 0 with a text instead of an exception. An instance is meant for one Send,
 * since its body is disposed with the request; a retry builds a new one.
 */
using System.Text;

namespace Quillmark.Core;

/// <summary>One HTTP exchange, polled from the main thread. Read its outcome once it is done. Disposing aborts it.</summary>
public sealed class WebTransfer(HttpClient client, string url, string method) : IDisposable
{
    private readonly CancellationTokenSource _abort = new();
    /// <summary>
    /// Volatile, because a pool thread may set it while the main thread polls: whoever reads true
    /// also sees the results written before it.
    /// </summary>
    private volatile bool _isDone;

    public string url { get; } = url;
    public string method { get; } = method;
    public Dictionary<string, string> requestHeaders { get; init; } = [];
    public HttpContent? uploadHandler { get; init; }
    /// <summary>Receives the body of the answer.</summary>
    public Stream downloadHandler { get; init; } = new MemoryStream();

    public bool isDone => _isDone;
    /// <summary>-1 while there is no answer yet, 0 when none came.</summary>
    public long responseCode { get; private set; } = -1;
    public string error { get; private set; } = "";
    public Dictionary<string, string> responseHeaders { get; } = new(StringComparer.OrdinalIgnoreCase);
    public long downloadedBytes { get; private set; }
    public long uploadedBytes { get; private set; }
    public bool isNetworkError => isDone && responseCode == 0;
    public bool isHttpError => isDone && responseCode >= 400;
    /// <summary>
    /// Empty until done, and also when the caller supplied a stream of another kind.
    /// </summary>
    public string text => isDone && downloadHandler is MemoryStream body ? Encoding.UTF8.GetString(body.ToArray()) : "";

    public WebTransfer Send()
    {
        // The task can be dropped because ExchangeAsync catches its own failures and reports them
        // through the properties.
        _ = ExchangeAsync();
        return this;
    }

    /// <summary>An unsent exchange with the same address and method.</summary>
    public WebTransfer CloneBasics() => new(client, url, method);

    /// <summary>
    /// Only signals the cancellation: a running exchange becomes done a little later, with code 0.
    /// Repeated calls do no harm, which the retry code relies on when it disposes a replaced
    /// attempt again.
    /// </summary>
    public void Dispose() => _abort.Cancel();

    private async Task ExchangeAsync()
    {
        try
        {
            using var request = new HttpRequestMessage(new HttpMethod(method), url) { Content = uploadHandler };
            foreach (var (name, value) in requestHeaders) SetHeader(request, name, value);
            // Stays 0 without a body or when its length can't be told beforehand.
            var sent = uploadHandler?.Headers.ContentLength ?? 0;
            using var response = await client.SendAsync(request, _abort.Token).ConfigureAwait(false);
            var body = await response.Content.ReadAsByteArrayAsync(_abort.Token).ConfigureAwait(false);
            await downloadHandler.WriteAsync(body, _abort.Token).ConfigureAwait(false);
            // Headers of the answer and of its content are kept apart by HttpClient; both go into
            // one table, repeated values joined by a comma.
            foreach (var (name, values) in response.Headers.Concat(response.Content.Headers))
                responseHeaders[name] = string.Join(", ", values);
            (responseCode, uploadedBytes, downloadedBytes) = ((long)response.StatusCode, sent, body.Length);
            if (responseCode >= 400) error = $"HTTP {responseCode} {response.ReasonPhrase}";
        }
        catch (Exception failure)
        {
            (responseCode, error) = (0, _abort.IsCancellationRequested ? "Request aborted" : failure.Message);
        }
        // Must stay the last step, after success and failure alike: set earlier, a poller could
        // read half-written results; left out after a failure, it would wait until its deadline.
        _isDone = true;
    }

    private static void SetHeader(HttpRequestMessage request, string name, string value)
    {
        // Content headers such as Content-Type are refused by the request's own collection and go
        // to the body, replacing the value it already had. Without a body they are dropped.
        if (request.Headers.TryAddWithoutValidation(name, value) || request.Content is not { } body) return;
        body.Headers.Remove(name);
        body.Headers.TryAddWithoutValidation(name, value);
    }
}
