/*
 * Offers two toggles that stand on for audible and off for muted, set from the AudioManager before
 * each show and written back to it on a click.
 */
using Brannock.Content;

namespace Brannock.Ui;

/// <summary>The switches of music and sounds.</summary>
public sealed class SettingsScreen : UIScreen<IScreenController>
{
    private const string TITLE_KEY = "screen.settings.title";

    [Inject] private AudioManager m_audioManager = null!;
    [Inject] private I18NBrannock m_i18N = null!;

    private Label m_titleText = null!;
    private ToggleButton m_musicButton = null!;
    private ToggleButton m_effectsButton = null!;

    protected override void OnInit()
    {
        m_titleText.Text = m_i18N.Get(TITLE_KEY);
        m_musicButton.AddOnClickListener(() =>
        {
            // Must come before the flip, because it reads the old state: a toggle that was on
            // gives mute true, and only then turns off.
            m_audioManager.MusicMute = m_musicButton.Toggled;
            m_musicButton.Toggle();
        });
        m_effectsButton.AddOnClickListener(() =>
        {
            m_audioManager.SFXMute = m_effectsButton.Toggled;
            m_effectsButton.Toggle();
        });
    }

    protected override void OnBeforeShow()
    {
        m_musicButton.SetState(!m_audioManager.MusicMute);
        m_effectsButton.SetState(!m_audioManager.SFXMute);
    }
}
