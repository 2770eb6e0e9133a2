/*
 * Defines a generator by the ids of its parts and builds the running entity from them. Create asks
 * CreateParameters to look up the data, the balance, the unit target sequence and the saved
 * record, and wraps the result in a GeneratorEntity. One missing part is enough to give null
 * instead of a half-built generator. GeneratorEntityParameters carries the parts over, and its
 * typed properties store into the common ones, so base class and generator see the same objects.
 */
namespace Tivra;

public class GeneratorEntityData(
    string id, bool isContentSpecific, string generatorDataId, string generatorBalanceId, string generatorUnitTargetSequenceId)
    : BaseCollectorEntityData(id, isContentSpecific), IGeneratorEntityData
{
    [Names<IGeneratorData>] protected string _generatorDataId = generatorDataId;
    [Names<IGeneratorBalanceData>] protected string _generatorBalanceId = generatorBalanceId;
    [Names<IGeneratorUnitTargetSequenceData>] protected string _generatorUnitTargetSequenceId = generatorUnitTargetSequenceId;

    public override string baseCollectorDataId => _generatorDataId;
    public virtual string generatorDataId => _generatorDataId;
    public override string balanceDataId => _generatorBalanceId;
    public virtual string unitTargetSequenceId => _generatorUnitTargetSequenceId;

    /// <summary>
    /// The cast also gives null when T is a type that GeneratorEntity does not have, so callers
    /// must expect null for that reason too.
    /// </summary>
    public override T? Create<T>(IDependencyContainer container) where T : class =>
        CreateParameters(container) is { } parameters ? new GeneratorEntity(parameters) as T : null;

    /// <summary>None when a definition is missing, which the registry has reported.</summary>
    protected virtual GeneratorEntityParameters? CreateParameters(IDependencyContainer container)
    {
        var staticDataManager = container.Resolve<IStaticDataManager>();
        var data = staticDataManager.GetData<IGeneratorData>(generatorDataId);
        var balance = staticDataManager.GetData<IGeneratorBalanceData>(balanceDataId);
        var sequence = container.Resolve<ILoaderService>()
            .LoadEntity<IGeneratorUnitTargetSequence, IGeneratorUnitTargetSequenceData>(unitTargetSequenceId);
        // The record is looked up under this definition's own id, not under the id of the
        // generator data, so two definitions that share data or balance keep separate progress.
        var savedData = container.Resolve<ISavedDataManager>().GetSavedData<IGeneratorEntitySavedData, IGeneratorEntityData>(id, this);
        if (data is null || balance is null || sequence is null || savedData is null)
        {
            return null;
        }
        // Done only after the null check, because it reads the balance, and before the entity
        // exists, so that the entity receives modifiers with their categories already set up.
        InitializeModifierData(staticDataManager, balance.modifierDatas);
        return Fill(
            new GeneratorEntityParameters { generatorUnitTargetSequence = sequence }, data, balance, savedData, container);
    }

    protected virtual void InitializeModifierData(IStaticDataManager staticDataManager, IModifierData[] modifierDatas) =>
        modifierDatas.InitializeCategories(staticDataManager);

    public override ISavedData CreateSavedData(string savedId, IDependencyContainer container) =>
        new GeneratorEntitySavedData(savedId, container);
}

/// <summary>The properties of the generator's own types look at the common ones.</summary>
public class GeneratorEntityParameters : BaseCollectorEntityParameters
{
    public IGeneratorUnitTargetSequence generatorUnitTargetSequence { get; set; } = null!;

    public IGeneratorData generatorData
    {
        // The getters cast without throwing: if the common property holds another type or nothing,
        // the result is null although the type does not say so. Set each property before the
        // entity is constructed.
        get => (baseCollectorData as IGeneratorData)!;
        set => baseCollectorData = value;
    }

    public IGeneratorEntityData generatorEntityData
    {
        get => (baseCollectorEntityData as IGeneratorEntityData)!;
        set => baseCollectorEntityData = value;
    }

    public IGeneratorBalanceData generatorBalanceData
    {
        get => (baseCollectorBalanceData as IGeneratorBalanceData)!;
        set => baseCollectorBalanceData = value;
    }

    public IGeneratorEntitySavedData generatorEntitySavedData
    {
        get => (baseCollectorEntitySavedData as IGeneratorEntitySavedData)!;
        set => baseCollectorEntitySavedData = value;
    }
}
