/*
 * Registers the chapter change with the container and hangs its one BossFightManager in the scene,
 * on a node that fills the screens root.
 */
using Autofac;
using Brannock.App;

namespace Brannock.Progression;

/// <summary>The way from one chapter to the next.</summary>
public sealed class BossFightManagerInstaller : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        // ExternallyOwned keeps the container from disposing the manager, which also lives as a
        // component on a scene node.
        builder.RegisterType<BossFightManager>().AsSelf().AsImplementedInterfaces().SingleInstance().ExternallyOwned();
        builder.RegisterType<CloudPrize>().SingleInstance();
        builder.RegisterType<Place>().As<IGameScenePart>();
    }

    private sealed class Place(BossFightManager manager) : IGameScenePart
    {
        public void Build(GameRoots roots) =>
            roots.Screens.AddChild(new Node(nameof(BossFightManager)) { Rect = new LayoutRect().Fill() }).Add(manager);
    }
}
