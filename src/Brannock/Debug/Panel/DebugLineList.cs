/*
 * Shows up to 200 lines in labels that are made on demand and reused by later calls.
 */
namespace Brannock.Debug;

/// <summary>A scrolling list of wrapped lines, for the console, the journal and the system information.</summary>
public sealed class DebugLineList : Component
{
    private const int MOST_LINES = 200, LONGEST_LINE = 500;

    private ScrollView m_scrollView = null!;

    [Inject] private IResources m_resources = null!;

    private readonly List<Label> m_labels = [];

    public void Show(IEnumerable<DebugLine> lines)
    {
        var count = 0;
        // Take stops the enumeration at the limit, so a lazy source does no work for lines that
        // would not be shown.
        foreach (var line in lines.Take(MOST_LINES))
        {
            if (count == m_labels.Count) m_labels.Add(m_scrollView.Content.AddChild(m_resources.CreateLayout("debug/Line")).Need<Label>());
            var label = m_labels[count++];
            (label.Text, label.Color) = (line.Shorten(LONGEST_LINE), line.Color);
        }
        // After 50 lines and then 20, labels 20 to 49 still hold old text and have to be hidden.
        for (var i = 0; i < m_labels.Count; i++) m_labels[i].Node.SetActive(i < count);
    }

    public void ScrollToTop() => m_scrollView.VerticalPosition = 1;
}
