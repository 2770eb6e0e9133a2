using Skelmir.Models.Enums;

namespace Skelmir.Models.DTO;

public sealed class GuildDto
{
    /// <summary>Null for a guild that is still to be created.</summary>
    public string? Id { get; set; }
    public string? Name { get; set; }
    public string? VisualIdentification { get; set; }
    public string? Description { get; set; }
    public int MinLevel { get; set; }
    public GuildAccessPolicy AccessPolicy { get; set; }
    public string? LeaderId { get; set; }
}
