/*
 * Registers the game's own services with Autofac; ApplicationModule loads it after the engine,
 * device, localization and content modules. Each service registered directly here is a single
 * instance, shared by all who ask the container for it.
 */
using Autofac;
using Brannock.Analytics;
using Brannock.Events;
using Brannock.Offers;
using Brannock.Store;
using Brannock.Story;
using Brannock.Ui;

namespace Brannock.App;

/// <summary>What every scene needs: the loading screen above all, timing, remote settings and the group of the player.</summary>
public sealed class BrannockInstaller : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterModule<LoadingScreenInstaller>();
        builder.RegisterModule<AudioInstaller>();
        builder.RegisterType<BenchmarkManager>().AsImplementedInterfaces().SingleInstance();
        builder.RegisterType<SilentAnalyticsManager>().AsImplementedInterfaces().SingleInstance();
        // The settings are read when first resolved, not while the container is built, and that
        // one object is then kept.
        builder.Register(static _ => AuthoredSettings.Read<LoadingSettings>()).SingleInstance();
        builder.RegisterType<CorvanePlayerEventsService>().AsImplementedInterfaces().SingleInstance();
        builder.RegisterType<TutorialManager>().AsImplementedInterfaces().SingleInstance();
        // Registered as the class itself, so it must be asked for by this type and not by an
        // interface.
        builder.RegisterType<PurchaseService>().SingleInstance();
        builder.RegisterType<AdvertiseManager>().AsImplementedInterfaces().SingleInstance();
        builder.RegisterModule<SettingsInstaller>();
        builder.Register(static _ => AuthoredSettings.Read<WebPages>()).SingleInstance();
    }
}
