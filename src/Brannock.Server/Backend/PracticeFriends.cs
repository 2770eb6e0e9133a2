using System.Globalization;
using Brannock.Server.Records;
using Brannock.Server.State;

namespace Brannock.Server.Backend;

/// <summary>Stands in for a friends' network: the same made-up friends for all, who sail in each event that a user joins.</summary>
internal sealed class PracticeFriends(AuthoredRecords records)
{
    private const int Platform = 1;
    private const string UserName = "practice friend", PlayerPrefix = "practice-";

    public Route[] All => [new("GET", "practice-friends/{user}/me", Me)];

    /// <summary>Null for any other identity.</summary>
    public string? PlayerIdOf(int? platform, string? id) =>
        platform == Platform && records.Friends.Exists(friend => friend.Id == id) ? PlayerPrefix + id : null;

    /// <summary>A friend starts an edition when the asking player does, and earns at a steady rate.</summary>
    /// <param name="names">Of the form content.edition.attribute; others have no answer.</param>
    public IEnumerable<AttributeRecord> AttributesOf(string? playerId, IEnumerable<string> names, Account? asker)
    {
        if (records.Friends.Find(friend => PlayerPrefix + friend.Id == playerId) is not { } friend || asker is null)
            yield break;

        foreach (var name in names)
        {
            if (name.Split('.') is not [.., var edition, var attribute] || !int.TryParse(edition, CultureInfo.InvariantCulture, out var id))
                continue;
            if (asker.JoinDates.TryGetValue(id, out var joined))
                yield return new(playerId!, name, ValueOf(attribute, friend, joined));
        }
    }

    private static double ValueOf(string attribute, FriendRecord friend, DateTime joined) => attribute switch
    {
        "attributes_timestamp" => new DateTimeOffset(joined, TimeSpan.Zero).ToUnixTimeMilliseconds(),
        "currency_per_second" => friend.Rate,
        _ => 0,
    };

    private object Me(BackendCall call) => new
    {
        id = call["user"],
        name = UserName,
        friends = new
        {
            data = records.Friends.Select(friend => new { id = friend.Id, name = friend.Name }),
            summary = new { total_count = records.Friends.Count },
        },
    };
}
