using Brannock.App;
using Brannock.Currencies;
using Brannock.Startup;
using Tivra;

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
        Assert.False(_registry.HasData<ITagData>("tag"));
    }

    [Fact]
    public void A_definition_in_the_wrong_list_ends_the_loading_there()
    {
        Assert.ThrowsAny<Exception>(() => new JsonLoader().Load(_registry, """
            { "ITagData": [{ "$type": "TagData", "_id": "tag" }], "IStageData": [{ "$type": "TagData", "_id": "x" }], "IRewardData": [{ "$type": "CurrencyRewardData", "_id": "r" }] }
            """));
        Assert.Equal((true, false), (_registry.HasData<ITagData>("tag"), _registry.HasData<IRewardData>("r")));
    }
}
