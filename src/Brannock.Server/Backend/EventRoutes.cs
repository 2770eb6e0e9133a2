using System.Globalization;
using Brannock.Server.Records;
using Brannock.Server.State;

namespace Brannock.Server.Backend;

/// <summary>The calendar and the leaderboards.</summary>
internal sealed class EventRoutes(AccountStore accounts, AuthoredRecords records)
{
    public Route[] All =>
    [
        new("GET", "events/static-range", _ => new { events = records.Calendar }),
        new("PUT", "events/{id}/players", Join),
        new("GET", "events/{id}/leaderboards", Leaderboards),
    ];

    private object Join(BackendCall call)
    {
        var edition = Edition(call);
        if (call.Account.Events.Add(edition.Id))
            accounts.Save(call.Account);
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
                Scores = Scores(edition, KeyOf(edition, board)),
            }),
        };
    }

    private IEnumerable<object> Scores(EventRecord edition, string leaderboardKey)
    {
        var prefix = string.Create(CultureInfo.InvariantCulture, $"{edition.Content}.{edition.Id}.");
        var players = accounts.All()
            .Where(account => account.Events.Contains(edition.Id))
            .Select(account => Score(account.Player.PlayerId, account.Player.Nickname, account.Attributes
                .Where(attribute => attribute.Key.StartsWith(prefix, StringComparison.Ordinal))
                .ToDictionary()));
        // The game counts a rival's score on from the moment of its attributes
        var started = (double)new DateTimeOffset(edition.StartDate, TimeSpan.Zero).ToUnixTimeMilliseconds();
        var rivals = records.Rivals.Select((rival, index) => Score($"rival-{index}", rival.Nickname, rival.Attributes
            .Append(new("attributes_timestamp", started))
            .ToDictionary(attribute => prefix + attribute.Key, attribute => attribute.Value)));
        return players.Concat(rivals);

        object Score(string playerId, string? nickname, Dictionary<string, double> attributes) =>
            new { PlayerId = playerId, Nickname = nickname, Attributes = attributes, LeaderboardKey = leaderboardKey };
    }

    private EventRecord Edition(BackendCall call) =>
        records.Calendar.Find(edition => edition.Id == call.Number("id")) ?? throw new Refusal("No such event.");

    private static string KeyOf(EventRecord edition, LeaderboardRecord board) =>
        string.Create(CultureInfo.InvariantCulture, $"{edition.Id}-{board.Id}");
}
