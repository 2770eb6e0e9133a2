using Autofac;

namespace Brannock.Saves;

/// <summary>What the town needs to wipe a save, and the player's attributes on the backend.</summary>
public sealed class SavesInstaller : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<ProgressReset>().SingleInstance();
        builder.RegisterType<PlayerAttributeService>().AsSelf().AsImplementedInterfaces().SingleInstance();
    }
}
