using System.Collections;

namespace Skelmir.Http;

/// <summary>One request in flight. It is sent once.</summary>
public interface IWebRequest : IDisposable
{
    Uri Uri { get; }
    HttpMethod Method { get; }

    /// <summary>True when no reply came. An HTTP status never counts as an error.</summary>
    bool HasError { get; }
    string? ErrorMessage { get; }
    byte[] RawData { get; }
    byte[] DownloadData { get; }
    string DownloadDataAsText { get; }

    void SetRequestHeader(string name, string value);
    IReadOnlyDictionary<string, List<string>> GetRequestHeaders();

    /// <summary>A routine, resumed once a frame, that ends with the request.</summary>
    IEnumerator Send();
}

public interface IWebRequestFactory
{
    IWebRequest Create(RequestData requestData);
}
