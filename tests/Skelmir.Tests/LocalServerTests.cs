/*
 * Plays whole stories between the game's client and the local server: login, saves from two
 * devices, snapshots, events, and damaged state files. Most tests run both sides in one process
 * through TestServer.Device, which shares one fake clock. Those that need a socket put a
 * LoopbackListener in front of the same server. The helpers at the end wrap the common requests;
 * Login comes first, because Save sends the player that the client keeps from it.
 */
using System.Net;
using System.Net.Sockets;
using Brannock.Server;
using Brannock.Server.Records;
using Skelmir.Models.Entities;
using Skelmir.Models.Enums;
using Skelmir.Models.Requests;
using Skelmir.SDK.Internal;
using Skelmir.Tests.Fixtures;

namespace Skelmir.Tests;

public sealed class LocalServerTests : IDisposable
{
    private readonly TestServer _server = new();

    /// <summary>A proxy that the environment names knows nothing of this machine's ports.</summary>
    static LocalServerTests() => HttpClient.DefaultProxy = new WebProxy();

    [Fact]
    public void A_first_start_creates_a_player_who_is_there_the_next_time()
    {
        var device = _server.Device();
        var match = device.Ask<GetMatch.Response>((success, failure) => device.Sdk.ApiMatchController.GetMatchByBuildNumber(215, success, failure)).Succeeded().ApiMatche!;
        Assert.Equal((215, "dev", false), (match.BuildNumber, match.ContentEnvironment, match.UpdateRequired));

        var player = Login(device);
        // The lowest date stands for a player who has never saved.
        Assert.Equal(DateTime.MinValue, player.LastSaveGame);
        Assert.Equal(_server.Clock.GetUtcNow().UtcDateTime, player.CreationDate);
        Assert.Empty(Load(device).Persistences);
        // The value looks like JSON with a date in it but must come back character by character. A
        // reader that parsed it as a date could drop the last zero of ".10Z".
        Save(device, "wallet", """{"coins":"2026-01-31T12:00:00.10Z"}""").Succeeded();

        _server.Restart();
        // A new client as well, so that what follows can come from the state folder alone.
        device = _server.Device();
        Assert.Equal(player.PlayerId, Login(device).PlayerId);
        var item = Assert.Single(Load(device).Persistences);
        Assert.Equal(("wallet", """{"coins":"2026-01-31T12:00:00.10Z"}"""), (item.Key, item.Value));
        Assert.Equal(device.DeviceId, device.Sdk.Player.Player?.LastSaveDeviceId);
    }

    [Fact]
    public void A_device_that_missed_a_save_must_choose()
    {
        var (phone, desk) = (_server.Device("phone"), _server.Device("desk"));
        Login(phone);
        // Ties the identity "s" to the phone's player, so the desk's attempt to use the same one
        // is refused.
        Connect(phone).Succeeded();
        Save(phone, "wallet", "1").Succeeded();
        var strangerId = Login(desk).PlayerId;

        // The identity belongs to the phone's player, whose save the refusal shows
        var taken = Other(Connect(desk).Refused());
        // The 7 is the current_stage that the helper Save sent for the phone.
        Assert.Equal((ErrorCode.DUPLICATE_SOCIAL_ID, 7), (taken.ErrorCode, taken.Attributes?.Single().Value));

        // Moves the desk to the phone's player on the server. The client learns of it at its next
        // login, which returns another id than the first one.
        desk.Ask<MigrateAccountWithSocialId.Response>((success, failure) =>
            desk.Sdk.DevicesController.MigrateDevice("desk", "s", SocialMediaPlatform.GOOGLE_PLAY_GAMES, true, success, failure)).Succeeded();
        // Still the old game: its save must not get into the other one
        Assert.Equal(ErrorCode.OUTDATED_DEVICE, Other(Save(desk, "wallet", "0").Refused()).ErrorCode);

        Assert.NotEqual(strangerId, Login(desk).PlayerId);
        Assert.Equal("1", Load(desk).Persistences.Single().Value);
        // Having loaded the newer save isn't enough: the phone saved last, so the desk has to
        // force its first save.
        Assert.Equal(ErrorCode.OUTDATED_DEVICE, Other(Save(desk, "wallet", "2").Refused()).ErrorCode);
        Save(desk, "wallet", "2", force: true).Succeeded();

        // The forced save made the desk the last to save, so the phone is now the outdated one.
        // After its own forced save the phone can save plainly again, and the desk is shut out in
        // turn.
        Assert.Equal(ErrorCode.OUTDATED_DEVICE, Other(Save(phone, "wallet", "3").Refused()).ErrorCode);
        Save(phone, "wallet", "3", force: true).Succeeded();
        Save(phone, "wallet", "4").Succeeded();
        Assert.Equal(ErrorCode.OUTDATED_DEVICE, Other(Save(desk, "wallet", "5").Refused()).ErrorCode);
    }

