using Brannock.Server.Records;

namespace Brannock.Server.State;

/// <summary>All that the server keeps of one player.</summary>
internal sealed class Account
{
    public PlayerRecord Player { get; set; } = new();
    public Dictionary<string, string> Items { get; set; } = [];
    public Dictionary<string, double> Attributes { get; set; } = [];

    /// <summary>Keys with the moment at which they are forgotten.</summary>
    public Dictionary<string, DateTime> TimedAttributes { get; set; } = [];
    public List<LetterRecord> Letters { get; set; } = [];
    public HashSet<int> Events { get; set; } = [];

    /// <summary>When the player joined each of the events.</summary>
    public Dictionary<int, DateTime> JoinDates { get; set; } = [];

    /// <summary>The same events as they were then. Older accounts lack some.</summary>
    public Dictionary<int, EventRecord> JoinedEditions { get; set; } = [];

    /// <summary>Counts the saves, so that a device which missed one can be told.</summary>
    public int Saves { get; set; }
    public Dictionary<string, int> SavesKnownTo { get; set; } = [];

    public bool IsBehind(string device) => SavesKnownTo.GetValueOrDefault(device) < Saves;

    public IEnumerable<AttributeRecord> AttributeRecords() =>
        Attributes.Select(attribute => new AttributeRecord(Player.PlayerId, attribute.Key, attribute.Value));
}

/// <summary>Who is who: the only file that all players share.</summary>
internal sealed class AccountIndex
{
    public Dictionary<string, string> Devices { get; set; } = [];

    /// <summary>By platform and the platform's own id.</summary>
    public Dictionary<string, string> Identities { get; set; } = [];
    public Dictionary<string, int> ReportedNames { get; set; } = [];
}

/// <param name="Device">Took it, and may load it also after a reset has made its player anew.</param>
internal sealed record Snapshot(
    int Key, string PlayerId, string? Description, DateTime CreationDate, Dictionary<string, string> Items, string? Device = null)
{
    public bool BelongsTo(string playerId, string device) => PlayerId == playerId || Device == device;
}
