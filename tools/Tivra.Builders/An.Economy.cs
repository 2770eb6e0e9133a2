/*
 * Starts the ascension and exchange rate builders; the two ascension reward starters return the
 * same types as those in A.
 */
namespace Tivra.Tools.Test;

public static partial class An
{
    public static AscensionPowerModifierCategoryDataBuilder AscensionPowerModifierCategoryData() => new();
    public static AscensionRewardDataBuilder AscensionRewardData() => new();
    public static AscensionRewardGroupBuilder AscensionRewardGroup() => new();
    public static ExchangeRateDataBuilder ExchangeRateData() => new();
}
