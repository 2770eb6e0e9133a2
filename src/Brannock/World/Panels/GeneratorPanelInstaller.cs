/*
 * Registers one shared instance each of the panel manager, the player's settings, which are
 * resolved through their interface, and the factory for upgradeable items.
 */
using Autofac;

namespace Brannock.World;

/// <summary>What the panels and screens of the businesses share.</summary>
public sealed class GeneratorPanelInstaller : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<GeneratorPanelManager>().SingleInstance();
        builder.RegisterType<PlayerPlayerSettingsManager>().As<IPlayerSettingsManager>().SingleInstance();
        builder.RegisterType<UpgradeableBaseCollectorItem.Factory>().SingleInstance();
    }
}
