/*
 * Takes a typed nickname, has the word lists updated, asks the SDK to change the name and reports
 * the outcome. OnConfirm, reached from the button or the text field, raises m_updatingNickname;
 * the success callback or Refuse lowers it. In between, the button shows that it is waiting and
 * further confirmations are ignored. Success replaces the screen with a dialog that depends on why
 * the screen was opened, while a failure leaves it open with a message.
 */
using Brannock.Content;
using Brannock.Ui;
using Skelmir.SDK;

namespace Brannock.LiveEvents;

/// <summary>Asks for the name that other players see, checks it with the word filter and sends it as it was typed.</summary>
public sealed class SetNicknameScreen : UIScreen<SetNicknameScreenController>
{
    private const string FAIL_TO_SET_NICKNAME_KEY = "screen.set_nickname.fail";
    private const string INVALID_NICKNAME_KEY = "screen.set_nickname.invalid_nickname";
    private const string INVALIDATED_NICKNAME_KEY = "screen.set_nickname.nickname_invalidated";
    private const string NICKNAME_UPDATED_TITLE_KEY = "screen.set_nickname.nickname_updated_title";
    private const string NICKNAME_UPDATED_TEXT_KEY = "screen.set_nickname.nickname_updated_description";

    private LoadingButton m_confirmButton = null!;
    private Label m_feebackText = null!;
    private TextInput m_nicknameInput = null!;

    [Inject] private I18NBrannock m_i18n = null!;
    [Inject] private ScreenManager m_screenManager = null!;
    [Inject] private SkelmirSDK m_skelmir = null!;

    private bool m_updatingNickname;

    public void SetFeedbackText(string? textKey) => m_feebackText.Text = string.IsNullOrEmpty(textKey) ? "" : m_i18n.Get(textKey);

    protected override void OnInit()
    {
        m_confirmButton.Button.AddListener(OnConfirm);
        m_nicknameInput.Submitted += _ => OnConfirm();
    }

    protected override void OnBeforeShow() =>
        SetFeedbackText(Controller.ScreenType == SetNicknameScreenType.InvalidatedNickname ? INVALIDATED_NICKNAME_KEY : null);

    protected override void OnAfterShow() => m_nicknameInput.Select();

    protected override void Update() => m_confirmButton.SetWaiting(m_updatingNickname);

    private void OnConfirm()
    {
        if (m_updatingNickname || IsHiding) return;
        m_updatingNickname = true;
        SetFeedbackText(null);
        // Read before the lists are updated, so typing in the meantime doesn't change what is
        // sent.
        var nickname = m_nicknameInput.Text;
        m_skelmir.LanguageFilterController.UpdateList(_ => Send(nickname));
    }

    private void Send(string nickname)
    {
        // A blank name never reaches the SDK. A false result means that no request is under way,
        // so the refusal must come from here; otherwise one of the two callbacks is left to lower
        // the flag.
        var isSent = !string.IsNullOrWhiteSpace(nickname)
            && m_skelmir.UpdateNickname(
                nickname, response => OnUpdateNicknameSuccess(response.Player?.Nickname ?? nickname), OnUpdateNicknameFailure);
        if (!isSent) Refuse(INVALID_NICKNAME_KEY);
    }

    private void OnUpdateNicknameSuccess(string nickname)
    {
        m_updatingNickname = false;
        Log.Info($"[SetNicknameScreen].[OnUpdateNicknameSuccess] Player nickname set to {nickname}.");
        // The flag is already lowered at this point, so a screen closed during the request can be
        // used again when it is next shown.
        if (!IsAlive || !IsShown) return;
        var (title, text) =
            (m_i18n.Get(NICKNAME_UPDATED_TITLE_KEY), m_i18n.Get(NICKNAME_UPDATED_TEXT_KEY, PlayerNames.WithoutMarkup(nickname)));
        // A plain change of name ends by closing all screens. The other two reasons come from an
        // attempt to enter an event, so their dialog offers to go on with it. Title and text are
        // translated above, hence no localization in the dialog.
        GenericScreenData dialog = Controller.ScreenType == SetNicknameScreenType.ChangeNickname
            ? new(m_screenManager.HideAllScreens, null, title, text, "button.ok", useLocalizedText: false)
            : new(EnterEvent, static () => { }, title, text, "button.go_to_event", useLocalizedText: false);
        Hide();
        m_screenManager.Ask(dialog);
    }

    /// <summary>
    /// Clicks the event screen's own button, so the entry takes the same path as a tap by the
    /// player.
    /// </summary>
    private void EnterEvent() => m_screenManager.GetScreen<EventRewardScreen>().ConfirmButton.Click();

    private void OnUpdateNicknameFailure(SkelmirError error)
    {
        Refuse(FAIL_TO_SET_NICKNAME_KEY);
        Log.Error($"[SetNicknameScreen].[OnUpdateNicknameFailure] Error setting player nickname: {error.Summary}");
    }

    /// <summary>
    /// Lowers the flag even if the screen is gone; only the message needs a living label.
    /// </summary>
    private void Refuse(string textKey)
    {
        m_updatingNickname = false;
        if (IsAlive) SetFeedbackText(textKey);
    }
}
