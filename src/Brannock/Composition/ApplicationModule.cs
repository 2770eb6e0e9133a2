/*
 * Composes the registrations for the whole program out of smaller modules, and hands the start
 * options on to those that depend on them.
 */
using Autofac;
using Brannock.App;
using Brannock.Content;

namespace Brannock.Composition;

/// <summary>All services that live as long as the program.</summary>
public sealed class ApplicationModule(GameOptions options) : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterModule(new EngineModule());
        builder.RegisterModule(new DeviceInstaller(options));
        builder.RegisterType<ContentIdentity>().SingleInstance();
        builder.RegisterType<ServerTime>().SingleInstance();
        builder.RegisterModule<LocalizationInstaller>();
        builder.RegisterModule(new ContentModule(options.IsHeadless));
        builder.RegisterModule<BrannockInstaller>();
        builder.RegisterModule<SkelmirLoadingInstaller>();
        // Features come last: where two modules register the same service, Autofac by default
        // resolves the later one.
        foreach (var installer in Features.ApplicationInstallers()) builder.RegisterModule(installer);
    }
}
