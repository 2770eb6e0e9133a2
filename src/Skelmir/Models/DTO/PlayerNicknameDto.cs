/*
 * Pairs a player's id with a nickname; either may be null, and neither is checked.
 */
namespace Skelmir.Models.DTO;

public sealed class PlayerNicknameDto
{
    public PlayerNicknameDto()
    {
    }

    public PlayerNicknameDto(string? playerId, string? nickname) =>
        (PlayerId, Nickname) = (playerId, nickname);

    public string? PlayerId { get; set; }
    public string? Nickname { get; set; }
}
