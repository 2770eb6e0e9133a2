/*
 * Starts builders for goals that automate or upgrade, with a new builder at each call and a
 * separate type for each goal.
 */
namespace Tivra.Tools.Test;

public static partial class An
{
    public static AutomateGeneratorsGoalDataBuilder AutomateGeneratorsGoalData() => new();
    public static UpgradeAnyCurrencyGoalDataBuilder UpgradeAnyCurrencyGoalData() => new();
    public static AutomateGeneratorTypeGoalDataBuilder AutomateGeneratorTypeGoalData() => new();
    public static UpgradeCurrenciesWithTagsGoalDataBuilder UpgradeCurrenciesWithTagsGoalData() => new();
}
