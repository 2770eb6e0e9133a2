/*
 * Gathers the modules, event pools and pages of the features into fixed lists, so that a new
 * feature takes part only once it is entered here. ApplicationModule registers the first list for
 * the life of the program, while BrannockContext adds the event pools whenever it binds the events
 * of a content. A feature need not be in every list: accounts have modules and pages but no pools.
 */
using Autofac;
using Brannock.Accounts;
using Brannock.Analytics;
using Brannock.App;
using Brannock.Cards;
using Brannock.Currencies;
using Brannock.Debug;
using Brannock.Hud;
using Brannock.Lessons;
using Brannock.LiveEvents;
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
    /// <summary>
    /// Only services that must outlive a town belong here. The store, for one, has this module and
    /// another among the town's, and each call creates new modules.
    /// </summary>
    public static IEnumerable<Module> ApplicationInstallers() =>
    [
        new AccountsApplicationInstaller(),
        new AnalyticsApplicationInstaller(),
        new DebugApplicationInstaller(),
        new LiveEventsApplicationInstaller(),
        new OffersApplicationInstaller(),
        new StoreApplicationInstaller(),
        new StoryApplicationInstaller(),
    ];

    /// <summary>In this order their services are initialised and their objects enter the town.</summary>
    public static IEnumerable<Module> TownInstallers(GameRoots roots, Func<Node> world) =>
    [
        new TivraInstaller(),
        new SavesInstaller(),
        new CurrenciesInstaller(),
        new CardsInstaller(),
        new CharactersInstaller(),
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
        new LiveEventsInstaller(),
        new AccountsInstaller(),
        new AnalyticsInstaller(),
        new ReportsInstaller(),
    ];

    /// <summary>
    /// BrannockContext calls this after the framework has bound its own events, since some of these
    /// replace them. Called earlier, it would have nothing to replace.
    /// </summary>
    public static void AddEvents(IEventPools pools, IDependencyContainer services)
    {
        CardsPools.AddTo(pools, services);
        LiveEventsPools.AddTo(pools, services);
        OffersPools.AddTo(pools, services);
        ProgressionPools.AddTo(pools, services);
        SavesPools.AddTo(pools, services);
        StorePools.AddTo(pools, services);
        StoryPools.AddTo(pools, services);
        WorldPools.AddTo(pools, services);
    }

    /// <summary>
    /// Each feature keeps its own list, so a page added there appears here without a change. The
    /// order is that of the features below.
    /// </summary>
    public static IEnumerable<GamePage> Pages() =>
    [
        .. AccountsPages.All,
        .. CardsPages.All,
        .. HudPages.All,
        .. LessonsPages.All,
        .. LiveEventsPages.All,
        .. OffersPages.All,
        .. ProgressionPages.All,
        .. StorePages.All,
        .. WorldPages.All,
    ];
}
