/*
 * Keeps at most one tab selected among those below its node. Taps arrive in SetSelected, which
 * deselects the old tab and selects the new one. Start first puts all tabs in the normal form and
 * then selects the default.
 */
namespace Brannock.Ui;

/// <summary>Tabs of which one is selected. Tapping it again leads back to the default one.</summary>
public class UISelectableGroup : Component
{
    private UISelectableButton m_defaultSelection = null!;
    private List<UISelectableButton> m_allSelectables = [];
    private UISelectableButton? m_selectedButton;

    public void SetSelected(UISelectableButton? button)
    {
        if (button is null)
        {
            Log.Error("Trying select a selectable button null!");
            return;
        }
        if (!button.IsInteractable) return;
        if (button == m_selectedButton)
        {
            // This calls itself only once, since the default is not the selected tab here. If the
            // default is locked, the present selection stays.
            if (button != m_defaultSelection) SetSelected(m_defaultSelection);
            return;
        }
        var old = m_selectedButton;
        // Stored before the tabs are told, so a listener that calls back into the group finds the
        // new selection.
        m_selectedButton = button;
        old?.Deselect();
        button.Select();
    }

    public void SetDeselected(UISelectableButton? button)
    {
        if (button is null) Log.Error("Trying deselect a selectable button null!");
        else if (button == m_selectedButton) SetSelected(m_defaultSelection);
    }

    protected override void Awake() => m_allSelectables = Node.GetAllInChildren<UISelectableButton>(withInactive: true);

    protected override void Start()
    {
        foreach (var button in m_allSelectables) button.Deselect();
        SetSelected(m_defaultSelection);
    }
}
