namespace Brannock.Ui;

public enum MenuButtonTypes { ADS, STORE, HOME, CHARACTERS, GENERATORS, TECH_TREE }

/// <summary>What makes a tab one of the bottom menu: what it opens, and the setting that may move it.</summary>
public sealed class MenuButtonData : Component
{
    private UISelectableButton m_button = null!;

    public MenuButtonTypes ButtonType { get; set; }
    /// <summary>Without one the tab keeps its place.</summary>
    public string OrderKey { get; set; } = "";
    public UISelectableButton Button => m_button;
    public int IndexPosition => Node.SiblingIndex;

    public void SetIndexPosition(int index)
    {
        var total = Node.Parent!.Children.Count;
        if (index >= 0 && index < total) Node.SiblingIndex = index;
        else Log.Warning("Tried to change index value to a negative number or a number greater than total buttons. "
            + $"Index {index} | Total buttons {total}");
    }
}