    [Fact]
    public void A_save_that_support_replaced_is_loaded_once_and_not_overwritten()
    {
        var device = _server.Device();
        Login(device);
        Save(device, "wallet", "old").Succeeded();
        // The snapshot holds "old", and the save after it makes sure that loading the snapshot
        // changes something.
        var key = device.Ask<CreateSnapshot.Response>((success, failure) => device.Sdk.SnapshotController.CreateSnapshot("", success, failure)).Succeeded().SnapshotKey;
        Save(device, "wallet", "new").Succeeded();
        Assert.True(device.Ask<LoadSnapshot.Response>((success, failure) =>
            device.Sdk.SnapshotController.LoadSnapshot(int.Parse(key!, null), "dev", success, failure)).Succeeded().IsLoaded);

        // This refusal is a bare text and not JSON, so it is compared directly instead of through
        // Other.
        Assert.Equal("IS_LOCAL_PERCISTENCE_OUTDATED", Save(device, "wallet", "newer").Refused());
        // Taking the mark away shows that a second check stands behind it: the plain save is still
        // refused, now as coming from an outdated device. The mark is then put back for the rest
        // of the story.
        _server.Local.ChangePlayer(device.DeviceId, changed => changed.IsLocalPersistenceOutdated = false);
        Assert.Equal(ErrorCode.OUTDATED_DEVICE, Other(Save(device, "wallet", "newer").Refused()).ErrorCode);
        _server.Local.ChangePlayer(device.DeviceId, changed => changed.IsLocalPersistenceOutdated = true);
        var player = Login(device);
        Assert.True(player.IsLocalPersistenceOutdated);
        Assert.Equal("old", Load(device).Persistences.Single().Value);
        // A forced save is accepted in spite of the mark and also clears it, which the login
        // further down shows.
        Save(device, "wallet", "old", force: true).Succeeded();

        // The game repeats the mark that it read at login; that must not set it again
        device.Ask<UpdatePlayer.Response>((success, failure) => device.Sdk.Player.UpdatePlayer(
            player.CreationDate, player.LastSaveGame, null, "English", player.IsLocalPersistenceOutdated, true, success, failure)).Succeeded();
        // The update above sent the value true that was read before the forced save; the server
        // must ignore it.
        Assert.False(Login(device).IsLocalPersistenceOutdated);
        Save(device, "wallet", "newest").Succeeded();
    }

    [Fact]
    public void A_reset_deletes_the_player_and_keeps_the_snapshot()
    {
        var device = _server.Device();
        var playerId = Login(device).PlayerId;
        Save(device, "wallet", "1").Succeeded();
        device.Ask<CreateSnapshot.Response>((success, failure) => device.Sdk.SnapshotController.CreateSnapshot("", success, failure)).Succeeded();
        device.Ask<DeletePlayer.Response>(device.Sdk.Player.DeletePlayer).Succeeded();
        // The last step of the game's reset comes after its player is gone
        device.Ask<DeleteTimedAttribute.Response>((success, failure) => device.Sdk.PlayerAttribute.DeletePlayerAttribute("basket", success, failure)).Succeeded();
        // The attribute request must not bring the deleted player back.
        Assert.Equal("PLAYER_NOT_EXISTS", device.Ask<SyncGetInfo.Response>(device.Sdk.SyncController.Get).Refused());

        Assert.NotEqual(playerId, Login(device).PlayerId);
        // The first snapshot has the key 1. It outlives its player and is loaded into the new one
        // that the same device has just been given.
        Assert.True(device.Ask<LoadSnapshot.Response>((success, failure) => device.Sdk.SnapshotController.LoadSnapshot(1, "dev", success, failure)).Succeeded().IsLoaded);
        Assert.Equal("1", Load(device).Persistences.Single().Value);
    }

