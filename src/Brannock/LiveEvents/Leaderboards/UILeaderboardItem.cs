/*
 * Shows one player's name, place and score, and carries the report of a bad name. The icon asks
 * the screen to open its shared report button, which calls OnReport; the confirmation leads to
 * SendReport, and the answer ends in OnReported or OnReportFailed. A preference remembers a
 * successful report, so that SetValues leaves the icon hidden the next time.
 */
using System.Globalization;
using Brannock.App;
using Brannock.Content;
using Brannock.Ui;
using Skelmir.SDK;

namespace Brannock.LiveEvents;

/// <summary>One row of a leaderboard. The name of another player can be reported.</summary>
public sealed class UILeaderboardItem : Component
{
    private const string CONFIRM_REPORT_KEY = "screen.leaderboard.confirm_report";
    private const float FLOATING_SPEED = 0.6f;

    private Label m_playerNameText = null!;
    private Label m_playerPositionText = null!;
    private Label m_playerScoreText = null!;
    private Node m_backgroundImage = null!;
    private Button m_reportIconButton = null!;

    [Inject] private ScreenManager m_screenManager = null!;
    [Inject] private I18NBrannock m_i18N = null!;
    [Inject] private FloatingText.Factory m_floatingText = null!;
    [Inject] private IPreferences m_preferences = null!;
    [Inject] private SkelmirSDK m_skelmir = null!;

    public string PlayerName => m_playerNameText.Text;
    public string PlayerId { get; private set; } = "";
    public bool IsPlayer { get; private set; }
    public double Score { get; private set; }
    public int Position { get; private set; }
    public Button ReportIconButton => m_reportIconButton;

    /// <summary>
    /// Built from the name on the label and not from the id, so it follows whatever name the row
    /// shows.
    /// </summary>
    private string ReportedKey => $"has_reported_{PlayerName}";

    public void SetValues(string playerId, string playerName, double score, bool isPlayer, UILeaderboardPart part)
    {
        (PlayerId, Score, IsPlayer) = (playerId, score, isPlayer);
        // Has to be set before ReportedKey is used below, since the key reads this label.
        m_playerNameText.Text = playerName;
        m_playerScoreText.Text = score.ToDisplayableString();
        m_playerPositionText.Color = part.PositionColor;
        m_backgroundImage.SetActive(isPlayer);
        ShowReportButton(!isPlayer && !m_preferences.GetBool(ReportedKey));
    }

    public void SetPosition(int position)
    {
        Position = position;
        m_playerPositionText.Text = position.ToString(CultureInfo.CurrentCulture);
    }

    public void ShowReportButton(bool isShown) => m_reportIconButton.Node.SetActive(isShown);

    public void OnReport()
    {
        // Both texts are translated here because the name has to be put into the description; the
        // dialog is therefore told not to look them up as keys.
        var description = m_i18N.Get($"{CONFIRM_REPORT_KEY}.description", PlayerNames.WithoutMarkup(PlayerName));
        m_screenManager.Ask(
            new(SendReport, static () => { }, m_i18N.Get($"{CONFIRM_REPORT_KEY}.title"), description, useLocalizedText: false));
    }

    protected override void Awake() => m_reportIconButton.AddListener(
        () => m_screenManager.GetScreen<UILeaderboardScreen>().ShowReportButton(this, m_reportIconButton.Node));

    private void SendReport()
    {
        // Hidden before the answer is there, so that the row can't send a second report meanwhile.
        // A failure shows it again.
        ShowReportButton(false);
        m_skelmir.Player.ReportPlayerBadNickname(PlayerId, _ => OnReported(), OnReportFailed);
    }

    private void OnReported()
    {
        Log.Info($"Name {PlayerName} reported!");
        m_preferences.SetBool(ReportedKey, true);
        // The list may have been refilled while the report was under way. The preference is stored
        // in any case, but the message needs a row that still exists.
        if (IsAlive) Tell("floating_text.report_nicknames_success");
    }

    private void OnReportFailed(SkelmirError error)
    {
        Log.Error($"UILeaderboardItem.OnReportFailed Failed to report nickname. Error:\n {error.Summary}");
        if (!IsAlive) return;
        ShowReportButton(true);
        Tell("floating_text.report_nicknames_failed");
    }

    private void Tell(string textKey) => m_floatingText.Create(new FloatingData(m_i18N.Get(textKey), speed: FLOATING_SPEED));
}
