using Autofac;
using Brannock.App;
using Brannock.Startup;
using Brannock.Ui;

namespace Brannock.Composition;

/// <summary>Runs the steps of the start below the loading screen.</summary>
public static class LoadingScene
{
    public static SceneDefinition Make() => new(SceneNames.LOADING, Build, static builder =>
    {
        builder.RegisterModule<LoadingModuleInstaller>();
        builder.RegisterModule<LoadingScreenPopupInstaller>();
    });

    private static void Build(Scene scene)
    {
        scene.AddInterface();
        // Without it no step could ask anything
        scene.Scope!.Resolve<LoadingScreenPopup>();
        scene.Add(new Node(nameof(LoadingInitializer))).Add<LoadingInitializer>();
    }
}