    [Fact]
    public void A_snapshot_is_nobody_elses()
    {
        var (owner, stranger) = (_server.Device("owner"), _server.Device("made-up"));
        Login(owner);
        Save(owner, "wallet", "1").Succeeded();
        owner.Ask<CreateSnapshot.Response>((success, failure) => owner.Sdk.SnapshotController.CreateSnapshot("", success, failure)).Succeeded();
        Login(stranger);

        // Built by hand to put the owner's key under the other device's id without going through
        // the client.
        var answer = _server.Local.Handle(new ServerRequest("PUT", new Uri("http://backend.localhost/snapshots"),
            new Dictionary<string, string> { ["X-Device-Id"] = stranger.DeviceId }, System.Text.Encoding.UTF8.GetBytes("""{"m_snapshotKey":1}""")));

        // The answer is 404 although a snapshot with this key exists.
        Assert.Equal(404, answer.Status);
        Assert.Empty(Load(stranger).Persistences);
    }

    [Fact]
    public void A_damaged_file_is_set_aside()
    {
        // The first login writes the index that is then cut short.
        Login(_server.Device());
        var index = Path.Combine(_server.StateFolder, "index.json");
        File.WriteAllText(index, "{\"Dev");
        // The damaged text is met by a new server, since the old one has its state in memory.
        _server.Restart();
        Login(_server.Device());
        // The login has already succeeded, and the broken text is kept unchanged beside the index.
        Assert.Equal("{\"Dev", File.ReadAllText(index + ".aside"));
    }

    [Fact]
    public void Timed_keys_and_letters_follow_the_servers_clock()
    {
        var device = _server.Device();
        Login(device);
        device.Ask<SetPlayerAttribute.Response>((success, failure) => device.Sdk.PlayerAttribute.SavePlayerAttribute("basket", 3600, success, failure)).Succeeded();
        // A new player has one letter waiting. State asks the server again at each call, so it
        // shows the present and not a stored answer.
        Assert.Equal((true, 1), State());

        // Two hours outlast the key's 3600, while the letter is still there until it is collected.
        _server.Local.Clock.Offset = TimeSpan.FromHours(2);
        Assert.Equal((false, 1), State());
        device.Ask<CollectPlayerMessages.Response>((success, failure) => device.Sdk.MessagesController.CollectPlayerMessages(Letters(), success, failure)).Succeeded();
        Assert.Equal((false, 0), State());

        (bool, int) State() => (device.Ask<HasTimedAttribute.Response>((success, failure) =>
            device.Sdk.PlayerAttribute.HasPlayerAttribute("basket", success, failure)).Succeeded().HasTimedAttribute, Letters().Length);
        Message[] Letters() => device.Ask<GetActivePlayerMessages.Response>(device.Sdk.MessagesController.GetActivePlayerMessages).Succeeded().Messages!;
    }

    [Fact]
    public void Players_meet_their_rivals_in_an_event()
    {
        var device = _server.Device();
        var playerId = Login(device).PlayerId;
        var start = _server.Clock.GetUtcNow().UtcDateTime;
        // Without the schedule the calendar's one record is the only edition in the answer, which
        // Single relies on.
        _server.Local.Records.Schedule = null;
        _server.Local.Records.Calendar = [new EventRecord { Id = 42, Content = "event_001.x", StartDate = start, Duration = 72, LeaderboardDefinitionsArray = [new LeaderboardRecord { Id = 1, Name = "board" }] }];

        var edition = device.Ask<GetStaticRange.Response>(device.Sdk.EventController.GetStaticRangeEvents).Succeeded().Events!.Single();
        // The duration counts hours: 72 of them are three days.
        Assert.Equal(start.AddDays(3), edition.GetEndDate());
        var joined = device.Ask<JoinEventAndLeaderboards.Response>((success, failure) => device.Sdk.EventPlayerController.JoinEventAndLeaderboards(42, success, failure)).Succeeded();
        var board = device.Ask<GetEventLeaderboards.Response>((success, failure) => device.Sdk.LeaderboardsController.GetLeaderboardsByEvent(42, success, failure)).Succeeded().Leaderboards!.Single();

        Assert.Equal(board.Key, Assert.Single(joined.LeaderboardKeys!));
        Assert.Equal(playerId, board.Scores![0].PlayerId);
        // The player comes first and 20 rivals follow.
        Assert.Equal(21, board.Scores.Length);
        // Attribute names are built from the event's content, its id and the attribute:
        // "event_001.x", 42 and "currency_per_second".
        Assert.Contains("event_001.x.42.currency_per_second", board.Scores[1].Attributes.Keys);
    }

