namespace Quillmark.Services.Wexmoor;

public interface IWexmoorUserData
{
    /// <summary>The block that goes with every record. It must hold "id" and "level".</summary>
    RecordTable GetUserStats();
}

public sealed class WexmoorUserData : IWexmoorUserData
{
    public string? DeviceId { get; set; }
    /// <summary>Counted from 1.</summary>
    public int Stage { get; set; }
    public string AdvertisingId { get; set; } = "";

    public RecordTable GetUserStats() => new() { ["id"] = DeviceId, ["level"] = Stage, ["advertisingId"] = AdvertisingId };
}
