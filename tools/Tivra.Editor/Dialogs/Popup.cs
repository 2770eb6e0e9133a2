/*
 * Shows a title and a text over buttons whose listeners are set anew at each opening. Subclasses
 * call Open first and then AnswerWith for their buttons; an answer runs before the popup closes.
 * While enabled, it is registered to receive the back key.
 */
namespace Tivra.Tools.PlotPoint;

/// <summary>Lies over the dialogs, whatever the context. Escape closes it.</summary>
public abstract class Popup : Component, IBackReceiver
{
    protected Label m_titleText = null!, m_bodyText = null!;
    protected Button m_confirmButton = null!, m_cancelButton = null!;

    protected override void OnEnable() => Loop.Use<Focus>().AddBackReceiver(this);
    protected override void OnDisable() => Loop.Use<Focus>().RemoveBackReceiver(this);

    public virtual void CloseDialog() => Node.SetActive(false);

    public bool TakeBack()
    {
        // Goes through the button, so a listener added for cancelling runs as well.
        m_cancelButton.Click();
        return true;
    }

    /// <summary>Takes away the earlier listeners of the cancel button.</summary>
    protected void Open(string title, string text)
    {
        (m_titleText.Text, m_bodyText.Text) = (title, text);
        m_cancelButton.SetListener(CloseDialog);
        Node.SetActive(true);
    }

    protected void AnswerWith(Button button, Action? answer) => button.SetListener(() =>
    {
        answer?.Invoke();
        CloseDialog();
    });
}
