namespace Tivra.Tools.PlotPoint;

/// <summary>Asks a question with three answers, or only tells something.</summary>
public class ConfirmationPopup : Popup
{
    private const int MostLines = 8;

    private Button m_denyButton = null!;

    public virtual void Initialize(string title, string text, Action? onConfirm, Action? onDeny, Action? onCancel = null)
    {
        Open(title, text);
        AnswerWith(m_confirmButton, onConfirm);
        AnswerWith(m_denyButton, onDeny);
        if (onCancel is not null) m_cancelButton.AddListener(onCancel);
        OfferRefusals(true);
    }

    /// <summary>With the confirm button alone. Lines for which the window has no room are counted.</summary>
    public void ShowMessage(string title, params string[] lines)
    {
        var rest = lines.Length > MostLines ? $"\n... and {lines.Length - MostLines} more" : "";
        Initialize(title, string.Join('\n', lines.Take(MostLines)) + rest, null, null);
        OfferRefusals(false);
    }

    private void OfferRefusals(bool offered)
    {
        m_denyButton.Node.SetActive(offered);
        m_cancelButton.Node.SetActive(offered);
    }
}