    /// <summary>
    /// Editions start 36 hours apart and run for 24, counted from the start of 2026. Five hours
    /// before that only edition 1 lies ahead, at hour 24 it has just ended and edition 2 is next.
    /// Hour 36 * 500 + 23.9 = 18023.9 is the last stretch of edition 501, which began at hour
    /// 18000.
    /// </summary>
    [Theory]
    [InlineData(-5, new[] { 1 })]
    [InlineData(0, new[] { 1, 2 })]
    [InlineData(24, new[] { 2 })]
    [InlineData(36 * 500 + 23.9, new[] { 501, 502 })]
    public void The_schedule_names_the_running_edition_and_the_next(double hours, int[] editions)
    {
        var device = _server.Device();
        Login(device);
        // The offset is the distance from the server's present time to the wanted one, so the
        // result doesn't depend on where the fake clock starts.
        _server.Local.Clock.Offset = new DateTime(2026, 1, 1).AddHours(hours) - _server.Local.Clock.UtcNow;

        var listed = device.Ask<GetStaticRange.Response>(device.Sdk.EventController.GetStaticRangeEvents).Succeeded().Events!;

        Assert.Equal(editions, listed.Select(edition => edition.Id));
    }

    [Fact]
    public void Two_games_keep_their_own_players_on_a_listening_server()
    {
        using var listener = new LoopbackListener(_server.Local, port: 0);
        using var network = new SocketsHttpHandler();
        // The first login loses its connection once and must still succeed.
        _server.Local.Faults.Plan("PUT /players/*", new Fault { Drop = true });
        // The two devices called "one" are separate clients, so an equal player id can only come
        // from the server.
        var ids = new[] { "one", "two", "one" }
            .Select(id => Login(new TestDevice(network, id, address: listener.Address.AbsoluteUri.TrimEnd('/'))).PlayerId)
            .ToArray();
        Assert.Equal(ids[0], ids[2]);
        Assert.NotEqual(ids[0], ids[1]);
        // Three logins and one repeat after the dropped connection.
        Assert.Equal(4, _server.Local.Requests.Length);
    }

