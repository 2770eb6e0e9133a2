/*
 * Pins down how JSON from the backend turns into models and replies: key case, alternative key
 * names, UTC times, defaults for missing values and texts that must stay untouched. The tests go
 * through Read, which parses the text with SkelmirJson.ReadObject and then maps the result to a
 * type, so both steps are covered together.
 */
using Newtonsoft.Json;
using Skelmir.Models.Entities;
using Skelmir.Models.Requests;
using Skelmir.SDK.Internal;

namespace Skelmir.Tests;

public class RecordTests
{
    [Fact]
    public void A_player_is_read_in_any_case_and_written_in_its_own()
    {
        var player = Read<Player>("""{"playerId":"p1","lastEventId":null,"creationDate":"2026-01-31T12:00:00Z"}""");
        Assert.Equal(DateTimeKind.Utc, player.CreationDate.Kind);
        // Keys arrive in camel case but are written in Pascal case, and unset members are written
        // too, as null, false or the minimum date.
        Assert.Equal(
            """{"PlayerId":"p1","Nickname":null,"SocialId":null,"CreationDate":"2026-01-31T12:00:00Z","LastSaveGame":"0001-01-01T00:00:00","LastSaveDeviceId":null,"LastEventId":null,"Language":null,"IsHacker":false,"DeviceCacheInvalid":false,"IsLocalPersistenceOutdated":false,"IsFTUE":false}""",
            SkelmirJson.Write(player));
    }

    /// <summary>
    /// All four texts name the same instant: 21:00 at +09:00 is 12:00 UTC, and a time without an
    /// offset counts as UTC already, not as local time.
    /// </summary>
    [Theory]
    [InlineData("2026-01-31T12:00:00Z")]
    [InlineData("2026-01-31T12:00:00+00:00")]
    [InlineData("2026-01-31T21:00:00+09:00")]
    [InlineData("2026-01-31T12:00:00")]
    public void Every_time_from_the_backend_is_in_UTC(string text)
    {
        DateTime[] times =
        [
            Read<GetTime.Response>($$"""{"time":"{{text}}"}""").Time,
            Read<Event>($$"""{"StartDate":"{{text}}"}""").StartDate,
        ];
        // DateTime equality ignores the kind, so the kind is compared as a tuple item of its own.
        Assert.All(times, static time =>
            Assert.Equal((new DateTime(2026, 1, 31, 12, 0, 0), DateTimeKind.Utc), (DateTime.SpecifyKind(time, DateTimeKind.Unspecified), time.Kind)));
    }

    [Theory]
    [InlineData("""{"m_id":"a","m_gifts":[{"m_type":1,"m_giftableId":"gold","m_amount":5}],"m_expiration":"1.00:00:00"}""")]
    [InlineData("""{"id":"a","gifts":[{"type":1,"giftableId":"gold","amount":5}],"expiration":"1.00:00:00"}""")]
    public void A_message_goes_by_either_set_of_keys(string json)
    {
        var message = Read<Message>(json);
        var gift = Assert.Single(message.Gifts!);
        Assert.Equal(("a", TimeSpan.FromDays(1), 1, "gold", 5), (message.Id, message.Expiration, gift.Type, gift.GiftableId, gift.Amount));
    }

    [Fact]
    public void A_guild_keeps_its_new_id_unless_it_brings_one()
    {
        // With no id in the JSON the guild must still have one that parses as a GUID.
        Assert.True(Guid.TryParse(Read<Guild>("""{"name":"g"}""").Id, out _));
        Assert.Equal("own", Read<Guild>("""{"name":"g","id":"own"}""").Id);
    }

    [Fact]
    public void Replies_about_guilds_are_read_with_their_lists()
    {
        var info = Read<GetGuildInfo.Response>("""{"id":"g","leaderId":"p","accessPolicy":2,"members":["p","q"]}""");
        Assert.Equal(("g", "p", 2, "q"), (info.Id, info.LeaderId, (int)info.AccessPolicy, info.Members![1]));
        var found = Read<ListGuildsHub.Response>("""{"guilds":[{"id":"g","membersCount":7}],"total":42}""");
        Assert.Equal((7, 42), (found.Guilds![0].MembersCount, found.Total));
        var own = Read<PlayerIsMemberTo.Response>("""{"guild":{"id":"g"},"guildSize":3}""");
        Assert.Equal(("g", 3), (own.Guild!.Id, own.GuildSize));
    }

    [Fact]
    public void An_event_ends_after_its_hours_and_schedules_from_there()
    {
        var edition = Read<Event>("""{"StartDate":"2021-03-05T10:00:00Z","Duration":1.5}""");
        // The offset has to be in place before the rule is added, as the expected schedule depends
        // on it.
        edition.Profile = new EventProfile { Offset = 30 };
        edition.AddScalingRule(endDate: true);
        Assert.Equal(new DateTime(2021, 3, 5, 11, 30, 0, DateTimeKind.Utc), edition.GetEndDate());
        // 10:00 plus 1.5 hours is 11:30; 30 minutes earlier gives minute 0, hour 11, day 5, month
        // 3.
        Assert.Equal("cron(0 11 5 3 ? 2021)", edition.ScalingRules[0].CronExp);
    }

    [Fact]
    public void Missing_lists_of_a_sync_are_empty()
    {
        // Covers both ways a list can be missing: persistences is absent, offers is an explicit
        // null.
        var reply = Read<SyncGetInfo.Response>("""{"offers":null}""");
        Assert.Empty(reply.Persistences);
        Assert.Empty(reply.Offers);
        Assert.Null(reply.Player);
    }

    [Fact]
    public void A_saved_record_that_looks_like_a_date_stays_a_text()
    {
        // Json.NET turns date-like strings into dates by default, and writing such a date back
        // would lose the trailing zeros of .1000.
        const string date = "2026-01-31T12:00:00.1000Z";
        var reply = Read<SyncGetInfo.Response>(JsonConvert.SerializeObject(new { persistences = new[] { new { Key = "k", Value = date } } }));
        Assert.Equal(date, reply.Persistences[0].Value);
    }

    private static T Read<T>(string json) where T : class => SkelmirJson.Read<T>(SkelmirJson.ReadObject(json));
}
