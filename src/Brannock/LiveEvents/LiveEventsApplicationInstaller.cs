using Autofac;

namespace Brannock.LiveEvents;

/// <summary>The services of live events that live as long as the program.</summary>
public sealed class LiveEventsApplicationInstaller : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<CorvanePlayerEventsService>().AsImplementedInterfaces().SingleInstance();
    }
}
