using Autofac;

namespace Brannock.Reports;

/// <summary>The listeners that turn what happens in the town into analytics events.</summary>
public sealed class ReportsInstaller : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<WexmoorGameSceneAnalyticsListener>().SingleInstance();
        builder.RegisterType<GameSceneAnalyticsListener>().AsSelf().As<IGameSceneAnalyticsListener>().SingleInstance();
    }
}
