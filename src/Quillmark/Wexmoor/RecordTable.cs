namespace Quillmark.Services.Wexmoor;

/// <summary>A record as it is queued and sent: texts, 32- and 64-bit integers, doubles, truth values, tables and lists of tables.</summary>
public sealed class RecordTable : OrderedDictionary<string, object?>;
