/*
 * Gives the exchange of ClientWebRequest connections that are kept, with a factory that makes each
 * request over one client and clock; the error text is the exception's message, or a fixed one
 * without an exception.
 */
using System.Net.Http;

namespace Skelmir.Http;

/// <summary>The everyday transport: connections are kept and used again.</summary>
public sealed class EngineWebRequest(HttpClient client, RequestData data, TimeProvider time)
    : ClientWebRequest(client, data, time, keepAlive: true)
{
    public override string? ErrorMessage => !HasError ? null : Failure?.Message ?? "Request timeout";
}

public sealed class EngineWebRequestFactory(HttpClient client, TimeProvider time) : IWebRequestFactory
{
    public IWebRequest Create(RequestData requestData) => new EngineWebRequest(client, requestData, time);
}
