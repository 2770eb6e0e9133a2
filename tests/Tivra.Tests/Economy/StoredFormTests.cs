/*
 * Guards the JSON form of saved records and game definitions, since a renamed key would leave
 * stored data unread. Saved records are written and their keys compared; definitions are read from
 * literal JSON and their properties checked. A last test checks which saved values an ascension
 * resets.
 */
using Newtonsoft.Json.Linq;
using Tivra.Fixtures;

namespace Tivra.Tests.Economy;

public class StoredFormTests
{
    private static readonly string[] Producer = ["_timeCreated", "_timeModified", "_isPurchased", "_timeStarted"];
    private static readonly string[] Currency = ["_timeCreated", "_timeModified", "_amount", "_available", "_obtained"];

    public static TheoryData<ISavedData, string[]> Records => new()
    {
        { new GeneratorEntitySavedData(), [.. Producer, "_generatorUnit", "_isAutomated", "_generatorUnitTargetHit"] },
        { new CollectorEntitySavedData(), [.. Producer, "_hasCollected"] },
        { new UpgradeableCurrencySavedData(), [.. Currency, "_upgradeLevel"] },
        { new BoostSavedData(), ["_timeCreated", "_timeModified", "_isActive"] },
        { new TimedBoostSavedData(), ["_timeCreated", "_timeModified", "_timeCompleted", "_timeStarted", "_pastRuns"] },
    };

    /// <summary>
    /// The comparison covers the order of the keys as well as their names, so moving a field can
    /// fail it too.
    /// </summary>
    [Theory, MemberData(nameof(Records))]
    public void SavesKeepTheirKeys(ISavedData record, string[] keys) =>
        Assert.Equal(keys, JObject.Parse(StoredJson.Write(record)).Properties().Select(property => property.Name));

    [Fact]
    public void DefinitionsAreReadByTheirFieldsAlsoUnderFormerNames()
    {
        var balance = StoredJson.Read<GeneratorBalanceData>(
            """
            {"_id":"inn","_basePayout":2.5,"_baseDurationInSeconds":1.5,"_rampingCoefficient":1.07,
             "_upgradeableCurrencyBuyRequirements":[{"_upgradeableCurrencyId":"cook","_upgradeableCurrencyLevel":2}],
             "_generatorUnitTargetModifierDatas":[{"_affectAll":true,"_modifierCategoryId":"payout","_amounts":[2,3]}]}
            """);
        // The length is stored in seconds and held in milliseconds, so 1.5 becomes 1500. Some keys
        // differ from the property they fill: _generatorUnitTargetModifierDatas goes to
        // modifierDatas, and _weight to randomWeight.
        Assert.Equal(("inn", 2.5, 1500, 1.07), (balance.id, balance.basePayout, balance.baseDuration, balance.rampingCoefficient));
        Assert.Equal(("cook", 2), (balance.upgradeableCurrencyBuyRequirements[0].upgradeableCurrencyId, balance.upgradeableCurrencyBuyRequirements[0].upgradeableCurrencyLevel));
        Assert.Equal(3, Assert.Single(balance.modifierDatas).GetAmount(1));

        var pack = StoredJson.Read<GachaRewardData>("""{"_id":"pack","_gachaSlots":[{"_gachaItems":[{"_rewardId":"ten","_weight":3}]}]}""");
        Assert.Equal(("ten", 3), (pack.gachaSlots[0].gachaItems[0].rewardId, pack.gachaSlots[0].gachaItems[0].randomWeight));
    }

    [Fact]
    public void AnAscendedGeneratorBeginsAnew()
    {
        var game = new TestGame();
        // With a target at 1, buying the first unit already counts as a target hit, so the 0 at
        // the end shows a real reset.
        game.AddGenerator("inn", ladder: [1]);
        var inn = game.Start().Generator("inn");
        inn.Buy();
        inn.Automate();
        inn.generatorEntitySavedData.Ascend();
        Assert.Equal((false, false, 0), (inn.IsBought(), inn.IsAutomated(), inn.generatorEntitySavedData.generatorUnitTargetHit));
    }
}
