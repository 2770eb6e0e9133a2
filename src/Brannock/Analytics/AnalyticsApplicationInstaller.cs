using Autofac;

namespace Brannock.Analytics;

/// <summary>The services of analytics that live as long as the program.</summary>
public sealed class AnalyticsApplicationInstaller : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<SilentAnalyticsManager>().AsImplementedInterfaces().SingleInstance();
    }
}
