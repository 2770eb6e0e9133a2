using Skelmir.Models.Entities;
using Skelmir.Models.Enums;

namespace Skelmir.Models.Requests;

/// <summary>
/// The record inside the message of a refusal: the other save, for the player to choose from.
/// A message without a code means that the identity belongs to another player.
/// </summary>
public sealed class ConnectMediaDuplicatedSocialIdError
{
    public ErrorCode ErrorCode { get; set; } = ErrorCode.DUPLICATE_SOCIAL_ID;
    public Player? Player { get; set; }
    public AttributeItem[]? Attributes { get; set; }
}
