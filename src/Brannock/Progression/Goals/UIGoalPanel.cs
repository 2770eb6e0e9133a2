/*
 * Fills the chapter's goal panel once and then keeps it in step with the claimed goals. Start sets
 * the texts, clones a check mark per required goal, creates an item per occupied goal slot and
 * then calls UpdateProgressBar, which walks those check marks. Later a ClaimGoalPlayerEvent leads
 * through OnGoalComplete to UpdateProgressBar, while Update polls for hidden items whose slot
 * holds a goal. The active state of the ascend button doubles as memory: its change from off to on
 * triggers the dispatch event and, after a claim, the sound.
 */
using System.Collections;
using System.Globalization;
using Brannock.App;
using Brannock.Content;
using Brannock.Ui;
using Tivra;

namespace Brannock.Progression;

/// <summary>What the chapter still asks for: its goals, how many of them are done, and at last the way to the cloud.</summary>
public sealed class UIGoalPanel : Component, IGameScenePart
{
    private const string ALL_COMPLETE_SOUND = "Play_goal_all_complete";
    private const int FRAME_COUNT_INTERVAL = 15;
    private const float DOUBLE_CLICK_SECONDS = 0.5f;
    private const string STAGE_DAY_KEY = "screen.season_opening.title_main_game";
    private const string MORE_EPISODES_SOON_KEY = "screen.ui_goal_panel.more_episodes_soon";
    private const string EVENT_STAGE_KEY = "screen.ui_goal_panel.event_stage";
    private const string LAST_EVENT_STAGE_KEY = "screen.ui_goal_panel.last_event_stage";
    /// <summary>There is room for no more beside each other.</summary>
    public const int MOST_GOALS = 3;

    private const string ALL_DONE_KEY = "screen.goal_panel.all_done", ALL_DONE_LAST_KEY = "screen.goal_panel.all_done_last";

    private Label m_sessionText = null!;
    private Label m_stageNameText = null!;
    private Label m_quantityGoalsText = null!;
    private GoalCheckItem m_goalCheckItemModel = null!;
    private Node m_goalsProgressContainer = null!;
    private Node m_moreSeasonsContainer = null!;
    private Label m_moreSeasonsSoonText = null!;
    private Label m_noGoalsRemainingText = null!;
    private CanvasGroup m_goalItemContainer = null!;
    private Button m_ascendButton = null!;
    private Particles m_shinyStars = null!;
    private string m_showdownAudio = "";

    [Inject] private IContent m_content = null!;
    [Inject] private IEventManager m_eventManager = null!;
    [Inject] private I18NBrannock m_i18N = null!;
    [Inject] private GoalItem.Factory m_goalItemFactory = null!;
    [Inject] private FinalStage m_finalStage = null!;
    [Inject] private ScreenManager m_screenManager = null!;
    [Inject] private AudioManager m_audioManager = null!;

    private readonly List<GoalItem> m_goalItems = [];
    private readonly List<GoalCheckItem> m_goalCheckItems = [];
    private double m_takesTapsAt;

    public IReadOnlyList<GoalItem> GoalItems => m_goalItems;
    public Button AscendButton => m_ascendButton;
    /// <summary>Sparks around the way to the cloud.</summary>
    public Particles ShinyStarParticle { get => m_shinyStars; set => m_shinyStars = value; }
    public bool HasNextStage => m_content.nextStageId is not null;
    public int TotalGoals => Stage.stageData.numberOfGoalsRequired;
    /// <summary>
    /// Counts the goals on offer, while TotalGoals is the number required: sequences of 4, 3 and 3
    /// ids give 10 here, even if the chapter asks for 3.
    /// </summary>
    public int MaxGoals => Stage.stageData.goalDataSequences.Sum(static s => s.goalIds.Length);
    public int CompletedGoals => Stage.stageSavedData.GetNumberOfCompletedGoals();
    /// <summary>The first one whose goal is done and not claimed.</summary>
    public GoalItem? ClaimableItem => m_goalItems.Find(static i => i.Goal is { canClaim: true });

    private IStage Stage => m_content.latestStage;

    public GoalItem? GetGoalItem(string goalId) => m_goalItems.Find(i => i.GoalId == goalId);

    public void ReactivateGoalsProgressDisplay() => ShowProgressRow(true);

    /// <summary>Shows the words for the last stage in place of the check marks.</summary>
    public void DeactivateGoalsProgressDisplay() => ShowProgressRow(false);

    void IGameScenePart.Build(GameRoots roots) => roots.Hud.AddChild(Node);

    protected override void Awake()
    {
        UntilDestroyed(m_eventManager.Listen<ClaimGoalPlayerEvent>(OnGoalComplete));
        m_ascendButton.AddListener(Ascend);
    }

