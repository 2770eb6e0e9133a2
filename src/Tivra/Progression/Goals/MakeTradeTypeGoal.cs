/*
 * Narrows the counting of MakeTradeGoal to the exchanges of one trade, named by its id in the
 * definition.
 */
namespace Tivra;

/// <summary>Make one trade a number of times.</summary>
public class MakeTradeTypeGoalData : GoalData
{
    [Names<ITradeData>] protected string _tradeId = "";

    public MakeTradeTypeGoalData() { }

    public MakeTradeTypeGoalData(string id, string rewardId, string tradeId, double targetAmount)
        : base(id, rewardId, targetAmount) => _tradeId = tradeId;

    public virtual string tradeId => _tradeId;

    protected override IGoal CreateGoal(GoalParameters parameters, IDependencyContainer container) =>
        new MakeTradeTypeGoal(this, parameters);
}

public class MakeTradeTypeGoal(MakeTradeTypeGoalData goalData, GoalParameters parameters)
    : MakeTradeGoal<MakeTradeTypeGoalData>(goalData, parameters)
{
    /// <summary>
    /// The null check comes first because an exchange may belong to no trade; such a one doesn't
    /// count here. Trades are compared by definition id, not by instance.
    /// </summary>
    protected override bool IsEligible(ITrade? trade) => trade is not null && trade.staticDataId == _goalData.tradeId;
}
