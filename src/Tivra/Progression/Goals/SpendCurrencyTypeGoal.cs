/*
 * Limits a spending goal to a single currency, which the definition names by id and the goal
 * compares in IsEligible.
 */
namespace Tivra;

/// <summary>Spend an amount of one currency.</summary>
public class SpendCurrencyTypeGoalData : GoalData
{
    [Names<ICurrencyData>] protected string _currencyId = "";

    public SpendCurrencyTypeGoalData() { }

    /// <summary>
    /// The base constructor checks the amount; the currency id is stored without a check here.
    /// </summary>
    public SpendCurrencyTypeGoalData(string id, string rewardId, string currencyId, double targetAmount)
        : base(id, rewardId, targetAmount) => _currencyId = currencyId;

    public virtual string currencyId => _currencyId;

    protected override IGoal CreateGoal(GoalParameters parameters, IDependencyContainer container) =>
        new SpendCurrencyTypeGoal(this, parameters);
}

public class SpendCurrencyTypeGoal(SpendCurrencyTypeGoalData goalData, GoalParameters parameters)
    : SpendGoal<SpendCurrencyTypeGoalData>(goalData, parameters)
{
    /// <summary>
    /// Compares definition ids, so it doesn't matter which instance is passed in.
    /// </summary>
    protected override bool IsEligible(ICurrency currency) => currency.staticDataId == _goalData.currencyId;
}
