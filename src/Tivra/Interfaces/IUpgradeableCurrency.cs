/*
 * Contracts for a currency that also has levels and, as a modifier, changes the numbers of others.
 * Its definition holds the requirements of each level, and its saved record holds the level beside
 * the currency's own progress.
 */
namespace Tivra;

public interface IUpgradeableCurrency : ICurrency, IUpgradeable, IModifier;

public interface IUpgradeableCurrencyData : ICurrencyData, IUpgradeableData, IModifierDataCollection;

public interface IUpgradeableCurrencySavedData : ICurrencySavedData, IUpgradeableSavedData;

public interface IUpgradeableCurrencyManager : ICurrencyManager
{
    IUpgradeableCurrency? GetUpgradeableCurrency(string id);
    IUpgradeableCurrency[] GetAllUpgradeableCurrencies();
}

public interface IUpgradeable
{
    IUpgradeableSavedData upgradeableSavedData { get; }
    string upgradeableId { get; }
    /// <summary>Counted from 0 to <see cref="maxLevel"/>.</summary>
    int level { get; }
    /// <summary>
    /// This is the highest level, not the number of levels: with a maximum of 3 there are four, 0
    /// to 3.
    /// </summary>
    int maxLevel { get; }
    bool isMaxLevel { get; }
    /// <summary>
    /// Null when there is no data for the level, so check before reading its requirements.
    /// </summary>
    IUpgradeLevelData? GetLevelUpgradeData(int level);
    bool CanUpgrade();
    void Upgrade();
}

public interface IUpgradeableSavedData : ISavedData
{
    int upgradeLevel { get; }
    void Upgrade();
}

public interface IUpgradeableData : IStaticData
{
    IUpgradeLevelData[] upgradeLevelDatas { get; }
    IUpgradeLevelData? GetUpgradeDataForLevel(int level);
}

public interface IUpgradeLevelData
{
    IUpgradeRequirement[] upgradeRequirements { get; }
}

public interface IUpgradeRequirement
{
    string requirementId { get; }
    double requiredAmount { get; }
    /// <summary>
    /// The requirement does not look up the balance; the caller finds the currency by requirementId
    /// and passes in what the player has.
    /// </summary>
    float GetUpgradeProgression(double playerCurrencyAmount);
    bool CanUpgrade(double playerCurrencyAmount);
}
