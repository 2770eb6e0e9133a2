/*
 * Follows the highest level among the upgradeable currencies with one data id. Activation finds
 * the furthest one and sends its level; each upgrade event then sends the new level if that
 * currency leads. Levels are sent as absolute values, so repeated events do not add up.
 */
using System.Globalization;

namespace Tivra;

/// <summary>Bring a card to a level. Progress is the highest level reached, not a count of upgrades.</summary>
public class GetUpgradesForCurrencyTypeGoalData : GoalData
{
    [Names<IUpgradeableCurrencyData>] protected string _currencyId = "";

    public GetUpgradesForCurrencyTypeGoalData() { }

    public GetUpgradesForCurrencyTypeGoalData(string id, string rewardId, string currencyId, double targetAmount)
        : base(id, rewardId, targetAmount) => _currencyId = currencyId;

    public virtual string currencyId => _currencyId;

    protected override IGoal CreateGoal(GoalParameters parameters, IDependencyContainer container) =>
        new GetUpgradesForCurrencyTypeGoal(this, parameters);
}

public class GetUpgradesForCurrencyTypeGoal(GetUpgradesForCurrencyTypeGoalData goalData, GoalParameters parameters)
    : EventGoal<GetUpgradesForCurrencyTypeGoalData, UpgradeCurrencyPlayerEvent>(goalData, parameters)
{
    protected IUpgradeableCurrency? _mostUpgradedCurrency;

    public override void Activate()
    {
        base.Activate();
        var currencies = _entityCache.GetEntitiesByDataId<IUpgradeableCurrency>(_goalData.currencyId);
        _mostUpgradedCurrency = WatchFurthest(currencies, currency => currency.level);
        if (_mostUpgradedCurrency is null)
        {
            ReportInvalidData($"Currency with staticDataId: {_goalData.currencyId} cannot be found");
            // Without a currency there is no maximum to check and no level to send.
            return;
        }
        // Checks the maximum of the furthest currency alone and just logs, so its current level is
        // still sent below.
        if (_goalData.amount > _mostUpgradedCurrency.maxLevel)
        {
            ReportInvalidData(string.Create(CultureInfo.InvariantCulture,
                $"Goal asked for upgrades: {_goalData.amount} beyond all IUpgradeableCurrency's available level: {_mostUpgradedCurrency.maxLevel}."));
        }
        SetProgressGoal(_mostUpgradedCurrency.level);
    }

    protected override void OnEvent(UpgradeCurrencyPlayerEvent gameEvent)
    {
        var currency = gameEvent.upgradeableCurrency;
        // The leader's own upgrades always pass. With the leader at level 3, another reaching 3 is
        // ignored and one reaching 4 takes over. Comparing with a missing leader is false, so the
        // currency would become the leader.
        if (currency != _mostUpgradedCurrency && currency.level <= _mostUpgradedCurrency?.level)
        {
            return;
        }
        _mostUpgradedCurrency = currency;
        SetProgressGoal(currency.level);
    }
}
