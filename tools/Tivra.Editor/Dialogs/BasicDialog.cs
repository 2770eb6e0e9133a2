namespace Tivra.Tools.PlotPoint;

/// <summary>A dialog that is open in its context. It closes by another context, which its cancel button asks for too.</summary>
public abstract class BasicDialog : DialogContextReceiver
{
    protected PlotPointEditor m_editor = null!;
    protected Button m_confirmButton = null!;

    protected override void Awake() => m_confirmButton.AddListener(HandleConfirmClick);

    protected override void Toggle(bool active)
    {
        base.Toggle(active);
        if (active) HandleOpened();
    }

    /// <summary>Fills the lists.</summary>
    protected abstract void HandleOpened();

    protected abstract void HandleConfirmClick();

    protected virtual void CloseDialog() => Node.Need<ContextProvider>().ProvideContext();
}

/// <summary>A dialog with one list to choose from. While the list is empty, confirming does nothing.</summary>
public abstract class ChoiceDialog<T> : BasicDialog where T : class
{
    protected DropDown m_dropdown = null!;
    protected T[] _choices = [];

    protected override void HandleOpened()
    {
        _choices = [.. FindChoices().OfType<T>()];
        m_dropdown.Offer(_choices.Select(NameOf));
    }

    protected override void HandleConfirmClick()
    {
        if (_choices.ElementAtOrDefault(m_dropdown.Value) is not { } chosen) return;
        Confirm(chosen);
        CloseDialog();
    }

    protected abstract T?[] FindChoices();
    protected abstract string NameOf(T choice);
    protected abstract void Confirm(T chosen);
}
