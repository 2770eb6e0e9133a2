/*
 * Starts builders for characters, generators and collectors, a new one at each call.
 */
namespace Tivra.Tools.Test;

public static partial class A
{
    public static CharacterDataBuilder CharacterData() => new();
    public static GeneratorDataBuilder GeneratorData() => new();
    /// <summary>
    /// Data, balance and entity of a generator have separate builders, so a test that needs all
    /// three starts each one; the collectors below follow the same split.
    /// </summary>
    public static GeneratorBalanceDataBuilder GeneratorBalanceData() => new();
    public static GeneratorUnitTargetDataBuilder GeneratorUnitTargetData() => new();
    public static GeneratorUnitTargetSequenceDataBuilder GeneratorUnitTargetSequenceData() => new();
    public static GeneratorEntityDataBuilder GeneratorEntityData() => new();
    public static CollectorDataBuilder CollectorData() => new();
    public static CollectorBalanceDataBuilder CollectorBalanceData() => new();
    public static CollectorEntityDataBuilder CollectorEntityData() => new();
}
