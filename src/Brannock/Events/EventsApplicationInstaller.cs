using Autofac;

namespace Brannock.Events;

/// <summary>The services of live events that live as long as the program.</summary>
public sealed class EventsApplicationInstaller : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<CorvanePlayerEventsService>().AsImplementedInterfaces().SingleInstance();
    }
}
