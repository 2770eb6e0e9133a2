/*
 * Builds generator and collector entities, which hold just the ids of their parts. Create first
 * asks for the registry, then fills in missing parts and adds each part, and finally makes the
 * entity from their ids. The inherited Build adds the entity after that, so its parts are already
 * registered by then. Parts that were made are kept in the fields, so a second Build refers to the
 * same ones.
 */
namespace Tivra.Tools.Test;

/// <summary>Makes the parts that were not given, and registers the generator with all its parts. Needs a registry.</summary>
public class GeneratorEntityDataBuilder : StaticDataBuilder<GeneratorEntityData>
{
    private bool _isContentSpecific = true;
    private GeneratorData? _generatorData;
    private GeneratorBalanceData? _generatorBalanceData;
    private GeneratorUnitTargetSequenceData? _generatorUnitTargetSequenceData;

    /// <summary>
    /// Accepts a builder as well, because the implicit conversion builds it at the call.
    /// </summary>
    public GeneratorEntityDataBuilder WithGeneratorData(GeneratorData data) { _generatorData = data; return this; }

    public GeneratorEntityDataBuilder WithGeneratorBalanceData(GeneratorBalanceData data) { _generatorBalanceData = data; return this; }

    public GeneratorEntityDataBuilder WithGeneratorUnitTargetSequenceData(GeneratorUnitTargetSequenceData data)
    {
        _generatorUnitTargetSequenceData = data;
        return this;
    }

    public GeneratorEntityDataBuilder WithContentSpecific(bool isContentSpecific) { _isContentSpecific = isContentSpecific; return this; }

    protected override GeneratorEntityData Create()
    {
        // Runs before anything is made, so a missing registry fails without leaving some parts
        // behind.
        var registry = ProducerRegistry.Require(_staticDataManager);
        registry.AddData(_generatorData ??= A.GeneratorData().WithStaticDataManager(registry));
        // The right side runs only when no balance was given. Its builder gets no registry, so
        // this AddData call is what registers the new record.
        registry.AddData(_generatorBalanceData ??= A.GeneratorBalanceData());
        registry.AddData(_generatorUnitTargetSequenceData ??= CreateLadder(registry));
        return new GeneratorEntityData(
            _id, _isContentSpecific, _generatorData.id, _generatorBalanceData.id, _generatorUnitTargetSequenceData.id);
    }

    /// <summary>
    /// Makes a sequence with a single target. The target is added here because the caller sees only
    /// the sequence, which it registers itself.
    /// </summary>
    private static GeneratorUnitTargetSequenceData CreateLadder(IStaticDataManager registry)
    {
        // With var there is no target type to trigger the implicit conversion, so Build is called
        // outright to get at the id.
        var target = A.GeneratorUnitTargetData().Build();
        registry.AddData(target);
        return A.GeneratorUnitTargetSequenceData().WithGeneratorUnitTargetIds(target.id);
    }
}

/// <inheritdoc cref="GeneratorEntityDataBuilder"/>
public class CollectorEntityDataBuilder : StaticDataBuilder<CollectorEntityData>
{
    private bool _isContentSpecific = true;
    private CollectorData? _collectorData;
    private CollectorBalanceData? _collectorBalanceData;

    public CollectorEntityDataBuilder WithCollectorData(CollectorData data) { _collectorData = data; return this; }

    public CollectorEntityDataBuilder WithCollectorBalanceData(CollectorBalanceData data) { _collectorBalanceData = data; return this; }

    public CollectorEntityDataBuilder WithContentSpecific(bool isContentSpecific) { _isContentSpecific = isContentSpecific; return this; }

    protected override CollectorEntityData Create()
    {
        // The same steps as for a generator, but with two parts and no unit targets.
        var registry = ProducerRegistry.Require(_staticDataManager);
        registry.AddData(_collectorData ??= A.CollectorData().WithStaticDataManager(registry));
        registry.AddData(_collectorBalanceData ??= A.CollectorBalanceData());
        return new CollectorEntityData(_id, _isContentSpecific, _collectorData.id, _collectorBalanceData.id);
    }
}

internal static class ProducerRegistry
{
    /// <summary>
    /// Throws when the entity is built, not when the builder is set up. The result is not null, so
    /// callers can use it without a check.
    /// </summary>
    public static IStaticDataManager Require(IStaticDataManager? staticDataManager) =>
        staticDataManager ?? throw new InvalidOperationException("A producer's parts need a registry: call WithStaticDataManager first.");
}
