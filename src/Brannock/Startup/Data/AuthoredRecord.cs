using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Tivra;

namespace Brannock.Startup;

/// <summary>A definition and the text that it was read from. Without data, it could not be read.</summary>
internal sealed record AuthoredRecord(string File, JObject Source, IStaticData? Data)
{
    public string Id => Source["_id"]?.ToString() ?? "";

    /// <summary>The line of its name.</summary>
    public int Line => LineOf(Source.Property("_id") ?? (JToken)Source);

    /// <summary>All fields, however deep.</summary>
    public IEnumerable<JProperty> Fields => Source.Descendants().OfType<JProperty>();

    public static int LineOf(JToken token) => ((IJsonLineInfo)token).LineNumber;
}

/// <param name="At">What is wrong; null for the whole definition.</param>
internal readonly record struct DataFault(AuthoredRecord Record, string Text, JToken? At = null)
{
    public int Line => At is null ? Record.Line : AuthoredRecord.LineOf(At);
}
