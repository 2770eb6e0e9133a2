/*
 * Loads, saves and deletes records of the save by handing one request per call to the shared
 * SkelmirHttp. The body is written to JSON before the call returns, so later changes to the array
 * do not reach a request already sent. Replies go to the callbacks and are not kept here.
 */
using Skelmir.Models.Entities;
using Skelmir.Models.Requests;
using Skelmir.SDK.Internal;

namespace Skelmir.SDK.Controllers;

/// <summary>Single records of the backend's copy of the save.</summary>
public sealed class PlayerPersistenceController(SkelmirHttp http)
{
    /// <summary>
    /// The request takes no player id, so the X-Player-Id header alone names the player here; the
    /// overload below puts an explicit id into the request.
    /// </summary>
    public void LoadAllPlayerPersistence(Action<GetPlayerPersistence.Response>? onSuccess, Action<SkelmirError>? onFailure) =>
        http.DoRequest(new GetPlayerPersistence.Request(), onSuccess, onFailure);

    public void LoadAllPlayerPersistence(
        string? playerId, Action<GetPlayerPersistenceFromRoute.Response>? onSuccess, Action<SkelmirError>? onFailure) =>
        http.DoRequest(new GetPlayerPersistenceFromRoute.Request(playerId), onSuccess, onFailure);

    public void SavePlayerPersistence(
        Action<SavePlayerPersistence.Response>? onSuccess, Action<SkelmirError>? onFailure, bool forceSave, PersistenceItem[]? values) =>
        http.DoRequest(new SavePlayerPersistence.Request(values, forceSave), onSuccess, onFailure);

    public void DeletePlayerPersistence(
        Action<DeletePlayerPersistence.Response>? onSuccess, Action<SkelmirError>? onFailure, PersistenceItem[]? values) =>
        http.DoRequest(new DeletePlayerPersistence.Request(values), onSuccess, onFailure);
}
