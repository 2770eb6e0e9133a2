/*
 * Pooled events through which a goal's saved record gets its target, its progress and its claim.
 * Initialize has to come before Apply, because Apply works on the goal that Initialize stored.
 * OnReturnToPool drops those references again, so each use needs a new Initialize. Claiming also
 * touches the stage, whose slot is found by the id of the goal's definition.
 */
namespace Tivra;

/// <summary>Stores the target of a goal that is offered for the first time.</summary>
public class CreateGoalPlayerEvent() : PlayerStateEvent(typeof(CreateGoalPlayerEvent))
{
    protected IGoal? _goal;

    public virtual IGoal goal => _goal!;

    public virtual void Initialize(IGoal goal) => _goal = goal;

    /// <summary>
    /// Freezes the target: a goal may work it out from the current state while none is stored, as
    /// HitGeneratorUnitTargetsGoal does.
    /// </summary>
    public override void Apply() => goal.goalSavedData.SetTargetProgression(goal.targetProgression);

    public override void OnReturnToPool() => _goal = null;
}

/// <summary>Adds to the progress of a goal.</summary>
public class ProgressGoalPlayerEvent : PlayerStateEvent
{
    protected IGoal? _goal;
    protected double _progress;

    public ProgressGoalPlayerEvent() : this(typeof(ProgressGoalPlayerEvent)) { }

    protected ProgressGoalPlayerEvent(params Type[] typesToDispatchAs) : base(typesToDispatchAs) { }

    public virtual IGoal goal => _goal!;
    public virtual double progress => _progress;

    public virtual void Initialize(IGoal goalToProgress, double goalProgress)
    {
        _goal = goalToProgress;
        _progress = goalProgress;
    }

    public override void Apply() => goal.goalSavedData.Progress(_progress);

    public override void OnReturnToPool()
    {
        _progress = 0;
        _goal = null;
    }
}

/// <summary>Sets the progress of a goal; <see cref="ProgressGoalPlayerEvent.progress"/> is the new total here.</summary>
public class SetGoalProgressPlayerEvent()
    : ProgressGoalPlayerEvent(typeof(SetGoalProgressPlayerEvent), typeof(ProgressGoalPlayerEvent))
{
    /// <summary>
    /// Replaces the total instead of adding: with 3 done, a progress of 5 leaves 5 here, where the
    /// base class would leave 8.
    /// </summary>
    public override void Apply() => goal.goalSavedData.SetProgression(_progress);
}

/// <summary>Pays a goal's reward and moves its slot on to the next goal.</summary>
public class ClaimGoalPlayerEvent(IRewardManager rewardManager, ICurrencyManager currencyManager, IEventManager eventManager)
    : GrantRewardPlayerEvent(rewardManager, currencyManager, eventManager, typeof(ClaimGoalPlayerEvent))
{
    protected IGoal? _goal;
    protected IStage? _stage;

    public virtual IGoal goal => _goal!;
    public virtual IStage stage => _stage!;

    public virtual void Initialize(IStage stage, IGoal goal)
    {
        _stage = stage;
        _goal = goal;
    }

    public override void Apply()
    {
        // The reward id comes from the definition, so resetting the record in the next step
        // doesn't affect what is paid.
        GrantRewards([goal.goalData.rewardId], NewSeed());
        goal.goalSavedData.Claim();
        var slot = GetSlotIndexForGoal();
        // A goal that is in no active slot gives a negative index. The stage is then left alone,
        // while the reward and the reset above stand.
        if (slot >= 0)
        {
            stage.stageSavedData.ClaimGoal(slot);
        }
    }

    public override void OnReturnToPool()
    {
        base.OnReturnToPool();
        _goal = null;
        _stage = null;
    }

    protected virtual int GetSlotIndexForGoal()
    {
        // Slots can be empty, hence the null check. The match is by definition id, not by
        // instance: for slots holding nothing, "a" and "b", goal "b" gives 2.
        var slot = Array.FindIndex(stage.activeGoals, active => active?.goalData.id == goal.staticDataId);
        if (slot < 0)
        {
            TivraLog.LogException(new GoalNotFoundException(
                $"Goal with data id {goal.staticDataId} not found in active goal slots for stage {stage.staticDataId} "));
        }
        return slot;
    }
}
