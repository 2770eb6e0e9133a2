using System.Net;
using System.Net.Sockets;
using Brannock.Server.Backend;

namespace Brannock.Server;

/// <summary>
/// Serves the same server to a browser or a second game on this machine, and to nobody else. Each connection brings one
/// request. Only so many may be open at a time, since each costs the game one of its open files.
/// </summary>
public sealed class LoopbackListener : IDisposable
{
    public const int MostConnections = 100;

    /// <summary>For a request to arrive, and for its answer to be taken.</summary>
    private static readonly TimeSpan s_patience = TimeSpan.FromSeconds(30), s_pause = TimeSpan.FromMilliseconds(100);

    private readonly TcpListener _listener;
    private readonly LocalServer _server;
    private readonly CancellationTokenSource _closing = new();
    private int _connections;

    /// <param name="port">0 takes any that is free.</param>
    /// <exception cref="SocketException">The port is taken.</exception>
    public LoopbackListener(LocalServer server, int port)
    {
        _server = server;
        _listener = new TcpListener(IPAddress.Loopback, port);
        _listener.Start();
        Address = new Uri($"http://{_listener.LocalEndpoint}/");
        _ = ListenAsync();
    }

    public Uri Address { get; }

    public void Dispose()
    {
        _closing.Cancel();
        _listener.Dispose();
    }

    private async Task ListenAsync()
    {
        while (!_closing.IsCancellationRequested)
        {
            try
            {
                var client = await _listener.AcceptTcpClientAsync(_closing.Token).ConfigureAwait(false);
                if (Interlocked.Increment(ref _connections) <= MostConnections)
                    _ = Task.Run(() => ServeAsync(client));
                else
                    Close(client);
            }
            catch (Exception closed) when (closed is OperationCanceledException or ObjectDisposedException)
            {
                return;
            }
            catch (SocketException)
            {
                // The caller has gone, or no file can be opened just now
                await Task.Delay(s_pause).ConfigureAwait(false);
            }
        }
    }

    private async Task ServeAsync(TcpClient client)
    {
        try
        {
            await AnswerAsync(client).ConfigureAwait(false);
        }
        catch (Exception gone) when (gone is IOException or SocketException or OperationCanceledException or InvalidDataException)
        {
            // Whoever asked has gone, takes too long or speaks another language
        }
        finally
        {
            Close(client);
        }
    }

    private async Task AnswerAsync(TcpClient client)
    {
        using var patience = CancellationTokenSource.CreateLinkedTokenSource(_closing.Token);
        patience.CancelAfter(s_patience);
        var stream = client.GetStream();
        var (request, refusal) = await new HttpReader(stream, Address, patience.Token).ReadAsync().ConfigureAwait(false);
        var answer = request is null ? BackendHost.Refuse((int)refusal, $"{refusal}") : _server.Handle(request);
        if (answer.Delay > TimeSpan.Zero)
            await Task.Delay(answer.Delay, _server.Time, _closing.Token).ConfigureAwait(false);
        if (answer.IsDropped)
            return;

        patience.CancelAfter(s_patience);
        var head = string.Concat(answer.Headers.Select(header => $"{header.Key}: {header.Value}\r\n"));
        await stream.WriteAsync(System.Text.Encoding.Latin1.GetBytes(
            $"HTTP/1.1 {answer.Status} {(HttpStatusCode)answer.Status}\r\n{head}Content-Length: {answer.Body.Length}\r\nConnection: close\r\n\r\n"),
            patience.Token).ConfigureAwait(false);
        await stream.WriteAsync(answer.Body, patience.Token).ConfigureAwait(false);
    }

    private void Close(TcpClient client)
    {
        client.Dispose();
        Interlocked.Decrement(ref _connections);
    }
}
