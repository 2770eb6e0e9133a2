using Autofac;

namespace Brannock.World;

/// <summary>What the panels and screens of the businesses share.</summary>
public sealed class GeneratorPanelsInstaller : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<PlayerPlayerSettingsManager>().As<IPlayerSettingsManager>().SingleInstance();
        builder.RegisterType<UpgradeableBaseCollectorItem.Factory>().SingleInstance();
    }
}
