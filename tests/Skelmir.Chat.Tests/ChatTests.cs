/*
 * Tests the chat client against a hub that runs in the test. Each Chatter stands for one program
 * with its own connection and action queue, and its callbacks arrive only while Expect or Until
 * pumps that queue. Expect compares the whole list of callbacks, so an extra one fails a test as
 * much as a missing one. The tests cover talking, the ways a connection can end, reconnecting, and
 * the time limit of a call.
 */
using Microsoft.AspNetCore.SignalR.Client;

namespace Skelmir.Chat.Tests;

public sealed class ChatTests : IDisposable
{
    /// <summary>
    /// The UTC kind matters: it gives the Z at the end of the time in the JSON below.
    /// </summary>
    private static readonly DateTime s_noon = new(2026, 1, 31, 12, 0, 0, DateTimeKind.Utc);

    private readonly TestHub _server = new();

    public void Dispose() => _server.Dispose();

    [Fact]
    public void Two_players_join_talk_fetch_and_leave()
    {
        using Chatter odette = new(_server.Address), fergus = new(_server.Address);
        foreach (var player in new[] { odette, fergus })
        {
            player.Connect();
            player.Hub.JoinChannel(new("lobby"));
            player.Expect("joined lobby");
        }
        // The copy shares everything but its content with the first message, including the id.
        ChatMessage hello = new(Guid.NewGuid(), "lobby", "Odette", "Hello", s_noon, "Public"), bye = hello with { Content = "Bye" };

        odette.Hub.SendMessage(new(hello));
        odette.Expect("Odette: Hello");
        fergus.Expect("Odette: Hello");
        // Fergus leaves before the second message, so his next callback must be the fetch and not
        // "Odette: Bye". The fetch still brings him both messages from the hub.
        fergus.Hub.LeaveChannel(new("lobby"));
        fergus.Expect("left lobby");
        odette.Hub.SendMessage(new(bye));
        odette.Expect("Odette: Bye");

        // The messages that come back are new objects; SequenceEqual works because records compare
        // by value.
        fergus.Hub.FetchMessages(new("lobby", s_noon)).On(fergus.Queue,
            found => fergus.Hear($"fetched both: {found.SequenceEqual([hello, bye])}"), failure => fergus.Hear(failure.Message));
        fergus.Expect("fetched both: True");
        Assert.Equal("""{"Channel":"lobby","Since":"2026-01-31T12:00:00Z","Debug":null}""", Assert.Single(_server.Received));
    }

    [Fact]
    public void Our_own_disconnect_is_no_loss_and_allows_the_next_connection()
    {
        using var player = new Chatter(_server.Address);
        Assert.Equal(HubConnectionState.Disconnected, player.Controller.State);
        // Chatter's constructor has already called Init, so this is the second call.
        var again = Assert.Throws<InvalidOperationException>(() => player.Controller.Init(player, "elsewhere"));
        Assert.Equal("HubController Already initialized!", again.Message);
        player.Connect();
        // A second attempt is refused while the connection exists; after the disconnect below it
        // is allowed again.
        Assert.Throws<InvalidOperationException>(player.BeginConnect);

        player.Controller.Disconnect();

        player.Expect("disconnected");
        player.Connect();
        Assert.Equal(HubConnectionState.Connected, player.Controller.State);
        Assert.DoesNotContain(player.Log, line => line.StartsWith("error", StringComparison.Ordinal));
    }

    [Fact]
    public void A_disconnect_while_connecting_ends_the_attempt()
    {
        using var player = new Chatter(_server.Address);
        player.BeginConnect();

        player.Controller.Disconnect();

        // Until is used instead of Expect because the interrupted attempt may report its own end
        // as well, before or after this callback.
        player.Until(() => player.Heard.Contains("disconnected"));
        Assert.DoesNotContain("lost", player.Heard);
        // Connect compares the whole list, so what the ended attempt has left must go first.
        player.Heard.Clear();
        player.Connect();
    }

    [Theory, InlineData(true), InlineData(false)]
    public void A_hub_that_goes_away_or_hangs_up_is_a_lost_connection(bool goesAway)
    {
        // A single delay of zero allows one immediate try to reconnect, so the loss is soon final.
        using var player = new Chatter(_server.Address, TimeSpan.Zero);
        player.Connect();

        // In the first case the hub is gone. In the second it keeps running and hangs up on the
        // caller because of the forbidden channel, which must count as a loss too.
        if (goesAway)
            _server.Stop();
        else
            player.Hub.JoinChannel(new("forbidden"));

        player.Until(() => player.Heard.Contains("lost"));
        Assert.DoesNotContain("disconnected", player.Heard);
        Assert.Single(player.Log, "error [HubController.HandleLostConnection]");
        Assert.Equal(HubConnectionState.Disconnected, player.Controller.State);
    }

    [Fact]
    public void A_hub_that_comes_back_in_time_is_reconnected()
    {
        // 500 tries a tenth of a second apart cover about 50 seconds of real time, enough for the
        // hub to come back but less than the 60 that Until waits.
        using var player = new Chatter(_server.Address, [.. Enumerable.Repeat(TimeSpan.FromMilliseconds(100), 500)]);
        player.Connect();

        _server.Stop();
        _server.Start();

        player.Expect("reconnected");
        // Joining shows that the same Hub property works after the reconnection.
        player.Hub.JoinChannel(new("lobby"));
        player.Expect("joined lobby");
    }

    [Fact]
    public void A_first_attempt_that_fails_is_no_loss_and_may_be_repeated()
    {
        using var player = new Chatter(_server.Address);
        _server.Stop();

        player.BeginConnect();

        // A failed first attempt reports only to its own callback; "lost" or "disconnected" in the
        // list would fail the comparison.
        player.Expect("failed");
        _server.Start();
        player.Connect();
    }

    [Fact]
    public void An_unanswered_call_fails_after_fifteen_seconds()
    {
        using var player = new Chatter(_server.Address);
        player.Connect();
        var call = player.Hub.FetchMessages(new("silent", s_noon));
        call.On(player.Queue, _ => player.Hear("answered"), failure => player.Hear($"cancelled: {failure is OperationCanceledException}"));
        // The clock may move only after the call has reached the hub, so that its time limit is
        // already running.
        player.Until(() => !_server.Received.IsEmpty);

        player.Clock.Advance(TimeSpan.FromSeconds(14.9));
        // A tenth of a real second gives a cancellation that comes too early the chance to show.
        // The next step completes exactly 15 seconds.
        Assert.False(SpinWait.SpinUntil(() => call.IsCompleted, 100));
        player.Clock.Advance(TimeSpan.FromSeconds(0.1));

        player.Expect("cancelled: True");
    }

    [Fact]
    public void An_action_that_throws_stops_no_other()
    {
        using var player = new Chatter(_server.Address);
        player.Queue.EnqueueAction(() => throw new InvalidOperationException("broken"));
        player.Queue.EnqueueAction(() => player.Hear("next"));

        player.Queue.Pump();

        // The exception neither leaves Pump nor removes the action behind it; it appears as one
        // entry in the log.
        Assert.Equal(["next"], player.Heard);
        Assert.Contains("broken", Assert.Single(player.Log));
    }
}
