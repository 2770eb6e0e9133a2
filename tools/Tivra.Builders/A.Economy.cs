/*
 * Starts builders for modifiers, boosts, rewards, trades and events. Each call makes a new
 * builder, so values set on one do not reach the next. The bare new() needs a parameterless
 * constructor, which a builder with other constructors has to declare itself.
 */
namespace Tivra.Tools.Test;

public static partial class A
{
    public static ModifierDataBuilder ModifierData() => new();
    public static GeneratorPayoutModifierCategoryDataBuilder GeneratorPayoutModifierCategoryData() => new();
    public static GeneratorSpeedModifierCategoryDataBuilder GeneratorSpeedModifierCategoryData() => new();
    public static GeneratorUnitCostModifierCategoryDataBuilder GeneratorUnitCostModifierCategoryData() => new();
    public static CollectorPayoutModifierCategoryDataBuilder CollectorPayoutModifierCategoryData() => new();
    public static CollectorSpeedModifierCategoryDataBuilder CollectorSpeedModifierCategoryData() => new();
    public static BoostDataBuilder BoostData() => new();
    public static TimedBoostDataBuilder TimedBoostData() => new();
    public static CurrencyRewardDataBuilder CurrencyRewardData() => new();
    public static RandomTagsCurrencyRewardDataBuilder RandomTagsCurrencyRewardData() => new();
    public static GachaRewardDataBuilder GachaRewardData() => new();
    public static GachaSlotBuilder GachaSlot() => new();
    public static GachaItemBuilder GachaItem() => new();
    /// <summary>
    /// An has this starter and the next one too, and they return the same builder types there.
    /// </summary>
    public static AscensionRewardDataBuilder AscensionRewardData() => new();
    public static AscensionRewardGroupBuilder AscensionRewardGroup() => new();
    public static TradeDataBuilder TradeData() => new();
    /// <summary>
    /// The call keeps the word Builder, unlike the others here: A.TimerTrunkDataBuilder().
    /// </summary>
    public static TimerTrunkDataBuilder TimerTrunkDataBuilder() => new();
    public static EventContentDataBuilder EventContentData() => new();
    public static EventSettingsDataBuilder EventSettingsData() => new();
    public static MilestoneDataBuilder MilestoneData() => new();
    /// <summary>
    /// Returns one MilestoneRewardPairBuilder, though the name is plural.
    /// </summary>
    public static MilestoneRewardPairBuilder MilestoneRewardPairs() => new();
}
