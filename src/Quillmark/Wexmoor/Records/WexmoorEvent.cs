using System.Globalization;

namespace Quillmark.Services.Wexmoor;

/// <summary>The base of all records of the events service. It writes the keys that they share.</summary>
public abstract class WexmoorEvent(string eventName)
{
    /// <summary>The length to which most texts are cut.</summary>
    protected const int TEXT_SIZE = 64;

    private readonly List<RecordTable> _currencyIn = [], _currencyOut = [];
    private Wexmoor? _client;

    /// <summary>The client that sends this event, and has the user's data, the session and the clock.</summary>
    public Wexmoor client
    {
        get => _client ?? throw new InvalidOperationException($"The event {eventName} was handed to no client");
        set => _client = value;
    }

    /// <summary>Builds the record. Values that depend on the time are taken now.</summary>
    public RecordTable GetEventData()
    {
        var table = new RecordTable { ["event"] = eventName, ["user"] = UserTable() };
        if (_currencyIn.Count > 0) table["currencyIn"] = _currencyIn;
        if (_currencyOut.Count > 0) table["currencyOut"] = _currencyOut;
        AddEventData(table);
        return table;
    }

    public void AddCurrencyIn(
        string? currencyName, int amount, string? source, string? subsource, string? itemType, string? itemName, int itemAmount,
        int balance) =>
        _currencyIn.Add(CurrencyEntry(currencyName, amount, source, subsource, itemType, itemName, itemAmount, balance));

    public void AddCurrencyOut(
        string? currencyName, int amount, string? source, string? subsource, string? itemType, string? itemName, int itemAmount,
        int balance) =>
        _currencyOut.Add(CurrencyEntry(currencyName, amount, source, subsource, itemType, itemName, itemAmount, balance));

    /// <summary>Writes the event's own keys, after the shared ones.</summary>
    protected abstract void AddEventData(RecordTable table);

    /// <summary>Cuts a text to the field's size; an absent one becomes empty.</summary>
    protected static string FormatString(string? input, int fieldSize = TEXT_SIZE) =>
        input is null ? "" : input[..Math.Min(input.Length, fieldSize)];

    protected static string FormatFloat(float value) => value.ToString("G7", CultureInfo.InvariantCulture);

    private RecordTable UserTable()
    {
        var stats = client.userData?.GetUserStats() ?? [];
        foreach (var key in (ReadOnlySpan<string>)["id", "level"])
            if (stats.GetValueOrDefault(key) is null) throw new InvalidOperationException($"User stats are missing required key: {key}");
        var user = new RecordTable();
        foreach (var (key, value) in stats) user[key] = value is float single ? (double)single : value;
        return user;
    }

    private static RecordTable CurrencyEntry(
        string? currencyName, int amount, string? source, string? subsource, string? itemType, string? itemName, int itemAmount,
        int balance) =>
        new()
        {
            ["currencyName"] = currencyName ?? "",
            ["amount"] = amount,
            ["source"] = FormatString(source),
            ["subsource"] = FormatString(subsource),
            ["itemType"] = FormatString(itemType),
            ["itemName"] = FormatString(itemName),
            ["itemAmount"] = itemAmount,
            ["currencyBalance"] = balance,
        };
}
