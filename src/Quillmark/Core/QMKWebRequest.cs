using System.Collections;

namespace Quillmark.Core;

/// <summary>
/// A request that tries again. An attempt that timed out keeps running beside its successors, and the first clean one is adopted.
/// It can be sent once.
/// </summary>
public sealed partial class QMKWebRequest(
    NetworkServices network, QMKWebRequestParams requestParams, WebForm? formData = null) : IDisposable
{
    private readonly List<WebTransfer> _prevRequests = [];
    private readonly Dictionary<string, string> _requestHeaders = [];
    private WebTransfer? _currRequest;
    private Action<QMKWebRequest>? _onComplete;
    private RoutineTask? _task;

    public QMKWebRequest(NetworkServices network, QMKWebRequestParams requestParams, IEnumerable<FormSection> sections)
        : this(network, requestParams, new WebForm { Sections = [.. sections] }) { }

    /// <param name="onRetryRequestFired">Called after each failed attempt but the last.</param>
    /// <param name="isPreviousPending">True for an answer that says "not yet": the next attempt then follows at once.</param>
    /// <returns>What a routine yields to wait for the end.</returns>
    public Routine Send(
        Action<QMKWebRequest>? onComplete = null, Action<QMKWebRequest>? onRetryRequestFired = null,
        Func<WebTransfer, bool>? isPreviousPending = null, Func<Stream>? createDownloadHandler = null,
        Func<HttpContent>? createUploadHandler = null)
    {
        if (_task is not null || isDone) throw new InvalidOperationException("[QMKWebRequest] Cannot send a request a second time");
        _onComplete = onComplete;
        _task = network.Tasks.CreateTask(
            Attempt(() => CreateTransfer(createDownloadHandler, createUploadHandler), onRetryRequestFired, isPreviousPending));
        return _task.Start().routine!;
    }

    /// <summary>Ends a running request and calls its completion; false when it had ended already.</summary>
    public bool Abort()
    {
        if (isDone) return false;
        (aborted, didTimeOut) = (true, false);
        _task?.Stop();
        Complete();
        ClearAllRequests();
        return true;
    }

    public void GetContentLength(Action<long> onComplete) => network.GetContentLength(url, onComplete);

    /// <summary>Aborts the attempts that still run.</summary>
    public void ClearAllRequests()
    {
        foreach (var attempt in _prevRequests) attempt.Dispose();
        _prevRequests.Clear();
    }

    public void Dispose()
    {
        if (!isDone) _task?.Stop();
        ClearAllRequests();
    }

    private IEnumerator Attempt(Func<WebTransfer> createTransfer, Action<QMKWebRequest>? onRetry, Func<WebTransfer, bool>? isStillPending)
    {
        var finalTimeout = network.Clock.GetUtcNow() + requestParams.TotalTime;
        for (var retriesLeft = requestParams.maxRetries; ; retriesLeft--)
        {
            var deadline = isPending ? finalTimeout : network.Clock.GetUtcNow() + requestParams.AttemptTime;
            _prevRequests.Add(_currRequest = createTransfer().Send());
            while (!AdoptCleanAttempt(isStillPending).isDone && network.Clock.GetUtcNow() < deadline) yield return null;

            didTimeOut = !_currRequest.isDone;
            var hasAnswer = !didTimeOut && !isError;
            if (hasAnswer) isPending = isStillPending?.Invoke(_currRequest) ?? false;
            if (retriesLeft <= 0 || (hasAnswer && !isPending)) break;
            if (isPending) continue;

            onRetry?.Invoke(this);
            if (aborted) yield break;
            yield return Wait.RealSeconds(requestParams.WaitBetweenRequests);
        }
        Complete();
    }

    /// <summary>Makes the first attempt that has ended well the current one, and answers the current one.</summary>
    private WebTransfer AdoptCleanAttempt(Func<WebTransfer, bool>? isStillPending)
    {
        foreach (var attempt in _prevRequests)
        {
            if (!attempt.isDone || attempt.AnyError() || isStillPending?.Invoke(attempt) == true) continue;
            if (attempt != _currRequest) _currRequest!.Dispose();
            return _currRequest = attempt;
        }
        return _currRequest!;
    }

    private WebTransfer CreateTransfer(Func<Stream>? createDownloadHandler, Func<HttpContent>? createUploadHandler) =>
        new(network.Http, url, method)
        {
            requestHeaders = new(_requestHeaders),
            uploadHandler = createUploadHandler?.Invoke() ?? (method is "POST" or "PUT" ? formData?.ToContent() : null),
            downloadHandler = createDownloadHandler?.Invoke() ?? new MemoryStream(),
        };

    private void Complete()
    {
        isDone = true;
        _onComplete?.Invoke(this);
    }
}
