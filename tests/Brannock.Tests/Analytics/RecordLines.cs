/*
 * Turns each event logged by a client into one text line by walking its nested tables pair by
 * pair, so tests can compare records as plain strings.
 */
using Brannock.Tests.App;
using Quillmark.Services.Wexmoor;

namespace Brannock.Tests.Analytics;

/// <summary>Keeps each record of the events service as a line, without the user's table and without empty texts.</summary>
internal sealed class RecordLines(Wexmoor client) : Logger(client)
{
    public List<string> Lines { get; } = [];

    public static RecordLines AddTo(GameHouse house)
    {
        var logger = new RecordLines(house.Get<Wexmoor>());
        house.Get<Wexmoor>().AddLogger(() => logger);
        return logger;
    }

    public override void LogEvent(WexmoorEvent wexmoorEvent) => Lines.Add(string.Join(' ', Words(wexmoorEvent.GetEventData())));

    /// <summary>
    /// The first matching arm wins. Nested entries are flattened behind their key: an event "a"
    /// followed by a list holding x=1 gives "a list x=1".
    /// </summary>
    private static IEnumerable<string> Words(RecordTable table) => table.SelectMany(static pair => pair switch
    {
        { Key: "user" } or { Value: "" or "currency" } => [],
        { Key: "event" or "currencyName" } => [$"{pair.Value}"],
        { Value: List<RecordTable> entries } => entries.SelectMany(Words).Prepend(pair.Key),
        _ => [$"{pair.Key}={pair.Value}"],
    });
}
