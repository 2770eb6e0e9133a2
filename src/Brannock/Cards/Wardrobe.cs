using Tivra;

namespace Brannock.Cards;

/// <summary>A neighbour's cards. The first is the usual outfit, each other one a costume with a level and bonus of its own.</summary>
public static class Wardrobe
{
    public static IEnumerable<IUpgradeableCurrency> GetCards(this ICharacter character, ICurrencyManager currencyManager) =>
        character.characterData.associatedUpgradeableCurrencyIds.Select(currencyManager.GetCurrency<IUpgradeableCurrency>).OfType<IUpgradeableCurrency>();

    public static string GetWornCostume(this ICharacter character) => ((CorvaneCharacterSavedData)character.characterSavedData).costume;

    public static void Wear(this ICharacter character, IUpgradeableCurrency costume, IEventManager eventManager)
    {
        var change = eventManager.Get<CharacterCostumeChangedEvent>();
        change.Initialize(character, costume.staticDataId);
        eventManager.Dispatch(change);
    }
}
