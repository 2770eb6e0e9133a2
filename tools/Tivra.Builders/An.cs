/*
 * Starts the builders for upgradeable currencies, their levels and the requirements of a level,
 * new at each call.
 */
namespace Tivra.Tools.Test;

/// <summary><see cref="A"/> before a vowel.</summary>
public static partial class An
{
    public static UpgradeableCurrencyDataBuilder UpgradeableCurrencyData() => new();
    public static UpgradeLevelDataBuilder UpgradeLevelData() => new();
    public static UpgradeRequirementBuilder UpgradeRequirement() => new();
}
