/*
 * Fills a title, a text and an optional picture from its controller on each show or refresh, and
 * runs the controller's callback as it hides, whether or not the button was the cause.
 */
namespace Brannock.Ui;

/// <summary>A page to read, with or without a picture.</summary>
public sealed class InformationScreen : UIScreen<InformationScreenController>
{
    [Inject] private AudioManager m_audioManager = null!;

    private Label m_titleText = null!;
    private Picture m_descriptionImage = null!;
    private Label m_descriptionText = null!;
    private Button m_continueButton = null!;

    public Button ContinueButton => m_continueButton;
    /// <summary>The sound of going on.</summary>
    public string Event { get; set; } = "";

    protected override void OnInit() => m_continueButton.AddListener(Hide);

    protected override void OnBeforeShow()
    {
        m_titleText.Text = Controller.TitleText;
        m_descriptionText.Text = Controller.DescriptionText;
        m_descriptionImage.Sprite = Controller.DescriptionImageSprite;
        // The same screen is filled anew for the next page, so the node must be switched back on
        // as well as off.
        m_descriptionImage.Node.SetActive(m_descriptionImage.Sprite is not null);
    }

    protected override void OnRefresh() => OnBeforeShow();

    protected override void OnBeforeHide()
    {
        Controller.OnContinueCallback?.Invoke();
        m_audioManager.PostEvent(Event);
    }
}
