using Autofac;
using Brannock.App;
using Brannock.Startup;
using Brannock.Ui;

namespace Brannock.Composition;

/// <summary>The first window: the title, and over it the consent until it was given.</summary>
public static class SplashScene
{
    public static SceneDefinition Make() => new(SceneNames.SPLASH, Build, static builder =>
    {
        builder.RegisterInstance(new SplashSceneLoader()).ExternallyOwned();
        builder.RegisterModule<PrivacyPolicyTermsOfServiceScreenInstaller>();
    });

    private static void Build(Scene scene)
    {
        // It outlives every scene
        scene.Scope!.Resolve<LoadingScreen>();
        scene.Add(new Node(nameof(SplashSceneLoader))).Add(scene.Scope!.Resolve<SplashSceneLoader>());
        scene.AddInterface().AddChild(scene.Scope!.Resolve<IResources>().CreateLayout("scenes/splash"));
        scene.Scope!.Resolve<PrivacyPolicyTermsOfServiceScreen>();
    }
}
