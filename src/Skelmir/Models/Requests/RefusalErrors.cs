using Skelmir.Models.Entities;
using Skelmir.Models.Enums;

namespace Skelmir.Models.Requests;

/// <summary>
/// The record inside the message of a refusal: the other save, for the player to choose from.
/// A message without a code means that the identity belongs to another player.
/// </summary>
public sealed class ConnectMediaDuplicatedSocialIdError
{
    public ConnectMediaDuplicatedSocialIdError()
    {
    }

    public ConnectMediaDuplicatedSocialIdError(Player? player, AttributeItem[]? attributes) =>
        (Player, Attributes) = (player, attributes);

    public ErrorCode ErrorCode { get; set; } = ErrorCode.DUPLICATE_SOCIAL_ID;
    public Player? Player { get; set; }
    public AttributeItem[]? Attributes { get; set; }
}

/// <summary>The record inside the refusal of a save, when another device has saved since.</summary>
public sealed class DeviceMightBeOutdatedError
{
    public DeviceMightBeOutdatedError()
    {
    }

    public DeviceMightBeOutdatedError(Player? player, AttributeItem[]? attributes) =>
        (Player, Attributes) = (player, attributes);

    public ErrorCode ErrorCode { get; set; } = ErrorCode.OUTDATED_DEVICE;
    public Player? Player { get; set; }
    public AttributeItem[]? Attributes { get; set; }
}
