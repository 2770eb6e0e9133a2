namespace Skelmir.Models.DTO;

public sealed class PlayerNicknameDto
{
    public string? PlayerId { get; set; }
    public string? Nickname { get; set; }
}
