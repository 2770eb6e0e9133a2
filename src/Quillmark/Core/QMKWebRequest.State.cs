/*
 * Holds what a caller sets on a request and the state its retry loop reports, and forwards reads
 * of the exchange to _currRequest. That field moves to each new attempt, or back to an older one
 * that ended well, so reads in different frames may describe different attempts. CreateTransfer
 * takes url, method and headers afresh for each attempt, so a change made in the retry callback
 * reaches the next attempt but none already sent.
 */
namespace Quillmark.Core;

// What a caller sets before the request is sent, and reads of its current attempt
public sealed partial class QMKWebRequest
{
    public string url { get; set; } = requestParams.url;
    public string method { get; set; } = requestParams.method;

    public bool aborted { get; private set; }
    /// <summary>
    /// Set again after each attempt's wait, so it speaks of the latest wait only; Abort clears it.
    /// </summary>
    public bool didTimeOut { get; private set; }
    public bool isDone { get; private set; }
    /// <summary>
    /// While true, the next attempt may wait until the deadline of the whole request, not just its
    /// own.
    /// </summary>
    public bool isPending { get; private set; }
    public bool isActive => !isDone;

    /// <summary>
    /// Reads -1 before the first attempt and while the current one runs, and 0 when that ended
    /// without an answer.
    /// </summary>
    public long responseCode => _currRequest?.responseCode ?? -1;
    public string error => _currRequest?.error ?? "";
    public bool isNetworkError => _currRequest is { isNetworkError: true };
    public bool isHttpError => _currRequest is { isHttpError: true };
    public bool isError => isNetworkError || isHttpError;
    public Stream? downloadHandler => _currRequest?.downloadHandler;
    public HttpContent? uploadHandler => _currRequest?.uploadHandler;
    public long downloadedBytes => _currRequest?.downloadedBytes ?? 0;
    public long uploadedBytes => _currRequest?.uploadedBytes ?? 0;

    /// <summary>0 or 1: a body travels in one piece.</summary>
    public float downloadProgress => responseCode > 0 ? 1 : 0;
    public float uploadProgress => downloadProgress;

    /// <summary>
    /// Null until the current attempt is done, which includes one left running after a timeout.
    /// </summary>
    public IReadOnlyDictionary<string, string>? GetResponseHeaders() =>
        _currRequest is { isDone: true } ? _currRequest.responseHeaders : null;

    public string? GetResponseHeader(string name) => GetResponseHeaders()?.GetValueOrDefault(name);

    public IReadOnlyDictionary<string, string> GetRequestHeaders() => _requestHeaders;

    public string? GetRequestHeader(string name) => _requestHeaders.GetValueOrDefault(name);

    /// <summary>
    /// Names are matched by exact case here, unlike those of the response: "Accept" and "accept"
    /// make two entries.
    /// </summary>
    public void SetRequestHeader(string name, string value) => _requestHeaders[name] = value;

    public void RemoveRequestHeader(string name) => _requestHeaders.Remove(name);

    public void ClearRequestHeaders() => _requestHeaders.Clear();
}
