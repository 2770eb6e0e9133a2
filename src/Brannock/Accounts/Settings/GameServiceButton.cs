/*
 * Signs in with two calls in a row: the social manager's SignIn, then Connect, which links the
 * resulting id to the player. The switch is set from the manager's Authenticated state and not
 * from the click. A link that fails leads to the migration if another save holds the identity, and
 * otherwise to a sign-out and a dialog.
 */
using Brannock.Ui;
using Skelmir.Models.Enums;
using Skelmir.SDK;

namespace Brannock.Accounts;

/// <summary>The switch that signs in to the game service and links that identity to the player.</summary>
public sealed class GameServiceButton : Component
{
    private ToggleButton m_accountSwitch = null!;

    [Inject] private BaseSocialManager m_socialManager = null!;
    [Inject] private SkelmirSDK m_skelmir = null!;
    [Inject] private DeviceMigration m_migration = null!;
    [Inject] private StockDialogs m_dialogs = null!;

    /// <summary>
    /// On from the click until the sign-in fails or Connect answers, so that clicks in between
    /// start no second attempt. Any new way out of that sequence must clear it, or the switch stops
    /// responding.
    /// </summary>
    private bool m_isBusy;

    private bool IsGameCenter => m_socialManager.MediaPlatform == SocialMediaPlatform.APPLE_GAME_CENTER;

    protected override void Awake() => m_accountSwitch.AddOnClickListener(OnClickGameServiceButton);

    protected override void OnEnable() => ShowState();

    private void ShowState() => m_accountSwitch.SetState(m_socialManager.Authenticated);

    private void OnClickGameServiceButton()
    {
        if (m_isBusy) return;
        // Nothing changes until the player confirms, so this branch leaves m_isBusy off and a
        // dismissed question needs no clean-up.
        if (m_socialManager.Authenticated)
        {
            var title = IsGameCenter ? "screen.game_center_sign_out.title" : "screen.google_play_games_sign_out.title";
            m_dialogs.Ask(title, "screen.social_authentication_sign_out.description", GameServiceSignOut);
            return;
        }
        m_isBusy = true;
        m_socialManager.SignIn(OnGameServiceSignInSuccess, OnGameServiceSignInFailure, silent: false);
    }

    private void GameServiceSignOut()
    {
        m_socialManager.SignOut();
        ShowState();
        // That service has no sign-out, so the switch could never go off
        if (IsGameCenter) m_accountSwitch.Node.SetActive(false);
    }

    /// <summary>
    /// The busy flag stays on here, because being signed in is only half the way and the link is
    /// still to come.
    /// </summary>
    private void OnGameServiceSignInSuccess() => m_skelmir.SocialMediasController.Connect(
        m_socialManager.GetID(), m_socialManager.MediaPlatform, _ => OnGameServiceConnectSuccess(), OnGameServiceConnectFailure);

    private void OnGameServiceSignInFailure()
    {
        m_isBusy = false;
        m_dialogs.Tell("screen.social_authentication_failed.title", "screen.social_authentication_failed.description");
    }

    private void OnGameServiceConnectSuccess()
    {
        m_isBusy = false;
        // The answer may arrive when the button is already gone, and everything below touches its
        // nodes or opens dialogs.
        if (!IsAlive) return;
        ShowState();
        m_dialogs.Float("floating_text.signed_in");
        Node.GetInParents<IUIScreen>()?.Hide();
    }

    /// <summary>An identity that ends up unlinked is signed out again, so that the switch claims nothing.</summary>
    private void OnGameServiceConnectFailure(SkelmirError error)
    {
        m_isBusy = false;
        Log.Error($"[OnGameServiceConnectFailure]: {error.Summary}");
        if (!IsAlive) return;
        // With another save found, the migration takes over: it gets the usual success path as one
        // callback and the sign-out as the other, and no failure dialog is shown here.
        if (SavedGameData.OfDuplicate(error.Message) is { } other)
        {
            m_migration.Open(
                other, m_socialManager.GetID(), m_socialManager.MediaPlatform, OnGameServiceConnectSuccess, GameServiceSignOut);
            return;
        }
        // Signs out without asking, which on Game Center also hides the switch, before the failure
        // is told.
        GameServiceSignOut();
        OnGameServiceSignInFailure();
    }
}
