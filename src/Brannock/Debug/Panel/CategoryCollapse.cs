using Brannock.App;

namespace Brannock.Debug;

/// <summary>Hides or shows the rows of a category when its header, the first child, is tapped. The device remembers which.</summary>
public sealed class CategoryCollapse : Component
{
    private const string KEY_PREFIX = "debugoptions_category_collapsed_";

    private Button m_header = null!;
    private Label m_categoryText = null!;

    [Inject] private IPreferences m_preferences = null!;

    public string CategoryName { get; set; } = "";

    private bool IsCollapsed => m_preferences.GetBool(KEY_PREFIX + CategoryName, defaultValue: true);

    protected override void Awake()
    {
        m_header.AddListener(SwitchState);
        ShowState();
    }

    private void SwitchState()
    {
        m_preferences.SetBool(KEY_PREFIX + CategoryName, !IsCollapsed);
        m_preferences.Save();
        ShowState();
    }

    private void ShowState()
    {
        m_categoryText.Text = CategoryName + (IsCollapsed ? " +" : " -");
        foreach (var row in Node.Children.Skip(1)) row.SetActive(!IsCollapsed);
    }
}
