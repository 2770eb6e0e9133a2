/*
 * Wraps the attribute requests and joins social media identities with the attributes of their
 * players. The plain methods build one request and hand it to SkelmirHttp with the caller's
 * callbacks. GetAttributesBySocialMedias chains two: GetPlayerIds turns identities into player
 * ids, then GetManyAttributes loads the attributes and ScoreOf sorts them back to each identity.
 * The second request is sent only after the first succeeded, and a failure of either goes to the
 * same onFailure.
 */
using Skelmir.Models.DTO;
using Skelmir.Models.Entities;
using Skelmir.Models.Requests;
using Skelmir.SDK.Internal;

namespace Skelmir.SDK.Controllers;

/// <summary>Named numbers of the players.</summary>
public sealed class AttributesController(SkelmirHttp http)
{
    public void GetAttributesConfigurations(Action<GetConfiguration.Response>? onSuccess, Action<SkelmirError>? onFailure) =>
        http.DoRequest(new GetConfiguration.Request(), onSuccess, onFailure);

    public void SaveAttributes(AttributeItem[]? attributes, Action<PutAttributeItems.Response>? onSuccess, Action<SkelmirError>? onFailure) =>
        http.DoRequest(new PutAttributeItems.Request(attributes), onSuccess, onFailure);

    public void IncrementAttributes(
        string? playerId, IncrementAttributeItems.Request.AttributeData[]? attributes,
        Action<IncrementAttributeItems.Response>? onSuccess, Action<SkelmirError>? onFailure) =>
        http.DoRequest(new IncrementAttributeItems.Request(playerId, attributes), onSuccess, onFailure);

    public void GetPlayerAttributes(Action<GetAttributesByPlayer.Response>? onSuccess, Action<SkelmirError>? onFailure) =>
        http.DoRequest(new GetAttributesByPlayer.Request(null), onSuccess, onFailure);

    /// <summary>
    /// Shares its name with the request type; after new or inside Action the compiler looks only
    /// for types, so the two do not clash.
    /// </summary>
    public void GetManyAttributesByPlayers(
        Action<GetManyAttributesByPlayers.Response>? onSuccess, Action<SkelmirError>? onFailure,
        string?[]? playerIds, string[]? attributeNames) =>
        http.DoRequest(new GetManyAttributesByPlayers.Request(playerIds, attributeNames), onSuccess, onFailure);

    public void DeleteAttribute(string? attrName, Action<DeleteAttributeItem.Response>? onSuccess, Action<SkelmirError>? onFailure) =>
        http.DoRequest(new DeleteAttributeItem.Request(attrName), onSuccess, onFailure);

    public void DeletePlayerAttributes(Action<DeletePlayerAttributes.Response>? onSuccess, Action<SkelmirError>? onFailure) =>
        http.DoRequest(new DeletePlayerAttributes.Request(), onSuccess, onFailure);

    /// <summary>The scores of friends: finds their players first, then the players' attributes.</summary>
    public void GetAttributesBySocialMedias(
        SocialMediaDto[]? medias, string[]? attributesNames,
        Action<SocialMediaLeaderboardScoreDto[]>? onSuccess, Action<SkelmirError>? onFailure) =>
        http.DoRequest(new GetPlayerIds.Request(medias), response =>
            GetManyAttributes([.. response.Identifiers ?? []], attributesNames, onSuccess, onFailure), onFailure);

    /// <summary>
    /// Gives one score per media, in the order of medias, even when a player has no attributes.
    /// Without onSuccess the request is still sent, but no scores are built.
    /// </summary>
    public void GetManyAttributes(
        SocialMediaDto[] medias, string[]? attributesNames,
        Action<SocialMediaLeaderboardScoreDto[]>? onSuccess, Action<SkelmirError>? onFailure) =>
        http.DoRequest(
            new GetManyAttributesByPlayers.Request([.. medias.Select(media => media.PlayerId)], attributesNames),
            onSuccess == null ? null : response => onSuccess([.. medias.Select(media => ScoreOf(media, response.Attributes ?? []))]),
            onFailure);

    /// <summary>
    /// Matches by player id, not by identity: of attributes for players A, B and A, a media of
    /// player A gets the first and third. A media without a match gets an empty list, and two
    /// medias of one player get the same attributes.
    /// </summary>
    private static SocialMediaLeaderboardScoreDto ScoreOf(SocialMediaDto media, AttributeItem[] attributes) =>
        new(media.Id, media.Platform, [.. attributes.Where(attribute => attribute.PlayerId == media.PlayerId)]);
}
