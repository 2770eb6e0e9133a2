using Autofac;
using Brannock.Analytics;
using Brannock.App;
using Brannock.Cards;
using Brannock.Composition;
using Brannock.Content;
using Brannock.Progression;
using Brannock.Ui;
using Brannock.World;
using Tivra;

namespace Brannock.Debug;

/// <summary>The game's pages of the gallery. Those of the town share a small game that really works.</summary>
public static class GamePages
{
    public static IReadOnlyList<GalleryPage> All { get; } =
    [
        Page<CoinsPage>("Coins"), Page<DialogsPage>("Dialogs"), new("Cards", CardsPage.Build), Page<WidgetsPage>("Widgets"), Town("New town", 5, forSale: 5), Town("Rich town", 5, forSale: 2, coins: 50_000),
        Town("Town 1", 1), Town("Town 3", 3), Town("Town 5", 5), Town("Town 6", 6), Town("Town 8", 8), Town("Town 12", 12), Town("Regatta", 5, "event_001.lantern_regatta"),
        Town("Town with cards", 8, forSale: 2, coins: 1e6, cards: 10),
        new("Story", StoryPage.Build), new("Tickle", TicklePage.Build),
        .. EffectPages.All,
        .. Features.Pages(),
    ];

    public static void Bind(ContainerBuilder builder)
    {
        builder.Register(static _ => new SmallGame()).AsSelf().As<ITickable>().SingleInstance();
        builder.RegisterType<LooseArt>().As<IAssetManager>().SingleInstance();
        Share<IEventManager>(builder);
        Share<IStaticDataManager>(builder);
        Share<ICurrencyManager>(builder);
        Share<IEconomy>(builder);
        Share<ILoaderService>(builder);
        Share<IRewardManager>(builder);
        Share<IModifierManager>(builder);
        Share<ITimerService>(builder);
        Share<IContent>(builder);
        builder.RegisterType<ContentResourcesManager>().AsImplementedInterfaces();
        builder.RegisterModule(new WorldManagerInstaller(static () => Loop.Current.Scenes.Current!.Root));
        var roots = new GameRoots();
        builder.RegisterInstance(roots);
        builder.RegisterModule(new ScreenModule(() => roots.Screens));
        builder.RegisterModule<SkeletonInstaller>();
        builder.RegisterModule<SpriteOverlayInstaller>();
        builder.RegisterModule<EffectsInstaller>();
        builder.RegisterModule<TabbedMenuInstaller>();
        builder.RegisterModule<CardsInstaller>();
        var settings = new SettingsManager(new LocalSettingsDataStorage());
        settings.Set(SettingsExtension.TECH_TREE_ENABLED_KEY, true);
        builder.RegisterInstance<ISettingsReader>(settings);
        builder.Register(static c => new NodeManager(c.Resolve<SmallGame>().dependencyContainer, c.Resolve<ISettingsReader>())).As<INodeManager>().SingleInstance();
        builder.RegisterModule<GeneratorPanelsInstaller>();
        builder.DeclareSignal<UpgradeElementEvent>();
        builder.DeclareSignal<OnBossFightAnalyticsSignal>();
    }

    /// <summary>Below the HUD and its screens.</summary>
    private static GalleryPage Page<T>(string name) where T : Component, new() => new(name, (root, resources) =>
    {
        root.Add<GamePlanes>();
        root.AddChild(resources.CreateLayout($"gallery/{name}"));
        root.Add<T>();
    });

    /// <summary>Asked for anew each time: a page may start another content.</summary>
    private static void Share<T>(ContainerBuilder builder) where T : class =>
        builder.Register(static c => c.Resolve<SmallGame>().Resolve<T>()).ExternallyOwned();

    private static GalleryPage Town(string name, int businesses, string contentId = ContentIdentity.MAIN_GAME_CONTENT_ID, int? forSale = null, double coins = 0, int cards = 0) => new(name, (root, resources) =>
    {
        var game = root.Scene!.Scope!.Resolve<SmallGame>();
        game.Open(contentId, businesses, forSale ?? businesses / 3);
        var currencies = game.Resolve<ICurrencyManager>();
        currencies.AddCurrencyAmount(TivraExtensions.IDLE_CURRENCY_ID, coins);
        currencies.AddCurrencyAmount(TivraExtensions.SOFT_CURRENCY_ID, 10 * cards);
        foreach (var card in currencies.GetAllCurrencies<UpgradeableCurrency>().Where(c => cards > 0 && c.obtained)) card.Add(cards);
        root.Add<GamePlanes>();
        root.AddChild(resources.CreateLayout("world/Town"));
    }, InWorld: true);
}
