/*
 * Shows the title card of the current stage and tells the story when it is over. OnBeforeShow
 * fills the labels and fades the card in, and only then can the player continue. Continue fades it
 * out and hides it. Both Continue and OnBeforeHide go through End, where m_isOpen lets
 * CorvaneStageOpeningEndEvent out once for each showing.
 */
using Brannock.App;
using Brannock.Content;
using Brannock.Ui;
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Progression;

/// <param name="plotPointSequenceData">The scene that goes on when the screen closes.</param>
public sealed class SeasonOpeningScreenController(IPlotPointSequenceData? plotPointSequenceData) : IScreenController
{
    public IPlotPointSequenceData? PlotPointSequenceData => plotPointSequenceData;
}

/// <summary>The title card of a new chapter.</summary>
public sealed class SeasonOpeningScreen : UIScreen<SeasonOpeningScreenController>
{
    private const string MAIN_GAME_SEASON_OP_KEY = "screen.season_opening.title_main_game";
    private const string EVENT_SEASON_OP_KEY = "screen.season_opening.title_event";
    private const float FADE = 0.3f;

    [Inject] private ContentIdentity m_identity = null!;
    [Inject] private I18NBrannock m_i18N = null!;
    [Inject] private IContent m_content = null!;
    [Inject] private IEventManager m_eventManager = null!;
    [Inject] private AssetService m_assetService = null!;

    private Backdrop m_background = null!;
    private Label m_title = null!;
    private Label m_titleBackgroundText = null!;
    private Label m_titleNumber = null!;
    private Label m_titleNumberBackgroundText = null!;
    private Label m_description = null!;
    private Button m_continueButton = null!;
    private CanvasGroup m_canvasGroup = null!;
    private string m_currentStageId = "";
    /// <summary>
    /// True from OnBeforeShow until the end event has been raised for this showing.
    /// </summary>
    private bool m_isOpen;

    public Button ContinueButton => m_continueButton;

    protected override void OnInit() => m_continueButton.AddListener(Continue);

    protected override void OnBeforeShow()
    {
        m_isOpen = true;
        m_currentStageId = m_content.currentStageId ?? "";
        var isEvent = m_identity.IsEvent;
        // An event has no chapter number: its text goes where the number would stand, and the
        // title stays empty.
        m_title.Text = m_titleBackgroundText.Text = isEvent ? "" : m_i18N.Get(MAIN_GAME_SEASON_OP_KEY);
        m_titleNumber.Text = m_titleNumberBackgroundText.Text = isEvent ? m_i18N.Get(EVENT_SEASON_OP_KEY) : NumberOf(m_currentStageId);
        m_description.Text = m_i18N.Get($"stage.{m_currentStageId}.description");
        m_background.Sprite = m_assetService.GetInGameLoadingBackground(m_currentStageId);
        m_canvasGroup.Alpha = 0;
        // The button stays off and hidden until the fade is done, which also blocks the back key,
        // as OnBack looks at the same flag.
        Allow(false);
        Tween.Fade(m_canvasGroup, 1, FADE).OnComplete(() => Allow(true)).For(this);
    }

    protected override void OnBack()
    {
        // Ignored during the fade-in and again once Continue has been chosen.
        if (m_continueButton.Interactable) Continue();
    }

    /// <summary>The story waits for the end, whoever closes the screen.</summary>
    protected override void OnBeforeHide() => End();

    /// <summary>
    /// Takes the seventh to ninth characters, so "stage_007" gives "007". An id with fewer than
    /// nine characters gives an empty text instead of an exception.
    /// </summary>
    private static string NumberOf(string stageId) => stageId.Length >= 9 ? stageId.Substring(6, 3) : "";

    private void Allow(bool isOpen)
    {
        m_continueButton.Interactable = isOpen;
        m_continueButton.Node.SetActive(isOpen);
    }

    private void Continue()
    {
        // Keeps a second press or the back key from starting another fade-out.
        m_continueButton.Interactable = false;
        Tween.Fade(m_canvasGroup, 0, FADE).OnComplete(Hide).For(this);
        // The story goes on while the card is still fading. When Hide comes later, its call of End
        // finds the showing already closed.
        End();
    }

    private void End()
    {
        if (!m_isOpen) return;
        // Cleared before the event, so a listener that hides the screen at once does not raise it
        // a second time.
        m_isOpen = false;
        m_eventManager.Raise<CorvaneStageOpeningEndEvent>();
    }
}
