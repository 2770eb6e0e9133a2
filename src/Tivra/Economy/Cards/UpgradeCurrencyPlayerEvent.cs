/*
 * Carries a card's upgrade from the decision to the saved level. UpgradeableCurrency.Upgrade
 * checks that it can be paid, then initializes and dispatches the event; Apply takes the
 * currencies and raises the level.
 */
namespace Tivra;

/// <summary>Pays for the next level without asking again whether the player can.</summary>
public class UpgradeCurrencyPlayerEvent(ICurrencyManager currencyManager)
    : ModifierIndexChangedEvent(typeof(UpgradeCurrencyPlayerEvent), typeof(ModifierIndexChangedEvent)), IPlayerStateEvent
{
    protected ICurrencyManager _currencyManager = currencyManager;
    protected IUpgradeableCurrency _upgradeableCurrency = null!;

    public virtual IUpgradeableCurrency upgradeableCurrency => _upgradeableCurrency;

    public virtual void Initialize(IUpgradeableCurrency upgradeableCurrency)
    {
        _upgradeableCurrency = upgradeableCurrency;
        modifier = upgradeableCurrency;
        // Taken before Apply, so listeners can compare both levels even after the record has
        // changed.
        previousIndex = upgradeableCurrency.upgradeableSavedData.upgradeLevel;
        newIndex = previousIndex + 1;
    }

    public virtual void Apply()
    {
        // Payment comes first because it looks up the price by the current level: leaving level 3
        // costs record 3, and after Upgrade the lookup would give record 4.
        PayForUpgrade();
        Upgrade();
    }

    protected virtual void PayForUpgrade()
    {
        foreach (var requirement in upgradeableCurrency.GetLevelUpgradeData(upgradeableCurrency.level)?.upgradeRequirements ?? [])
        {
            _currencyManager.RemoveCurrencyAmount(requirement.requirementId, requirement.requiredAmount);
        }
    }

    protected virtual void Upgrade() => upgradeableCurrency.upgradeableSavedData.Upgrade();

    public override void OnReturnToPool()
    {
        base.OnReturnToPool();
        _upgradeableCurrency = null!;
    }
}
