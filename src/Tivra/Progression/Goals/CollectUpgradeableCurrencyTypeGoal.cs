/*
 * Adds up the gains of one upgradeable currency, or of all of them when any is set. The data class
 * extends the plain currency variant but creates its own goal, whose filter decides what
 * CollectGoal watches.
 */
namespace Tivra;

/// <summary>Collect copies of one card, or of any.</summary>
public class CollectUpgradeableCurrencyTypeGoalData : CollectCurrencyTypeGoalData
{
    [Names<IUpgradeableCurrencyData>, Optional("_any")] protected string _upgradeableCurrencyId = "";
    protected bool _any;

    public CollectUpgradeableCurrencyTypeGoalData() { }

    public CollectUpgradeableCurrencyTypeGoalData(string id, string rewardId, string upgradeableCurrencyId, double targetAmount, bool any)
        : base(id, rewardId, upgradeableCurrencyId, targetAmount)
    {
        _upgradeableCurrencyId = upgradeableCurrencyId;
        _any = any;
    }

    /// <summary>
    /// Replaces the inherited answer, so the goal compares against _upgradeableCurrencyId and not
    /// _currencyId.
    /// </summary>
    public override string currencyId => _upgradeableCurrencyId;
    public virtual bool any => _any;

    protected override IGoal CreateGoal(GoalParameters parameters, IDependencyContainer container) =>
        new CollectUpgradeableCurrencyTypeGoal(this, parameters);
}

public class CollectUpgradeableCurrencyTypeGoal(CollectUpgradeableCurrencyTypeGoalData goalData, GoalParameters parameters)
    : CollectGoal<CollectUpgradeableCurrencyTypeGoalData>(goalData, parameters)
{
    /// <summary>
    /// The type test comes first, so any widens the choice to every upgradeable currency but never
    /// to a plain one.
    /// </summary>
    protected override bool IsEligible(ICurrency currency) =>
        currency is IUpgradeableCurrency && (_goalData.any || currency.currencyData.id == _goalData.currencyId);
}
