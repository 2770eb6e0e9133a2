namespace Brannock.Server.Records;

/// <summary>A player as the protocol describes them.</summary>
public sealed record PlayerRecord
{
    public string PlayerId { get; set; } = "";
    public string? Nickname { get; set; }
    public string? SocialId { get; set; }
    public DateTime CreationDate { get; set; }

    /// <summary>The smallest date of all, without a time zone, while nothing was saved: the game compares with it.</summary>
    public DateTime LastSaveGame { get; set; }
    public string? LastSaveDeviceId { get; set; }
    public int? LastEventId { get; set; }
    public string? Language { get; set; }
    public bool IsHacker { get; set; }
    public bool DeviceCacheInvalid { get; set; }
    public bool IsLocalPersistenceOutdated { get; set; }
    public bool IsFTUE { get; set; } = true;
}
