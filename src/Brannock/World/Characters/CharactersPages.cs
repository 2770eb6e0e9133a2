/*
 * Lists gallery pages that bring the game into a state and then show a neighbour's screen. Finding
 * adds a card while the page is shown, whereas Raised does its work in Prepare and then calls the
 * given action to open a screen. Both work on the game's own cards, found by id through the
 * services.
 */
using Autofac;
using Brannock.App;
using Brannock.Cards;
using Brannock.Ui;
using Tivra;

namespace Brannock.World;

/// <summary>The gallery's pages about the neighbours.</summary>
public static class CharactersPages
{
    public static IReadOnlyList<GamePage> All { get; } =
    [
        new("Neighbour list", Show: static services => services.OpenTab(MenuButtonTypes.CHARACTERS)) { Prepare = CardsPage.Prepare },
        new("Neighbour", Show: ShowNeighbour) { Prepare = CardsPage.Prepare },
        Finding("New neighbour", "character_card_gale"),
        Finding("New outfit", "costume_card_splash_diver"),
        Finding("New family member", "character_card_barnaby_e1"),
        Raised("Raised family member", "character_card_tilly_e3", static (services, card) =>
            services.Screen<CharacterUpgradeFeedbackScreen>().Show(new(card))),
        Raised("Raised for later", "character_card_gale", static (services, card) => services.Screen<UpgradingCurrencyScreen>()
            .Show(new(services.Card("generator_card_balloon_post"), new(card, false, "", CardViewColor.IGNORE)))),
        Raised("Helpers", "character_card_barnaby_e1", static (services, _) =>
            services.Screen<GeneratorCharacterBonusScreen>().Show(new(services.Card("generator_card_puddle_course")))),
    ];

    /// <summary>
    /// Opens no screen itself; whatever appears comes from the game's response to the added card.
    /// </summary>
    private static GamePage Finding(string name, string cardId) => new(name, Show: services => services.Card(cardId).Add(1));

    /// <summary>
    /// The show action gets the card by a fresh lookup, after Prepare has added and upgraded it.
    /// Pages about another card, such as "Helpers", ignore that argument.
    /// </summary>
    private static GamePage Raised(string name, string cardId, Action<ILifetimeScope, IUpgradeableCurrency> show) =>
        new(name, Show: services => show(services, services.Card(cardId)))
        {
            Prepare = services =>
            {
                // Two businesses are bought before the cards are added.
                GalleryTown.BuyBusinesses(services, 2);
                // "Raised for later" shows this generator card beside the neighbour's, so it must
                // be owned whichever card is raised.
                services.Card("generator_card_balloon_post").Add(1);
                services.Card(cardId).Add(1);
                // Comes after the card was added, so the upgrade applies to a card the player has.
                services.Card(cardId).upgradeableSavedData.Upgrade();
            },
        };

    private static void ShowNeighbour(ILifetimeScope services)
    {
        var card = services.Card("character_card_splash");
        services.Screen<UpgradeCharacterScreen>().Show(services.Resolve<Instantiator>().Create<UpgradeCharacterScreenController>(card));
    }
}
