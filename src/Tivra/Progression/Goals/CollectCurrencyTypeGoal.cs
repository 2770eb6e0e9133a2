/*
 * Adds up the gains of the currency with one id. The data class names the currency and creates the
 * goal, which filters what CollectGoal watches.
 */
namespace Tivra;

/// <summary>Collect an amount of one currency.</summary>
public class CollectCurrencyTypeGoalData : GoalData
{
    [Names<ICurrencyData>, Optional("_upgradeableCurrencyId"), Optional("_any")] protected string _currencyId = "";

    public CollectCurrencyTypeGoalData() { }

    public CollectCurrencyTypeGoalData(string id, string rewardId, string currencyId, double targetAmount)
        : base(id, rewardId, targetAmount) => _currencyId = currencyId;

    /// <summary>
    /// Virtual because CollectUpgradeableCurrencyTypeGoalData answers from a field of its own; read
    /// this property rather than _currencyId.
    /// </summary>
    public virtual string currencyId => _currencyId;

    protected override IGoal CreateGoal(GoalParameters parameters, IDependencyContainer container) =>
        new CollectCurrencyTypeGoal(this, parameters);
}

public class CollectCurrencyTypeGoal(CollectCurrencyTypeGoalData goalData, GoalParameters parameters)
    : CollectGoal<CollectCurrencyTypeGoalData>(goalData, parameters)
{
    protected override bool IsEligible(ICurrency currency) => currency.staticDataId == _goalData.currencyId;
}
