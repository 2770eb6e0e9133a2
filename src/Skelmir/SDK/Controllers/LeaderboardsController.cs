/*
 * Fetches the leaderboards of one event, chosen by its id, and hands the outcome to the caller's
 * callbacks.
 */
using Skelmir.Models.Requests;
using Skelmir.SDK.Internal;

namespace Skelmir.SDK.Controllers;

public sealed class LeaderboardsController(SkelmirHttp http)
{
    public void GetLeaderboardsByEvent(int eventId, Action<GetEventLeaderboards.Response>? onSuccess, Action<SkelmirError>? onFailure) =>
        http.DoRequest(new GetEventLeaderboards.Request(eventId), onSuccess, onFailure);
}
