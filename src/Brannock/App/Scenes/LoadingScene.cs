/*
 * Registers the loading and popup modules, then adds an interface root and a LoadingInitializer,
 * which unlike the town's keeps UseGameGroup at its default.
 */
using Autofac;
using Brannock.Ui;

namespace Brannock.App;

/// <summary>Runs the steps of the start below the loading screen.</summary>
public static class LoadingScene
{
    public static SceneDefinition Make() => new(GameProgram.LOADING_SCENE, Build, static builder =>
    {
        builder.RegisterModule<LoadingModuleInstaller>();
        builder.RegisterModule<LoadingScreenPopupInstaller>();
    });

    private static void Build(Scene scene)
    {
        scene.AddInterface();
        scene.Add(new Node(nameof(LoadingInitializer))).Add<LoadingInitializer>();
    }
}
