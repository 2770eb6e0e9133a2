/*
 * Binds a row to a slot of the stage and not to one goal, so the goal can change beneath it.
 * UpdateGoal drops the old goal's subscriptions, fills the row and subscribes to the new goal; a
 * claim calls it with null, which hides the row. The listener for created goals belongs to the
 * view itself, so it outlives the claim and can bring the row back.
 */
namespace Tivra.Tools.Common;

/// <summary>Follows one goal slot of the stage: hidden when its goal is claimed, shown again with the slot's next one.</summary>
public class CanvasGoalView : CanvasView
{
    private readonly Subscriptions _ofGoal = new();
    private IStage _stage = null!;
    private int _trackIndex;
    private Button m_claimButton = null!;
    private Label m_goalTitle = null!, m_goalReward = null!;
    private Slider m_progressSlider = null!;

    /// <summary>
    /// The active goal is looked up on the click, as the slot may hold another one by then.
    /// </summary>
    protected override void Awake() => m_claimButton.AddListener(() => _stage.ClaimGoal(_stage.GetActiveGoal(_trackIndex)!));

    public virtual void Initialize(int trackIndex, IStage stage, IDependencyContainer dependencyContainer)
    {
        Connect(dependencyContainer);
        (_trackIndex, _stage) = (trackIndex, stage);
        UpdateGoal(stage.GetActiveGoal(trackIndex));
        Listen<CreateGoalPlayerEvent>(OnCreateGoal);
    }

    public override void Cleanup()
    {
        base.Cleanup();
        _ofGoal.Clear();
    }

    protected virtual void UpdateGoal(IGoal? goal)
    {
        // Cleared even when the goal is null; otherwise the old goal could still write its
        // progress into this row.
        _ofGoal.Clear();
        Node.SetActive(goal is not null);
        if (goal is null) return;
        Node.Name = goal.goalData.id;
        m_goalTitle.Text = $"Goal ID: {goal.goalData.id}";
        m_goalReward.Text = $"Reward ID: {goal.goalData.rewardId}";
        ShowProgress(goal);
        _ofGoal.Add<ProgressGoalPlayerEvent>(_eventManager, _ => ShowProgress(goal), goal);
        _ofGoal.Add<ClaimGoalPlayerEvent>(_eventManager, _ => UpdateGoal(null), goal);
    }

    protected virtual void OnCreateGoal(CreateGoalPlayerEvent gameEvent)
    {
        // Goals of other slots raise this event too, so only the one now active in this slot is
        // taken.
        if (gameEvent.goal == _stage.GetActiveGoal(_trackIndex)) UpdateGoal(gameEvent.goal);
    }

    private void ShowProgress(IGoal goal)
    {
        m_progressSlider.Value = goal.normalizedProgress;
        m_claimButton.Interactable = goal.canClaim;
    }
}
