/*
 * Lists the gallery pages that show the town, its camera views and its screens in set states. Most
 * pages start from GalleryTown.Page, which takes the number of businesses, those for sale, the
 * coins and the cards. WithCards fixes these numbers for the pages that differ only in what they
 * open. Each action gets its services from the scope passed to it.
 */
using Autofac;
using Brannock.App;
using Brannock.Cards;
using Brannock.Ui;
using Tivra;

namespace Brannock.World;

/// <summary>This feature's pages of the gallery.</summary>
public static class WorldPages
{
    /// <summary>
    /// Built once, when the class is first used, while the actions inside run only when a page
    /// calls for them. The array of six numbers becomes six pages, "Town 1" to "Town 12", and the
    /// pages of CharactersPages are spread in near the end.
    /// </summary>
    public static IReadOnlyList<GamePage> All { get; } =
    [
        GalleryTown.Page("New town", 5, forSale: 5),
        GalleryTown.Page("Rich town", 5, forSale: 2, coins: 50_000),
        .. ((int[])[1, 3, 5, 6, 8, 12]).Select(static businesses => GalleryTown.Page($"Town {businesses}", businesses)),
        GalleryTown.Page("Town with cards", 8, forSale: 2, coins: 1e6, cards: 10),
        new("Harbour", "stage_004", static services =>
            services.Resolve<TamselCamera>().MoveToObject(services.Resolve<WorldManager>().Bottom!.Node, offset: 0, speed: 1))
        {
            Prepare = static services => services.Card("character_card_odette_e2").Add(1),
        },
        new("Sundial", "stage_004", static services => services.Resolve<TamselCamera>().MoveToObject(
            services.Resolve<GeneratorPanelManager>().CollectorPanels["collector_sundial"].Node, offset: 0, speed: 1)),
        new("Late town", "stage_004") { Prepare = static services => GalleryTown.BuyBusinesses(services, 4) },
        GalleryTown.Page("Opening", 5, forSale: 4, coins: 1e6) with
        {
            Show = static services => services.Resolve<IContent>().latestStage.generatorEntities[1]!.Buy(),
        },
        WithCards("Raised business", RaiseToNewLook),
        WithCards("Raised helper", static services =>
            services.Resolve<CardUpgrades>().TryUpgrade(services.Card("character_card_bramble"), isFree: true)),
        WithCards("Businesses", static services => services.OpenTab(MenuButtonTypes.GENERATORS)),
        WithCards("Business", static services =>
            services.Screen<UpgradeGeneratorScreen>().Show(new(services.Card("generator_card_kettle_cart"), IsWorld: true))),
        WithCards("Collector", static services =>
            services.Screen<UpgradeCollectorScreen>().Show(new(services.Card("collector_card_wishing_well"), IsWorld: true))),
        WithCards("Automation", static services => services.Screen<UIAutomateGeneratorScreen>().Show(services.Resolve<Instantiator>()
            .Create<AutomateGeneratorScreenController>(services.Resolve<IContent>().latestStage.generatorEntities[0]!))),
        .. CharactersPages.All,
        GamePage.Of(GalleryPage.OfLayout("Pixels", "gallery/Pixels")),
    ];

    private static void RaiseToNewLook(ILifetimeScope services)
    {
        // The card is brought to level 2 at least, straight in its saved data; one that is there
        // already skips the loop. The loop ends only because Upgrade raises card.level.
        var card = services.Card("generator_card_kettle_cart");
        while (card.level < 2) card.upgradeableSavedData.Upgrade();
        // This last step goes through CardUpgrades, unlike those in the loop, so the page shows a
        // real upgrade from level 2 and what follows from it.
        services.Resolve<CardUpgrades>().TryUpgrade(card, isFree: true);
    }

    /// <summary>
    /// The with expression copies the page and replaces only Show, so these pages share a town of 8
    /// businesses, 2 of them for sale, with a million coins and 10 cards.
    /// </summary>
    private static GamePage WithCards(string name, Action<ILifetimeScope> show) =>
        GalleryTown.Page(name, 8, forSale: 2, coins: 1e6, cards: 10) with { Show = show };
}
