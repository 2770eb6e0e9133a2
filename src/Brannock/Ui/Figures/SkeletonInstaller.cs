/*
 * Registers the figure services as single instances, so users of SkeletonEventsManager share its
 * spark list.
 */
using Autofac;

namespace Brannock.Ui;

public sealed class SkeletonInstaller : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<SkeletonService>().SingleInstance();
        builder.RegisterType<SkeletonEventsManager>().SingleInstance();
    }
}
