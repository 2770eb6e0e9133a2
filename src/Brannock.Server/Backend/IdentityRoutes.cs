/*
 * Keeps the index that leads from an identity on another platform to a player, and moves devices
 * or identities between players. Requests name an identity by platform and id, which KeyOf joins
 * into one key and MediasOf takes apart again. Connect refuses an identity that another player
 * owns, and Migrate then settles which side gives way. Changes to the index last only through
 * SaveIndex.
 */
using Brannock.Server.State;
using Newtonsoft.Json.Linq;

namespace Brannock.Server.Backend;

/// <summary>Links players to their identities on other platforms, and devices to players.</summary>
internal sealed class IdentityRoutes(AccountStore accounts, PracticeFriends friends)
{
    /// <summary>
    /// Key is "platform:id", value the player id. Several identities may lead to one player.
    /// </summary>
    private Dictionary<string, string> Identities => accounts.Index.Identities;

    public Route[] All =>
    [
        new("POST", "social-medias/connect", Connect),
        new("DELETE", "social-medias/disconnect", Disconnect),
        new("GET", "social-medias/players", call => new { medias = MediasOf(call.Account) }),
        new("POST", "social-medias", FindPlayers),
        new("PUT", "devices/migrate", Migrate),
    ];

    private object Connect(BackendCall call)
    {
        var identity = KeyOf(call.Body, "Id");
        // The refusal carries the owner's save. Connecting an identity again to its own player
        // passes.
        if (OwnerOf(identity) is { } owner && owner != call.Account)
            throw Refusal.With(Refusal.DuplicateSocialId, owner);
        Link(identity, call.Account);
        return new { };
    }

    private object Disconnect(BackendCall call)
    {
        var identity = KeyOf(call.Body, "Id");
        // An identity of another player stays linked, and the answer is the same as after a
        // removal.
        if (OwnerOf(identity) == call.Account && Identities.Remove(identity))
            accounts.SaveIndex();
        return new { };
    }

    private object FindPlayers(BackendCall call) => new
    {
        identifiers = call.List<List<JObject>>("Identifiers")
            .Select(media => (Media: media, PlayerId: PlayerIdOf(media)))
            .Where(found => found.PlayerId != null)
            .Select(found => new { Id = found.Media["Id"], Platform = found.Media["Platform"], found.PlayerId }),
    };

    /// <summary>Both saves stay; either the device moves to the identity's player or the identity to the device's.</summary>
    private object Migrate(BackendCall call)
    {
        var identity = KeyOf(call.Body, "SocialId");
        var owner = OwnerOf(identity) ?? throw new Refusal("PLAYER_NOT_EXISTS");
        if ((bool?)call.Body["OverrideAccount"] == true)
        {
            // What the device holds is another player's save, even if it has played this one before
            owner.SavesKnownTo.Remove(call.Device);
            accounts.Save(owner);
            // From here on the device counts as the owner's; its former player's account isn't
            // deleted.
            accounts.Index.Devices[call.Device] = owner.Player.PlayerId;
            accounts.SaveIndex();
        }
        else
        {
            // Link overwrites the entry, so the identity leaves its former owner.
            Link(identity, call.Account);
        }
        // call.Account looks the device up at each use, so it is read after the branches, which
        // may have given the device another player.
        var player = call.Account.Player;
        return new { device = new { player.PlayerId, DeviceId = call.Device, Model = (string?)null, Player = player } };
    }

    private void Link(string identity, Account account)
    {
        // An unchanged link needs no write of the index.
        if (Identities.GetValueOrDefault(identity) == account.Player.PlayerId)
            return;
        Identities[identity] = account.Player.PlayerId;
        accounts.SaveIndex();
    }

    /// <summary>
    /// A linked account goes before a practice friend with the same identity; null drops the entry
    /// from the answer.
    /// </summary>
    private string? PlayerIdOf(JObject media) =>
        OwnerOf(KeyOf(media, "Id"))?.Player.PlayerId ?? friends.PlayerIdOf((int?)media["Platform"], (string?)media["Id"]);

    private Account? OwnerOf(string identity) =>
        Identities.TryGetValue(identity, out var playerId) ? accounts.Find(playerId) : null;

    /// <summary>
    /// Splitting into two parts at most keeps colons in an id: "1:a:b" gives platform 1 and id
    /// "a:b".
    /// </summary>
    private IEnumerable<object> MediasOf(Account account) =>
        from identity in Identities
        where identity.Value == account.Player.PlayerId
        let parts = identity.Key.Split(':', 2)
        select new { Id = parts[1], Platform = int.Parse(parts[0], System.Globalization.CultureInfo.InvariantCulture), PlayerId = identity.Value };

    /// <summary>
    /// Without a platform 0 is taken, so the id "abc" alone gives "0:abc". A missing or empty id is
    /// refused.
    /// </summary>
    private static string KeyOf(JObject identity, string idKey) =>
        (string?)identity[idKey] is { Length: > 0 } id ? $"{(int?)identity["Platform"] ?? 0}:{id}" : throw new Refusal("No identity.");
}
