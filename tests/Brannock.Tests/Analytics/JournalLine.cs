/*
 * Turns a line of the analytics journal back into a service, a name and parameters, so that tests
 * can compare short texts or single values.
 */
using Brannock.Analytics;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Brannock.Tests.Analytics;

internal sealed record JournalLine(string Service, string Name, JObject Parameters)
{
    private static readonly string[] s_common =
        ["userIdentifier", "playerID", "contentABGroup", "clientVersion", "platform", "eventTime", "userLevel", "contentID", "sdkVersion"];

    /// <summary>
    /// Text comes back without quotes and other values as JSON, so a null reads null; a missing
    /// name gives an empty text.
    /// </summary>
    public string this[string name] =>
        Parameters[name] is JValue { Value: string text } ? text : Parameters[name]?.ToString(Formatting.None) ?? "";

    /// <summary>The name and the values, without those that nearly every event has.</summary>
    public string Brief => string.Join(' ', [Name, .. Names.Except(s_common).Select(name => $"{name}={this[name]}")]);
    public IEnumerable<string> Names => Parameters.Properties().Select(static p => p.Name);

    public static JournalLine Parse(string line)
    {
        // Texts that look like ISO dates stay as they were written instead of becoming dates.
        var json = JsonConvert.DeserializeObject<JObject>(line, new JsonSerializerSettings { DateParseHandling = DateParseHandling.None })!;
        return new((string)json["service"]!, (string)(json["event"] ?? json["call"])!, (JObject)json["parameters"]!);
    }

    /// <summary>What one service was handed, as the file on the disk has it.</summary>
    public static JournalLine[] Read(AnalyticsJournal journal, string service = "DeltaDNA")
    {
        // Lines still held in memory must reach the file before it is read.
        journal.Flush();
        return [.. File.ReadLines(journal.FilePath).Select(Parse).Where(line => line.Service == service)];
    }
}
