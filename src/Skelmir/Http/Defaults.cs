using System.Net.Http;

namespace Skelmir.Http;

public static class Defaults
{
    private const long LargestReply = 1 << 26;

    /// <param name="handler">Answers instead of the network; null = the network.</param>
    /// <param name="time">The clock of the time-outs; null = the system's.</param>
    public static IWebRequestFactory CreateWebRequestFactory(HttpMessageHandler? handler = null, TimeProvider? time = null)
    {
        time ??= TimeProvider.System;
        return new FallbackWebRequestFactory(
            new EngineWebRequestFactory(CreateClient(handler), time),
            CreateAltWebRequestFactory(handler, time));
    }

    /// <summary>The second transport alone.</summary>
    public static AltHttpWebRequestFactory CreateAltWebRequestFactory(HttpMessageHandler? handler, TimeProvider time) =>
        new(CreateClient(handler), time);

    private static HttpClient CreateClient(HttpMessageHandler? handler) =>
        new(handler ?? new SocketsHttpHandler { UseCookies = false }, disposeHandler: handler == null)
        {
            // Each request has a time-out of its own
            Timeout = Timeout.InfiniteTimeSpan,
            MaxResponseContentBufferSize = LargestReply,
        };
}
