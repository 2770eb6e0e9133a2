/*
 * Answers questions about attributes of real players and practice friends, and keeps keys with an
 * end time in each account. Remember stores the moment a key ends and Has compares it with the
 * clock, so an expired key stays stored but counts as absent until Forget removes it. Remember and
 * Forget save the account; Find changes nothing.
 */
using Brannock.Server.State;

namespace Brannock.Server.Backend;

/// <summary>Numbers about players, and keys that are forgotten after a time.</summary>
internal sealed class AttributeRoutes(AccountStore accounts, PracticeFriends friends, ServerClock clock)
{
    public Route[] All =>
    [
        new("POST", "attributes", Find),
        new("PUT", "playerattribute", Remember),
        new("GET", "playerattribute/{key}", call => new { hasTimedAttribute = Has(call.Account, call["key"]) }),
        new("DELETE", "playerattribute/{key}", Forget),
    ];

    private object Find(BackendCall call)
    {
        // A real player's records come unfiltered, hence the Where below; a friend's are computed
        // from these names.
        var names = call.List<HashSet<string>>("AttributeNames");
        return new
        {
            attributes = call.List<List<string?>>("PlayerIds")
                .SelectMany(id => accounts.Find(id)?.AttributeRecords() ?? friends.AttributesOf(id, names, call.KnownAccount))
                .Where(attribute => names.Contains(attribute.Name)),
        };
    }

    private object Remember(BackendCall call)
    {
        // A missing lifetime counts as 0, which makes the key expired at once, since Has needs a
        // time before the end.
        var lifetime = (double?)call.Body["m_timedToLive"] ?? 0;
        call.Account.TimedAttributes[call.Text("m_attributeKey") ?? ""] = clock.UtcNow.AddSeconds(lifetime);
        accounts.Save(call.Account);
        return new { };
    }

    private object Forget(BackendCall call)
    {
        // A reset game deletes its player first and the keys afterwards
        if (call.KnownAccount is { } account && account.TimedAttributes.Remove(call["key"]))
            accounts.Save(account);
        return new { };
    }

    private bool Has(Account account, string key) => account.TimedAttributes.TryGetValue(key, out var end) && clock.UtcNow < end;
}
