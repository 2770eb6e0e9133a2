namespace Tivra;

/// <summary>A copy keeps the id: it describes the same producer.</summary>
public class CollectorData(string id, string[] associatedCharacterIds, string[] associatedCurrencyIds)
    : BaseCollectorData(id, associatedCharacterIds, associatedCurrencyIds), ICollectorData
{
    public CollectorData() : this("", [], []) { }

    public CollectorData(ICollectorData other) : this(other.id, other.associatedCharacterIds, other.associatedUpgradeableCurrencyIds) { }
}
