using System.Collections;
using System.Text;
using Newtonsoft.Json;
using Skelmir.Http;

namespace Skelmir.Microservices;

/// <summary>Puts a text of the debug panel where a colleague can read it.</summary>
public sealed class StoreEndpoint(IWebRequestFactory webRequests, Uri address)
{
    public sealed record Request(string App, string DeviceId, string Data);

    public sealed record Response(string Url);

    /// <summary>A routine that the caller runs to its end.</summary>
    public IEnumerator Send(Request request, Action<Response>? onSuccess, Action<string?>? onFail)
    {
        var body = Encoding.UTF8.GetBytes(JsonConvert.SerializeObject(request));
        using var webRequest = webRequests.Create(new RequestData(address, HttpMethod.Put, body, TimeSpan.FromSeconds(10)));
        for (var sending = webRequest.Send(); sending.MoveNext();)
            yield return null;

        if (webRequest.HasError)
            onFail?.Invoke(webRequest.ErrorMessage);
        else
            onSuccess?.Invoke(JsonConvert.DeserializeObject<Response>(webRequest.DownloadDataAsText)!);
    }
}
