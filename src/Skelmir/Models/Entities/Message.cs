/*
 * Represents inbox messages and the gifts attached to them, in the form in which Json.NET reads
 * and writes them. Values come in through the primary constructors and are then fixed for outside
 * code, except for Collected, which records a change after delivery.
 */
using Newtonsoft.Json;

namespace Skelmir.Models.Entities;

public sealed class Gift(int type, string? giftableId, int amount)
{
    /// <summary>
    /// The JSON name differs from the constructor parameter, so Json.NET cannot pass the value to
    /// the constructor and fills it through the private setter afterwards. Without that setter the
    /// property would keep its default.
    /// </summary>
    [JsonProperty("m_type")] public int Type { get; private set; } = type;
    [JsonProperty("m_giftableId")] public string? GiftableId { get; private set; } = giftableId;
    [JsonProperty("m_amount")] public int Amount { get; private set; } = amount;
}

/// <summary>A message of the player's inbox.</summary>
public sealed class Message(
    string? id, string? msg, Gift[]? gifts, DateTime creationDate, TimeSpan expiration,
    bool automaticDisplay, string? externalLink, string? imageURL, string? title)
{
    [JsonProperty("m_id")] public string? Id { get; private set; } = id;
    [JsonProperty("m_msg")] public string? Msg { get; private set; } = msg;
    [JsonProperty("m_gifts")] public Gift[]? Gifts { get; private set; } = gifts;
    [JsonProperty("m_creationDate")] public DateTime CreationDate { get; private set; } = creationDate;
    /// <summary>
    /// A length of time, not a date; nothing in this class adds it to CreationDate.
    /// </summary>
    [JsonProperty("m_expiration")] public TimeSpan Expiration { get; private set; } = expiration;
    /// <summary>
    /// Not a constructor parameter, so a newly built message starts as not collected.
    /// </summary>
    [JsonProperty("m_collected")] public bool Collected { get; set; }
    [JsonProperty("m_externalLink")] public string? ExternalLink { get; private set; } = externalLink;
    [JsonProperty("m_imageURL")] public string? ImageURL { get; private set; } = imageURL;
    [JsonProperty("m_automaticDisplay")] public bool AutomaticDisplay { get; private set; } = automaticDisplay;
    [JsonProperty("m_title")] public string? Title { get; private set; } = title;
}
