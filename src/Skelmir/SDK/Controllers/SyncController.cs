/*
 * Fetches, saves and deletes the save as a whole, and keeps the shared Player in step with the
 * replies to Get and Save. The player is held by SkelmirHttp, so PlayerController sees the same
 * one.
 */
using Skelmir.Models.Entities;
using Skelmir.Models.Requests;
using Skelmir.SDK.Internal;

namespace Skelmir.SDK.Controllers;

/// <summary>The backend's copy of the save.</summary>
public sealed class SyncController(SkelmirHttp http)
{
    public Player? Player
    {
        get => http.Player;
        // A reply without a player keeps the one already held.
        set => http.Player = value ?? http.Player;
    }

    public void Get(Action<SyncGetInfo.Response>? onSuccess, Action<SkelmirError>? onFailure) =>
        http.DoRequest(new SyncGetInfo.Request(), response =>
        {
            Player = response.Player;
            onSuccess?.Invoke(response);
        }, onFailure);

    /// <summary>
    /// Sends the player given, not the one held; the reply's player then replaces the held one.
    /// </summary>
    public void Save(
        Player? player, PersistenceItem[]? persistences, AttributeItem[]? attrs,
        Action<SyncSaveProgress.Response>? onSuccess, Action<SkelmirError>? onFailure, bool forceSave) =>
        http.DoRequest(new SyncSaveProgress.Request(player, persistences, attrs, forceSave), response =>
        {
            // Set before the callback, so that a request sent from there names this player.
            Player = response.Player;
            onSuccess?.Invoke(response);
        }, onFailure);

    public void Delete(Action<SyncDeletePlayer.Response>? onSuccess, Action<SkelmirError>? onFailure) =>
        http.DoRequest(new SyncDeletePlayer.Request(), onSuccess, onFailure);
}
