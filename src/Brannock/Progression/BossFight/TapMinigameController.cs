/*
 * Runs one round of tickling. Initialize must come first, as it sets the stage, the tap value and
 * the curve of goals. BeginMinigame resets the round and starts a countdown, during which the
 * round is playing but paused. After that, presses go through Tap and Climb to raise the score,
 * while Update runs the clock down to ForceFinish. Report hands the score to the callback after a
 * short wait, and the callback may begin the next round.
 */
using System.Globalization;
using Brannock.Analytics;
using Brannock.App;
using Brannock.Content;
using Brannock.Currencies;
using Brannock.Ui;
using Tivra;

namespace Brannock.Progression;

/// <summary>Tickling against the clock: every press anywhere counts, and the score climbs from one reward to the next.</summary>
public sealed class TapMinigameController : Component, IMinigameController, IPointerDown
{
    public const string BOSS_FIGHT_DURATION_KEY = "boss_fight_duration";
    private const string TITLE_KEY = "screen.boss_fight.title", TO_GO_KEY = "screen.boss_fight.to_go";
    private const string TIMES_UP_KEY = "screen.boss_fight.times_up", UNTICKLED_KEY = "screen.boss_fight.untickled";
    private const int BOSS_FIGHT_DURATION_DEFAULT_VALUE = 10;
    private const float SECONDS_TO_REPORT = 2;
    private static readonly Color s_timeIsUp = new(245, 90, 84);

    [Inject] private AudioManager m_audioManager = null!;
    [Inject] private SignalBus m_signalBus = null!;
    [Inject] private INodeManager m_nodeManager = null!;
    [Inject] private ISettingsReader m_settingsReader = null!;
    [Inject] private IPreferences m_preferences = null!;
    [Inject] private ScreenManager m_screenManager = null!;
    [Inject] private I18NBrannock m_i18N = null!;
    [Inject] private ProgramState m_program = null!;
    [Inject(Optional = true)] private IMinigameReport? m_report = null;

    private Node m_minigameContainer = null!;
    private Label m_titleText = null!;
    private UIProgressBar m_progressBar = null!;
    private List<TickleMark> m_marks = null!;
    private Label m_countdownLabel = null!;
    private Dial m_dial = null!;
    private Node m_timesUpImage = null!;
    private Label m_timesUpText = null!;
    private Node m_tapHandContainer = null!;
    private CountdownController m_countdownController = null!;
    private TickledCloud m_tickledCloud = null!;
    private Label m_rewardsGoalValueLabel = null!;
    private Label m_goalCapLabel = null!;
    private Label m_ascensionPowerValueLabel = null!;
    private string[] m_soundEvents = ["Play_cloud_tap", "Play_cloud_mark"];
    private int m_durationInSeconds = 30;
    private double m_defaultTapValue = 2;

    private IStage m_stage = null!;
    /// <summary>
    /// Entry 0 is where the bar starts, and entry i is the score for goal i. The scores 0, 30, 60,
    /// 90 and 120 thus make four goals. Climb and the bar rely on them rising.
    /// </summary>
    private float[] m_difficultyCurve = [0];
    private Action<double>? m_onCompleteAction;
    private bool m_hasStartTap, m_isPaused;
    /// <summary>
    /// The clock counts m_timeRemaining down from m_fullTime plus one second. m_targetScore is the
    /// score of m_targetGoal.
    /// </summary>
    private float m_timeRemaining, m_fullTime = 1, m_currentScore, m_targetScore = 1;
    /// <summary>
    /// The last goal passed, and the one being climbed to. They are equal once the last goal is
    /// passed.
    /// </summary>
    private int m_currentGoal, m_targetGoal;

    public double Score => m_currentScore;
    public bool IsPlaying { get; private set; }
    public int TotalTaps { get; private set; }
    public float TapValue { get; private set; }

    /// <summary>
    /// Number of the last goal, or 0 when the curve has a single entry and there is nothing to
    /// climb.
    /// </summary>
    private int GoalCap => m_difficultyCurve.Length - 1;

    /// <summary>Nobody loses time to a dialog or in a minimised window.</summary>
    private bool IsRunningOut => IsPlaying && !m_isPaused && !m_program.IsPaused && !m_screenManager.AnyScreenShown;

