/*
 * Asks the backend about events: the player's, the current ones, the static range, and whether the
 * player is in one. Each method sends one request and hands the callbacks on.
 */
using Skelmir.Models.Requests;
using Skelmir.SDK.Internal;

namespace Skelmir.SDK.Controllers;

public sealed class EventController(SkelmirHttp http)
{
    public void GetPlayerEvents(Action<GetPlayerEvents.Response>? onSuccess, Action<SkelmirError>? onFailure, DateTime? until) =>
        http.DoRequest(new GetPlayerEvents.Request(until), onSuccess, onFailure);

    public void GetCurrentEvents(Action<GetCurrentEvents.Response>? onSuccess, Action<SkelmirError>? onFailure) =>
        http.DoRequest(new GetCurrentEvents.Request(), onSuccess, onFailure);

    public void GetStaticRangeEvents(Action<GetStaticRange.Response>? onSuccess, Action<SkelmirError>? onFailure) =>
        http.DoRequest(new GetStaticRange.Request(), onSuccess, onFailure);

    /// <summary>
    /// Named like an event handler, but it starts a request; the answer comes in the Response.
    /// </summary>
    public void OnPlayerIsInTheEvent(int eventId, Action<IsPlayerInEvent.Response>? onSuccess, Action<SkelmirError>? onFailure) =>
        http.DoRequest(new IsPlayerInEvent.Request(eventId), onSuccess, onFailure);
}
