using Autofac;

namespace Brannock.World;

/// <summary>What the panels over the businesses share.</summary>
public sealed class GeneratorPanelsInstaller : Module
{
    protected override void Load(ContainerBuilder builder) =>
        builder.RegisterType<PlayerPlayerSettingsManager>().As<IPlayerSettingsManager>().SingleInstance();
}
