/*
 * Holds a guild's description, leader and entry conditions as plain settable values, none of them
 * checked. The constructor without an id passes null for it to the longer one, so both fill the
 * same properties.
 */
using Skelmir.Models.Enums;

namespace Skelmir.Models.DTO;

public sealed class GuildDto
{
    public GuildDto()
    {
    }

    public GuildDto(
        string? name, string? description, string? visualIdentification, string? leaderId, int minLevel, GuildAccessPolicy accessPolicy)
        : this(null, name, description, visualIdentification, leaderId, minLevel, accessPolicy)
    {
    }

    /// <summary>
    /// The description comes before the visual identification here, though the properties stand the
    /// other way round; both are strings, so a swap would compile unnoticed.
    /// </summary>
    public GuildDto(
        string? id, string? name, string? description, string? visualIdentification, string? leaderId, int minLevel,
        GuildAccessPolicy accessPolicy)
    {
        (Id, Name, Description, VisualIdentification) = (id, name, description, visualIdentification);
        (LeaderId, MinLevel, AccessPolicy) = (leaderId, minLevel, accessPolicy);
    }

    /// <summary>Null for a guild that is still to be created.</summary>
    public string? Id { get; set; }
    public string? Name { get; set; }
    public string? VisualIdentification { get; set; }
    public string? Description { get; set; }
    public int MinLevel { get; set; }
    public GuildAccessPolicy AccessPolicy { get; set; }
    public string? LeaderId { get; set; }
}
