/*
 * Wraps a request that went wrong, building the message from the request's state at construction
 * unless the caller gives one.
 */
namespace Quillmark.Core;

public sealed class QMKWebRequestException(QMKWebRequest request, string? message = null, Exception? innerException = null)
    : Exception(message ?? TryGetMessage(request), innerException)
{
    public QMKWebRequest failedRequest { get; } = request;

    /// <summary>Empty for a request that did not fail.</summary>
    public static string TryGetMessage(QMKWebRequest request)
    {
        // Tested before isError, because a timed-out attempt is still running and shows no error:
        // the message would be empty.
        if (request.didTimeOut) return $"QMKWebRequest timed out at url: {request.url}";
        if (!request.isError) return "";
        return $"QMKWebRequest failed at url: {request.url} with response code: {request.responseCode} and error: {request.error}";
    }
}
