/*
 * Defines the town scene in two phases. Bind puts one GameRoots, a loading manager and the
 * features' modules into the scene's scope. Build then passes BuildTown as a callback to
 * BrannockMain, so the town is put together only when that calls it. Parts and scene share the one
 * GameRoots: the parts fill it, and BuildTown hangs its nodes into the scene.
 */
using Autofac;
using Brannock.App;
using Brannock.Hud;
using Brannock.Saves;
using Brannock.Startup;

namespace Brannock.Composition;

/// <summary>The town. Features bring their services by a module and their objects by <see cref="IGameScenePart"/>.</summary>
public static class GameScene
{
    public static SceneDefinition Make() => new(SceneNames.GAME, Build, Bind);

    private static void Bind(ContainerBuilder builder)
    {
        var roots = new GameRoots();
        builder.RegisterInstance(roots);
        builder.RegisterModule<LoadingModuleInstaller>();
        // The lambda reads roots.World only when a module calls it, not at registration.
        foreach (var installer in Features.TownInstallers(roots, () => roots.World)) builder.RegisterModule(installer);
    }

    private static void Build(Scene scene) => scene.Scope!.Resolve<BrannockMain>().BeginStage(scene.Scope!, () => BuildTown(scene));

    private static void BuildTown(Scene scene)
    {
        var roots = scene.Scope!.Resolve<GameRoots>();
        // All parts build first; the roots are added to the scene only afterwards.
        foreach (var part in scene.Scope!.Resolve<IEnumerable<IGameScenePart>>()) part.Build(roots);
        scene.Add(roots.World);
        var screen = scene.AddInterface();
        foreach (var plane in (Node[])[roots.Hud, roots.Screens, roots.Effects]) screen.AddChild(plane);
        scene.Add(new Node(nameof(QuitGameListener))).Add<QuitGameListener>();
        scene.Add(new Node(nameof(UnsavedWarning))).Add<UnsavedWarning>();
        scene.Add(new Node(nameof(ServerSideValidationHandler))).Add<ServerSideValidationHandler>();
        scene.Add(new Node(nameof(LoadingInitializer))).Add(new LoadingInitializer { UseGameGroup = true });
    }
}
