using Autofac;
using Brannock.App;
using Brannock.Story;

namespace Brannock.World;

/// <summary>The town with its camera. What stands in the scene is looked up there by those who ask for it.</summary>
public sealed class WorldManagerInstaller(Func<Node> world) : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.DeclareSignal<OnCreateWorldCompletedSignal>();
        BindFromWorld<WorldManager>(builder);
        BindFromWorld<TamselCamera>(builder);
        BindFromWorld<MapAnimationsManager>(builder);
        builder.RegisterType<InterfaceAttention>().SingleInstance();
        builder.RegisterType<CollectorPictures>().SingleInstance();
        builder.RegisterType<Town>().As<IGameScenePart>();
    }

    private void BindFromWorld<T>(ContainerBuilder builder) where T : Component =>
        builder.Register(_ => world().GetInChildren<T>() ?? throw new InvalidOperationException($"The town has no {typeof(T).Name}"))
            .ExternallyOwned();

    private sealed class Town(IResources resources) : IGameScenePart
    {
        public void Build(GameRoots roots) => roots.World.AddChild(resources.CreateLayout("world/Town"));
    }
}
