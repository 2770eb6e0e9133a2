using Brannock.Progression;
using Brannock.Startup;
using Tivra;

namespace Brannock.Tests.Content;

public sealed class GameDataTests : IDisposable
{
    private readonly StaticDataManager _registry;
    private readonly string _assets = Directory.CreateTempSubdirectory("brannock-assets-").FullName;

    public GameDataTests()
    {
        var pools = new EventPools();
        pools.AddEventToPool(() => new StaticDataAddedEvent());
        _registry = new StaticDataManager(new EventManager(pools));
    }

    public void Dispose() => Directory.Delete(_assets, recursive: true);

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

    [Fact]
    public void All_that_is_authored_is_sound() => Assert.Empty(ContentCheck.Run());

    [Theory]
    [InlineData("""{ "ITagData": [{ "$type": "TagDta", "_id": "a" }] }""", "TagDta")]
    [InlineData("""{ "ITagsData": [] }""", "ITagsData")]
    [InlineData("""{ "ITagData": [{ "$type": "TagData", "_id": "taken" }] }""", "taken")]
    [InlineData("""{ "ITagData": [], "ITagData": [] }""", "ITagData")]
    [InlineData("""{ "ITagData": [] } }""", "")]
    [InlineData("""{ "IRewardData": [{ "$type": "CurrencyRewardData", "_id": "reward", "_currencyId": "coinz" }] }""", "coinz")]
    [InlineData("""{ "IStoreData": [{ "$type": "StoreData", "_id": "store", "_hardCurrencyBundles": [{ "_productId": "pearlz" }] }] }""", "pearlz")]
    [InlineData("""{ "IIAPProductData": [{ "$type": "IAPProductData", "_id": "gratis" }] }""", "gratis")]
    [InlineData("""{ "ISpecialOfferData": [{ "$type": "SpecialOfferData", "_id": "offer", "_rewardIds": ["taken", "taken"] }] }""", "one reward")]
    [InlineData("""
        { "ISpecialOfferData": [{ "$type": "SpecialOfferData", "_id": "offer", "_rewardIds": ["some"] }],
          "IRewardData": [{ "$type": "CurrencyRewardData", "_id": "some", "_min": 1, "_max": 9 }] }
        """, "fixed contents")]
    [InlineData("""{ "IContentData": [{ "$type": "EventContentData", "_id": "fair" }], "IStageData": [{ "$type": "CorvaneStageData", "_id": "lawn" }] }""", "lawn")]
    [InlineData("""
        { "IMilestoneData": [{ "$type": "MilestoneData", "_id": "m", "_rewardId": "plain" }], "IRewardData": [{ "$type": "CurrencyRewardData", "_id": "plain" }] }
        """, "plain")]
    [InlineData("""
        { "ILeaderboardRewardsData": [{ "$type": "LeaderboardRewardsData", "_id": "t", "_rewardIds": ["basket"] }],
          "IRewardData": [{ "$type": "CorvaneGachaRewardData", "_id": "basket" }] }
        """, "basket")]
    public void A_fault_is_reported_with_its_file(string document, string word)
    {
        foreach (var folder in (string[])["data/main_game", "texts", "stories", "settings"]) Directory.CreateDirectory(Path.Combine(_assets, folder));
        File.WriteAllText(Path.Combine(_assets, "data/main_game/a.json"), """{ "ITagData": [{ "$type": "TagData", "_id": "taken" }] }""");
        File.WriteAllText(Path.Combine(_assets, "data/main_game/b.json"), document);

        var fault = Assert.Single(ContentCheck.Run(_assets));

        Assert.StartsWith(Path.Combine("data", "main_game", "b.json"), fault, StringComparison.Ordinal);
        Assert.Contains(word, fault, StringComparison.Ordinal);
    }
}
