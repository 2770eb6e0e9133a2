namespace Brannock.Story;

/// <summary>The buttons of a replay, in place of the story's own. Whoever replays gives them their listeners.</summary>
public sealed class PPPlaybackPanel : Component
{
    private Button m_previousButton = null!;
    private Button m_nextButton = null!;
    private Button m_continueButton = null!;
    private Button m_exitButton = null!;
    private Label m_footerText = null!;

    public Button PreviousButton => m_previousButton;
    public Button NextButton => m_nextButton;
    public Button ContinueButton => m_continueButton;
    public Button ExitButton => m_exitButton;
    public Label FooterText => m_footerText;

    public void Toggle(bool isShown) => Node.SetActive(isShown);
}
