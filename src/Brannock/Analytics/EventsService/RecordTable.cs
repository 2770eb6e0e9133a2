namespace Brannock.Analytics.EventsService;

/// <summary>A record as it is queued and sent: texts, 32- and 64-bit integers, doubles, truth values, tables and lists of tables.</summary>
public sealed class RecordTable : OrderedDictionary<string, object?>
{
    /// <summary>A copy that shares nothing changeable with this one.</summary>
    public RecordTable DeepCopy()
    {
        var copy = new RecordTable();
        foreach (var (key, value) in this)
        {
            copy[key] = value switch
            {
                RecordTable table => table.DeepCopy(),
                List<RecordTable> tables => tables.ConvertAll(static table => table.DeepCopy()),
                _ => value,
            };
        }
        return copy;
    }
}
