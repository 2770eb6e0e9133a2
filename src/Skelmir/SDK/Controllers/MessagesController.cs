/*
 * Lists, collects and creates messages of players, each through one request to SkelmirHttp.
 */
using Skelmir.Models.Entities;
using Skelmir.Models.Requests;
using Skelmir.SDK.Internal;

namespace Skelmir.SDK.Controllers;

/// <summary>The player's inbox.</summary>
public sealed class MessagesController(SkelmirHttp http)
{
    public void GetActivePlayerMessages(Action<GetActivePlayerMessages.Response>? onSuccess, Action<SkelmirError>? onFailure) =>
        http.DoRequest(new GetActivePlayerMessages.Request(), onSuccess, onFailure);

    /// <summary>
    /// Sends only the ids, in the order of the array. An empty array still sends a request; a null
    /// one throws in Select before anything is sent.
    /// </summary>
    public void CollectPlayerMessages(Message[] messages, Action<CollectPlayerMessages.Response>? onSuccess, Action<SkelmirError>? onFailure) =>
        http.DoRequest(new CollectPlayerMessages.Request([.. messages.Select(message => message.Id)]), onSuccess, onFailure);

    public void CreatePlayerMessage(
        string playerId, string title, string message, long expiration, bool automaticDisplay, string? externalLink,
        string? imageUrl, CreatePlayerMessage.Request.GiftData[]? gifts,
        Action<CreatePlayerMessage.Response>? onSuccess, Action<SkelmirError>? onFailure)
    {
        // A null in one of these three throws to the caller before a request exists, so onFailure
        // is not called; link, image and gifts may be null.
        ArgumentNullException.ThrowIfNull(playerId);
        ArgumentNullException.ThrowIfNull(title);
        ArgumentNullException.ThrowIfNull(message);
        http.DoRequest(
            new CreatePlayerMessage.Request(playerId, title, message, expiration, automaticDisplay, externalLink, imageUrl, gifts),
            onSuccess, onFailure);
    }
}
