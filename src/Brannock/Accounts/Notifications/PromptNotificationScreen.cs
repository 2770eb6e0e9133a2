/*
 * Fills a prompt from its controller record, looking up the texts by key and the background by
 * name. OnInit wires the buttons once, while OnBeforeShow sets the contents for each showing and
 * again on a refresh.
 */
using Brannock.Content;
using Brannock.Ui;

namespace Brannock.Accounts;

/// <summary>Without a cancel callback there is no cancel button. The texts are keys.</summary>
public sealed record PromptNotificationScreenController(
    Action? OnConfirmCallback, Action? OnCancelCallback, string BackgroundName, string DescriptionKey,
    string ConfirmText, string CancelText)
    : IScreenController;

/// <summary>Asks whether notifications are welcome. Its buttons leave the hiding to their callbacks.</summary>
public sealed class PromptNotificationScreen : UIScreen<PromptNotificationScreenController>
{
    private Picture m_backgroundImage = null!;
    private Label m_descriptionText = null!;
    private Label m_confirmButtonText = null!;
    private Label m_cancelButtonText = null!;
    private Button m_confirmButton = null!;
    private Button m_cancelButton = null!;

    [Inject] private AssetService m_assetService = null!;
    [Inject] private I18NBrannock m_i18N = null!;

    protected override void OnInit()
    {
        // The listeners read Controller at the click, so a later Show with another record needs no
        // new wiring.
        m_confirmButton.AddListener(() => Controller.OnConfirmCallback?.Invoke());
        m_cancelButton.AddListener(() => Controller.OnCancelCallback?.Invoke());
    }

    protected override void OnBeforeShow()
    {
        Sprite? background = m_assetService.GetScreenBackground("Prompt", Controller.BackgroundName);
        // Without a sprite of that name the picture keeps the one it already has.
        m_backgroundImage.Sprite = background ?? m_backgroundImage.Sprite;
        m_descriptionText.Text = m_i18N.Get(Controller.DescriptionKey);
        m_confirmButtonText.Text = m_i18N.Get(Controller.ConfirmText);
        m_cancelButtonText.Text = m_i18N.Get(Controller.CancelText);
        m_cancelButton.Node.SetActive(Controller.OnCancelCallback is not null);
    }

    protected override void OnRefresh() => OnBeforeShow();

    protected override void OnBack()
    {
        // Going back counts as a refusal, so a prompt without a cancel callback stays open. Unlike
        // the cancel button, this path hides the screen itself once the callback has run.
        if (Controller.OnCancelCallback is not { } cancel) return;
        cancel();
        Hide();
    }
}
