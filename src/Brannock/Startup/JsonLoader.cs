/*
 * Turns a JSON document into registered static data. Parse reads it into lists by the name of
 * their interface, then Load walks s_sections in order and hands each list found to the static
 * data manager as its own type. Story sections go to the plot point provider instead, as untyped
 * records. Both tables are also the source of Kinds, so a new kind of data needs an entry in one
 * of them.
 */
using Brannock.Content;
using Brannock.Currencies;
using Brannock.LiveEvents;
using Brannock.Offers;
using Brannock.Progression;
using Brannock.Store;
using Brannock.Story;
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Startup;

/// <summary>
/// Reads the game data of a content: one document with a list of definitions for each kind. Everything is read before
/// anything is registered, and what others refer to is registered first.
/// </summary>
public sealed class JsonLoader
{
    /// <summary>
    /// The order of entries is the order of registration, so a kind belongs after those it refers
    /// to. The interface's name is the key in the document: IStoreData is read from the list
    /// "IStoreData". Two entries of the same name, here or in the story sections, would make Kinds
    /// throw.
    /// </summary>
    private static readonly (Type Kind, Action<IStaticDataManager, List<IStaticData>> Add)[] s_sections =
    [
        Section<IContentData>(), Section<IRarityData>(), Section<ITagData>(), Section<ITradeData>(), Section<IExchangeRateData>(),
        Section<IGeneratorEntityData>(), Section<ICollectorEntityData>(), Section<IStageData>(), Section<IModifierCategoryData>(),
        Section<IGeneratorData>(), Section<IGeneratorBalanceData>(), Section<ICollectorData>(), Section<ICollectorBalanceData>(),
        Section<ICharacterData>(), Section<ICurrencyData>(), Section<IUpgradeableCurrencyData>(),
        Section<IGeneratorUnitTargetSequenceData>(), Section<IGeneratorUnitTargetData>(), Section<IRewardData>(),
        Section<ITimedRewardData>(), Section<IGoalData>(), Section<CorvaneAscensionRewardData>(), Section<IBoostData>(),
        Section<ITutorialData>(), Section<IStoreData>(), Section<IIAPProductData>(), Section<IEventSettingsData>(),
        Section<IMilestoneData>(), Section<ICorvanePlotPointStageData>(), Section<ISpecialOfferData>(), Section<ICoolKidsListData>(),
        Section<IContentResourcesData>(), Section<ILeaderboardRewardsData>(), Section<IPiggyBankData>(), Section<INodeData>(),
    ];

    /// <summary>When which scene plays. The scenes themselves come apart from the data.</summary>
    private static readonly Type[] s_storySections = [typeof(IPlotPointSequenceCollectionData), typeof(IPlotPointActivationConditionData)];

    /// <summary>
    /// Runs before the first use of the class, so the types of both assemblies are allowed by the
    /// time Parse meets a class name.
    /// </summary>
    static JsonLoader() =>
        StoredTypes.shared.AllowAll<IStaticData>(typeof(IStaticData).Assembly).AllowAll<IStaticData>(typeof(JsonLoader).Assembly);

    /// <summary>By the names of their lists.</summary>
    internal static IReadOnlyDictionary<string, Type> Kinds =>
        s_sections.Select(static s => s.Kind).Concat(s_storySections).ToDictionary(static kind => kind.Name);

    /// <summary>
    /// A section missing from the document is passed over, and a list whose name is in neither
    /// table is ignored. Without a provider the story sections are skipped, though they are still
    /// parsed and can still fail the whole document.
    /// </summary>
    public void Load(IStaticDataManager staticDataManager, string json, IPlotPointDataProvider? plotPointDataProvider = null)
    {
        var document = Parse(json);
        foreach (var (kind, add) in s_sections)
            if (document.TryGetValue(kind.Name, out var records)) add(staticDataManager, records);
        foreach (var kind in s_storySections)
            if (document.TryGetValue(kind.Name, out var records)) plotPointDataProvider?.AddRecords(kind.Name, records);
    }

    /// <summary>Fails as a whole when one class is unknown.</summary>
    internal static Dictionary<string, List<IStaticData>> Parse(string json) =>
        StoredJson.Read<Dictionary<string, List<IStaticData>>>(json);

    /// <summary>
    /// Binds the type while it is known, so the table can hold sections of different types behind
    /// one signature. The list is cast in full before the manager is called: a misplaced record
    /// throws before its section is added.
    /// </summary>
    private static (Type, Action<IStaticDataManager, List<IStaticData>>) Section<T>() where T : class, IStaticData =>
        (typeof(T), static (manager, records) => manager.AddDataCollection([.. records.Select(As<T>)]));

    /// <summary>
    /// A boost record in the "IStoreData" list, for example, throws with its class, its id and
    /// IStoreData, which is enough to find it in the document.
    /// </summary>
    private static T As<T>(IStaticData record) where T : class =>
        record as T ?? throw new InvalidCastException($"{record.GetType().Name} \"{record.id}\" does not belong to {typeof(T).Name}");
}
