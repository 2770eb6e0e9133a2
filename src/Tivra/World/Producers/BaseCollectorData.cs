/*
 * Holds the id of a producer together with the ids of its characters and currencies, and offers
 * its own id as the one modifiers are matched against.
 */
namespace Tivra;

/// <summary>What a producer is. Modifiers aim at it by this id.</summary>
public class BaseCollectorData(string id, string[] associatedCharacterIds, string[] associatedCurrencyIds) : StaticData(id), IBaseCollectorData
{
    [Names<ICharacterData>, Optional] protected string[] _associatedCharacterIds = associatedCharacterIds;
    [Owns<IUpgradeableCurrencyData>] protected string[] _associatedCurrencyIds = associatedCurrencyIds;

    public BaseCollectorData() : this("", [], []) { }

    /// <summary>
    /// The copy takes its id from NewId() instead of the source, while both arrays are handed on
    /// without being cloned here.
    /// </summary>
    public BaseCollectorData(IBaseCollectorData other)
        : this(NewId(), other.associatedCharacterIds, other.associatedUpgradeableCurrencyIds) { }

    public virtual string modifiableId => id;
    public virtual string[] associatedCharacterIds => _associatedCharacterIds;
    public virtual string[] associatedUpgradeableCurrencyIds => _associatedCurrencyIds;
    public override bool isContentSpecific => true;
}
