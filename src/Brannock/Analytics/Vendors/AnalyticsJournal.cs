using System.Globalization;
using Newtonsoft.Json;

namespace Brannock.Analytics;

/// <summary>What the analytics services were handed, a line of JSON each. It stays in the data folder.</summary>
public sealed class AnalyticsJournal(string folder, TimeProvider clock) : IDisposable
{
    public const int RECENT_LINES = 500;

    private static readonly JsonSerializer s_serializer = JsonSerializer.Create(new() { NullValueHandling = NullValueHandling.Ignore });

    private readonly JournalFiles m_files = new(folder);
    private readonly Queue<string> m_recent = new();

    public event Action<string>? LineAdded;

    /// <summary>The last lines of this run, oldest first.</summary>
    public IReadOnlyCollection<string> Recent => m_recent;
    public string FilePath => m_files.CurrentPath;

    public void AddEvent(string service, string name, IEnumerable<Parameter> parameters) => Add(service, "event", name, parameters);

    /// <summary>Notes something that is no event, such as a service's start or a user property.</summary>
    public void AddCall(string service, string name, params Parameter[] parameters) => Add(service, "call", name, parameters);

    /// <summary>Writes what still waits, on the caller's thread.</summary>
    public void Flush() => m_files.Flush();

    public void Dispose() => m_files.Close();

    private void Add(string service, string kind, string name, IEnumerable<Parameter> parameters)
    {
        using var text = new StringWriter(CultureInfo.InvariantCulture);
        using var json = new JsonTextWriter(text);
        json.WriteStartObject();
        Write(json, new("time", AnalyticsContext.Format(clock.GetUtcNow().UtcDateTime)));
        Write(json, new("service", service));
        Write(json, new(kind, name));
        json.WritePropertyName("parameters");
        json.WriteStartObject();
        foreach (var parameter in parameters) Write(json, parameter);
        json.WriteEndObject();
        json.WriteEndObject();

        var line = text.ToString();
        m_files.Append(line);
        m_recent.Enqueue(line);
        if (m_recent.Count > RECENT_LINES) m_recent.Dequeue();
        LineAdded?.Invoke(line);
    }

    /// <summary>Writes a value of an unknown kind as its text, and a receipt not at all.</summary>
    private static void Write(JsonWriter json, Parameter parameter)
    {
        json.WritePropertyName(parameter.Name);
        if (parameter.Name is AnalyticsExtensions.RECEIPT or AnalyticsExtensions.RECEIPT_SIGNATURE) json.WriteValue("(withheld)");
        else if (parameter.Value is null or string or bool or int or long or float or double) json.WriteValue(parameter.Value);
        else if (parameter.Value is DeltaDNAProduct product) s_serializer.Serialize(json, product);
        else json.WriteValue(parameter.Value.ToString());
    }
}
