/*
 * Accepts every exchange that MakeTradeGoal receives and leaves the subscription and the counting
 * to that base class.
 */
namespace Tivra;

/// <summary>Make a number of exchanges, also such as belong to no trade.</summary>
public class MakeAnyTradeGoalData : GoalData
{
    public MakeAnyTradeGoalData() { }

    public MakeAnyTradeGoalData(string id, string rewardId, double targetAmount) : base(id, rewardId, targetAmount) { }

    protected override IGoal CreateGoal(GoalParameters parameters, IDependencyContainer container) =>
        new MakeAnyTradeGoal(this, parameters);
}

public class MakeAnyTradeGoal(MakeAnyTradeGoalData goalData, GoalParameters parameters)
    : MakeTradeGoal<MakeAnyTradeGoalData>(goalData, parameters)
{
    /// <summary>
    /// True for null as well, so an exchange without a trade counts, unlike in MakeTradeTypeGoal.
    /// </summary>
    protected override bool IsEligible(ITrade? trade) => true;
}
