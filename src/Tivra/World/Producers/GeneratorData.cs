namespace Tivra;

/// <summary>A copy keeps the id: it describes the same producer.</summary>
public class GeneratorData(string id, string[] associatedCharacterIds, string[] associatedCurrencyIds)
    : BaseCollectorData(id, associatedCharacterIds, associatedCurrencyIds), IGeneratorData
{
    public GeneratorData() : this("", [], []) { }

    public GeneratorData(IGeneratorData other) : this(other.id, other.associatedCharacterIds, other.associatedUpgradeableCurrencyIds) { }
}
