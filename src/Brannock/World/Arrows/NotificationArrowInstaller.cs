/*
 * Registers one NotificationArrowManager, built from its layout when first resolved;
 * ExternallyOwned keeps the container from disposing it.
 */
using Autofac;
using Brannock.App;

namespace Brannock.World;

public sealed class NotificationArrowInstaller : Module
{
    protected override void Load(ContainerBuilder builder) =>
        builder.Register(static c => c.Resolve<IResources>().CreateLayout("parts/NotificationArrows").Need<NotificationArrowManager>())
            .AsSelf().As<IGameScenePart>().SingleInstance().ExternallyOwned();
}
