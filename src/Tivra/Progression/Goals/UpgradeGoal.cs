/*
 * Counts upgrades of the currencies that the subclass finds valid. Activate picks them from the
 * entity cache, watches them and reports a definition that they can't satisfy. Each upgrade event
 * then adds one.
 */
using System.Globalization;

namespace Tivra;

/// <summary>Counts upgrades of the valid leveled currencies.</summary>
public abstract class UpgradeGoal<TGoalData>(TGoalData goalData, GoalParameters parameters)
    : EventGoal<TGoalData, UpgradeCurrencyPlayerEvent>(goalData, parameters)
    where TGoalData : class, IGoalData
{
    protected abstract bool IsValid(IUpgradeableCurrency upgradeableCurrency);

    public override void Activate()
    {
        base.Activate();
        var available = 0;
        foreach (var currency in _entityCache.GetEntities<IUpgradeableCurrency>().Where(IsValid))
        {
            // Levels 3 of 10 and 9 of 10 add 7 and 1, so 8 upgrades are available.
            available += currency.maxLevel - currency.level;
            Watch(currency);
        }
        if (_targets.Count == 0)
        {
            ReportInvalidData("no eligible currency detected in this content.");
        }
        if (_goalData.amount > available)
        {
            ReportInvalidData(string.Create(CultureInfo.InvariantCulture,
                $"Goal asked for upgrades: {_goalData.amount} beyond all IUpgradeableCurrency's available upgrades: {available}."));
        }
    }

    protected override void OnEvent(UpgradeCurrencyPlayerEvent gameEvent)
    {
        var currency = gameEvent.upgradeableCurrency;
        // Counted without asking IsValid again, since the subclasses' tests would refuse the very
        // upgrade that reaches the highest level.
        ProgressGoal(1);
        if (currency.isMaxLevel)
        {
            Unwatch(currency);
        }
    }
}
