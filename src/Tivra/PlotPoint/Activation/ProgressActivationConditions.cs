/*
 * Releases scenes on the player's progress with goals, milestones and currencies. Each condition
 * only narrows one event type through IsMet, while EventActivationCondition subscribes and fires.
 * Each data class stores the value to compare with and builds its condition from it. The tests run
 * as events arrive; Start does not look at what was reached before.
 */
namespace Tivra.PlotPoint;

public class GoalClaimedActivationCondition(string goalId) : EventActivationCondition<ClaimGoalPlayerEvent>
{
    /// <summary>
    /// Waits for the claim itself; GoalReadyToClaimActivationCondition covers the moment before it.
    /// </summary>
    protected override bool IsMet(ClaimGoalPlayerEvent gameEvent) => gameEvent.goal.goalData.id == goalId;
}

public class GoalClaimedActivationConditionData(string id = "", string goalId = "") : BasePlotPointActivationConditionData(id)
{
    [Names<IGoalData>] protected string _goalId = goalId;

    /// <summary>
    /// Gives a separate record with the same values, as the other copy constructors here do.
    /// </summary>
    public GoalClaimedActivationConditionData(GoalClaimedActivationConditionData source) : this(source.id, source._goalId) { }

    public override IPlotPointActivationCondition CreateCondition() => new GoalClaimedActivationCondition(_goalId);
}

public class GoalReadyToClaimActivationCondition(string goalId) : EventActivationCondition<ProgressGoalPlayerEvent>
{
    /// <summary>
    /// Both parts are needed: without canClaim, the first progress on the goal would release the
    /// scene. With it, progress at 3 of 5 is passed over as long as the goal cannot be claimed.
    /// </summary>
    protected override bool IsMet(ProgressGoalPlayerEvent gameEvent) => gameEvent.goal.goalData.id == goalId && gameEvent.goal.canClaim;
}

public class GoalReadyToClaimActivationConditionData(string id = "", string goalId = "") : BasePlotPointActivationConditionData(id)
{
    [Names<IGoalData>] protected string _goalId = goalId;

    public GoalReadyToClaimActivationConditionData(GoalReadyToClaimActivationConditionData source) : this(source.id, source._goalId) { }

    public override IPlotPointActivationCondition CreateCondition() => new GoalReadyToClaimActivationCondition(_goalId);
}

/// <summary>The claim that brings the stage to exactly that many.</summary>
public class NumGoalsClaimedActivationCondition(int count) : EventActivationCondition<ClaimGoalPlayerEvent>
{
    /// <summary>
    /// Which goal was claimed plays no part; the event only prompts a look at the armed stage's
    /// saved data. With a count of 3, the claim that leaves 3 completed goals matches, while those
    /// that leave 2 or 4 do not. This counts on the claim being in the saved data before the event
    /// is handled.
    /// </summary>
    protected override bool IsMet(ClaimGoalPlayerEvent gameEvent) => _stage.stageSavedData.GetNumberOfCompletedGoals() == count;
}

public class NumGoalsClaimedActivationConditionData(string id = "", int count = 0) : BasePlotPointActivationConditionData(id)
{
    /// <summary>
    /// Goals completed before the condition was armed count too, since the total comes from the
    /// stage's saved data and not from a tally kept here.
    /// </summary>
    [Above(0)] protected int _count = count;

    public NumGoalsClaimedActivationConditionData(NumGoalsClaimedActivationConditionData source) : this(source.id, source._count) { }

    public override IPlotPointActivationCondition CreateCondition() => new NumGoalsClaimedActivationCondition(_count);
}

public class MilestoneCompletedActivationCondition(string milestoneId) : EventActivationCondition<MilestoneCompletedPlayerEvent>
{
    /// <summary>
    /// Matches on the milestone's own id, whatever goal or stage it belongs to.
    /// </summary>
    protected override bool IsMet(MilestoneCompletedPlayerEvent gameEvent) => gameEvent.milestone.milestoneData.id == milestoneId;
}

public class MilestoneCompletedActivationConditionData(string id = "", string milestoneId = "") : BasePlotPointActivationConditionData(id)
{
    [Names<IMilestoneData>] protected string _milestoneId = milestoneId;

    public MilestoneCompletedActivationConditionData(MilestoneCompletedActivationConditionData source)
        : this(source.id, source._milestoneId) { }

    public override IPlotPointActivationCondition CreateCondition() => new MilestoneCompletedActivationCondition(_milestoneId);
}

public class CurrencyObtainedActivationCondition(string currencyId) : EventActivationCondition<CurrencyObtainedEvent>
{
    /// <summary>
    /// Looks at the currency only and not at the amount, so the first event for it is enough.
    /// </summary>
    protected override bool IsMet(CurrencyObtainedEvent gameEvent) => gameEvent.currency.staticDataId == currencyId;
}

public class CurrencyObtainedActivationConditionData(string id = "", string currencyId = "") : BasePlotPointActivationConditionData(id)
{
    [Names<ICurrencyData>] protected string _currencyId = currencyId;

    public CurrencyObtainedActivationConditionData(CurrencyObtainedActivationConditionData source) : this(source.id, source._currencyId) { }

    /// <summary>
    /// The id is handed over as it stands; an id that fits no currency shows no error here, the
    /// condition just is not met.
    /// </summary>
    public override IPlotPointActivationCondition CreateCondition() => new CurrencyObtainedActivationCondition(_currencyId);
}
