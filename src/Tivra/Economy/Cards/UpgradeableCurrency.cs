/*
 * The runtime card, joining its definition, which holds prices and modifiers, with its saved
 * record, which holds the level. The level is both the index of the price for the next step and
 * the index of the modifier amounts in force. Upgrade checks the price through the currency
 * manager and leaves payment and the level change to an UpgradeCurrencyPlayerEvent.
 */
namespace Tivra;

/// <summary>A card: its amount are the copies collected, and its modifiers grow with its level.</summary>
public class UpgradeableCurrency(UpgradeableCurrencyParameters parameters) : Currency(parameters), IUpgradeableCurrency
{
    /// <summary>
    /// The parameters are typed for plain currencies, so a record or definition that isn't a card's
    /// fails here, at construction.
    /// </summary>
    protected IUpgradeableCurrencySavedData _upgradeableCurrencySavedData = (IUpgradeableCurrencySavedData)parameters.currencySavedData;
    protected IUpgradeableCurrencyData _upgradeableCurrencyData = (IUpgradeableCurrencyData)parameters.currencyData;
    protected ICurrencyManager _currencyManager = parameters.currencyManager;

    public virtual IUpgradeableSavedData upgradeableSavedData => _upgradeableCurrencySavedData;
    public virtual int level => _upgradeableCurrencySavedData.upgradeLevel;
    public virtual string upgradeableId => _upgradeableCurrencyData.id;
    /// <summary>
    /// Levels count from 0 and each record leads out of one: with five records, levels 0 to 4 can
    /// be left and 5 is the highest. A card without records is at its maximum from the start.
    /// </summary>
    public virtual int maxLevel => _upgradeableCurrencyData.upgradeLevelDatas.Length;
    public virtual bool isMaxLevel => level >= maxLevel;

    /// <summary>A card that was never obtained modifies nothing.</summary>
    public virtual bool canBeApplied => obtained;
    public virtual string modifierId => _upgradeableCurrencyData.id;
    public virtual int modifierDataIndex => level;
    public virtual IModifierDataCollection modifierDataCollection => _upgradeableCurrencyData;

    public virtual IUpgradeLevelData? GetLevelUpgradeData(int level) => _upgradeableCurrencyData.GetUpgradeDataForLevel(level);

    /// <summary>
    /// Null at the maximum, where no record exists to look up. Testing isMaxLevel first also keeps
    /// a card without records from logging an error in the definition.
    /// </summary>
    public virtual IUpgradeRequirement[]? GetNextUpgradeRequirement() =>
        isMaxLevel ? null : GetLevelUpgradeData(level)?.upgradeRequirements;

    /// <summary>The amount of one currency that the next level takes, -1 when it takes none.</summary>
    public virtual double GetUpgradeRequirement(string requirementId) =>
        GetNextUpgradeRequirement()?.FirstOrDefault(requirement => requirement.requirementId == requirementId)?.requiredAmount ?? -1;

    /// <summary>
    /// Missing requirements skip the loop, which is why the maximum is tested again at the end.
    /// Below it, a level with an empty price list can be left for nothing.
    /// </summary>
    public virtual bool CanUpgrade()
    {
        foreach (var requirement in GetNextUpgradeRequirement() ?? [])
        {
            if (!IsMet(requirement))
            {
                return false;
            }
        }
        return !isMaxLevel;
    }

    /// <summary>
    /// An invalid requirement blocks the upgrade instead of letting the exception reach whoever
    /// asked.
    /// </summary>
    private bool IsMet(IUpgradeRequirement requirement)
    {
        try
        {
            return requirement.CanUpgrade(_currencyManager.GetCurrencyAmount(requirement.requirementId));
        }
        catch (InvalidUpgradeRequirementException exception)
        {
            TivraLog.LogException(exception);
            return false;
        }
    }

    /// <summary>
    /// Does nothing when the card can't be upgraded. The check belongs here, before the dispatch,
    /// since the event takes the payment without one.
    /// </summary>
    public virtual void Upgrade()
    {
        if (!CanUpgrade())
        {
            return;
        }
        var upgrade = _eventManager.Get<UpgradeCurrencyPlayerEvent>();
        upgrade.Initialize(this);
        _eventManager.Dispatch(upgrade, this);
    }

    /// <summary>With the first copy the modifiers begin to count, so whoever they modify hears of it first.</summary>
    protected override void CheckObtainedEvent(bool wasObtained)
    {
        // Only the step from not obtained to obtained counts; further copies leave the modifiers
        // as they are.
        if (!wasObtained && obtained)
        {
            var changed = _eventManager.Get<ModifierIndexChangedEvent>();
            changed.modifier = this;
            _eventManager.Dispatch(changed, this);
        }
        base.CheckObtainedEvent(wasObtained);
    }
}

public class UpgradeableCurrencyParameters : CurrencyParameters
{
    public ICurrencyManager currencyManager { get; set; } = null!;
}
