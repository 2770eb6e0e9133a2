/*
 * Holds the screen that explains Sunbeams and the component that opens it. Both buttons of the
 * component lead to ShowInfo, and the screen's continue button only hides it.
 */
using Brannock.Ui;

namespace Brannock.Progression;

/// <summary>Explains what Sunbeams are good for.</summary>
public sealed class AscencionCurrencyInfoScreen : UIScreen<IScreenController>
{
    [Inject] private AudioManager m_audioManager = null!;

    private Button m_continueButton = null!;

    public Button ContinueButton => m_continueButton;
    /// <summary>The sound of going on.</summary>
    public string Event { get; set; } = "";

    protected override void OnInit() => m_continueButton.AddListener(Hide);

    /// <summary>
    /// Tied to hiding and not to the button, so Event must be set before the screen goes.
    /// </summary>
    protected override void OnBeforeHide() => m_audioManager.PostEvent(Event);
}

/// <summary>A counter of Sunbeams and its small button both explain them.</summary>
public sealed class UIAscencionInfoButton : Component
{
    [Inject] private ScreenManager m_screenManager = null!;

    private Button m_button = null!;
    private Button m_containerButton = null!;
    private AscencionCurrencyInfoScreen? m_ascencionCurrencyInfoScreen;

    protected override void Start()
    {
        m_button.AddListener(ShowInfo);
        m_containerButton.AddListener(ShowInfo);
    }

    /// <summary>
    /// The screen is fetched on the first tap and kept for later ones.
    /// </summary>
    private void ShowInfo() => (m_ascencionCurrencyInfoScreen ??= m_screenManager.GetScreen<AscencionCurrencyInfoScreen>()).Show();
}
