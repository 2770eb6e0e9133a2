/*
 * Reads the login state from FriendsLogin at each click and at each repaint, and keeps no copy of
 * it. A click starts a login or asks about logging out; when that is done, the button repaints
 * itself. Its owner calls Setup to fill in the texts and to hear how a login ended.
 */
using Brannock.App;
using Brannock.Content;

namespace Brannock.Accounts;

/// <summary>Logs in or out. Until the first login it shows the gift for it.</summary>
public sealed class FacebookLoginButton : Component
{
    private const string LOGIN_TEXT_KEY = "screen.settings.facebook.login", LOGOUT_TEXT_KEY = "screen.settings.facebook.logout";

    private Button m_button = null!;
    private Label m_facebookLoginButtonText = null!;
    private Node m_rewardBadge = null!;
    private Label m_facebookLoginButtonRewardText = null!;
    private Picture m_facebookLoginButtonRewardImage = null!;

    [Inject] private FriendsLogin m_login = null!;
    [Inject] private FirstLoginReward m_reward = null!;
    [Inject] private I18NBrannock m_i18N = null!;

    private Action? m_onSuccess, m_onFailure;

    /// <summary>
    /// Each call replaces both callbacks, so a call without arguments removes them. Logging out
    /// calls neither.
    /// </summary>
    public void Setup(Action? onSuccess = null, Action? onFailure = null)
    {
        (m_onSuccess, m_onFailure) = (onSuccess, onFailure);
        UpdateFacebookState();
    }

    protected override void Awake() => m_button.AddListener(() =>
    {
        if (m_login.IsLoggedIn) m_login.AskToLogOut(UpdateFacebookState);
        else m_login.LogIn(OnLoginFinished, onDeclined: null);
    });

    private void OnLoginFinished(bool isLoggedIn)
    {
        // Repaints first, so that the owner's callback finds the button in its new state.
        UpdateFacebookState();
        (isLoggedIn ? m_onSuccess : m_onFailure)?.Invoke();
    }

    private void UpdateFacebookState()
    {
        m_facebookLoginButtonText.Text = m_i18N.Get(m_login.IsLoggedIn ? LOGOUT_TEXT_KEY : LOGIN_TEXT_KEY);
        // Logging out doesn't bring the badge back, because IsLoggedInBefore stays true for this
        // save.
        m_rewardBadge.SetActive(!m_login.IsLoggedIn && !m_reward.IsLoggedInBefore);
        m_facebookLoginButtonRewardImage.Sprite = m_reward.Icon;
        m_facebookLoginButtonRewardText.Text = "+" + m_reward.RewardAmount.ToDisplayableStringFloor();
    }
}
