/*
 * Looks into the authored JSON for fields that are absent, since loaded data alone may not show
 * whether a field was written. FindMissing applies two tables to each record: s_needed by the type
 * of its data, and s_neededInside by the name of a list, for the objects in that list. Both go
 * through the private FindMissing, which gives the first absent field or null. FindSilentBubbles
 * is a separate check, for the records of a scene.
 */
using Brannock.App;
using Brannock.Currencies;
using Brannock.LiveEvents;
using Brannock.Offers;
using Brannock.Story;
using Newtonsoft.Json.Linq;
using Tivra;

namespace Brannock.Startup;

/// <summary>Finds definitions without a field that the game can't do without. Other fields may be left out.</summary>
internal static class FieldRules
{
    /// <summary>
    /// Rows add up: a record is checked against every row whose type its data is an instance of, so
    /// a row for a class need only name what the row for its interface doesn't. The order of fields
    /// decides which one is reported, as a row tells only its first absent field. A
    /// CurrencyRewardData with neither _min nor _max is faulted for _min, and for _max only once
    /// _min is there.
    /// </summary>
    private static readonly (Type Kind, string[] Fields)[] s_needed =
    [
        (typeof(IStageData), ["_startCurrencyId", "_storeId", "_numberOfGoalsRequired", "_generatorEntityIds", "_goalDataSequences"]),
        (typeof(IGoalData), ["_amount", "_rewardId"]),
        (typeof(GeneratorTypeGoalData), ["_generatorId"]),
        (typeof(IGeneratorEntityData), ["_generatorDataId", "_generatorBalanceId", "_generatorUnitTargetSequenceId"]),
        (typeof(ICollectorEntityData), ["_collectorDataId", "_collectorBalanceId"]),
        (typeof(IBaseCollectorData), ["_associatedCurrencyIds"]),
        (typeof(IBaseCollectorBalanceData),
            ["_costToBuy", "_buyCurrencyId", "_basePayout", "_payoutCurrencyId", "_baseDurationInSeconds"]),
        (typeof(IGeneratorBalanceData),
            ["_baseGeneratorUnitCost", "_generatorUnitCurrencyId", "_rampingCoefficient", "_costToAutomate", "_automateCurrencyId"]),
        (typeof(ICurrencyData), ["_rarityId"]),
        (typeof(IResourceData), ["_resource"]),
        (typeof(ICharacterData), ["_associatedCurrencyIds"]),
        (typeof(CurrencyRewardData), ["_currencyId", "_min", "_max"]),
        (typeof(IGachaRewardData), ["_gachaSlots"]),
        (typeof(ITimedRewardData), ["_rewardId", "_durationInSeconds"]),
        (typeof(ITradeData), ["_exchangeRateId", "_inputAmount", "_inputTagConsumerData", "_outputTagConsumerData"]),
        (typeof(IMilestoneData), ["_currencyId", "_targetAmount", "_rewardId"]),
        (typeof(ILeaderboardRewardsData), ["_contentId", "_position", "_rewardIds"]),
        (typeof(INodeData), ["_stage", "_cost", "_bonus"]),
        (typeof(ICorvanePlotPointStageData), ["_plotPointSequenceId", "_associatedStageId"]),
        (typeof(ISpecialOfferData), ["_iapProductId", "_rewardIds", "_triggerStageId", "_activationConditionId"]),
    ];

    /// <summary>By the list in which they stand.</summary>
    private static readonly Dictionary<string, string[]> s_neededInside = new()
    {
        ["_activators"] = ["_plotPointActivationConditionId", "_plotPointSequenceId"],
        ["_ascensionRewardGroups"] = ["_ascensionScoreRequired", "_rewardIds"],
        ["_coolKidsList"] = ["_position", "_name", "_friendsAmount"],
        ["_gachaItems"] = ["_rewardId", "_weight"],
        ["_gachas"] = ["_rewardId", "_cost"],
        ["_gachaSlots"] = ["_gachaItems"],
        ["_goalDataSequences"] = ["_goalIds"],
        ["_hardCurrencyBundles"] = ["_productId", "_amount"],
        ["_milestoneRewards"] = ["_milestoneId", "_rewardId"],
        ["_modifierDatas"] = ["_modifierCategoryId", "_amounts"],
        ["_parents"] = ["_parent", "_level"],
        ["_piggyBankLevels"] = ["_level", "_amount", "_rewardId", "_productId"],
        ["_softCurrencyBundles"] = ["_currencyId", "_amount", "_cost"],
        ["_startingCurrencyAmounts"] = ["currencyId", "currencyAmount"],
        ["_timeSkips"] = ["_currencyId", "_cost"],
        ["_upgradeableCurrencyAutomationRequirements"] = ["_upgradeableCurrencyId", "_upgradeableCurrencyLevel"],
        ["_upgradeableCurrencyModifierDatas"] = ["_modifierCategoryId", "_amounts"],
    };

    /// <summary>
    /// Runs lazily and can yield several faults for one record: at most one for each row that fits,
    /// and one for each object in a known list.
    /// </summary>
    public static IEnumerable<DataFault> FindMissing(IEnumerable<AuthoredRecord> records)
    {
        foreach (var record in records)
        {
            // Data that is null is an instance of no type, so such a record passes these rows. An
            // empty array counts as absent only under a name that starts with "_gacha":
            // "_gachaSlots": [] is a fault, "_rewardIds": [] is not.
            foreach (var (kind, fields) in s_needed)
                if (kind.IsInstanceOfType(record.Data) && FindMissing(record.Source, fields) is { } missing)
                    yield return new(record, $"has no {missing}");
            // Goes by the field's name alone, whatever the type of the record. Entries that are
            // not objects are passed over. The question of what a modifier affects comes only
            // after its needed fields are all there, and only for lists whose needed fields
            // include _modifierCategoryId. It asks whether the key is written, not what it says,
            // so "_affectAll": false is an answer too.
            foreach (var list in record.Fields)
                if (s_neededInside.TryGetValue(list.Name, out var fields))
                    foreach (var part in list.Value.OfType<JObject>())
                        if (FindMissing(part, fields) is { } missing)
                            yield return new(record, $"has no {missing} in {list.Name}", part);
                        else if (fields.Contains("_modifierCategoryId") && part["_modifiableId"] is null && part["_affectAll"] is null)
                            yield return new(record, $"says neither _modifiableId nor _affectAll in {list.Name}, and raises nothing", part);
        }
    }

    /// <summary>
    /// Reads the bubbles straight from the JSON, and treats an absent text like an empty or blank
    /// one. Each silent bubble gives its own fault, with the bubble itself as the place.
    /// </summary>
    public static IEnumerable<DataFault> FindSilentBubbles(IEnumerable<AuthoredRecord> scene) =>
        from record in scene
        from bubbles in record.Fields
        where bubbles.Name == "_speechBubbleActorData"
        from bubble in bubbles.Value
        where string.IsNullOrWhiteSpace((string?)bubble["_text"])
        select new DataFault(record, "has a bubble without _text", bubble);

    /// <summary>An empty basket is none; other lists may be empty.</summary>
    private static string? FindMissing(JObject source, string[] fields) => Array.Find(fields, field =>
        source[field] is null || source[field] is JArray { Count: 0 } && field.StartsWith("_gacha", StringComparison.Ordinal));
}
