using Brannock.Offers;
using Tivra;

namespace Brannock.Startup;

/// <summary>Finds definitions without a field that the game can't do without. Other fields may be left out.</summary>
internal static class FieldRules
{
    private static readonly (Type Kind, string[] Fields)[] s_needed =
    [
        (typeof(IStageData), ["_startCurrencyId", "_storeId", "_numberOfGoalsRequired", "_generatorEntityIds", "_goalDataSequences"]),
        (typeof(IGoalData), ["_amount", "_rewardId"]),
        (typeof(IGeneratorEntityData), ["_generatorDataId", "_generatorBalanceId", "_generatorUnitTargetSequenceId"]),
        (typeof(ICollectorEntityData), ["_collectorDataId", "_collectorBalanceId"]),
        (typeof(IBaseCollectorData), ["_associatedCurrencyIds"]),
        (typeof(IBaseCollectorBalanceData),
            ["_costToBuy", "_buyCurrencyId", "_basePayout", "_payoutCurrencyId", "_baseDurationInSeconds"]),
        (typeof(IGeneratorBalanceData),
            ["_baseGeneratorUnitCost", "_generatorUnitCurrencyId", "_rampingCoefficient", "_costToAutomate", "_automateCurrencyId"]),
        (typeof(ICurrencyData), ["_rarityId"]),
        (typeof(ICharacterData), ["_associatedCurrencyIds"]),
        (typeof(CurrencyRewardData), ["_currencyId", "_min", "_max"]),
        (typeof(IMilestoneData), ["_currencyId", "_targetAmount", "_rewardId"]),
        (typeof(ISpecialOfferData), ["_iapProductId", "_rewardIds", "_triggerStageId", "_activationConditionId"]),
    ];

    public static IEnumerable<DataFault> FindMissing(IEnumerable<AuthoredRecord> records) =>
        from record in records
        from needed in s_needed
        where needed.Kind.IsInstanceOfType(record.Data)
        from field in needed.Fields
        where record.Source[field] is null
        select new DataFault(record, $"has no {field}");

    public static IEnumerable<DataFault> FindSilentBubbles(IEnumerable<AuthoredRecord> scene) =>
        from record in scene
        from bubbles in record.Fields
        where bubbles.Name == "_speechBubbleActorData"
        from bubble in bubbles.Value
        where string.IsNullOrWhiteSpace((string?)bubble["_text"])
        select new DataFault(record, "has a bubble without _text", bubble);
}
