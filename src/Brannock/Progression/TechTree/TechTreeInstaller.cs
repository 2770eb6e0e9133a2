using Autofac;

namespace Brannock.Progression;

/// <summary>The Almanac's texts and pictures. Its nodes come with the content, its badge with the bottom menu.</summary>
public sealed class TechTreeInstaller : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<NodeItemInfo>().SingleInstance();
        builder.RegisterType<NodePictures>().SingleInstance();
    }
}
