namespace Tivra.Tools.Common;

/// <summary>Lists what one card or boost changes, at its present level.</summary>
public class CanvasModifierView : CanvasView
{
    private Label m_titleText = null!;

    /// <summary>The one that is shown, or was shown last.</summary>
    public IModifier? modifier { get; private set; }

    public virtual void Initialize(IModifier shown, IDependencyContainer dependencyContainer)
    {
        Connect(dependencyContainer);
        Node.SetActive(true);
        modifier = shown;
        m_titleText.Text = $"Modifier Details: {shown.modifierDataCollection.id}";
        UpdateModifier();
        Listen<ModifierIndexChangedEvent>(_ => UpdateModifier(), shown);
    }

    public override void Cleanup()
    {
        Node.SetActive(false);
        base.Cleanup();
    }

    /// <summary>Closes the panel if it shows that modifier, and else shows it.</summary>
    public void Toggle(IModifier asked, IDependencyContainer dependencyContainer)
    {
        if (Node.ActiveSelf && modifier == asked) Cleanup();
        else Initialize(asked, dependencyContainer);
    }

    protected virtual void UpdateModifier() => Populate(
        modifier!.modifierDataCollection.modifierDatas,
        (CanvasModifierDataView line, IModifierData data) => line.Initialize(data, modifier.modifierDataIndex));
}

/// <summary>One line of a <see cref="CanvasModifierView"/>.</summary>
public class CanvasModifierDataView : CanvasView
{
    private Label m_modifierText = null!;

    public virtual void Initialize(IModifierData modifierData, int modifierDataIndex)
    {
        var target = modifierData.affectAll ? "all" : modifierData.modifiableId;
        var amount = Amounts.Plain(modifierData.GetAmount(modifierDataIndex));
        m_modifierText.Text = $"Modifies: {target} | Category: {modifierData.modifierCategoryId} | Amount: {amount}";
    }
}
