using Autofac;
using Brannock.App;
using Brannock.Ui;
using Tivra;

namespace Brannock.Cards;

/// <summary>This feature's pages of the gallery.</summary>
public static class CardsPages
{
    public static IReadOnlyList<GamePage> All { get; } =
    [
        GamePage.Of(new("Cards", CardsPage.Build), hasHud: true) with { Prepare = CardsPage.Prepare },
        new("Neighbour list", Show: static services => services.OpenTab(MenuButtonTypes.CHARACTERS)) { Prepare = CardsPage.Prepare },
        new("Neighbour", Show: ShowNeighbour) { Prepare = CardsPage.Prepare },
        new("Welcome back", Show: static services =>
            services.Resolve<OfflineProfitScreenCheck>().OfflineProfit(123_456, offlineTimestamp: 27_000_000, isToAppearAdButton: true)),
    ];

    private static void ShowNeighbour(ILifetimeScope services)
    {
        var card = services.Resolve<ICurrencyManager>().GetCurrency<IUpgradeableCurrency>("character_card_splash")!;
        services.Screen<UpgradeCharacterScreen>().Show(services.Resolve<Instantiator>().Create<UpgradeCharacterScreenController>(card));
    }
}
