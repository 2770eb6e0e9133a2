/*
 * Starts builders for goals whose names begin with a consonant; An holds those that begin with a
 * vowel. Each starter returns a builder type of its own, so the kind of goal is fixed by the
 * method called and not by a later setting.
 */
namespace Tivra.Tools.Test;

public static partial class A
{
    /// <summary>
    /// GetTotalGeneratorUnits, GetGeneratorUnitsForGeneratorType and GetGeneratorUnitsForGenerators
    /// read much like this one but lead to other builder types, so check the whole name.
    /// </summary>
    public static GetGeneratorUnitsForAllGeneratorsGoalDataBuilder GetGeneratorUnitsForAllGeneratorsGoalData() => new();
    public static GetTotalGeneratorUnitsGoalDataBuilder GetTotalGeneratorUnitsGoalData() => new();
    public static HitGeneratorUnitTargetsGoalDataBuilder HitGeneratorUnitTargetsGoalData() => new();
    public static MakeAnyTradeGoalDataBuilder MakeAnyTradeGoalData() => new();
    public static BuyGeneratorTypeGoalDataBuilder BuyGeneratorTypeGoalData() => new();
    public static CollectFromGeneratorTypeGoalDataBuilder CollectFromGeneratorTypeGoalData() => new();
    public static GetGeneratorUnitsForGeneratorTypeGoalDataBuilder GetGeneratorUnitsForGeneratorTypeGoalData() => new();
    public static CollectCurrencyTypeGoalDataBuilder CollectCurrencyTypeGoalData() => new();
    /// <summary>
    /// Not a setting of CollectCurrencyTypeGoalData: the dynamic goal has its own builder type, as
    /// has the dynamic one for tags below.
    /// </summary>
    public static DynamicCollectCurrencyTypeGoalDataBuilder DynamicCollectCurrencyTypeGoalData() => new();
    public static SpendCurrencyTypeGoalDataBuilder SpendCurrencyTypeGoalData() => new();
    public static GetUpgradesForCurrencyTypeGoalDataBuilder GetUpgradesForCurrencyTypeGoalData() => new();
    public static CollectCurrenciesWithTagsGoalDataBuilder CollectCurrenciesWithTagsGoalData() => new();
    public static DynamicCollectCurrenciesWithTagsGoalDataBuilder DynamicCollectCurrenciesWithTagsGoalData() => new();
    public static SpendCurrenciesWithTagsGoalDataBuilder SpendCurrenciesWithTagsGoalData() => new();
    public static CollectUpgradeableCurrencyTypeGoalDataBuilder CollectUpgradeableCurrencyTypeGoalData() => new();
    public static CollectRewardTypeGoalDataBuilder CollectRewardTypeGoalData() => new();
    public static GetGeneratorUnitsForGeneratorsGoalDataBuilder GetGeneratorUnitsForGeneratorsGoalData() => new();
    public static MakeTradeTypeGoalDataBuilder MakeTradeTypeGoalData() => new();
}
