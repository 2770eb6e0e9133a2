/*
 * Switches between the player's group and the friends, and fills the friends' list.
 * InitializeFriendsLeaderboard runs when the screen is enabled and after each login attempt. It
 * shows the login button or starts a read, which ends in FillFriendScores or OnFriendsError; both
 * clear m_loadingFriends, without which no further read could start.
 */
using Skelmir.Models.Entities;

namespace Brannock.LiveEvents;

// The two tabs, and what the second one shows
public sealed partial class UILeaderboardScreen
{
    private const string ENABLE_FRIENDS_LEADERBOARDS_KEY = "facebook_friends_leaderboard";

    private Button m_crewTabButton = null!;
    private Button m_friendsTabButton = null!;
    private Node m_crewPage = null!;
    private Node m_friendsPage = null!;
    private ScrollView m_friendsScroll = null!;
    private Label m_friendsLoadingText = null!;
    private Button m_friendsLoginButton = null!;

    /// <summary>
    /// Made by the first answer and kept from then on; later reads empty it and fill it again.
    /// </summary>
    private UILeaderboardPart? m_friendLeaderboardPart;
    private bool m_loadingFriends;

    public Sprite? BaseTabSprite { get; set; }
    public Sprite? DisabledTabSprite { get; set; }

    private bool HasFriendsTab => m_leaderboardManager.Friends is not null && m_settingsReader.Get(ENABLE_FRIENDS_LEADERBOARDS_KEY, true);

    private void InitTabs()
    {
        m_crewTabButton.AddListener(() => SetNormalLeaderboardVisible(true));
        m_friendsTabButton.AddListener(() => SetNormalLeaderboardVisible(false));
        m_friendsLoginButton.AddListener(() => m_leaderboardManager.Friends!.LogIn(OnLoginFinished));
    }

    private void SetNormalLeaderboardVisible(bool isVisible)
    {
        m_friendsTabButton.Node.SetActive(HasFriendsTab);
        m_crewPage.SetActive(isVisible);
        m_friendsPage.SetActive(!isVisible);
        m_crewTabButton.Node.Need<Picture>().Sprite = isVisible ? BaseTabSprite : DisabledTabSprite;
        m_friendsTabButton.Node.Need<Picture>().Sprite = isVisible ? DisabledTabSprite : BaseTabSprite;
    }

    private void OnLoginFinished(bool isLoggedIn)
    {
        // The result isn't needed, because the method asks for the login state itself and shows
        // the button again after a failed login.
        if (IsAlive) InitializeFriendsLeaderboard();
    }

    private void InitializeFriendsLeaderboard()
    {
        if (!HasFriendsTab || m_loadingFriends) return;
        m_friendLeaderboardPart?.Clear();
        // The login state serves as the loading flag, since a read follows below exactly when the
        // player is logged in.
        m_loadingFriends = m_leaderboardManager.Friends!.IsLoggedIn;
        m_friendsLoginButton.Node.SetActive(!m_loadingFriends);
        ShowFriendsStatus(m_loadingFriends ? "screen.leaderboard.loading_friends" : null);
        // Comes last because an answer may arrive at once, and its callback has to find the flag
        // and the status text already set.
        if (m_loadingFriends) m_leaderboardManager.GetLeaderboardFriends(FillFriendScores, _ => OnFriendsError());
    }

    private void FillFriendScores(Score[] scores)
    {
        m_loadingFriends = false;
        m_friendLeaderboardPart ??= ClonePart(NO_REWARDS_PREFAB_NAME, m_friendsScroll)!;
        m_friendLeaderboardPart.SetHeaderObjectVisible(false);
        // The index starts at 0 and places at 1. SetValues may have shown the report icon, which
        // the friends' list does without.
        foreach (var (index, (row, score)) in GetCalculatedScores(scores).Index())
            AddRow(m_friendLeaderboardPart, row, score, index + 1).ShowReportButton(false);
        // Counts the rows as they came, before GetCalculatedScores may have added the player.
        ShowFriendsStatus(scores.Length == 1 ? "screen.leaderboard.invite_friends" : null);
    }

    private void OnFriendsError()
    {
        m_loadingFriends = false;
        ShowFriendsStatus("screen.leaderboard.loading_friends_error");
    }

    private void ShowFriendsStatus(string? textKey) => m_friendsLoadingText.Text = textKey is null ? "" : m_i18N.Get(textKey);
}
