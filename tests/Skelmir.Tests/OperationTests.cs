/*
 * Checks what the SDK's operations send: the verb, path, query and body that a controller call
 * leaves in the request history. Each row of Operations pairs an expected route and body with a
 * delegate that makes one call; the theory runs that delegate on a new device and compares the one
 * recorded request with the row. A second test asks request objects for their endpoint directly,
 * without a device, to cover indexed filters, escaping and a blank name. Texts are compared
 * character by character, so key order, number format and letter case all count.
 */
using Skelmir.Models.DTO;
using Skelmir.Models.Entities;
using Skelmir.Models.Enums;
using Skelmir.Models.Requests;
using Skelmir.SDK;
using Skelmir.Tests.Fixtures;

namespace Skelmir.Tests;

public class OperationTests
{
    /// <summary>
    /// The UTC kind matters: it is what makes the UpdatePlayer row expect a trailing Z, as in
    /// 2026-01-31T12:00:00Z. DateTime.MinValue in the same row has an unspecified kind and is
    /// expected without one.
    /// </summary>
    private static readonly DateTime s_day = new(2026, 1, 31, 12, 0, 0, DateTimeKind.Utc);
    /// <summary>
    /// Has to stay in step with Attributes, the JSON that the rows for saving attributes and saving
    /// a sync expect for this same array.
    /// </summary>
    private static readonly AttributeItem[] s_attributes = [new() { PlayerId = "p", Name = "stage", Value = 3 }];
    /// <summary>
    /// The value 3 is expected as 3.0, because Json.NET writes a floating-point number with a
    /// decimal part even when it is whole. ExpirationDate is not set on the item, yet it must
    /// appear as null rather than be left out. The text is spliced into larger bodies through the
    /// double-brace holes of the $$ raw strings, where single braces remain plain JSON.
    /// </summary>
    private const string Attributes = """[{"PlayerId":"p","Name":"stage","Value":3.0,"ExpirationDate":null}]""";
    /// <summary>
    /// Shared by the rows that save or delete persistence and by the sync row; Items is its
    /// expected JSON and must change together with it.
    /// </summary>
    private static readonly PersistenceItem[] s_items = [new("k", "{}")];
    /// <summary>
    /// The value is itself a JSON text, "{}", and stays a quoted string in the body instead of
    /// becoming a nested object.
    /// </summary>
    private const string Items = """[{"Key":"k","Value":"{}"}]""";