    protected override void Start()
    {
        var (stageKey, lastStageKey) =
            m_content.IsMainGame() ? (STAGE_DAY_KEY, MORE_EPISODES_SOON_KEY) : (EVENT_STAGE_KEY, LAST_EVENT_STAGE_KEY);
        // The index counts from zero, so index 4 reads as 5.
        m_sessionText.Text = string.Create(CultureInfo.CurrentCulture, $"{m_i18N.Get(stageKey)} {m_content.currentStageIndex + 1}");
        var nameKey = $"stage.{Stage.stageData.id}.name";
        // A stage without a translated name gets an empty label.
        m_stageNameText.Text = m_i18N.Has(nameKey) ? m_i18N.Get(nameKey) : "";
        m_moreSeasonsSoonText.Text = m_i18N.Get(lastStageKey);
        m_noGoalsRemainingText.Text = m_i18N.Get(HasNextStage ? ALL_DONE_KEY : ALL_DONE_LAST_KEY);
        if (HasNextStage) ReactivateGoalsProgressDisplay();
        else DeactivateGoalsProgressDisplay();
        // On the last stage the condition fails at once and no check marks are made, as their row
        // is hidden there. Clones are switched on one by one, so the model itself can stay
        // inactive.
        for (var i = 0; HasNextStage && i < TotalGoals; i++)
        {
            var check = m_goalCheckItemModel.CloneInto(m_goalCheckItemModel.Node.Parent!);
            check.Node.SetActive(true);
            m_goalCheckItems.Add(check);
        }
        // The slot number counts empty slots too: active goals A, null, B yield items for slots 0
        // and 2.
        foreach (var (slot, goal) in Stage.activeGoals.Index())
            if (goal is not null) m_goalItems.Add(m_goalItemFactory.Create(m_goalItemContainer.Node, Stage, goal, slot));
        UpdateProgressBar();
        m_finalStage.PlayNewStagesPlotPoint();
    }

    protected override void Update()
    {
        // After a claim at real time 10.0 this stays false until 10.5, then turns true again by
        // itself.
        m_goalItemContainer.BlocksInput = Time.RealNow >= m_takesTapsAt;
        if (Time.Frame % FRAME_COUNT_INTERVAL == 0) RefillItems();
    }

    /// <summary>Shows a slot's goal that became active without an event of its creation.</summary>
    private void RefillItems()
    {
        foreach (var item in m_goalItems)
        {
            // Passes over an item that is visible, and one for which there is no goal to show: no
            // current stage, a track outside the list or an empty slot.
            if (item.Node.ActiveInTree || m_content.currentStage?.activeGoals.ElementAtOrDefault(item.TrackId) is not { } goal) continue;
            Log.Error($"{nameof(UIGoalPanel)}.{nameof(Update)} Goal track {item.TrackId} would be disabled. Current: "
                + $"{item.Goal?.staticDataId} New: {goal.staticDataId}");
            item.UpdateGoal(goal);
        }
    }

    /// <summary>
    /// The items take no taps for a moment: the second half of a double click would hit the goal that moves into the place.
    /// </summary>
    private void OnGoalComplete(ClaimGoalPlayerEvent claimed)
    {
        m_takesTapsAt = Time.RealNow + DOUBLE_CLICK_SECONDS;
        // Has to be read before UpdateProgressBar switches the button. Comparing the two states
        // plays the sound on the claim that opens the way, and not again on further claims.
        var couldAscend = m_ascendButton.Node.ActiveSelf;
        UpdateProgressBar();
        if (!couldAscend && m_ascendButton.Node.ActiveSelf) m_audioManager.PostEvent(ALL_COMPLETE_SOUND);
    }

    private void ShowProgressRow(bool isShown)
    {
        m_goalsProgressContainer.SetActive(isShown);
        m_moreSeasonsContainer.SetActive(!isShown);
    }

    public void UpdateProgressBar()
    {
        // Stands before the early return, so that the last stage can show its closing words too.
        m_noGoalsRemainingText.Node.SetActive(CompletedGoals == MaxGoals);
        if (!HasNextStage) return;
        // A chapter offers more goals than it asks for
        var counted = Math.Min(CompletedGoals, TotalGoals);
        // With 3 required, 5 completed goals read as 3/3 because of the cap, and none as a plain
        // 0/3 without colour.
        m_quantityGoalsText.Text = counted > 0 ? $"<color=#2f9e44>{counted}</color>/{TotalGoals}" : $"{counted}/{TotalGoals}";
        foreach (var (i, check) in m_goalCheckItems.Index()) check.SetGoalStatus(CompletedGoals > i);
        var canAscend = Stage.CanAscend();
        // Tested before the next line switches the button on, so the announcement runs once per
        // change from off to on.
        if (canAscend && !m_ascendButton.Node.ActiveSelf) Run(AnnounceAscension());
        m_ascendButton.Node.SetActive(canAscend);
    }

    private IEnumerator AnnounceAscension()
    {
        // The coroutine starts just before the button is switched on; waiting for the end of the
        // frame lets the listeners find it active.
        yield return Wait.EndOfFrame;
        m_eventManager.Raise<AscendButtonDispatchEvent>();
    }

    /// <summary>
    /// Opens the confirmation screen and leaves the stage itself unchanged.
    /// </summary>
    public void Ascend()
    {
        m_screenManager.GetScreen<BossFightConfirmationScreen>().Show();
        m_audioManager.PostEvent(m_showdownAudio);
    }
}
