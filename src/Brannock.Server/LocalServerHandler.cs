namespace Brannock.Server;

/// <summary>
/// Brings the server to an HTTP client without a network. The two addresses never change: a save that was played with another
/// backend is wiped, and by its address the game knows this one. Other addresses go to the inner handler, if there is one.
/// </summary>
/// <param name="isInline">Answer within the call, so that headless runs repeat exactly; otherwise on a worker.</param>
public sealed class LocalServerHandler(LocalServer server, bool isInline = false) : DelegatingHandler
{
    public const string BackendHost = "backend.localhost";
    public const string ContentHost = "content.localhost";

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
    {
        if (request.RequestUri is not { Host: BackendHost or ContentHost } address)
        {
            return InnerHandler == null
                ? throw new HttpRequestException($"There is no way to {request.RequestUri?.Host}.")
                : await base.SendAsync(request, cancellationToken).ConfigureAwait(false);
        }

        var body = request.Content == null ? [] : await request.Content.ReadAsByteArrayAsync(cancellationToken).ConfigureAwait(false);
        var headers = request.Headers.Concat(request.Content?.Headers ?? Enumerable.Empty<KeyValuePair<string, IEnumerable<string>>>())
            .ToDictionary(header => header.Key, header => string.Join(", ", header.Value), StringComparer.OrdinalIgnoreCase);
        var received = new ServerRequest(request.Method.Method, address, headers, body);
        var answer = isInline
            ? server.Handle(received)
            : await Task.Run(() => server.Handle(received), cancellationToken).ConfigureAwait(false);

        if (answer.Delay > TimeSpan.Zero)
            await WaitAsync(answer.Delay, cancellationToken).ConfigureAwait(false);
        return answer.IsDropped ? throw new HttpRequestException("The connection was closed.") : Response(request, answer);
    }

    /// <summary>A delay that is cut short goes on at once on the thread that did so, unlike one of the framework's.</summary>
    private async Task WaitAsync(TimeSpan delay, CancellationToken cancellation)
    {
        var end = new TaskCompletionSource();
        using var timer = server.Time.CreateTimer(_ => end.TrySetResult(), null, delay, Timeout.InfiniteTimeSpan);
        using var cut = cancellation.Register(() => end.TrySetCanceled(cancellation));
        await end.Task.ConfigureAwait(false);
    }

    private static HttpResponseMessage Response(HttpRequestMessage request, ServerAnswer answer)
    {
        var response = new HttpResponseMessage((System.Net.HttpStatusCode)answer.Status)
        {
            RequestMessage = request,
            Content = new ByteArrayContent(answer.Body),
        };
        foreach (var (name, value) in answer.Headers)
        {
            if (!response.Headers.TryAddWithoutValidation(name, value))
                response.Content.Headers.TryAddWithoutValidation(name, value);
        }
        return response;
    }
}
