/*
 * Builds the page of options once, in Awake, and keeps its rows up to date. The panel's view calls
 * Refresh at intervals, and a change that DebugOptions announces refreshes the row of that name at
 * once. The rows share one picker.
 */
namespace Brannock.Debug;

/// <summary>The page of the options: a group for each category, a row for each option.</summary>
public sealed class DebugOptionList : Component
{
    private ScrollView m_categories = null!;
    private DebugChoicePicker m_picker = null!;

    [Inject] private DebugOptions m_options = null!;
    [Inject] private IResources m_resources = null!;

    private readonly List<DebugOptionRow> m_rows = [];

    public void Refresh()
    {
        // Rows that are not running are skipped, as they refresh themselves when they are enabled.
        foreach (var row in m_rows)
            if (row.IsRunning) row.Refresh();
    }

    /// <summary>False when it was not open.</summary>
    public bool ClosePicker()
    {
        var wasOpen = m_picker.IsRunning;
        m_picker.Node.SetActive(false);
        return wasOpen;
    }

    protected override void Awake()
    {
        foreach (var category in DebugOption.ListAll(m_options).GroupBy(static option => option.Category))
        {
            var group = m_resources.CreateLayout("debug/Category");
            // Only letters are kept, so "Stage & Goals" names its node "StageGoals".
            group.Name = string.Concat(category.Key.Where(char.IsLetter));
            // CategoryCollapse reads this name and shows or hides the rows in its Awake, so the
            // name and the rows are put in place before the group joins the list.
            group.Need<CategoryCollapse>().CategoryName = category.Key;
            foreach (var option in category) group.AddChild(CreateRow(option));
            m_categories.Content.AddChild(group);
        }
        m_options.PropertyChanged += (_, name) => m_rows.Find(row => row.IsRunning && row.Node.Name == name)?.Refresh();
    }

    protected override void OnDisable() => ClosePicker();

    private Node CreateRow(DebugOption option)
    {
        var row = m_resources.CreateLayout($"debug/{option.Kind}Row").Need<DebugOptionRow>();
        // The row's OnEnable reads the option, so the row is bound before it is handed to its
        // group.
        row.Bind(option, m_picker);
        m_rows.Add(row);
        return row.Node;
    }
}
