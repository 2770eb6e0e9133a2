namespace Tivra;

/// <summary>The ladder of unit counts at which a generator gets better.</summary>
public interface IGeneratorUnitTargetSequence : IEntityController
{
    IGeneratorUnitTargetSequenceData generatorUnitTargetSequenceData { get; }
    IGeneratorUnitTargetData[] generatorUnitTargets { get; }
    IGeneratorUnitTargetData GetGeneratorUnitTarget(int targetIndex);
    int GetGeneratorUnitTargetAmount(int targetIndex);
    /// <summary>The number of targets that <paramref name="units"/> units have passed.</summary>
    int GetGeneratorUnitTargetIndex(int units);
    float GetProgression(int units);
}

public interface IGeneratorUnitTargetData : IStaticData
{
    int generatorUnitAmount { get; }
    string rewardId { get; }
}

public interface IGeneratorUnitTargetSequenceData : IEntityData
{
    string[] generatorUnitTargetIds { get; }
}
