using Autofac;
using Skelmir.Http;
using Skelmir.Microservices;
using Skelmir.SDK;

namespace Brannock.Debug;

/// <summary>The debug panel with its options and its console. They outlive every scene.</summary>
public sealed class DebugApplicationInstaller : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<DebugConsole>().SingleInstance();
        builder.RegisterType<DebugOptions>().SingleInstance();
        builder.RegisterType<DebugPanel>().AsSelf().AsImplementedInterfaces().SingleInstance();
        builder.Register(static c =>
            new StoreEndpoint(c.Resolve<IWebRequestFactory>(), new(c.Resolve<SkelmirSDKSettings>().StoreEndPoint)));
    }
}
