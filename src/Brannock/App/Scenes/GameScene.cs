using Autofac;

namespace Brannock.App;

/// <summary>The town. It is still an empty meadow.</summary>
public static class GameScene
{
    public static SceneDefinition Make() => new(GameProgram.GAME_SCENE, Build, static builder => builder.RegisterModule<LoadingModuleInstaller>());

    private static void Build(Scene scene)
    {
        scene.AddInterface().AddChild(scene.Scope!.Resolve<IResources>().CreateLayout("scenes/game"));
        scene.Add(new Node(nameof(LoadingInitializer))).Add(new LoadingInitializer { UseGameGroup = true });
    }
}
