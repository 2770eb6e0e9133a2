/*
 * Carries saved records and the snapshots made of them. A SnapshotTuple joins one Snapshot, which
 * describes the copy, with its records in arrays under string keys.
 */
using System.Globalization;

namespace Skelmir.Models.Entities;

/// <summary>One saved record: the name of its file without extension and its JSON text.</summary>
public sealed class PersistenceItem
{
    public PersistenceItem()
    {
    }

    public PersistenceItem(string? key, string? value) => (Key, Value) = (key, value);

    public string? Key { get; set; }
    public string? Value { get; set; }
}

public sealed class Snapshot
{
    public int Key { get; set; }
    public string? PlayerId { get; set; }
    /// <summary>
    /// The invariant culture keeps the slashes, which other cultures may replace with their own
    /// separator. The day comes first: 5 March is written as 05/03 and the year.
    /// </summary>
    public string? Description { get; set; } =
        "Created snapshot at " + DateTime.UtcNow.ToString("dd/MM/yyyy", CultureInfo.InvariantCulture);
    /// <summary>
    /// Set to the time of construction in UTC, until a reader or caller assigns a stored date.
    /// </summary>
    public DateTime CreationDate { get; set; } = DateTime.UtcNow;
    public int LoadCount { get; set; }
}

public sealed class SnapshotTuple
{
    public SnapshotTuple()
    {
    }

    public SnapshotTuple(Snapshot? snapshot, Dictionary<string, PersistenceItem[]>? persistences) =>
        (Snapshot, Persistences) = (snapshot, persistences);

    public Snapshot? Snapshot { get; set; }
    public Dictionary<string, PersistenceItem[]>? Persistences { get; set; }
}
