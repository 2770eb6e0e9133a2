/*
 * Holds the definitions as arrays, one for each kind, and registers them with a static data
 * manager. Load goes through the arrays in a fixed order and gives each to AddStaticData, which
 * reports empty places and registers the rest as one batch. A new array must also be added to
 * Load, or its definitions are never registered.
 */
namespace Tivra;

/// <summary>The definitions of one content, or those that all contents share.</summary>
public class EntitiesDatabase
{
    /// <summary>
    /// May stay null, and Load then registers the arrays alone.
    /// </summary>
    public IContentData? contentData { get; init; }
    /// <summary>
    /// The arrays start empty, so a database may set only those it needs. Their entries may be
    /// null, but the arrays themselves must not be, as AddStaticData reads their length.
    /// </summary>
    public IStageData?[] stageData { get; init; } = [];
    public IGeneratorEntityData?[] generatorEntityData { get; init; } = [];
    public IGeneratorData?[] generatorData { get; init; } = [];
    public ICollectorEntityData?[] collectorEntityData { get; init; } = [];
    public ICollectorData?[] collectorData { get; init; } = [];
    public ICharacterData?[] characterData { get; init; } = [];
    public IGeneratorBalanceData?[] generatorBalanceData { get; init; } = [];
    public ICollectorBalanceData?[] collectorBalanceData { get; init; } = [];
    public ICurrencyData?[] currencyData { get; init; } = [];
    public IUpgradeableCurrencyData?[] upgradeableCurrencyData { get; init; } = [];
    public IGeneratorUnitTargetSequenceData?[] generatorUnitTargetSequenceData { get; init; } = [];
    public IGeneratorUnitTargetData?[] generatorUnitTargetData { get; init; } = [];
    public AscensionRewardData?[] ascensionRewardData { get; init; } = [];
    public IRewardData?[] rewardData { get; init; } = [];
    public ITimedRewardData?[] timedRewardData { get; init; } = [];
    public IGoalData?[] goalData { get; init; } = [];
    public IModifierCategoryData?[] modifierCategoryData { get; init; } = [];
    public IBoostData?[] boostData { get; init; } = [];
    public IRarityData?[] rarityData { get; init; } = [];
    public ITagData?[] tagData { get; init; } = [];
    public IExchangeRateData?[] exchangeRateData { get; init; } = [];
    public ITradeData?[] tradeData { get; init; } = [];
    public IMilestoneData?[] milestoneData { get; init; } = [];
    public IEventSettingsData?[] eventSettingsData { get; init; } = [];

    /// <summary>What others refer to comes first: rarities and tags before the trades and currencies that carry them.</summary>
    public virtual void Load(IStaticDataManager registry)
    {
        if (contentData is not null)
        {
            registry.AddData(contentData);
        }
        // The element type of the array becomes T, and with it the key in the registry: rarityData
        // is registered as IRarityData, whatever the classes of its entries.
        AddStaticData(registry, rarityData);
        AddStaticData(registry, tagData);
        AddStaticData(registry, exchangeRateData);
        AddStaticData(registry, tradeData);
        AddStaticData(registry, stageData);
        AddStaticData(registry, modifierCategoryData);
        AddStaticData(registry, generatorEntityData);
        AddStaticData(registry, generatorData);
        AddStaticData(registry, collectorEntityData);
        AddStaticData(registry, collectorData);
        AddStaticData(registry, generatorBalanceData);
        AddStaticData(registry, collectorBalanceData);
        AddStaticData(registry, characterData);
        AddStaticData(registry, currencyData);
        AddStaticData(registry, upgradeableCurrencyData);
        AddStaticData(registry, generatorUnitTargetSequenceData);
        AddStaticData(registry, generatorUnitTargetData);
        AddStaticData(registry, rewardData);
        AddStaticData(registry, timedRewardData);
        AddStaticData(registry, goalData);
        AddStaticData(registry, ascensionRewardData);
        AddStaticData(registry, boostData);
        AddStaticData(registry, milestoneData);
        AddStaticData(registry, eventSettingsData);
    }

    protected virtual void AddStaticData<T>(IStaticDataManager registry, T?[] definitions) where T : class, IStaticData
    {
        // A gap is logged with its index and does not stop the loading: of [a, null, b], index 1
        // is reported, and a and b are registered.
        for (var i = 0; i < definitions.Length; i++)
        {
            if (definitions[i] is null)
            {
                TivraLog.LogException(new DataException($"Index <b>{i}</b> within <b>{typeof(T).Name}</b> array in Entities Database is null"));
            }
        }
        // OfType drops the nulls and copies the rest into a new array, so the registry never holds
        // the database's own array. An empty array is passed on as well.
        registry.AddDataCollection<T>([.. definitions.OfType<T>()]);
    }
}
