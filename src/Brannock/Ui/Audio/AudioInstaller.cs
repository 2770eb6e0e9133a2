using Autofac;

namespace Brannock.Ui;

/// <summary>One sound service for the whole program; scenes come and go below it.</summary>
public sealed class AudioInstaller : Module
{
    protected override void Load(ContainerBuilder builder) =>
        builder.RegisterType<AudioManager>().AsSelf().AsImplementedInterfaces().SingleInstance();
}
