using Autofac;
using Brannock.App;
using Brannock.Cards;
using Brannock.Content;
using Tivra;

namespace Brannock.Debug;

/// <summary>The game's pages of the gallery. Those of the town share a small game that really works.</summary>
public static class GamePages
{
    public static IReadOnlyList<GalleryPage> All { get; } = [];

    public static void Bind(ContainerBuilder builder)
    {
        builder.Register(static _ => new SmallGame()).AsSelf().As<ITickable>().SingleInstance();
        builder.RegisterType<LooseArt>().As<IAssetManager>().SingleInstance();
        builder.RegisterType<CurrencyService>().AsSelf().AsImplementedInterfaces().SingleInstance();
        Share<IEventManager>(builder);
        Share<IStaticDataManager>(builder);
        Share<ICurrencyManager>(builder);
        Share<IEconomy>(builder);
        Share<ILoaderService>(builder);
        Share<IRewardManager>(builder);
        Share<IModifierManager>(builder);
        Share<ITimerService>(builder);
        Share<IContent>(builder);
        builder.RegisterType<ContentResourcesManager>().AsImplementedInterfaces().SingleInstance();
    }

    private static void Share<T>(ContainerBuilder builder) where T : class =>
        builder.Register(static c => c.Resolve<SmallGame>().Resolve<T>()).SingleInstance().ExternallyOwned();
}
