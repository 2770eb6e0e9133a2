/*
 * Registers the town's services with Autofac: some are components found in the world's node tree,
 * others are built by the container. Town is the scene part that adds the layout to the world
 * root.
 */
using Autofac;
using Brannock.App;
using Brannock.Ui;

namespace Brannock.World;

/// <summary>The town with its camera. What stands in the scene is looked up there by those who ask for it.</summary>
public sealed class WorldManagerInstaller(Func<Node> world) : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.DeclareSignal<OnCreateWorldCompletedSignal>();
        BindFromWorld<WorldManager>(builder);
        BindFromWorld<TamselCamera>(builder);
        BindFromWorld<ITownCamera>(builder);
        BindFromWorld<MapAnimationsManager>(builder);
        builder.RegisterType<CollectorPictures>().SingleInstance();
        builder.RegisterType<FirstCoinSceneCamera>().AsImplementedInterfaces().SingleInstance();
        builder.RegisterType<GeneratorHeroMomentManager>().SingleInstance();
        builder.RegisterType<Town>().As<IGameScenePart>();
    }

    /// <summary>
    /// The tree is searched at each resolve, not at registration, so Load can run before the town
    /// exists. Resolving too early throws, with the missing type in the message. ExternallyOwned
    /// keeps the container from disposing components that belong to the scene.
    /// </summary>
    private void BindFromWorld<T>(ContainerBuilder builder) where T : class =>
        builder.Register(_ => world().GetInChildren<T>() ?? throw new InvalidOperationException($"The town has no {typeof(T).Name}"))
            .ExternallyOwned();

    private sealed class Town(IResources resources) : IGameScenePart
    {
        public void Build(GameRoots roots) => roots.World.AddChild(resources.CreateLayout("world/Town"));
    }
}
