using System.Net;

namespace Brannock.Server;

/// <summary>Serves the same server to a browser or a second game on this machine, and to nobody else.</summary>
public sealed class LoopbackListener : IDisposable
{
    private const int LargestBody = 4 * 1024 * 1024;

    private readonly HttpListener _listener = new();
    private readonly LocalServer _server;

    public LoopbackListener(LocalServer server, int port)
    {
        _server = server;
        Address = new Uri($"http://127.0.0.1:{port}/");
        _listener.Prefixes.Add(Address.AbsoluteUri);
        _listener.Start();
        _ = ListenAsync();
    }

    public Uri Address { get; }

    public void Dispose() => _listener.Close();

    private async Task ListenAsync()
    {
        while (_listener.IsListening)
        {
            try
            {
                var context = await _listener.GetContextAsync().ConfigureAwait(false);
                _ = Task.Run(() => AnswerAsync(context));
            }
            catch (Exception closed) when (closed is HttpListenerException or ObjectDisposedException)
            {
                return;
            }
        }
    }

    private async Task AnswerAsync(HttpListenerContext context)
    {
        try
        {
            if (await ReadBodyAsync(context.Request.InputStream).ConfigureAwait(false) is not { } body)
            {
                await WriteAsync(context.Response, ServerAnswer.Empty((int)HttpStatusCode.RequestEntityTooLarge)).ConfigureAwait(false);
                return;
            }
            var headers = context.Request.Headers.AllKeys.OfType<string>()
                .ToDictionary(name => name, name => context.Request.Headers[name] ?? "", StringComparer.OrdinalIgnoreCase);
            var answer = _server.Handle(new ServerRequest(context.Request.HttpMethod, context.Request.Url!, headers, body));
            if (answer.Delay > TimeSpan.Zero)
                await Task.Delay(answer.Delay, _server.Time).ConfigureAwait(false);
            if (answer.IsDropped)
                Break(context.Response);
            else
                await WriteAsync(context.Response, answer).ConfigureAwait(false);
        }
        catch (Exception gone) when (gone is HttpListenerException or IOException or ObjectDisposedException)
        {
            Break(context.Response);
        }
    }

    /// <summary>Null when it is too large. The rest is read and dropped: a sender that is cut off would not hear the answer.</summary>
    private static async Task<byte[]?> ReadBodyAsync(Stream input)
    {
        using var body = new MemoryStream();
        var part = new byte[16 * 1024];
        while (await input.ReadAsync(part).ConfigureAwait(false) is > 0 and var length)
        {
            if (body.Length + length > LargestBody)
            {
                await input.CopyToAsync(Stream.Null).ConfigureAwait(false);
                return null;
            }
            body.Write(part, 0, length);
        }
        return body.ToArray();
    }

    private static void Break(HttpListenerResponse response)
    {
        try
        {
            // Without a promised byte the listener would end an aborted answer politely, as an empty one
            response.ContentLength64 = 1;
        }
        catch (Exception begun) when (begun is InvalidOperationException)
        {
            // The headers are out, and with them a promise
        }
        response.Abort();
    }

    private static async Task WriteAsync(HttpListenerResponse response, ServerAnswer answer)
    {
        response.StatusCode = answer.Status;
        foreach (var (name, value) in answer.Headers)
            response.Headers[name] = value;
        response.ContentLength64 = answer.Body.Length;
        await response.OutputStream.WriteAsync(answer.Body).ConfigureAwait(false);
        response.Close();
    }
}
