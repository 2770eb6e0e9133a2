/*
 * Holds a player's account data and the devices linked to it. PlayerDevice refers to its player
 * both by PlayerId and by an optional Player object, and no setter keeps the two in step.
 */
namespace Skelmir.Models.Entities;

public sealed class Player
{
    public string? PlayerId { get; set; }
    public string? Nickname { get; set; }
    public string? SocialId { get; set; }
    public DateTime CreationDate { get; set; }

    /// <summary>Exactly <see cref="DateTime.MinValue"/> while nothing was ever saved.</summary>
    public DateTime LastSaveGame { get; set; }
    public string? LastSaveDeviceId { get; set; }
    /// <summary>
    /// Null stands for no last event, which keeps that state apart from every number, zero
    /// included; ClearLastEventId restores it.
    /// </summary>
    public int? LastEventId { get; set; }
    public string? Language { get; set; }
    public bool IsHacker { get; set; }
    public bool DeviceCacheInvalid { get; set; }
    public bool IsLocalPersistenceOutdated { get; set; }
    public bool IsFTUE { get; set; }

    public void ClearLastEventId() => LastEventId = null;

    public void SetLastEventId(int eventId) => LastEventId = eventId;
}

public sealed class PlayerDevice
{
    public string? PlayerId { get; set; }
    public string? DeviceId { get; set; }
    public string? Model { get; set; }
    public Player? Player { get; set; }
}
