/*
 * Links an account on a social platform to a player and converts that link to a SocialMediaDto.
 * The link can be moved to another player, while its id, platform and creation date stay fixed for
 * outside code.
 */
using Newtonsoft.Json;
using Skelmir.Models.DTO;
using Skelmir.Models.Enums;

namespace Skelmir.Models.Entities;

public sealed class SocialMediaIdentifier(string? id, SocialMediaPlatform platform, string? playerId)
{
    [JsonProperty] public string? Id { get; private set; } = id;
    [JsonProperty] public SocialMediaPlatform Platform { get; private set; } = platform;
    [JsonProperty] public DateTime CreationDate { get; private set; } = DateTime.UtcNow;
    [JsonProperty] public string? PlayerId { get; private set; } = playerId;
    public Player? Player { get; set; }

    /// <summary>
    /// Blank text throws the same ArgumentNullException as null, and PlayerId then keeps its old
    /// value.
    /// </summary>
    public void ChangePlayer(string? value) =>
        PlayerId = string.IsNullOrWhiteSpace(value) ? throw new ArgumentNullException(nameof(value)) : value;

    public SocialMediaDto ToDto() => new(Id, Platform, PlayerId);
}
