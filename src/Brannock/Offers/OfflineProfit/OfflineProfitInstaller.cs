/*
 * Registers the welcome-back check, its controller factory and the store of uncollected video
 * profit, one instance of each per container scope.
 */
using Autofac;

namespace Brannock.Offers;

/// <summary>The welcome-back screen.</summary>
public sealed class OfflineProfitInstaller : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<OfflineProfitScreenController.Factory>().SingleInstance();
        builder.RegisterType<UncollectedProfit>().SingleInstance();
        builder.RegisterType<OfflineProfitScreenCheck>().AsSelf().AsImplementedInterfaces().SingleInstance();
    }
}
