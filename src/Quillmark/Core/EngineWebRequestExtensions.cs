/*
 * Sorts HTTP response codes into categories and adds small helpers for web transfers, among them
 * one that asks for the length of a resource.
 */
using System.Collections;
using System.Globalization;

namespace Quillmark.Core;

public enum WebRequestStatus
{
    Incomplete, SystemError, InformationalResponse, Success, Redirection, ClientError, ServerError, UnknownError,
}

public static class EngineWebRequestExtensions
{
    /// <summary>
    /// The first arm that fits wins, so -1 and 0 have to stand before the ranges, or "&lt; 200"
    /// would take them. For example, 204 is a Success, 304 a Redirection and 600 an UnknownError.
    /// </summary>
    public static WebRequestStatus GetResponseCategory(long code) => code switch
    {
        -1 => WebRequestStatus.Incomplete,
        0 => WebRequestStatus.SystemError,
        < 200 => WebRequestStatus.InformationalResponse,
        < 300 => WebRequestStatus.Success,
        < 400 => WebRequestStatus.Redirection,
        < 500 => WebRequestStatus.ClientError,
        < 600 => WebRequestStatus.ServerError,
        _ => WebRequestStatus.UnknownError,
    };

    public static WebRequestStatus GetResponseCategory(this WebTransfer request) => GetResponseCategory(request.responseCode);

    public static bool AnyError(this WebTransfer request) => request.isHttpError || request.isNetworkError;

    /// <summary>Asks by a HEAD request, and answers -1 when that fails or names no length.</summary>
    public static void GetContentLength(this NetworkServices network, string url, Action<long> onComplete)
    {
        network.Tasks.Run(Ask());

        // Runs as a routine that yields until the transfer is done, and disposes of it only after
        // onComplete has returned.
        IEnumerator Ask()
        {
            using var head = new WebTransfer(network.Http, url, "HEAD").Send();
            while (!head.isDone) yield return null;
            // A failed request and a missing header both leave null, which TryParse refuses, so
            // both end in -1; a header of "5120" gives 5120.
            var header = head.AnyError() ? null : head.responseHeaders.GetValueOrDefault("Content-Length");
            onComplete(long.TryParse(header, CultureInfo.InvariantCulture, out var length) ? length : -1);
        }
    }
}
