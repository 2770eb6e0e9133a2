/*
 * Plays the part of a program that uses the chat: it receives the hub's messages, the controller's
 * events and the log lines, and turns the first two into short texts in Heard. The controller
 * hands its callbacks to Queue, and they run when Until pumps it on the test's own thread. Connect
 * and Expect build on Until, so a test reads as a series of calls and the callbacks they cause.
 * The fake clock governs the time limit of calls, while waiting here uses real time.
 */
using Microsoft.Extensions.Time.Testing;
using Skelmir.Http;
using Skelmir.SDK.Internal;

namespace Skelmir.Chat.Tests;

/// <summary>A program with a chat. It notes every callback, and marks those that come on another thread than its own.</summary>
internal sealed class Chatter : IChatHubClient, IHubLog, IDisposable
{
    /// <summary>
    /// The thread that creates the object counts as the main one, so it must also be the one that
    /// pumps.
    /// </summary>
    private readonly int _mainThread = Environment.CurrentManagedThreadId;

    public Chatter(string address, params TimeSpan[] reconnectDelays)
    {
        Queue = new ActionQueue(this);
        var http = new SkelmirHttp(null!, Defaults.CreateWebRequestFactory(), new WebRequestCoroutineRunner()) { BaseUrl = address };
        Controller = new ChatHubController(http, Queue, this, Clock) { ReconnectDelays = reconnectDelays };
        // The handlers are attached before Init, and so before a connection can raise any of them.
        Controller.OnConnected += () => Hear("connected");
        Controller.OnDisconnected += () => Hear("disconnected");
        Controller.OnConnectionLost += () => Hear("lost");
        Controller.OnReconnected += () => Hear("reconnected");
        Controller.Init(this, "chat");
    }

    public FakeTimeProvider Clock { get; } = new();
    public ActionQueue Queue { get; }
    public ChatHubController Controller { get; }
    /// <summary>
    /// Controller.Hub can be null; the tests use this property only after Connect.
    /// </summary>
    public IChatHub Hub => Controller.Hub!;
    public List<string> Heard { get; } = [];
    public List<string> Log { get; } = [];

    /// <summary>
    /// Returns without waiting. The outcome is heard once the queue is pumped.
    /// </summary>
    public void BeginConnect() => Controller.Connect(() => Hear("success"), _ => Hear("failed"));

    public void Connect()
    {
        BeginConnect();
        // The order is part of the check: the controller's event comes before the callback of this
        // attempt.
        Expect("connected", "success");
    }

    public Task Hear(string what)
    {
        // The lock is there because a faulty callback could come from another thread. It would
        // then carry a suffix that makes Expect fail. The completed task lets the hub's methods
        // below return the result directly.
        lock (Heard)
            Heard.Add(Environment.CurrentManagedThreadId == _mainThread ? what : $"{what}, on another thread");
        return Task.CompletedTask;
    }

    /// <summary>Runs frames until so many callbacks have come, compares them and forgets them.</summary>
    public void Expect(params string[] callbacks)
    {
        // Waits for at least the expected number; a surplus callback, even one left from an
        // earlier step, fails the comparison below.
        Until(() => Heard.Count >= callbacks.Length);
        Assert.Equal(callbacks, Heard);
        Heard.Clear();
    }

    public void Until(Func<bool> condition)
    {
        var isMet = SpinWait.SpinUntil(() =>
        {
            // SpinUntil calls this on the thread that waits, so the queued callbacks run on the
            // main thread.
            Queue.Pump();
            return condition();
        }, TimeSpan.FromSeconds(60));
        Assert.True(isMet, $"Heard: {string.Join(", ", Heard)}. Log: {string.Join('\n', Log)}");
    }

    public Task OnJoinChannel(OnJoinChannelData data) => Hear($"joined {data.Channel}");

    public Task OnLeftChannel(OnLeftChannelData data) => Hear($"left {data.Channel}");

    public Task OnReceiveMessage(OnReceiveMessageData data) => Hear($"{data.Message!.Sender}: {data.Message.Content}");

    public void Info(string message) => Log.Add(message);

    public void Warning(string message) => Log.Add("warning " + message);

    public void Error(string message) => Log.Add("error " + message);

    /// <summary>
    /// Runs at the end of a test's using scope, before the test class disposes of the hub.
    /// </summary>
    public void Dispose() => Controller.Disconnect();
}
