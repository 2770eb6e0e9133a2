/*
 * Wires the buttons once in OnInit, and before each showing reads the mute flags and the
 * waiting-letter state again. The switches write straight to the audio manager, whose flags are
 * the only record of the choice here; a switch is on when its flag is not muted. The ways to
 * letters, notifications and the game reset go through Leave, which hides the settings first.
 */
using Brannock.App;
using Brannock.Content;
using Brannock.Store;
using Brannock.Ui;
using Tivra;

namespace Brannock.Accounts;

/// <summary>The sound switches, and the ways to letters, accounts and help.</summary>
public sealed class SettingsScreen : UIScreen<IScreenController>, IMenuScreen
{
    private const string GAME_RESET_BUTTON_ENABLE = "game_reset_screen_enable";
    private const string SELECT_SOUND = "Play_ui_toggle", OVERALL_SOUND = "Play_ui_button_overall";

    private ToggleButton m_musicButton = null!;
    private ToggleButton m_effectsButton = null!;
    private Button m_mailButton = null!;
    private Node m_mailNotificationImage = null!;
    private Button m_notificationButton = null!;
    private Button m_gameResetButton = null!;
    private Button m_restorePurchasesButton = null!;
    private FacebookLoginButton m_facebookLoginButton = null!;
    private Label m_userIdText = null!;
    private Label m_clientVersionText = null!;
    private Label m_contentBucketText = null!;
    private Label m_environmentText = null!;

    [Inject] private AudioManager m_audioManager = null!;
    [Inject] private ScreenManager m_screenManager = null!;
    [Inject] private StockDialogs m_dialogs = null!;
    [Inject] private IMessageGiftManager m_messageGiftManager = null!;
    [Inject] private PurchaseService m_purchaseService = null!;
    [Inject] private IHomeMenu m_menuBottomHUD = null!;
    [Inject] private I18NBrannock m_i18N = null!;
    [Inject] private IContent m_content = null!;
    [Inject] private ISettingsReader m_settingsReader = null!;
    [Inject] private SupportFacts m_facts = null!;

    /// <summary>
    /// False as well when the menu has no home entry, since null is not equal to true.
    /// </summary>
    private bool IsHomeSelected => m_menuBottomHUD.GetMenuButtonsStructByType(MenuButtonTypes.HOME)?.Button.IsSelected == true;

    protected override void OnInit()
    {
        m_musicButton.AddOnClickListener(MuteOrUnmuteMusic);
        m_effectsButton.AddOnClickListener(MuteOrUnmuteEffects);
        m_mailButton.AddListener(() => Leave().GetScreen<MessageGiftScreen>().Show(new()));
        m_notificationButton.AddListener(() => Leave().GetScreen<PushNotificationSettingsScreen>().Show());
        m_restorePurchasesButton.AddListener(OnClickRestorePurchasesButton);
        m_gameResetButton.AddListener(TryShowResetGameScreen);
        // Read only at init, so a later change of the setting does not reach a screen that is
        // already set up.
        m_gameResetButton.Node.SetActive(m_settingsReader.Get(GAME_RESET_BUTTON_ENABLE, false));
        SetInfoData();
    }

    protected override void OnBeforeShow()
    {
        m_musicButton.SetState(!m_audioManager.MusicMute);
        m_effectsButton.SetState(!m_audioManager.SFXMute);
        m_facebookLoginButton.Setup(HideImmediate, HideImmediate);
        TryActivateMessageNotification();
        // Keeps the badge current if letters arrive while the settings are open. The listener has
        // to end with each showing, because OnBeforeShow adds a new one every time.
        WhileShown(SignalBus.Listen<OnMessageReceivedResponseSignal>(_ => TryActivateMessageNotification()));
    }

    private void TryActivateMessageNotification() => m_mailNotificationImage.SetActive(m_messageGiftManager.HasMessageToCollect);

    private void SetInfoData()
    {
        m_userIdText.Text = Line("user_id", m_facts.DeviceId);
        m_clientVersionText.Text = Line("client_version", BuildInfo.Version);
        m_contentBucketText.Text = Line("environment", m_facts.Environment);
        m_environmentText.Text = Line("content_bucket", m_facts.ContentBucket + m_facts.GetABGroup(showDefault: false));

        string Line(string label, string value) => $"{m_i18N.Get($"screen.settings.{label}")}: {value}";
    }

    private void MuteOrUnmuteMusic()
    {
        m_audioManager.PostEvent(SELECT_SOUND);
        m_audioManager.MusicMute = !m_audioManager.MusicMute;
        // Drawn from the flag after the flip: if MusicMute was false, it is now true and the
        // switch goes off.
        m_musicButton.SetState(!m_audioManager.MusicMute);
    }

    private void MuteOrUnmuteEffects()
    {
        // Posted while the old flag still holds, so a click that mutes the effects is posted
        // before they are muted.
        m_audioManager.PostEvent(SELECT_SOUND);
        m_audioManager.SFXMute = !m_audioManager.SFXMute;
        m_effectsButton.SetState(!m_audioManager.SFXMute);
        // Muting silences the ambience at once. Unmuting brings it back only when the home button
        // is selected, which may be long after the click, and starts no wait during a mini event.
        if (m_audioManager.SFXMute) m_audioManager.MuteEnvironmentSound();
        else if (!m_content.IsMiniEvent()) Coroutiner.WaitUntil(() => IsHomeSelected, ResumeEnvironmentSound);
    }

    private void ResumeEnvironmentSound()
    {
        // The flag is checked again because the player may have muted the effects during the wait,
        // which nothing here cancels.
        if (!m_audioManager.SFXMute) m_audioManager.UnMuteEnvironmentSound();
    }

    /// <summary>Hides the settings, and returns the manager that opens the next screen.</summary>
    private ScreenManager Leave()
    {
        Hide();
        m_audioManager.PostEvent(OVERALL_SOUND);
        return m_screenManager;
    }

    /// <summary>
    /// Leave runs only inside the confirm action, so a refusal leaves the settings open.
    /// </summary>
    private void TryShowResetGameScreen() => m_dialogs.Ask(
        "screen.generic_event.game_reset.title", "screen.generic_event.game_reset.description",
        () => Leave().GetScreen<GameResetScreen>().Show(), "button.go_on", "button.no_way");

    private void OnClickRestorePurchasesButton()
    {
        // The processing screen stays up until the purchase service answers and is hidden before
        // the result floats up. The settings close after a failure as after a success.
        var processing = m_screenManager.GetScreen<ProcessingScreen>();
        processing.Show(new());
        m_purchaseService.RestorePurchases(isRestored =>
        {
            processing.Hide();
            m_dialogs.Float(isRestored ? "floating_text.restore_purchases_success" : "floating_text.restore_purchases_failed");
            Hide();
        });
    }
}
