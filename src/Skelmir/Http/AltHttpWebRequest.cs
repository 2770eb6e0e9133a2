using System.Net.Http;

namespace Skelmir.Http;

/// <summary>The second transport: a fresh connection for each request, in case a kept one has gone stale.</summary>
public sealed class AltHttpWebRequest(HttpClient client, RequestData data, TimeProvider time)
    : ClientWebRequest(client, data, time, keepAlive: false)
{
    public override string? ErrorMessage =>
        !HasError ? null : Failure?.Message ?? (TimedOut ? "Request timeout!" : "Request canceled!");
}

public sealed class AltHttpWebRequestFactory(HttpClient client, TimeProvider time) : IWebRequestFactory
{
    public IWebRequest Create(RequestData requestData) => new AltHttpWebRequest(client, requestData, time);
}

public static class AltHttpExtensions
{
    public static System.Net.Http.HttpMethod ToAltHttpMethod(this HttpMethod httpMethod) =>
        httpMethod is > HttpMethod.None and <= HttpMethod.Options
            ? new System.Net.Http.HttpMethod(httpMethod.ToString().ToUpperInvariant())
            : throw new ArgumentOutOfRangeException(nameof(httpMethod), httpMethod, null);
}
