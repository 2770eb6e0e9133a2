/*
 * Registers the loading screen, the factory of its controllers and its two signals. The screen is
 * built when it is first resolved, and that same instance is used from then on.
 */
using Autofac;
using Brannock.App;

namespace Brannock.Ui;

/// <summary>There is one loading screen; it is made with the program and outlives every scene.</summary>
public sealed class LoadingScreenInstaller : Module
{
    private const string LAYOUT = "screens/loading";

    protected override void Load(ContainerBuilder builder)
    {
        builder.Register(static c =>
        {
            var root = SceneParts.MakeInterface("LoadingInterface");
            var screen = root.AddChild(c.Resolve<IResources>().CreateLayout(LAYOUT)).Need<LoadingScreen>();
            // Starts hidden, so the first Show begins at zero opacity.
            screen.Node.SetActive(false);
            c.Resolve<Loop>().Scenes.Keep(root);
            return screen;
        }).SingleInstance();
        builder.RegisterType<LoadingScreenController.Factory>().SingleInstance();
        builder.DeclareSignal<OnLoadingStartedSignal>();
        builder.DeclareSignal<OnLoadingEndedSignal>();
    }
}
