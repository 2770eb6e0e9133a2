/*
 * Defines a card and builds its runtime object and saved record. Create prepares the modifier
 * categories, fills the parameters shared with plain currencies, adds the currency manager that
 * upgrades need, and constructs the card from them.
 */
namespace Tivra;

/// <summary>A card: one record for each level to leave, and modifiers with an amount for each level.</summary>
public class UpgradeableCurrencyData(
    string id,
    string? rarityId,
    bool isContentSpecific = true,
    bool defaultAvailable = false,
    UpgradeLevelData[]? upgradeLevelDatas = null,
    ModifierData[]? upgradeableCurrencyModifierDatas = null,
    double exchangeValue = 0,
    string[]? tagIds = null)
    : CurrencyData(id, rarityId, isContentSpecific, defaultAvailable, exchangeValue, tagIds), IUpgradeableCurrencyData
{
    /// <summary>
    /// Null becomes an empty array, so the length can be read without a null check.
    /// </summary>
    protected UpgradeLevelData[] _upgradeLevelDatas = upgradeLevelDatas ?? [];
    protected ModifierData[] _upgradeableCurrencyModifierDatas = upgradeableCurrencyModifierDatas ?? [];

    public virtual IUpgradeLevelData[] upgradeLevelDatas => _upgradeLevelDatas;
    public virtual IModifierData[] modifierDatas => _upgradeableCurrencyModifierDatas;

    public virtual IUpgradeLevelData? GetUpgradeDataForLevel(int level)
    {
        if (upgradeLevelDatas.Length == 0)
        {
            TivraLog.LogException(new DataException($"Zero length Upgrade Requirements found in Upgradeable Currency <b>{id}</b>"));
        }
        // Null for a level outside the array: with three records, levels 0 to 2 find one and level
        // 3 doesn't. Callers must handle null.
        return upgradeLevelDatas.ElementAtOrDefault(level);
    }

    protected virtual void InitializeModifierData(IStaticDataManager staticDataManager) =>
        modifierDatas.InitializeCategories(staticDataManager);

    public override ISavedData CreateSavedData(string savedId, IDependencyContainer container) =>
        new UpgradeableCurrencySavedData(savedId, container, defaultAvailable);

    public override T? Create<T>(IDependencyContainer container) where T : class
    {
        InitializeModifierData(container.Resolve<IStaticDataManager>());
        var parameters = Fill(new UpgradeableCurrencyParameters(), container);
        // Has to be set before the card is constructed, because UpgradeableCurrency copies it into
        // a field at that point.
        parameters.currencyManager = container.Resolve<ICurrencyManager>();
        return new UpgradeableCurrency(parameters) as T;
    }
}
