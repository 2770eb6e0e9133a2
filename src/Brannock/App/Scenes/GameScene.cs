/*
 * Defines the town scene in two phases that share one GameRoots: Bind creates and registers it,
 * and Build resolves it from the scope and attaches its nodes. Installers hands the same roots to
 * the modules as delegates, so what they hang there lands in the nodes that Build shows. A feature
 * takes part by adding its module to that list; Build then finds its parts through the container
 * and needs no change.
 */
using Autofac;
using Brannock.Cards;
using Brannock.Progression;
using Brannock.Story;
using Brannock.Ui;
using Brannock.World;

namespace Brannock.App;

/// <summary>The town. Features bring their services by a module and their objects by <see cref="IGameScenePart"/>.</summary>
public static class GameScene
{
    public static SceneDefinition Make() => new(GameProgram.GAME_SCENE, Build, Bind);

    /// <summary>A feature adds its own here.</summary>
    private static IEnumerable<Module> Installers(GameRoots roots) =>
    [
        new TivraInstaller(),
        new GameServiceInstaller(),
        new CardsInstaller(),
        new LoadingModuleInstaller(),
        new ScreenModule(() => roots.Screens),
        new TabbedMenuInstaller(),
        new SpriteOverlayInstaller(),
        new EffectsInstaller(),
        new WorldManagerInstaller(() => roots.World),
        new SkeletonInstaller(),
        new GeneratorPanelsInstaller(),
        new GoalInstaller(),
        new StoryInstaller(),
        new BossFightManagerInstaller(),
    ];

    private static void Bind(ContainerBuilder builder)
    {
        var roots = new GameRoots();
        builder.RegisterInstance(roots);
        foreach (var installer in Installers(roots)) builder.RegisterModule(installer);
    }

    private static void Build(Scene scene)
    {
        // When BeginStage answers false, the scene gets none of the nodes below and no part is
        // built.
        if (!scene.Scope!.Resolve<BrannockMain>().BeginStage(scene.Scope!)) return;
        var roots = scene.Scope!.Resolve<GameRoots>();
        scene.Add(roots.World);
        var screen = scene.AddInterface();
        foreach (var plane in (Node[])[roots.Hud, roots.Screens, roots.Effects]) screen.AddChild(plane);
        // Parts run after the planes are attached, so their objects join a tree that already
        // belongs to the scene.
        foreach (var part in scene.Scope!.Resolve<IEnumerable<IGameScenePart>>()) part.Build(roots);
        scene.Add(new Node(nameof(QuitGameListener))).Add<QuitGameListener>();
        scene.Add(new Node(nameof(UnsavedWarning))).Add<UnsavedWarning>();
        scene.Add(new Node(nameof(ServerSideValidationHandler))).Add<ServerSideValidationHandler>();
        scene.Add(new Node(nameof(LoadingInitializer))).Add(new LoadingInitializer { UseGameGroup = true });
    }
}
