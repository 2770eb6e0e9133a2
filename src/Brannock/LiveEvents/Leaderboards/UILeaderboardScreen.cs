/*
 * Shows the ranked group in blocks by prize. OnEnable waits a frame, builds the blocks if there
 * are none yet and starts the read; RefillLeaderboard ranks the answer, puts each row into the
 * block that covers its place and stores the player's place in the manager. Blocks survive a hide
 * of the screen, while rows are destroyed and made anew. The friends' list shares ClonePart,
 * AddRow, GetCalculatedScores and the drawn names with the group.
 */
using Brannock.App;
using Brannock.Content;
using Brannock.Ui;
using Skelmir.Models.Entities;
using Skelmir.SDK;
using Tivra;

namespace Brannock.LiveEvents;

/// <summary>The player's group in blocks by prize, with a second tab for the friends.</summary>
public sealed partial class UILeaderboardScreen : UIScreen<IScreenController>
{
    private const string NO_REWARDS_PREFAB_NAME = "PlayersListNoReward", USE_REAL_NICKNAMES_KEY = "real_nicknames";
    private const int CREW_LETTERS = 6;

    private Label m_crewTitle = null!;
    private Label m_rewardTopInfoText = null!;
    private ScrollView m_scrollRect = null!;
    private Node m_loadingObject = null!;
    private List<Node> m_leaderboardPartPrefabs = [];
    private Button m_reportButtonContainer = null!;
    private Button m_reportButton = null!;

    [Inject] private LeaderboardManager m_leaderboardManager = null!;
    [Inject] private IContent m_content = null!;
    [Inject] private ITimerService m_timerService = null!;
    [Inject] private ISettingsReader m_settingsReader = null!;
    [Inject] private IPreferences m_preferences = null!;
    [Inject] private I18NBrannock m_i18N = null!;
    [Inject] private ScreenManager m_screenManager = null!;

    /// <summary>
    /// In ascending order of the last place, because RefillLeaderboard takes the first block that
    /// reaches a position. The closing block with int.MaxValue catches all further places, so its
    /// template has to exist.
    /// </summary>
    private readonly List<(int MaxPlayerPosition, UILeaderboardPart Part)> m_leaderboardPartsByPositions = [];
    private readonly List<UILeaderboardItem> m_playersItems = [];
    private PlayerNames m_names = null!;
    private UILeaderboardItem? m_leaderboardItemToReport;
    private bool m_loadingLeaderboard;

    public IReadOnlyList<UILeaderboardItem> PlayersItems => m_playersItems;

    /// <summary>Offers the report of that row beside its icon.</summary>
    public void ShowReportButton(UILeaderboardItem item, Node icon)
    {
        m_leaderboardItemToReport = item;
        m_reportButtonContainer.Node.SetActive(true);
        m_reportButton.Node.WorldPosition = icon.WorldPosition;
    }

    protected override void OnInit()
    {
        m_names = new(m_i18N.Get("screen.leaderboard.stand_in_names"));
        m_reportButtonContainer.AddListener(HideReportButton);
        m_reportButton.AddListener(HideReportButton);
        m_reportButton.AddListener(() => m_leaderboardItemToReport?.OnReport());
        InitTabs();
    }

    protected override void OnBeforeShow()
    {
        HideReportButton();
        SetNormalLeaderboardVisible(true);
        ShowCrewName();
        m_loadingObject.SetActive(true);
    }

    /// <summary>The reads start here because a cached answer comes at once, and rows need a screen that is awake.</summary>
    protected override void OnEnable() => Coroutiner.WaitOneFrame(() =>
    {
        // The screen may have been hidden during the frame that was waited for.
        if (!IsShown) return;
        if (m_leaderboardPartsByPositions.Count == 0) InitializeNormalLeaderboard();
        ReadGroup();
        InitializeFriendsLeaderboard();
    });

    protected override void OnAfterHide() => ClearLeaderboard();

    private void HideReportButton() => m_reportButtonContainer.Node.SetActive(false);

    private void ShowCrewName()
    {
        var key = m_leaderboardManager.GetPlayerLeaderboardKey();
        // The length is capped because a slice beyond the end would throw: a key of four letters
        // is shown whole, an empty one as nothing.
        m_crewTitle.Text = m_preferences.GetLeaderboardDebug() ? key
            : m_i18N.Get("screen.leaderboard.crew", key[..Math.Min(key.Length, CREW_LETTERS)]);
    }

    private void InitializeNormalLeaderboard()
    {
        var previous = 0;
        var tiers = m_leaderboardManager.GetLeaderboardRewards(m_leaderboardManager.CurrentEvent);
        // Relies on tiers sorted by position, since each one starts after the last place of the
        // one before. Positions 1, 3 and 10 give "1", "2-3" and "4-10", and the block after the
        // loop gets "11+".
        foreach (var tier in tiers.Select(static t => t.LeaderboardRewardsData))
        {
            var places = tier.position == previous + 1 ? $"{tier.position}" : $"{previous + 1}-{tier.position}";
            SetupLeaderboardPart(tier.resource, tier.position, tier.rewardIds, places);
            previous = tier.position;
        }
        SetupLeaderboardPart(NO_REWARDS_PREFAB_NAME, int.MaxValue, [], $"{previous + 1}+");
        m_rewardTopInfoText.Text = previous > 0 ? m_i18N.Get("screen.leaderboard.max_position_rewarded", $"{previous}") : "";
    }

