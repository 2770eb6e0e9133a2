using Autofac;

namespace Brannock.Saves;

/// <summary>What the town needs to wipe a save.</summary>
public sealed class SavesInstaller : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<ProgressReset>().SingleInstance();
    }
}
