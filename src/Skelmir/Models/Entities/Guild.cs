/*
 * Keeps a guild's identity and settings behind private setters, so that outside code changes them
 * through the Modify methods, and converts guilds to and from GuildDto. The name and the leader
 * are checked when modified, by one shared helper. GuildJoinRequest is separate plain data about a
 * player who asks to join and holds no guild id.
 */
using Newtonsoft.Json;
using Skelmir.Models.DTO;
using Skelmir.Models.Enums;

namespace Skelmir.Models.Entities;

public sealed class Guild
{
    public Guild(string? name, string? description, string? visualIdentification, string? leaderId, int minLevel, GuildAccessPolicy accessPolicy)
    {
        // One GUID serves as both Id and GroupKey. Json.NET also comes through this constructor
        // when it reads a guild, and the private setters then replace the new GUID with the stored
        // values.
        Id = GroupKey = Guid.NewGuid().ToString();
        (Name, Description, VisualIdentification) = (name, description, visualIdentification);
        (LeaderId, MinLevel, AccessPolicy) = (leaderId, minLevel, accessPolicy);
    }

    [JsonProperty] public string Id { get; private set; }
    [JsonProperty] public string? Name { get; private set; }
    [JsonProperty] public string? Description { get; private set; }
    [JsonProperty] public string? VisualIdentification { get; private set; }
    [JsonProperty] public string? LeaderId { get; private set; }
    [JsonProperty] public string GroupKey { get; private set; }
    [JsonProperty] public int MinLevel { get; private set; }
    [JsonProperty] public GuildAccessPolicy AccessPolicy { get; private set; }
    public Group? Group { get; set; }
    public Player? Leader { get; set; }

    public void ModifyName(string? name) => Name = Required(name, nameof(Name));

    public void ModifyLeaderId(string? leaderId) => LeaderId = Required(leaderId, nameof(LeaderId));

    /// <summary>
    /// Null has two meanings here: it clears the description and the visual identification, but
    /// keeps the current level and policy. Passing 5 as minLevel and null for the rest therefore
    /// also empties both texts.
    /// </summary>
    public void ModifyInformation(string? description, string? visualIdentification, int? minLevel, GuildAccessPolicy? memberAccess)
    {
        Description = description;
        VisualIdentification = visualIdentification;
        MinLevel = minLevel ?? MinLevel;
        AccessPolicy = memberAccess ?? AccessPolicy;
    }

    /// <summary>
    /// GroupKey is not carried over and FromDto ignores the Id, so a round trip yields a guild with
    /// a new identity.
    /// </summary>
    public GuildDto ToDto() => new(Id, Name, Description, VisualIdentification, LeaderId, MinLevel, AccessPolicy);

    /// <summary>A new guild with an id of its own.</summary>
    public static Guild FromDto(GuildDto dto) =>
        new(dto.Name, dto.Description, dto.VisualIdentification, dto.LeaderId, dto.MinLevel, dto.AccessPolicy);

    /// <summary>
    /// Null, empty and blank values throw before the caller assigns, so the old value stays.
    /// </summary>
    private static string Required(string? value, string name) =>
        string.IsNullOrWhiteSpace(value) ? throw new InvalidOperationException($"A guild needs a {name}.") : value;
}

public sealed class GuildJoinRequest
{
    public GuildJoinRequest()
    {
    }

    public GuildJoinRequest(string? playerId, string? nickname, DateTime creationDate) =>
        (PlayerId, Nickname, CreationDate) = (playerId, nickname, creationDate);

    public string? PlayerId { get; set; }
    public string? Nickname { get; set; }
    public DateTime CreationDate { get; set; }
}
