/*
 * Runs a SignalR hub on Kestrel inside the test process and records what clients send it. The
 * constructor starts the server, and Stop followed by Start acts out an outage. SignalR creates a
 * new Chat for each call, so whatever must last sits in the queues of TestHub, which survive a
 * restart and are concurrent because hub calls run on the server's threads.
 */
using System.Collections.Concurrent;
using System.Net;
using System.Text.Json;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.SignalR;
using Microsoft.Extensions.DependencyInjection;

namespace Skelmir.Chat.Tests;

/// <summary>A chat server on loopback. It reads and writes plain JSON, so it shares no record with the client.</summary>
internal sealed class TestHub : IDisposable
{
    /// <summary>
    /// Null while the server is stopped, which makes a second Stop, or a Dispose after Stop, do
    /// nothing.
    /// </summary>
    private WebApplication? _app;

    /// <summary>A proxy that the environment names knows nothing of this machine's ports.</summary>
    static TestHub() => HttpClient.DefaultProxy = new WebProxy();

    public TestHub() => Start();

    /// <summary>
    /// Port 0 lets the system choose a free port at the first start. Start then stores the bound
    /// address here, and that is how a later start finds the same port.
    /// </summary>
    public string Address { get; private set; } = "http://127.0.0.1:0";
    public ConcurrentQueue<string> Received { get; } = new();
    public ConcurrentQueue<JsonElement> Messages { get; } = new();

    /// <summary>After a stop it comes back on the same port.</summary>
    public void Start()
    {
        var builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions());
        builder.WebHost.UseKestrelCore().UseUrls(Address);
        // Registering this instance is what lets Chat take a TestHub in its constructor.
        builder.Services.AddRouting().AddSingleton(this).AddSignalR();
        _app = builder.Build();
        _app.MapHub<Chat>("/chat");
        // Task.Run keeps the awaits off the caller's synchronization context, which this blocking
        // wait could otherwise deadlock.
        Task.Run(() => _app.StartAsync()).GetAwaiter().GetResult();
        Address = _app.Urls.Single();
    }

    public void Stop()
    {
        if (_app is not { } app)
            return;
        _app = null;
        Task.Run(async () =>
        {
            await app.StopAsync();
            await app.DisposeAsync();
        }).GetAwaiter().GetResult();
    }

    public void Dispose() => Stop();

    private sealed class Chat(TestHub server) : Hub
    {
        public async Task JoinChannel(JsonElement data)
        {
            var channel = ChannelOf(data);
            if (channel == "forbidden")
                Context.Abort();
            await Groups.AddToGroupAsync(Context.ConnectionId, channel);
            await Clients.Caller.SendAsync("OnJoinChannel", new { Channel = channel });
        }

        public async Task LeaveChannel(JsonElement data)
        {
            await Groups.RemoveFromGroupAsync(Context.ConnectionId, ChannelOf(data));
            await Clients.Caller.SendAsync("OnLeftChannel", new { Channel = ChannelOf(data) });
        }

        public Task SendMessage(JsonElement data)
        {
            var message = data.GetProperty("Message");
            // Stored before the broadcast, so a client that has received the message can also
            // fetch it.
            server.Messages.Enqueue(message);
            return Clients.Group(ChannelOf(message)).SendAsync("OnReceiveMessage", new { Message = message });
        }

        public async Task<JsonElement[]> FetchMessages(JsonElement data)
        {
            server.Received.Enqueue(data.GetRawText());
            // The channel "silent" gets no answer: the call waits until its connection ends, and
            // the delay is then cancelled.
            if (ChannelOf(data) == "silent")
                await Task.Delay(Timeout.Infinite, Context.ConnectionAborted);
            return [.. server.Messages];
        }

        private static string ChannelOf(JsonElement data) => data.GetProperty("Channel").GetString()!;
    }
}
