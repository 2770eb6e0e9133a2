namespace Brannock.Ui;

/// <summary>Tabs of which one is selected. Tapping it again leads back to the default one.</summary>
public class UISelectableGroup : Component
{
    private UISelectableButton m_defaultSelection = null!;
    private List<UISelectableButton> m_found = [];
    private UISelectableButton? m_current;

    public void SetSelected(UISelectableButton? button)
    {
        if (button is null)
        {
            Log.Error("Trying select a selectable button null!");
            return;
        }
        if (!button.IsInteractable) return;
        if (button == m_current)
        {
            if (button != m_defaultSelection) SetSelected(m_defaultSelection);
            return;
        }
        var old = m_current;
        m_current = button;
        old?.Deselect();
        button.Select();
    }

    public void SetDeselected(UISelectableButton? button)
    {
        if (button is null) Log.Error("Trying deselect a selectable button null!");
        else if (button == m_current) SetSelected(m_defaultSelection);
    }

    protected override void Awake() => m_found = Node.GetAllInChildren<UISelectableButton>(withInactive: true);

    protected override void Start()
    {
        foreach (var button in m_found) button.Deselect();
        SetSelected(m_defaultSelection);
    }
}