    /// <summary>
    /// A row reads: verb and path below the backend's root, exact JSON body, call. The verb is
    /// spelled as the history prints it, Get and not GET. The nulls that most calls pass beside
    /// their own arguments stand where callbacks go, since these rows look only at what is sent.
    /// Arguments have distinct values where they could be mixed up: CreateGuild takes "n", "d",
    /// "v", "p" in that order, while the body lists name, visual identification, description and
    /// leader, so a swapped pair shows up. A new operation needs a row here to be covered by the
    /// theory.
    /// </summary>
    public static TheoryData<string, string, Action<SkelmirSDK>> Operations => new()
    {
        { "Get apimatch/123", "{}", sdk => sdk.ApiMatchController.GetMatchByBuildNumber(123, null, null) },
        { "Get attributes/configurations", "{}", sdk => sdk.AttributesController.GetAttributesConfigurations(null, null) },
        { "Put attributes", $$"""{"Attributes":{{Attributes}}}""", sdk => sdk.AttributesController.SaveAttributes(s_attributes, null, null) },
        { "Post attributes/increment", """{"PlayerId":"p","Attributes":[{"Name":"stage","Value":0.5}]}""", sdk => sdk.AttributesController.IncrementAttributes("p", [new("stage", 0.5)], null, null) },
        { "Get attributes/player", """{"Filters":null}""", sdk => sdk.AttributesController.GetPlayerAttributes(null, null) },
        { "Post attributes", """{"PlayerIds":["p"],"AttributeNames":["a"]}""", sdk => sdk.AttributesController.GetManyAttributesByPlayers(null, null, ["p"], ["a"]) },
        { "Delete attributes/a", """{"Name":"a"}""", sdk => sdk.AttributesController.DeleteAttribute("a", null, null) },
        { "Delete attributes/player", "{}", sdk => sdk.AttributesController.DeletePlayerAttributes(null, null) },
        { "Get events/playerevents?until=", """{"m_until":null}""", sdk => sdk.EventController.GetPlayerEvents(null, null, null) },
        { "Get events/current", "{}", sdk => sdk.EventController.GetCurrentEvents(null, null) },
        { "Get events/static-range", "{}", sdk => sdk.EventController.GetStaticRangeEvents(null, null) },
        { "Get player/events/3/joined", """{"EventId":3}""", sdk => sdk.EventController.OnPlayerIsInTheEvent(3, null, null) },
        { "Put events/3/players", """{"EventId":3}""", sdk => sdk.EventPlayerController.JoinEventAndLeaderboards(3, null, null) },
        { "Delete eventplayers/3/p", """{"m_playerId":"p","m_eventId":3}""", sdk => sdk.EventPlayerController.LeaveEvent("p", 3, null, null) },
        { "Get events/3/leaderboards", """{"EventId":3}""", sdk => sdk.LeaderboardsController.GetLeaderboardsByEvent(3, null, null) },
        { "Get messages", "{}", sdk => sdk.MessagesController.GetActivePlayerMessages(null, null) },
        { "Post messages/collect", """{"m_messagesId":["m"]}""", sdk => sdk.MessagesController.CollectPlayerMessages([new("m", null, null, s_day, default, false, null, null, null)], null, null) },
        { "Put messages", """{"PlayerId":"p","Title":"t","Message":"m","Expiration":9,"AutomaticDisplay":true,"ExternalLink":null,"ImageUrl":null,"Gifts":null}""", sdk => sdk.MessagesController.CreatePlayerMessage("p", "t", "m", 9, true, null, null, null, null, null) },
        { "Post social-medias/connect", """{"Id":"s","Platform":1}""", sdk => sdk.SocialMediasController.Connect("s", SocialMediaPlatform.FACEBOOK, null, null) },
        { "Delete social-medias/disconnect", """{"Id":"s","Platform":1}""", sdk => sdk.SocialMediasController.Disconnect("s", SocialMediaPlatform.FACEBOOK, null, null) },
        { "Put social-medias/migrate", """{"Id":"s","Platform":1,"PlayerId":"p"}""", sdk => sdk.SocialMediasController.Migrate("s", SocialMediaPlatform.FACEBOOK, "p", null, null) },
        { "Get social-medias/players", "{}", sdk => sdk.SocialMediasController.GetPlayerMedias(null, null) },
        { "Post social-medias", """{"Identifiers":[{"Id":"s","Platform":4,"PlayerId":null}]}""", sdk => sdk.SocialMediasController.GetPlayerIdsBySocialMedias([new SocialMediaDto("s", SocialMediaPlatform.GOOGLE_PLAY_GAMES)], null, null) },
        { "Get devices/d", """{"DeviceId":"d"}""", sdk => sdk.DevicesController.GetDevice("d", null, null) },
        { "Put devices", """{"DeviceId":"d","PlayerId":"p"}""", sdk => sdk.DevicesController.UpdateDevice("d", "p", null, null) },
        { "Delete devices/d", """{"DeviceId":"d"}""", sdk => sdk.DevicesController.RemoveDevice("d", null, null) },
        { "Put devices/migrate", """{"DeviceId":"d","SocialId":"s","Platform":4,"OverrideAccount":true}""", sdk => sdk.DevicesController.MigrateDevice("d", "s", SocialMediaPlatform.GOOGLE_PLAY_GAMES, true, null, null) },
        { "Put players/loginplayer", """{"m_language":"English","m_deviceModel":null}""", sdk => sdk.Player.LoginPlayer(null, null, new Player { Language = "English" }, null) },
        { "Put players/updateplayer", """{"m_creationDate":"2026-01-31T12:00:00Z","m_lastSaveGame":"0001-01-01T00:00:00","m_lastEventId":null,"m_language":"English","m_isLocalPersistenceOutdated":true,"m_deviceCacheInvalid":false,"m_isFTUE":true}""", sdk => sdk.Player.UpdatePlayer(s_day, DateTime.MinValue, null, "English", true, true, null, null) },
        { "Put players/nickname", """{"m_nickname":"Odette"}""", sdk => sdk.Player.UpdateNickname("Odette", null, null) },
        { "Put players/p%201/reportname", """{"m_reportedPlayerId":"p 1"}""", sdk => sdk.Player.ReportPlayerBadNickname("p 1", null, null) },
        { "Delete players", "{}", sdk => sdk.Player.DeletePlayer(null, null) },
        { "Get players/debugger", "{}", sdk => sdk.Player.PlayerDebuggerTTL(null, null) },
        { "Get players/devices", "{}", sdk => sdk.Player.GetPlayerDevices(null, null) },
        { "Delete players/p/social", """{"PlayerId":"p"}""", sdk => sdk.Player.RemoveSocialId("p", null, null) },
        { "Put players/p/social/s", """{"PlayerId":"p","SocialId":"s"}""", sdk => sdk.Player.UpdateSocialId("p", "s", null, null) },
        { "Post players/nickname", """{"m_playerIds":[]}""", sdk => sdk.Player.GetPlayersNickname([], null, null) },
        { "Get playerattribute/a", """{"m_attributeKey":"a"}""", sdk => sdk.PlayerAttribute.HasPlayerAttribute("a", null, null) },
        { "Put playerattribute", """{"m_attributeKey":"a","m_timedToLive":60}""", sdk => sdk.PlayerAttribute.SavePlayerAttribute("a", 60, null, null) },
        { "Delete playerattribute/a", """{"m_attributeKey":"a"}""", sdk => sdk.PlayerAttribute.DeletePlayerAttribute("a", null, null) },
        { "Get playerpersistence", "{}", sdk => sdk.PlayerPersistence.LoadAllPlayerPersistence(null, null) },
        { "Get playerpersistence/p", "{}", sdk => sdk.PlayerPersistence.LoadAllPlayerPersistence("p", null, null) },
        { "Put playerpersistence", $$"""{"m_playerPersistences":{{Items}},"m_forceSave":true}""", sdk => sdk.PlayerPersistence.SavePlayerPersistence(null, null, true, s_items) },
        { "Delete playerpersistence", $$"""{"m_playerPersistences":{{Items}}}""", sdk => sdk.PlayerPersistence.DeletePlayerPersistence(null, null, s_items) },
        { "Post snapshots", """{"m_description":"d"}""", sdk => sdk.SnapshotController.CreateSnapshot("d", null, null) },
        { "Post snapshots/persistence", """{"SnapshotKey":1,"SnapshotEnvironment":"dev"}""", sdk => sdk.SnapshotController.GetSnapshot(1, "dev", null, null) },
        { "Put snapshots", """{"m_snapshotKey":1,"m_snapshotEnvironment":"dev"}""", sdk => sdk.SnapshotController.LoadSnapshot(1, "dev", null, null) },
        { "Get sync", "{}", sdk => sdk.SyncController.Get(null, null) },
        { "Put sync?forceSave=False", $$"""{"Player":null,"Persistence":{{Items}},"Attributes":{{Attributes}},"ForceSave":false}""", sdk => sdk.SyncController.Save(null, s_items, s_attributes, null, null, false) },
        { "Delete sync", "{}", sdk => sdk.SyncController.Delete(null, null) },
        { "Get time", "{}", sdk => sdk.TimeController.GetTime(null, null) },
        { "Get health", "{}", sdk => sdk.HealthCheckController.HealthCheck(null, null) },
        { "Get guilds/g", """{"GuildId":"g"}""", sdk => sdk.GuildsController.GetInfo("g", null, null) },
        { "Get guilds/search?filter=a%26b&levelFilter=5&capacityFilter=10&skip=0&take=20", """{"Filter":"a&b","LevelFilter":5,"CapacityFilter":10,"Skip":0,"Take":20}""", sdk => sdk.GuildsController.ListGuildsHub(null, null, "a&b", 5, 10, 0, 20) },
        { "Get guilds/search?levelFilter=5&capacityFilter=10&skip=0&take=20", """{"Filter":" ","LevelFilter":5,"CapacityFilter":10,"Skip":0,"Take":20}""", sdk => sdk.GuildsController.ListGuildsHub(null, null, " ", 5, 10, 0, 20) },
        { "Post guilds", """{"Guild":{"Id":null,"Name":"n","VisualIdentification":"v","Description":"d","MinLevel":3,"AccessPolicy":1,"LeaderId":"p"}}""", sdk => sdk.GuildsController.CreateGuild(null, null, "n", "d", "v", "p", 3, GuildAccessPolicy.PRIVATE) },
        { "Delete guilds/g", """{"Id":"g"}""", sdk => sdk.GuildsController.DeleteGuild(null, null, "g") },
        { "Put guilds/g/transfer/p", """{"GuildId":"g","PlayerId":"p"}""", sdk => sdk.GuildsController.TransferGuild("g", "p", null, null) },
        { "Put guilds", """{"Id":"g","Description":"d","VisualIdentification":"v","MinLevel":null,"AccessPolicy":2}""", sdk => sdk.GuildsController.UpdateGuild(null, null, "g", "d", "v", null, GuildAccessPolicy.PUBLIC) },
        { "Put guilds/g/name?name=a%20%26%20b", """{"GuildId":"g","Name":"a & b"}""", sdk => sdk.GuildsController.UpdateGuildName(null, null, "g", "a & b") },
        { "Put guilds/g/name", """{"GuildId":"g","Name":" "}""", sdk => sdk.GuildsController.UpdateGuildName(null, null, "g", " ") },
        { "Put guilds/g/members/p", """{"GuildId":"g","PlayerId":"p"}""", sdk => sdk.GuildsController.JoinGuild(null, null, "g", "p") },
        { "Delete guilds/g/members/p", """{"GuildId":"g","PlayerId":"p"}""", sdk => sdk.GuildsController.LeaveGuild(null, null, "g", "p") },
        { "Get guilds/members/p", """{"PlayerId":"p"}""", sdk => sdk.GuildsController.PlayerIsMemberToGuild(null, null, "p") },
        { "Get guilds/g/requests", """{"GuildId":"g"}""", sdk => sdk.GuildsController.GetGuildJoinRequests(null, null, "g") },
        { "Post guilds/g/requests/p/accept", """{"GuildId":"g","PlayerId":"p"}""", sdk => sdk.GuildsController.AcceptGuildJoinRequest(null, null, "g", "p") },
        { "Delete guilds/g/requests/p", """{"GuildId":"g","PlayerId":"p"}""", sdk => sdk.GuildsController.DeclineGuildJoinRequest(null, null, "g", "p") },
    };

