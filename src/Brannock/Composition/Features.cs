using Autofac;
using Brannock.Accounts;
using Brannock.Analytics;
using Brannock.App;
using Brannock.Cards;
using Brannock.Debug;
using Brannock.Events;
using Brannock.Offers;
using Brannock.Progression;
using Brannock.Reports;
using Brannock.Saves;
using Brannock.Store;
using Brannock.Story;
using Brannock.Ui;
using Brannock.World;
using Tivra;

namespace Brannock.Composition;

/// <summary>The list of all features. What each one registers stands in its own folder.</summary>
public static class Features
{
    public static IEnumerable<Module> ApplicationInstallers() =>
    [
        new AccountsApplicationInstaller(),
        new AnalyticsApplicationInstaller(),
        new DebugApplicationInstaller(),
        new EventsApplicationInstaller(),
        new OffersApplicationInstaller(),
        new StoreApplicationInstaller(),
        new StoryApplicationInstaller(),
    ];

    /// <summary>In this order their services are initialised and their objects enter the town.</summary>
    public static IEnumerable<Module> TownInstallers(GameRoots roots, Func<Node> world) =>
    [
        new TivraInstaller(),
        new SavesInstaller(),
        new CardsInstaller(),
        new OfflineProfitInstaller(),
        new ScreenModuleInstaller(() => roots.Screens),
        new TabbedMenuInstaller(),
        new SpriteOverlayInstaller(),
        new EffectsInstaller(),
        new WorldManagerInstaller(world),
        new SkeletonInstaller(),
        new GeneratorPanelInstaller(),
        new StoryInstaller(),
        new ProgressionInstaller(),
        new StoreInstaller(),
        new OffersInstaller(),
        new EventsInstaller(),
        new AccountsInstaller(),
        new AnalyticsInstaller(),
        new ReportsInstaller(),
    ];

    public static void AddEvents(IEventPools pools, IDependencyContainer services)
    {
        CardsEvents.AddTo(pools, services);
        EventsEvents.AddTo(pools, services);
        OffersEvents.AddTo(pools, services);
        ProgressionEvents.AddTo(pools, services);
        SavesEvents.AddTo(pools, services);
        StoreEvents.AddTo(pools, services);
        StoryEvents.AddTo(pools, services);
        WorldEvents.AddTo(pools, services);
    }

    public static IEnumerable<GamePage> Pages() =>
    [
        .. AccountsPages.All,
        .. CardsPages.All,
        .. EventsPages.All,
        .. OffersPages.All,
        .. ProgressionPages.All,
        .. StorePages.All,
        .. StoryPages.All,
        .. WorldPages.All,
    ];
}
