namespace Skelmir.Models.DTO;

/// <summary>One row of the back office's list of players.</summary>
public sealed class PlayerListingDTO
{
    public string? PlayerId { get; set; }
    public DateTime CreationDate { get; set; }
    public string? Language { get; set; }
    public double TotalSpent { get; set; }
    public string[]? Devices { get; set; }
}

/// <summary>A login to the back office.</summary>
public sealed class UserDTO
{
    public string? Email { get; set; }
    public string? Password { get; set; }
}

public sealed class TimeToLiveRequest
{
    public string? DeviceId { get; set; }
    public long TimedToLive { get; set; }
}
