/*
 * Defines a sequence of unit targets by their ids and builds the running
 * GeneratorUnitTargetSequence from it. The order of the ids matters, since the sequence counts
 * passed targets from the front.
 */
namespace Tivra;

public class GeneratorUnitTargetSequenceData(string id, string[] generatorUnitTargetIds) : StaticData(id), IGeneratorUnitTargetSequenceData
{
    [Names<IGeneratorUnitTargetData>] protected string[] _generatorUnitTargetIds = generatorUnitTargetIds;

    public GeneratorUnitTargetSequenceData() : this(NewId(), []) { }

    public virtual string[] generatorUnitTargetIds => _generatorUnitTargetIds;

    public virtual T? Create<T>(IDependencyContainer container) where T : class => new GeneratorUnitTargetSequence(
        new GeneratorUnitTargetSequenceParameters
        {
            // The instance takes the id of its definition, so instances made from the same
            // definition share one id. Without target ids the registry is not asked at all.
            instanceId = id,
            generatorUnitTargetSequenceData = this,
            unitTargetsData = generatorUnitTargetIds.Length > 0
                ? container.Resolve<IStaticDataManager>().GetDataForIds<IGeneratorUnitTargetData>(generatorUnitTargetIds)
                : [],
        }) as T;
}

public class GeneratorUnitTargetSequenceParameters
{
    public string instanceId { get; set; } = "";
    public IGeneratorUnitTargetSequenceData generatorUnitTargetSequenceData { get; set; } = null!;
    public IGeneratorUnitTargetData[] unitTargetsData { get; set; } = [];
}