    public void Initialize(IStage currentStage, IEconomy economy, AscensionRewardGroup[] ascensionRewardGroups)
    {
        m_stage = currentStage;
        // Replaces the value of the field with the one from the settings, or with 10 when they
        // have none.
        m_durationInSeconds = m_settingsReader.Get(BOSS_FIGHT_DURATION_KEY, BOSS_FIGHT_DURATION_DEFAULT_VALUE);
        // An override in the preferences wins over the power that the economy works out.
        TapValue = m_preferences.GetOverrideAscensionPower()
            ? m_preferences.GetOverridedAscensionPower()
            : (float)economy.GetAscensionPower(currentStage, applyModifiers: true, m_defaultTapValue);
        // Without rewards there is still a cloud to tickle
        m_difficultyCurve = ascensionRewardGroups.Length > 0
            ? [.. ascensionRewardGroups.Select(static g => (float)g.ascensionScoreRequired)]
            : [0];
        m_titleText.Text = m_i18N.Get(TITLE_KEY, m_i18N.Get($"stage.{currentStage.staticDataId}.cloud"));
        m_tickledCloud.Show(currentStage.staticDataId);
    }

    public void BeginMinigame(Action<double>? onComplete)
    {
        Node.SetActive(true);
        m_minigameContainer.SetActive(true);
        m_audioManager.PlayBossfightMusic();
        (m_targetGoal, m_currentGoal, m_onCompleteAction, m_currentScore, TotalTaps) = (1, 0, onComplete, 0, 0);
        // The node bonus is a factor: 10 seconds at a bonus of 1.5 make 15.
        m_fullTime = m_nodeManager.GetNodeBonuses<AscensionTimerNodeData>() * m_durationInSeconds;
        // One second is added on top. A round of 10 starts at 11, and its first frame takes the
        // whole part to 10, so the clock begins its count at the full time.
        m_timeRemaining = 1 + m_fullTime;
        // Must be set before ShowGoal and ShowScore, which both read it.
        m_targetScore = Required(1);
        m_ascensionPowerValueLabel.Text = string.Create(CultureInfo.InvariantCulture, $"x{TapValue:0.00}");
        m_goalCapLabel.Text = $"/{Math.Max(1, GoalCap)}";
        ShowGoal(0, 0);
        ShowScore();
        ShowTime(m_fullTime, Color.White);
        m_timesUpImage.SetActive(false);
        (IsPlaying, m_isPaused, m_hasStartTap) = (true, true, false);
        // IsPlaying is already true here, so ForceFinish works during the countdown, while
        // m_isPaused holds back both the taps and the clock.
        m_countdownController.BeginCountdown(OnCountdownEnd);
        m_tapHandContainer.SetActive(false);
        m_tickledCloud.Sulk();
    }

    public void Cleanup() => Node.SetActive(false);

    public void ForceFinish()
    {
        if (!IsPlaying) return;
        // If the countdown is still running, this calls OnCountdownEnd, which shows the hand and
        // lifts the pause. That is why the hand is hidden only further down.
        m_countdownController.ForceEndCountdown();
        // From here taps, the clock and a second ForceFinish have no effect.
        IsPlaying = false;
        // The score is kept with the stage at once and does not wait for Report.
        m_stage.stageSavedData.KeepAscensionScore(m_currentScore);
        m_timeRemaining = 0;
        ShowTime(0, s_timeIsUp);
        m_tapHandContainer.SetActive(false);
        m_timesUpImage.SetActive(true);
        m_timesUpText.Text = m_i18N.Get(TotalTaps > 0 ? TIMES_UP_KEY : UNTICKLED_KEY);
        m_tickledCloud.Beam();
        Coroutiner.WaitForSeconds(Report, SECONDS_TO_REPORT);
    }

    public void OnPointerDown(PointerEvent e)
    {
        if (!IsPlaying || m_isPaused) return;
        // One event may carry several presses, and each counts as a full tap.
        for (var tap = 0; tap < e.Presses; tap++)
        {
            Tap();
            // Comes after Tap, so the share includes this press: a score of 30 with a last goal of
            // 120 gives 0.25. The lower limit of 1 avoids a division by zero when the curve is
            // only 0.
            m_tickledCloud.Tickle(e.World, TapValue, m_currentScore / MathF.Max(1, Required(GoalCap)));
        }
    }

    protected override void Update()
    {
        if (!IsRunningOut) return;
        // Tested before the time is taken off, so the round ends one Update after the clock has
        // reached zero.
        if (m_timeRemaining <= 0)
        {
            ForceFinish();
            return;
        }
        var before = (int)m_timeRemaining;
        m_timeRemaining -= Time.Delta;
        m_dial.Amount = m_timeRemaining / (1 + m_fullTime);
        // The label is written only when the whole second changes, while the dial moves each
        // frame.
        if ((int)m_timeRemaining < before) ShowTime(MathF.Max(0, m_timeRemaining), Color.White);
    }

