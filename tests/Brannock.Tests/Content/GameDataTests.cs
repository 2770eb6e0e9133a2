/*
 * Checks how JsonLoader fills a StaticDataManager from one JSON document, and that the definition
 * classes say what their text fields hold. The document maps the name of an interface to a list of
 * objects, and each object's "$type" picks the class. xUnit builds the class anew for each test,
 * so each starts from the empty registry of the constructor. The last test loads nothing and walks
 * the definition types by reflection.
 */
using Brannock.App;
using Brannock.Currencies;
using Brannock.Startup;
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Tests.Content;

public sealed class GameDataTests
{
    private readonly StaticDataManager _registry;

    public GameDataTests()
    {
        var pools = new EventPools();
        pools.AddEventToPool(() => new StaticDataAddedEvent());
        _registry = new StaticDataManager(new EventManager(pools));
    }

    [Fact]
    public void Definitions_are_found_under_their_kind()
    {
        // The "$type" of the node carries a namespace and a module that don't fit, so the class
        // has to be found by its bare name, GeneratorSpeedNodeData.
        new JsonLoader().Load(_registry, """
            {
              "IStageData": [
                { "$type": "CorvaneStageData", "_id": "stage_001", "_storeId": "store", "_goalDataSequences": [{ "_goalIds": ["a"] }] }
              ],
              "INodeData": [
                { "$type": "Old.Name.Space.GeneratorSpeedNodeData, Old.Module", "_id": "node", "_bonus": [1.25], "_generatorId": "kettle",
                  "_modifierDatas": [{ "_affectAll": true, "_amounts": [2, 4] }], "_parents": [{ "_parent": "root", "_level": 1 }] }
              ],
              "IUpgradeableCurrencyData": [
                { "$type": "CorvaneUpgradeableCurrencyData", "_id": "card", "_resource": "art",
                  "_upgradeLevelDatas": [{ "_upgradeRequirements": [{ "_requirementId": "card", "_requiredAmount": 2 }] }] }
              ]
            }
            """);

        Assert.Equal("store", Assert.IsType<CorvaneStageData>(_registry.GetData<IStageData>("stage_001")).storeId);
        var node = Assert.IsType<GeneratorSpeedNodeData>(_registry.GetData<INodeData>("node"));
        // Amounts are counted from zero: GetAmount(1) of [2, 4] gives 4.
        Assert.Equal(("kettle", "root", 4), (node.GeneratorId, node.NodeParentsData[0].parent, node.modifierDatas[0].GetAmount(1)));
        Assert.Equal(2, _registry.GetData<IUpgradeableCurrencyData>("card")!.GetUpgradeDataForLevel(0)!.upgradeRequirements[0].requiredAmount);
    }

    [Fact]
    public void One_unknown_class_fails_the_whole_document()
    {
        var error = Assert.ThrowsAny<Exception>(() => new JsonLoader().Load(_registry, """
            { "ITagData": [{ "$type": "TagData", "_id": "tag" }], "IStageData": [{ "$type": "System.Diagnostics.Process", "_id": "x" }] }
            """));
        Assert.Contains("Process", error.GetBaseException().Message, StringComparison.Ordinal);
        // The tag is valid and comes first, yet it must not be stored: class names are settled
        // before anything enters the registry.
        Assert.False(_registry.HasData<ITagData>("tag"));
    }

    [Fact]
    public void A_definition_in_the_wrong_list_ends_the_loading_there()
    {
        Assert.ThrowsAny<Exception>(() => new JsonLoader().Load(_registry, """
            { "ITagData": [{ "$type": "TagData", "_id": "tag" }], "IStageData": [{ "$type": "TagData", "_id": "x" }], "IRewardData": [{ "$type": "CurrencyRewardData", "_id": "r" }] }
            """));
        // Here the class exists but doesn't fit its list. Lists are stored in document order, so
        // the tag before the bad entry stays and the reward after it never arrives.
        Assert.Equal((true, false), (_registry.HasData<ITagData>("tag"), _registry.HasData<IRewardData>("r")));
    }

    /// <summary>--check-content can hold authors only to what a definition says.</summary>
    [Fact]
    public void Every_text_in_a_definition_says_what_it_holds()
    {
        Type[] roots = [typeof(IStaticData), typeof(PlotPointFrameData), typeof(JsonLoader)];
        var definitions = roots.SelectMany(static root => root.Assembly.GetTypes())
            .Where(static type => type is { IsAbstract: false, IsGenericType: false } && type.IsAssignableTo(typeof(IStaticData))).ToList();
        var silent = new HashSet<string>();
        // Their parts join them on the way
        for (var i = 0; i < definitions.Count; i++)
            foreach (var field in StoredFieldsResolver.FieldsOf(definitions[i]))
            {
                var part = field.FieldType.GetElementType() ?? field.FieldType.GetGenericArguments().FirstOrDefault() ?? field.FieldType;
                // && binds before ||, so a name that ends in Id or Ids needs NamesAttribute, and a
                // rule alone is not enough: "_goalIds" is trimmed to "_goalId" and stays silent
                // with a mere FieldRuleAttribute.
                var isClear = field.Name == "_id" || field.IsDefined(typeof(NamesAttribute), inherit: false)
                    || !field.Name.TrimEnd('s').EndsWith("Id", StringComparison.Ordinal) && field.IsDefined(typeof(FieldRuleAttribute), inherit: false);
                if (part == typeof(string) && !isClear) silent.Add($"{field.DeclaringType!.Name}.{field.Name}");
                // The list grows while it is walked, which the loop by index allows and a foreach
                // would not. The Contains check keeps types that refer to each other from looping
                // forever.
                if (roots.Any(root => root.Assembly == part.Assembly) && !definitions.Contains(part)) definitions.Add(part);
            }
        // Proves that the walk got as far as GachaItem; a walk that found nothing would leave the
        // silent set empty too.
        Assert.Contains(typeof(GachaItem), definitions);
        Assert.Empty(silent);
    }
}
