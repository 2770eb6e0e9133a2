/*
 * Builds gallery pages for scrolling arrows, tweens, dressed skeletons and the dark overlay. All
 * pairs the name of each page with the method that fills its root node. Each method adds its
 * layout before it looks up nodes by name, because they come with that layout. Services are
 * resolved from the scope of the root's scene, so the root must be in a scene before it is built.
 */
using Autofac;
using Brannock.App;
using Brannock.Content;
using Brannock.Ui;

namespace Brannock.Debug;

/// <summary>What moves, lights up and walks about in the interface.</summary>
internal static class EffectPages
{
    private const string HERO_LAYER = "HeroMoment";

    /// <summary>
    /// The part before the dot names the actor to load, and the whole entry is what it is dressed
    /// as: "bramble.pyjamas" loads "bramble". Without a dot, as in "ribb", both are the same.
    /// </summary>
    private static readonly string[] s_cast =
    [
        "splash.diver", "bramble.pyjamas", "ribb", "waddlesworth", "gale", "sockwell.carnival",
        "henrietta", "prisma.detective", "lunetta", "barnaby_e1.swimmer", "odette_e2", "tilly_e3.captain",
    ];

    /// <summary>
    /// Darkness is flagged InWorld, as its hero hangs directly on the root, beside the interface
    /// and not in it.
    /// </summary>
    public static IReadOnlyList<GalleryPage> All { get; } =
    [
        new("Carousel", BuildCarousel),
        new("Motions", BuildMotions),
        new("Neighbours", BuildNeighbours),
        new("Darkness", BuildDarkness, InWorld: true),
    ];

    private static void BuildCarousel(Node root, IResources resources)
    {
        root.AddChild(resources.CreateLayout("gallery/Carousel"));
        var arrows = root.Need<ScrollToTarget>("Arrows");
        arrows.SetCallbackAndTargetPos(arrows.HideArrows, targetPos: 0.5f);
        root.Need<Button>("AboveButton").AddListener(() => arrows.ShowArrow(0));
        root.Need<Button>("BelowButton").AddListener(() => arrows.ShowArrow(1));
    }

    private static void BuildMotions(Node root, IResources resources)
    {
        root.AddChild(resources.CreateLayout("gallery/Motions"));
        root.Need<Button>("SlideButton").AddListener(root.Need<EasyTweenGroup>("Slide").Play);
    }

    private static void BuildNeighbours(Node root, IResources resources)
    {
        root.AddChild(resources.CreateLayout("gallery/Neighbours"));
        var (assets, figures) = (root.Scene!.Scope!.Resolve<AssetService>(), root.Scene.Scope!.Resolve<SkeletonService>());
        foreach (var actor in s_cast)
        {
            var place = root.Find("Cast")!.AddChild(new Node(actor) { Rect = new LayoutRect() });
            // An actor that yields no figure is skipped without an error, and its place stays
            // empty.
            if (figures.InstantiateSkeletonGraphicFromPrefab(assets.GetPlotPointSkeletonActor(actor.Split('.')[0]), place) is { } figure)
                figures.Dress(figure, actor);
        }
    }

    private static void BuildDarkness(Node root, IResources resources)
    {
        var services = root.Scene!.Scope!;
        var signals = services.Resolve<SignalBus>();
        var hero = root.AddChild(new Node("Hero") { Position = new(0, -7), Scale = new(2) });
        hero.Add(new Figure { Character = "splash", Clip = "cheer" });
        hero.Add<SkeletonEventHandlerComponent>();
        var layer = hero.Add<SwitchComponentLayer>();

        var screen = root.AddChild(SceneParts.MakeInterface("Interface"));
        screen.AddChild(resources.CreateLayout("gallery/Darkness"));
        root.Need<Button>("ShowButton").AddListener(() =>
        {
            // The hero changes its layer first, then the overlay is asked to show. The other
            // button reverts both, and its signal carries the same 1.
            layer.SwitchLayer(HERO_LAYER);
            signals.Fire(new SpriteOverlay.ShowSignal(1));
        });
        root.Need<Button>("HideButton").AddListener(() =>
        {
            layer.RevertLayer();
            signals.Fire(new SpriteOverlay.HideSignal(1));
        });
    }
}
