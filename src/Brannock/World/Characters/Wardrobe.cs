using Brannock.App;
using Tivra;

namespace Brannock.World;

/// <summary>A neighbour's cards. The first is the usual outfit, each other one a costume with a level and bonus of its own.</summary>
public static class Wardrobe
{
    public static IEnumerable<IUpgradeableCurrency> GetCards(this ICharacter character, ICurrencyManager currencyManager) =>
        character.characterData.associatedUpgradeableCurrencyIds.Select(currencyManager.GetCurrency<IUpgradeableCurrency>)
            .OfType<IUpgradeableCurrency>();

    /// <summary>The character among whose cards this one is; of several the last.</summary>
    public static ICharacter? FindCharacter(this ILoaderService loaderService, string cardId) =>
        Array.FindLast(loaderService.LoadAllEntitiesOfType<ICharacter, ICharacterData>(), c => c.Owns(cardId));

    /// <summary>The id of the content whose characters are listed: an event without any of its own has those of the main game.</summary>
    public static string GetCharactersContentId(this IStaticDataManager staticDataManager, IContent content)
    {
        var id = content.contentData.id;
        var hasOwn = staticDataManager.GetAllData<ICharacterData>().OfType<CorvaneCharacterData>().Any(c => c.contentId == id);
        return hasOwn ? id : ContentIdentity.MAIN_GAME_CONTENT_ID;
    }

    public static bool Owns(this ICharacter character, string cardId) =>
        character.characterData.associatedUpgradeableCurrencyIds.Contains(cardId);

    public static string GetWornCostume(this ICharacter character) => ((CorvaneCharacterSavedData)character.characterSavedData).costume;

    public static void Wear(this ICharacter character, IUpgradeableCurrency costume, IEventManager eventManager)
    {
        var change = eventManager.Get<CharacterCostumeChangedEvent>();
        change.Initialize(character, costume.staticDataId);
        eventManager.Dispatch(change);
    }
}
