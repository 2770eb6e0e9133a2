/*
 * Opens the settings screen on a click; the screen is looked up at that moment.
 */
namespace Brannock.Ui;

/// <summary>The gear of the HUD.</summary>
public sealed class OpenSettingsButton : Component
{
    [Inject] private ScreenManager m_screenManager = null!;

    private Button m_button = null!;

    protected override void Awake() => m_button.AddListener(() => m_screenManager.GetScreen<SettingsScreen>().Show());
}
