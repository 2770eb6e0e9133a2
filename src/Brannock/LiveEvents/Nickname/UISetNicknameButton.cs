/*
 * Shows the nickname screen for a change of name, then hides the nearest screen around the button,
 * if there is one, and plays the button's sound.
 */
using Brannock.Ui;

namespace Brannock.LiveEvents;

/// <summary>Opens the nickname screen in the place of the screen around it.</summary>
public sealed class UISetNicknameButton : Component
{
    private Button m_button = null!;
    private string m_event = "";

    [Inject] private ScreenManager m_screenManager = null!;
    [Inject] private AudioManager m_audioManager = null!;

    protected override void Awake() => m_button.AddListener(OnClick);

    private void OnClick()
    {
        m_screenManager.GetScreen<SetNicknameScreen>().Show(new(SetNicknameScreenType.ChangeNickname));
        Node.GetInParents<IUIScreen>()?.Hide();
        m_audioManager.PostEvent(m_event);
    }
}
