using Autofac;
using Brannock.App;
using Brannock.Ui;
using Tivra;

namespace Brannock.World;

/// <summary>This feature's pages of the gallery.</summary>
public static class WorldPages
{
    public static IReadOnlyList<GamePage> All { get; } =
    [
        GalleryTown.Page("New town", 5, forSale: 5),
        GalleryTown.Page("Rich town", 5, forSale: 2, coins: 50_000),
        .. ((int[])[1, 3, 5, 6, 8, 12]).Select(static businesses => GalleryTown.Page($"Town {businesses}", businesses)),
        GalleryTown.Page("Town with cards", 8, forSale: 2, coins: 1e6, cards: 10),
        new("Late town", "stage_004") { Prepare = static services => GalleryTown.BuyBusinesses(services, 4) },
        WithCards("Businesses", static services => services.OpenTab(MenuButtonTypes.GENERATORS)),
        WithCards("Business", static services =>
            services.Screen<UpgradeGeneratorScreen>().Show(new(Card(services, "generator_card_kettle_cart"), IsWorld: true))),
        WithCards("Collector", static services =>
            services.Screen<UpgradeCollectorScreen>().Show(new(Card(services, "collector_card_wishing_well"), IsWorld: true))),
        WithCards("Automation", static services => services.Screen<UIAutomateGeneratorScreen>().Show(services.Resolve<Instantiator>()
            .Create<AutomateGeneratorScreenController>(services.Resolve<IContent>().currentStage!.generatorEntities[0]!))),
        GamePage.Of(GalleryPage.OfLayout("Pixels", "gallery/Pixels")),
    ];

    private static GamePage WithCards(string name, Action<ILifetimeScope> show) =>
        GalleryTown.Page(name, 8, forSale: 2, coins: 1e6, cards: 10) with { Show = show };

    private static IUpgradeableCurrency Card(ILifetimeScope services, string id) =>
        services.Resolve<ICurrencyManager>().GetCurrency<IUpgradeableCurrency>(id)!;
}
