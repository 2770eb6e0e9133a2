using Autofac;

namespace Brannock.Story;

/// <summary>The services of stories and tutorials that live as long as the program.</summary>
public sealed class StoryApplicationInstaller : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<TutorialManager>().AsSelf().AsImplementedInterfaces().SingleInstance();
        builder.RegisterType<PlotPointDebugMode>().SingleInstance();
    }
}
