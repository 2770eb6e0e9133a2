/*
 * Turns log entries, journal records and plain texts into coloured lines for the panel. Text keeps
 * its full length, and whoever shows a line calls Shorten with a limit of its own.
 */
using Brannock.App;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Brannock.Debug;

/// <summary>A text of the panel with its colour.</summary>
public readonly record struct DebugLine(string Text, Color Color)
{
    private const string PARAMETERS = "parameters";

    private static readonly Color s_plain = new(0xF1, 0xEC, 0xF5), s_dim = new(0xA8, 0x9C, 0xB5);
    private static readonly Color s_warning = new(0xFF, 0xD8, 0x6B), s_error = new(0xFF, 0x94, 0x8A);

    public static DebugLine Plain(string text) => new(text, s_plain);

    public static DebugLine Of(ConsoleEntry entry) => new(
        entry.Count > 1 ? $"(x{entry.Count}) {entry.Message}" : entry.Message,
        entry.IsError ? s_error : entry.Type == ConsoleEntryType.Warning ? s_warning : s_plain);

    /// <summary>A heading with the time, the service and the name, and below it the parameters.</summary>
    public static IEnumerable<DebugLine> OfJournal(string json)
    {
        // As this is an iterator, the text is parsed when the lines are enumerated, and malformed
        // JSON throws there and not at the call.
        var entry = JObject.Parse(json);
        yield return Plain(string.Join("   ", entry.Properties().Where(static p => p.Name != PARAMETERS).Select(static p => p.Value)));
        if (entry[PARAMETERS] is not JObject { Count: > 0 } parameters) yield break;
        // The parameters {"name":"a","level":3} become "name=a,  level=3". Nested values stay on
        // one line, and only outer quotes are trimmed.
        var pairs = parameters.Properties().Select(static p => $"{p.Name}={p.Value.ToString(Formatting.None).Trim('"')}");
        yield return new(string.Join(",  ", pairs), s_dim);
    }

    public string Shorten(int length) => Text.Truncate(length)!.ReplaceLineEndings(" ");
}
