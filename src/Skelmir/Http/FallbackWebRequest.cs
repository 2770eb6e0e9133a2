/*
 * Puts two requests made from the same data behind one. Send runs the first to its end and starts
 * the second only if the first has an error; from then on the properties read from the second
 * through Current. Each ClientWebRequest counts the time-out for itself, so 10 seconds may become
 * 20.
 */
using System.Collections;

namespace Skelmir.Http;

/// <summary>Sends through the first transport and, when no reply comes, once more through the second.</summary>
public sealed class FallbackWebRequest(IWebRequest first, IWebRequest second) : IWebRequest
{
    private bool _hasFallenBack;

    private IWebRequest Current => _hasFallenBack ? second : first;

    public Uri Uri => Current.Uri;
    public HttpMethod Method => Current.Method;
    public bool HasError => Current.HasError;
    public string? ErrorMessage => Current.ErrorMessage;
    public byte[] RawData => Current.RawData;
    public byte[] DownloadData => Current.DownloadData;
    public string DownloadDataAsText => Current.DownloadDataAsText;

    public void SetRequestHeader(string name, string value)
    {
        // Both get the header up front, since it is not yet known which one will answer.
        first.SetRequestHeader(name, value);
        second.SetRequestHeader(name, value);
    }

    public IReadOnlyDictionary<string, List<string>> GetRequestHeaders() => Current.GetRequestHeaders();

    public IEnumerator Send()
    {
        for (var sending = first.Send(); sending.MoveNext();)
            yield return null;
        // A reply with status 500 is no error here and is not sent again.
        if (!first.HasError)
            yield break;

        // Set before the second starts, so HasError drops back to false while that one is still
        // running.
        _hasFallenBack = true;
        for (var sending = second.Send(); sending.MoveNext();)
            yield return null;
    }

    public void Dispose()
    {
        first.Dispose();
        second.Dispose();
    }
}

public sealed class FallbackWebRequestFactory(IWebRequestFactory first, IWebRequestFactory second) : IWebRequestFactory
{
    public IWebRequest Create(RequestData requestData) =>
        new FallbackWebRequest(first.Create(requestData), second.Create(requestData));
}