    [Theory]
    [InlineData("127.0.0.1", 200), InlineData("localhost", 200), InlineData("LocalHost", 200), InlineData("town.example", 400)]
    public async Task A_listening_server_answers_under_this_machines_names_alone(string name, int status)
    {
        using var listener = new LoopbackListener(_server.Local, port: 0);
        using var client = new HttpClient();
        using var request = new HttpRequestMessage(HttpMethod.Get, new Uri(listener.Address, "time"));
        // The connection still goes to the loopback address; just the name in the Host header
        // changes. Its case must not matter.
        request.Headers.Host = $"{name}:{listener.Address.Port}";

        using var answer = await client.SendAsync(request, CancellationToken.None);

        Assert.Equal(status, (int)answer.StatusCode);
        // The refusal has an envelope as its body too.
        Assert.Contains("success", await answer.Content.ReadAsStringAsync(CancellationToken.None), StringComparison.Ordinal);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task A_listening_server_refuses_a_huge_body_and_keeps_no_large_one(bool isChunked)
    {
        using var listener = new LoopbackListener(_server.Local, port: 0);
        using var client = new HttpClient();
        // A chunked body announces no length, so the server has to count while it reads instead of
        // trusting a header.
        client.DefaultRequestHeaders.TransferEncodingChunked = isChunked;

        // 3,000,000 bytes are read and get the 404 of an unknown path, while 9,000,000 go over the
        // limit and get 413.
        Assert.Equal((404, 413), (await Post(3_000_000), await Post(9_000_000)));
        // Only the first request is on record, and at most 300,000 of its 3,000,000 bytes are
        // kept.
        Assert.InRange(Assert.Single(_server.Local.Requests).Body.Length, 0, 300_000);

        async Task<int> Post(int bytes)
        {
            using var body = new ByteArrayContent(new byte[bytes]);
            using var answer = await client.PostAsync(new Uri(listener.Address, "nothing"), body, CancellationToken.None);
            return (int)answer.StatusCode;
        }
    }

    [Fact]
    public async Task A_listening_server_keeps_only_so_many_connections_open()
    {
        using var listener = new LoopbackListener(_server.Local, port: 0);
        var half = new List<TcpClient>();
        for (var i = 0; i < 150; i++)
        {
            half.Add(new TcpClient());
            await half[^1].ConnectAsync("127.0.0.1", listener.Address.Port, CancellationToken.None);
        }
        // These clients send nothing and expect nothing, so a readable socket means that the
        // server has closed it. Of 150 connections 50 are closed and 100 stay open.
        Assert.True(SpinWait.SpinUntil(() => half.Count(static client => client.Client.Poll(0, SelectMode.SelectRead)) == 50, 20_000));

        half.ForEach(static client => client.Dispose());
        using var http = new HttpClient();
        // Once the idle connections are gone the server must take new ones. It may need a while to
        // notice, so failed attempts are repeated for up to 60 seconds.
        Assert.True(SpinWait.SpinUntil(() => IsAnswered(), 60_000));

        bool IsAnswered()
        {
            try
            {
                using var answer = http.Send(new HttpRequestMessage(HttpMethod.Get, listener.Address));
                // An answer with any status will do.
                return true;
            }
            catch (HttpRequestException)
            {
                return false;
            }
        }
    }

    [Theory]
    [InlineData("""{"Devices":null,"Identities":null}""")]
    [InlineData("""{"Devices":{"device-1":null}}""")]
    public void An_index_with_holes_stops_no_login(string index)
    {
        Login(_server.Device());
        // Valid JSON with nulls where records belong, unlike the cut-off text that is set aside in
        // the test above.
        File.WriteAllText(Directory.GetFiles(_server.StateFolder, "index.json", SearchOption.AllDirectories)[0], index);
        _server.Restart();
        Assert.NotNull(Login(_server.Device()).PlayerId);
    }

    /// <summary>
    /// The bodies are broken in different ways: no JSON at all, a null inside a list, a number
    /// beyond 32 bits, an object where a list belongs, and a list where an object belongs.
    /// </summary>
    [Theory]
    [InlineData("PUT", "store", "no JSON")]
    [InlineData("PUT", "sync", """{"Persistence":[null]}""")]
    [InlineData("PUT", "players/updateplayer", """{"m_lastEventId":99999999999}""")]
    [InlineData("POST", "attributes", """{"PlayerIds":{}}""")]
    [InlineData("POST", "messages/collect", "[1]")]
    public void Nonsense_is_answered_too(string method, string path, string body)
    {
        // The device has a player, so a 400 is about the body and not about an unknown player.
        Login(_server.Device());
        var answer = _server.Local.Handle(new ServerRequest(
            method, new Uri($"http://backend.localhost/{path}"), new Dictionary<string, string> { ["X-Device-Id"] = "device-1" }, System.Text.Encoding.UTF8.GetBytes(body)));
        Assert.Equal(400, answer.Status);
    }

    public void Dispose() => _server.Dispose();

    /// <summary>
    /// The record passed in holds a language and no id, so the id in the result is the server's.
    /// </summary>
    private static Player Login(TestDevice device) =>
        device.Ask<LoginPlayer.Response>((success, failure) =>
            device.Sdk.Player.LoginPlayer(success, failure, new Player { Language = "English" }, null)).Succeeded().Player!;

    private static SyncGetInfo.Response Load(TestDevice device) => device.Ask<SyncGetInfo.Response>(device.Sdk.SyncController.Get).Succeeded();

    /// <summary>
    /// Returns the outcome unjudged: the caller has to add Succeeded or Refused, or a refusal goes
    /// unnoticed.
    /// </summary>
    private static Outcome<SyncSaveProgress.Response> Save(TestDevice device, string key, string value, bool force = false) =>
        device.Ask<SyncSaveProgress.Response>((success, failure) => device.Sdk.SyncController.Save(
            device.Sdk.Player.Player, [new(key, value)], [new AttributeItem { Name = "current_stage", Value = 7 }], success, failure, force));

    /// <summary>
    /// The identity is "s" for every device, which is what makes two devices collide.
    /// </summary>
    private static Outcome<ConnectMedia.Response> Connect(TestDevice device) =>
        device.Ask<ConnectMedia.Response>((success, failure) =>
            device.Sdk.SocialMediasController.Connect("s", SocialMediaPlatform.GOOGLE_PLAY_GAMES, success, failure));

    /// <summary>
    /// Reads a refusal whose message is itself a JSON object; a plain text such as
    /// PLAYER_NOT_EXISTS doesn't belong here.
    /// </summary>
    private static ConnectMediaDuplicatedSocialIdError Other(string? refusal) =>
        SkelmirJson.Read<ConnectMediaDuplicatedSocialIdError>(SkelmirJson.ReadObject(refusal!));
}
