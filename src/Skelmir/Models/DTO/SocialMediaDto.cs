/*
 * Carries a player's identity on a platform, and a leaderboard row that joins such an identity to
 * its attributes.
 */
using Skelmir.Models.Entities;
using Skelmir.Models.Enums;

namespace Skelmir.Models.DTO;

/// <summary>An identity of a player on another platform.</summary>
public sealed class SocialMediaDto
{
    public SocialMediaDto()
    {
    }

    public SocialMediaDto(string? id, SocialMediaPlatform platform, string? playerId = null)
    {
        // An id of blanks is refused like null, with the same exception. The empty constructor and
        // the setter skip this check.
        if (string.IsNullOrWhiteSpace(id))
            throw new ArgumentNullException(nameof(id));
        (Id, Platform, PlayerId) = (id, platform, playerId);
    }

    public string? Id { get; set; }
    public SocialMediaPlatform Platform { get; set; }
    public string? PlayerId { get; set; }
}

/// <summary>One row of the friends' leaderboard.</summary>
public sealed record SocialMediaLeaderboardScoreDto(string? SocialId, SocialMediaPlatform SocialMediaPlatform, AttributeItem[] Attributes);
