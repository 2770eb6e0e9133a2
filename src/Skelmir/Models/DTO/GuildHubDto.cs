/*
 * Holds what a search shows of a guild: unlike GuildDto it has a count of members, but no
 * description or leader.
 */
using Skelmir.Models.Enums;

namespace Skelmir.Models.DTO;

/// <summary>One result of a search for guilds.</summary>
public sealed class GuildHubDto
{
    public GuildHubDto()
    {
    }

    /// <summary>
    /// The tuples match by position, so a new property must go to the same place in both.
    /// </summary>
    public GuildHubDto(
        string? id, string? name, string? visualIdentification, int minLevel, GuildAccessPolicy accessPolicy, int membersCount) =>
        (Id, Name, VisualIdentification, MinLevel, AccessPolicy, MembersCount) =
            (id, name, visualIdentification, minLevel, accessPolicy, membersCount);

    public string? Id { get; set; }
    public string? Name { get; set; }
    public string? VisualIdentification { get; set; }
    public int MinLevel { get; set; }
    public GuildAccessPolicy AccessPolicy { get; set; }
    public int MembersCount { get; set; }
}
