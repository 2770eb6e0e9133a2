/*
 * Sends the requests about players and keeps the shared Player current. That player lives in
 * SkelmirHttp, which puts the PlayerId, when there is one, into the X-Player-Id header of each
 * request. Login, update and nickname calls wrap onSuccess in Keep, so the player of the reply is
 * stored before the caller hears of it. The other calls pass their callbacks straight on and leave
 * Player as it was.
 */
using Skelmir.Models.Entities;
using Skelmir.Models.Requests;
using Skelmir.SDK.Internal;

namespace Skelmir.SDK.Controllers;

public sealed class PlayerController(SkelmirHttp http)
{
    /// <summary>The logged-in player as the backend last described them.</summary>
    public Player? Player
    {
        get => http.Player;
        // Takes null as well: requests sent after that go out without the X-Player-Id header.
        set => http.Player = value;
    }

    /// <summary>
    /// A null keeps the player already held, unlike the setter, so a reply without a player does
    /// not log anybody out.
    /// </summary>
    public void UpdatePlayerInstance(Player? player) => Player = player ?? Player;

    /// <summary>
    /// Of value nothing but Language is sent, and value must not be null. The player that gets
    /// stored is the one in the reply.
    /// </summary>
    public void LoginPlayer(Action<LoginPlayer.Response>? onSuccess, Action<SkelmirError>? onFailure, Player value, string? deviceModel) =>
        http.DoRequest(new LoginPlayer.Request(value.Language, deviceModel), Keep(response => response.Player, onSuccess), onFailure);

    public void UpdatePlayer(
        DateTime creationDate, DateTime lastSaveGame, int? lastEventId, string? language, bool isLocalPersistenceOutdated,
        bool isFTUE, Action<UpdatePlayer.Response>? onSuccess, Action<SkelmirError>? onFailure) =>
        http.DoRequest(
            new UpdatePlayer.Request(
                creationDate, lastSaveGame, lastEventId, language, isLocalPersistenceOutdated, deviceCacheInvalid: false, isFTUE),
            Keep(response => response.Player, onSuccess), onFailure);

    public void UpdateNickname(string? nickname, Action<UpdateNickname.Response>? onSuccess, Action<SkelmirError>? onFailure) =>
        http.DoRequest(new UpdateNickname.Request(nickname), Keep(response => response.Player, onSuccess), onFailure);

    public void ReportPlayerBadNickname(string? reportedPlayerId, Action<ReportNickname.Response>? onSuccess, Action<SkelmirError>? onFailure) =>
        http.DoRequest(new ReportNickname.Request(reportedPlayerId), onSuccess, onFailure);

    /// <summary>
    /// Goes without Keep, so Player still holds the same object after a good reply.
    /// </summary>
    public void DeletePlayer(Action<DeletePlayer.Response>? onSuccess, Action<SkelmirError>? onFailure) =>
        http.DoRequest(new DeletePlayer.Request(), onSuccess, onFailure);

    public void PlayerDebuggerTTL(Action<PlayerDebugger.Response>? onSuccess, Action<SkelmirError>? onFailure) =>
        http.DoRequest(new PlayerDebugger.Request(), onSuccess, onFailure);

    public void GetPlayerDevices(Action<GetPlayerDevices.Response>? onSuccess, Action<SkelmirError>? onFailure) =>
        http.DoRequest(new GetPlayerDevices.Request(), onSuccess, onFailure);

    public void RemoveSocialId(string? playerId, Action<RemoveSocialId.Response>? onSuccess, Action<SkelmirError>? onFailure) =>
        http.DoRequest(new RemoveSocialId.Request(playerId), onSuccess, onFailure);

    public void UpdateSocialId(string? playerId, string? socialId, Action<UpdateSocialId.Response>? onSuccess, Action<SkelmirError>? onFailure) =>
        http.DoRequest(new UpdateSocialId.Request(playerId, socialId), onSuccess, onFailure);

    public void GetPlayersNickname(string[]? playerIds, Action<GetPlayersNickname.Response>? onSuccess, Action<SkelmirError>? onFailure) =>
        http.DoRequest(new GetPlayersNickname.Request(playerIds), onSuccess, onFailure);

    /// <summary>
    /// Gives back a callback even when onSuccess is null; SkelmirHttp skips the data of a reply
    /// that has no callback, and the player in it would be lost.
    /// </summary>
    private Action<TResponse> Keep<TResponse>(Func<TResponse, Player?> player, Action<TResponse>? onSuccess) => response =>
    {
        // Must come before onSuccess, so that a request sent from inside that callback already
        // carries the new player's id.
        UpdatePlayerInstance(player(response));
        onSuccess?.Invoke(response);
    };
}
