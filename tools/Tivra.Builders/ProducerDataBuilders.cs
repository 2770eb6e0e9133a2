/*
 * Builds the definitions that describe characters, generators, collectors and unit targets,
 * without their balance. They refer to each other by id alone, and nothing here checks that an id
 * is registered, so a test must register the parts it wants looked up. Generators and collectors
 * share a base whose setters return the concrete type, which keeps the whole chain open until
 * Named or WithStaticDataManager is called.
 */
namespace Tivra.Tools.Test;

public class CharacterDataBuilder : StaticDataBuilder<CharacterData>
{
    private bool _isContentSpecific = true;
    private string[] _associatedCurrencyIds = [];

    public CharacterDataBuilder WithIsContentSpecific(bool isContentSpecific) { _isContentSpecific = isContentSpecific; return this; }

    public CharacterDataBuilder WithAssociatedCurrencyIds(params string[] currencyIds) { _associatedCurrencyIds = currencyIds; return this; }

    /// <summary>
    /// The currency ids go before the flag, the reverse of the order in which the fields are
    /// declared.
    /// </summary>
    protected override CharacterData Create() => new(_id, _associatedCurrencyIds, _isContentSpecific);
}

public abstract class BaseCollectorDataBuilder<TBuilder, T> : StaticDataBuilder<T>
    where TBuilder : BaseCollectorDataBuilder<TBuilder, T>
    where T : BaseCollectorData
{
    protected string[] _associatedCharacterIds = [];
    /// <summary>
    /// Declared here for both builders, but each derived class has its own setter for it.
    /// </summary>
    protected string[] _associatedCurrencyIds = [];

    public TBuilder WithId(string id) { _id = id; return (TBuilder)this; }

    public TBuilder WithAssociatedCharacterIds(params string[] characterIds) { _associatedCharacterIds = characterIds; return (TBuilder)this; }
}

public class GeneratorDataBuilder : BaseCollectorDataBuilder<GeneratorDataBuilder, GeneratorData>
{
    public GeneratorDataBuilder WithAssociatedCurrencyrIds(params string[] ids) { _associatedCurrencyIds = ids; return this; }

    /// <summary>
    /// Character ids and currency ids are both string arrays, so swapping them would compile and go
    /// unnoticed.
    /// </summary>
    protected override GeneratorData Create() => new(_id, _associatedCharacterIds, _associatedCurrencyIds);
}

public class CollectorDataBuilder : BaseCollectorDataBuilder<CollectorDataBuilder, CollectorData>
{
    public CollectorDataBuilder WithAssociatedCurrencyIds(params string[] ids) { _associatedCurrencyIds = ids; return this; }

    protected override CollectorData Create() => new(_id, _associatedCharacterIds, _associatedCurrencyIds);
}

public class GeneratorUnitTargetDataBuilder : StaticDataBuilder<GeneratorUnitTargetData>
{
    /// <summary>
    /// Stays 0 unless set, and the reward id stays empty, so a test about reaching a target should
    /// set both.
    /// </summary>
    private int _generatorUnitAmount;
    private string _rewardId = "";

    public GeneratorUnitTargetDataBuilder WithGeneratorUnitAmount(int amount) { _generatorUnitAmount = amount; return this; }

    public GeneratorUnitTargetDataBuilder WithRewardId(string rewardId) { _rewardId = rewardId; return this; }

    protected override GeneratorUnitTargetData Create() => new(_id, _generatorUnitAmount, _rewardId);
}

public class GeneratorUnitTargetSequenceDataBuilder : StaticDataBuilder<GeneratorUnitTargetSequenceData>
{
    private string[] _generatorUnitTargetIds = [];

    /// <summary>
    /// Keeps the ids in the order given and does not sort them by unit amount.
    /// </summary>
    public GeneratorUnitTargetSequenceDataBuilder WithGeneratorUnitTargetIds(params string[] targetIds) { _generatorUnitTargetIds = targetIds; return this; }

    protected override GeneratorUnitTargetSequenceData Create() => new(_id, _generatorUnitTargetIds);
}
