using Brannock.Analytics;
using Brannock.Tests.App;

namespace Brannock.Tests.Analytics;

/// <summary>What DeltaDNA and the events service are handed from now on, without screens, stories, goals and loading.</summary>
internal sealed class Reports
{
    private static readonly string[] s_background =
    [
        "ui uiName=open_window", "ui uiName=close_window", "ui name=", "dialog", "goal", "quest", "loadingEvent", "mainInit",
        "action actionName=Load", "unlock",
    ];

    private readonly List<string> _lines;

    public Reports(GameHouse house)
    {
        _lines = RecordLines.AddTo(house).Lines;
        house.Get<AnalyticsJournal>().LineAdded += json =>
        {
            if (JournalLine.Parse(json) is { Service: "DeltaDNA" } line) _lines.Add(line.Brief);
        };
    }

    /// <summary>The lines since the last call.</summary>
    public string[] Take()
    {
        string[] lines = [.. _lines.Where(static line => !IsBackground(line))];
        _lines.Clear();
        return lines;
    }

    /// <summary>Exactly these lines have come since the last call, in this order. Each is given by its beginning.</summary>
    public void Expect(params string[] beginnings)
    {
        var lines = Take();
        var isAsExpected = lines.Length == beginnings.Length
            && lines.Zip(beginnings).All(static pair => pair.First.StartsWith(pair.Second, StringComparison.Ordinal));
        Assert.True(isAsExpected, $"Reported:\n{string.Join('\n', lines)}");
    }

    private static bool IsBackground(string line) =>
        line.Contains("LoadingOperation", StringComparison.Ordinal)
        || s_background.Any(start => line.StartsWith(start, StringComparison.Ordinal));
}