    private void OnCountdownEnd()
    {
        m_tapHandContainer.SetActive(true);
        m_isPaused = false;
    }

    private void Tap()
    {
        m_audioManager.PostEvent(m_soundEvents[0]);
        // Only the first tap of a round hides the hand and reports the instructions as completed.
        if (!m_hasStartTap)
        {
            m_tapHandContainer.SetActive(false);
            m_hasStartTap = true;
            m_signalBus.Fire(new OnBossFightAnalyticsSignal(AnalyticsBossFightStep.Instructions_Completed));
        }
        TotalTaps++;
        m_currentScore += TapValue;
        // Goes before ShowScore, since passing a goal changes the target from which the text is
        // worked out.
        Climb();
        ShowScore();
    }

    private void Climb()
    {
        // Past the last goal, or with no goals at all, the score goes on rising without a limit.
        if (m_currentGoal == GoalCap) return;
        // A goal has to be exceeded: with taps of 2 and a goal at 30, the 15th tap only reaches it
        // and the 16th passes it. One big tap can pass several: 70 goes past 30 and 60 and stops
        // on the way to 90.
        while (m_currentScore > m_targetScore)
        {
            PassGoal();
            if (m_currentGoal != GoalCap) continue;
            // The tap that passes the last goal is cut back to that goal's score; later taps count
            // in full again.
            m_currentScore = m_targetScore;
            break;
        }
        m_progressBar.SetValue(m_currentScore);
    }

    private void PassGoal()
    {
        m_audioManager.PostEvent(m_soundEvents[1]);
        // Kept for the bar, because the target moves on below. After goal 1 of 0, 30, 60 the bar
        // runs from 30 to 60 and stands at 30.
        var passed = m_targetScore;
        m_currentGoal = m_targetGoal;
        // At the last goal the target stays put. With 90 and 120 at the end, the bar then runs
        // from 90 to 120 and stands at 120.
        m_targetGoal = Math.Min(m_targetGoal + 1, GoalCap);
        m_targetScore = Required(m_targetGoal);
        // The last one stays full
        ShowGoal(Required(Math.Min(m_currentGoal, GoalCap - 1)), passed);
        m_tickledCloud.Celebrate();
    }

    /// <summary>
    /// A goal beyond the last gives the last score, so Required(1) works even for a curve with one
    /// entry.
    /// </summary>
    private float Required(int goal) => m_difficultyCurve[Math.Min(goal, GoalCap)];

    private void ShowGoal(float from, float value)
    {
        m_progressBar.Setup(from, m_targetScore, value);
        m_rewardsGoalValueLabel.Text = m_targetGoal.ToString(CultureInfo.InvariantCulture);
        foreach (var (i, mark) in m_marks.Index())
        {
            // Mark i stands for goal i + 1, and marks without a goal are hidden.
            mark.Node.SetActive(i < GoalCap);
            mark.Show(Required(i + 1), isPassed: i < m_currentGoal);
        }
    }

    /// <summary>The bar fills from one mark to the next, so its text says what the next one still takes.</summary>
    private void ShowScore() => m_progressBar.SetText(m_currentGoal == GoalCap
        ? ((int)m_currentScore).ToString(CultureInfo.InvariantCulture)
        : m_i18N.Get(TO_GO_KEY, $"{Math.Max(1, (int)MathF.Ceiling(m_targetScore - m_currentScore))}"));

    private void ShowTime(float seconds, Color color)
    {
        m_countdownLabel.Text = $"{TimeUtility.SecondsToMinutes(seconds):00}:{TimeUtility.TotalSecondsToSeconds(seconds):00}";
        m_countdownLabel.Color = color;
    }

    private void Report()
    {
        Log.Info($"Ascension score: {m_currentScore}");
        // The report comes before the callback, which may begin a new round and so reset the goal
        // and the taps. The last value drops its fraction: a tap value of 5 over a default of 2 is
        // passed as 2.
        m_report?.FillTapMinigameParams(
            m_currentGoal, TapValue, TotalTaps, m_durationInSeconds, (int)m_defaultTapValue, (int)(TapValue / m_defaultTapValue));
        m_onCompleteAction?.Invoke(m_currentScore);
        m_audioManager.PlayCompleteBossfightMusic();
    }
}
