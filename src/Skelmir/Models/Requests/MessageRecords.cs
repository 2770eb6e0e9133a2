/*
 * Holds plain JSON payloads for collecting a message and for creating one for all players or for a
 * single player. These classes do not derive from SkelmirRequest, so they carry no verb or path.
 * JsonProperty fixes the m_ names, which lets a C# property be renamed without changing the JSON.
 * The private setters keep other code from altering a payload, while Newtonsoft.Json can still
 * fill the marked properties.
 */
using Newtonsoft.Json;
using Skelmir.Models.Entities;

namespace Skelmir.Models.Requests;

/// <summary>
/// Both arguments are strings, so swapping the player and message ids would still compile.
/// </summary>
public sealed class CollectMessageRequest(string? playerId, string? messageId)
{
    [JsonProperty("m_playerId")] public string? PlayerId { get; private set; } = playerId;
    [JsonProperty("m_messageId")] public string? MessageId { get; private set; } = messageId;
}

/// <summary>Describes a message to every player.</summary>
public sealed class CreateGlobalMessageRequest(
    string? message, long expiration, Gift[]? gifts, bool automaticDisplay,
    string? externalLink, string? imageURL, string? title)
{
    [JsonProperty("m_message")] public string? Message { get; private set; } = message;
    [JsonProperty("m_expiration")] public long Expiration { get; private set; } = expiration;
    [JsonProperty("m_gifts")] public Gift[]? Gifts { get; private set; } = gifts;
    [JsonProperty("m_automaticDisplay")] public bool AutomaticDisplay { get; private set; } = automaticDisplay;
    [JsonProperty("m_externalLink")] public string? ExternalLink { get; private set; } = externalLink;
    [JsonProperty("m_imageURL")] public string? ImageURL { get; private set; } = imageURL;
    [JsonProperty("m_title")] public string? Title { get; private set; } = title;
}

/// <summary>
/// Repeats the seven fields of CreateGlobalMessageRequest under the same JSON names and adds the
/// player id. The link, image and title are three strings in a row, with the title last, so
/// positional arguments need care.
/// </summary>
public sealed class CreatePlayerMessageRequest(
    string? playerId, string? message, long expiration, Gift[]? gifts,
    bool automaticDisplay, string? externalLink, string? imageURL, string? title)
{
    [JsonProperty("m_playerId")] public string? PlayerId { get; private set; } = playerId;
    [JsonProperty("m_message")] public string? Message { get; private set; } = message;
    [JsonProperty("m_expiration")] public long Expiration { get; private set; } = expiration;
    [JsonProperty("m_gifts")] public Gift[]? Gifts { get; private set; } = gifts;
    [JsonProperty("m_automaticDisplay")] public bool AutomaticDisplay { get; private set; } = automaticDisplay;
    [JsonProperty("m_externalLink")] public string? ExternalLink { get; private set; } = externalLink;
    [JsonProperty("m_imageURL")] public string? ImageURL { get; private set; } = imageURL;
    [JsonProperty("m_title")] public string? Title { get; private set; } = title;
}
