/*
 * A character pairs fixed data with saved data, and refers to its upgradeable currencies by id.
 */
namespace Tivra;

public interface ICharacter : IEntityController
{
    ICharacterData characterData { get; }
    ICharacterSavedData characterSavedData { get; }
}

public interface ICharacterData : IEntityData, ISavedDataProvider
{
    string[] associatedUpgradeableCurrencyIds { get; }
}

public interface ICharacterSavedData : ISavedData;
