/*
 * Lets a player join an event with its leaderboards or leave it, by one request each.
 */
using Skelmir.Models.Requests;
using Skelmir.SDK.Internal;

namespace Skelmir.SDK.Controllers;

public sealed class EventPlayerController(SkelmirHttp http)
{
    public void JoinEventAndLeaderboards(
        int eventId, Action<JoinEventAndLeaderboards.Response>? onSuccess, Action<SkelmirError>? onFailure) =>
        http.DoRequest(new JoinEventAndLeaderboards.Request(eventId), onSuccess, onFailure);

    /// <summary>
    /// Takes the player's id, unlike joining, which passes only the event.
    /// </summary>
    public void LeaveEvent(string? playerId, int eventId, Action<LeaveEvent.Response>? onSuccess, Action<SkelmirError>? onFailure) =>
        http.DoRequest(new LeaveEvent.Request(playerId, eventId), onSuccess, onFailure);
}
