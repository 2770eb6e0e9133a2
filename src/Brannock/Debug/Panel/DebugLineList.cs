using Brannock.App;

namespace Brannock.Debug;

/// <summary>A scrolling list of wrapped lines, for the console, the journal and the system information.</summary>
public sealed class DebugLineList : Component
{
    private const int MOST_LINES = 150;

    private ScrollView m_scrollView = null!;

    [Inject] private IResources m_resources = null!;

    private readonly List<Label> m_labels = [];

    public void Show(IEnumerable<DebugLine> lines)
    {
        var count = 0;
        foreach (var line in lines.Take(MOST_LINES))
        {
            if (count == m_labels.Count) m_labels.Add(m_scrollView.Content.AddChild(m_resources.CreateLayout("debug/Line")).Need<Label>());
            var label = m_labels[count++];
            (label.Text, label.Color) = (line.Shorten(DebugLine.LIST_LENGTH), line.Color);
        }
        for (var i = 0; i < m_labels.Count; i++) m_labels[i].Node.SetActive(i < count);
    }

    public void ScrollToTop() => m_scrollView.VerticalPosition = 1;
}

public readonly record struct DebugLine(string Text, ConsoleEntryType Type = ConsoleEntryType.Log)
{
    public const int STATUS_LENGTH = 130, LIST_LENGTH = 500;

    public Color Color => Type switch
    {
        ConsoleEntryType.Log => new(0xF1, 0xEC, 0xF5),
        ConsoleEntryType.Warning => new(0xFF, 0xD8, 0x6B),
        _ => new(0xFF, 0x94, 0x8A),
    };

    public static DebugLine Of(ConsoleEntry entry) => new(entry.Count > 1 ? $"(x{entry.Count}) {entry.Message}" : entry.Message, entry.Type);

    /// <summary>Gives a line of JSON the blanks at which it can wrap.</summary>
    public static DebugLine OfJournal(string json) =>
        new(json.Replace(",\"", ",  ", StringComparison.Ordinal).Replace("\"", "", StringComparison.Ordinal));

    public string Shorten(int length) => Text.Truncate(length)!.ReplaceLineEndings(" ");
}
