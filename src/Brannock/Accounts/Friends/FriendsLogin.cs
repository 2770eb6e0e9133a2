/*
 * Runs the friends login through the SDK manager and puts the dialogs around it: the offer before
 * a first login, then a notice or the first reward on success, or a migration or a floating text
 * on failure. Callers that come while a login is under way are joined in m_onFinished, and that
 * field being non-null is itself the mark of a running login. Success and failure both end in the
 * local Finish, which empties the field and tells the callers; a declined offer empties it without
 * passing through there.
 */
using Brannock.LiveEvents;
using Brannock.Ui;
using Skelmir.Models.Enums;
using Skelmir.SDK;

namespace Brannock.Accounts;

/// <summary>The dialogs around the friends login, for the settings' button and for the leaderboard's tab.</summary>
public sealed class FriendsLogin(
    FacebookSDKManager manager, FacebookUser user, FirstLoginReward reward, DeviceMigration migration, ScreenManager screenManager,
    StockDialogs dialogs) : ILeaderboardFriends
{
    private const string KEY = "screen.settings.facebook";
    private const float SLOW = 0.5f;

    /// <summary>Who hears of the end of the login that is under way; null without one.</summary>
    private Action<bool>? m_onFinished;

    public bool IsLoggedIn => user.IsLoggedIn;
    public string? UserId => user.UserID;
    public IReadOnlyList<FriendData> Friends => user.UserFriends;

    public void LogIn(Action<bool> onFinished) => LogIn(onFinished, onDeclined: () => onFinished(false));

    /// <param name="onDeclined">Comes in the place of the other when the player says no to the first login's offer.</param>
    public void LogIn(Action<bool> onFinished, Action? onDeclined)
    {
        if (IsLoggedIn)
        {
            onFinished(true);
            return;
        }
        // Has to be read before the next assignment, which leaves the field non-null in either
        // case.
        var isUnderWay = m_onFinished is not null;
        // Whoever presses twice hears of it once
        m_onFinished = m_onFinished - onFinished + onFinished;
        if (isUnderWay) return;
        if (reward.IsLoggedInBefore) Login();
        else screenManager.GetScreen<FacebookLoginScreen>().Show(new(reward.RewardAmount, reward.Icon, Decline, Accept));

        void Login() => manager.Login(() => OnLoginSuccess(Finish), text => OnLoginFailure(text, Finish));

        void Accept()
        {
            reward.OnOfferAccepted();
            Login();
        }

        void Decline()
        {
            m_onFinished = null;
            onDeclined?.Invoke();
        }

        // The field is emptied before the callers run, so one that calls LogIn again from its
        // callback starts a new login instead of joining the ended one.
        void Finish()
        {
            if (!IsLoggedIn) manager.Logout();
            (var tell, m_onFinished) = (m_onFinished, null);
            tell?.Invoke(IsLoggedIn);
        }
    }

    public void AskToLogOut(Action onLoggedOut) => dialogs.Ask($"{KEY}.logout_title", $"{KEY}.logout_message", () =>
    {
        manager.Logout();
        onLoggedOut();
        dialogs.Float($"{KEY}.disconnected_message", SLOW);
    });

    private void OnLoginSuccess(Action finish)
    {
        if (reward.IsLoggedInBefore)
            dialogs.Tell($"{KEY}.next_login_reward_title", $"{KEY}.next_login_reward_message", user.UserName ?? "");
        else reward.OnFirstLogin();
        finish();
    }

    private void OnLoginFailure(string? text, Action finish)
    {
        Log.Error($"[FacebookLoginButton].[OnLoginFailure]: errorMessage: {new SkelmirError { Message = text }.Summary}");
        // The error text doubles as the carrier of the other saved game: when one can be read from
        // it, the failure turns into a choice between two saves.
        if (SavedGameData.OfDuplicate(text) is { } other)
        {
            // Joined delegates run in order, so OnLinked has run before OnLoginSuccess shows its
            // dialog and Finish reads IsLoggedIn.
            Action onMigrated = manager.OnLinked;
            migration.Open(other, manager.FetchedUserID, SocialMediaPlatform.FACEBOOK, onMigrated + (() => OnLoginSuccess(finish)), finish);
            return;
        }
        dialogs.Float("floating_text.facebook_login_failure", SLOW);
        finish();
    }
}
