/*
 * Toggles the settings screen on a click and keeps its own picture and badge in step through bus
 * signals. The picture follows the screen's show and hide signals and not the click, so it also
 * changes when the settings close themselves. The badge is worked out anew when a message response
 * arrives and when the letter screen has closed.
 */
using Brannock.Ui;

namespace Brannock.Accounts;

/// <summary>The gear of the HUD: a cross while the settings are open, with a badge while a letter waits.</summary>
public sealed class SettingsScreenButton : Component
{
    private Button m_button = null!;
    private Sprite? m_closeSprite = null;
    private Node m_notificationImage = null!;
    private string m_menuButtonSound = "";
    [Inject] private AudioManager m_audioManager = null!;

    [Inject] private ScreenManager m_screenManager = null!;
    [Inject] private Lazy<IMessageGiftManager> m_messageGiftManager = null!;
    [Inject] private SignalBus m_signalBus = null!;

    private Sprite? m_regularSprite;

    private Picture Image => Node.Need<Picture>();

    public void PlayToggleSound() => m_audioManager.PostEvent(m_menuButtonSound);

    protected override void Awake()
    {
        // Taken before a signal can swap in the cross, as it is the only way back to the gear.
        m_regularSprite = Image.Sprite;
        m_button.AddListener(ChangeState);
        m_button.AddListener(PlayToggleSound);
        UntilDestroyed(m_signalBus.Listen<OnMessageReceivedResponseSignal>(_ => TryPutMessageNotification()));
        UntilDestroyed(m_signalBus.Listen<OnScreenBeforeShowSignal>(signal => OnScreen(signal.Screen, isOpen: true)));
        UntilDestroyed(m_signalBus.Listen<OnScreenAfterHideSignal>(signal => OnScreen(signal.Screen, isOpen: false)));
    }

    private void ChangeState()
    {
        // A click clears the badge even if a letter still waits; the next of those two signals can
        // bring it back.
        m_notificationImage.SetActive(false);
        var screen = m_screenManager.GetScreen<SettingsScreen>();
        if (screen.IsShown) screen.Hide();
        else screen.Show();
    }

    private void OnScreen(IUIScreen screen, bool isOpen)
    {
        if (screen is SettingsScreen) Image.Sprite = isOpen ? m_closeSprite : m_regularSprite;
        if (screen is not MessageGiftScreen) return;
        if (isOpen) m_notificationImage.SetActive(false);
        else TryPutMessageNotification();
    }

    private void TryPutMessageNotification() => m_notificationImage.SetActive(m_messageGiftManager.Value.HasMessageToCollect);
}