    private void SetupLeaderboardPart(string templateName, int lastPosition, string[] rewardIds, string places)
    {
        // A tier without a template is left out, and its places fall to the next block.
        if (ClonePart(templateName, m_scrollRect) is not { } part) return;
        part.SetRewardsAndRank(rewardIds, places);
        m_leaderboardPartsByPositions.Add((lastPosition, part));
    }

    private UILeaderboardPart? ClonePart(string templateName, ScrollView list)
    {
        var part = m_leaderboardPartPrefabs.Find(template => template.Name == templateName)
            ?.Need<UILeaderboardPart>().CloneInto(list.Content);
        if (part is null)
            Log.Error($"[UILeaderboardScreen].[OnInit] Could not find Leaderboard Part Prefab for resource id: {templateName} !");
        part?.SetParentScrollRect(list);
        // A block stays hidden until AddRow gives it a first row, so that tiers without players
        // don't show.
        part?.Show(false);
        return part;
    }

    private void ReadGroup()
    {
        if (m_loadingLeaderboard) return;
        // Set before the call, because a cached answer comes at once and clears it again.
        m_loadingLeaderboard = true;
        m_leaderboardManager.GetLeaderboardPlayers(m_leaderboardManager.CurrentEvent, RefillLeaderboard, OnGetLeaderboardPlayersError);
    }

    private void RefillLeaderboard(Score[] scores)
    {
        // Cleared even for a hidden screen; otherwise a hide during the read would block all later
        // reads.
        m_loadingLeaderboard = false;
        if (!IsShown) return;
        ClearLeaderboard();
        // Frees the names of the last fill, so that the same ids can draw the same names again.
        m_names.Reset();
        foreach (var (row, score) in GetCalculatedScores(scores))
        {
            var position = m_playersItems.Count + 1;
            // With last places 1, 3 and int.MaxValue, position 2 finds block 1 and position 4
            // finds block 2. The index is also the number of blocks above, which sets the delay of
            // the scroll.
            var block = m_leaderboardPartsByPositions.FindIndex(entry => entry.MaxPlayerPosition >= position);
            m_playersItems.Add(AddRow(m_leaderboardPartsByPositions[block].Part, row, score, position));
            if (m_playersItems[^1].IsPlayer) FollowPlayer(m_playersItems[^1], block);
        }
        // A player's row is there for certain, because GetCalculatedScores adds one when the
        // answer has none.
        m_leaderboardManager.SetPlayerPosition(m_playerItem!.Position);
        m_loadingObject.SetActive(false);
        ShowCrewName();
    }

    /// <summary>The best first, and the player always among them. After the edition's end the scores stand still.</summary>
    private List<(Score Row, double Score)> GetCalculatedScores(Score[] rows)
    {
        var end = m_leaderboardManager.CurrentEvent?.GetEndTimestamp() ?? long.MaxValue;
        var now = Math.Min(m_timerService.timestamp, end);
        // The sort is stable, so equal scores keep the order of the answer and still get
        // successive places.
        var ranked = rows.Select(row => (Row: row, Score: ScoreOf(row))).OrderByDescending(static entry => entry.Score).ToList();
        // Added after the sort, so a player whom the answer lacks stands last with a score of 0.
        if (!rows.Any(m_leaderboardManager.IsPlayer)) ranked.Add((m_leaderboardManager.MakePlayerRow(), 0));
        return ranked;

        // While an edition runs, the player's own score is the local count, not the projection of
        // the last synced numbers. In the main game or after the end, the manager takes the larger
        // of the two. Without an event the end is long.MaxValue, so the time isn't capped.
        double ScoreOf(Score row) => m_leaderboardManager.IsPlayer(row) && !m_content.IsMainGame() && now < end
            ? m_leaderboardManager.GetPlayerScore()
            : m_leaderboardManager.GetCalculatedScore(row, now);
    }

    private UILeaderboardItem AddRow(UILeaderboardPart part, Score row, double score, int position)
    {
        part.Show(true);
        var (item, isPlayer) = (part.AddRow(), m_leaderboardManager.IsPlayer(row));
        // The rows may be older than the player's name
        var name = isPlayer ? m_leaderboardManager.MakePlayerRow().Nickname ?? "" : GetOtherPlayerName(row);
        item.SetValues(row.PlayerId ?? "", name, score, isPlayer, part);
        item.SetPosition(position);
        return item;
    }

    private string GetOtherPlayerName(Score row)
    {
        // A missing nickname, or the setting turned off, leads to a drawn name instead.
        if (!string.IsNullOrEmpty(row.Nickname) && m_settingsReader.Get(USE_REAL_NICKNAMES_KEY, true)) return row.Nickname;
        var name = m_names.Draw(row.PlayerId ?? "");
        return m_preferences.GetLeaderboardDebug() ? $"{name}\n{row.PlayerId}" : name;
    }

    private void OnGetLeaderboardPlayersError(SkelmirError? error)
    {
        m_loadingLeaderboard = false;
        Log.Error($"[UILeaderboardScreen].[OnGetLeaderboardPlayersError] Error getting leaderboard scores: {error?.Summary}");
        // The error is logged in any case, but a screen that has been left asks nothing.
        if (!IsShown) return;
        m_screenManager.Ask(
            new(Hide, null, "screen.leaderboard.error_loading_title", "screen.leaderboard.error_loading_description"));
    }

    private void ClearLeaderboard()
    {
        // Comes first, so that no delayed or running scroll still works on a row that is about to
        // be destroyed.
        ForgetPlayer();
        foreach (var (_, part) in m_leaderboardPartsByPositions) part.Clear();
        m_playersItems.Clear();
    }
}
