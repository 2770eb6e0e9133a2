using Autofac;
using Brannock.App;
using Brannock.Progression;
using Brannock.Saves;
using Brannock.Startup;
using Brannock.Ui;

namespace Brannock.Composition;

/// <summary>
/// The gallery of the game. Each page starts the real game anew on an empty save, so the program must be given a folder
/// that can be thrown away.
/// </summary>
public sealed class GameGallery : IGameScenePart
{
    private readonly Loop m_loop;
    private readonly StartOverrides m_overrides;
    private GamePage m_page;

    private GameGallery(Loop loop, StartOverrides overrides, GamePage first)
    {
        (m_loop, m_overrides, m_page) = (loop, overrides, first);
        Choose(first);
    }

    /// <summary>The page has been opened over its town.</summary>
    public bool IsShown { get; private set; }

    /// <summary>For the last argument of <see cref="GameProgram"/>.</summary>
    public static Action<ContainerBuilder> Bind(GamePage first) => builder =>
    {
        builder.Register(c => new GameGallery(c.Resolve<Loop>(), c.Resolve<StartOverrides>(), first)).AsSelf()
            .As<IGameScenePart>().SingleInstance();
        var pages = GamePages.All.UnionBy([first], static p => p.Name);
        builder.Register(c => new GalleryPages(pages.Select(c.Resolve<GameGallery>().Entry))).SingleInstance();
    };

    /// <summary>
    /// Instead of <see cref="GameProgram.Start"/>: shows one layout. Without a controller no screen works, and without the
    /// packages no button that can wait.
    /// </summary>
    public static void Preview(GameProgram game, string layout)
    {
        game.Loop.Scenes.Register(LayoutPreview.MakeScene(layout, static component => component is IUIScreen or LoadingButton));
        game.Loop.Scenes.Load(LayoutPreview.SceneName);
    }

    /// <summary>Instead of <see cref="GameProgram.Start"/>: nobody is asked for a consent.</summary>
    public static void Start(GameProgram game)
    {
        game.Device.Preferences.SetInt(PrivacyPolicyTermsOfServiceScreen.CONSENT_PREFS_KEY, 1);
        game.Services.Resolve<GameGallery>();
        game.Start();
    }

    public void Open(GamePage page)
    {
        m_loop.Services.Resolve<ProgressReset>().Wipe();
        m_loop.Services.Resolve<ContentIdentity>().ContentToLoad = ContentIdentity.MAIN_GAME_CONTENT_ID;
        Choose(page);
        m_loop.Services.Resolve<LoadingScreen>().ShowScreenAndLoadScene(LoadingScreenStates.Initial, SceneNames.TIVRA_INIT);
    }

    void IGameScenePart.Build(GameRoots roots)
    {
        var services = m_loop.Scenes.Current!.Scope!;
        // A page may lead to another town, such as an event's
        var isNew = !IsShown;
        if (isNew) m_page.Prepare?.Invoke(services);
        var loadingScreen = services.Resolve<LoadingScreen>();
        Coroutiner.WaitUntil(() => !loadingScreen.Node.ActiveSelf, () =>
        {
            AddSheet(roots, services.Resolve<IResources>());
            IsShown = true;
            if (isNew) m_page.Show?.Invoke(services);
        });
    }

    private void Choose(GamePage page)
    {
        (m_page, IsShown) = (page, false);
        (m_overrides.Stage, m_overrides.EditData, m_overrides.IsQuiet) = (page.Stage, page.EditData, true);
    }

    /// <summary>The engine's gallery lies between the town and the HUD; a small tab brings its list of pages to the front.</summary>
    private void AddSheet(GameRoots roots, IResources resources)
    {
        roots.Hud.SetActive(m_page.HasHud);
        if (m_page.Sheet is not null) m_loop.Services.Resolve<UIGoalPanel>().Node.SetActive(false);
        var screen = m_loop.Scenes.Current!.Add(SceneParts.MakeInterface("Gallery"));
        screen.Add(new Canvas { Layer = SortingLayer.Default, Order = -1 });
        var sheet = resources.CreateLayout("gallery/Gallery");
        sheet.Need<Gallery>().First = m_page.Name;
        screen.AddChild(sheet);
        var list = sheet.Find("PageList")!;
        list.Add(new Canvas { Layer = SortingLayer.Tutorial, OverrideSorting = true });
        list.SetActive(!m_page.HasHud);
        if (!m_page.HasHud) return;
        screen.AddChild(resources.CreateLayout("gallery/PagesTab")).Need<Button>("PagesButton")
            .AddListener(() => list.SetActive(!list.ActiveSelf));
    }

    private GalleryPage Entry(GamePage page) => new(page.Name, (root, resources) =>
    {
        if (page.Name == m_page.Name) m_page.Sheet?.Build(root, resources);
        else Open(page);
    }, page.Sheet?.InWorld ?? true);
}
