using Newtonsoft.Json;

namespace Tivra.Tools;

/// <summary>The records of one story file, each kind under the name of its interface.</summary>
public sealed class StoryFile(string path)
{
    private Dictionary<string, IPlotPointData[]> _records = [];

    /// <summary>From the project folder, with "/" between the folders.</summary>
    public string path { get; } = path;

    /// <summary>Throws when the text is no story.</summary>
    public static StoryFile Parse(string path, string text)
    {
        // Registering is what checks the kinds of the records
        new PlotPointDataProvider(new DummyEventManager()).LoadDocument(text);
        var records = PlotPointDocument.Parse(text);
        return records.Count > 0 ? new(path) { _records = records } : throw new DataException("It holds no story records");
    }

    public T[] All<T>() where T : IPlotPointData => [.. _records.GetValueOrDefault(typeof(T).Name, []).Cast<T>()];

    public bool Has<T>(string id) where T : IPlotPointData => All<T>().Any(record => record.id == id);

    /// <summary>Adds the record, or puts it in the place of the one with its id.</summary>
    public void Put<T>(T record) where T : IPlotPointData =>
        Set(Has<T>(record.id) ? All<T>().Select(old => old.id == record.id ? record : old) : All<T>().Append(record));

    public void Remove<T>(string id) where T : IPlotPointData => Set(All<T>().Where(record => record.id != id));

    /// <summary>Indented, since texts and pictures are changed by hand.</summary>
    public string ToText()
    {
        using var text = new StringWriter(CultureInfo.InvariantCulture) { NewLine = "\n" };
        using var reader = new JsonTextReader(new StringReader(StoredJson.Write(_records))) { DateParseHandling = DateParseHandling.None };
        using var writer = new JsonTextWriter(text) { Formatting = Formatting.Indented };
        writer.WriteToken(reader);
        return $"{text}\n";
    }

    private void Set<T>(IEnumerable<T> records) where T : IPlotPointData
    {
        IPlotPointData[] kept = [.. records.Cast<IPlotPointData>()];
        if (kept.Length > 0) _records[typeof(T).Name] = kept;
        else _records.Remove(typeof(T).Name);
    }
}
