/*
 * Links, unlinks, moves and looks up social identities, each call being one request through the
 * shared SkelmirHttp. An identity is a socialId together with its platform, so both travel in the
 * requests that change one. Nothing is remembered here; a caller who needs the current links has
 * to ask for them.
 */
using Skelmir.Models.DTO;
using Skelmir.Models.Enums;
using Skelmir.Models.Requests;
using Skelmir.SDK.Internal;

namespace Skelmir.SDK.Controllers;

/// <summary>Identities of the player on other platforms.</summary>
public sealed class SocialMediasController(SkelmirHttp http)
{
    public void Connect(
        string? socialId, SocialMediaPlatform platform, Action<ConnectMedia.Response>? onSuccess, Action<SkelmirError>? onFailure) =>
        http.DoRequest(new ConnectMedia.Request(socialId, platform), onSuccess, onFailure);

    public void Disconnect(
        string? socialId, SocialMediaPlatform platform,
        Action<DisconnectSocialMedia.Response>? onSuccess, Action<SkelmirError>? onFailure) =>
        http.DoRequest(new DisconnectSocialMedia.Request(socialId, platform), onSuccess, onFailure);

    /// <summary>
    /// Unlike Connect and Disconnect, it puts a playerId into the request, beside the player whom
    /// the header names.
    /// </summary>
    public void Migrate(
        string? socialId, SocialMediaPlatform platform, string? playerId,
        Action<MigrateSocialMedia.Response>? onSuccess, Action<SkelmirError>? onFailure) =>
        http.DoRequest(new MigrateSocialMedia.Request(socialId, platform, playerId), onSuccess, onFailure);

    /// <summary>
    /// The request takes no arguments, so the answer depends on the X-Player-Id header and thus on
    /// who is logged in when it is sent.
    /// </summary>
    public void GetPlayerMedias(Action<GetPlayerSocialMedias.Response>? onSuccess, Action<SkelmirError>? onFailure) =>
        http.DoRequest(new GetPlayerSocialMedias.Request(), onSuccess, onFailure);

    public void GetPlayerIdsBySocialMedias(
        SocialMediaDto[]? medias, Action<GetPlayerIds.Response>? onSuccess, Action<SkelmirError>? onFailure) =>
        http.DoRequest(new GetPlayerIds.Request(medias), onSuccess, onFailure);
}
