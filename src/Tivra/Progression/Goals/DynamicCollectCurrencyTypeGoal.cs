/*
 * Asks for the gains of one currency, with a target taken from what its generators produce. The
 * data class gives the currency and the time span, and the goal supplies both filters to
 * DynamicCollectGoal.
 */
namespace Tivra;

/// <summary>Collect what the producers of one currency make in a number of seconds.</summary>
public class DynamicCollectCurrencyTypeGoalData : CollectCurrencyTypeGoalData, IDynamicGoalData
{
    public DynamicCollectCurrencyTypeGoalData() { }

    public DynamicCollectCurrencyTypeGoalData(string id, string rewardId, string currencyId, double targetAmount)
        : base(id, rewardId, currencyId, targetAmount) { }

    /// <summary>
    /// Treats the amount as seconds, so 30 becomes 30000 milliseconds.
    /// </summary>
    public virtual long duration => TimerUtil.SecondsToMilliseconds((float)amount);

    protected override IGoal CreateGoal(GoalParameters parameters, IDependencyContainer container) =>
        new DynamicCollectCurrencyTypeGoal(this, parameters);
}

public class DynamicCollectCurrencyTypeGoal(DynamicCollectCurrencyTypeGoalData goalData, GoalParameters parameters)
    : DynamicCollectGoal<DynamicCollectCurrencyTypeGoalData>(goalData, parameters)
{
    /// <summary>
    /// Picks the generators that set the target, while the currency test picks what is watched;
    /// both must follow the same id.
    /// </summary>
    protected override bool IsEligible(IGeneratorEntity generatorEntity) =>
        generatorEntity.generatorBalanceData.payoutCurrencyId == _goalData.currencyId;

    protected override bool IsEligible(ICurrency currency) => currency.staticDataId == _goalData.currencyId;
}
