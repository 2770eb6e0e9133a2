using Autofac;
using Brannock.Content;

namespace Brannock.App;

/// <summary>All services that live as long as the program. A feature adds its own installer here.</summary>
public sealed class ApplicationModule(GameOptions options) : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterModule(new EngineModule());
        builder.RegisterModule(new DeviceInstaller(options));
        builder.RegisterModule<LocalizationInstaller>();
        builder.RegisterModule(new ContentModule(options.IsHeadless));
        builder.RegisterModule<BrannockInstaller>();
        builder.RegisterModule<SkelmirLoadingInstaller>();
    }
}
