/*
 * Serves the calendar, lets a player join an edition and lists its scores. An edition comes from
 * the fixed dates, from the schedule or from the copy an account kept when it joined; FindEdition
 * chooses between them by the player's LastEventId. Join writes the account state that the other
 * two routes read: Events, JoinDates, JoinedEditions and LastEventId.
 */
using System.Globalization;
using Brannock.Server.Records;
using Brannock.Server.State;

namespace Brannock.Server.Backend;

/// <summary>The calendar and the leaderboards.</summary>
internal sealed class EventRoutes(AccountStore accounts, AuthoredRecords records, ServerClock clock)
{
    /// <summary>
    /// The calendar takes KnownAccount, so a device without a player still gets the announced
    /// events, while Join refuses it.
    /// </summary>
    public Route[] All =>
    [
        new("GET", "events/static-range", call => new { events = Calendar(call.KnownAccount) }),
        new("PUT", "events/{id}/players", Join),
        new("GET", "events/{id}/leaderboards", Leaderboards),
    ];

    /// <summary>The fixed dates, and of the schedule the running edition, the next one and all that the player has joined.</summary>
    private IEnumerable<EventRecord> Calendar(Account? account) =>
        records.Calendar.Select(edition => edition.Id)
            .Union(records.Schedule?.RunningAndNext(clock.UtcNow) ?? [])
            .Union(account?.Events ?? [])
            .Select(number => number == account?.Player.LastEventId ? FindEdition(number, account) : Announced(number))
            .OfType<EventRecord>();

    private object Join(BackendCall call)
    {
        // The edition must be found before LastEventId changes below, because FindEdition chooses
        // by the old value.
        var (edition, account) = (Edition(call), call.Account);
        // After a change of the schedule a number comes again
        var isNew = account.JoinedEditions.TryGetValue(edition.Id, out var earlier) && earlier.StartDate != edition.StartDate;
        // Joining the same edition twice keeps the first date, from which the rivals' scores
        // count. If number 7 was joined with a start on 1 May and now starts on 1 June, Add
        // returns false but isNew is true, so the date is renewed.
        if (account.Events.Add(edition.Id) || isNew)
            account.JoinDates[edition.Id] = clock.UtcNow;
        account.JoinedEditions[edition.Id] = edition;
        account.Player.LastEventId = edition.Id;
        accounts.Save(account);
        return new { eventId = edition.Id, leaderboardKeys = edition.LeaderboardDefinitionsArray.Select(board => KeyOf(edition, board)) };
    }

    private object Leaderboards(BackendCall call)
    {
        var edition = Edition(call);
        return new
        {
            leaderboards = edition.LeaderboardDefinitionsArray.Select(board => new
            {
                LeaderboardDefinitionId = board.Id,
                Key = KeyOf(edition, board),
                board.Name,
                Scores = Scores(edition, KeyOf(edition, board), call.Account),
            }),
        };
    }

    private IEnumerable<object> Scores(EventRecord edition, string leaderboardKey, Account asker)
    {
        // Content "race" and id 7 give "race.7."; the last dot keeps the attributes of edition 71
        // out.
        var prefix = string.Create(CultureInfo.InvariantCulture, $"{edition.Content}.{edition.Id}.");
        var players = accounts.All()
            .Where(account => account.Events.Contains(edition.Id))
            .Select(account => Score(account.Player.PlayerId, account.Player.Nickname, account.Attributes
                .Where(attribute => attribute.Key.StartsWith(prefix, StringComparison.Ordinal))
                .ToDictionary()));
        // The game counts a rival's score on from the moment of its attributes
        var joined = asker.JoinDates.GetValueOrDefault(edition.Id, edition.StartDate);
        // Rivals are computed for the asker and stored nowhere. Each starts at 0 when the asker
        // joined, or at the edition's start without a join date, so a rate of 2 makes 120 after a
        // minute.
        var rivals = records.Rivals.OfEdition(edition.Id).Select((rival, index) => Score($"rival-{index}", rival.Nickname, new()
        {
            [prefix + "attributes_timestamp"] = new DateTimeOffset(joined, TimeSpan.Zero).ToUnixTimeMilliseconds(),
            [prefix + "currency_amount"] = 0,
            [prefix + "currency_per_second"] = rival.Rate,
            [prefix + "boost_milliseconds_remaining"] = 0,
        }));
        return players.Concat(rivals);

        object Score(string playerId, string? nickname, Dictionary<string, double> attributes) =>
            new { PlayerId = playerId, Nickname = nickname, Attributes = attributes, LeaderboardKey = leaderboardKey };
    }

    private EventRecord Edition(BackendCall call) =>
        FindEdition(call.Number("id"), call.KnownAccount) ?? throw new Refusal("No such event.");

    /// <summary>
    /// Where a number is in both, the fixed date wins over the schedule.
    /// </summary>
    private EventRecord? Announced(int number) => FixedDates(number) ?? records.Schedule?.Edition(number, clock.UtcNow);

    private EventRecord? FixedDates(int number) => records.Calendar.Find(edition => edition.Id == number);

    /// <summary>
    /// Fixed dates hold for all. Otherwise an edition stays as it was for whoever is at it or has yet to collect its prizes, however the
    /// schedule has changed since.
    /// </summary>
    private EventRecord? FindEdition(int number, Account? account)
    {
        var joined = account?.JoinedEditions.GetValueOrDefault(number);
        // True without an account too, so account isn't null further down. The kept copy helps
        // here only when nothing announces the number any more.
        if (account?.Player.LastEventId != number)
            return Announced(number) ?? joined;
        // An account may have a join date but no kept copy; the schedule then works out the
        // edition from that date.
        if (joined == null && account.JoinDates.TryGetValue(number, out var date))
            joined = records.Schedule?.EditionJoinedAt(date, number);
        // For the player's last event the kept copy goes before the schedule, the reverse of the
        // branch above.
        return FixedDates(number) ?? joined ?? Announced(number);
    }

    /// <summary>
    /// Edition 7 and board 2 give "7-2"; Join and Leaderboards must hand out the same key.
    /// </summary>
    private static string KeyOf(EventRecord edition, LeaderboardRecord board) =>
        string.Create(CultureInfo.InvariantCulture, $"{edition.Id}-{board.Id}");
}
