/*
 * Lets UpgradeGoal count the upgrades of all currencies that can still rise in level.
 */
namespace Tivra;

/// <summary>Upgrade cards a number of times, whichever they are.</summary>
public class UpgradeAnyCurrencyGoalData : GoalData
{
    public UpgradeAnyCurrencyGoalData() { }

    public UpgradeAnyCurrencyGoalData(string id, string rewardId, double targetAmount) : base(id, rewardId, targetAmount) { }

    protected override IGoal CreateGoal(GoalParameters parameters, IDependencyContainer container) =>
        new UpgradeAnyCurrencyGoal(this, parameters);
}

public class UpgradeAnyCurrencyGoal(UpgradeAnyCurrencyGoalData goalData, GoalParameters parameters)
    : UpgradeGoal<UpgradeAnyCurrencyGoalData>(goalData, parameters)
{
    /// <summary>
    /// A currency at its highest level has no upgrade left to offer, so UpgradeGoal neither watches
    /// it nor adds it to the available upgrades.
    /// </summary>
    protected override bool IsValid(IUpgradeableCurrency upgradeableCurrency) => !upgradeableCurrency.isMaxLevel;
}