    /// <summary>
    /// xUnit calls this once per row and fills the parameters by position, so the order of route,
    /// body and operation must match the type arguments of Operations. A delegate cannot be
    /// serialized by xUnit, so a runner may show the rows as one test; the expected route in the
    /// failure message then tells which row broke.
    /// </summary>
    [Theory, MemberData(nameof(Operations))]
    public void An_operation_sends_its_verb_path_and_body(string route, string body, Action<SkelmirSDK> operation)
    {
        // A new device per row keeps the history down to this row's request. The stub answers with
        // an empty JSON object, so no server is needed.
        var device = new TestDevice(new StubHandler("{}"));

        // The call only has to issue its request; nothing here waits for the answer or pumps the
        // device, so the request must be in the history by the time the call returns.
        operation(device.Sdk);

        // Single fails on an empty history as well as on a second entry, so an operation that
        // sends nothing, or sends twice, is caught before its route is looked at.
        var sent = Assert.Single(device.Sdk.Http.GetRequestHistory());
        Assert.Equal(route, $"{sent.Method} {sent.Url["http://backend.localhost/".Length..]}");
        // Body and route are checked apart because they can differ for the same argument: the
        // blank guild filter that is missing from the URL is still " " in the body, and "a&b" is
        // unescaped there. Get and Delete rows have a recorded body too, "{}" when the request has
        // no fields to write.
        Assert.Equal(body, sent.Body);
    }

    /// <summary>
    /// Builds the requests by hand and reads GetEndPoint, so a failure here points at the query
    /// building and not at a controller or the transport.
    /// </summary>
    [Fact]
    public void Queries_of_requests_are_built_as_the_backend_reads_them()
    {
        // Filters are numbered from zero in the order given, and each contributes its field and
        // its operator under that index. The third argument of each, 1 and 2, is not part of the
        // expected endpoint. With null filters, as in the GetPlayerAttributes row above, the path
        // has no query at all.
        Assert.Equal(
            "attributes/player?filters[0].field=level&filters[0].comparisonOperator=gt&filters[1].field=score&filters[1].comparisonOperator=eq",
            new GetAttributesByPlayer.Request([new("level", "gt", 1), new("score", "eq", 2)]).GetEndPoint());
        // The space must come out as %20 and not as a plus sign.
        Assert.Equal("leaderboards?eventId=7&name=a%20b", new JoinLeaderboardByEventIdAndName.Request(7, "a b").GetEndPoint());
        // A blank name is refused here instead of being dropped as in the guild search. ThrowsAny
        // also accepts types derived from ArgumentException, and the exception may come from the
        // constructor or from GetEndPoint, since both run inside the lambda.
        Assert.ThrowsAny<ArgumentException>(() => new GetLeaderboardByEventIdAndName.Request(7, " ").GetEndPoint());
    }
}
