using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Quillmark.Core;

namespace Quillmark.Services.Wexmoor;

/// <summary>
/// A record with its line of the queue file, so that a save copies no record. Each value names its kind there:
/// <c>{"level":{"int":3}}</c>.
/// </summary>
internal readonly record struct StoredRecord(RecordTable Record, string Line)
{
    public static StoredRecord Of(RecordTable record) => new(record, Tag(record).ToString(Formatting.None));

    /// <summary>Throws when the line is damaged.</summary>
    public static StoredRecord Parse(string line) => new(ReadTable(JsonText.LoadObject(line)), line);

    private static JObject Tag(RecordTable table) =>
        new(table.Select(static pair => new JProperty(pair.Key, new JObject(Tag(pair.Value)))));

    private static JProperty Tag(object? value) => value switch
    {
        null => new("none", JValue.CreateNull()),
        int => new("int", value),
        long => new("long", value),
        double => new("double", value),
        bool => new("bool", value),
        RecordTable table => new("table", Tag(table)),
        IEnumerable<RecordTable> tables => new("tables", new JArray(tables.Select(Tag))),
        _ => new("text", QueryWriter.ToText(value)),
    };

    private static RecordTable ReadTable(JToken node)
    {
        var table = new RecordTable();
        foreach (var member in ((JObject)node).Properties()) table[member.Name] = ReadValue(((JObject)member.Value).Properties().Single());
        return table;
    }

    private static object? ReadValue(JProperty tagged) => tagged.Name switch
    {
        "none" => null,
        "int" => (int)tagged.Value,
        "long" => (long)tagged.Value,
        "double" => (double)tagged.Value,
        "bool" => (bool)tagged.Value,
        "table" => ReadTable(tagged.Value),
        "tables" => ((JArray)tagged.Value).Select(ReadTable).ToList(),
        "text" => (string?)tagged.Value,
        _ => throw new InvalidDataException("A value is of an unknown kind"),
    };
}
