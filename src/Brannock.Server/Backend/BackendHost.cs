/*
 * Builds the backend's routes over shared stores and turns a request into an answer. Handle picks
 * the route and gives it a BackendCall; Answer runs it and wraps the result, or a thrown Refusal,
 * in the same success and data envelope. Other exceptions pass on to the caller.
 */
using Brannock.Server.Records;
using Brannock.Server.State;

namespace Brannock.Server.Backend;

/// <summary>The REST service: finds the route and wraps what it says in the envelope.</summary>
internal sealed class BackendHost
{
    private readonly AccountStore _accounts;
    private readonly Route[] _routes;

    public BackendHost(AccountStore accounts, SnapshotStore snapshots, AuthoredRecords records, ServerClock clock)
    {
        _accounts = accounts;
        // One instance serves its own route as well as the identity and attribute routes.
        var friends = new PracticeFriends(records);
        _routes =
        [
            .. new PlayerRoutes(accounts, records, clock).All,
            .. new IdentityRoutes(accounts, friends).All,
            .. friends.All,
            .. new SaveRoutes(accounts, snapshots, records, clock).All,
            .. new AttributeRoutes(accounts, friends, clock).All,
            .. new EventRoutes(accounts, records, clock).All,
            .. new LetterRoutes(accounts, records, clock).All,
        ];
    }

    /// <summary>Null when the request is none of the backend's.</summary>
    public ServerAnswer? Handle(ServerRequest request)
    {
        // The first match wins, so the order of the routes counts where two templates fit one
        // path.
        foreach (var route in _routes)
        {
            if (route.Matches(request, out var arguments))
                return Answer(route, new BackendCall(request, arguments, _accounts));
        }
        return null;
    }

    public static ServerAnswer Refuse(int status, string message) => Envelope(status, false, new { message });

    private static ServerAnswer Answer(Route route, BackendCall call)
    {
        try
        {
            // Envelope stays inside the try because answers hold lazy sequences, which run only
            // when they are serialized.
            return Envelope(200, true, route.Answer(call));
        }
        catch (Refusal refusal)
        {
            // A Refusal has status 200 unless it names another, so success = false is what marks
            // it.
            return Refuse(refusal.Status, refusal.Message);
        }
    }

    private static ServerAnswer Envelope(int status, bool success, object data) =>
        ServerAnswer.Text(status, "application/json", ServerJson.Write(new { success, data }));
}
